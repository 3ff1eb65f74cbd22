/*
 * Lists the stored raid reports, or an empty mark when there are none. Each row shows the other
 * player, the time passed and a sentence chosen by who raided, who won and whether a fragment was
 * involved.
 */
namespace Banners;

/// <summary>Past raids by and against the player.</summary>
public sealed class UI_Rob_Reports : UI_HalfScreenWindow
{
    public UI_Rob_Reports_One m_RowTemplate = null!;
    public SceneObject m_Rows = null!, m_Empty = null!;

    void OnOpen()
    {
        var reports = GameMgr.inst.playerState.robReports;
        m_Empty.IsActive = reports.Count == 0;
        // Rows run from the end of the stored list to its start. Enumerable.Reverse leaves that
        // list as it is, whereas a List's own Reverse would turn it round in place.
        foreach (var report in Enumerable.Reverse(reports)) m_RowTemplate.Copy(m_Rows, isActive: true).Init(report);
    }
}

public sealed class UI_Rob_Reports_One : UiComponent
{
    public UI_BattleOutcome m_Outcome = null!;
    public UIText m_Name = null!, m_Level = null!, m_Time = null!, m_Text = null!;
    public UI_PowerShow m_Power = null!;

    public void Init(cs_rob_report report)
    {
        var other = report.target_player_id;
        m_Outcome.Init(report.is_win, report.is_robber, other);
        m_Name.PlainText = other.name;
        m_Level.format("ui_arena_rival_level", true, other.level);
        m_Power.Initialize(other.power, UI_PowerShow.DescType.Power);
        m_Time.PlainText = new ServerTimeStamp(GameMgr.inst.playerState, report.ts).passedStr;

        // is_win is seen from the player's side, so false with is_robber false means that he was
        // raided and lost. The fragment matters only when the raider won: such a loss with
        // piece_item_id 0 gives ui_rob_reports_lose_special.
        string key = (report.is_robber, report.is_win, HasPiece: report.piece_item_id != 0) switch
        {
            (true, true, true) => "ui_rob_reports_got",
            (true, true, false) => "ui_rob_reports_got_special",
            (true, false, _) => "ui_rob_reports_attack_failed",
            (false, true, _) => "ui_rob_reports_defended",
            (false, false, true) => "ui_rob_reports_lose",
            (false, false, false) => "ui_rob_reports_lose_special",
        };
        // An id that is not in the item table gives an empty name instead of an exception.
        m_Text.format(key, true, GameMgr.inst.g_item_k.TryGetValue(report.piece_item_id, out var piece) ? Localization.findLocText(piece.name) : "");
    }
}
