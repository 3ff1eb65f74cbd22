using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// The wheel of fortune. A list holds prizes of four grades; each is won once, with the weight of its grade's group. Every draw adds luck; a full gauge wins
/// the best prize, which empties it.
/// </summary>
static class LuckyWheel
{
    const string Document = "lucky-wheel";

    static readonly (E_g_global_var Group, E_g_global_var Count)[] grades_ =
    [
        (lucky_round_best_group_id, lucky_round_best_number), (lucky_round_high_group_id, lucky_round_high_number),
        (lucky_round_common_group_id, lucky_round_common_number), (lucky_round_low_group_id, lucky_round_low_number),
    ];

    sealed class WheelWinners
    {
        public uint LastWin;
        public List<cs_activity_lucky_round_lucky_rank> Latest = [];
    }

    /// <summary>The group of each prize on the player's list, by the prize's id.</summary>
    sealed class WheelPrizes
    {
        public uint LastId;
        public Dictionary<uint, int> Groups = [];
    }

    [On(PlayerEvent.Login)]
    static void Prepare(Player player)
    {
        if (!player.IsBot && Calendar.Running(player.Server, E_g_activity_type.lucky_round) is not null) State(player);
    }

    /// <summary>No push carries the stamp or the countdown, so a list is renewed by time only here and at the login.</summary>
    [HandlesRequest(cs_request_type.activity_lucky_round_get_state, MayRefuse = "the client asks without looking at the calendar")]
    static cs_activity_lucky_round State(Player player)
    {
        var period = Calendar.RequirePeriod(player, E_g_activity_type.lucky_round);
        if (!period.Contains(player.State.activity_lucky_round.create_ts)) player.State.activity_lucky_round = new() { create_ts = player.Server.Now };
        var wheel = player.State.activity_lucky_round;
        if (player.IsOver(wheel.next_update_timer))
        {
            uint interval = (uint)Math.Max(player.Setting(lucky_round_update_ts), 1);
            wheel.next_update_timer = player.TimerFor(interval - (player.Server.Now - period.Begins) % interval);
            wheel.get_number = 0;
            NewList(player);
        }
        var winners = player.Server.Store.Peek<WheelWinners>(Document);
        wheel.rank_list = period.Contains(winners.LastWin) && !player.IsBot ? winners.Latest.ConvertAll(StateChanges.Copy) : [];
        return wheel;
    }

    static void NewList(Player player)
    {
        var random = player.Server.Random;
        var known = player.Data.Feature<WheelPrizes>();
        var things = player.Server.Tables.g_rewards_groupedRandom_items_k.Values;
        var chosen = grades_.SelectMany(grade =>
            things.Where(t => t.group_id == player.Setting(grade.Group)).OrderBy(_ => random.Next()).Take(player.Setting(grade.Count)));
        var list = player.State.activity_lucky_round.reward_list = [];
        known.Groups.Clear();
        foreach (var entry in chosen.OrderBy(_ => random.Next()))
        {
            known.Groups[++known.LastId] = entry.group_id;
            list.Add(new() { id = known.LastId, reward = Draws.Reward(entry), is_best = entry.group_id == player.Setting(lucky_round_best_group_id) });
        }
    }

    /// <summary>Refuses a client that shows a list which has run out, without calling the event over.</summary>
    static cs_activity_lucky_round Current(Player player)
    {
        var wheel = player.State.activity_lucky_round;
        bool isCurrent = Calendar.RequirePeriod(player, E_g_activity_type.lucky_round).Contains(wheel.create_ts) && !player.IsOver(wheel.next_update_timer);
        Refusal.Unless(isCurrent);
        return wheel;
    }

    [HandlesRequest(cs_request_type.activity_lucky_round_get_reward, Needs = E_g_function.activity_bonus, MayRefuse = "the list may have run out")]
    static cs_activity_lucky_round_result Draw(Player player)
    {
        var wheel = Current(player);
        var price = player.Model().LuckRoundActivity.calc_consume;
        player.Pay((E_g_res_type)price.res_type, price.res_number);

        var groups = player.Data.Feature<WheelPrizes>().Groups;
        var left = wheel.reward_list.FindAll(r => !r.is_get);
        int fullLuck = player.Setting(lucky_round_luck_number);
        var prize = left.Find(r => r.is_best && wheel.luck_number >= fullLuck)
            ?? Draws.PickWeighted(left, r => Chance(player, groups[r.id]), player.Server.Random);
        Refusal.If(prize is null);
        prize.is_get = true;
        wheel.get_number = (ushort)Math.Min(wheel.get_number + 1, byte.MaxValue - 1);
        wheel.get_ts = player.Server.Now;
        wheel.luck_number = (ushort)(prize.is_best ? 0 : Math.Min(wheel.luck_number + player.Setting(lucky_round_luck_step), fullLuck));
        if (prize.is_best || groups[prize.id] == player.Setting(lucky_round_high_group_id)) Announce(player, prize.reward);
        if (left.Count == 1) NewList(player);
        return new() { id = prize.id, reward = player.Grant(StateChanges.Copy(prize.reward)) };
    }

    static float Chance(Player player, int group) =>
        player.Server.Tables.g_rewards_groupedRandom_k[GameMgr.combineIndex((uint)player.Setting(lucky_round_system_id), (uint)group)].prob;

    static void Announce(Player player, cs_rewards reward)
    {
        var thing = RwdUtil.ToListingRwd(reward, true, true)[0];
        string name = player.State.player_info.name;
        var winners = player.Server.Store.Get<WheelWinners>(Document);
        if (!Calendar.RequirePeriod(player, E_g_activity_type.lucky_round).Contains(winners.LastWin)) winners.Latest.Clear();
        winners.LastWin = player.Server.Now;
        winners.Latest.Add(new() { player_name = name, reward_type = (byte)thing.RwdType, reward_id = thing.TemplateId, reward_num = thing.RwdCount });
        if (winners.Latest.Count > player.Setting(lucky_round_luck_rank_number)) winners.Latest.RemoveAt(0);
        string[] values = [name, $"{(byte)thing.RwdType}", $"{thing.TemplateId}", $"{thing.RwdCount}"];
        WorldMessages.Broadcast(player.Server, new()
        {
            type = cs_worldMsg_type.lucky_round, content = "ui_worldMsg_lucky_round", need_parse = true,
            values = [.. values.Select(value => new cs_world_msg_value { value = value })],
        });
    }

    /// <summary>The draw price is not reset, or paying for new lists would be cheaper than drawing on.</summary>
    [HandlesRequest(cs_request_type.activity_lucky_round_reset_reward, Needs = E_g_function.activity_bonus, MayRefuse = "the list may have run out")]
    static void Reset(Player player)
    {
        Current(player);
        player.Pay(ActivityLuckRound.ResetResType, ActivityLuckRound.ResetResNumber);
        NewList(player);
    }

    [BotsEvery(10)]
    static void BotDraws(Player bot)
    {
        State(bot);
        Draw(bot);
    }
}
