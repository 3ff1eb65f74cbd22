namespace Banners.Server;

/// <summary>The tower's equipment store. Its purchase limits count by the day.</summary>
static class ClimbShop
{
    [HandlesRequest(cs_request_type.climb_shop_buy_item)]
    static void Buy(Player player, cs_uint16_double order)
    {
        Refusal.Unless(order is { value1: <= byte.MaxValue, value2: > 0 and <= byte.MaxValue });
        byte count = (byte)order.value2;
        var good = player.Model().climbShopState.shopItems.GetValueOrDefault((byte)order.value1);
        Refusal.Unless(good?.canBuyItem(count) is ShopItemCanBuy.Ok);
        player.Pay(good.need_res_type, (long)good.need_res_num * count);
        player.Grant(RwdUtil.RwdInfo2CSRwds(good.reward_type, good.reward_id, good.reward_num * count));
        player.Track(TrackedAction.EquipShopPurchase, count);
        if (good.maxTimes == 0) return;
        byte bought = (byte)(good.maxTimes - good.surplusTimes + count);
        player.State.climb_shops.Put(new() { id = good.id, buyTimes = bought, timer = player.RestOfDay() }, g => g.id == good.id);
    }
}
