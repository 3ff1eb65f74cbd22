namespace Banners;

/// <summary>The player's standing in duels: prestige and boxes.</summary>
public sealed class PVPState(cs_pvp_info s, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public uint Prestige => s.prestige;
}
