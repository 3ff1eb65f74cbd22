/*
 * Groups the dots for robbing, expeditions and story chests under the world map, and computes the
 * story one. StoryBattleBoxHint goes through the stages, then each stage's chests and battles,
 * reporting a result for each to its delegates while the combined result travels back up to Check.
 */
namespace Banners;

/// <summary>The world map's red dot.</summary>
public sealed class BattleHint : HintSystem
{
    public readonly RobHint RobHint = new();
    public readonly ExpeditionHint ExpeditionHint = new();
    public readonly StoryBattleBoxHint StoryBattleBoxHint = new();

    public BattleHint()
    {
        SetFunction(E_g_function.worldMap, checkLock: true);
        AddChildSystems(RobHint, ExpeditionHint, StoryBattleBoxHint);
    }
}

/// <summary>Lit while a story chest can be claimed. Each check also updates every chest, battle and stage, whose widgets listen for changes.</summary>
public sealed class StoryBattleBoxHint : HintSystem
{
    /// <summary>
    /// These three stay null until something subscribes, hence the conditional calls below.
    /// </summary>
    public Action<StoryStageBonus, bool>? delegate_story_stage_bonus_showTips;
    public Action<StoryBattleState, bool>? delegate_story_battle_state_showTips;
    public Action<StoryStageState, bool>? delegate_story_stage_state_showTips;

    protected override bool Check()
    {
        bool isAnyOpen = false;
        var stages = GameMgr.inst.playerState.storyStageStates;
        // The |= still calls Look after a chest was found, so later stages report too.
        for (int i = 0; i < stages.Count; i++) isAnyOpen |= Look(stages[i].Value);
        return isAnyOpen;
    }

    bool Look(StoryStageState stage)
    {
        // The single | matters: with || the first open chest would skip the remaining lists, and
        // their widgets would keep an outdated dot.
        bool isOpen = Look(stage.normalBoxes) | Look(stage.eliteBoxes) | Look(stage.normalBattles) | Look(stage.eliteBattles);
        delegate_story_stage_state_showTips?.Invoke(stage, isOpen);
        return isOpen;
    }

    bool Look(List<StoryStageBonus> boxes)
    {
        bool isOpen = false;
        foreach (var box in boxes)
        {
            bool canOpen = box.boxState is RewardBoxState.Open;
            // Reported when false as well, so that the dot of a claimed chest goes out.
            delegate_story_stage_bonus_showTips?.Invoke(box, canOpen);
            isOpen |= canOpen;
        }
        return isOpen;
    }

    bool Look(List<StoryBattleState> battles)
    {
        bool isOpen = false;
        foreach (var battle in battles)
        {
            // A battle without a chest is neither reported nor counted.
            if (battle.boxRewardId == 0) continue;
            bool canOpen = battle.boxState is RewardBoxState.Open;
            delegate_story_battle_state_showTips?.Invoke(battle, canOpen);
            isOpen |= canOpen;
        }
        return isOpen;
    }
}
