namespace Banners;

/// <summary>UI helpers beyond the engine's own object operations.</summary>
public static class UEUtil
{
    /// <summary>Tints all visible graphics of a tree; opacity is preserved and marked graphics are skipped.</summary>
    public static void SetAllGraphicColor(SceneObject o, Color color)
    {
        foreach (var graphic in o.GetAllInChildren<Graphic>())
            if (graphic.Object.Get<UI_IgnoreGraphicColor>() == null) graphic.Color = color.WithAlpha(graphic.Color.A);
    }

    /// <summary>Fills a progress bar by width, with a shine at its end unless it is empty. Nothing calls it.</summary>
    public static void SetRectFillAmount(Rect bar, float share, SceneObject? shine = null, Rect? parent = null)
    {
        share = Math.Clamp(share, 0, 1);
        if (shine is { } light) light.IsActive = share > 0;
        if ((parent ?? bar.Parent) is { } whole) bar.Width = share * whole.Width;
    }

    /// <summary>The component on the first object of the name, which need not have one.</summary>
    public static T? FindByName<T>(SceneObject o, string name) where T : class
    {
        if (o.Name == name) return o.Get<T>();
        foreach (var child in o.Children)
            if (FindByName<T>(child, name) is { } found) return found;
        return null;
    }
}
