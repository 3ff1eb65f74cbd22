/*
 * Places expedition battles on a map, keyed by difficulty type and index, with easy as 1 and hard
 * as 2.
 */
namespace Banners;

public partial class g_expedition_battle
{
    [TableKey] public byte type;
    [TableKey] public byte index;
    public string name;
    public string icon;
    public float pos_x;
    public float pos_y;
    public uint rewards_id;
    public byte is_big;
}

public partial class g_expedition_battle_type
{
    public byte id;
    public string code_name;
}

public enum E_g_expedition_battle_type : int
{
    easy = 1,
    hard = 2,
}
