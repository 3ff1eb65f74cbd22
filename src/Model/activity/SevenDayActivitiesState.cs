namespace Banners;

/// <summary>The tasks of a player's first seven days.</summary>
public sealed class SevenDayActivitiesState(PlayerState ps, cs_sevenDay_activities s)
{
    public Action eventUpdate = delegate { };

    public ServerTimer startTimer { get; } = new(ps, s.start_timer);
    public ServerTimer endTimer { get; } = new(ps, s.end_timer);
    public cs_sevenDay_activities raw => s;

    /// <summary>A day's offer has been bought.</summary>
    public void DayUpdate(cs_sevenDay day) => Put(s.sevenDays, day, d => d.day == day.day);

    /// <summary>A task's reward has been taken.</summary>
    public void ActivityUpdate(cs_sevenDay_activity task) => Put(s.activities, task, t => t.type == task.type && t.index == task.index);

    public void ActivityValueUpdate(cs_sevenDay_activity_value value) => Put(s.activities_value, value, v => v.type == value.type && v.index == value.index);

    void Put<T>(List<T> list, T record, Predicate<T> isSame)
    {
        list.Put(record, isSame);
        eventUpdate();
    }
}
