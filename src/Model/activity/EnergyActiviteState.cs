namespace Banners;

/// <summary>The hours at which energy is handed out.</summary>
public sealed class EnergyActiviteState(List<cs_energy_activite> activites, PlayerState ps)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_energy_activite> activites_ = activites;
}
