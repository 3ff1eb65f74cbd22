/*
 * Keeps one Achievement for each table row and marks on it what the server reports. The
 * constructor builds them all from the table and then applies the reached ones silently; later
 * reports come through updateReach and updateGotRewards, which change the entry and then raise the
 * matching event. Progress is computed on demand from the player's state and does not itself set
 * the reached flag.
 */
namespace Banners;

/// <summary>The account's permanent goals. Only the server decides that one is reached.</summary>
public sealed class AchievementState
{
    public Action<Achievement> eventUpdateGotRewards = delegate { };
    public Action<Achievement> eventUpdateReach = delegate { };

    public AchievementState(List<cs_achievement_info> reached, PlayerState ps)
    {
        foreach (var (key, row) in GameMgr.inst.g_achievement_k) achievements.Add(key, new(row, ps));
        // This sets the flags on the entries directly, not through the methods below, so goals
        // reached earlier bring up no tip and raise no event.
        foreach (var info in reached)
        {
            if (get(info.achievement) is not { } achievement) continue;
            achievement.updateReach();
            achievement.updateGotRewards(info.got_rewards);
        }
    }

    public OrderedDictionary<ulong, Achievement> achievements { get; } = [];

    /// <summary>
    /// Counts reached achievements whether or not their rewards have been claimed.
    /// </summary>
    public uint allScore => (uint)achievements.Values.Where(a => a.isReach).Sum(a => a.score);

    /// <summary>Null for an achievement that is not in the table.</summary>
    public Achievement? get(cs_achievement s) => achievements.GetValueOrDefault(GameMgr.combineIndex(s.type, s.index));

    public void updateGotRewards(cs_achievement s)
    {
        if (get(s) is not { } achievement) return;
        achievement.updateGotRewards(true);
        eventUpdateGotRewards(achievement);
    }

    public void updateReach(cs_achievement s)
    {
        // The pattern drops both an unknown achievement and one already reached, so a repeated
        // report shows no second tip.
        if (get(s) is not { isReach: false } achievement) return;
        GameMgr.inst.ui.showTips("UITips_NewAchievement", new UITips_NewAchievement_OD(s));
        // The flag is set before the event, so listeners that read isReach or allScore see the new
        // state.
        achievement.updateReach();
        eventUpdateReach(achievement);
    }
}

/// <summary>
/// Joins a fixed table row with two flags that start false and are changed only through the update
/// methods.
/// </summary>
public sealed class Achievement(g_achievement row, PlayerState ps)
{
    const byte Purple = 4, Golden = 5;

    public enum E_CanGetRewards { OK, AlreadyGot, NotReach }

    public g_achievement stat => row;
    public uint score => row.score;
    public uint needValue => row.need_value;
    public bool isGotRewards { get; private set; }
    public bool isReach { get; private set; }

    public g_achievement_type Kind => GameMgr.inst.g_achievement_type_k.RowOrEmpty(row.type);

    /// <summary>The title among its rewards, if any; the reward's amount is the step of a title that has several.</summary>
    public g_title? Title =>
        GameMgr.inst.g_rewards_k.Values.FirstOrDefault(r => r.id == row.rewards_id && r.reward_type == (byte)E_g_reward_type.title) is { } reward
            ? GameMgr.inst.g_title_k.GetValueOrDefault(GameMgr.combineIndex(reward.reward_id, reward.reward_num))
            : null;

    /// <summary>
    /// Read afresh from the player's state at each call. A type without an arm gives 0 even when
    /// the goal is reached, so use isReach to tell whether it is done.
    /// </summary>
    public uint currentValue => (E_g_achievement_type)row.type switch
    {
        E_g_achievement_type.level => ps.playerInfo.level,
        E_g_achievement_type.story_battle_stage_normal => ps.StoryBattleStar(false),
        E_g_achievement_type.hero_equip_purple_hero_cnt => ps.GetHeroCntOfHeroEquip(Purple),
        E_g_achievement_type.hero_equip_golden_hero_cnt => ps.GetHeroCntOfHeroEquip(Golden),
        E_g_achievement_type.hero_magic_weapon_purple_hero_cnt => ps.GetHeroCntOfHeroMagicWeapon(Purple),
        E_g_achievement_type.hero_magic_weapon_golden_hero_cnt => ps.GetHeroCntOfHeroMagicWeapon(Golden),
        _ => 0,
    };

    /// <summary>
    /// The claimed flag is tested first, so a claimed goal reads AlreadyGot, a reached one OK and
    /// the rest NotReach.
    /// </summary>
    public E_CanGetRewards CanGetRewards => isGotRewards ? E_CanGetRewards.AlreadyGot : isReach ? E_CanGetRewards.OK : E_CanGetRewards.NotReach;

    public void updateGotRewards(bool isGot) => isGotRewards = isGot;

    public void updateReach() => isReach = true;

    /// <summary>Exactly one of the callbacks is called: the first with the reason of a refusal, else the second with the reply.</summary>
    public void GetRewards(Action<E_CanGetRewards> cgr, Action<cs_rewards?> cb)
    {
        // A reply does not set isGotRewards here; that takes a call of updateGotRewards.
        if (CanGetRewards is not E_CanGetRewards.OK) cgr(CanGetRewards);
        else GameMgr.inst.netRequest(cs_request_type.achievement_get_rewards, new cs_achievement { type = row.type, index = row.index }, cb);
    }
}
