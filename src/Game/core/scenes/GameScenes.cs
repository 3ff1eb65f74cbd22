namespace Banners;

/// <summary>Scene transitions, one at a time, behind the loading screen. Owned by the client and reused across logins.</summary>
public sealed partial class GameScenes : IGameScenes
{
    readonly World world_;
    GameDriver? driver_;
    Coroutine? change_;

    public GameScenes(World world)
    {
        world_ = world;
        world.Client.Set(this);
        world.Client.Set<IGameScenes>(this);
        Cities.Register(world);
        Battlefields.Register(world);
        WorldMap.Register(world);
    }

    public EnterSceneTask task { get; private set; }

    /// <summary>The scene loads of this change; the loading screen shows their progress. A load that has not begun is null.</summary>
    public SceneLoad?[]? asyncOperations { get; private set; }

    /// <summary>The battle was entered from the world map, and leads back there.</summary>
    public bool isBackWorldMap { get; set; }

    public bool isMainUILoaded { get; private set; }

    public string sceneName => world_.Scenes.Current.Name;

    /// <summary>Objects that stay when scenes are replaced, in the order in which they asked for it.</summary>
    internal List<SceneObject> keepAliveObjs { get; } = [];

    static IGameUi ui => GameMgr.inst.ui;

    public void attach(GameMgr mgr)
    {
        task = EnterSceneTask.none;
        asyncOperations = null;
        isMainUILoaded = false;
        driver_ = GameDriver.Make(mgr);
    }

    public void load(string scene) => world_.Scenes.Load(scene);

    public void quit() => world_.Desktop.Quit();

    /// <summary>A rejected transition is only logged: nothing loads and no callback runs.</summary>
    void Start(EnterSceneTask next, string name, IEnumerator<Wait> steps)
    {
        if (task is not EnterSceneTask.none)
        {
            Log.Error($"SceneMgr Error: want enter {name}, but current task is {task}");
            return;
        }
        Log.Message($"SceneMgr: start enter {name}.");
        task = next;
        change_ = driver_!.Run(Change(steps));
    }

    /// <summary>
    /// However the transition ends, the loading screen is hidden and the next one is allowed. A scene that is still being loaded would replace those of the
    /// next.
    /// </summary>
    IEnumerator<Wait> Change(IEnumerator<Wait> steps)
    {
        bool isDone = false;
        try
        {
            while (steps.MoveNext()) yield return steps.Current;
            isDone = true;
        }
        finally
        {
            if (!isDone)
            {
                ui.hideLoading();
                foreach (var load in asyncOperations ?? []) load?.Cancel();
            }
            task = EnterSceneTask.none;
            asyncOperations = null;
        }
    }

    /// <summary>Loads a scene in place of all others, as the first of a transition's loads.</summary>
    Wait Replace(string scene, int loads = 1)
    {
        asyncOperations = new SceneLoad?[loads];
        var load = asyncOperations[0] = world_.Scenes.LoadAsync(scene);
        return world_.Device is NoGraphicsDevice ? Wait.For(load) : driver_!.Run(FreeOldScenes(load));
    }

    /// <summary>Loads a further scene beside those of this transition.</summary>
    Wait Add(string scene)
    {
        int slot = Array.IndexOf(asyncOperations!, null);
        return Wait.For(asyncOperations![slot] = world_.Scenes.LoadAsync(scene, isAdded: true));
    }

    /// <summary>
    /// GPU copies of meshes and textures are freed only on garbage collection, and the collector can't see their size. The loading screen hides the pause of a
    /// full collection.
    /// </summary>
    static IEnumerator<Wait> FreeOldScenes(SceneLoad load)
    {
        yield return Wait.For(load);
        yield return Wait.Frame;
        World.Current.Assets.UnloadUnused();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
    }

    Wait ShowLoading(string? image = null) => driver_!.Run(ui.showLoading(image));

    /// <summary>Cancels a transition interrupted by a disconnect, which would otherwise hang or finish during the next one.</summary>
    public void abandon()
    {
        if (task is not EnterSceneTask.none) Log.Message($"SceneMgr: {task} was cut off.");
        world_.Client.Coroutines.Stop(change_);
    }
}
