/*
 * Keeps the current stock of the recruit shop and its restock timer. When the timer has run out
 * getGoods asks for new stock, and refreshGoods asks for it earlier; either way the goods change
 * only when newRecruitShopItems is called. The count of refreshes used is read from PlayerState
 * and is not stored here.
 */
namespace Banners;

/// <summary>The recruit shop: restocks on a timer, or earlier with a paid refresh.</summary>
public sealed class RecruitShopState(PlayerState ps, cs_recruit_shop_items items)
{
    public Action eventUpdate = delegate { };

    public enum E_CanGetGoods { OK, NotTimeout }

    public List<RecruitShopItem> goods { get; private set; } = Goods(ps, items);
    public ServerTimer timer { get; private set; } = new(ps, items.timer);
    public bool isTimeout => timer.isTimeout;

    public E_g_res_type refreshNeedResType => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_res_type);
    public uint refreshNeedResValue => StoreUtil.RefShopNeedResNum(refreshTimes);
    public byte refreshTimes => ps.recruitRefreshTimesDaily;
    public byte maxRefreshTimes => GameMgr.inst.g_vip_k[ps.playerInfo.vip].recruit_shop_refresh_times;
    public ItemNeed needItem => StoreUtil.RefShopItemNeed(ps);

    public E_CanGetGoods canGetGoods => isTimeout ? E_CanGetGoods.OK : E_CanGetGoods.NotTimeout; // Nothing reads it.

    public void getGoods(Action<bool> cb) => GameMgr.inst.netRequestIf(isTimeout, cs_request_type.recruit_shop_goods_get, null, cb);

    public ShopRefreshError canRefresh => StoreUtil.CanRefresh(ps, refreshTimes, maxRefreshTimes, refreshNeedResType);

    /// <summary>
    /// Uses the same check as canRefresh but with an extra true, so the two can give different
    /// answers.
    /// </summary>
    public void refreshGoods(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(StoreUtil.CanRefresh(ps, refreshTimes, maxRefreshTimes, refreshNeedResType, true) is ShopRefreshError.OK,
            cs_request_type.recruit_shop_refresh, null, cb);

    /// <summary>
    /// Replaces the product objects, so references to the old goods go stale. List and timer are
    /// both set before the event, and listeners never see new goods with the old timer.
    /// </summary>
    public void newRecruitShopItems(cs_recruit_shop_items items)
    {
        goods = Goods(ps, items);
        timer = new ServerTimer(ps, items.timer);
        eventUpdate();
    }

    /// <summary>
    /// The product raises its own events first, then the shop raises eventUpdate, even if no
    /// product has that guid.
    /// </summary>
    public void update(cs_recruit_shop_item s)
    {
        goods.Find(g => g.guid == s.guid)?.update(s);
        eventUpdate();
    }

    static List<RecruitShopItem> Goods(PlayerState ps, cs_recruit_shop_items items) => items.items.ConvertAll(i => new RecruitShopItem(ps, i));
}
