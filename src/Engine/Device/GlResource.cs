using System.Collections.Concurrent;

namespace Banners.Engine;

/// <summary>The GPU resource of one <see cref="DeviceObject"/>: garbage-collected with it, then freed on the render thread.</summary>
abstract class GlResource(ConcurrentQueue<GlResource> unused)
{
    public int Version { get; set; }

    /// <summary>A resource of another window's GL context can't be used here.</summary>
    public bool IsIn(ConcurrentQueue<GlResource> device) => ReferenceEquals(unused, device);

    public abstract void Free();

    ~GlResource() => unused.Enqueue(this);
}
