namespace Banners;

/// <summary>Loads one asset by path and shows it on its object. Releases it when it is replaced or the object is destroyed.</summary>
public abstract class ResourceLoader : UiComponent, IResourceLoader
{
    bool prevLoaded;
    ResourceLoadTask? task;

    /// <summary>The path to load on start, and afterwards the current path.</summary>
    public string LoadPath { get; set; } = "";
    public ResourceLoadPriority LoadPriority { get; set; } = ResourceLoadPriority.Normal;

    /// <summary>Called when the asset is shown.</summary>
    public Action? OnLoadDone;

    /// <summary>Called instead when loading fails, so that callers do not wait forever.</summary>
    public Action? OnLoadFailed;

    public virtual string? Path { get; protected set; }

    protected abstract ResourceLoadTask MakeTask(string path);

    /// <summary>Clears what is shown.</summary>
    public abstract void ResetState();

    public virtual void SetPath(string? path)
    {
        if (string.IsNullOrEmpty(path)) return;
        if (path == Path)
        {
            TriggerEvent();
            return;
        }
        ResetState();
        if (prevLoaded) Unload();
        LoadPath = Path = path;
        prevLoaded = true;
        task = MakeTask(path);
        ResourceLoaderMgr.Instance.Load(task);
    }

    public virtual void Unload()
    {
        if (!ResourceLoaderMgr.HasInstance) return;
        prevLoaded = false;
        if (task is { } held) ResourceLoaderMgr.Instance.Unload(held);
        LoadPath = "";
        Path = null;
        task = null;
    }

    public virtual void LoadDone(object? result) => TriggerEvent();

    public virtual void TriggerEvent() => OnLoadDone?.Invoke();

    protected override void Started()
    {
        if (Path is null) SetPath(LoadPath);
    }

    protected override void Destroyed()
    {
        ResetState();
        Unload();
    }
}
