namespace Banners;

public enum ResourceLoadPriority { Low = 0, Normal = 2, High = 4 }

/// <summary>Receiver of a loaded asset. Not called after it is destroyed.</summary>
public interface IResourceLoader
{
    bool IsDestroyed { get; }

    /// <summary>The asset, or null if nothing exists at the path.</summary>
    void LoadDone(object? result);
}

/// <summary>One queued load.</summary>
public abstract class ResourceLoadTask(IResourceLoader loader, string path, ResourceLoadPriority priority)
{
    public IResourceLoader Loader => loader;
    public string Path => path;
    public ResourceLoadPriority LoadPriority => priority;

    public abstract Type ResourceType { get; }

    internal abstract IEnumerator<Wait> Load(Assets assets, Action<object?> done);
    internal abstract void Unload(Assets assets);
}

public sealed class ResourceLoadTask<T>(IResourceLoader loader, string path, ResourceLoadPriority priority = ResourceLoadPriority.Normal)
    : ResourceLoadTask(loader, path, priority) where T : class
{
    public override Type ResourceType => typeof(T);

    internal override IEnumerator<Wait> Load(Assets assets, Action<object?> done)
    {
        var load = assets.LoadAsync<T>(Path);
        yield return Wait.For(load);
        done(load.Asset);
    }

    internal override void Unload(Assets assets) => assets.Unload<T>(Path);
}

/// <summary>A cached asset with its reference count.</summary>
public sealed class ResourceCache
{
    public object? Data;
    public int RefCount;
}
