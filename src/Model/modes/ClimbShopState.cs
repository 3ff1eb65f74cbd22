namespace Banners;

/// <summary>The climbing tower's shop.</summary>
public sealed class ClimbShopState(PlayerState ps, List<cs_climb_shop> shops)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_climb_shop> shops_ = shops;
}
