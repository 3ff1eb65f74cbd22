/*
 * Lists which parts of a player's state to compare before and after a change, and which push tells
 * his client of a difference. A row is called with both states and the player; it is either built
 * by Keyed, Single or Stock from push types and selectors, or written out below, as OncePay and
 * Fund are. Achievements takes the same arguments but isn't in this list. The earlier state must
 * be a separate copy, or no difference would show.
 */
using static Banners.cs_s_push_type;

namespace Banners.Server;

static partial class StateChanges
{
    /// <summary>
    /// Some selectors build a new record on each call, so two results are different objects even
    /// when their fields agree. The consume activity has one row for its totals and one for its
    /// rewards, while the two login counters share a push type. The sevenDay activities are keyed
    /// by type and index together.
    /// </summary>
    static Row[] ActivityRows() =>
    [
        Keyed(hero_activity_update, s => s.hero_activities, a => a.type),
        Single(login_activite_update, s => s.accumulate_login),
        Single(login_activite_update, s => s.continuous_login),
        Keyed(activity_levelup_reward_update, s => s.activity_levelup.got_rewards, r => r.reward_id),
        Single(consume_activity_update, s => new cs_activity_consume { acc_consume = s.activity_consume.acc_consume, ts = s.activity_consume.ts }),
        Keyed(consume_activity_reward_update, s => s.activity_consume.rewards, r => r.id),
        Single(activity_consumeDaily_acc_update, s => s.activity_consumeDaily.acc_info),
        Keyed(activity_consumeDaily_got_update, s => s.activity_consumeDaily.got_rewards, r => r.id),

        Single(activity_accumulate_pay_update, s => s.activity_accumulate_pay),
        Keyed(activity_accumulate_pay_reward_update, s => s.activity_accumulate_pay_reward, r => r.id),
        Single(activity_loop_accumulate_pay_update, s => s.activity_loop_accumulate_pay),
        Stock(activity_loop_accumulate_pay_new_group,
            s => new cs_loop_accumulate_activity_reward_list { reward_list = s.activity_loop_accumulate_pay_reward },
            activity_loop_accumulate_pay_reward_update, s => s.activity_loop_accumulate_pay_reward, r => r.id),
        OncePay,
        Single(exchange_activity_player_update,
            s => new cs_activity_exchange_player { rank = s.activity_exchange.self_rank, exchange_number = s.activity_exchange.self_currency }),
        Fund,

        Single(luckyDraw_update, s => s.activity_luckyDraw),
        Stock(activity_lucky_new_reward, s => new cs_activity_lucky_round_reward_list { reward_list = s.activity_lucky_round.reward_list },
            activity_lucky_round_reward_update, s => s.activity_lucky_round.reward_list, r => r.id),
        Single(activity_lucky_round_update, s => new cs_activity_lucky_round_update
        {
            get_number = (byte)s.activity_lucky_round.get_number,
            luck_number = (byte)s.activity_lucky_round.luck_number,
            get_ts = s.activity_lucky_round.get_ts,
        }),

        Keyed(sevenDay_update, s => s.sevenDay_activities.sevenDays, d => d.day),
        Keyed(sevenDay_activity_update, s => s.sevenDay_activities.activities, t => (t.type, t.index)),
        Keyed(sevenDay_activity_value_update, s => s.sevenDay_activities.activities_value, v => v.type, added: sevenDay_activity_value_add),
    ];

    static void OncePay(cs_player_state before, cs_player_state now, Player player)
    {
        // When create_ts changes, the whole record goes out with its rewards; only otherwise are
        // the rewards compared one by one.
        if (before.activity_once_pay.create_ts != now.activity_once_pay.create_ts) player.Push(activity_once_pay_update, now.activity_once_pay);
        else Keyed(activity_once_pay_reward_update, s => s.activity_once_pay.rewards, r => (r.reward_type, r.index))(before, now, player);
    }

    static void Fund(cs_player_state before, cs_player_state now, Player player)
    {
        // Only the step from false to true is pushed, and without a record.
        if (now.is_buy_fund && !before.is_buy_fund) player.Push(fund_update);
    }

    /// <summary>The list only grows, at its end.</summary>
    static void Achievements(cs_player_state before, cs_player_state now, Player player)
    {
        foreach (var (i, info) in now.achievements.Index())
        {
            // Entries are matched by position, so removing or reordering them would compare the
            // wrong pairs. With 3 before and 5 now, those at 3 and 4 find null and are pushed as
            // reached.
            var known = before.achievements.ElementAtOrDefault(i);
            if (known is null) player.Push(achievement_update_reach, info.achievement);
            // Holds for a new entry too: if its rewards are already taken, it sends both pushes,
            // reached first.
            if (info.got_rewards && known is not { got_rewards: true }) player.Push(achievement_update_got_rewards, info.achievement);
        }
    }
}
