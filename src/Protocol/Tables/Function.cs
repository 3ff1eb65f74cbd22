/*
 * Lists the game functions that can be opened, how they are grouped and ordered as buttons, and
 * what unlocks them. The three g_function tables with an id key use a byte, as does the group
 * table, and E_g_function names the function numbers for code. Its highest value is 203, so the
 * current ids fit a byte, whose limit is 255. The rows hold conditions only and do not evaluate
 * them.
 */
namespace Banners;

public partial class g_function
{
    [TableKey] public byte id;
    public string code_name;
    /// <summary>
    /// Same width as id, so functions can form a tree. Nothing here prevents a loop, so code that
    /// follows parents should not assume the chain ends.
    /// </summary>
    public byte parent;
    public string desc;
}

public partial class g_function_button_group
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
    public byte belong_button;
}

public partial class g_function_display
{
    [TableKey] public byte id;
    /// <summary>
    /// Has the width of g_function_button_group.id, whose numbers are named in
    /// E_g_function_button_group; order is a separate number for sorting.
    /// </summary>
    public byte group;
    public byte order;
    public string icon;
}

public partial class g_function_unlock
{
    [TableKey] public byte id;
    public byte unlock_player_level;
    public byte unlock_vip;
    /// <summary>
    /// Stage and index together mark a point in the guide. Compare the stage first and the index
    /// only when the stages are equal: stage 3 index 1 comes after stage 2 index 9.
    /// </summary>
    public byte unlock_guide_stage;
    public byte unlock_guide_index;
    public byte forceguide_step_whenUnlocked;
}

/// <summary>
/// Numbers are not continuous: 50 to 99 are unused, as are single values such as 103 and 186.
/// Several names are close but distinct, for example world_auction 37 and worldAuction 183, or
/// alliance_active 19 and alliance_activity 41, so check the number when choosing one.
/// </summary>
public enum E_g_function : int
{
    card_pack = 1,
    back_pack = 2,
    talent = 3,
    get_month_card = 4,
    trial = 7,
    challenge = 9,
    mall = 10,
    player_info = 11,
    hero_manual = 13,
    automation_battle = 14,
    alliance_task_talk = 15,
    alliance_achievement = 16,
    alliance_building = 17,
    alliance_salary = 18,
    alliance_active = 19,
    alliance_auction = 21,
    alliance_boss = 22,
    alliance_bossteam = 23,
    alliance_create = 24,
    alliance_list = 25,
    alliance_members = 26,
    alliance_requestlist = 27,
    drawCard_show = 28,
    herodetails = 29,
    heroeducate = 30,
    heroEquipEducate = 31,
    heroEquipMastery = 32,
    heroTreasureEducate = 34,
    overlordPreset = 35,
    player_role = 36,
    world_auction = 37,
    drawCardReal_Show = 38,
    store_alliance = 39,
    worldboss_rank = 40,
    alliance_activity = 41,
    alliance_weal = 42,
    alliance_info = 43,
    alliance_task = 44,
    alliance_red_packet = 45,
    alliance_wishing = 46,
    alliance_donate = 47,
    alliance_shop = 48,
    alliance_send_packet = 49,
    hero_equip_intensify = 100,
    hero_equip_inlay = 101,
    hero_break = 102,
    hero_decompose = 104,
    battle_array = 105,
    hero_promote = 106,
    hero_equip_tag = 107,
    hero_skill_actively = 108,
    hero_relation_tag = 112,
    back_pack_sell = 113,
    back_pack_compound = 114,
    player_list_function_whisper = 115,
    player_list_function_shield = 116,
    player_list_function_friend = 117,
    normal_shop_buy = 118,
    mystic_shop_buy = 119,
    auction = 120,
    pay = 121,
    VIP = 122,
    arena = 123,
    worldBoss = 124,
    activity_bonus = 125,
    player_energy_pve = 126,
    player_energy_pvp = 127,
    more = 128,
    friend = 131,
    alliance = 132,
    suggest_battle_array = 133,
    exchange = 134,
    stronger = 135,
    ranks = 136,
    system_set = 137,
    store_recruit = 138,
    draw_diamondReal = 139,
    draw_diamond = 140,
    activity_routine = 141,
    climb = 142,
    worldMap = 143,
    elite_battle = 144,
    jueZhan = 145,
    study = 146,
    hero_skill_passively_replace = 148,
    rob = 149,
    overlord = 150,
    hero_treasure_promote = 151,
    hero_treasure_break = 152,
    corps_educate = 153,
    story_battle_sweep = 154,
    story_battle_sweep_multiple = 155,
    battle_speed_double = 156,
    battle_speed_triple = 157,
    expedition = 159,
    sevenDayActivities = 160,
    hero_equip_cultivate = 161,
    hero_equip_cultivate_time_once = 162,
    hero_equip_cultivate_time_five = 163,
    hero_equip_cultivate_time_ten = 164,
    hero_equip_cultivate_time_fifty = 165,
    story_battle = 166,
    hero_destiny = 167,
    rob_sweep = 170,
    auction_sell = 171,
    mail = 172,
    salary = 173,
    firstPay = 174,
    heroSkillList = 175,
    trial_exp = 176,
    trial_money = 177,
    trial_hero = 178,
    social = 179,
    achievement = 180,
    title = 181,
    mount = 182,
    worldAuction = 183,
    all_store = 184,
    store_equip = 185,
    store_juezhan = 187,
    store_mystic = 188,
    hero_skill_passively_levelup = 189,
    open_temp_backpack = 190,
    rob_sweep_multi = 191,
    recycle = 192,
    friendinvite = 193,
    questionnaire = 194,
    friendinvite_small = 195,
    talk_controller = 196,
    medicbox = 197,
    pvp = 198,
    militaryranks = 199,
    fund = 200,
    currency = 201,
    drawCardReal_activity_Show = 202,
    secondpay = 203,
}

/// <summary>
/// A separate numbering from E_g_function: all_store is 7 here and 184 there, so the two must not
/// be cast into each other.
/// </summary>
public enum E_g_function_button_group : int
{
    worldmap_bottom = 1,
    town_bottom = 2,
    town_right = 3,
    town_top = 4,
    player_lb = 5,
    player_rb = 6,
    all_store = 7,
}
