namespace Banners.Server;

/// <summary>Small bags with fixed contents and one random extra, each sold a few times a day.</summary>
static class GiftBags
{
    [HandlesRequest(cs_request_type.buy_micropayments_reward, Needs = E_g_function.activity_bonus)]
    static cs_micropayment_buy_result Buy(Player player, cs_uint8 bag)
    {
        Calendar.RequirePeriod(player, E_g_activity_type.micropayments);
        var bags = player.Model().MicropaymentsActivity;
        Refusal.Unless(bags.can_buy_reward(bag.value) is MicropaymentsActivityState.can_buy_reward_type.ok);
        var offer = bags.Offer(bag.value)!;
        player.Pay((E_g_res_type)offer.resources_type, offer.sum);

        var counters = player.State.activity_micropayments_list.times_list;
        int boughtToday = counters.Find(c => c.type == bag.value && !player.IsOver(c.ts_timer))?.buy_time ?? 0;
        cs_micropayments counter = new() { type = bag.value, buy_time = (byte)(boughtToday + 1), ts_timer = player.RestOfDay() };
        counters.Put(counter, c => c.type == bag.value);
        var contents = RwdUtil.CombineCSRewards(RwdUtil.RwdId2CSRwds(offer.reward_id), Draws.Reward(Draws.From(player, offer.system_id)));
        return new() { reward = player.Grant(contents), index = counter };
    }
}
