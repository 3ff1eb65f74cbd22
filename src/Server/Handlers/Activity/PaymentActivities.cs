/*
 * Keeps the payment counters and award entries of three timed activities in the player's state,
 * and serves the claims on them. Renew replaces a record whose timestamp lies outside the running
 * period; besides its events it runs ahead of every count and every claim, so that neither works
 * on an earlier period's record. Count adds a payment to each of the three that is running. The
 * claim handlers enter through ModelIn, let the player's model decide what may be claimed, mark
 * the entry in the raw state and grant the rewards last.
 */
namespace Banners.Server;

/// <summary>The three activities that reward payments, counted in paid diamonds: in total, in rounds, and one per day.</summary>
static class PaymentActivities
{
    /// <summary>Pushes can't add awards, so the login record lists them whether or not their activity runs.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Renew(Player player)
    {
        var state = player.State;
        var server = player.Server;
        if (IsStale(E_g_activity_type.total_pay, state.activity_accumulate_pay.ts))
        {
            state.activity_accumulate_pay = new() { ts = server.Now };
            state.activity_accumulate_pay_reward = [.. server.Tables.g_activity_accumulate_pay_award_k.Keys.Select(id =>
                new cs_accumulate_pay_activity_reward { id = id })];
        }
        if (IsStale(E_g_activity_type.cycle_pay, state.activity_loop_accumulate_pay.ts))
        {
            // The new record also starts the round number over, so BeginRound has to follow it.
            state.activity_loop_accumulate_pay = new() { ts = server.Now };
            BeginRound(player);
        }
        // Unlike the two records above, this one is touched only while its period runs.
        if (Calendar.Running(server, E_g_activity_type.once_pay) is { } period)
        {
            if (!period.Contains(state.activity_once_pay.create_ts)) state.activity_once_pay = new() { create_ts = server.Now };
            state.activity_once_pay.activity_open_time = period.Begins;
        }

        // A ts of 0 marks a record that was never begun. With no period running, the conditional
        // call gives null, which is not false, so a stamped record stays until the next period
        // starts. For example, a record stamped at 500 is stale once a period from 1000 to 2000
        // runs, and its new stamp then lies inside.
        bool IsStale(E_g_activity_type type, uint ts) => ts == 0 || Calendar.Running(server, type)?.Contains(ts) is false;
    }

    /// <summary>The groups of awards take turns.</summary>
    static void BeginRound(Player player)
    {
        var groups = player.Server.Tables.g_activity_loop_accumulate_pay_award_k.Values.GroupBy(row => row.group_id).ToList();
        // An empty table leaves the round as it is and keeps the modulo below from dividing by
        // zero.
        if (groups.Count == 0) return;
        // The old number picks the group and the stored one moves on: with three groups, the
        // numbers 0, 1, 2, 3 give groups 0, 1, 2, 0.
        int round = player.State.activity_loop_accumulate_pay.number++;
        player.State.activity_loop_accumulate_pay_reward = [.. groups[round % groups.Count].Select(row =>
            new cs_loop_accumulate_activity_reward { id = row.id })];
    }

    [OnTrackedAction]
    static void Count(Player player, TrackedAction action, uint amount)
    {
        if (action is not TrackedAction.Payment) return;
        // A period may have begun since the last renewal. Without this call the amount would go to
        // the old record and be lost when that is replaced.
        Renew(player);
        var state = player.State;
        var server = player.Server;
        if (Calendar.Running(server, E_g_activity_type.total_pay) is not null) state.activity_accumulate_pay.pay_number += amount;
        if (Calendar.Running(server, E_g_activity_type.cycle_pay) is not null)
        {
            // Both sums grow alike, but only residue_number is reduced when a round is finished.
            state.activity_loop_accumulate_pay.pay_number += amount;
            state.activity_loop_accumulate_pay.residue_number += amount;
        }
        if (Calendar.Running(server, E_g_activity_type.once_pay) is { } period) CountSinglePayment(player, period, amount);
    }

    /// <summary>
    /// A payment has to reach the day's need_number by itself, since smaller ones of the same day
    /// are not added up. Days count from 1, so a payment on the day the period begins looks for
    /// rows with index 1.
    /// </summary>
    static void CountSinglePayment(Player player, ActivityPeriod period, uint amount)
    {
        var tables = player.Server.Tables;
        var earned = player.State.activity_once_pay.rewards;
        int day = Calendar.DaysSince(player.Server, period.Begins) + 1;
        if (tables.g_activity_once_pay_reward_k.Values.Any(row => row.index == day && amount >= row.need_number)) Earn(ActivityOncePay.DayEntry, (byte)day);
        // Counted after today's entry was added, so today can complete a box. The days need not be
        // consecutive: entries for days 1, 2 and 4 make 3, which earns the box that needs 3.
        int days = earned.Count(e => e.reward_type == ActivityOncePay.DayEntry);
        foreach (var box in tables.g_activity_once_pay_box_k.Values.Where(row => row.need_number <= days)) Earn(ActivityOncePay.BoxEntry, box.need_number);

        void Earn(byte type, byte index)
        {
            // A second payment on the same day, or a box reached before, adds no duplicate entry.
            if (!earned.Exists(e => e.reward_type == type && e.index == index))
                earned.Add(new() { reward_type = type, index = index, create_ts = player.Server.Now });
        }
    }

    /// <summary>
    /// Renewal comes before the model is read, so that the awards are judged by the current
    /// period's record.
    /// </summary>
    static PlayerState ModelIn(Player player, E_g_activity_type type)
    {
        Calendar.RequirePeriod(player, type);
        Renew(player);
        return player.Model();
    }

    [HandlesRequest(cs_request_type.activity_accumulate_pay_get_rewards, Needs = E_g_function.activity_bonus,
        MayRefuse = "the client leaves the sum to the server")]
    static cs_rewards ClaimTotal(Player player, cs_uint32_double which)
    {
        var award = ModelIn(player, E_g_activity_type.total_pay).ActivityAccumulatePay!.Rewards.GetValueOrDefault(which.value2);
        Refusal.If(award is null);
        Refusal.If(award.IsGet, cs_error.activity_already_get);
        Refusal.Unless(award.CanGet, cs_error.activity_accumulate_pay_enough);
        // The award comes from the model, but the mark goes into the state entry with the same id,
        // which Renew lists.
        player.State.activity_accumulate_pay_reward.Find(r => r.id == which.value2)!.is_get = true;
        return player.Grant(award.Rewards);
    }

    /// <summary>The last claim of a round consumes the amount that its highest award needs; the rest counts for the next round.</summary>
    [HandlesRequest(cs_request_type.activity_loop_accumulate_pay_get_rewards, Needs = E_g_function.activity_bonus,
        MayRefuse = "the client leaves the sum to the server")]
    static cs_rewards ClaimInRound(Player player, cs_get_loop_accumulate_activity_reward which)
    {
        var awards = ModelIn(player, E_g_activity_type.cycle_pay).LoopAccumulatePayActivity!.Rewards;
        var row = player.Server.Tables.g_activity_loop_accumulate_pay_award_k.Values.FirstOrDefault(r =>
            r.group_id == which.group_id && r.index == which.index);
        // A group and index that match no row look up id 0 instead of failing on null.
        Refusal.Unless(awards.TryGetValue(row?.id ?? 0, out var award));
        Refusal.If(award.IsGet, cs_error.activity_already_get);
        Refusal.Unless(award.CanGet, cs_error.activity_loop_accumulate_pay_enough);
        var round = player.State.activity_loop_accumulate_pay_reward;
        round.Find(r => r.id == row!.id)!.is_get = true;
        // The entry just marked is in this list, so the claim of the last open award ends the
        // round.
        if (round.TrueForAll(r => r.is_get))
        {
            // With 700 left over and a highest need of 500, the next round starts at 200. The need
            // is taken from the finished round's awards, before BeginRound replaces the list.
            player.State.activity_loop_accumulate_pay.residue_number -= awards.Values.Max(a => a.NeedPayNumber);
            BeginRound(player);
        }
        return player.Grant(award.Reward);
    }

    [HandlesRequest(cs_request_type.activity_once_pay_get_rewards, Needs = E_g_function.activity_bonus)]
    static cs_rewards ClaimSingle(Player player, cs_uint8_double which)
    {
        var entry = ModelIn(player, E_g_activity_type.once_pay).OncePayActivity.Find(which.value1, which.value2);
        var earned = player.State.activity_once_pay.rewards.Find(e => e.reward_type == which.value1 && e.index == which.value2);
        // The model's entry says what the reward is; the state's entry exists only if
        // CountSinglePayment added it. Both are needed.
        Refusal.If(entry is null || earned is null, cs_error.activity_once_pay_enough);
        Refusal.Unless(entry.CanGet, entry.Error);
        earned.is_buy = true;
        return player.Grant(entry.rewards);
    }
}
