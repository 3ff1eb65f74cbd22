/*
 * Turns the server's battle records into report objects and keeps them in the order in which they
 * came, the newest last. Reading the list trims it by the war's current day, while adding appends
 * a report and then tells the listeners. A report reads most values straight from its record.
 */
namespace Banners;

/// <summary>The player's camp war battles.</summary>
public sealed class JueZhanReportList(PlayerState ps, cs_jueZhan_reports s)
{
    [Transient("the server forgets old reports without a push")]
    readonly List<JueZhanReport> reports_ = s.reports.ConvertAll(r => new JueZhanReport(ps, r));

    public Action<JueZhanReport> eventReportAdd = delegate { };

    /// <summary>The reports of the war's current day. Reading drops all older ones.</summary>
    public List<JueZhanReport> reports
    {
        get
        {
            // The test is for inequality: on day 3 a report of day 2 goes, and so would one of day
            // 4. Callers get the live list, so a later read may shorten one they still hold.
            reports_.RemoveAll(r => r.day != ps.jueZhanMgrState.curDay);
            return reports_;
        }
    }

    public void AddReport(cs_jueZhan_report record)
    {
        // Added before the event, so that a listener already finds it in the list.
        reports_.Add(new(ps, record));
        eventReportAdd(reports_[^1]);
    }
}

public sealed class JueZhanReport(PlayerState ps, cs_jueZhan_report s)
{
    public PlayerInfo rivalPlayerId { get; } = new(s.player_id);
    public ServerTimeStamp ts { get; } = new(ps, s.ts);
    public byte rivalCampId => s.rival_camp_id;
    public cs_juezhan_rival_type rival_type => (cs_juezhan_rival_type)s.rival_type;
    public uint rival_id => s.rival_id;
    public cs_battle_result_type result_type => s.type; // Nothing reads it.
    public ulong replay_id => s.replay_id;
    public bool isWin => s.is_win;
    public byte day => s.day;

    public string GetRivalCampName() => Localization.findLocText(GameMgr.inst.g_jueZhan_camp_k[rivalCampId].name);
}
