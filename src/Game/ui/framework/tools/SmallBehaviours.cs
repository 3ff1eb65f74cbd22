namespace Banners;

/// <summary>Takes all touches while it is shown, so that nothing below it can be reached.</summary>
public sealed class UICanvasRaycastFilter : UiComponent
{
    Vector2 center_, size_;

    public void show(Vector2 center, Vector2 size)
    {
        (center_, size_) = (center, size);
        Object.IsActive = true;
    }

    public void hide() => Object.IsActive = false;
}

/// <summary>Lets touches through its graphic.</summary>
public sealed class UI_GraphicIgnoreRaycast : UiComponent, IHitFilter
{
    public bool Accepts(Vector2 pixel) => false;
}

/// <summary>Takes its image out of the masks around it.</summary>
public sealed class UIGraphicMaskable : UiComponent
{
    protected override void Created()
    {
        if (Object.Get<Graphic>() is { } graphic) graphic.IsMaskable = false;
    }
}

/// <summary>Keeps the colour of its graphic when a whole tree is coloured.</summary>
public sealed class UI_IgnoreGraphicColor : Component;

/// <summary>Keeps its canvas or camera visible when all others are hidden for a show.</summary>
public sealed class UI_IgnoreHideCanvasAndCamera : Component;
