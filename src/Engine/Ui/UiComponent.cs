namespace Banners.Engine;

/// <summary>A UI component. It makes its object a UI object, with a rectangle.</summary>
public abstract class UiComponent : Component
{
    public Rect Rect => Object.MakeRect();
}
