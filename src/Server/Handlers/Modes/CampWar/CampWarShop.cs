namespace Banners.Server;

/// <summary>The camp war's store. The goods change each day, or sooner for a price.</summary>
static class CampWarShop
{
    /// <summary>Not every minute: an open store asks for the new goods itself, and would pay if they were there already.</summary>
    [On(PlayerEvent.Login)]
    static void RestockDaily(Player player)
    {
        if (!player.IsBot && player.IsOver(player.State.jueZhan_shops.timer)) Restock(player);
    }

    static void Restock(Player player) => player.State.jueZhan_shops = new()
    {
        timer = player.RestOfDay(),
        shops = ShopGoods.Roll(player, E_g_global_var.jueZhan_shop_refresh_group_id, E_g_global_var.jueZhan_shop_item_count).ConvertAll(g => new cs_jueZhan_shop
        {
            guid = player.NewGuid(), reward_type = g.reward_type, reward_id = g.reward_id, reward_num = g.reward_num,
            need_res_type = g.need_res_type, need_res_num = g.need_res_value,
        }),
    };

    [HandlesRequest(cs_request_type.jueZhan_shop_refresh)]
    static void Refresh(Player player)
    {
        var shop = player.Model().jueZhanShopState;
        if (!ShopGoods.IsRestockDue(player, player.State.jueZhan_shops.timer))
        {
            Refusal.If(shop.canRefreshShop is ShopRefreshError.NotEnoughTimes);
            ShopGoods.PayRefresh(player, shop.needItem, shop.need_res_type, shop.need_res_num);
            player.Today.jueZhan_shop_refersh_times++;
        }
        Restock(player);
    }

    [HandlesRequest(cs_request_type.jueZhan_buy_item)]
    static void Buy(Player player, cs_ulong guid)
    {
        var good = player.Model().jueZhanShopState.shopItems.Find(i => i.guid == guid.ul);
        Refusal.Unless(good?.canBuyItem is ShopItemCanBuy.Ok);
        player.Pay(good.need_res_type, good.need_res_num);
        player.Grant(good.csRewards);
        player.State.jueZhan_shops.shops.Find(i => i.guid == guid.ul)!.is_buy = true;
    }
}
