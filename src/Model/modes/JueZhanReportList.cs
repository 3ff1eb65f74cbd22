namespace Banners;

/// <summary>The player's camp-war reports.</summary>
public sealed class JueZhanReportList(PlayerState ps, cs_jueZhan_reports s)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_jueZhan_report> reports_ = s.reports;
}
