/*
 * Keeps window templates by path so that reopening a window needs no new load. AsyncGet answers
 * from the cache and renews the entry's time, or loads the template and stores it. Meanwhile
 * CheckCaches periodically marks entries that have gone unrequested for too long, and CleanUp
 * drops the marked ones in one batch.
 */
namespace Banners;

/// <summary>Cache of window templates; evicts those not used for a while.</summary>
public sealed class AssetsDLMgr : Component
{
    sealed class CacheObj(string path, SceneObject? obj)
    {
        public readonly string path = path;
        public readonly SceneObject? obj = obj;
        public double ts;
        /// <summary>
        /// Set when the entry joins willClaerupCaches, so later passes don't add it twice.
        /// </summary>
        public bool WillBeCleanup;
    }

    readonly CollectionLAK<string, CacheObj> caches = new();
    readonly List<CacheObj> willClaerupCaches = [];
    float checkgap = 5;
    /// <summary>
    /// Used as they are when the tables aren't loaded yet. A negative timeout marks entries at the
    /// next check, whatever their age.
    /// </summary>
    int timeout = 120, minimalCleanup = 3;

    public static AssetsDLMgr Inst => LazySingleton.Get<AssetsDLMgr>(endsWithLogin: true);

    protected override void Created()
    {
        // Windows can open before the tables are loaded.
        if (GameMgr.inst.g_global_var_k.Count > 0)
        {
            checkgap = TableUtil.GetGlobalVarFloat(E_g_global_var.assetdl_checkgap);
            timeout = TableUtil.GetGlobalVarInt(E_g_global_var.assetdl_timeout);
            minimalCleanup = TableUtil.GetGlobalVarInt(E_g_global_var.assetdl_minimal_cleanup);
        }
        Run(CheckCaches());
    }

    /// <summary>Passes the template to the callback: synchronously if it is cached, and null if the path doesn't exist.</summary>
    public void AsyncGet(string path, Action<SceneObject?> callback)
    {
        if (caches.TryGetValue(path, out var cache))
        {
            cache.ts = World.Clock.RealTime;
            callback(cache.obj);
            return;
        }
        World.Assets.LoadAsync<SceneObject>(path).Then(template =>
        {
            // Two requests for one path can both be loading, and the later one to finish must not
            // add the key again. A null template is stored too, so a missing path isn't looked up
            // again while its entry lasts.
            if (!caches.ContainsKey(path)) caches.Add(path, new(path, template) { ts = World.Clock.RealTime });
            callback(template);
        });
    }

    IEnumerator<Wait> CheckCaches()
    {
        while (true)
        {
            foreach (var cache in caches.Values)
                if (!cache.WillBeCleanup && (timeout < 0 || World.Clock.RealTime - cache.ts >= timeout))
                {
                    cache.WillBeCleanup = true;
                    willClaerupCaches.Add(cache);
                }
            // With a minimum of 3, two timed-out templates stay cached until a third joins them.
            // The first test prevents an empty cleanup if the minimum is 0.
            if (willClaerupCaches.Count > 0 && willClaerupCaches.Count >= minimalCleanup) CleanUp();
            yield return Wait.Game(checkgap);
        }
    }

    void CleanUp()
    {
        // Entries are removed here and not in CheckCaches, whose loop is still enumerating the
        // cache when it marks them.
        foreach (var cache in willClaerupCaches) caches.Remove(cache.path);
        Log.Message($"cleanup assets cache {willClaerupCaches.Count}");
        willClaerupCaches.Clear();
        // Comes last, when neither collection refers to the templates any more.
        World.Assets.UnloadUnused();
    }
}
