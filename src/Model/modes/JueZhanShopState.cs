namespace Banners;

/// <summary>The camp war's shop.</summary>
public sealed class JueZhanShopState(PlayerState ps, cs_jueZhan_shops s)
{
    readonly List<cs_jueZhan_shop> shops_ = s.shops;

    public ServerTimer timer { get; } = new(ps, s.timer);
}
