/*
 * Keeps the player's arena rank and battle reports in step with the server's records. The
 * constructor loads them without raising events; later calls store the new data first and then
 * notify, so listeners read current values.
 */
namespace Banners;

/// <summary>The player's arena rank, the rivals on offer, and the reports of his attacks and defences.</summary>
public sealed partial class ArenaState
{
    readonly PlayerState ps_;
    cs_arena_rank_info rankInfo_;

    public Action eventRankUpdate = delegate { };
    public Action<ArenaReport> eventAtkReportAdd = delegate { };
    public Action<ArenaReport> eventDfnReportAdd = delegate { };

    public ArenaState(PlayerState ps, cs_player_state s)
    {
        // Must come first, because Make passes ps_ to each report built below.
        ps_ = ps;
        rankInfo_ = s.arena_rank;
        atkReports = s.arena_atk_reports.ConvertAll(Make);
        dfnReports = s.arena_dfn_reports.ConvertAll(Make);
    }

    public uint rank => rankInfo_.rank;
    public uint highest_rank => rankInfo_.highest_rank;
    public List<ArenaReport> atkReports { get; }
    public List<ArenaReport> dfnReports { get; }

    ArenaReport Make(cs_arena_report s) => new(ps_, s);

    public void rankUpdate(cs_arena_rank_info s)
    {
        rankInfo_ = s;
        eventRankUpdate();
    }

    public void addAtkReport(cs_arena_report s)
    {
        atkReports.Add(Make(s));
        eventAtkReportAdd(atkReports[^1]);
    }

    public void addDfnReport(cs_arena_report s)
    {
        dfnReports.Add(Make(s));
        eventDfnReportAdd(dfnReports[^1]);
    }

    public void updateReport(cs_arena_report s)
    {
        // Only defence reports are searched, and an unknown guid changes nothing. The report
        // object is kept, so its listeners stay attached and CanRevenge sees the new isRevenge.
        foreach (var report in dfnReports)
            if (report.guid == s.guid) report.Update(s);
    }
}
