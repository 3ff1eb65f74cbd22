namespace Banners;

/// <summary>Screens whose camera cuts into the picture.</summary>
public static class AdaptUtil
{
    /// <summary>What a layout gives up on each side.</summary>
    public const float FringeOffset = 55;

    public static bool IsNotchedScreen => World.Current.Device is { Width: 2436, Height: 1125 };
}

/// <summary>Narrows its rectangle on such a screen.</summary>
public sealed class RectAdaptForNotch : UiComponent
{
    protected override void Created()
    {
        if (AdaptUtil.IsNotchedScreen) Rect.SizeDelta -= new Vector2(AdaptUtil.FringeOffset * 2, 0);
    }
}
