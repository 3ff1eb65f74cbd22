namespace Banners;

/// <summary>The event of a player's first days: each day opens more tasks and one offer at half price.</summary>
public sealed partial class SevenDayActivitiesState
{
    public enum TaskState { CanGet, Go, End }

    readonly PlayerState ps_;

    [Transient("the server moves both on at midnight, the client counts the days itself")]
    readonly byte cur_day_;

    [Transient("only what the player has seen since the login")]
    readonly Dictionary<int, bool> dic_halfPriceIsLook_ = [];

    [Transient("kept after the event's end until the next login")]
    readonly OrderedDictionary<(E_g_sevenDay_activity_type Type, byte Index), SevenDayActivityValue> sevenDayActivityValues_ = [];

    /// <summary>A model that is built while the event is not open stays empty.</summary>
    public SevenDayActivitiesState(PlayerState ps, cs_sevenDay_activities s)
    {
        ps_ = ps;
        startTimer = new(ps, s.start_timer);
        endTimer = new(ps, s.end_timer);
        dayTimer = new(ps, s.day_timer);
        cur_day_ = s.cur_day;
        if (!IsOpen) return;
        foreach (var row in GameMgr.inst.g_sevenDay_k.Values) sevenDayState.Add(row.day, new(ps, this, row));
        foreach (var (key, row) in GameMgr.inst.g_sevenDay_activities_k) sevenDayActivityState.Add(key, new(this, row));
        foreach (var type in GetValuesType()) sevenDayActivityValues_.Add((type, 0), new(new() { type = (byte)type }));
        s.sevenDays.ForEach(DayUpdate);
        s.activities.ForEach(ActivityUpdate);
        s.activities_value.ForEach(ActivityValueUpdate);
    }

    public ServerTimer startTimer { get; }
    public ServerTimer endTimer { get; }

    [Transient("the server moves both on at midnight, the client counts the days itself")]
    public ServerTimer dayTimer { get; }

    [Transient("kept after the event's end until the next login")]
    public OrderedDictionary<byte, SevenDayState> sevenDayState { get; } = [];

    /// <summary>The tasks, by the combined index of kind and number.</summary>
    [Transient("kept after the event's end until the next login")]
    public OrderedDictionary<ulong, SevenDayActivityState> sevenDayActivityState { get; } = [];

    public bool IsEnd => endTimer.isTimeout;
    public bool IsStart => startTimer.isTimeout && !IsEnd;
    public bool IsOpen => IsStart;

    /// <summary>Counts from 1, and goes on at every midnight however long ago the login was.</summary>
    public byte curDay => (byte)Math.Min(cur_day_ + (dayTimer.isTimeout ? 1 + Math.Max(ps_.DaysSince(dayTimer.endTS), 0) : 0), byte.MaxValue);

    /// <summary>Whether the player has looked at a day's offer since he logged in.</summary>
    public Dictionary<int, bool> dic_halfPriceIsLook
    {
        get
        {
            for (int day = dic_halfPriceIsLook_.Count + 1; day <= curDay; day++) dic_halfPriceIsLook_.TryAdd(day, false);
            return dic_halfPriceIsLook_;
        }
    }

    public SevenDayActivityValue? findActivityValue(E_g_sevenDay_activity_type type, byte index) => sevenDayActivityValues_.GetValueOrDefault((type, index));

    public uint GetCurVaue(E_g_sevenDay_activity_type type, byte index) => findActivityValue(type, index)?.curValue ?? 0;

    /// <summary>Nothing calls it.</summary>
    [LateCallback]
    public void addGetValueListen(E_g_sevenDay_activity_type type, Action<SevenDayActivityValue> fun)
    {
        foreach (var counter in sevenDayActivityValues_.Values.Where(c => c.type == type)) counter.eventUpdate += fun;
    }

    /// <summary>Nothing calls it.</summary>
    [LateCallback]
    public void deleteValueListen(E_g_sevenDay_activity_type type, Action<SevenDayActivityValue> fun)
    {
        foreach (var counter in sevenDayActivityValues_.Values.Where(c => c.type == type)) counter.eventUpdate = (counter.eventUpdate - fun)!;
    }

    /// <summary>A day's offer has been bought.</summary>
    public void DayUpdate(cs_sevenDay day) => sevenDayState.GetValueOrDefault(day.day)?.Update(day);

    /// <summary>A task's reward has been claimed.</summary>
    public void ActivityUpdate(cs_sevenDay_activity task) => sevenDayActivityState.GetValueOrDefault(GameMgr.combineIndex(task.type, task.index))?.Update();

    public void ActivityValueUpdate(cs_sevenDay_activity_value value)
    {
        var type = (E_g_sevenDay_activity_type)value.type;
        if (findActivityValue(type, 0) is { } counter) counter.Update(value);
        else sevenDayActivityValues_[(type, value.index)] = new(value);
    }
}
