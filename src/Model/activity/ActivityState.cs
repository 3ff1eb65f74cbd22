namespace Banners;

/// <summary>When one of the activities that the server opens and closes runs.</summary>
public sealed class ActivityState(g_activity_type row, PlayerState ps)
{
    public g_activity_type stat => row;
    public ServerTimer? StartTimer { get; private set; }
    public ServerTimer? EndTimer { get; private set; }

    public bool IsStart => StartTimer is { isTimeout: true } && EndTimer is { isTimeout: false };

    public bool InActivity(uint ts) => StartTimer is { } start && EndTimer is { } end && start.endTS < ts && ts < end.endTS;

    public void update(cs_activity s)
    {
        StartTimer = new ServerTimer(ps, s.start_timer);
        EndTimer = new ServerTimer(ps, s.end_timer);
    }

    public void close() => StartTimer = EndTimer = null;
}
