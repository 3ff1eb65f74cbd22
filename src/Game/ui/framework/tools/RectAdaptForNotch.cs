namespace Banners;

/// <summary>Support for screens with a notch.</summary>
public static class AdaptUtil
{
    /// <summary>Safe-area inset on each side.</summary>
    public const float FringeOffset = 55;

    public static bool IsNotchedScreen => World.Current.Device is { Width: 2436, Height: 1125 };
}

/// <summary>Insets its rectangle on screens with a notch. Nothing uses it.</summary>
public sealed class RectAdaptForNotch : UiComponent
{
    protected override void Created()
    {
        if (AdaptUtil.IsNotchedScreen) Rect.SizeDelta -= new Vector2(AdaptUtil.FringeOffset * 2, 0);
    }
}
