/*
 * Carries purchases and shop contents; the types that only buy hold an id or type and a count,
 * without a price.
 */
namespace Banners;

public partial class cs_buy_challenge_times
{
    public byte type;
    public uint count;
}

public partial class cs_buy_energy
{
    public byte type;
    public uint count;
}

public partial class cs_mall
{
    public byte mall_id;
    public byte daily_times;
    public cs_timer timer;
}

public partial class cs_mall_buy
{
    public byte id;
    public uint num;
}

public partial class cs_mystic_shop_item
{
    public ulong guid;
    public byte type;
    public uint id;
    public uint num;
    public byte need_res_type;
    public uint need_res_value;
    /// <summary>
    /// Two bytes wide because of its enumeration, unlike the state byte of cs_recruit_shop_item.
    /// </summary>
    public cs_mystic_shop_item_status status;
}

public partial class cs_mystic_shop_items
{
    public cs_timer timer;
    public List<cs_mystic_shop_item> items;
}

public partial class cs_shop
{
    public byte id;
    public ushort goods_id;
    public uint goods_count;
}

/// <summary>
/// A new item starts as normal, since that is 0.
/// </summary>
public enum cs_mystic_shop_item_status : ushort
{
    normal = 0,
    sold = 1,
}
