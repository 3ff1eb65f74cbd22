/*
 * Declares data rows without behaviour, plus an enum of named numbers; g_mall and g_mall_type have
 * a one-byte key, g_shop a two-part one.
 */
namespace Banners;

public partial class g_mall
{
    [TableKey] public byte id;
    public byte reward_type;
    public uint template_id;
    public uint num;
    public byte sort;
    public byte mall_type;
    public byte need_res_type;
    public uint need_res_value;
    /// <summary>
    /// Multiplying this by the uint need_res_value gives a float, which is exact for whole numbers
    /// only up to 16,777,216.
    /// </summary>
    public float discount;
    public byte need_player_level;
    public byte need_vip_level;
    public byte max_times_daily;
    public byte can_buy;
}

public partial class g_mall_type
{
    [TableKey] public byte id;
    public string code_name;
    public byte sort;
    public string name;
    public string desc;
}

public partial class g_shop
{
    [TableKey] public byte id;
    [TableKey] public ushort goods_id;
    public byte reward_type;
    public uint template_id;
    public uint num;
    public uint need_res;
    public byte res_type;
}

public enum E_g_mall_type : int
{
    diamond_real = 1,
    diamond = 2,
    discount = 3,
}
