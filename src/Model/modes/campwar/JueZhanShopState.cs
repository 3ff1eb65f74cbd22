/*
 * Mirrors the camp war's shop from server records: a list of goods and a refresh timer, replaced
 * together by a full update, while an update of one item changes it in place. Refreshing and
 * buying are checked against the player's state first, and the outcome goes to netRequestIf with
 * the request. Neither request changes the shop here; new values come in through the update
 * methods.
 */
namespace Banners;

/// <summary>The camp war's shop.</summary>
public sealed class JueZhanShopState
{
    readonly PlayerState ps_;

    public Action eventShopItemsUpdate = delegate { };

    public JueZhanShopState(PlayerState ps, cs_jueZhan_shops shops)
    {
        ps_ = ps;
        // Needs ps_ set first, since the items and the timer are built with it.
        shopItemsUpdate(shops);
    }

    public List<JueZhanShopItemState> shopItems { get; private set; }

    /// <summary>Once it has run out, a refresh is free.</summary>
    public ServerTimer timer { get; private set; }

    public byte MaxRefTimes => GameMgr.inst.g_vip_k[ps_.playerInfo.vip].jueZhan_shop_refresh_times;
    public byte CurRefTimes => ps_.refreshJueZhanShopTimes;
    public E_g_res_type need_res_type => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_res_type);
    public uint need_res_num => StoreUtil.RefShopNeedResNum(CurRefTimes);
    public ItemNeed needItem => StoreUtil.RefShopItemNeed(ps_);
    public ShopRefreshError canRefreshShop => CanRefresh(useDiamondReal: false);

    /// <summary>
    /// An expired timer decides alone, so neither the count of refreshes nor the price is looked at
    /// then.
    /// </summary>
    ShopRefreshError CanRefresh(bool useDiamondReal) =>
        timer.isTimeout ? ShopRefreshError.OK : StoreUtil.CanRefresh(ps_, CurRefTimes, MaxRefTimes, need_res_type, useDiamondReal);

    /// <summary>
    /// Checks anew with useDiamondReal true, so the outcome need not match canRefreshShop, which
    /// passes false.
    /// </summary>
    public void RefreshShop(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(CanRefresh(useDiamondReal: true) is ShopRefreshError.OK, cs_request_type.jueZhan_shop_refresh, null, cb);

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(shopItems), nameof(timer))]
    public void shopItemsUpdate(cs_jueZhan_shops s)
    {
        // These are new objects, even for goods that were there before. Whoever listens to an old
        // item's eventUpdate must subscribe again when eventShopItemsUpdate comes.
        shopItems = s.shops.ConvertAll(good => new JueZhanShopItemState(ps_, good));
        timer = new(ps_, s.timer);
        eventShopItemsUpdate();
    }

    /// <summary>
    /// Keeps the item object and its listeners. A guid that isn't in the list is ignored.
    /// </summary>
    public void shopItemUpdate(cs_jueZhan_shop s) => shopItems.Find(i => i.guid == s.guid)?.update(s);
}

public sealed class JueZhanShopItemState(PlayerState ps, cs_jueZhan_shop s)
{
    public Action<JueZhanShopItemState> eventUpdate = delegate { };

    public ulong guid => s.guid;
    public E_g_reward_type reward_type => (E_g_reward_type)s.reward_type;
    public uint reward_id => s.reward_id;
    public uint reward_num => s.reward_num;
    public E_g_res_type need_res_type => (E_g_res_type)s.need_res_type;
    public uint need_res_num => s.need_res_num;
    public bool is_buy => s.is_buy;
    public cs_rewards csRewards => RwdUtil.RwdInfo2CSRwds(s.reward_type, reward_id, reward_num);

    /// <summary>
    /// A bought item says AlreadyBought even when the player couldn't afford it, because that test
    /// comes first.
    /// </summary>
    public ShopItemCanBuy canBuyItem =>
        is_buy ? ShopItemCanBuy.AlreadyBought : ps.isEnoughResource(need_res_type, need_res_num, false) ? ShopItemCanBuy.Ok : ShopItemCanBuy.NotEnoughResources;

    public void BuyItem(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBuyItem is ShopItemCanBuy.Ok, cs_request_type.jueZhan_buy_item, new cs_ulong { ul = guid }, cb);

    public void update(cs_jueZhan_shop record)
    {
        // The properties read through this record, so it must be replaced before the listeners are
        // called.
        s = record;
        eventUpdate(this);
    }
}
