namespace Banners;

/// <summary>The meals: times of the day at which free energy is handed out.</summary>
public sealed class EnergyActiviteState(List<cs_energy_activite> activites, PlayerState ps)
{
    [Transient("no push renews them: the client moves them on from day to day itself")]
    public List<EnergyActivite> Activites { get; } = activites.ConvertAll(s => new EnergyActivite(s, ps));
}

public sealed class EnergyActivite(cs_energy_activite s, PlayerState ps)
{
    readonly g_energy_activite info_ = GameMgr.inst.g_energy_activite_k.RowOrEmpty(s.id);

    public byte Id { get; } = s.id;
    public string Name => info_.name;
    public string StartTime => info_.start_time;
    public string EndTime => info_.end_time;
    public uint Energy => info_.energy;
    public ServerTimer StartTimer { get => Today(field); } = new(ps, s.start_timer);
    public ServerTimer EndTimer { get => Today(field); } = new(ps, s.end_timer);

    public bool IsAlreadyGet => (ps.EnergyActiviteState >> Id - 1 & 1) != 0;
    public bool NotStarted => !StartTimer.isTimeout;
    public bool Over => EndTimer.isTimeout;
    public bool Started => !NotStarted && !Over;
    public bool CanGet => Started && !IsAlreadyGet;

    /// <summary>The login record has only that day's times; they repeat for a player who stays past midnight.</summary>
    ServerTimer Today(ServerTimer timer)
    {
        if (ps.DaysSince(timer.startTS) <= 0) return timer;
        // By the clock on the wall: a day on which summer time begins or ends has another length.
        var time = ps.tsToDateTime(timer.endTS) - ps.tsToDateTime(timer.startTS).Date;
        timer.update(new() { ts = ps.zeroTS, dur = ps.dateTimeToTs(ps.curDateTime.Date + time) - ps.zeroTS });
        return timer;
    }

    public void GetActiviteReward(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGet, cs_request_type.get_energy_activite, new cs_uint8 { value = Id }, cb);
}
