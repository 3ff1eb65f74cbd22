namespace Banners.Server;

/// <summary>The activities that reward payments. Clients know all their rewards from the login on, for a start names no new ones.</summary>
static class PaymentActivities
{
    [At(Moment.Login)]
    static void List(Player player)
    {
        var (state, tables) = (player.State, player.Server.Tables);
        foreach (uint id in tables.g_activity_accumulate_pay_award_k.Keys)
            if (!state.activity_accumulate_pay_reward.Exists(r => r.id == id)) state.activity_accumulate_pay_reward.Add(new() { id = id });
        foreach (uint id in tables.g_activity_loop_accumulate_pay_award_k.Keys)
            if (!state.activity_loop_accumulate_pay_reward.Exists(r => r.id == id)) state.activity_loop_accumulate_pay_reward.Add(new() { id = id });
    }
}
