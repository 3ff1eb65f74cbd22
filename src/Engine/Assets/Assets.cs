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

    /// <summary>
    /// Loads of <see cref="LoadAsync"/> run on other threads, so that the frame does not wait. Without it they are done in
    /// the next frame, which tests want.
    /// </summary>
    public bool LoadsInBackground { get; set; }

    public void Register<T>(AssetKind<T> kind) where T : class => kinds_[typeof(T)] = new AssetCache<T>(kind);

    /// <summary>The asset; one that is missing or broken is reported once, and a placeholder stands in.</summary>
    public T Get<T>(string path) where T : class => Cache<T>().Get(path);

    /// <summary>The asset, or null if it doesn't exist; misses are cached too.</summary>
    public T? Find<T>(string path) where T : class => Cache<T>().Find(path);

    /// <summary>Loads without holding up the frame. What is loaded already is there at once.</summary>
    public AssetLoad<T> LoadAsync<T>(string path) where T : class
    {
        var cache = Cache<T>();
        var load = new AssetLoad<T>(path);
        if (cache.TryGet(path, out var asset)) load.End(asset);
        else world_.Client.Coroutines.Start(Run());
        return load;

        IEnumerator<Wait> Run()
        {
            if (LoadsInBackground && cache.Kind.LoadsInBackground)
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

    /// <summary>Forgets the asset; the next request loads it anew.</summary>
    public void Unload<T>(string path) where T : class => Cache<T>().Unload(path);

    /// <summary>Releases all assets that nothing else references.</summary>
    public void UnloadUnused()
    {
        foreach (IAssetCache cache in kinds_.Values) cache.UnloadUnused();
    }

    public bool Has(Type kind) => kinds_.ContainsKey(kind);

    /// <summary>The same as <see cref="Get{T}"/> for a kind that is only known as a type. Who asks says where something is missing.</summary>
    public object Get(Type kind, string path, Action<string> report) => ((IAssetCache)kinds_[kind]).Get(path, report);

    AssetCache<T> Cache<T>() where T : class => kinds_.TryGetValue(typeof(T), out var cache)
        ? (AssetCache<T>)cache
        : throw new InvalidOperationException($"No loader is registered for {typeof(T).Name}.");
}
