/*
 * Builds the step lists of the five formation lessons, which init finds by method name through
 * reflection, so a renamed method is no longer found under its old name. Each list is built whole
 * before its first step runs, so the objects of later steps are fetched while the heroes still
 * stand in their first places. The third lesson also hangs a coroutine on its start step, which
 * outlasts the list and interrupts the battle once with a last tip.
 */
using StepInfo = Banners.BattleGuideMgr.StepInfo;
using StepType = Banners.BattleGuideMgr.StepType;

namespace Banners;

/// <summary>The battle lessons, each about one idea of formation. Their line-ups are those of g_battle_study.</summary>
public sealed partial class BattleGuideInfo
{
    static StepInfo StartBattle => Click(Screen.m_Btn_Start.Object);

    /// <summary>
    /// The icon is looked up by slot, not by hero: in the first lesson box 7, lane 2 of row 1, is
    /// asked for before the drag from box 2 has run.
    /// </summary>
    static StepInfo PointAt(StepType type, int box, UIForceGuide.TipsInfo tip) =>
        new(type, Screen.getEmbattleHeroIcon(true, box)) { needAnim = true, tipsInfo = tip };

    static StepInfo Route(StepType type, SceneObject? from, SceneObject? to, UIForceGuide.TipsInfo tip) => new(type, from, to) { tipsInfo = tip };

    static SceneObject? OwnBoxObject(int box) => Screen.getEmbattleHeroBox(true, box);

    static SceneObject? EnemyBoxObject(int box) => Screen.getEmbattleHeroBox(false, box);

    /// <summary>Archers belong behind the infantry.</summary>
    public List<StepInfo> Battle_Study_1() =>
    [
        PointAt(StepType.ClickWindow, 2, SpeechTip(SecondGuide, "battle_guide_info_study_1_1", 0, 130)),
        Drag(OwnBox(2), OwnBox(7)),
        PointAt(StepType.ClickAnywhere, 7, SpeechTip(SecondGuide, "battle_guide_info_study_1_2", 0, 130)),
        StartBattle,
    ];

    /// <summary>Riders reach the back row by a free lane.</summary>
    public List<StepInfo> Battle_Study_2() =>
    [
        PointAt(StepType.ClickWindow, 12, SpeechTip(SecondGuide, "battle_guide_info_study_2_1", 0, 100)),
        Route(StepType.Line, OwnBoxObject(12), EnemyBoxObject(2), SpeechTip(SecondGuide, "battle_guide_info_study_2_2", 220, -180)),
        Drag(OwnBox(12), OwnBox(3)),
        Route(StepType.TurnLine, OwnBoxObject(3), EnemyBoxObject(7), SpeechTip(SecondGuide, "battle_guide_info_study_2_3", 0, -110)),
        StartBattle,
    ];

    /// <summary>Lancers stop riders; the lesson goes on in the battle.</summary>
    public List<StepInfo> Battle_Study_3() =>
    [
        Route(StepType.TurnLine, EnemyBoxObject(1), OwnBoxObject(12), SpeechTip(ThirdGuide, "battle_guide_info_study_3_1", 220, -50)),
        Drag(OwnBox(7), OwnBox(1)),
        Route(StepType.Line, EnemyBoxObject(1), OwnBoxObject(1), SpeechTip(ThirdGuide, "battle_guide_info_study_3_2", -55, -120)),
        StartBattle with { cb = () => Run(Battle_Study_3_()) },
    ];

    /// <summary>Riders keep away from lancers.</summary>
    public List<StepInfo> Battle_Study_4() =>
    [
        Route(StepType.Line, OwnBoxObject(1), EnemyBoxObject(1), SpeechTip(ThirdGuide, "battle_guide_info_study_4_1", -70, 0)),
        Drag(OwnBox(1), OwnBox(8)),
        Tip(SpeechTip(ThirdGuide, "battle_guide_info_study_4_2", 0, 0)),
        StartBattle,
    ];

    /// <summary>Medics belong in the back row.</summary>
    public List<StepInfo> Battle_Study_5() => [Drag(OwnBox(7), OwnBox(13), SpeechTip(ThirdGuide, "battle_guide_info_study_5_1", -80, 200))];

    /// <summary>Stops the battle when the front legions of lane 1 meet.</summary>
    IEnumerator<Wait> Battle_Study_3_()
    {
        const int meeting = 10;
        // The start step's callback may run before the field is shown, so the legions are looked
        // up only once its opening is finished.
        yield return Wait.For(() => Battle.shown is { screen: { IsDestroyed: false, starting.isFinished: true } });
        // Without a living legion at the front of lane 1 on both sides there is no distance to
        // measure, and the battle goes on without the tip.
        if (FrontLegion(Battle.offensive) is not { } own || FrontLegion(Battle.defensive) is not { } enemy)
        {
            DebugMgr.LogWarning("找不到攻/守方,结束引导", "");
            yield break;
        }
        // The end of the battle releases the wait at once, while closeness counts only when the
        // player can be interrupted; legions that meet during a cutscene are caught after it if
        // still within range.
        yield return Wait.For(() => IsOver || CanInterrupt && Vector3.Distance(own.pos2D, enemy.pos2D) <= meeting);
        if (IsOver) yield break;
        Battle.camera!.moveTo((((Vector3)own.pos2D + enemy.pos2D) / 2).onPlane(), 0.25f, true, true);
        // Time scale 0 holds the battle still until the tip is clicked away.
        yield return Run(Interrupt(0, [Tip(SpeechTip(ThirdGuide, "battle_guide_info_study_3_3", 0, -100))]));

        static BattleLegion? FrontLegion(BattlePlayer side) => side.aliveLegions.FirstOrDefault(l => l.info is { line: 1, line_row: 0 });
    }
}
