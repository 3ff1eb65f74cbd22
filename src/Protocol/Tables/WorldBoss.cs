/*
 * Declares data rows without behaviour and a two-value enum; g_world_boss_randomEffect_type and
 * g_world_boss_top_rwd mark no key, unlike the other rows.
 */
namespace Banners;

public partial class g_world_boss
{
    [TableKey] public byte id;
    public float x;
    public float y;
    public ushort battle_id;
    public ushort hero_id;
    public byte level;
    public byte index;
    public uint max_score;
    public uint kill_boss_rwd_id;
    public uint battle_reward_id;
    public string icon_lineup_cutrect;
}

public partial class g_world_boss_randomEffect
{
    [TableKey] public byte id;
    public byte type;
    public float x;
    public float y;
}

public partial class g_world_boss_randomEffect_type
{
    public byte id;
    public string code_name;
}

public partial class g_world_boss_talk
{
    [TableKey] public byte id;
    public string content;
}

public partial class g_world_boss_times
{
    [TableKey] public byte id;
    public uint duration;
    public byte need_res_type;
    public uint need_res_num;
}

public partial class g_world_boss_top_rwd
{
    public byte id;
    /// <summary>
    /// A row describes a range of ranks and not a single one, so finding it takes a comparison with
    /// both bounds instead of a key lookup.
    /// </summary>
    public uint min_rank;
    public uint max_rank;
    public uint rwd_id;
    public ushort mail_id;
}

public enum E_g_world_boss_randomEffect_type : int
{
    langYan = 1,
    fire = 2,
}
