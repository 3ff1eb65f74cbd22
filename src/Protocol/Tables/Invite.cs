/*
 * Holds invite reward rows keyed by type and index together, and an int enum naming the reward
 * types count and level.
 */
namespace Banners;

public partial class g_invite_rewards
{
    [TableKey] public byte type;
    [TableKey] public byte index;
    public uint rewards_id;
    public byte need_value;
    public byte max_times;
}

public partial class g_invite_rewards_type
{
    public byte id;
    public string code_name;
    public string desc_dev;
}

public enum E_g_invite_rewards_type : int
{
    count = 1,
    level = 2,
}
