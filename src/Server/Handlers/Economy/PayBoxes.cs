namespace Banners.Server;

/// <summary>Chests that are opened for paid diamonds while their activity runs.</summary>
static class PayBoxes
{
    const int WinsShown = 20, MinAnnouncedRarity = 4, SecondsPerBotWin = 600;

    sealed class Wins
    {
        public List<cs_open_pay_box_msg> Latest = [];
        public uint BotsAddedAt;

        public cs_open_pay_box_msg Add(Player winner, g_rewards_groupedRandom_items prize)
        {
            cs_open_pay_box_msg win = new()
            {
                playerName = winner.Peek.State.player_info.name, itemId = (ushort)prize.reward_id, reward_type = prize.reward_type,
            };
            Latest.Add(win);
            if (Latest.Count > WinsShown) Latest.RemoveAt(0);
            return win;
        }
    }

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
            if (IsAnnounced(prize)) AnnounceWin(player, prize);
        }
        return new() { reward = RwdUtil.CombineCSRewards([.. won]), times = player.State.open_pay_box_times };
    }

    /// <summary>The count resets when its day ends.</summary>
    static cs_timer Period(Player player, PlayerState model) => model.open_pay_box_time > 0 ? player.State.open_pay_box_times.ts_timer : player.RestOfDay();

    static bool IsAnnounced(g_rewards_groupedRandom_items prize) => RwdUtil.GetRarity(prize.reward_type, (ushort)prize.reward_id) >= MinAnnouncedRarity;

    static void AnnounceWin(Player player, g_rewards_groupedRandom_items prize)
    {
        var win = player.Server.Memory<Wins>().Add(player, prize);
        // The winner has yet to open the chest.
        foreach (var other in player.Server.Online.Where(other => other != player)) other.Push(cs_s_push_type.open_pay_box_msg, win);
    }

    [HandlesRequest(cs_request_type.request_open_pay_msg)]
    static cs_open_pay_box_msg_list Latest(Player player)
    {
        AddBotWins(player.Server);
        return new() { msgL = player.Server.Memory<Wins>().Latest };
    }

    /// <summary>Makes up what bots have found since somebody last looked. Their own records are not touched.</summary>
    static void AddBotWins(GameServer server)
    {
        var wins = server.Memory<Wins>();
        var (tables, bots) = (server.Tables, server.Bots.All);
        int count = (int)Math.Min((server.Now - wins.BotsAddedAt) / SecondsPerBotWin, WinsShown);
        if (count == 0 || bots.Count == 0) return;
        wins.BotsAddedAt = server.Now;

        var chances = tables.g_rewards_groupedRandom_k.Values.Where(g => g.system_id == tables.g_open_pay_box_k[1].system_id)
            .ToDictionary(g => g.group_id, g => g.prob);
        var prizes = tables.g_rewards_groupedRandom_items_k.Values.Where(p => chances.ContainsKey(p.group_id) && IsAnnounced(p)).ToList();
        for (; count > 0; count--)
            wins.Add(bots[server.Random.Next(bots.Count)], Draws.PickWeighted(prizes, p => chances[p.group_id], server.Random)!);
    }
}
