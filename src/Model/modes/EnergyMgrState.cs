namespace Banners;

/// <summary>The player's three energies.</summary>
public sealed class EnergyMgrState(PlayerState ps, cs_time_value pve, cs_time_value pvp, cs_time_value jueZhan)
{
    public Dictionary<E_g_energy_type, EnergyState> Energys { get; } = new()
    {
        [E_g_energy_type.pve] = new(ps, pve), [E_g_energy_type.pvp] = new(ps, pvp), [E_g_energy_type.jueZhan] = new(ps, jueZhan),
    };

    public void update(E_g_energy_type type, cs_time_value s) => Energys[type].update(s);
}
