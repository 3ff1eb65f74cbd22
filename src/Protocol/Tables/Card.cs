/*
 * Describes card sets, their draw costs and the rewards tied to a type and a number of times.
 */
namespace Banners;

public partial class g_card_set
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string icon;
    public byte once1_need_res_type;
    public uint once1_need_res_value;
    public byte zehnmal_need_res_type;
    public uint zehnmal_need_res_value;
    public ushort draw_contain_golden_group;
    public byte system_id;
}

public partial class g_card_set_rewards
{
    [TableKey] public byte type;
    [TableKey] public ushort times;
    public uint rewards_id;
}

public partial class g_card_set_rewards_type
{
    public byte id;
    public string code_name;
}

public partial class g_frist_ten_draw_reward
{
    public byte id;
    public ushort reward_id;
    public byte reward_num;
    public byte reward_type;
    public byte reward_set_lock;
}

public enum E_g_card_set : int
{
    permanent = 1,
    diamond_real = 2,
    activity = 3,
}

/// <summary>
/// Numbered apart from E_g_card_set: activity is 2 here but 3 there, and diamondReal is 1 against
/// diamond_real 2. Translate by name, since casting the number picks another case.
/// </summary>
public enum E_g_card_set_rewards_type : int
{
    diamondReal = 1,
    activity = 2,
}
