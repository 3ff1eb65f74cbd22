/*
 * Lists the player's battle reports by copying a template row for each, or shows a notice when
 * there are none. Each row keeps its report, so that its video button can start that battle's
 * replay.
 */
namespace Banners;

/// <summary>The player's camp war battles of today, newest first.</summary>
public sealed class UI_JueZhan_Report : UI_HalfScreenWindow
{
    public UI_JueZhan_Report_One m_RowTemplate = null!;
    public SceneObject m_Rows = null!, m_Empty = null!;

    void OnOpen()
    {
        var reports = GameMgr.inst.playerState.jueZhanReports.reports;
        m_Empty.IsActive = reports.Count == 0;
        // Sorts by start time and then reverses, so of two reports with the same start the later
        // in the list comes first.
        foreach (var report in reports.OrderBy(r => r.ts.startTs).Reverse()) m_RowTemplate.Copy(m_Rows, isActive: true).Init(report);
    }
}

public sealed class UI_JueZhan_Report_One : UiComponent
{
    public UIText m_rivalName = null!, m_battleTime = null!;
    public SceneObject m_Win = null!, m_Lose = null!, m_Replay = null!;

    JueZhanReport sta = null!;
    /// <summary>
    /// Kept so that the replay is opened with the same name that the row shows.
    /// </summary>
    string rival_name = "";

    public void Init(JueZhanReport report)
    {
        sta = report;
        rival_name = GameMgr.inst.playerState.jueZhanPlayer.GetRivalName(report.rival_type,
            StringUtil.ToLocal("ui_juezhan_report_title", report.rivalPlayerId.name));
        m_rivalName.PlainText = rival_name;
        m_battleTime.PlainText = report.ts.tsTime.ToString("MM-dd  HH:mm");
        m_Win.IsActive = report.isWin;
        m_Lose.IsActive = !report.isWin;
        // A replay id of 0 means that there is nothing to watch, so the button is hidden.
        m_Replay.IsActive = report.replay_id != 0;
    }

    public void OnButtonVideo() => this.WatchBattle(sta.replay_id, sta.rival_type, sta.rival_id, rival_name);
}
