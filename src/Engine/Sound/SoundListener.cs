namespace Banners.Engine;

/// <summary>Hears the sounds that have a place from where its object is.</summary>
public sealed class SoundListener : Component
{
    protected internal override void Enabled() => World.Sounds.Add(this);
    protected internal override void Disabled() => World.Sounds.Remove(this);
}
