namespace Banners;

/// <summary>The player's three energies.</summary>
public sealed class EnergyMgrState(PlayerState ps, cs_time_value pve, cs_time_value pvp, cs_time_value jueZhan)
{
    readonly PlayerState ps_ = ps;
    readonly Dictionary<E_g_energy_type, cs_time_value> energies_ = new()
    {
        [E_g_energy_type.pve] = pve, [E_g_energy_type.pvp] = pvp, [E_g_energy_type.jueZhan] = jueZhan,
    };

    public void update(E_g_energy_type type, cs_time_value s) => energies_[type] = s;
}
