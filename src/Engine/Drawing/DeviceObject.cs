namespace Banners.Engine;

/// <summary>
/// Something that lives in memory and that the graphics device keeps a copy of. The device makes its copy when it first
/// draws the thing, renews it after <see cref="Changed"/>, and lets it go once the thing has been collected.
/// </summary>
public abstract class DeviceObject
{
    /// <summary>Counts the changes; the device compares it with what it holds.</summary>
    public int Version { get; protected internal set; } = 1;

    internal object? DeviceCopy { get; set; }

    public virtual void Changed() => Version++;
}
