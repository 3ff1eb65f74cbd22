namespace Banners.Server;

/// <summary>The stores whose goods never change, and the mall.</summary>
static class ShopAndMall
{
    [HandlesRequest(cs_request_type.shop_buy, MayRefuse = "sent without a client-side check")]
    static void Buy(Player player, cs_shop order)
    {
        var good = player.Model().shopStates.GetValueOrDefault(order.id)?.goods.GetValueOrDefault(order.goods_id);
        Refusal.Unless(good?.canBuy(order.goods_count) is true);
        player.Pay((E_g_res_type)good.need_res_type, (long)good.item_price * order.goods_count);
        player.Grant(RwdUtil.RwdInfo2CSRwds(good.reward_type, good.reward_id, TotalQuantity(good.reward_type, good.reward_num, order.goods_count)));
    }

    [HandlesRequest(cs_request_type.buy_mall_goods)]
    static void Buy(Player player, cs_mall_buy order) => BuyInMall(player, order.id, order.num);

    public static cs_rewards BuyInMall(Player player, byte id, uint count)
    {
        var good = player.Model().mallState.mall_goods.GetValueOrDefault(id);
        Refusal.Unless(good?.canBuyMallGoods(count) is MallItem.E_CanBuyMallGoods.OK);
        long price = (long)good.needResValue * count;
        player.Pay((E_g_res_type)good.needResType, price);
        if ((E_g_res_type)good.needResType is E_g_res_type.diamond or E_g_res_type.diamond_real) player.Track(TrackedAction.MallDiamondsSpent, price);
        if (good.rewardType == (byte)E_g_reward_type.resource && good.rewardId == (uint)E_g_res_type.money) player.Track(TrackedAction.CoinPurchase, count);
        if (good.isLimitTimes)
            player.State.mall_goods.Put(new() { mall_id = id, daily_times = (byte)(good.dailyTimes + count), timer = player.RestOfDay() },
                g => g.mall_id == id);
        return player.Grant(RwdUtil.RwdInfo2CSRwds(good.rewardType, good.rewardId, TotalQuantity(good.rewardType, good.rewardNum, count)));
    }

    /// <summary>Total quantity; for non-stackable goods it is limited to what a bag can hold.</summary>
    static uint TotalQuantity(byte type, uint unit, uint count)
    {
        const uint MaxPieces = 1000;
        ulong all = (ulong)unit * count;
        Refusal.If(all > ((E_g_reward_type)type is E_g_reward_type.item or E_g_reward_type.resource ? uint.MaxValue : MaxPieces));
        return (uint)all;
    }
}
