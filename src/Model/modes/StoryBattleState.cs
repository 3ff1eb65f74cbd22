/*
 * Joins a battle's table row with its latest server record and works out chest, attempts and lock
 * from both. Update and bonusUpdate take in new facts and raise the events; a gain in stars is
 * also passed to the stage, which recounts. Locks and neighbours are looked up in
 * ps.storyBattleStates, so they depend on the other battles there.
 */
namespace Banners;

/// <summary>One battle of the story, fought or not. Pushes change it; requests never do.</summary>
public sealed partial class StoryBattleState
{
    const byte IsYes = 1, AllStars = 3;

    readonly PlayerState ps_;
    cs_story_battle state_;

    public Action<StoryBattleState> eventUpdate = delegate { };
    public Action eventBattleBonusUpdate = delegate { };

    public StoryBattleState(PlayerState ps, cs_story_battle s)
        : this(ps, GameMgr.inst.g_story_battle_k[GameMgr.combineIndex(s.battle_index.stage_id, s.battle_index.index)])
    {
        // The chained constructor has already set battle, but with an empty record. The real one
        // must be in place before isPassFirst is read below.
        state_ = s;
        timer = new ServerTimer(ps, s.timer);
        // Without a chest, boxState keeps its default, which is Open, so readers must look at
        // boxRewardId as well.
        if (boxRewardId == 0) return;
        bool isTaken = ps.storyBattleBonuses.Exists(b => b.stage_id == stage_id && b.index == index);
        boxState = isTaken ? RewardBoxState.AlreadyRwd : isPassFirst ? RewardBoxState.Open : RewardBoxState.Close;
    }

    /// <summary>A battle that has no server record yet.</summary>
    public StoryBattleState(PlayerState ps, g_story_battle row)
    {
        ps_ = ps;
        // An empty record gives 0 stars, so the battle counts as not won.
        state_ = new();
        battle = row;
        if (boxRewardId != 0) boxState = RewardBoxState.Close;
        EnemyLegion = new(row.battle_id, BattleData.BattleType.Story);
    }

    public g_story_battle battle { get; }
    public byte stage_id => battle.stage_id;
    public byte index => battle.index;
    public ushort battle_id => battle.battle_id;
    public uint boxRewardId => battle.box_reward_id;
    public byte dailyTimesMax => battle.daily_times;
    public bool isElite => battle.isElite == IsYes;
    public bool isBoss => battle.is_boss == IsYes;
    public bool isShowNpcHero => battle.npc_hero_id != 0;
    public BattleData EnemyLegion { get; }

    public byte star => state_.star;
    public bool isPassFirst => star != 0;

    /// <summary>Null for a battle that was never fought.</summary>
    public ServerTimer? timer { get; private set; }

    /// <summary>Valid only if the battle has a chest.</summary>
    public RewardBoxState boxState { get; private set; }

    /// <summary>
    /// Looked up on first use and then kept, like the next two.
    /// </summary>
    public g_story_stage stage => field ??= GameMgr.inst.g_story_stage_k[stage_id];
    public g_battle battleInfo => field ??= GameMgr.inst.g_battle_k[battle_id];
    public HeroState npcHeroState => field ??= new HeroState(battle.npc_hero_id);

    /// <summary>The hero who is lent to the player for this battle; 0 for none.</summary>
    public ushort guestHeroId => isShowNpcHero ? npcHeroState.hero_id : (ushort)0;

    public int energyMax => GameMgr.inst.g_energy_type_k[(byte)E_g_energy_type.pve].max_num;

    /// <summary>Attempts used today.</summary>
    public byte dailyTimes => timer is { isTimeout: false } ? state_.daily_times : (byte)0;
    /// <summary>
    /// A limit of 0 means no limit. Otherwise, once the timer has run out dailyTimes reads 0, so a
    /// battle at 3 of 3 opens again without a push.
    /// </summary>
    public bool isEnoughTimes => dailyTimesMax == 0 || dailyTimes < dailyTimesMax;

    /// <summary>0 if the stage has no such battle.</summary>
    public byte next_battle_id1 => Neighbour(1) is { } next ? next.index : (byte)0;
    public byte before_battle_id => Neighbour(-1) is { } before ? before.index : (byte)0;

    StoryBattleState? Neighbour(int distance) => Find(stage_id, index + distance);

    /// <summary>
    /// Null if the player's dictionary has no such battle.
    /// </summary>
    StoryBattleState? Find(int stage, int index) => ps_.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex((uint)stage, (uint)index));

    /// <summary>The main quest unlocks stages and some battles; each battle unlocks the next of its kind.</summary>
    public bool isLock
    {
        get
        {
            if (!ps_.guide_is_passed(stage_id) || IsAheadOfGuide) return true;
            // The first battle of a stage waits only for the guide; the elite conditions below do
            // not reach it.
            if (Neighbour(-1) is not { } before) return false;
            // A normal battle looks at the one just before it, whatever its kind.
            if (!isElite) return before.star == 0;
            if (!ps_.FuncIsOpen(E_g_function.elite_battle)) return true;
            // An extra condition that counts only if both numbers are set. If the named battle is
            // not in the dictionary, it does not lock.
            if (battle is { elite_need_stage_id: not 0, elite_need_stage_index: not 0 }
                && Find(battle.elite_need_stage_id, battle.elite_need_stage_index) is { star: 0 }) return true;
            // Only an elite predecessor without stars locks; a normal one does not hold back the
            // elite battle after it.
            return before is { isElite: true, star: 0 };
        }
    }

    /// <summary>
    /// Uses the last guide step that names this battle. If that step is stage 4, index 2, a player
    /// at 4/1 is still short of it, while 4/2 or 5/0 is far enough. Without such a step or a
    /// current guide state, nothing is held back.
    /// </summary>
    bool IsAheadOfGuide =>
        GameMgr.inst.g_guide_k.Values.LastOrDefault(g => g.value0 == stage_id && g.value1 == index) is { } step && ps_.curGuideState is { } now
        && (now.stage < step.stage || now.stage == step.stage && now.index < step.index);

    public void update(cs_story_battle s)
    {
        // Must be read before the record is swapped, since star reads state_.
        byte before = star;
        state_ = s;
        timer = new ServerTimer(ps_, s.timer);
        if (before == 0 && star != 0) ps_.eventSevenDayStoryBattleUpdate();
        // Runs after the swap so that the stage sums the new stars. Going from 0 to 2 triggers
        // this and the line above, 1 to 3 only this one, and an equal or lower count neither.
        if (star > before) ps_.storyStageStates.GetValueOrDefault(stage_id)?.StarUpdate(isElite);
        eventUpdate(this);
        // Only a closed chest can open, and only after a win; one already open or taken stays as
        // it is.
        if (boxState is not RewardBoxState.Close || !isPassFirst) return;
        boxState = RewardBoxState.Open;
        eventBattleBonusUpdate();
    }

    public void bonusUpdate()
    {
        // A repeated push finds the chest already taken and raises no second event.
        if (boxState is not RewardBoxState.Open) return;
        boxState = RewardBoxState.AlreadyRwd;
        eventBattleBonusUpdate();
    }
}
