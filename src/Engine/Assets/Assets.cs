namespace Banners.Engine;

/// <summary>
/// The asset manager: loads and caches assets by kind and path. They stay until unloaded; <see cref="UnloadUnused"/> releases those that nothing references.
/// </summary>
public sealed class Assets
{
    readonly World world_;
    readonly Dictionary<Type, object> kinds_ = [];

    internal Assets(World world)
    {
        world_ = world;
        Register(new TextKind(Files));
        Register(new BytesKind(Files));
        Register(new StateSetKind(Files));
    }

    public AssetFiles Files { get; } = new();

    /// <summary>Whether <see cref="LoadAsync"/> uses background threads. If false, loads run in the next frame, which keeps tests deterministic.</summary>
    public bool LoadsInBackground { get; set; }

    public void Register<T>(AssetKind<T> kind) where T : class => kinds_[typeof(T)] = new AssetCache<T>(kind);

    /// <summary>The asset; a missing or broken one is reported once and replaced by a placeholder.</summary>
    public T Get<T>(string path) where T : class => Cache<T>().Get(path);

    /// <summary>The asset, or null if it doesn't exist; misses are cached too.</summary>
    public T? Find<T>(string path) where T : class => Cache<T>().Find(path);

    /// <summary>
    /// Loads without blocking the frame. A cached asset is available immediately, and so is a kind that loads only on the main thread: waiting
    /// would just block a later frame instead.
    /// </summary>
    public AssetLoad<T> LoadAsync<T>(string path) where T : class
    {
        var cache = Cache<T>();
        var load = new AssetLoad<T>(path);
        if (cache.TryGet(path, out var asset)) load.End(asset);
        else if (!cache.Kind.LoadsInBackground) load.End(cache.Find(path));
        else world_.Client.Coroutines.Start(Run());
        return load;

        IEnumerator<Wait> Run()
        {
            if (LoadsInBackground)
            {
                var loading = Task.Run(() => cache.Load(path));
                yield return Wait.Frame;
                yield return Wait.For(() => loading.IsCompleted);
                load.End(cache.Keep(path, loading.Result));
            }
            else
            {
                yield return Wait.Frame;
                load.End(cache.Find(path));
            }
        }
    }

    /// <summary>All assets of a folder, in the order of their names.</summary>
    public List<T> All<T>(string folder) where T : class => [.. Cache<T>().Kind.List(folder).Select(Get<T>)];

    /// <summary>The paths of all assets of a folder, without loading them.</summary>
    public List<string> List<T>(string folder) where T : class => [.. Cache<T>().Kind.List(folder)];

    /// <summary>Forgets the asset; the next request loads it again.</summary>
    public void Unload<T>(string path) where T : class => Cache<T>().Unload(path);

    /// <summary>Releases all assets that nothing else references.</summary>
    public void UnloadUnused()
    {
        foreach (IAssetCache cache in kinds_.Values) cache.UnloadUnused();
    }

    public bool Has(Type kind) => kinds_.ContainsKey(kind);

    /// <summary>Non-generic <see cref="Get{T}"/>. The caller reports missing assets, so that it can name the source location.</summary>
    public object Get(Type kind, string path, Action<string> report) => ((IAssetCache)kinds_[kind]).Get(path, report);

    AssetCache<T> Cache<T>() where T : class => kinds_.TryGetValue(typeof(T), out var cache)
        ? (AssetCache<T>)cache
        : throw new InvalidOperationException($"No loader is registered for {typeof(T).Name}.");
}
