namespace Banners.Server;

/// <summary>
/// The bots in the auction house. They ask more than they pay, so nothing can be earned by trading with them. Their heroes and their money come from nowhere:
/// their own records are not touched.
/// </summary>
static class AuctionBots
{
    /// <summary>Fractions of the recommended price.</summary>
    public const double MaxBuyRatio = 1.1, MinAskRatio = 1.25, MaxAskRatio = 1.9;

    const int Pages = 3, Spare = 4, MinWait = 60, MaxWait = 240;

    /// <summary>The percentage of listings with each rarity.</summary>
    static readonly int[] rarityShares_ = [0, 0, 15, 35, 38, 12];

    /// <summary>Whether a bot has bought a player's listing by now. Each listing has its own delay, derived from its id.</summary>
    public static bool HaveBought(GameServer server, cs_auction_sell listing) =>
        server.Bots.All.Count > 0 && listing.sell_type is cs_auction_sell_type.hero
        && listing.single_price <= MaxBuyRatio * AuctionMarket.RecommendedPrice(server, listing.sell_hero)
        && server.Now - listing.timer.ts >= MinWait + listing.guid * 37 % (MaxWait - MinWait);

    /// <summary>Tops up the bots' listings before a search, so that the market is full however long the server was off.</summary>
    public static void Restock(Player visitor, AuctionMarket market)
    {
        int min = Pages * AuctionMarket.PageSize(visitor);
        int listed = market.Listings.Count(l => Bots.IsBot(l.sell_player_id.id));
        var bots = visitor.Server.Bots.All;
        if (listed >= min || bots.Count == 0) return;
        for (; listed < min + Spare; listed++) market.Listings.Add(NewListing(visitor, bots[visitor.Server.Random.Next(bots.Count)]));
    }

    static cs_auction_sell NewListing(Player visitor, Player seller)
    {
        var server = visitor.Server;
        var random = server.Random;
        var sellerInfo = StateChanges.Copy(seller.Peek.State.player_info);
        var kinds = server.Tables.g_hero_k.Values.Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal or (byte)E_g_hero_type.exp }).ToList();
        var row = Draws.PickWeighted(kinds, h => (float)rarityShares_[h.init_rarity] / kinds.Count(k => k.init_rarity == h.init_rarity), random)!;

        var hero = visitor.NewHero(new() { id = row.id });
        if (row.type == (byte)E_g_hero_type.normal && random.Next(2) == 0)
        {
            hero.level = (byte)random.Next(1, Math.Min(sellerInfo.level, visitor.State.player_info.level) + 1);
            hero.stage = (byte)random.Next(hero.level / 8 + 1);
        }
        int duration = visitor.Setting(E_g_global_var.auction_timeout_dur);
        double markup = MinAskRatio + random.NextDouble() * (MaxAskRatio - MinAskRatio);
        return new()
        {
            guid = visitor.NewGuid(), sell_player_id = sellerInfo, sell_hero = hero, sell_cnt = 1,
            single_price = (uint)Math.Ceiling(AuctionMarket.RecommendedPrice(server, hero) * markup),
            timer = new() { ts = server.Now - (uint)random.Next(duration * 3 / 4), dur = (uint)duration },
        };
    }
}
