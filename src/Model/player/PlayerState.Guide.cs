namespace Banners;

/// <summary>Progress in the main quest, and the town events that each advance triggers.</summary>
public sealed partial class PlayerState
{
    public Action<GuideState?> eventUpdateGuide = delegate { };
    public Action eventUpdateGuideBoxes = delegate { }; // Nothing reads it.

    public GuideStageState? firstGuideStageState;

    public OrderedDictionary<byte, GuideStageState> guideStageStates { get; } = [];

    /// <summary>The current step; null once the whole guide is done.</summary>
    public GuideState? curGuideState { get; private set; }

    public void updateGuide(cs_guide s)
    {
        var to = s.current_index;
        if (curGuideState is not { } from)
        {
            Log.Error("Guide is null!!!");
            return;
        }
        var next = FindGuide(to);
        if (next is null && to.guide_stage != 0)
        {
            Log.Error($"Guide {to.guide_stage},{to.index} does not exist");
            return;
        }
        if (next == from)
        {
            Log.Error($"Same guide:{to.guide_stage},{to.index}");
            return;
        }
        checkUISceneEvent_byGuideFinish(from, next);
        checkUISceneEvent_byGuideStart(next, false);
        curGuideState = next;
        guideUpdateInitPower(from, next);
        FuncState.UpdateLockState();
        eventUpdateGuide(next);
    }

    GuideState? FindGuide(cs_guide_index at) => guideStageStates.GetValueOrDefault(at.guide_stage)?.guides.GetValueOrDefault(at.index);

    /// <summary>Queues the finish events of every step that was passed.</summary>
    public void checkUISceneEvent_byGuideFinish(GuideState from, GuideState? newGuide)
    {
        for (GuideState? step = from; step is not null && step != newGuide; step = step.next)
        {
            if (step.guide.talk_when_finish != 0) mgr_.ui.UISceneEvent_add(UISceneEventType.guide_talk_when_finish, step.guide.talk_when_finish);
            checkForceGuide_byGuideFinish(step);
            if (step.guide.play_gamecg_afterfinish != "") mgr_.ui.UISceneEvent_add(UISceneEventType.guid_cg, step.guide.play_gamecg_afterfinish);
        }
    }

    public void checkForceGuide_byGuideFinish(GuideState finishedGuide)
    {
        if (GetForceGuideMethod(finishedGuide.guide.forceguide_step_afterfinish) is { } method)
            mgr_.ui.UISceneEvent_add(UISceneEventType.guide_force, method);
    }

    /// <summary>
    /// Returning to the town repeats a step's start events, except its forced tutorial and the announcement of its stage: a player may have to gain levels
    /// before the stage's first step, and returns to the town many times.
    /// </summary>
    public void checkUISceneEvent_byGuideStart(GuideState? newGuide, bool isTownScene)
    {
        if (newGuide is null) return;
        bool isNew = !isTownScene || newGuide is { stage: 1, index: 1 };
        if (isNew && newGuide.isFirstOneInThisStage)
        {
            string cutscene = newGuide.stageStat.new_stage_CG;
            if (cutscene != "") mgr_.ui.UISceneEvent_add(UISceneEventType.guide_new_stage_cg, cutscene);
            mgr_.ui.UISceneEvent_add(UISceneEventType.guide_new_stage, newGuide.stage);
        }
        mgr_.ui.UISceneEvent_removeAll(e => e.eventType is UISceneEventType.guide_new_guide);
        mgr_.ui.UISceneEvent_add(UISceneEventType.guide_new_guide);
        if (newGuide.guide.talk_when_start != 0) mgr_.ui.UISceneEvent_add(UISceneEventType.guide_talk_when_start, newGuide.guide.talk_when_start);
        if (isNew && GetForceGuideMethod(newGuide.guide.forceguide_step_afterstart) is { } method)
            mgr_.ui.UISceneEvent_add(UISceneEventType.guide_force_after_talk_start, method);
    }

    public void checkUISceneEvent_byCurrentGuide() => checkUISceneEvent_byGuideStart(curGuideState, true);

    /// <summary>The name of a forced guide's script.</summary>
    public string? GetForceGuideMethod(byte stepIndex) => stepIndex == 0 ? null : mgr_.g_guide_step_k.GetValueOrDefault(stepIndex)?.code_name;

    /// <summary>A finished stage strengthens every hero.</summary>
    public void guideUpdateInitPower(GuideState oldGuide, GuideState? newGuide)
    {
        if (newGuide is null || newGuide.stage > oldGuide.stage) UpdateAllHeroPropertyPower();
    }

    /// <summary>The first battle step of the guide.</summary>
    public g_guide? guideFirstBattleSta => field ??= firstGuideStageState?.firstGuide is { } first
        ? GuideChain(first).FirstOrDefault(g => g.type is E_g_guide_type.battle)?.guide : null;

    public bool curGuideIsFirstbattle => curGuideState is { } guide && guide.guide == guideFirstBattleSta;

    static IEnumerable<GuideState> GuideChain(GuideState first)
    {
        for (GuideState? step = first; step is not null; step = step.next) yield return step;
    }

    /// <summary>Whether the guide is past the step that opens the story stage.</summary>
    public bool guide_is_passed(byte stage_id)
    {
        if (mgr_.g_guide_k.Values.LastOrDefault(g => g.rwd_story_stage_id == stage_id) is not { } step) return false;
        return curGuideState is not { } now || step.stage < now.stage || step.stage == now.stage && step.index < now.index;
    }

    /// <summary>The n-th battle step, counted from 1. Nothing calls it.</summary>
    public g_guide? FindBattleGuide(int value) =>
        value < 1 ? null : mgr_.g_guide_k.Values.Where(g => g.type == (byte)E_g_guide_type.battle).ElementAtOrDefault(value - 1);
}
