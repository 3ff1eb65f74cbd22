namespace Banners.Server;

/// <summary>A limited-time shop that appears at random after story battles.</summary>
static class MysticShop
{
    sealed class MysticShopVisits
    {
        public int BattlesSince;
        public DateTime Day;
    }

    /// <summary>Called for each story battle that was won or swept: the shop appears by chance, and at the latest after a fixed number.</summary>
    public static void TrySpawn(Player player)
    {
        if (!player.IsOver(player.State.mystic_shop_items.timer)) return;
        var visits = player.Data.Feature<MysticShopVisits>();
        float chance = player.Server.Tables.g_global_var_k.GetValueOrDefault((ushort)E_g_global_var.mystic_shop_new_story_prob)?.val_float ?? 0;
        if (++visits.BattlesSince < player.Setting(E_g_global_var.mystic_shop_guarantee, int.MaxValue) && player.Server.Random.NextDouble() >= chance) return;
        if (!player.Model().FuncIsOpen(E_g_function.store_mystic)) return;
        visits.BattlesSince = 0;
        player.State.mystic_shop_items = new() { timer = player.TimerFor(player.Setting(E_g_global_var.mystic_shop_dur)), items = Roll(player) };
    }

    static List<cs_mystic_shop_item> Roll(Player player) =>
        ShopGoods.Roll(player, E_g_global_var.rewards_system_id_mystic_shop, E_g_global_var.mystic_shop_goods_cnt).ConvertAll(g => new cs_mystic_shop_item
        {
            guid = player.NewGuid(), type = g.reward_type, id = g.reward_id, num = g.reward_num,
            need_res_type = g.need_res_type, need_res_value = g.need_res_value,
        });

    [HandlesRequest(cs_request_type.buy_mystic_shop_items, MayRefuse = "the shop may have closed")]
    static void Buy(Player player, cs_ulong guid)
    {
        var shop = player.Model().mysticShopState;
        var good = shop.items.Find(i => i.guid == guid.ul);
        Refusal.Unless(!shop.timer.isTimeout && good?.canBuy is MysticShopItem.E_CanBuy.OK);
        player.Pay((E_g_res_type)good.needResType, good.needResValue);
        player.Grant(good.reward);
        player.State.mystic_shop_items.items.Find(i => i.guid == guid.ul)!.status = cs_mystic_shop_item_status.sold;
    }

    [HandlesRequest(cs_request_type.refresh_mystic_shop_items, MayRefuse = "the shop may have closed")]
    static void Refresh(Player player)
    {
        var shop = player.Model().mysticShopState;
        Refusal.If(shop.timer.isTimeout || shop.canRefresh is ShopRefreshError.NotEnoughTimes);
        ShopGoods.PayRefresh(player, shop.needItem, shop.refreshNeedResType, shop.refreshNeedRes);
        player.State.mystic_shop_items.items = Roll(player);
        player.State.mystic_shop_times.value++;
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void BeginDay(Player player)
    {
        var visits = player.Data.Feature<MysticShopVisits>();
        if (visits.Day == player.Server.Today) return;
        visits.Day = player.Server.Today;
        player.State.mystic_shop_times.value = 0;
    }
}
