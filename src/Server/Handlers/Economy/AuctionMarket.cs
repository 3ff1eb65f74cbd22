namespace Banners.Server;

/// <summary>
/// All listings that are on sale, for searching and buying. A human player's listing also lies in his own record, where it stays after the sale until he
/// collects; both are changed in the same commit.
/// </summary>
sealed class AuctionMarket
{
    const byte Purple = 4, Gold = 5;

    public List<cs_auction_sell> Listings = [];

    public static AuctionMarket Of(GameServer server) => server.Store.Get<AuctionMarket>("auction");

    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost) => Of(server).Listings.RemoveAll(listing => isLost(listing.sell_player_id.id));

    public static int PageSize(Player player) => Math.Max(1, player.Setting(E_g_global_var.auction_max_goods_cnt_of_page));

    /// <summary>What a hero is worth: the price of his kind, and more for each level and stage.</summary>
    public static uint RecommendedPrice(GameServer server, cs_hero hero) =>
        Math.Max(1, (uint)(server.Tables.g_hero_k[hero.id].auction_recommend_price * (1 + (hero.level - 1) / 20.0 + hero.stage / 4.0)));

    /// <summary>Other players' listings that match, newest first unless the search names an order.</summary>
    public IEnumerable<cs_auction_sell> Search(Player player, cs_auction_search search)
    {
        var tables = player.Server.Tables;
        var found = Listings
            .Where(l => l.sell_type == search.search_type && l.sell_player_id.id != player.Id && !player.IsOver(l.timer))
            .Where(l => l.sell_type is cs_auction_sell_type.hero ? Matches(l.sell_hero, tables.g_hero_k[l.sell_hero.id], search)
                : search.search_item_tag == 0 || tables.g_item_type_k[tables.g_item_k[l.sell_item_id].type].auction_tag == search.search_item_tag)
            .OrderByDescending(l => l.timer.ts);
        return search.search_sort_reverse == 0 ? found.OrderBy(SortKey) : found.OrderByDescending(SortKey);

        uint SortKey(cs_auction_sell listing) => search.search_sort switch
        {
            cs_auction_sort.level => listing.sell_hero.level,
            cs_auction_sort.breach => listing.sell_hero.stage,
            cs_auction_sort.single_price => listing.single_price,
            _ => 0,
        };
    }

    static bool Matches(cs_hero hero, g_hero row, cs_auction_search search)
    {
        var color = row.init_rarity switch
        {
            Gold => cs_auction_hero_color.gold,
            Purple => cs_auction_hero_color.purple,
            _ => cs_auction_hero_color.other,
        };
        bool isOfKind = search.search_hero_filter switch
        {
            cs_auction_hero_filter.soldier_type => row.type == (byte)E_g_hero_type.normal && row.prof == search.search_soldier_type,
            cs_auction_hero_filter.exp_card => row.type == (byte)E_g_hero_type.exp,
            _ => true,
        };
        return isOfKind
            && (search.search_hero_color is cs_auction_hero_color.all || search.search_hero_color == color)
            && (search.search_hero_id == 0 || search.search_hero_id == hero.id)
            && (search.search_hero_skill_id == 0 || hero.passively_skill_l.Exists(s => s.skill_id == search.search_hero_skill_id));
    }
}
