/*
 * Describes fixed, grouped random, separate random and lucky-round rewards as plain rows, with int
 * enums for the type codes. Several classes share one shape of type, id, number and lock, in which
 * reward_id can be understood only together with reward_type. For grouped random rewards, a
 * system_id leads to its group_id rows, and each group_id leads to the matching rows in
 * g_rewards_groupedRandom_items.
 */
namespace Banners;

public partial class g_reward_type
{
    public byte id;
    public string code_name;
}

public partial class g_rewards
{
    [TableKey] public uint id;
    /// <summary>
    /// Second half of the key, so one id can hold several rewards: id 10 with index 1 and index 2
    /// makes two rows.
    /// </summary>
    [TableKey] public byte index;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte reward_set_lock;
}

public partial class g_rewards_groupedRandom
{
    [TableKey] public ushort system_id;
    /// <summary>
    /// Being part of the key lets one system hold several groups, and lets several systems share a
    /// group.
    /// </summary>
    [TableKey] public ushort group_id;
    public float prob;
    public byte guarantee_num;
    public uint limit_times;
}

public partial class g_rewards_groupedRandom_items
{
    [TableKey] public ushort group_id;
    [TableKey] public ushort index;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte reward_set_lock;
    public byte need_res_type;
    public uint need_res_value;
}

public partial class g_rewards_luckRoundRandom
{
    public ushort id;
    public byte rarity;
    public float group_prob;
    public float separate_prob;
    public uint reward_id;
}

public partial class g_rewards_luckRoundRandom_bestCount
{
    public byte id;
    public byte count;
    public float prob;
}

public partial class g_rewards_luckRoundRandom_groupType
{
    public byte id;
    public string code_name;
}

public partial class g_rewards_separateRandom
{
    [TableKey] public uint id;
    [TableKey] public byte index;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte reward_set_lock;
    /// <summary>
    /// Set on each reward row, whereas g_rewards_groupedRandom keeps prob on the group and its item
    /// rows carry none.
    /// </summary>
    public float reward_prob;
    public byte reward_hero_level;
}

public partial class g_show_rewards
{
    [TableKey] public ushort id;
    [TableKey] public byte index;
    public uint reward_id;
}

public partial class g_show_rewards_type
{
    [TableKey] public ushort id;
    public string code_name;
}

/// <summary>
/// These numbers are unrelated to E_g_item_type: 7 is hero_magic_weapon here but hero_piece there.
/// </summary>
public enum E_g_reward_type : int
{
    item = 1,
    hero = 2,
    resource = 3,
    player_exp = 4,
    player_equipment = 5,
    hero_equip = 6,
    hero_magic_weapon = 7,
    title = 8,
    mount = 9,
}

public enum E_g_rewards_luckRoundRandom_groupType : int
{
    normal = 1,
    rate = 2,
    best = 3,
}

public enum E_g_show_rewards_type : int
{
    open_pay_box = 1,
    lucky_round = 2,
}
