namespace Banners.Engine;

/// <summary>Draws at its object's transform for every camera that sees the object's layer, while it is enabled.</summary>
public abstract class Renderer : Component
{
    protected internal override void Enabled() => World.Stage.Add(this);
    protected internal override void Disabled() => World.Stage.Remove(this);

    protected internal abstract void Draw(DrawList list);
}
