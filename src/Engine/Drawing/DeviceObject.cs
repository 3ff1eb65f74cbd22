namespace Banners.Engine;

/// <summary>
/// A resource with a GPU copy. The device uploads it on first draw, again after <see cref="Changed"/>, and frees it after garbage collection.
/// </summary>
public abstract class DeviceObject
{
    /// <summary>Incremented on every change; the device compares it with the uploaded version.</summary>
    public int Version { get; protected internal set; } = 1;

    internal object? GpuResource { get; set; }

    public virtual void Changed() => Version++;
}
