namespace Banners;

/// <summary>The world boss: when it is open, and the player's reports.</summary>
public sealed class WorldBossState(PlayerState ps, cs_worldBoss_timer s, cs_worldBoss_reports reports)
{
    readonly List<cs_worldBoss_report> reports_ = reports.reports;

    public bool ActivityIsOpen => s.activity_is_open;
    public ServerTimer ActivityOpenTimer { get; } = new(ps, s.activity_open_timer);

    public void addReport(cs_worldBoss_report report) => reports_.Add(report);
}
