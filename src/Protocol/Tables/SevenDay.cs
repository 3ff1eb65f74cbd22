/*
 * Declares data rows without behaviour and two enums of named numbers. The rows hold small byte
 * numbers for day, label and type, whereas the enums are int, so code that compares the two has to
 * cast. Four of the rows are keyed the same way, by one byte; g_sevenDay_activities is the
 * exception and takes two.
 */
namespace Banners;

public partial class g_sevenDay
{
    [TableKey] public byte day;
    public string name;
    public byte label_1;
    public byte label_2;
    public byte need_res_type;
    public uint original_price;
    /// <summary>
    /// Both prices are unsigned, so subtracting a larger one from a smaller wraps to a huge number
    /// instead of going negative.
    /// </summary>
    public uint discount_price;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte reward_set_lock;
    public byte discount_buy_times;
}

public partial class g_sevenDay_activities
{
    [TableKey] public byte type;
    /// <summary>
    /// Type alone does not identify a row: type 5 with index 1 and type 5 with index 2 are
    /// different rows.
    /// </summary>
    [TableKey] public byte index;
    public uint need_value_0;
    public uint need_value_1;
    public uint reward_id;
    /// <summary>
    /// Day and label are plain values outside the key, so several rows can share them.
    /// </summary>
    public byte day;
    public byte label;
}

public partial class g_sevenDay_activity_label
{
    [TableKey] public byte id;
    public string code_name;
    public string icon;
    public string name;
    public string desc;
}

public partial class g_sevenDay_activity_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
    public string detailed_desc;
}

/// <summary>
/// The values run from 1 to 17 and so fit a byte label field; 0, the default of such a field,
/// matches no member.
/// </summary>
public enum E_g_sevenDay_activity_label : int
{
    daily = 1,
    half = 2,
    guide = 3,
    hero_equip_level = 4,
    arena = 5,
    hero_equip_inlay = 6,
    hero_stage = 7,
    rob = 8,
    hero_magic_weapon = 9,
    climb = 10,
    hero_skill = 11,
    shop = 12,
    trip = 13,
    trial = 14,
    story_battle = 15,
    hero_magic_weapon_stage = 16,
    world_boss = 17,
}

/// <summary>
/// The values run from 1 to 50. Member names mix upper and lower case, as in hero_Level_num and
/// worldBoss_Rank, so a case-sensitive lookup by name needs the exact spelling.
/// </summary>
public enum E_g_sevenDay_activity_type : int
{
    daily_login = 1,
    daily_level = 2,
    daily_power = 3,
    daily_pay = 4,
    player_level = 5,
    story_battle_normal = 6,
    story_battle_elite = 7,
    battleArray_golden_card_num = 8,
    battleArray_hero_equip_level_num = 9,
    card_set_num = 10,
    arena_ranking = 11,
    battleArray_hero_equip_inlay_num = 12,
    battleArray_hero_equip_inlay_top = 13,
    battleArray_hero_stage_num = 14,
    battleArray_hero_stage_top = 15,
    rich_man_pk_bet_times = 16,
    hero_magic_weapon_num = 17,
    hero_magic_weapon_purple_num = 18,
    hero_magic_weapon_golden_num = 19,
    battleArray_hero_magic_weapon_level_num = 20,
    battleArray_hero_magic_weapon_level_top = 21,
    battleArray_hero_magic_weapon_stage_num = 22,
    battleArray_hero_magic_weapon_stage_top = 23,
    climb_sweep_times = 24,
    climb_battle_num = 25,
    hero_equip_cultivate_times = 26,
    battleArray_hero_passive_skill_or_level = 27,
    shop_diamond_cost = 28,
    recruit_shop_buy_times = 29,
    expedition_reset_times = 30,
    expedition_easy_battle_num = 31,
    expedition_hard_battle_num = 32,
    trial_exp_battle_times = 33,
    trial_money_battle_times = 34,
    trial_hero_battle_times = 35,
    trial_exp_battle_finish = 36,
    trial_money_battle_finish = 37,
    trial_hero_battle_finish = 38,
    hero_destiny_times = 39,
    recruit_shop_refresh_times = 40,
    battleArray_violet_card_num = 41,
    hero_Level_num = 42,
    hero_Skill_Level_num = 43,
    arena_battle_times = 44,
    equip_shop_buy = 45,
    worldBoss_harm_sum = 46,
    worldBoss_Rank = 47,
    trial_money_easy_finish = 48,
    trial_money_normal_finish = 49,
    trial_money_hard_finish = 50,
}
