/*
 * Applies progress messages to battles, stages and trials, and derives from them the star totals
 * and the stage to go on with. Battles are stored under one key combined from stage and index,
 * which StoryBattle builds for each message. Updates for an unknown battle, stage or trial are
 * ignored.
 */
namespace Banners;

/// <summary>Progress in the story and the trials.</summary>
public sealed partial class PlayerState
{
    public Action eventSevenDayStoryBattleUpdate = delegate { };

    public OrderedDictionary<ulong, StoryBattleState> storyBattleStates { get; } = [];
    public CollectionLAK<byte, StoryStageState> storyStageStates { get; } = new();

    /// <summary>The battles whose chest has been taken.</summary>
    public List<cs_story_battle_index> storyBattleBonuses { get; }
    public OrderedDictionary<E_g_trial_type, TrialState> trial { get; } = [];

    public void storyBattleUpdate(cs_story_battle s) => StoryBattle(s.battle_index)?.update(s);

    public void storyBonusUpdate(cs_story_stage_bonus s) => storyStageStates.GetValueOrDefault(s.stage_id)?.StageBonusAdd(s);

    public void storyBattleBounsAdd(cs_story_battle_index s)
    {
        // Recorded even if the battle is unknown, and before bonusUpdate, so the list already
        // contains the chest when the battle reacts.
        storyBattleBonuses.Add(s);
        StoryBattle(s)?.bonusUpdate();
    }

    public void newPassedTrial(cs_trial t) => trial.GetValueOrDefault((E_g_trial_type)t.type)?.newPassedTrial(t.index);

    StoryBattleState? StoryBattle(cs_story_battle_index at) => storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(at.stage_id, at.index));

    /// <summary>The stage that the player should go on with.</summary>
    public byte getMinStageNoPass(bool isElite)
    {
        if (!guide_is_passed(1)) return 0;
        // Takes the lowest stage with an unwon battle. When all are won, the number of stages
        // stands in: 12 rows give 12, which is the last stage as long as ids run from 1 without
        // gaps.
        byte stage = mgr_.g_story_stage_k.Keys.Where(id => HasUnwonBattle(storyStageStates[id]!, isElite))
            .DefaultIfEmpty((byte)mgr_.g_story_stage_k.Count).Min();
        // A stage whose guide has not been passed falls back to the one before it, so 5 becomes 4.
        return guide_is_passed(stage) ? stage : (byte)(stage - 1);
    }

    /// <summary>
    /// Zero stars mean not won. A stage without battles of the kind has nothing unwon, so
    /// getMinStageNoPass passes over it.
    /// </summary>
    static bool HasUnwonBattle(StoryStageState stage, bool isElite) => (isElite ? stage.eliteBattles : stage.normalBattles).Exists(b => b.star == 0);

    /// <summary>The index of the stage's first elite battle; 0 without one.</summary>
    public byte getStageFirstEliteBattleIndex(byte stage_id) =>
        mgr_.g_story_battle_k.Values.Where(b => b.stage_id == stage_id && b.isElite == 1).Select(b => b.index).DefaultIfEmpty().Min();

    /// <summary>
    /// Covers normal and elite battles together; StoryBattleStar gives the two shares, which add up
    /// to this sum.
    /// </summary>
    public int battleStaCnt => storyBattleStates.Values.Sum(b => b.star);

    public uint StoryBattleStar(bool isElite) => (uint)storyBattleStates.Values.Where(b => b.isElite == isElite).Sum(b => b.star);

    /// <summary>The highest stage with every star of the kind. Nothing calls it.</summary>
    public byte StoryBattlePassedStage(bool isElite) =>
        storyStageStates.L.Where(s => isElite ? s.Value.passedElite : s.Value.passedNormal).Select(s => s.Key).DefaultIfEmpty().Max();
}
