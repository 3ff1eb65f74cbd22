namespace Banners.Engine;

/// <summary>Draws something at its object's place for every camera that sees the object's layer, for as long as it runs.</summary>
public abstract class Renderer : Component
{
    protected internal override void Enabled() => World.Stage.Add(this);
    protected internal override void Disabled() => World.Stage.Remove(this);

    protected internal abstract void Draw(DrawList list);
}
