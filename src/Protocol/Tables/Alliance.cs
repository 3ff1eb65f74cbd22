/*
 * Describes the rows of the alliance tables: buildings, ranks, donations, tasks, salaries, bosses
 * and red packets. Tables with one key column are found by its value, those with two by
 * StaticTables.combineIndex, and a later row with a repeated key is dropped and logged. The
 * enumerations at the end give names to numbers, and each has a numbering of its own.
 */
namespace Banners;

public partial class g_alliance_active
{
    [TableKey] public byte id;
    public string code_name;
    /// <summary>
    /// Comes before name, the reverse of g_alliance_building_type. Both are strings, so a file with
    /// the two columns swapped would load without an error and show the wrong texts.
    /// </summary>
    public string desc;
    public string name;
    public uint once_rwd_active;
    public byte max_count;
    public string particular_desc;
    public byte function;
    public uint rewards_id;
}

public partial class g_alliance_active_box
{
    [TableKey] public byte id;
    public string close_box;
    public string can_get_box;
    public string already_get_box;
    public uint need_integral;
}

public partial class g_alliance_active_box_rwd
{
    /// <summary>
    /// Neither column is enough alone: box 3 at building level 2 has the key 3 * 2^32 + 2 =
    /// 12884901890.
    /// </summary>
    [TableKey] public byte id;
    [TableKey] public byte building_level;
    public uint reward_id;
}

public partial class g_alliance_activity_list
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string desc;
    public string icon;
    public byte function;
    public string blblbl;
}

public partial class g_alliance_activity_reward
{
    [TableKey] public uint id;
    /// <summary>
    /// The range is not the key, so finding the reward for a rank means searching the rows.
    /// </summary>
    public ushort min_rank;
    public ushort max_rank;
    public uint reward_id;
}

public partial class g_alliance_boss_auction_open
{
    [TableKey] public byte id;
    public byte begin_time;
    public byte end_time;
}

public partial class g_alliance_boss_legions
{
    /// <summary>
    /// No column here has the key mark, as in tables that only the server reads, so nothing reports
    /// a repeated pair of type and index.
    /// </summary>
    public byte type;
    public byte index;
    public ushort hero_legions_id;
}

public partial class g_alliance_boss_type
{
    [TableKey] public byte id;
    public byte win_need_star;
    public ushort battle_id;
    public ushort boss_hero_id;
    public ushort mail_id;
    public uint mail_rewards_id;
    public ushort system_id;
    public byte need_player_level;
    public string difficulty;
    public string boss_name;
    public uint show_rewards;
}

public partial class g_alliance_building_level
{
    /// <summary>
    /// One row for a building at one level, so the costs and values of the next level are in
    /// another row, under combineIndex(building, level + 1). That row may not exist after the
    /// highest level.
    /// </summary>
    [TableKey] public byte building;
    [TableKey] public byte level;
    public uint need_funds;
    /// <summary>
    /// A condition on a building, given as its type and, in the next column, its level; the two
    /// belong together.
    /// </summary>
    public byte need_building_type;
    public byte need_building_level;
    public uint change_value0;
    public uint change_value1;
}

public partial class g_alliance_building_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string icon;
    public string desc;
    public string desv_dev;
    public string building_details;
}

public partial class g_alliance_donate
{
    [TableKey] public byte id;
    /// <summary>
    /// Loading does not sort by this column: the collection keeps the order of the file.
    /// </summary>
    public byte order;
    public byte need_res_type;
    public uint need_res_num;
    public uint reward_coin_num;
    public uint reward_funds;
}

public partial class g_alliance_flag
{
    [TableKey] public byte id;
    public string icon;
    public byte res_type;
    public uint res_num;
}

public partial class g_alliance_log_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string desc;
}

public partial class g_alliance_rank
{
    [TableKey] public byte id;
    public string code_name;
    /// <summary>
    /// This and the columns below are bytes, not bools, so code has to compare them with a number.
    /// </summary>
    public byte set_rank;
    public byte set_notice;
    public byte set_flag;
    public byte kick_member;
    public byte add_member;
    public byte set_state;
    public byte upgrade_building;
}

public partial class g_alliance_red_packet
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public byte need_res_type;
    public uint need_res_num;
    public byte max_count;
    public uint rewards_id;
}

public partial class g_alliance_salary
{
    /// <summary>
    /// The reward depends on the building level too, so a lookup needs both type and level.
    /// </summary>
    [TableKey] public byte type;
    [TableKey] public byte building_level;
    public byte need_times;
    public uint reward_id;
}

public partial class g_alliance_salary_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc_dev;
    public string name;
    public string desc;
    public string icon;
    public byte function;
}

public partial class g_alliance_task_hero
{
    /// <summary>
    /// The same columns as g_alliance_task_item, and so the same keys: only the collection tells
    /// whether round 1, index 2 means a hero row or an item row.
    /// </summary>
    [TableKey] public byte round;
    [TableKey] public byte index;
    public ushort item_id;
}

public partial class g_alliance_task_item
{
    [TableKey] public byte round;
    [TableKey] public byte index;
    public ushort item_id;
}

public partial class g_alliance_task_question
{
    [TableKey] public ushort id;
    public string question;
    public string answer0;
    public string answer1;
    public string answer2;
    public string answer3;
    /// <summary>
    /// A string like the four answers, not a number that could serve as an index.
    /// </summary>
    public string right;
}

public partial class g_alliance_task_round
{
    [TableKey] public byte id;
    public ushort need_times;
    public uint reward_id;
}

public partial class g_alliance_task_talk
{
    [TableKey] public byte id;
    public ushort npc_id;
}

public partial class g_alliance_task_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public byte multiple;
}

public partial class g_alliance_weal_list
{
    /// <summary>
    /// The columns match g_alliance_activity_list in type and order, so the bytes of one file would
    /// load as the other without an error. The name of the table is what keeps them apart.
    /// </summary>
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string desc;
    public string icon;
    public byte function;
    public string blblbl;
}

public enum E_g_alliance_active : int
{
    sign = 1,
    donate = 2,
    task = 3,
    shop_refresh = 4,
    buy_item = 5,
    send_packet = 6,
    grab_packet = 7,
}

/// <summary>
/// The numbers differ from E_g_alliance_active even where names agree: donate is 1 here and 2
/// there. A value must not be cast from one enumeration to the other.
/// </summary>
public enum E_g_alliance_activity_list : int
{
    donate = 1,
    wishing = 2,
    task = 3,
    boss = 4,
    auction = 5,
}

public enum E_g_alliance_building_type : int
{
    juyitang = 1,
    junying = 2,
    shilianta = 3,
    baibaoge = 4,
    yinku = 5,
    jinku = 6,
}

/// <summary>
/// Events have their own numbers: task is 9, boss 10 and red_packet 14 here, but 1, 4 and 3 in
/// E_g_alliance_salary_type.
/// </summary>
public enum E_g_alliance_log_type : int
{
    join = 1,
    consent_join = 2,
    leave = 3,
    kick = 4,
    upgrade = 5,
    downgrade = 6,
    transfer = 7,
    donation = 8,
    task = 9,
    boss = 10,
    building = 11,
    auction_success = 12,
    auction_failure = 13,
    red_packet = 14,
    salary = 15,
    wishing = 16,
    wish_donate = 17,
}

public enum E_g_alliance_rank : int
{
    president = 1,
    vice_president = 2,
    member = 3,
}

public enum E_g_alliance_salary_type : int
{
    task = 1,
    wishing = 2,
    red_packet = 3,
    boss = 4,
}

/// <summary>
/// There is no member for 2, so the values cannot be walked by counting from 1 to 4.
/// </summary>
public enum E_g_alliance_task_type : int
{
    search_person = 1,
    equipment = 3,
    item = 4,
}

public enum E_g_alliance_weal_list : int
{
    salary = 1,
    active = 2,
    red_packet = 3,
    shop = 4,
}
