namespace Banners.Engine;

/// <summary>A component of the interface. It makes its object an interface object, with a rectangle.</summary>
public abstract class UiComponent : Component
{
    public Rect Rect => Object.MakeRect();
}
