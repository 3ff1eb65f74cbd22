using StepInfo = Banners.BattleGuideMgr.StepInfo;

namespace Banners;

/// <summary>The tutorials inside a running battle, which its script starts with <c>guide_start</c>.</summary>
public sealed partial class BattleGuideInfo
{
    /// <summary>The camera lesson is over or was not asked for; the skill lessons wait for it.</summary>
    bool isGuide1End_;

    static BattleField Battle => BattleMgr.inst!.bf;
    static bool IsOver => Battle.isDecided;

    /// <summary>No cutscene is playing, and the player is not aiming a skill or looking at the menu.</summary>
    static bool CanInterrupt => Battle is { isPause: false, display.dialog.isExec: false, panel_bottom.isStringFinished: true };

    /// <summary>A replay has nothing to learn by doing, and would wait for the player.</summary>
    /// <param name="id">1 for the long skill tutorial; 2 for the camera tutorial, followed by a short one on skills.</param>
    public void analyzeEvent(int id)
    {
        if (Battle.isReplay) return;
        if (id == 1)
        {
            isGuide1End_ = true;
            Run(Battle_Guide_2());
        }
        else if (id == 2)
        {
            Run(Battle_Guide_1());
            Run(Battle_Guide_3());
        }
        else DebugMgr.LogError("guide_start 缺少对应的逻辑 " + id, "");
    }

    IEnumerator<Wait> Battle_Guide_1()
    {
        yield return Wait.Frame;
        yield return Wait.For(() => IsOver || CanInterrupt);
        if (IsOver) yield break;
        scriptName = nameof(Battle_Guide_1);
        var steps = Enumerable.Range(1, 3).Select(n =>
            Click(Battle.panel_top!.m_DoubleClickCameraBtn, SpeechTip(MainGuide, "battle_guide_info_1_" + n, -265, -235),
                () => Battle.camera!.OnDoubleClick(true, true)));
        yield return Run(Interrupt(World.Clock.Scale, [.. steps]));
        isGuide1End_ = true;
    }

    IEnumerator<Wait> Battle_Guide_2() =>
        TeachSkill(nameof(Battle_Guide_2), SpeechTip(MainGuide, "battle_guide_info_2_1", 301, -130), SpeechTip(MainGuide, "battle_guide_info_2_2", 89, -235));

    IEnumerator<Wait> Battle_Guide_3() => TeachSkill(nameof(Battle_Guide_3), SpeechTip(MainGuide, "battle_guide_info_3_1", 301, -130), null);

    /// <summary>Blocks the guide hero's skill until it is ready, then has the player select and cast it. Ends early if her legion dies.</summary>
    IEnumerator<Wait> TeachSkill(string name, UIForceGuide.TipsInfo select, UIForceGuide.TipsInfo? cast)
    {
        yield return Wait.Frame;
        yield return Wait.For(() => IsOver || Battle.panel_bottom!.isStringFinished);
        var legion = Battle.getLocalPlayer(true).aliveLegions.FirstOrDefault(l => l.info.template_id == MainGuide);
        if (legion is not { plate.legionSkillCell: { } cell }) yield break;

        cell.isHeldBack = true;
        yield return Wait.For(() => IsGone() || isGuide1End_ && cell.isCanCast && CanInterrupt);
        cell.isHeldBack = false;
        if (IsGone()) yield break;
        scriptName = name;
        yield return Run(Interrupt(1, [Click(cell.Object, select), Click(cell.Object, cast)]));

        bool IsGone() => cell == null || legion.isDead || IsOver;
    }

    /// <summary>Pauses the battle for a list of steps, at a time scale of its own.</summary>
    IEnumerator<Wait> Interrupt(float timeScale, List<StepInfo> steps)
    {
        using var pace = World.Clock.Pace.Borrow(timeScale);
        using var pause = Battle.pause.Borrow(true);
        Runner.startGuideBattle(steps);
        yield return Wait.For(() => !Runner.isGuiding);
    }
}
