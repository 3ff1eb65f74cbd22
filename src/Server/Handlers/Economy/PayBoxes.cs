namespace Banners.Server;

/// <summary>Chests that are opened for paid diamonds while their activity runs.</summary>
static class PayBoxes
{
    const int WinsShown = 20, MinAnnouncedRarity = 4;

    sealed class Wins : List<cs_open_pay_box_msg>;

    [HandlesRequest(cs_request_type.buy_open_pay_box, Needs = E_g_function.activity_bonus)]
    static cs_open_pay_box_result_value Open(Player player, cs_uint8 count)
    {
        Refusal.Unless(player.Server.Tables.g_open_pay_box_k.TryGetValue(count.value, out var order));
        var model = player.Model();
        Refusal.Unless(model.can_open_pay_box(count.value) is PlayerState.can_open_pay_box_.ok);
        if (!model.isFreePayBox(count.value)) player.Pay((E_g_res_type)order.resources_type, order.sum);
        player.State.open_pay_box_times = new() { times = (ushort)(model.open_pay_box_time + count.value), ts_timer = Period(player, model) };

        List<cs_rewards> won = [];
        for (int i = 0; i < count.value; i++)
        {
            var prize = Draws.From(player, order.system_id);
            won.Add(player.Grant(Draws.Reward(prize)));
            if (RwdUtil.GetRarity(prize.reward_type, (ushort)prize.reward_id) >= MinAnnouncedRarity) AnnounceWin(player, prize);
        }
        return new() { reward = RwdUtil.CombineCSRewards([.. won]), times = player.State.open_pay_box_times };
    }

    /// <summary>The count resets when its day ends.</summary>
    static cs_timer Period(Player player, PlayerState model) => model.open_pay_box_time > 0 ? player.State.open_pay_box_times.ts_timer : player.RestOfDay();

    static void AnnounceWin(Player player, g_rewards_groupedRandom_items prize)
    {
        cs_open_pay_box_msg win = new() { playerName = player.State.player_info.name, itemId = (ushort)prize.reward_id, reward_type = prize.reward_type };
        var wins = player.Server.Memory<Wins>();
        wins.Add(win);
        if (wins.Count > WinsShown) wins.RemoveAt(0);
        // The winner has yet to open the chest.
        foreach (var other in player.Server.Online.Where(other => other != player)) other.Push(cs_s_push_type.open_pay_box_msg, win);
    }

    [HandlesRequest(cs_request_type.request_open_pay_msg)]
    static cs_open_pay_box_msg_list Latest(Player player) => new() { msgL = player.Server.Memory<Wins>() };
}
