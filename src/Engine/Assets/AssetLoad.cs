namespace Banners.Engine;

/// <summary>Handle of an asynchronous asset load.</summary>
public sealed class AssetLoad<T> : IWaitable where T : class
{
    internal AssetLoad(string path) => Path = path;

    public string Path { get; }

    public bool IsDone { get; private set; }

    /// <summary>What was loaded; null until then, and where nothing exists at the path.</summary>
    public T? Asset { get; private set; }

    event Action<T?>? Loaded;

    /// <summary>Calls back once: now if the load is done, else on completion.</summary>
    public void Then(Action<T?> callback)
    {
        if (IsDone) callback(Asset);
        else Loaded += callback;
    }

    internal void End(T? asset)
    {
        Asset = asset;
        IsDone = true;
        try
        {
            Loaded?.Invoke(asset);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        Loaded = null;
    }
}
