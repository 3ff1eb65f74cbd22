/*
 * Decides for a task kind and index what the current value is, whether the feature is open and
 * whether the target is met. CanReward joins these steps: it checks the feature, finds the table
 * row, gets the value from GetCurTaskValue and compares it in Meets. Values come from the player's
 * models and the measuring methods of this class, or from GetCurVaue for the kinds that
 * GetValuesType lists. A new kind therefore needs either an arm in GetCurTaskValue or an entry in
 * that list, and an arm in FeatureOf if it depends on a feature.
 */
using static Banners.E_g_sevenDay_activity_type;

namespace Banners;

/// <summary>The kinds of tasks: where each gets its value from, which feature it needs, and when it is reached.</summary>
public sealed partial class SevenDayActivitiesState
{
    /// <summary>The kinds that the server counts. The client measures the others itself.</summary>
    public static List<E_g_sevenDay_activity_type> GetValuesType() =>
    [
        daily_pay, hero_magic_weapon_num, hero_magic_weapon_golden_num, hero_magic_weapon_purple_num, climb_sweep_times, expedition_reset_times,
        shop_diamond_cost, battleArray_hero_passive_skill_or_level, recruit_shop_buy_times, recruit_shop_refresh_times, card_set_num,
        expedition_easy_battle_num, expedition_hard_battle_num, rich_man_pk_bet_times, hero_equip_cultivate_times,
        trial_exp_battle_times, trial_money_battle_times, trial_hero_battle_times, trial_exp_battle_finish, trial_money_battle_finish,
        trial_hero_battle_finish, arena_battle_times, trial_money_easy_finish, trial_money_normal_finish, trial_money_hard_finish,
        hero_destiny_times, equip_shop_buy, worldBoss_harm_sum, worldBoss_Rank,
    ];

    /// <summary>
    /// Type and index are combined into the table's key. The result is null for a pair without a
    /// row, which makes CanReward false and Threshold unreachable.
    /// </summary>
    public static g_sevenDay_activities? find_g_sevenDay_activities(E_g_sevenDay_activity_type type, byte index) =>
        GameMgr.inst.g_sevenDay_activities_k.GetValueOrDefault(GameMgr.combineIndex((uint)type, index));

    /// <summary>
    /// For kinds that pass the index on to a counting method, the table row is used twice:
    /// need_value_1 is the bar for each hero and need_value_0 the number of heroes. With 20 and 6,
    /// hero_Level_num returns how many heroes have level 20 or more, and the task is reached at 6.
    /// The last arm passes 0 instead of the index, so tasks of such a kind that differ only in
    /// index read the same value.
    /// </summary>
    public uint GetCurTaskValue(E_g_sevenDay_activity_type type, byte index) => type switch
    {
        daily_login => curDay,
        daily_level or player_level => ps_.playerInfo.level,
        daily_power => ps_.playerInfo.power,
        story_battle_normal => StoryBattleStageID_Normal(),
        story_battle_elite => StoryBattleStageID_Elite(),
        battleArray_golden_card_num => OnLegionGlodenHeroNum(),
        battleArray_violet_card_num => OnLegionVioletHeroNum(),
        battleArray_hero_equip_level_num => OnLegionHeroEquipLevel(type, index),
        battleArray_hero_equip_inlay_num => OnLegionHerosInlaySameLevel(type, index),
        battleArray_hero_equip_inlay_top => OnLegionHerosInlayMaxLevel(),
        battleArray_hero_stage_num => OnLegionHerosSameStage(type, index),
        battleArray_hero_stage_top => OnLegionMaxStage(),
        battleArray_hero_magic_weapon_level_num => OnLegionHeroMagicWeaponSameLevel(type, index),
        battleArray_hero_magic_weapon_level_top => OnLegionHeroMagicWeaponMaxLevel(),
        battleArray_hero_magic_weapon_stage_num => OnLegionHeroMagicWeaponSameStage(type, index),
        battleArray_hero_magic_weapon_stage_top => OnLegionHeroMagicWeaponMaxStage(),
        arena_ranking => ps_.arenaState.highest_rank,
        climb_battle_num => ps_.climbState.climbId,
        hero_Level_num => IsHeroSumForLevel(type, index),
        hero_Skill_Level_num => HeroSkillLevelNum(type, index),
        _ => GetCurVaue(type, 0),
    };

    /// <summary>0 for a kind that needs none.</summary>
    static E_g_function FeatureOf(E_g_sevenDay_activity_type type) => type switch
    {
        daily_level or player_level or story_battle_normal or hero_Level_num => E_g_function.worldMap,
        daily_power => E_g_function.stronger,
        story_battle_elite => E_g_function.elite_battle,
        battleArray_golden_card_num or battleArray_violet_card_num or battleArray_hero_equip_level_num => E_g_function.battle_array,
        card_set_num => E_g_function.draw_diamondReal,
        arena_ranking or arena_battle_times => E_g_function.arena,
        battleArray_hero_equip_inlay_num or battleArray_hero_equip_inlay_top => E_g_function.hero_equip_inlay,
        battleArray_hero_stage_num or battleArray_hero_stage_top => E_g_function.hero_break,
        rich_man_pk_bet_times => E_g_function.overlord,
        hero_magic_weapon_num or hero_magic_weapon_purple_num or hero_magic_weapon_golden_num => E_g_function.rob,
        battleArray_hero_magic_weapon_level_num or battleArray_hero_magic_weapon_level_top => E_g_function.hero_treasure_promote,
        battleArray_hero_magic_weapon_stage_num or battleArray_hero_magic_weapon_stage_top => E_g_function.hero_treasure_break,
        climb_sweep_times or climb_battle_num => E_g_function.climb,
        hero_equip_cultivate_times => E_g_function.hero_equip_cultivate,
        battleArray_hero_passive_skill_or_level => E_g_function.hero_skill_passively_replace,
        shop_diamond_cost => E_g_function.mall,
        recruit_shop_buy_times or recruit_shop_refresh_times => E_g_function.store_recruit,
        expedition_reset_times or expedition_easy_battle_num or expedition_hard_battle_num => E_g_function.expedition,
        >= trial_exp_battle_times and <= trial_hero_battle_finish or >= trial_money_easy_finish and <= trial_money_hard_finish => E_g_function.trial,
        hero_destiny_times => E_g_function.hero_destiny,
        hero_Skill_Level_num => E_g_function.hero_skill_passively_levelup,
        equip_shop_buy => E_g_function.normal_shop_buy,
        worldBoss_harm_sum or worldBoss_Rank => E_g_function.worldBoss,
        _ => 0,
    };

    /// <summary>
    /// Apart from the answer, this can show the player a tip, so checks that merely poll, such as
    /// CanReward, pass false.
    /// </summary>
    public bool CheckFunctionIsOpen(E_g_sevenDay_activity_type type, bool isShowNotOpenTip)
    {
        // FeatureOf matches the trial kinds by ranges of enum values. A kind whose number falls
        // inside one of them is tied to the trial feature too, unless an earlier arm names it.
        var feature = FeatureOf(type);
        if (feature == 0 || ps_.FuncIsOpen(feature)) return true;
        if (isShowNotOpenTip) FuncUtil.FunctionIsCloseTip(feature, true);
        return false;
    }

    /// <summary>For a rank, lower is better, and 0 means that the player has none yet.</summary>
    public static bool Meets(E_g_sevenDay_activity_type type, uint value, uint need) =>
        type is arena_ranking or worldBoss_Rank ? value != 0 && value <= need : value >= need;

    /// <summary>Whether the task's target is reached, whatever its day and whether or not it was claimed.</summary>
    public bool CanReward(E_g_sevenDay_activity_type type, byte index) =>
        CheckFunctionIsOpen(type, false) && find_g_sevenDay_activities(type, index) is { } row
        && Meets(type, GetCurTaskValue(type, index), type is daily_login ? row.day : row.need_value_0);

    /// <summary>Nothing calls it.</summary>
    public TaskState GetTastState(g_sevenDay_activities row)
    {
        // The claim is tested first because a claimed task usually still meets its target and
        // would otherwise show as CanGet. A task without an entry in the dictionary counts as
        // unclaimed.
        if (sevenDayActivityState.GetValueOrDefault(GameMgr.combineIndex(row.type, row.index)) is { isGet: true }) return TaskState.End;
        var type = (E_g_sevenDay_activity_type)row.type;
        // Meets turns the comparison round for ranks. With a need of 100, a rank of 80 gives
        // CanGet, while 120 or 0 gives Go; for other kinds 80 gives Go and 120 gives CanGet.
        return Meets(type, GetCurTaskValue(type, row.index), row.need_value_0) ? TaskState.CanGet : TaskState.Go;
    }
}
