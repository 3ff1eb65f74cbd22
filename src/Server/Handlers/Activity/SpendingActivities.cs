namespace Banners.Server;

/// <summary>The rewards for diamonds spent in the period, and in one day.</summary>
static class SpendingActivities
{
    /// <summary>Diamonds that were given back after they had counted. As many of the next ones don't count, or the same ones could earn every reward.</summary>
    sealed class ReturnedDiamonds
    {
        public uint Left;
    }

    [OnTrackedAction]
    static void Count(Player player, TrackedAction action, uint amount)
    {
        if (action is not (TrackedAction.DiamondsSpent or TrackedAction.DiamondsReturned)) return;
        var returned = player.Data.Feature<ReturnedDiamonds>();
        if (action is TrackedAction.DiamondsReturned)
        {
            returned.Left = Sum(returned.Left, amount);
            return;
        }
        uint old = Math.Min(returned.Left, amount);
        returned.Left -= old;
        amount -= old;
        if (amount == 0) return;
        if (Calendar.Running(player.Server, E_g_activity_type.consume) is { } period)
        {
            var total = player.State.activity_consume;
            total.acc_consume = Sum(period.Contains(total.ts) ? total.acc_consume : 0, amount);
            total.ts = player.Server.Now;
        }
        if (Calendar.Running(player.Server, E_g_activity_type.consumeDaily) is not null)
        {
            var today = player.State.activity_consumeDaily.acc_info;
            today.acc_consume = Sum(player.IsOver(today.timer) ? 0 : today.acc_consume, amount);
            today.timer = player.RestOfDay();
        }
    }

    static uint Sum(uint a, uint b) => (uint)Math.Min((ulong)a + b, uint.MaxValue);

    [HandlesRequest(cs_request_type.consume_activity_get_reward, Needs = E_g_function.activity_bonus, MayRefuse = "the client leaves the sum to the server")]
    static cs_rewards Claim(Player player, cs_uint32 id)
    {
        Calendar.RequirePeriod(player, E_g_activity_type.consume);
        var tier = player.Model().ConsumeActivity.Rewards.GetValueOrDefault(id.value);
        Refusal.If(tier is null);
        Refusal.If(tier.IsGet, cs_error.login_activite_already_get);
        // A client offers only what its sum has reached, so that sum belongs to a period that has just ended.
        Refusal.Unless(tier.CanGet, cs_error.activity_already_end);
        player.State.activity_consume.rewards.Put(new() { id = id.value, ts = player.Server.Now }, r => r.id == id.value);
        return player.Grant(tier.Rewards);
    }

    [HandlesRequest(cs_request_type.activity_consumeDaily_get_rewards, Needs = E_g_function.activity_bonus)]
    static cs_rewards ClaimDaily(Player player, cs_uint16 id)
    {
        Calendar.RequirePeriod(player, E_g_activity_type.consumeDaily);
        var tier = player.Model().activityConsumeDailyState.rewards.Find(r => r.id == id.value);
        Refusal.Unless(tier is { CanGet: true });
        player.State.activity_consumeDaily.got_rewards.Put(new() { id = id.value, timer = player.RestOfDay() }, r => r.id == id.value);
        return player.Grant(tier.Rewards);
    }
}
