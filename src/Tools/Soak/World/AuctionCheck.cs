using Banners.Server;

namespace Banners.Tools;

/// <summary>The auction house has three full pages every evening, and yesterday's fair listing is sold.</summary>
sealed class AuctionCheck : IWorldCheck
{
    ulong listed_;

    public string? Check(Player person, int day)
    {
        var search = new cs_auction_search { search_type = cs_auction_sell_type.hero, search_page_num = 3 };
        var page = person.Request<cs_auction_list>(cs_request_type.auction_type_of_list, search);
        if (page.page_num < 3 || page.auction_sells.Count < AuctionMarket.PageSize(person)) return "the auction house has fewer than three pages";

        if (person.State.auction_sell_list.Find(l => l.guid == listed_) is { } listing)
        {
            if (listing.status is not cs_auction_sell_goods_status.bought) return "nobody has bought a fair listing";
            person.Request(cs_request_type.auction_get_diamond, new cs_ulong { ul = listed_ });
        }
        // An idle human player earns nothing to pay the listing with.
        person.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.money,
            (uint)person.Setting(E_g_global_var.auction_submit_need_money)));
        listed_ = TradeSample.ListHero(person, 1, person.ReceiveHero((ushort)person.Setting(E_g_global_var.auction_standard_hero_id))).guid;
        return null;
    }
}
