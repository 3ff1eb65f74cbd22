/*
 * Declares data rows without behaviour, g_trial keyed by type and diff together and g_trial_type
 * by id, plus an enum.
 */
namespace Banners;

public partial class g_trial
{
    [TableKey] public byte type;
    [TableKey] public byte diff;
    public string pass_reward_desc;
    public ushort battle_id;
    public byte need_player_level;
    public uint base_rewards_id;
}

public partial class g_trial_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string icon;
    public string system_desc;
    public string rewards_desc;
    public byte daily_times;
    public sbyte monday;
    public sbyte tuesday;
    public sbyte wednesday;
    public sbyte thursday;
    public sbyte friday;
    public sbyte saturday;
    public sbyte sunday;
}

/// <summary>
/// Numbering starts at 2, so a zero-based or one-based position in a list cannot be cast to a
/// member.
/// </summary>
public enum E_g_trial_type : int
{
    hero = 2,
    money = 3,
    exp = 4,
}
