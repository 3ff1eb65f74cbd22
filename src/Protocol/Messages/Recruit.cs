/*
 * Carries the heroes and shop items on offer for recruiting; in the shop one timer covers the
 * whole list, while a cs_recruit_hero has its own.
 */
namespace Banners;

public partial class cs_recruit_hero
{
    public ulong guid;
    public byte type;
    public ushort hero_id;
    public cs_timer timer;
}

public partial class cs_recruit_heros
{
    public List<cs_recruit_hero> recruit_heros;
}

public partial class cs_recruit_shop_item
{
    public ulong guid;
    public byte type;
    public uint id;
    public uint num;
    public byte need_res_type;
    public uint need_res_value;
    /// <summary>
    /// One byte, while the otherwise equal cs_mystic_shop_item ends in a two-byte enumeration.
    /// </summary>
    public byte state;
}

public partial class cs_recruit_shop_items
{
    public cs_timer timer;
    public List<cs_recruit_shop_item> items;
}
