/*
 * Keeps the mystic shop's goods, its closing timer and the count of paid refreshes. The goods and
 * timer are fixed at construction, and later messages change single items or the refresh count.
 * Prices and refresh checks are delegated to StoreUtil, with the limit taken from the player's VIP
 * row.
 */
namespace Banners;

/// <summary>A limited-time shop with random goods chosen by the server.</summary>
public sealed class MysticShopState(PlayerState ps, cs_mystic_shop_items s, byte times)
{
    [Transient("announced once a session")]
    bool isNewShop_;

    public Action EvtMysticShopTimesUpdate = delegate { };

    public ServerTimer timer { get; } = new(ps, s.timer);
    public List<MysticShopItem> items { get; } = s.items.ConvertAll(i => new MysticShopItem(i, ps));

    /// <summary>Paid refreshes used today.</summary>
    public byte RefreshTimesCurrent { get; private set; } = times;
    public byte RefreshTimesMax => GameMgr.inst.g_vip_k[ps.playerInfo.vip].mystic_shop_refresh_times;
    public E_g_res_type refreshNeedResType => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.mystic_shop_refresh_need_res_type);
    public uint refreshNeedRes => StoreUtil.RefShopNeedResNum(RefreshTimesCurrent);
    public ItemNeed needItem => StoreUtil.RefShopItemNeed(ps);

    public ShopRefreshError canRefresh => StoreUtil.CanRefresh(ps, RefreshTimesCurrent, RefreshTimesMax, refreshNeedResType);

    /// <summary>
    /// Passes an extra true to CanRefresh that canRefresh leaves out, so the request can be judged
    /// differently from what canRefresh reports.
    /// </summary>
    public void refresh(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(StoreUtil.CanRefresh(ps, RefreshTimesCurrent, RefreshTimesMax, refreshNeedResType, true) is ShopRefreshError.OK,
            cs_request_type.refresh_mystic_shop_items, null, cb);

    /// <summary>Whether a new shop should still be announced.</summary>
    public bool CheckCanOpenGuid => isNewShop_ && !timer.isTimeout;

    public void ResetMysticShop() => isNewShop_ = false;

    /// <summary>
    /// Starts the announcement, which CheckCanOpenGuid reports until ResetMysticShop is called or
    /// the timer runs out.
    /// </summary>
    public void SetMySticShopNewTag() => isNewShop_ = true;

    /// <summary>
    /// Matches by guid and updates the item in place, so references to it stay valid.
    /// </summary>
    public void update_mystic_shop_item(cs_mystic_shop_item item)
    {
        foreach (var held in items)
            if (held.guid == item.guid) held.update_state(item);
    }

    public void UpdateTimes(cs_uint8 times)
    {
        RefreshTimesCurrent = times.value;
        EvtMysticShopTimesUpdate();
    }
}
