/*
 * Describes mounts, their rarities and the riding level-up data, with int enums for the rarity and
 * consume type codes. The two halves meet at need_riding_level in g_mount, a byte like the level
 * key of g_riding_levelup.
 */
namespace Banners;

public partial class g_mount
{
    [TableKey] public ushort id;
    public byte sort;
    public byte show;
    public byte rarity;
    public string name;
    public string desc;
    public ushort du_mount_id;
    public ushort piece_item_id;
    public ushort piece_item_cnt;
    public byte prop_type;
    public float prop_value;
    public byte need_riding_level;
}

public partial class g_mount_rarity
{
    [TableKey] public byte id;
    public string code_name;
}

public partial class g_riding_levelup
{
    [TableKey] public byte level;
    public uint need_exp;
    public byte need_player_level;
    public uint hp_value;
    public uint atk_value;
    public uint dfn_value;
    public uint s_dfn_value;
}

public partial class g_riding_levelup_consume_item
{
    [TableKey] public ushort item_id;
    public uint afford_exp;
}

public partial class g_riding_levelup_consume_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc_dev;
    public uint need_value;
    public uint afford_exp;
    public float critical_prob;
}

public enum E_g_mount_rarity : int
{
    green = 2,
    blue = 3,
    purple = 4,
    /// <summary>
    /// Value 5 is golden here but gold in E_g_item_rarity, so match the two enums by number, not by
    /// name.
    /// </summary>
    golden = 5,
}

public enum E_g_riding_levelup_consume_type : int
{
    item = 1,
    money = 2,
    diamond = 3,
    diamond_real = 4,
}
