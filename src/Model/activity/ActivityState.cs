namespace Banners;

/// <summary>
/// The state of an activity that the server opens and closes. Progress and claims carry a timestamp and count only while it is inside the current period, so a
/// new period resets them without any message.
/// </summary>
public sealed class ActivityState(g_activity_type row, PlayerState ps)
{
    public g_activity_type Stat => row;
    public E_g_activity_type Type => (E_g_activity_type)row.id;
    public string Name => row.name;
    public string Desc => row.desc;
    public string Title => row.title;
    public string Icon => row.icon;

    /// <summary>Null while nothing is scheduled. Each schedule creates new objects, so don't keep references.</summary>
    public ServerTimer? StartTimer { get; private set; }
    public ServerTimer? EndTimer { get; private set; }

    public bool IsStart => StartTimer is { isTimeout: true } && !IsEnd;

    /// <summary>An activity without a schedule counts as ended.</summary>
    public bool IsEnd => EndTimer is not { isTimeout: false };

    public bool InActivity(uint ts) => StartTimer is { } start && EndTimer is { } end && start.endTS < ts && ts < end.endTS;

    /// <summary>Whether the activity is running and a record with this stamp belongs to it.</summary>
    public bool IsValid(uint ts) => IsStart && InActivity(ts);

    public void update(cs_activity s)
    {
        StartTimer = new ServerTimer(ps, s.start_timer);
        EndTimer = new ServerTimer(ps, s.end_timer);
    }

    public void close() => StartTimer = EndTimer = null;
}
