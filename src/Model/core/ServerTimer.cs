namespace Banners;

/// <summary>A period on the server's clock: it covers its start up to start plus duration.</summary>
public sealed class ServerTimer(PlayerState ps, uint ts, uint dur)
{
    public ServerTimer(PlayerState ps, cs_timer timer) : this(ps, timer.ts, timer.dur) { }

    public ServerTimer(uint ts, uint dur) : this(GameMgr.inst.playerState, ts, dur) { }

    public uint startTS { get; private set; } = ts;
    public uint duration { get; private set; } = dur;
    public uint endTS => startTS + duration;

    public int passed => Math.Min(Math.Max((int)(ps.curServerTS - startTS), 0), (int)duration);
    public int remain => (int)duration - passed;
    public bool isTimeout => passed == (int)duration;
    /// <summary>How much of the period has passed, from 0 to 1; one without a duration is over.</summary>
    public float scale => duration == 0 ? 1 : (float)passed / duration;

    public DateTime locTime => ps.tsToDateTime(endTS);
    public string durationStr => TimeSpan.FromSeconds(duration).ToString(); // Nothing reads it.
    public string passedStr => TimeSpan.FromSeconds(passed).ToString();
    public string remainStr => StringUtil.TimeDurationStr((uint)remain);
    public string remainDayStr => StringUtil.TimeDurDayStr((uint)remain);

    public void update(cs_timer timer)
    {
        startTS = timer.ts;
        duration = timer.dur;
    }

    public void reset() => startTS = ps.curServerTS;
}
