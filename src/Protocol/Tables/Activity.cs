/*
 * Describes the rows of the activity tables: the activity types, what they ask for and what they
 * reward. StaticTables asks for a file by the name of the row type plus _table, so renaming
 * g_activity_power would also change which file is read. Rows are found by the column marked as
 * key; if a key repeats, the first row stays and the error is logged.
 */
namespace Banners;

public partial class g_activity_accumulate_pay
{
    [TableKey] public ushort id;
    public string name;
    public string desc;
    public string title;
    public string icon;
    /// <summary>
    /// The times are text, so they must be parsed before they are compared with a clock.
    /// </summary>
    public string start_time;
    public string end_time;
}

public partial class g_activity_accumulate_pay_award
{
    [TableKey] public ushort id;
    public string desc;
    public uint need_value;
    public uint rewards_id;
}

public partial class g_activity_consumeDaily_reward
{
    [TableKey] public ushort id;
    public string desc;
    public uint need_value;
    public uint rewards_id;
}

public partial class g_activity_consume_reward
{
    [TableKey] public uint id;
    /// <summary>
    /// Here the amount and reward come before desc, unlike in g_activity_consumeDaily_reward, and
    /// the key is a uint, not a ushort.
    /// </summary>
    public uint need_consume;
    public uint reward_id;
    public string desc;
}

public partial class g_activity_exchange
{
    [TableKey] public ushort id;
    public uint min_exchange;
    public ushort rank_number;
    public ushort mail_id;
}

public partial class g_activity_levelup_reward
{
    [TableKey] public byte id;
    public string desc;
    /// <summary>
    /// A byte, where the other reward tables here have a uint need_value, so it ends at 255.
    /// </summary>
    public byte need_value;
    public uint rewards_id;
}

public partial class g_activity_loop_accumulate_pay
{
    [TableKey] public ushort id;
    public string name;
    public string desc;
    public string title;
    public string icon;
    public string start_time;
    public string end_time;
}

public partial class g_activity_loop_accumulate_pay_award
{
    [TableKey] public ushort id;
    public string desc;
    /// <summary>
    /// Not part of the key: finding the rows of a group means going through the table, and a
    /// repeated pair of group_id and index goes unnoticed at loading.
    /// </summary>
    public ushort group_id;
    public ushort index;
    public uint need_value;
    public uint rewards_id;
}

public partial class g_activity_once_pay_box
{
    [TableKey] public byte id;
    public byte need_number;
    public uint reward_id;
}

public partial class g_activity_once_pay_reward
{
    [TableKey] public byte id;
    public byte index;
    public uint random_reward;
    public uint need_number;
}

public partial class g_activity_power
{
    [TableKey] public ushort id;
    public string desc;
    public ushort rank_number;
    /// <summary>
    /// Wider than max_reward_rank below, which ends at 255.
    /// </summary>
    public uint max_rank;
    public ushort mail_id;
    public byte max_reward_rank;
}

public partial class g_activity_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string desc;
    public string title;
    public string icon;
    public string name_dev;
    /// <summary>
    /// A byte rather than a bool, so reading keeps the number itself instead of turning what is not
    /// 0 into true.
    /// </summary>
    public byte need_gm;
}

public partial class g_exchange_activity_reward
{
    [TableKey] public uint id;
    /// <summary>
    /// The row for a given rank cannot be looked up directly, because the key is id: the ranges
    /// have to be searched. g_level_activity_reward and g_power_activity_reward have the same
    /// columns.
    /// </summary>
    public ushort min_rank;
    public ushort max_rank;
    public uint reward_id;
}

public partial class g_fund_welfare
{
    [TableKey] public byte id;
    public string desc;
    public uint player_num;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte reward_set_lock;
}

public partial class g_level_activity_reward
{
    [TableKey] public uint id;
    public ushort min_rank;
    public ushort max_rank;
    public uint reward_id;
}

public partial class g_luck_round_consume
{
    /// <summary>
    /// The number itself is the key, so a cost is looked up without a search.
    /// </summary>
    [TableKey] public byte number;
    public byte res_type;
    public uint res_number;
}

public partial class g_luckyDraw_consume
{
    [TableKey] public byte id;
    public byte need_res_type;
    public uint need_res_cnt;
}

public partial class g_power_activity_reward
{
    [TableKey] public uint id;
    public ushort min_rank;
    public ushort max_rank;
    public uint reward_id;
}

/// <summary>
/// An int, while g_activity_type.id is a byte, so comparing them takes a cast. The cast is not
/// checked: 8 and 14 have no name here, and either would become a value that no member matches.
/// </summary>
public enum E_g_activity_type : int
{
    luckyDraw = 1,
    continuous_login = 2,
    cumulative_login = 3,
    routine = 4,
    exchange = 5,
    salary = 6,
    sevenDay = 7,
    energy = 9,
    login_bonus = 10,
    hero_cultivate = 11,
    fund = 12,
    levelup = 13,
    power_rank = 15,
    levelUp_rank = 16,
    anlliance_rank = 17,
    total_pay = 18,
    cycle_pay = 19,
    consume = 20,
    consumeDaily = 21,
    card_set = 22,
    card_set_box = 23,
    once_pay = 24,
    lucky_round = 25,
    micropayments = 26,
    open_pay_box = 27,
}
