using Banners.Server;

namespace Banners.Tools;

/// <summary>The activities that last the whole week always run, and from the second day on others have bought the fund.</summary>
sealed class CalendarCheck : IWorldCheck
{
    public string? Check(Player person, int day)
    {
        var model = person.Model();
        foreach (var type in (E_g_activity_type[])[E_g_activity_type.continuous_login, E_g_activity_type.exchange, E_g_activity_type.lucky_round])
            if (!model.ActivitySlot(type).IsStart) return $"the activity '{type}' is not running";
        return day > 1 && model.fundState.buyPlayerNum == 0 ? "nobody has bought the fund" : null;
    }
}
