namespace Banners.Server;

/// <summary>Real-money payments. The reported platform result is trusted: a public server must verify it with the platform.</summary>
static class Payments
{
    const int Day = 24 * 3600;

    sealed class OpenOrders
    {
        public Dictionary<ulong, cs_pay_request> Orders = [];
    }

    [HandlesRequest(cs_request_type.pay_request, MayRefuse = "the client does not check the product")]
    static cs_ulong Open(Player player, cs_pay_request order)
    {
        var tables = player.Server.Tables;
        Refusal.Unless(order.type is cs_pay_type.card ? tables.g_pay_card_k.ContainsKey(order.id) : tables.g_pay_diamond_real_k.ContainsKey(order.id));
        Refusal.If(order is { type: cs_pay_type.card, id: PayCardState.PerpetualCard } && player.State.is_buy_perpetual_card);
        ulong number = player.NewGuid();
        player.Data.Feature<OpenOrders>().Orders.Add(number, order);
        return new() { ul = number };
    }

    [HandlesRequest(cs_request_type.pay_check, MayRefuse = "only the server knows the orders")]
    static cs_rewards Finish(Player player, cs_pay_check check)
    {
        Refusal.Unless(player.Data.Feature<OpenOrders>().Orders.Remove(check.guid, out var order), cs_error.order_invalid);
        var rewards = player.Grant(order.type is cs_pay_type.card ? BuyCard(player, order.id) : BuyDiamonds(player, order.id));
        EarnBonuses(player);
        player.PushLast(cs_s_push_type.pay_finished, new cs_pay_finished { type = order.type, id = order.id, rewards = rewards });
        return rewards;
    }

    static cs_rewards BuyCard(Player player, byte id)
    {
        Refusal.If(id == PayCardState.PerpetualCard && player.State.is_buy_perpetual_card, cs_error.order_invalid);
        var card = player.Server.Tables.g_pay_card_k[id];
        player.ReceiveVipExperience(card.vip_exp);
        player.Track(TrackedAction.Payment, card.rwd_diamond_real);
        var month = player.State.month_timer;
        if (id == PayCardState.PerpetualCard) player.State.is_buy_perpetual_card = true;
        else if (player.IsOver(month)) player.State.month_timer = player.TimerFor(card.days * Day);
        else month.dur += (uint)(card.days * Day);
        return Diamonds(card.rwd_diamond_real);
    }

    /// <summary>The first purchase of a pack has a different bonus from later ones.</summary>
    static cs_rewards BuyDiamonds(Player player, byte id)
    {
        var pack = player.Server.Tables.g_pay_diamond_real_k[id];
        player.ReceiveVipExperience(pack.vip_exp);
        player.Track(TrackedAction.Payment, pack.diamond_real);
        bool isFirst = !player.State.pay_list.Exists(p => p.pay_id == id && p.is_pay);
        if (isFirst) player.State.pay_list.Add(new() { pay_id = id, is_pay = true });
        player.State.pay_diamond_real_num += pack.diamond_real;
        var (type, value) = isFirst ? (pack.extra_res_type, pack.extra_res_value) : (pack.rwd_res_type, pack.rwd_res_value);
        return RwdUtil.Combine(Diamonds(pack.diamond_real), RwdUtil.CleanupEmpty(new() { resources = [new() { type = type, value = type == 0 ? 0 : value }] }));
    }

    static cs_rewards Diamonds(uint count) => new() { resources = [new() { type = (byte)E_g_res_type.diamond_real, value = count }] };

    /// <summary>The first payment earns the first bonus, the next one the second.</summary>
    static void EarnBonuses(Player player)
    {
        var state = player.State;
        if (state.pay_rwd_status_first is cs_pay_rwd_status.none) state.pay_rwd_status_first = cs_pay_rwd_status.can_get;
        else if (state.pay_rwd_status_second is cs_pay_rwd_status.none) state.pay_rwd_status_second = cs_pay_rwd_status.can_get;
    }

    [HandlesRequest(cs_request_type.pay_first_rwd)]
    static void TakeBonus(Player player, cs_pay_rwd_request which)
    {
        Refusal.Unless(Enum.IsDefined(which.type) && player.Model().PayRwdGetCan(which.type) is PlayerState.E_PayRwdGetCan.OK);
        bool isFirst = which.type is cs_pay_rwd_type.first;
        player.Grant(RwdUtil.RwdId2CSRwds((uint)player.Setting(isFirst ? E_g_global_var.payRwd_first_rewards_id : E_g_global_var.payRwd_second_rewards_id)));
        if (isFirst) player.State.pay_rwd_status_first = cs_pay_rwd_status.got;
        else player.State.pay_rwd_status_second = cs_pay_rwd_status.got;
    }

    [HandlesRequest(cs_request_type.pay_card_daily_rwd)]
    static void TakeCardReward(Player player, cs_uint8 card)
    {
        var cards = player.Model().payCardState;
        Refusal.Unless(cards.canGetDailyRwd(card.value));
        player.Grant(RwdUtil.RwdId2CSRwds(player.Server.Tables.g_pay_card_k[card.value].daily_reward_id));
        if (card.value == PayCardState.MonthCard) player.TakenToday.month_card_refresh = 1;
        else player.TakenToday.perpetual_card_refresh = 1;
    }
}
