namespace Banners;

/// <summary>One listing of the auction house: a hero or a stack of items, priced in paid diamonds.</summary>
public sealed class AuctionSellState(PlayerState ps, cs_auction_sell s)
{
    public Action OnStatusUpdate = delegate { };

    public enum E_CanBuy { none, isMineItem, notSellGoods, notEnoughDiamond, alreadyMaxItemCell, serverOK, serverError, UnlockAuction }

    /// <summary>Withdrawing is allowed on <c>none</c>, which is not the first member.</summary>
    public enum E_CanCancel { notSellGoods, notMineGoods, alreadyMaxItemCell, none, serverOK, serverError, UnlockAuction }
    public enum E_CanGetTimeOutGoods { OK, NotTimeOut, AlreadyItemCellCntMax }
    public enum E_CanGetDiamond { OK, NotBoughtStatus, AlreadyMaxDiamond }

    public ulong SellGuid => s.guid;
    public cs_auction_sell_type SellType => s.sell_type;
    public ushort SellItemId => s.sell_item_id;
    public uint SellCount => s.sell_cnt;
    public uint SinglePrice => s.single_price;
    public string SellerName => s.sell_player_id.name;
    public bool NeedExtra => s.need_extra == 1;
    public bool IsMineSell => s.sell_player_id.id == ps.playerId;
    public HeroState SellHero => field ??= new HeroState(s.sell_hero, ps);
    public ServerTimer timer { get; } = new(ps, s.timer);
    public uint RemainTime => (uint)timer.remain;

    /// <summary>Saturates, so that a huge listing can never look cheap.</summary>
    public uint TotalPrice => (uint)Math.Min((ulong)SellCount * SinglePrice, uint.MaxValue);

    /// <summary>The part of a locked hero's price that the seller does not get.</summary>
    public uint Surcharge => NeedExtra ? Math.Min(GameMgr.inst.g_hero_k[s.sell_hero.id].auction_lockHero_extra, TotalPrice) : 0;

    public uint Tax => AuctionState.TaxOn(TotalPrice - Surcharge);
    public uint Proceeds => TotalPrice - Surcharge - Tax;

    /// <summary>A listing whose time is up reads as expired before the server says so.</summary>
    public cs_auction_sell_goods_status Status =>
        s.status is cs_auction_sell_goods_status.sell && timer.isTimeout ? cs_auction_sell_goods_status.time_out : s.status;

    bool IsOnSale => Status is cs_auction_sell_goods_status.sell;
    cs_ulong Id => new() { ul = SellGuid };

    public E_CanBuy CanBuy() =>
        !IsOnSale ? E_CanBuy.notSellGoods
        : ps.diamondReal < TotalPrice ? E_CanBuy.notEnoughDiamond
        : IsMineSell ? E_CanBuy.isMineItem
        : ps.FuncIsOpen(E_g_function.auction) ? E_CanBuy.none
        : E_CanBuy.UnlockAuction;

    public void Buy(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf<cs_rewards>(CanBuy() is E_CanBuy.none, cs_request_type.auction_sell_pay, Id, (error, rewards) =>
        {
            ps.AuctionState.OnSellListUpdate();
            cb(error, rewards);
        });

    public E_CanCancel CanCancel() =>
        !IsOnSale ? E_CanCancel.notSellGoods
        : !IsMineSell ? E_CanCancel.notMineGoods
        : ps.FuncIsOpen(E_g_function.auction) ? E_CanCancel.none
        : E_CanCancel.UnlockAuction;

    public void Revoke(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanCancel() is E_CanCancel.none, cs_request_type.auction_sell_cancel, Id, cb);

    /// <summary>Goods that were sold never come back, however long the seller waits to collect.</summary>
    public E_CanGetTimeOutGoods CanGetTimeOutGoods() =>
        Status is cs_auction_sell_goods_status.time_out ? E_CanGetTimeOutGoods.OK : E_CanGetTimeOutGoods.NotTimeOut;

    public void ReveiveTimeOutGoods(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGetTimeOutGoods() is E_CanGetTimeOutGoods.OK, cs_request_type.auction_get_time_out_goods, Id, cb);

    public E_CanGetDiamond CanGetDiamond() => Status is cs_auction_sell_goods_status.bought ? E_CanGetDiamond.OK : E_CanGetDiamond.NotBoughtStatus;

    public void GetReward(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGetDiamond() is E_CanGetDiamond.OK, cs_request_type.auction_get_diamond, Id, cb);

    public void ReSubmit(Action<bool> cb) => GameMgr.inst.netRequest(cs_request_type.auction_sell_resubmit, Id, cb); // Nothing calls it.

    public void updateGoods(cs_auction_sell record, bool triggerEvent)
    {
        s = record;
        if (triggerEvent) OnStatusUpdate();
    }
}
