/*
 * Works through a queue of loads in a single coroutine and shares each asset between its users.
 * Load queues a task and starts Process if it isn't running. Process counts a reference, loads the
 * asset if the cache has no data, and hands it to the loader. To give the asset back, Unload needs
 * the same task object, because tasks are compared by reference.
 */
namespace Banners;

/// <summary>Loads images one at a time by priority; cached ones are returned synchronously. An asset is unloaded when its last loader releases it.</summary>
public sealed class ResourceLoaderMgr : Component
{
    readonly Dictionary<Type, Dictionary<string, ResourceCache>> caches = [];
    readonly List<ResourceLoadTask> loadTask = [];
    ResourceLoadTask? currentTask, unloadedTask;
    bool processing;

    /// <summary>
    /// Unlike Instance, this doesn't create the component.
    /// </summary>
    public static bool HasInstance => Client.Current.Find<ResourceLoaderMgr>() is { IsDestroyed: false };

    public static ResourceLoaderMgr Instance => LazySingleton.Get<ResourceLoaderMgr>();

    public IReadOnlyDictionary<Type, Dictionary<string, ResourceCache>> GetCaches() => caches; // Nothing calls it.

    public void ClearCaches() => caches.Clear(); // Nothing calls it.

    public void Load(ResourceLoadTask task)
    {
        // A High task goes ahead of everything waiting, earlier High ones included. Low and Normal
        // both join the end.
        if (task.LoadPriority is ResourceLoadPriority.High) loadTask.Insert(0, task);
        else loadTask.Add(task);
        if (!processing) Run(Process());
    }

    IEnumerator<Wait> Process()
    {
        processing = true;
        while (loadTask.Count > 0)
        {
            var task = currentTask = loadTask[0];
            var cache = CacheOf(task);
            // Counted even if the loader has been destroyed by the time the asset arrives; only a
            // release takes it back.
            cache.RefCount++;
            // A missing asset also leaves null here, so the next task for that path tries to load
            // it again.
            if (cache.Data is null)
            {
                yield return Run(task.Load(World.Assets, asset => cache.Data = asset));
                Log.Message("load asset done " + task.Path);
            }
            // A loader that fails must not hold up the others.
            if (!task.Loader.IsDestroyed) World.Guard(() => task.Loader.LoadDone(cache.Data));
            // A High task may have been inserted at the front during the load, so index 0 need not
            // be this task any more.
            loadTask.Remove(task);
            currentTask = null;
            // Carries out an Unload that arrived during the load or from within LoadDone.
            if (unloadedTask == task) Release(task);
            unloadedTask = null;
        }
        processing = false;
    }

    ResourceCache CacheOf(ResourceLoadTask task)
    {
        if (!caches.TryGetValue(task.ResourceType, out var paths)) caches[task.ResourceType] = paths = [];
        if (!paths.TryGetValue(task.Path, out var cache)) paths[task.Path] = cache = new();
        return cache;
    }

    /// <summary>Releases the task's asset; deferred while it is still loading.</summary>
    public void Unload(ResourceLoadTask task)
    {
        // A task still in the queue holds no reference yet, so removing it is enough. One that is
        // no longer queued has been processed and must give its reference back.
        if (task == currentTask) unloadedTask = task;
        else if (!loadTask.Remove(task)) Release(task);
    }

    void Release(ResourceLoadTask task)
    {
        if (!caches.TryGetValue(task.ResourceType, out var paths) || !paths.TryGetValue(task.Path, out var cache)) return;
        // With two tasks on one path, the first release lowers the count to 1 and keeps the asset,
        // and the second unloads it.
        if (--cache.RefCount > 0 || cache.Data is null) return;
        paths.Remove(task.Path);
        task.Unload(World.Assets);
        Log.Message("unload asset done " + task.Path);
    }
}
