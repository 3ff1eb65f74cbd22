namespace Banners;

/// <summary>One lot of the boss loot auction, as of when the list was fetched. Prices are in paid diamonds.</summary>
public sealed class AllianceBossAuctionGoods(PlayerState ps, cs_alliance_boss_auction_type auction, cs_alliance_boss_auction_goods s)
{
    public enum E_CanBuy { OK, NotEnoughRes, AlreadyTimeout, NeedMore, NotOpenWorld, NotEnoughFunds, BidMax }

    public ulong id => s.id;
    public E_g_reward_type rewardType => (E_g_reward_type)s.reward_type;
    public uint rewardId => s.reward_id;
    public uint rewardNum => s.reward_num;
    public uint fixPrice => s.fix_price;
    public uint bidPrice => s.bid_price;

    /// <summary>What the fixed price still costs the player: his own bid is paid already.</summary>
    public uint fixCost => isMineBidMax ? fixPrice - bidPrice : fixPrice;

    public bool isMineBidMax => s.is_mine;
    public bool canBid => s.can_bid;
    public cs_alliance_boss_auction_type type => auction;
    public ServerTimer timer { get; } = new(ps, s.timer);
    public float coef => TableUtil.GetGlobalVarFloat(E_g_global_var.alliance_boss_auction_goods_coef); // Nothing reads it.

    static float Scale => TableUtil.GetGlobalVarFloat(E_g_global_var.alliance_auction_scale);

    /// <summary>One step above a price: by the auction's ratio in single precision, and at least by 1.</summary>
    public static uint stepUp(uint price) => Math.Max((uint)(price * (1 + Scale)), price + 1);

    /// <summary>One step below a price, down to 0.</summary>
    public static uint stepDown(uint price) => price == 0 ? 0 : Math.Min((uint)Math.Max(price * (1 - Scale), 0), price - 1);

    public E_CanBuy canBuy(cs_alliance_boss_auction_buy_type buyType, uint buyPrice)
    {
        bool isBid = buyType is cs_alliance_boss_auction_buy_type.bid;
        if (isBid && buyPrice <= bidPrice) return E_CanBuy.NeedMore;
        if (type is cs_alliance_boss_auction_type.alliance && timer.isTimeout) return E_CanBuy.AlreadyTimeout;
        if (type is cs_alliance_boss_auction_type.alliance && !ps.isAllianceSolvent) return E_CanBuy.NotEnoughFunds;
        if (type is cs_alliance_boss_auction_type.world && !ps.allianceBossAuctionState.isOpenWorld) return E_CanBuy.NotOpenWorld;
        if (!ps.isEnoughResource(E_g_res_type.diamond_real, isBid ? buyPrice : fixCost)) return E_CanBuy.NotEnoughRes;
        return isBid && isMineBidMax ? E_CanBuy.BidMax : E_CanBuy.OK;
    }

    public void buy(cs_alliance_boss_auction_buy_type buyType, uint buyPrice, Action<cs_error, cs_alliance_boss_auction_buy_resp?> cb) =>
        GameMgr.inst.netRequestIf(canBuy(buyType, buyPrice) is E_CanBuy.OK, cs_request_type.alliance_boss_auction_buy,
            new cs_alliance_boss_auction_buy { id = id, type = type, buy_type = buyType, price = buyPrice }, cb);
}
