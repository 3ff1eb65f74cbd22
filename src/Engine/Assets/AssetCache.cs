namespace Banners.Engine;

interface IAssetCache
{
    object Get(string path, Action<string> report);
    void UnloadUnused();
}

/// <summary>The loaded assets of one kind.</summary>
sealed class AssetCache<T>(AssetKind<T> kind) : IAssetCache where T : class
{
    /// <summary><see cref="StrongReference"/> is a strong reference until unused assets are unloaded; after that only a weak one remains.</summary>
    sealed class Entry(T? asset)
    {
        public T? StrongReference = asset;
        public readonly WeakReference<T>? WeakReference = asset is null ? null : new(asset);
        public T? Placeholder;
    }

    readonly Dictionary<string, Entry> entries_ = [];

    public AssetKind<T> Kind => kind;

    object IAssetCache.Get(string path, Action<string> report)
    {
        if (Find(path) is { } asset) return asset;
        report($"there is no {typeof(T).Name} '{path}'.");
        return entries_[path].Placeholder ??= kind.Placeholder(path);
    }

    public T Get(string path)
    {
        if (Find(path) is { } asset) return asset;
        var entry = entries_[path];
        if (entry.Placeholder is null) Log.Error($"{typeof(T).Name} '{path}' is missing.");
        return entry.Placeholder ??= kind.Placeholder(path);
    }

    public T? Find(string path) => TryGet(path, out var asset) ? asset : Keep(path, Load(path));

    /// <summary>False if the path has not been requested yet, or its asset has been released.</summary>
    public bool TryGet(string path, out T? asset)
    {
        asset = null;
        if (!entries_.TryGetValue(path, out var entry)) return false;
        if (entry.WeakReference is null) return true;
        entry.WeakReference.TryGetTarget(out asset);
        entry.StrongReference = asset;
        return asset is not null;
    }

    /// <summary>Reads the asset; an unreadable one counts as missing.</summary>
    public T? Load(string path)
    {
        if (!SafePath.IsSafe(path)) return null;
        try
        {
            return kind.Load(path);
        }
        catch (Exception e)
        {
            Log.Error($"{typeof(T).Name} '{path}' can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>If a concurrent load finished first, its asset wins.</summary>
    public T? Keep(string path, T? asset)
    {
        if (TryGet(path, out var first)) return first;
        entries_[path] = new(asset);
        return asset;
    }

    public void Unload(string path) => entries_.Remove(path);

    public void UnloadUnused()
    {
        foreach (var entry in entries_.Values) entry.StrongReference = null;
    }
}
