using Banners.Server;

namespace Banners.Tools;

/// <summary>The person can do each day what is allowed once a day, and regains the energy that he has spent.</summary>
sealed class DailyCheck : IWorldCheck
{
    int refusals_;

    public string? Check(Player person, int day)
    {
        if (day > 1 && person.Energy(E_g_energy_type.pve) == 0) return "spent energy does not come back";
        person.PayEnergy(E_g_energy_type.pve, person.Energy(E_g_energy_type.pve));

        if (person.Data.Feature<ArenaDailyRewards>().Day > DateOnly.FromDateTime(person.Server.Today).DayNumber) return "the arena pays no more daily rewards";

        // After the clock was set back, a day that began in the future may last until tomorrow.
        refusals_ = person.TakenToday.login_bonus_rwd == 0 ? 0 : refusals_ + 1;
        if (refusals_ > 1) return "the day does not end";
        if (refusals_ == 0) person.Request(cs_request_type.login_bonus_req);
        return null;
    }
}
