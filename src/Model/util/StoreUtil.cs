namespace Banners;

/// <summary>What a paid refresh of a shop costs: one refresh item, or a resource whose price grows with each use of the day.</summary>
public static class StoreUtil
{
    public static ItemNeed RefShopItemNeed(PlayerState ps) =>
        new(ps, (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_item_id), 1);

    /// <param name="useDiamondReal">Paid diamonds may substitute for diamonds.</param>
    public static ShopRefreshError CanRefresh(PlayerState ps, byte times, byte max, E_g_res_type type, bool useDiamondReal = false) =>
        times >= max ? ShopRefreshError.NotEnoughTimes
        : RefShopItemNeed(ps).meet || ps.isEnoughResource(type, RefShopNeedResNum(times), useDiamondReal) ? ShopRefreshError.OK
        : ShopRefreshError.NotEnoughResource;

    public static uint RefShopNeedResNum(byte times) =>
        (uint)(TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_res_num_base)
            + times * TableUtil.GetGlobalVarInt(E_g_global_var.shop_refresh_need_res_num_delta));
}
