/*
 * Puts boss loot up for sale, first in one alliance and then to the world, and settles bids and
 * purchases. Offer fills the alliance's list, Close delivers the lots with a bidder and moves the
 * rest to the world list, and CloseWorldLots ends them there. Buy works on either list, which
 * RequireOpenLots picks after checking access. In a lot, Bidder 0 means that no bid stands, and
 * Goods.bid_price is the opening price until a bid replaces it.
 */
namespace Banners.Server;

/// <summary>
/// Boss loot is auctioned in the alliance, whose funds get the price; unsold lots pass to the world auction. A bid is paid immediately and mailed back when it
/// is outbid, in the same commit, so a crash neither creates nor loses diamonds.
/// </summary>
static class SpoilsAuction
{
    const E_g_res_type Currency = E_g_res_type.diamond_real;
    const int LotsPerBoss = 2, MaxLots = 30, AllianceSeconds = 30 * 60, WorldSeconds = 24 * 3600;
    const float OpeningBidRatio = 0.4f;

    sealed class WorldSpoils
    {
        public List<SpoilsLot> Lots = [];
    }

    public static List<SpoilsLot> WorldLots(GameServer server) => server.Store.Get<WorldSpoils>("world-spoils").Lots;

    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost) => Reopen(WorldLots(server), isLost);

    /// <summary>Others may bid again where a lost player has the highest bid.</summary>
    public static void Reopen(List<SpoilsLot> lots, Predicate<uint> isLost)
    {
        // The bid price stays, so the next bid must still beat it, and with Bidder 0 nobody is
        // mailed a refund.
        foreach (var lot in lots.Where(lot => isLost(lot.Bidder))) lot.Bidder = 0;
    }

    public static void Offer(Player finder, AllianceData alliance, g_alliance_boss_type boss)
    {
        float coefficient = TableUtil.GetGlobalVarFloat(E_g_global_var.alliance_boss_auction_goods_coef);
        for (int i = 0; i < LotsPerBoss && alliance.Spoils.Count < MaxLots; i++)
        {
            var entry = Draws.From(finder, boss.system_id);
            // The floor of 2 leaves room for a bid: the opening price is then 0.8, cut to 0, and a
            // bid of 1 fits between. With a fixed price of 1 none would.
            uint price = (uint)Math.Max(entry.need_res_value * coefficient, 2);
            // The alliance's id fills the upper 32 bits of the lot's id, which keeps lots of
            // different alliances distinct in the world list.
            alliance.Spoils.Add(new()
            {
                Goods = new()
                {
                    id = (ulong)alliance.Id << 32 | ++alliance.LastGuid, reward_type = entry.reward_type,
                    reward_id = entry.reward_id, reward_num = entry.reward_num,
                    fix_price = price, bid_price = (uint)(price * OpeningBidRatio), can_bid = true, timer = finder.TimerFor(AllianceSeconds),
                },
            });
        }
    }

    /// <summary>Ends these lots of the alliance's auction.</summary>
    public static void Close(GameServer server, AllianceData alliance, Predicate<SpoilsLot> isOver)
    {
        // FindAll returns a new list, so the loop may remove from Spoils.
        foreach (var lot in alliance.Spoils.FindAll(isOver))
        {
            alliance.Spoils.Remove(lot);
            if (lot.Bidder != 0)
            {
                Deliver(server, lot);
                CreditSale(server, alliance, lot.Goods.bid_price);
                continue;
            }
            alliance.AddLog(server, E_g_alliance_log_type.auction_failure);
            lot.Goods.timer = new() { ts = server.Now, dur = WorldSeconds };
            // If the world list already holds 30 lots, the unsold one is dropped.
            if (WorldLots(server) is { Count: < MaxLots } world) world.Add(lot);
        }
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void CloseWorldLots(Player player)
    {
        var lots = WorldLots(player.Server);
        // Winners must be served before the removal below, which takes expired lots with and
        // without a bidder. No alliance is credited for a world sale.
        foreach (var lot in lots.Where(l => l.Bidder != 0 && player.IsOver(l.Goods.timer))) Deliver(player.Server, lot);
        lots.RemoveAll(l => player.IsOver(l.Goods.timer));
    }

    /// <summary>
    /// The bid was paid when it was made, so only the goods are sent. Spending is counted here and
    /// not at bidding, since an outbid player gets his diamonds back. Removing the lot is left to
    /// the caller.
    /// </summary>
    static void Deliver(GameServer server, SpoilsLot lot)
    {
        var winner = server.Player(lot.Bidder);
        winner.Track(TrackedAction.DiamondsSpent, lot.Goods.bid_price);
        AllianceMail.Send(winner, E_g_mail_type.alliance_boss_auction, "alliance_lot_won", Contents(lot), $"{lot.Goods.bid_price}");
    }

    static cs_rewards Contents(SpoilsLot lot) => RwdUtil.RwdInfo2CSRwds(lot.Goods.reward_type, lot.Goods.reward_id, lot.Goods.reward_num);

    static void CreditSale(GameServer server, AllianceData alliance, uint price)
    {
        alliance.AddFunds(price);
        alliance.AddLog(server, E_g_alliance_log_type.auction_success);
    }

    /// <summary>The lots of an auction that is open to the player; the alliance is null for the world's.</summary>
    static (List<SpoilsLot> Lots, AllianceData? Alliance) RequireOpenLots(Player player, cs_alliance_boss_auction_type type)
    {
        if (type is cs_alliance_boss_auction_type.alliance)
        {
            var alliance = Membership.Require(player);
            Refusal.If(alliance.State.info.funds < 0);
            return (alliance.Spoils, alliance);
        }
        var model = player.Model();
        Refusal.Unless(type is cs_alliance_boss_auction_type.world && model.allianceBossAuctionState.isOpenWorld);
        Refusal.Unless(model.FuncIsOpen(E_g_function.worldAuction), cs_error.function_not_open);
        // Expired lots are settled first, so that they are neither listed nor sold.
        CloseWorldLots(player);
        return (WorldLots(player.Server), null);
    }

    [HandlesRequest(cs_request_type.alliance_boss_auction_goods)]
    static cs_alliance_boss_auction_goods_list List(Player player, cs_alliance_boss_auction_goods_get order) => new()
    {
        list = RequireOpenLots(player, order.type).Lots.ConvertAll(lot =>
        {
            // Whose lot it is depends on who asks, so the flag is set on a copy and not on the
            // shared lot.
            var goods = StateChanges.Copy(lot.Goods);
            goods.is_mine = lot.Bidder == player.Id;
            return goods;
        }),
    };

    [HandlesRequest(cs_request_type.alliance_boss_auction_buy, MayRefuse = "the lot may be sold or outbid since the list was fetched")]
    static cs_alliance_boss_auction_buy_resp Buy(Player player, cs_alliance_boss_auction_buy order)
    {
        var (lots, alliance) = RequireOpenLots(player, order.type);
        var lot = lots.Find(l => l.Goods.id == order.id);
        Refusal.If(lot is null, cs_error.alliance_boss_auction_goods_not_exist);
        var goods = lot.Goods;
        bool isBid = order.buy_type is cs_alliance_boss_auction_buy_type.bid;
        // With a standing price of 40 and a fixed price of 100, bids from 41 to 99 pass. The
        // highest bidder can't raise his own bid, but he can buy the lot.
        Refusal.Unless(isBid
            ? order.price > goods.bid_price && order.price < goods.fix_price && lot.Bidder != player.Id
            : order.buy_type is cs_alliance_boss_auction_buy_type.fix);

        // Who has the highest bid and buys the lot pays only the rest. If he has been outbid since he saw that price, he is not charged the whole one unasked.
        bool isOwnLot = lot.Bidder == player.Id;
        long price = isBid ? order.price : goods.fix_price;
        // If he holds the bid at 60 on a lot fixed at 100, 40 is due. Once outbid he owes 100, and
        // an order naming 40 is refused.
        long due = isOwnLot ? price - goods.bid_price : price;
        Refusal.If(due > order.price);
        player.Deposit(Currency, due);
        if (!isBid) player.Track(TrackedAction.DiamondsSpent, price);
        // The refund must be sent before bid_price is overwritten below, while it still holds what
        // the previous bidder paid.
        if (lot.Bidder != 0 && !isOwnLot)
            AllianceMail.Send(player.Server.Player(lot.Bidder), E_g_mail_type.alliance_boss_auction, "alliance_bid_back",
                AllianceMail.Resource(Currency, goods.bid_price));
        if (isBid)
        {
            lot.Bidder = player.Id;
            goods.bid_price = order.price;
            return new() { cur_bid_price = goods.bid_price };
        }
        lots.Remove(lot);
        // The funds get the full fixed price even if the buyer paid only the rest, because his
        // earlier bid was not credited when he made it.
        if (alliance is not null) CreditSale(player.Server, alliance, goods.fix_price);
        return new() { rewards = player.Grant(Contents(lot)), cur_bid_price = goods.fix_price };
    }
}
