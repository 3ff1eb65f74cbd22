/*
 * Covers searching, listing and submitting auction goods. A submission names its hero by a ulong,
 * whereas the listed cs_auction_sell carries the whole cs_hero. The list adds page_num and
 * page_count, and a search picks its page through search_page_num.
 */
namespace Banners;

public partial class cs_auction_list
{
    public List<cs_auction_sell> auction_sells;
    public ushort page_num;
    public ushort page_count;
}

public partial class cs_auction_search
{
    public cs_auction_sell_type search_type;
    public cs_auction_hero_color search_hero_color;
    public cs_auction_hero_filter search_hero_filter;
    public ushort search_hero_id;
    public uint search_hero_skill_id;
    public byte search_soldier_type;
    public byte search_item_tag;
    public cs_auction_sort search_sort;
    /// <summary>
    /// A byte, not a bool, so it has to be compared with a number before it can serve as a
    /// condition.
    /// </summary>
    public byte search_sort_reverse;
    public ushort search_page_num;
}

public partial class cs_auction_sell
{
    public ulong guid;
    public cs_player_id sell_player_id;
    /// <summary>
    /// Hero and item fields exist side by side in each entry; this value tells which of them
    /// counts. Left unset it reads as hero, which is 0.
    /// </summary>
    public cs_auction_sell_type sell_type;
    public ushort sell_item_id;
    public cs_hero sell_hero;
    public uint sell_cnt;
    public uint single_price;
    public cs_timer timer;
    public byte need_extra;
    public cs_auction_sell_goods_status status;
}

public partial class cs_auction_sells
{
    public List<cs_auction_sell> auction_sells;
}

public partial class cs_auction_submit
{
    public cs_auction_sell_type sell_type;
    public ushort sell_item_id;
    public ulong sell_hero;
    public uint sell_cnt;
    public uint single_price;
}

public enum cs_auction_hero_color : ushort
{
    all = 0,
    gold = 1,
    purple = 2,
    other = 3,
}

public enum cs_auction_hero_filter : ushort
{
    all = 0,
    soldier_type = 1,
    exp_card = 2,
}

public enum cs_auction_sell_goods_status : ushort
{
    sell = 0,
    bought = 1,
    time_out = 2,
}

public enum cs_auction_sell_type : ushort
{
    hero = 0,
    item = 1,
}

public enum cs_auction_sort : ushort
{
    none = 0,
    level = 1,
    breach = 2,
    single_price = 3,
}
