/*
 * Advances the main story and spends stamina on the side battles that strengthen the heroes.
 * FollowStory repeats one cycle: return to town, train before a battle, check the stamina, take
 * the step, and compare Step before and after to tell success from defeat. FightElites, Sweep and
 * OpenChests work through the state of battles and chapters in the same manner, each trip starting
 * in town. The count of defeats is shared with NextChange, which leaves the line-up alone in some
 * tutorials until a battle is lost.
 */
namespace Banners.Tools;

/// <summary>The main story, and the elite battles and sweeps that fund it.</summary>
sealed partial class JourneyBot
{
    const int MaxDefeats = 3;

    /// <summary>
    /// Failed attempts at the current step, set back to 0 when a step succeeds and when FollowStory
    /// starts.
    /// </summary>
    int lostInARow_;

    /// <summary>The main story's step as "3-7"; "end" after the last.</summary>
    public string Step => Player.curGuideState is { } step ? $"{step.stage}-{step.index}" : "end";

    /// <summary>
    /// Null when the story is over or its current step isn't a battle, so callers can use it as the
    /// test for one.
    /// </summary>
    StoryBattleState? NextBattle =>
        Player.curGuideState is { type: E_g_guide_type.battle, guide: var row }
            ? Player.storyBattleStates[GameMgr.combineIndex((uint)row.value0, (uint)row.value1)]
            : null;

    public List<string> UnwonBattles => [.. Player.storyBattleStates.Values.Where(b => b.star == 0).Select(b => $"{b.stage_id}-{b.index}")];

    int Stamina => Player.energyMgrState.pveEnergy.energy;

    /// <summary>Follows the main story as far as is possible today.</summary>
    /// <param name="isFarEnough">Asked in town before each step.</param>
    public void FollowStory(Func<bool>? isFarEnough = null)
    {
        // The body does the counting. Three attempts in a row that leave the step unchanged end
        // the loop.
        for (lostInARow_ = 0; lostInARow_ < MaxDefeats;)
        {
            // An empty errand: it lets pending popups and guides run, which may advance the step
            // that is read next.
            FromTown(() => { });
            if (Player.curGuideState is not { isEnoughPlayerLevel: true } || isFarEnough?.Invoke() is true) return;
            if (NextBattle is { } battle)
            {
                Train();
                if (!HasStaminaFor(battle)) return;
            }
            // Kept as text, because the current state moves on during the step.
            string step = Step;
            FromTown(() => TakeStep(step));
            // "3-7" before and after counts as a defeat; "3-8" afterwards sets the count to 0.
            lostInARow_ = Step == step ? lostInARow_ + 1 : 0;
            game.Trace($"step {step} {(lostInARow_ > 0 ? "lost" : "done")} at level {Level}");
        }
    }

    void TakeStep(string step)
    {
        // The way to town may already have completed the step, and a tap now would begin the
        // following one.
        if (Step != step) return;
        // Read before the tap, which can advance the story and even leave no current state.
        var type = Player.curGuideState!.type;
        Tap(UIForceGuide.getName_MainGuide());
        if (Step != step) return;
        if (type is E_g_guide_type.npc)
        {
            // The condition does the work too: while the step is unchanged, each check handles the
            // next thing on the screen and then looks at the step again.
            Robot.WaitUntil(() => Step != step || HandleNext() && Step != step, "talk");
            HandlePopups();
        }
        else if (type is E_g_guide_type.study) Tap(UIForceGuide.getName_Battle_Study_Open());
        else if (game.Sees(UIForceGuide.getName_Story_Battle())) Tap(UIForceGuide.getName_Story_Battle(), UIForceGuide.getName_story_battle_start());
    }

    /// <summary>Eats rations if need be.</summary>
    bool HasStaminaFor(StoryBattleState battle)
    {
        ushort rations = Tables.g_energy_type_k[(byte)E_g_energy_type.pve].item_id;
        // At most one portion per call, so the result is false if that isn't enough.
        if (Stamina < battle.battle.need_energy && Player.itemStates[rations].count > 0) FromTown(() => Tap("UIS_Town(Copy)/pve/Add", "UI_EnergyBuy/Use"));
        return Stamina >= battle.battle.need_energy;
    }

    void OpenChapter(byte chapter, bool isElite)
    {
        Tap(Button(E_g_function.worldMap), UIForceGuide.getName_Story_Stage(chapter));
        Robot.Find("UI_Story_Battle");
        if (isElite) Tap(UIForceGuide.getName_Elite_Battle_Btn());
    }

    /// <summary>Tries the elite battles that are open and not yet won, until one is too hard.</summary>
    public void FightElites()
    {
        if (!IsOpen(E_g_function.elite_battle)) return;
        // Stars and attempts are read anew each time, so a battle just won drops out.
        while (Player.storyBattleStates.Values.FirstOrDefault(b => b is { isElite: true, isLock: false, star: 0, isEnoughTimes: true }) is { } battle
            && HasStaminaFor(battle))
        {
            FromTown(() =>
            {
                OpenChapter(battle.stage_id, isElite: true);
                Tap(UIForceGuide.getName_Story_Index(battle.index), UIForceGuide.getName_story_battle_start());
            });
            game.Trace($"elite {battle.stage_id}-{battle.index} {(battle.star == 0 ? "lost" : "won")} at level {Level}");
            // Without this return the same lost battle would be chosen again at once.
            if (battle.star == 0) return;
            See(EliteVictory);
        }
    }

    /// <summary>Spends the stamina on the latest battles that were won with all stars, the elite ones first.</summary>
    public void Sweep()
    {
        if (!IsOpen(E_g_function.story_battle_sweep_multiple)) return;
        // Tuples compare from left to right, so any elite battle beats any other, then the
        // fragment share decides, then the higher id. With 29 of 30 fragments the share is (29 +
        // 1) / 30 = 1. The loop ends when no battle qualifies or the stamina falls short.
        while (Player.storyBattleStates.Values.Where(b => b is { star: 3, isEnoughTimes: true })
            .MaxBy(b => (b.isElite, PiecesShare(b), b.battle_id)) is { } battle
            && HasStaminaFor(battle))
            FromTown(() =>
            {
                OpenChapter(battle.stage_id, battle.isElite);
                Tap(UIForceGuide.getName_Story_Index(battle.index));
                // Sweeps on in the same window until the battle allows no more; the limit guards
                // against a tap without effect.
                for (int round = 0; round < 20 && battle.canSweep is StoryBattleState.E_CanSweep.none; round++) Tap("UI_Story_Battle_Info/SweepMore");
            });
    }

    void SweepOnce()
    {
        // Takes the first battle that can be swept, without the ranking that Sweep applies.
        if (Player.storyBattleStates.Values.FirstOrDefault(b => b.canSweep is StoryBattleState.E_CanSweep.none) is not { } battle) return;
        OpenChapter(battle.stage_id, battle.isElite);
        Tap(UIForceGuide.getName_Story_Index(battle.index), "UI_Story_Battle_Info/SweepOne");
    }

    /// <summary>How close this battle's next fragment would bring a hero to completion, so that the bot collects one hero at a time.</summary>
    float PiecesShare(StoryBattleState battle) => battle.rewardsWithoutFirst.items.Select(drop => Player.itemStates[drop.id])
        .Select(item => item is { type: E_g_item_type.hero_piece, compoundNeedCnt: > 0 } ? (item.count + 1f) / item.compoundNeedCnt : 0).DefaultIfEmpty().Max();

    /// <summary>The chests beside battles, and those for a chapter's stars.</summary>
    public void OpenChests()
    {
        foreach (byte chapter in Tables.g_story_stage_k.Keys)
            foreach (bool isElite in (bool[])[false, true])
                FromTown(() =>
                {
                    // Decided from the state alone, so chapters without a chest aren't opened.
                    if (!Player.storyStageStates[chapter]!.CanRewardBox(isElite)) return;
                    OpenChapter(chapter, isElite);
                    // The chest is searched for again each round, since the one just emptied no
                    // longer qualifies.
                    for (int round = 0; round < 10 && ClaimableChest() is { } chest; round++)
                    {
                        Tap(chest);
                        Tap(UIForceGuide.getName_GuideBoxBtnBtn());
                    }
                });
    }

    /// <summary>
    /// Chests for stars come before those beside battles. Null means that none is left and ends the
    /// loop in OpenChests.
    /// </summary>
    Engine.SceneObject? ClaimableChest() =>
        game.World.Scenes.FindAll<UI_Story_Battle_Box>().Find(box => box.shine.IsActive) is { } stars ? stars.Object
        : game.World.Scenes.FindAll<UI_Story_Battle_Cell>().Find(cell => cell is { isRewardBox: true, state.boxState: RewardBoxState.Open })?.Object;
}
