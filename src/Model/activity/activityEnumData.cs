/*
 * Fixes a sequence of activity types in which position alone sets the order, whatever the enum
 * values are; a type left out has no place in it.
 */
using System.Collections.Immutable;
using static Banners.E_g_activity_type;

namespace Banners;

/// <summary>The order of the activity centre's tabs.</summary>
public static class activityEnumData
{
    public static ImmutableArray<E_g_activity_type> Data { get; } =
    [
        energy, login_bonus, fund, luckyDraw, salary, levelup, consume, consumeDaily, continuous_login, cumulative_login,
        exchange, power_rank, levelUp_rank, anlliance_rank, total_pay, cycle_pay, once_pay, lucky_round, micropayments, open_pay_box,
    ];
}
