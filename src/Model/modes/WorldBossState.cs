namespace Banners;

/// <summary>The world boss: when he can be fought, and what the player has done to him.</summary>
public sealed class WorldBossState
{
    readonly PlayerState ps_;

    public Action eventStateUpdate = delegate { };

    public WorldBossState(PlayerState ps, cs_worldBoss_timer s, cs_worldBoss_reports reports)
    {
        ps_ = ps;
        (timer, ActivityOpenTimer) = (new(ps, s.timer), new(ps, s.activity_open_timer));
        StateUpdate(s);
        foreach (var report in reports.reports) addReport(report);
    }

    /// <summary>He can be fought now.</summary>
    public bool state { get; private set; }

    /// <summary>How long that lasts, or until it begins.</summary>
    public ServerTimer timer { get; private set; }
    public bool ActivityIsOpen { get; private set; }

    /// <summary>Until the activity opens; it means nothing while it is open.</summary>
    public ServerTimer ActivityOpenTimer { get; private set; }
    public List<Report> Reports { get; } = [];

    public void StateUpdate(cs_worldBoss_timer s)
    {
        (state, timer, ActivityIsOpen) = (s.isOpen, new(ps_, s.timer), s.activity_is_open);
        if (!ActivityIsOpen) ActivityOpenTimer = new(ps_, s.activity_open_timer);
        eventStateUpdate();
    }

    public void addReport(cs_worldBoss_report report) => Reports.Add(new(ps_, report));

    /// <summary>One attack of the player.</summary>
    public sealed class Report(PlayerState ps, cs_worldBoss_report s)
    {
        public cs_worldBoss_report S => s;
        public ServerTimer Timer { get; } = new(ps, s.timer);
    }
}
