/*
 * Runs the event's day count, task counters, claims and discount purchases, all kept in the
 * player's sevenDay_activities. CountDays opens the event and moves it on by a day. Tracked
 * actions reach the counters through KindOf and Count, while CountTrials derives its counters from
 * the trial records. Claim and Buy read from the player's model what is allowed, then record it in
 * the state so that the model can take it into account.
 */
using static Banners.E_g_sevenDay_activity_type;

namespace Banners.Server;

/// <summary>The event of a player's first days. It begins with his first login and stays open for one day after its last, for late claims.</summary>
static class SevenDays
{
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void CountDays(Player player)
    {
        var server = player.Server;
        var days = player.State.sevenDay_activities;
        // The day timer is set to the rest of the day below, so the calls of each minute stop here
        // until the next day.
        if (player.IsBot || !player.IsOver(days.day_timer)) return;
        if (days.start_timer.ts == 0)
        {
            days.start_timer = new() { ts = server.Now };
            // With 7 rows, an event begun on the 1st ends as the 9th begins: seven days and one
            // more for claims.
            days.end_timer = player.TimerUntil(server.Today.AddDays(server.Tables.g_sevenDay_k.Count + 1));
        }
        // After the end, cur_day keeps its last value instead of counting on.
        if (player.IsOver(days.end_timer)) return;
        // The day of the start is day 1.
        days.cur_day = (byte)(Calendar.DaysSince(server, days.start_timer.ts) + 1);
        days.day_timer = player.RestOfDay();
    }

    /// <summary>0 for an action that no task counts.</summary>
    static E_g_sevenDay_activity_type KindOf(TrackedAction action) => action switch
    {
        TrackedAction.Payment => daily_pay,
        TrackedAction.CardDraw => card_set_num,
        TrackedAction.ContestBet => rich_man_pk_bet_times,
        TrackedAction.TreasureCompound => hero_magic_weapon_num,
        TrackedAction.PurpleTreasureCompound => hero_magic_weapon_purple_num,
        TrackedAction.GoldenTreasureCompound => hero_magic_weapon_golden_num,
        TrackedAction.ClimbSweep => climb_sweep_times,
        TrackedAction.EquipCultivate => hero_equip_cultivate_times,
        TrackedAction.PassiveSkillTraining => battleArray_hero_passive_skill_or_level,
        TrackedAction.MallDiamondsSpent => shop_diamond_cost,
        TrackedAction.RecruitShopPurchase => recruit_shop_buy_times,
        TrackedAction.RecruitShopRefresh => recruit_shop_refresh_times,
        TrackedAction.EquipShopPurchase => equip_shop_buy,
        TrackedAction.ExpeditionReset => expedition_reset_times,
        TrackedAction.EasyExpeditionWin => expedition_easy_battle_num,
        TrackedAction.HardExpeditionWin => expedition_hard_battle_num,
        TrackedAction.ExpTrial => trial_exp_battle_times,
        TrackedAction.MoneyTrial => trial_money_battle_times,
        TrackedAction.HeroTrial => trial_hero_battle_times,
        TrackedAction.DestinyRoll => hero_destiny_times,
        TrackedAction.ArenaBattle => arena_battle_times,
        TrackedAction.WorldBossDamage => worldBoss_harm_sum,
        TrackedAction.WorldBossRank => worldBoss_Rank,
        _ => 0,
    };

    [OnTrackedAction]
    static void Count(Player player, TrackedAction action, uint amount)
    {
        var kind = KindOf(action);
        if (kind == 0 || player.IsOver(player.State.sevenDay_activities.end_timer)) return;
        var counter = Counter(player.State, kind);
        // Amounts add up in 64 bits and stop at the largest uint instead of wrapping round. A boss
        // rank is not a sum: the lowest one is kept, and 0 means none yet, so ranks 12, 5 and 8
        // leave 5.
        if (kind is not worldBoss_Rank) counter.value = (uint)Math.Min((ulong)counter.value + amount, uint.MaxValue);
        else if (counter.value == 0 || amount < counter.value) counter.value = amount;
    }

    /// <summary>Which difficulties are passed follows from the trials' own records. Runs before each change of a player is saved.</summary>
    public static void CountTrials(PlayerState model, cs_player_state state)
    {
        // The values below are set, not added, so running this before every save changes nothing
        // unless the trials did.
        if (model.sevenDayActivitiesState.IsEnd) return;
        foreach (var trial in state.trials.GroupBy(t => (E_g_trial_type)t.type))
        {
            // A group exists only if it has a record, so Max never meets an empty one. Types other
            // than exp and money all count as hero trials.
            byte hardest = trial.Max(t => t.index);
            var kind = trial.Key switch
            {
                E_g_trial_type.exp => trial_exp_battle_finish,
                E_g_trial_type.money => trial_money_battle_finish,
                _ => trial_hero_battle_finish,
            };
            Counter(state, kind).value = hardest;
            if (trial.Key is not E_g_trial_type.money) continue;
            // Passing a difficulty covers the easier ones: a hardest index of 2 marks easy and
            // normal, and leaves hard as it was.
            foreach (var difficulty in new[] { trial_money_easy_finish, trial_money_normal_finish, trial_money_hard_finish }.Take(hardest))
                Counter(state, difficulty).value = 1;
        }
    }

    /// <summary>
    /// Creates the counter on first use and returns the entry in the list itself, so callers change
    /// the player's state by setting its value.
    /// </summary>
    static cs_sevenDay_activity_value Counter(cs_player_state state, E_g_sevenDay_activity_type kind)
    {
        var counters = state.sevenDay_activities.activities_value;
        if (!counters.Exists(c => c.type == (byte)kind)) counters.Add(new() { type = (byte)kind });
        return counters.Find(c => c.type == (byte)kind)!;
    }

    [HandlesRequest(cs_request_type.sevenDay_activity_reward, Needs = E_g_function.sevenDayActivities)]
    static void Claim(Player player, cs_uint32_double which)
    {
        var task = player.Model().sevenDayActivitiesState.sevenDayActivityState.GetValueOrDefault(GameMgr.combineIndex(which.value1, which.value2));
        // An unknown key gives null and is refused like a task that can't be claimed.
        Refusal.Unless(task is { CanClaim: true });
        // The claim is stored by type and index, the pair that identifies the task.
        player.State.sevenDay_activities.activities.Add(new() { type = task.sta.type, index = task.index });
        player.Grant(RwdUtil.RwdId2CSRwds(task.sta.reward_id));
    }

    [HandlesRequest(cs_request_type.sevenDay_buy_discount, Needs = E_g_function.sevenDayActivities)]
    static void Buy(Player player, cs_uint8 number)
    {
        var day = player.Model().sevenDayActivitiesState.sevenDayState.GetValueOrDefault(number.value);
        Refusal.Unless(day is { CanBuyNow: true });
        player.Pay((E_g_res_type)day.sta.need_res_type, day.sta.discount_price);
        // The entry is written as a new object, so it has to carry the earlier purchases: after
        // one purchase, the next stores 2.
        player.State.sevenDay_activities.sevenDays.Put(new() { day = day.day, discount_buy_times = (byte)(day.discountBuyTimes + 1) }, d => d.day == day.day);
        player.Grant(day.Goods);
    }
}
