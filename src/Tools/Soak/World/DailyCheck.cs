using Banners.Server;

namespace Banners.Tools;

/// <summary>The person can do each day what is allowed once a day, and regains the energy that he has spent.</summary>
sealed class DailyCheck : IWorldCheck
{
    const uint Day = 24 * 3600;

    uint refusedSince_;

    public string? Check(Player person, int day)
    {
        if (day > 1 && person.Energy(E_g_energy_type.pve) == 0) return "spent energy does not come back";
        person.PayEnergy(E_g_energy_type.pve, person.Energy(E_g_energy_type.pve));

        if (person.Data.Feature<ArenaDailyRewards>().Day > DateOnly.FromDateTime(person.Server.Today).DayNumber) return "the arena pays no more daily rewards";

        if (person.TakenToday.login_bonus_rwd == 0)
        {
            refusedSince_ = 0;
            person.Request(cs_request_type.login_bonus_req);
            return null;
        }
        // A day that began while the clock was ahead lasts for up to 24 hours after the correction.
        if (refusedSince_ == 0) refusedSince_ = person.Server.Now;
        return person.Server.Now > refusedSince_ + Day ? "the day does not end" : null;
    }
}
