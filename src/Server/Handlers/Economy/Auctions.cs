namespace Banners.Server;

/// <summary>The auction house: listing, searching, buying, withdrawing and collecting.</summary>
static class Auctions
{
    [HandlesRequest(cs_request_type.auction_type_of_list)]
    static cs_auction_list Search(Player player, cs_auction_search search)
    {
        var market = AuctionMarket.Of(player.Server);
        market.Listings.RemoveAll(l => player.IsOver(l.timer));
        AuctionBots.Restock(player, market);
        var pages = market.Search(player, search).Chunk(AuctionMarket.PageSize(player)).DefaultIfEmpty([]).ToList();
        int page = Math.Clamp(search.search_page_num, 1, pages.Count);
        return new() { auction_sells = [.. pages[page - 1]], page_num = (ushort)page, page_count = (ushort)pages.Count };
    }

    [HandlesRequest(cs_request_type.auction_recommend_price, MayRefuse = "sent without a client-side check")]
    static cs_ulong Recommend(Player player, cs_ulong hero) => new() { ul = AuctionMarket.RecommendedPrice(player.Server, HeroRecord(player, hero.ul)) };

    static cs_hero HeroRecord(Player player, ulong guid) => player.State.heros.Find(h => h.guid == guid) ?? throw new Refusal(cs_error.not_have_hero);

    [HandlesRequest(cs_request_type.auction_sell_submit, MayRefuse = "the client checks neither the free slots nor the range of prices")]
    static void Submit(Player player, cs_auction_submit order)
    {
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.auction_sell), cs_error.function_not_open);
        Refusal.Unless(Enum.IsDefined(order.sell_type) && model.AuctionState.CanSumbit(order) is AuctionState.E_CanSubmit.OK);
        Refusal.If(player.State.auction_sell_list.Count(l => l.sell_type == order.sell_type) >= model.AuctionState.UnlockCount(order.sell_type));
        var listing = order.sell_type is cs_auction_sell_type.hero ? TakeHero(player, order) : TakeItems(player, order);
        listing.sell_player_id = StateChanges.Copy(player.State.player_info);
        listing.single_price = order.single_price;
        AddListing(player, listing);
    }

    static cs_auction_sell TakeHero(Player player, cs_auction_submit order)
    {
        var hero = HeroRecord(player, order.sell_hero);
        var range = AuctionState.PriceRange(AuctionMarket.RecommendedPrice(player.Server, hero));
        Refusal.If(order.single_price < range.Lowest || order.single_price > range.Highest || player.Hero(hero.guid).InArenaBattleArray);
        player.Consume(hero.guid);
        hero.equip_l.Clear();
        hero.weapon_l.Clear();
        return new() { sell_type = cs_auction_sell_type.hero, sell_hero = hero, sell_cnt = 1, need_extra = hero.is_lock };
    }

    static cs_auction_sell TakeItems(Player player, cs_auction_submit order)
    {
        Refusal.Unless(player.Server.Tables.g_item_k.TryGetValue(order.sell_item_id, out var item) && item.auction_can_sell != 0);
        Refusal.If(order.sell_cnt == 0 || order.sell_cnt > player.Setting(E_g_global_var.auction_submit_item_cnt_max));
        Refusal.If(order.single_price < item.auction_price_min || order.single_price > item.auction_price_max);
        player.PayItem(item.id, order.sell_cnt);
        return new() { sell_type = cs_auction_sell_type.item, sell_item_id = item.id, sell_cnt = order.sell_cnt };
    }

    /// <summary>Always under a new id, because clients never update the timer of a listing that they know.</summary>
    static void AddListing(Player player, cs_auction_sell listing)
    {
        player.Pay(E_g_res_type.money, AuctionState.SaleMoney);
        listing.guid = player.NewGuid();
        listing.status = cs_auction_sell_goods_status.sell;
        listing.timer = player.TimerFor(player.Setting(E_g_global_var.auction_timeout_dur));
        player.State.auction_sell_list.Add(listing);
        AuctionMarket.Of(player.Server).Listings.Add(StateChanges.Copy(listing));
    }

    [HandlesRequest(cs_request_type.auction_sell_pay, MayRefuse = "somebody else may have bought it first")]
    static cs_rewards Buy(Player player, cs_ulong guid)
    {
        var listings = AuctionMarket.Of(player.Server).Listings;
        var listing = listings.Find(l => l.guid == guid.ul);
        Refusal.If(listing is null || player.IsOver(listing.timer), cs_error.auction_invalid);
        var offer = new AuctionSellState(player.Model(), listing);
        Refusal.Unless(offer.CanBuy() is AuctionSellState.E_CanBuy.none);
        player.Pay(E_g_res_type.diamond_real, offer.TotalPrice);
        listings.Remove(listing);
        if (!Bots.IsBot(listing.sell_player_id.id))
            player.Server.Player(listing.sell_player_id.id).State.auction_sell_list.Find(l => l.guid == guid.ul)!.status = cs_auction_sell_goods_status.bought;
        return player.Grant(Goods(listing));
    }

    [HandlesRequest(cs_request_type.auction_sell_cancel, MayRefuse = "it may have been sold meanwhile")]
    static cs_rewards Withdraw(Player player, cs_ulong guid) => player.Grant(Goods(Remove(player, guid.ul, cs_auction_sell_goods_status.sell)));

    [HandlesRequest(cs_request_type.auction_get_time_out_goods)]
    static cs_rewards TakeBack(Player player, cs_ulong guid) => player.Grant(Goods(Remove(player, guid.ul, cs_auction_sell_goods_status.time_out)));

    [HandlesRequest(cs_request_type.auction_sell_resubmit, MayRefuse = "sent without a client-side check")]
    static void Resubmit(Player player, cs_ulong guid) => AddListing(player, Remove(player, guid.ul, cs_auction_sell_goods_status.time_out));

    [HandlesRequest(cs_request_type.auction_get_diamond)]
    static cs_rewards Collect(Player player, cs_ulong guid)
    {
        var sold = new AuctionSellState(player.Model(), Remove(player, guid.ul, cs_auction_sell_goods_status.bought));
        return player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.diamond_real, sold.Proceeds));
    }

    /// <summary>Takes one of the player's own listings out of the auction house; refuses when it is in another state.</summary>
    static cs_auction_sell Remove(Player player, ulong guid, cs_auction_sell_goods_status status)
    {
        var listing = player.State.auction_sell_list.Find(l => l.guid == guid);
        Refusal.If(listing is null || new AuctionSellState(player.Model(), listing).Status != status, cs_error.auction_invalid);
        player.State.auction_sell_list.Remove(listing);
        AuctionMarket.Of(player.Server).Listings.RemoveAll(l => l.guid == guid);
        return listing;
    }

    static cs_rewards Goods(cs_auction_sell listing) => listing.sell_type is cs_auction_sell_type.hero
        ? new() { heros = [listing.sell_hero] }
        : new() { items = [new() { id = listing.sell_item_id, count = listing.sell_cnt }] };

    /// <summary>The bots' purchases are processed first, so a fair listing sells even if the server was off for its whole duration.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void EndListings(Player player)
    {
        foreach (var listing in player.State.auction_sell_list.Where(l => l.status is cs_auction_sell_goods_status.sell))
        {
            if (AuctionBots.HaveBought(player.Server, listing)) listing.status = cs_auction_sell_goods_status.bought;
            else if (player.IsOver(listing.timer)) listing.status = cs_auction_sell_goods_status.time_out;
            else continue;
            AuctionMarket.Of(player.Server).Listings.RemoveAll(l => l.guid == listing.guid);
        }
    }
}
