namespace Banners;

/// <summary>Blocks input to everything below it while it is shown.</summary>
public sealed class UICanvasRaycastFilter : UiComponent
{
    Vector2 center_, size_;

    /// <summary>Blocks the whole screen: the area is only kept.</summary>
    public void show(Vector2 center, Vector2 size)
    {
        center_ = center;
        size_ = size;
        Object.IsActive = true;
    }

    public void hide() => Object.IsActive = false;
}

/// <summary>Makes its graphic ignore pointer input.</summary>
public sealed class UI_GraphicIgnoreRaycast : UiComponent, IHitFilter
{
    public bool Accepts(Vector2 pixel) => false;
}

/// <summary>Excludes its image from parent masks. Nothing uses it.</summary>
public sealed class UIGraphicMaskable : UiComponent
{
    protected override void Created()
    {
        if (Object.Get<Graphic>() is { } graphic) graphic.IsMaskable = false;
    }
}

/// <summary>Excludes its graphic when a whole tree is tinted.</summary>
public sealed class UI_IgnoreGraphicColor : Component;

/// <summary>Keeps its canvas or camera visible when all others are hidden for a cutscene.</summary>
public sealed class UI_IgnoreHideCanvasAndCamera : Component;
