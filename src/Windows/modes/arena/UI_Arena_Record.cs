/*
 * Merges the arena's attack and defence reports into one list, from which the player can replay a
 * battle or avenge a lost defence. The window copies one row per report and rebuilds them all when
 * either list announces an addition. Each row then follows its own report, so that its revenge
 * button stays right without a rebuild. A revenge goes through ArenaAttack: the energy check, a
 * query for the rival by the report's guid, then the formation screen.
 */
namespace Banners;

/// <summary>The player's recent arena battles, newest first. Opened as "UI_ArenaRecord".</summary>
public sealed class UI_Arena_Record : UI_HalfScreenWindow
{
    public UI_Arena_Record_One m_RowTemplate = null!;
    public SceneObject m_Rows = null!, m_Empty = null!;

    /// <summary>A revenge adds a report while this window waits behind the battle.</summary>
    void OnOpen()
    {
        var arena = GameMgr.inst.playerState.arenaState;
        Fill();
        Follow(arena, a => ref a.eventAtkReportAdd, _ => Fill());
        Follow(arena, a => ref a.eventDfnReportAdd, _ => Fill());
    }

    void Fill()
    {
        var arena = GameMgr.inst.playerState.arenaState;
        // The least time passed comes first, and among equal times the higher guid. Reports 7, 8
        // and 9 that are 40, 5 and 5 old come out as 9, 8, 7.
        var reports = arena.atkReports.Concat(arena.dfnReports).OrderBy(r => r.ts.passed).ThenByDescending(r => r.guid).ToList();
        m_Empty.IsActive = reports.Count == 0;
        // Fill runs again after each new report, so the old rows must go first or every report
        // would be listed twice.
        m_Rows.DestroyChildren();
        foreach (var report in reports) m_RowTemplate.Copy(m_Rows, isActive: true).init(report);
    }
}

public sealed class UI_Arena_Record_One : UiComponent
{
    public UIText m_rank = null!, m_changeRank = null!, m_Time = null!, m_Name = null!, m_Level = null!, m_Cost = null!;
    public UI_BattleOutcome m_Outcome = null!;
    public SceneObject m_Revenge = null!, m_Replay = null!;

    ArenaReport sta_ = null!;
    bool isAtk;

    public void init(ArenaReport reportSta)
    {
        var arena = GameMgr.inst.playerState.arenaState;
        sta_ = reportSta;
        // The side is told by the list that holds the report. It has to be known before
        // SetRevengeBtn runs, which reads it.
        isAtk = arena.atkReports.Contains(reportSta);
        m_Name.PlainText = reportSta.rivalPlayerId.name;
        m_Level.format("ui_arena_rival_level", true, reportSta.rivalPlayerId.level);
        m_rank.Number = reportSta.rankBefore;
        m_changeRank.Number = reportSta.rank;
        m_Outcome.Init(reportSta.win, isAtk, reportSta.rivalPlayerId.raw);
        m_Cost.format("<size=20>x</size>{0}", false, arena.needEnergy);
        m_Time.PlainText = reportSta.ts.passedStr;
        m_Replay.IsActive = reportSta.replayId != 0;
        SetRevengeBtn(reportSta);
        Follow(reportSta, r => ref r.eventUpdate, SetRevengeBtn);
    }

    /// <summary>
    /// Offered for a lost defence alone, and not if the report is marked as a revenge.
    /// </summary>
    void SetRevengeBtn(ArenaReport report) => m_Revenge.IsActive = !isAtk && !report.win && !report.isRevenge;

    public void OnClick() => this.WatchReplay(sta_.replayId);

    public void OnClickRevenge()
    {
        if (!ArenaAttack.HasEnergy()) return;
        // The guid tells the server which battle is avenged. Without a rival the power falls back
        // to 0, which has no effect, because Enter then shows a message and starts no battle.
        this.Await<ArenaState.ServerError, cs_arena_desc?>(answer => GameMgr.inst.playerState.arenaState.queryRevengeRival(answer, sta_.guid),
            (answer, rival) => ArenaAttack.Enter(answer, rival,
                new() { type = E_g_battle_type.arena_revenge, arenaRevengeGuid = sta_.guid, arenaRevengePower = rival?.rivalPlayerId.power ?? 0 }));
    }
}

/// <summary>The start of a report's row: won or lost, attack or defence, and the other player's portrait.</summary>
public sealed class UI_BattleOutcome : UiComponent
{
    public SceneObject m_Win = null!, m_Lose = null!, m_Attack = null!, m_Defence = null!;
    public UI_PlayerIcon m_Icon = null!;

    public void Init(bool isWin, bool isAttack, cs_player_id other)
    {
        m_Win.IsActive = isWin;
        m_Lose.IsActive = !isWin;
        m_Attack.IsActive = isAttack;
        m_Defence.IsActive = !isAttack;
        m_Icon.initializeOther(other);
    }
}
