/*
 * Stores the player's battle reports and shows those whose day matches the war manager's curDay.
 */
namespace Banners;

/// <summary>The player's battles of the camp war's present day.</summary>
public sealed class JueZhanReportList(PlayerState ps, cs_jueZhan_reports s)
{
    readonly List<cs_jueZhan_report> reports_ = s.reports;

    public Action<cs_jueZhan_report> eventReportAdd = delegate { };

    /// <summary>
    /// Filtered anew on each read, so the result follows curDay without an event.
    /// </summary>
    public List<cs_jueZhan_report> reports => reports_.FindAll(r => r.day == ps.jueZhanMgrState.curDay);

    public void AddReport(cs_jueZhan_report report)
    {
        reports_.Add(report);
        eventReportAdd(report);
    }
}
