namespace Banners.Engine;

/// <summary>The listener for positional (3D) audio.</summary>
public sealed class SoundListener : Component
{
    protected internal override void Enabled() => World.Sounds.Add(this);
    protected internal override void Disabled() => World.Sounds.Remove(this);
}
