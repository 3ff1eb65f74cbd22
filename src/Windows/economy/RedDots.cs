namespace Banners;

static class RedDots
{
    /// <summary>Shows the dot while any of the hints is lit, for as long as the owner follows them.</summary>
    public static void ShowRedDot(this UiComponent owner, SceneObject dot, params HintSystem[] hints)
    {
        foreach (var hint in hints) owner.Follow(hint, h => ref h.OnHintStateChange, Redraw);
        Redraw();

        void Redraw() => dot.IsActive = Array.Exists(hints, h => h.IsHint);
    }
}
