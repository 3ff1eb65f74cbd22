namespace Banners;

/// <summary>Blocks input to everything below it while it is borrowed.</summary>
public sealed class UICanvasRaycastFilter : UiComponent
{
    public Borrowable<bool> Input => field ??= new(false, isBlocked => Object.IsActive = isBlocked);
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
