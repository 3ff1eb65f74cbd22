/*
 * Mirrors the alliance shop record held by the server. The constructor and each full record go
 * through the RefreshShop overload that takes a record, which replaces the goods and the timer and
 * then raises eventShoUpdate. UpdateShop instead changes one good in place and raises only that
 * good's eventUpdate. The methods that take a callback check the conditions locally and send a
 * request; they leave the goods untouched, so what is shown changes when a record is applied.
 */
using System.Diagnostics.CodeAnalysis;

namespace Banners;

/// <summary>The member's own store: each good is sold once, and all are replaced when the period ends or on a paid refresh.</summary>
public sealed partial class AllianceMemberData
{
    /// <summary>The goods were replaced, so references to them must be fetched again.</summary>
    public Action eventShoUpdate = delegate { };

    /// <summary>
    /// Keyed by guid. The dictionary itself lives as long as its owner and is only cleared and
    /// refilled, so a reference to it stays valid while its entries do not.
    /// </summary>
    public OrderedDictionary<ulong, AllianceMemberShop> shops { get; } = [];
    public ServerTimer shopRefTimer { get; private set; }

    public byte MaxRefTimes => GameMgr.inst.g_vip_k.RowOrEmpty(ps_.playerInfo.vip).alliance_shop_ref_times;
    public byte CurRefTimes => daily.shop_ref_times;
    public E_g_res_type refShopNeedResType => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_res_type);
    public uint refShopNeedResNum => StoreUtil.RefShopNeedResNum(CurRefTimes);
    public ItemNeed refShopNeedItem => StoreUtil.RefShopItemNeed(ps_);

    public ShopRefreshError canRefreshShop
    {
        get
        {
            // An elapsed period comes first, so neither the refresh limit, the price nor negative
            // alliance funds matter then. Otherwise the funds are checked last and reported only
            // when StoreUtil found no other reason.
            if (shopRefTimer.isTimeout) return ShopRefreshError.OK;
            var reason = StoreUtil.CanRefresh(ps_, CurRefTimes, MaxRefTimes, refShopNeedResType);
            return reason is ShopRefreshError.OK && !ps_.isAllianceSolvent ? ShopRefreshError.NotEnoughAllianceFunds : reason;
        }
    }

    /// <summary>Also sends when only paid diamonds cover the price: the store has asked the player by then.</summary>
    public void RefreshShop(Action<bool> cb) => GameMgr.inst.netRequestIf(
        canRefreshShop is ShopRefreshError.OK || ps_.isEnoughResource(refShopNeedResType, refShopNeedResNum, true),
        cs_request_type.alliance_shop_refresh, null, cb);

    /// <summary>
    /// The constructor relies on this call to set the timer; the attribute tells the compiler that
    /// it does.
    /// </summary>
    [MemberNotNull(nameof(shopRefTimer))]
    public void RefreshShop(cs_alliance_member_shops s)
    {
        shops.Clear();
        // If a guid comes twice, the first good is kept and no exception is thrown.
        foreach (var good in s.shops) shops.TryAdd(good.guid, new(ps_, good));
        shopRefTimer = new(ps_, s.timer);
        // Raised last, so that handlers find the new goods and the new timer together.
        eventShoUpdate();
    }

    public void UpdateShop(cs_alliance_member_shop s) => shops.GetValueOrDefault(s.guid)?.Update(s);
}

/// <summary>One good of the member's shop.</summary>
public sealed class AllianceMemberShop(PlayerState ps, cs_alliance_member_shop s)
{
    public Action<AllianceMemberShop> eventUpdate = delegate { };

    public ulong guid => s.guid;
    public E_g_reward_type reward_type => (E_g_reward_type)s.reward_type;
    public uint reward_id => s.reward_id;
    public uint reward_num => s.reward_num;
    public E_g_res_type need_res_type => (E_g_res_type)s.need_res_type;
    public uint need_res_num => s.need_res_num;
    public bool is_buy => s.is_buy;
    public cs_rewards csRewards => RwdUtil.RwdInfo2CSRwds(s.reward_type, reward_id, reward_num);

    /// <summary>
    /// The first failing check is the one reported: a good already bought gives AlreadyBought even
    /// if the player is also short of resources and the alliance funds are below 0.
    /// </summary>
    public ShopItemCanBuy canBuyItem =>
        is_buy ? ShopItemCanBuy.AlreadyBought
        : !ps.isEnoughResource(need_res_type, need_res_num) ? ShopItemCanBuy.NotEnoughResources
        : !ps.isAllianceSolvent ? ShopItemCanBuy.NotEnoughAllianceFunds
        : ShopItemCanBuy.Ok;

    public void BuyItem(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBuyItem is ShopItemCanBuy.Ok, cs_request_type.alliance_shop_buy, new cs_ulong { ul = guid }, cb);

    /// <summary>
    /// The record must carry the same guid, because the dictionary key is not recomputed;
    /// UpdateShop ensures this by looking the good up by that guid.
    /// </summary>
    public void Update(cs_alliance_member_shop record)
    {
        s = record;
        eventUpdate(this);
    }
}
