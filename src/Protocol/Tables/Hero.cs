/*
 * Describes heroes and the ways they grow: levels, stages, equipment, magic weapons, skills,
 * destiny, relations and professions. A g_hero row is the starting point; its faction, prof,
 * aptitude_id and skill numbers lead to the matching tables, while stage, genius and relation rows
 * point back through hero_id. Growth is often split in two, with one table for the values gained
 * and another for the conditions or costs. Property types and their values may also sit in
 * different tables, matched by the digit in the field name. The rows hold no logic, so combining
 * them is up to the reader.
 */
namespace Banners;

public partial class g_faction
{
    [TableKey] public byte id;
    public string code_name;
    public string local_text;
    public string icon;
    public string faction_string;
}

public partial class g_hero
{
    [TableKey] public ushort id;
    /// <summary>
    /// Not part of the key and not interchangeable with id, although both are ushort and the
    /// compiler would accept a mix-up.
    /// </summary>
    public ushort unique_id;
    public string name1;
    public byte faction;
    public string icon;
    public string model;
    public byte init_rarity;
    /// <summary>
    /// Leads to g_hero_aptitude, which holds the ratios, so heroes with the same aptitude_id share
    /// one set and editing that row changes them all.
    /// </summary>
    public ushort aptitude_id;
    public byte prof;
    public byte gender;
    public uint actively_skill;
    public uint passively_skill;
    /// <summary>
    /// A byte, not a bool, so C# needs an explicit comparison such as isNPC != 0.
    /// </summary>
    public byte isNPC;
    public byte type;
    public byte atk_type;
    public uint gather_buff;
    /// <summary>
    /// The three fury fields also exist under the same names in g_hero_aptitude. Check which row a
    /// value is read from, since nothing here says how the two combine.
    /// </summary>
    public float fury_up_per_atk;
    public float fury_up_per_damaged;
    public float fury_up_per_timer;
    /// <summary>
    /// Multiplying this by a float ratio gives a float, which holds whole numbers exactly only up
    /// to 16,777,216. Larger results lose their last digits.
    /// </summary>
    public uint hp;
    public uint atk;
    public uint dfn;
    public uint s_dfn;
    public float atk_interval;
    public ushort force;
    public ushort intelligence;
    public ushort morality;
    public ushort lead;
    public ushort luck;
    public string illustrator;
    public string title_name;
    public ushort copyright;
    public string icon_lineup_cutrect;
    public string battle_kill_bubble;
    public string battle_killed_bubble;
    public string battle_active_skill_bubble;
    public string battle_prepare_skill_bubble;
    public byte hero_cost;
    public string voice_desc;
    public string voice_lineup;
    public uint aliance_boss_auction_fix_price;
    public uint auction_recommend_price;
    public uint auction_lockHero_extra;
}

public partial class g_hero_activity
{
    [TableKey] public byte id;
    public string code_name;
    public string icon;
    public string title;
    public string desc;
    public string name;
    public string bg_icon;
}

public partial class g_hero_aptitude
{
    [TableKey] public ushort id;
    /// <summary>
    /// Two sets of ratios: these four, and four with level in the name. Both cover hp, atk, dfn and
    /// s_dfn, so a new stat needs a field in each set.
    /// </summary>
    public float hp_ratio;
    public float atk_ratio;
    public float dfn_ratio;
    public float s_dfn_ratio;
    public float hp_level_ratio;
    public float atk_level_ratio;
    public float dfn_level_ratio;
    public float s_dfn_level_ratio;
    public float fury_up_per_atk;
    public float fury_up_per_damaged;
    public float fury_up_per_timer;
    public byte hero_piece_cnt;
    public string character_desc;
}

public partial class g_hero_atk_type
{
    public byte id;
    public string code_name;
}

public partial class g_hero_battle_buble
{
    [TableKey] public byte id;
    [TableKey] public ushort type;
    public string desc;
}

public partial class g_hero_destiny_condition
{
    [TableKey] public uint id;
    public byte pool_type;
    public byte stage;
    public byte rarity;
    /// <summary>
    /// Has the width of g_hero_destiny_pool.group, so a condition leads to a whole group of ranges,
    /// one per prop.
    /// </summary>
    public ushort pool_group;
}

public partial class g_hero_destiny_consume
{
    [TableKey] public byte times;
    /// <summary>
    /// Counts depend on times alone, so rows are shared by heroes of any rarity or stage.
    /// </summary>
    public byte lock_need_count;
    public byte choose_need_count;
}

public partial class g_hero_destiny_pool
{
    [TableKey] public ushort group;
    [TableKey] public byte prop;
    /// <summary>
    /// The upper limit is declared before the lower, so keep that in mind when filling fields by
    /// position. Both are unsigned: subtracting a larger lower limit wraps to a huge number in
    /// unchecked code.
    /// </summary>
    public uint upper_limit;
    public uint lower_limit;
}

public partial class g_hero_destiny_pool_type
{
    [TableKey] public byte pool_type;
    public string code_name;
    /// <summary>
    /// One row per pool type holds one float; nothing here makes the values add up to 1, so a
    /// weighted pick should use their actual sum.
    /// </summary>
    public float prob;
}

public partial class g_hero_equip
{
    [TableKey] public ushort id;
    public byte type;
    public byte rarity;
    public string name;
    public string desc;
    public string icon;
    /// <summary>
    /// No property type stands beside this value in the row; the equip type has one in
    /// g_hero_equip_type.prop_type. The pair below, prop_type and prop_value, is complete by
    /// itself.
    /// </summary>
    public uint type_prop_value;
    public byte prop_type;
    public uint prop_value;
    public byte intensify_prop0_type;
    /// <summary>
    /// The two inlay types are kept here, while g_hero_equip_inlay holds only their values per
    /// level. Combine inlay_prop0_type with prop0_value and inlay_prop1_type with prop1_value.
    /// </summary>
    public byte inlay_prop0_type;
    public byte inlay_prop1_type;
    public ushort piece_item_id;
    public uint piece_item_cnt;
    public byte piece_disintegrate_res_type;
    public uint piece_disintegrate_res_value;
    public byte atk_type;
}

public partial class g_hero_equip_cultivate_ceiling
{
    [TableKey] public ushort id;
    public byte hero_equip_rarity;
    /// <summary>
    /// The key is a bare id, so finding the ceilings for a hero's equipment means searching for a
    /// row with the right rarity whose minimum and maximum enclose the level. Keep ranges of one
    /// rarity from overlapping, or the row found depends on search order.
    /// </summary>
    public byte hero_equip_level_min;
    public byte hero_equip_level_max;
    public float critical;
    public float critical_resist;
    public float evade;
    public float evade_resist;
}

public partial class g_hero_equip_cultivate_consume_type
{
    [TableKey] public byte id;
    public string code_name;
    public uint need_item_cnt;
    public byte need_res_type;
    public uint need_res_value;
}

public partial class g_hero_equip_cultivate_times
{
    [TableKey] public byte id;
    public string code_name;
    /// <summary>
    /// The real count, kept apart from id: in E_g_hero_equip_cultivate_times ten is id 3 and fifty
    /// is id 4, so using the id as a count would be wrong.
    /// </summary>
    public byte times;
    /// <summary>
    /// Has the width of g_function.id; E_g_function has entries for once, five, ten and fifty at
    /// 162 to 165.
    /// </summary>
    public byte unlock_function;
}

public partial class g_hero_equip_cultivate_type
{
    public byte id;
    public string code_name;
}

public partial class g_hero_equip_inlay
{
    [TableKey] public ushort equip_id;
    [TableKey] public byte level;
    public float prop0_value;
    public float prop1_value;
}

public partial class g_hero_equip_inlay_condition
{
    /// <summary>
    /// Keyed by level only, so one requirement applies to that inlay level whatever the equipment.
    /// Compare g_hero_equip_levelup_condition, where the cost also depends on equip_id.
    /// </summary>
    [TableKey] public byte level;
    public byte need_player_level;
    public uint need_value;
}

public partial class g_hero_equip_levelup
{
    [TableKey] public ushort id;
    /// <summary>
    /// Type, rarity and level are ordinary columns here, so a value for a given combination is
    /// found by searching on all three, not through the key.
    /// </summary>
    public byte type;
    public byte rarity;
    public byte level;
    public uint prop_value;
}

public partial class g_hero_equip_levelup_condition
{
    [TableKey] public ushort equip_id;
    [TableKey] public byte level;
    public byte need_player_level;
    public uint need_money;
}

public partial class g_hero_equip_suits
{
    [TableKey] public ushort id;
    public string name;
    /// <summary>
    /// Four members, then bonuses for two, three and four of them, with two properties per step.
    /// Nothing here tells whether a higher step replaces the lower ones or adds to them.
    /// </summary>
    public ushort hero_equip0_id;
    public ushort hero_equip1_id;
    public ushort hero_equip2_id;
    public ushort hero_equip3_id;
    public byte two_prop0_type;
    public float two_prop0_value;
    public byte two_prop1_type;
    public float two_prop1_value;
    public byte three_prop0_type;
    public float three_prop0_value;
    public byte three_prop1_type;
    public float three_prop1_value;
    public byte four_prop0_type;
    public float four_prop0_value;
    public byte four_prop1_type;
    public float four_prop1_value;
}

public partial class g_hero_equip_type
{
    [TableKey] public byte id;
    public string code_name;
    public byte prop_type;
    public string name;
    public byte up_prop_afford_exp;
}

public partial class g_hero_genius
{
    [TableKey] public ushort hero_id;
    [TableKey] public byte stage;
    /// <summary>
    /// Points to g_hero_genius_template, so many heroes and stages can share a template, and a
    /// change to it reaches all of them.
    /// </summary>
    public ushort genius_id;
}

public partial class g_hero_genius_template
{
    [TableKey] public ushort id;
    public string name;
    public string icon;
    /// <summary>
    /// Property pairs count from 1 to 3 here, while most tables in this group count from 0, so do
    /// not reuse index code unchanged.
    /// </summary>
    public byte prop_type1;
    public float prop_value1;
    public byte prop_type2;
    public float prop_value2;
    public byte prop_type3;
    public float prop_value3;
}

public partial class g_hero_level
{
    [TableKey] public byte level;
    public uint need_exp;
    /// <summary>
    /// A second gate beside need_exp: having the experience is one condition and the player's own
    /// level is another.
    /// </summary>
    public byte need_player_level;
    public uint hp_value;
    public uint atk_value;
    public uint dfn_value;
    public uint s_dfn_value;
    public byte destiny_count;
}

public partial class g_hero_magic_weapon
{
    [TableKey] public ushort id;
    public byte type;
    public byte rarity;
    public string name;
    public string desc;
    public string icon;
    /// <summary>
    /// What the weapon gives as experience, the counterpart of need_exp in
    /// g_hero_magic_weapon_levelup_condition, which is what a level asks for.
    /// </summary>
    public uint afford_exp;
    /// <summary>
    /// These types also apply to g_hero_magic_weapon_levelup, which lists prop0 to prop2 values
    /// without types. Reordering them here would change the meaning of the values there.
    /// </summary>
    public byte prop0_type;
    public float prop0_value;
    public byte prop1_type;
    public float prop1_value;
    public byte prop2_type;
    public float prop2_value;
    public float prob_player;
    public float prob_npc;
    public ushort disintegrate_itembox_id;
}

public partial class g_hero_magic_weapon_levelup
{
    [TableKey] public ushort weapon_id;
    [TableKey] public byte level;
    public float prop0_value;
    public float prop1_value;
    public float prop2_value;
}

public partial class g_hero_magic_weapon_levelup_condition
{
    [TableKey] public ushort weapon_id;
    [TableKey] public byte level;
    public byte need_player_level;
    public uint need_exp;
}

public partial class g_hero_magic_weapon_piece
{
    [TableKey] public ushort weapon_id;
    [TableKey] public byte index;
    /// <summary>
    /// One item per index, so the full set of pieces for a weapon is gathered from all rows with
    /// its weapon_id.
    /// </summary>
    public ushort piece_item_id;
}

public partial class g_hero_magic_weapon_slot
{
    public byte id;
    public string code_name;
}

public partial class g_hero_magic_weapon_type
{
    [TableKey] public byte id;
    public string code_name;
    public string type_name;
}

public partial class g_hero_magic_weapon_upgrade
{
    [TableKey] public ushort weapon_id;
    [TableKey] public byte stage;
    public byte need_player_level;
    public ushort need_item_id;
    public uint need_item_cnt;
    public uint need_same_cnt;
    public uint need_money;
    /// <summary>
    /// Unlike the levelup rows, an upgrade row carries its own property types, so its values must
    /// not be read with the types from g_hero_magic_weapon.
    /// </summary>
    public byte prop0_type;
    public float prop0_value;
    public byte prop1_type;
    public float prop1_value;
    public byte prop2_type;
    public float prop2_value;
}

public partial class g_hero_manual
{
    [TableKey] public ushort id;
    public byte faction;
    public byte rarity;
    public ushort num;
    public uint buff_id;
}

public partial class g_hero_mastery
{
    [TableKey] public byte type;
    [TableKey] public byte level;
    /// <summary>
    /// Separate from the level in the key: level is the mastery rank, and need_level is the level
    /// asked for it.
    /// </summary>
    public byte need_level;
    /// <summary>
    /// The four values have no types in the row; they are in g_hero_mastery_type under the same
    /// digits, found through type.
    /// </summary>
    public float prop0_value;
    public float prop1_value;
    public float prop2_value;
    public float prop3_value;
}

public partial class g_hero_mastery_type
{
    [TableKey] public byte id;
    public string code_name;
    public byte prop0_type;
    public byte prop1_type;
    public byte prop2_type;
    public byte prop3_type;
}

public partial class g_hero_rarity
{
    [TableKey] public byte rarity;
    public string color;
    /// <summary>
    /// Two different amounts of experience plus one for stages. Pick by field name, as the three
    /// are all uint and a mix-up compiles.
    /// </summary>
    public uint afford_exp;
    public uint exp_afford_exp;
    public uint afford_stage_exp;
    public byte passively_skill_cnt;
    public float auction_recommend_price_coef;
}

public partial class g_hero_relation
{
    [TableKey] public ushort hero_id;
    [TableKey] public ushort index;
    public byte type;
    public string name;
    /// <summary>
    /// The type decides what these numbers refer to: 1 hero, 2 hero equip, 3 hero magic weapon. All
    /// three tables have ushort ids, so the same 12 could be a valid id in each, and type must be
    /// read first.
    /// </summary>
    public ushort need_value0;
    public ushort need_value1;
    public ushort need_value2;
    public ushort need_value3;
    public byte prop0_type;
    public float prop0_value;
    public byte prop1_type;
    public float prop1_value;
    public byte prop2_type;
    public float prop2_value;
    public byte intensity;
}

public partial class g_hero_relation_type
{
    public byte id;
    public string code_name;
    public string desc;
}

public partial class g_hero_skill
{
    [TableKey] public uint id;
    public byte rarity;
    public string name;
    public string icon;
    public string script;
    public string desc;
    public byte c1_percent;
    public float c1;
    public byte c2_percent;
    public float c2;
    public byte c3_percent;
    public float c3;
    public byte c4_percent;
    public float c4;
    public byte c5_percent;
    public float c5;
    /// <summary>
    /// The flags for n1 to n3 are stored once per skill, but the numbers are in g_hero_skill_level
    /// by skill and level. The c1 to c5 numbers sit beside their flags and so do not change with
    /// level.
    /// </summary>
    public byte n1_percent;
    public byte n2_percent;
    public byte n3_percent;
    public byte select_target_type;
    /// <summary>
    /// What the two values mean depends on select_target_type, so changing the type alone leaves
    /// old values to be read in a new way.
    /// </summary>
    public float select_target_value0;
    public float select_target_value1;
    public byte replace_condition_type;
    /// <summary>
    /// Up to four unsigned values read according to replace_condition_type, for example faction
    /// when it is 1 and hero when it is 5.
    /// </summary>
    public uint replace_condition_value0;
    public uint replace_condition_value1;
    public uint replace_condition_value2;
    public uint replace_condition_value3;
    public float fury_up_per_atk;
    public byte is_lead_in_skill;
}

public partial class g_hero_skill_buff_description
{
    [TableKey] public byte id;
    public string icon;
    public string name;
    public string desc;
}

public partial class g_hero_skill_consume_type
{
    public byte id;
    public string code_name;
}

public partial class g_hero_skill_lead_in
{
    [TableKey] public uint id;
    /// <summary>
    /// A lead-in is a series of rows under one id; sort by index when the order matters.
    /// </summary>
    [TableKey] public byte index;
    public byte action_type;
    public string icon;
}

public partial class g_hero_skill_lead_in_action_type
{
    public byte id;
    public string code_name;
    public string desc;
}

public partial class g_hero_skill_level
{
    [TableKey] public uint id;
    [TableKey] public byte level;
    public float n1;
    public float n2;
    public float n3;
    public uint power;
}

public partial class g_hero_skill_levelup_prob
{
    [TableKey] public byte rarity;
    [TableKey] public byte level;
    /// <summary>
    /// Chance fields come in pairs here, the second named probextra, while g_hero_skill_rarity_prob
    /// has prob_extra for the same key shape. Copying code between the two needs the name changed.
    /// </summary>
    public float prob;
    public float probextra;
}

public partial class g_hero_skill_rarity
{
    [TableKey] public byte rarity;
    public string code_name;
    public string name;
    /// <summary>
    /// The digits match E_g_hero_skill_consume_type, where 1 is money and 2 is diamond_real. A
    /// third way to pay needs both an enum value and new fields here.
    /// </summary>
    public uint replace_consume_type1_value;
    public uint replace_consume_type2_value;
    public float prob_base;
    public float prob_extra;
    /// <summary>
    /// Need is the total to reach and afford the amount gained. With need 100 and afford 30, four
    /// gains are required, as three give only 90. The levelup pair below is separate from this one.
    /// </summary>
    public ushort replace_guarantee_value_need;
    public ushort replace_guarantee_value_afford;
    public uint levelup_consume_type1_value;
    public uint levelup_consume_type2_value;
    public ushort levelup_guarantee_value_need;
    public ushort levelup_guarantee_value_afford;
}

public partial class g_hero_skill_rarity_prob
{
    [TableKey] public byte rarity;
    [TableKey] public byte level;
    public float prob;
    public float prob_extra;
}

public partial class g_hero_skill_replace_condition_type
{
    public byte id;
    public string code_name;
    public string desc_dev;
}

public partial class g_hero_skill_select_target_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
    public byte isSort;
}

public partial class g_hero_stage
{
    [TableKey] public ushort hero_id;
    [TableKey] public byte stage;
    /// <summary>
    /// Values per hero and stage, while the requirements for a stage are in g_hero_stage_condition
    /// and do not depend on the hero.
    /// </summary>
    public float hero_hp;
    public float hero_atk;
    public float hero_dfn;
    public float hero_s_dfn;
}

public partial class g_hero_stage_condition
{
    [TableKey] public byte stage;
    public byte need_hero_level;
    public uint need_exp;
    public ushort need_item0;
    public uint need_item0_num;
}

public partial class g_hero_type
{
    public byte id;
    public string code_name;
    public string desc_dev;
}

public partial class g_lineup_recommend
{
    [TableKey] public byte id;
    public string name;
    public byte faction;
    public byte sort;
    /// <summary>
    /// Six main heroes and three aid heroes in fixed slots. E_g_hero_type and the other enums name
    /// no hero ids, so these numbers are checked only by looking them up.
    /// </summary>
    public ushort hero0_id;
    public ushort hero1_id;
    public ushort hero2_id;
    public ushort hero3_id;
    public ushort hero4_id;
    public ushort hero5_id;
    public ushort aidhero0_id;
    public ushort aidhero1_id;
    public ushort aidhero2_id;
}

public partial class g_profession
{
    [TableKey] public byte id;
    public string code_name;
    public string icon;
    public float motion;
    public float atk_dist;
    public float atk_speed;
    public string soldier_model;
    public string findway0_icon;
    public string findway1_icon;
    public string findway_desc;
    public string stunt0_icon;
    public string stunt1_icon;
    public string stunt2_icon;
    public float proj_speed;
    public float proj_gravity;
    public float proj_interval;
    /// <summary>
    /// The volley fields repeat speed, gravity and interval for a second firing mode, so a change
    /// to the normal shot does not carry over.
    /// </summary>
    public float proj_speed_volley;
    public float proj_gravity_volley;
    public float proj_interval_volley;
}

public partial class g_profession_formation
{
    [TableKey] public byte prefession_id;
    [TableKey] public byte hero_rarity;
    /// <summary>
    /// Leads to g_formation, where one id covers several rows. The result of this lookup is
    /// therefore a set of rows and not one record.
    /// </summary>
    public byte formation_id;
}

public partial class g_profession_promotion
{
    [TableKey] public byte prof;
    [TableKey] public byte level;
    public byte need_player_level;
    public string soldier_name;
    public float hero_hp;
    public float hero_atk;
    public float hero_dfn;
    public float hero_s_dfn;
    /// <summary>
    /// Four items, each with a property type and value, kept apart from the need_item fields below,
    /// which carry counts in place of properties. Both groups use the digits 1 to 4, but they are
    /// different lists.
    /// </summary>
    public ushort before_need_item1_id;
    public byte before_need_item1_prop_type;
    public uint before_need_item1_prop_value;
    public ushort before_need_item2_id;
    public byte before_need_item2_prop_type;
    public uint before_need_item2_prop_value;
    public ushort before_need_item3_id;
    public byte before_need_item3_prop_type;
    public uint before_need_item3_prop_value;
    public ushort before_need_item4_id;
    public byte before_need_item4_prop_type;
    public uint before_need_item4_prop_value;
    public ushort need_item1_id;
    public uint need_item1_cnt;
    public ushort need_item2_id;
    public uint need_item2_cnt;
    public ushort need_item3_id;
    public uint need_item3_cnt;
    public ushort need_item4_id;
    public uint need_item4_cnt;
    /// <summary>
    /// One resource cost that comes on top of the item costs, with its kind and amount in separate
    /// fields.
    /// </summary>
    public byte need_res_type;
    public uint need_res_value;
}

public partial class g_profession_promotion_advantage
{
    [TableKey] public ushort id;
    /// <summary>
    /// Prof and level are the key of g_profession_promotion but plain columns here, so several
    /// advantages can belong to one promotion and are found by filtering.
    /// </summary>
    public byte prof;
    public byte level;
    public string name;
    public string desc;
    public byte prop_type;
    public uint prop_value;
}

/// <summary>
/// Starts at 1, so a faction left at 0 has no name and is not a valid choice among these four.
/// </summary>
public enum E_g_faction : int
{
    wei = 1,
    shu = 2,
    wu = 3,
    qun = 4,
}

public enum E_g_hero_activity : int
{
    skill = 1,
}

public enum E_g_hero_atk_type : int
{
    atk = 1,
    s_atk = 2,
    cure = 3,
}

public enum E_g_hero_destiny_pool_type : int
{
    veryLow = 1,
    low = 2,
    middle = 3,
    high = 4,
    veryHigh = 5,
}

public enum E_g_hero_equip_cultivate_consume_type : int
{
    all_item = 1,
    item_and_money = 2,
    item_and_diamond = 3,
}

/// <summary>
/// The number is a position in the list, not the count: five is 2.
/// </summary>
public enum E_g_hero_equip_cultivate_times : int
{
    one = 1,
    five = 2,
    ten = 3,
    fifty = 4,
}

public enum E_g_hero_equip_cultivate_type : int
{
    increase = 1,
    random = 2,
    reduce = 3,
}

public enum E_g_hero_equip_type : int
{
    weapon = 1,
    armet = 2,
    armour = 3,
    shoes = 4,
}

/// <summary>
/// The second slot is 3, not 2, so never turn a slot number into an array index by subtracting 1.
/// </summary>
public enum E_g_hero_magic_weapon_slot : int
{
    slot1 = 1,
    slot2 = 3,
}

public enum E_g_hero_magic_weapon_type : int
{
    atk = 1,
    dfn = 2,
    exp = 3,
}

public enum E_g_hero_mastery_type : int
{
    equip_levelup = 1,
    equip_inlay = 2,
    magic_weapon_levelup = 3,
    magic_weapon_upgrade = 4,
}

public enum E_g_hero_relation_type : int
{
    hero = 1,
    hero_equip = 2,
    hero_magic_weapon = 3,
}

public enum E_g_hero_skill_consume_type : int
{
    money = 1,
    diamond_real = 2,
}

public enum E_g_hero_skill_lead_in_action_type : int
{
    atk = 1,
    buff = 2,
    debuff = 3,
}

/// <summary>
/// Starts at 2 with green, so arrays indexed by rarity need an offset or two unused places at the
/// front.
/// </summary>
public enum E_g_hero_skill_rarity : int
{
    green = 2,
    blue = 3,
    purple = 4,
    golden = 5,
}

/// <summary>
/// Five of the cases name something to test, while not, at 6, stands apart from them and needs its
/// own branch.
/// </summary>
public enum E_g_hero_skill_replace_condition_type : int
{
    faction = 1,
    profession = 2,
    gender = 3,
    property = 4,
    hero = 5,
    not = 6,
}

/// <summary>
/// Runs from 0 to 54 without gaps, but the lead cases do not form one block: 40 to 46 and 51 to 54
/// are lead values, while 47 to 50 are not. A test such as value &gt;= 40 would wrongly include
/// those four.
/// </summary>
public enum E_g_hero_skill_select_target_type : int
{
    zero = 0,
    legion_current_target = 1,
    enemy_legion_fury_maximum = 2,
    distance_army_recently_enemy = 3,
    enemy_all = 4,
    army_all = 5,
    self_range_enemy = 6,
    target_range_enemy = 7,
    repet_random_enemy = 8,
    self = 9,
    self_and_nearest_army = 10,
    distance_enemy_recently_army = 11,
    army_most_loss_hp_percent = 12,
    enemy_most_loss_hp_percent = 13,
    nearest_enemy = 14,
    self_and_range_enemy = 15,
    from_self_recent = 16,
    army_all_enemy = 17,
    unrepet_random_enemy_remote = 18,
    enemy_all_remote = 19,
    unrepet_random_enemy = 20,
    army_all_melee = 21,
    army_fury_minimum = 22,
    enemy_atk_highest_remote = 23,
    self_and_range_discontinuous_enemy = 24,
    self_and_distance_enemy_recently_army = 25,
    enemy_buff_maximum_and_nearest_self_army_melee = 26,
    army_faction = 27,
    rect_enemy = 28,
    forward_target_rect_enemy = 29,
    self_nearest_enemy = 30,
    unrepet_random_army = 31,
    distance_army_recently_enemy_not_engage_self = 32,
    forward_target_rect_army = 33,
    target_range_army = 34,
    rect_army = 35,
    target_and_range_discontinuous_enemy = 36,
    distance_enemy_furthest_enemy = 37,
    distance_enemy_furthest_army = 38,
    target_range_army_enemy = 39,
    lead_self = 40,
    lead_all_army = 41,
    lead_all_enemy = 42,
    lead_column_enemy = 43,
    lead_row_enemy = 44,
    lead_prop_top_enemy = 45,
    lead_self_nearest_enemy = 46,
    distance_enemy_recently_army_except_self = 47,
    army_most_loss_hp_percent_except_self = 48,
    army_profession = 49,
    enemy_profession = 50,
    lead_row_army = 51,
    lead_army_profession = 52,
    lead_army_range = 53,
    lead_enemy_profession = 54,
}

/// <summary>
/// Shares the names exp and skill with other enums under other numbers: exp is 2 here and 3 in
/// E_g_hero_magic_weapon_type.
/// </summary>
public enum E_g_hero_type : int
{
    normal = 1,
    exp = 2,
    upgrade = 3,
    skill = 4,
}

/// <summary>
/// These numbers match the width of g_profession.id and g_hero.prof. A new profession needs its
/// table rows as well, since motion, distance and projectile values come from there.
/// </summary>
public enum E_g_profession : int
{
    infantry = 1,
    lancer = 2,
    rider = 3,
    archer = 4,
    saboteurs = 5,
    siege = 6,
    elephant = 7,
    trebuchet = 8,
    medic = 9,
    axe = 10,
    cavalry = 11,
    alchemist = 12,
}
