/*
 * Holds resource type rows, each with its own max_value, keyed by a byte id. The int enum has gaps
 * at 3 to 6, 9 and 11, so not every number in its range has a name.
 */
namespace Banners;

public partial class g_res_type
{
    [TableKey] public byte id;
    public string code_name;
    public uint max_value;
    public string name;
    public string cost_desc;
    public string desc;
    public string icon;
    public string color;
    public byte rarity;
}

public enum E_g_res_type : int
{
    money = 1,
    diamond = 2,
    piece_coin = 7,
    hero_skill_coin = 8,
    recruit_coin = 10,
    jueZhan_coin = 12,
    diamond_real = 13,
    alliance_coin = 14,
    alliance_funds = 15,
    climb_coin = 16,
    permanent_draw_coin = 17,
    diamondReal_draw_coin = 18,
}
