/*
 * Checks the queue and cache behind image loading and the timed cleanup of templates. Pictures
 * counts real loads, while Loader writes what each user received to done_, so the two lists
 * together show what was shared, reordered or dropped. Tasks go in through Load, and game.Run lets
 * the queue work; TestWorld must exist and Pictures be registered before that.
 */
namespace Banners;

public sealed class AssetLoadersTests
{
    sealed record Picture(string Name) : IAsset;

    /// <summary>Counts the actual loads; paths under "missing" don't exist.</summary>
    sealed class Pictures : AssetKind<Picture>
    {
        public readonly List<string> Loaded = [];

        public override Picture? Load(string path)
        {
            Loaded.Add(path);
            return path == "missing" ? null : new(path);
        }

        public override Picture Placeholder(string path) => new("?");
    }

    sealed class Loader(List<string> done) : IResourceLoader
    {
        public bool IsDestroyed { get; set; }
        public Action<object?> Then = delegate { };

        public void LoadDone(object? result)
        {
            // The entry is written before Then runs, so a loader whose Then throws still appears
            // in the list. A failed load arrives as null, not as the placeholder, and is noted as
            // "none".
            done.Add((result as Picture)?.Name ?? "none");
            Then(result);
        }
    }

    readonly List<string> done_ = [];

    ResourceLoadTask Load(string path, ResourceLoadPriority priority = ResourceLoadPriority.Normal, Loader? loader = null)
    {
        var task = new ResourceLoadTask<Picture>(loader ?? new Loader(done_), path, priority);
        ResourceLoaderMgr.Instance.Load(task);
        return task;
    }

    /// <summary>
    /// A path without a cache entry counts as 0, just like an entry without users.
    /// </summary>
    static int Count(string path) => ResourceLoaderMgr.Instance.GetCaches()[typeof(Picture)].GetValueOrDefault(path)?.RefCount ?? 0;

    [Fact]
    public void Images_are_loaded_once_by_priority_and_released_with_their_last_user()
    {
        using var game = new TestWorld();
        var pictures = new Pictures();
        game.World.Assets.Register(pictures);
        var (first, second) = (Load("a"), Load("a"));
        Load("b");
        Load("c", ResourceLoadPriority.High);
        Load("missing");
        game.Run();
        // The first "a" is already under way when the others queue up. Then "c" overtakes by
        // priority, and the rest follow in the order of their calls. The second "a" is served
        // without another load.
        Assert.Equal(["a", "c", "a", "b", "none"], done_);
        Assert.Equal(["a", "c", "b", "missing"], pictures.Loaded);

        var third = Load("a");
        // No Run is needed: a cached picture is delivered within the call.
        Assert.Equal("a", done_[^1]);
        Assert.Equal(3, Count("a"));
        foreach (var task in (ResourceLoadTask[])[first, second, third]) ResourceLoaderMgr.Instance.Unload(task);
        Assert.Equal(0, Count("a"));
        Load("a");
        game.Run();
        // After the last user has gone the picture is loaded afresh, not taken from the cache.
        Assert.Equal("a", pictures.Loaded[^1]);
    }

    [Fact]
    public void Cancelled_and_failing_loaders_do_not_block_the_queue()
    {
        using var game = new TestWorld();
        game.World.Assets.Register(new Pictures());
        var loading = Load("a");
        var waiting = Load("b");
        // "a" has already begun, so its loader is still told but no reference remains. "b" only
        // waits and is dropped without a call.
        ResourceLoaderMgr.Instance.Unload(loading);
        ResourceLoaderMgr.Instance.Unload(waiting);
        Load("c", loader: new(done_) { IsDestroyed = true });
        Load("d", loader: new(done_) { Then = _ => throw new InvalidOperationException("A window failed.") });
        Load("e");
        game.Run();
        // "c" is missing because its loader is destroyed; "d" throws after its entry, which costs
        // one logged error and does not hold up "e".
        Assert.Equal(["a", "d", "e"], done_);
        Assert.Equal((0, 0, 1), (Count("a"), Count("b"), Count("e")));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Unused_templates_are_dropped_in_batches()
    {
        using var game = new TestWorld();
        GameMgr.inst.g_global_var_k.Add(7001, new() { id = 7001, val_float = 1 });
        GameMgr.inst.g_global_var_k.Add(7002, new() { id = 7002, val_int = 60 });
        GameMgr.inst.g_global_var_k.Add(7003, new() { id = 7003, val_int = 2 });
        var cleanups = new List<string>();
        game.World.Client.Log.Written += (text, _, _) => { if (text.StartsWith("cleanup")) cleanups.Add(text); };
        int got = 0;
        AssetsDLMgr.Inst.AsyncGet("UI/None", _ => got++);
        Assert.Equal(1, got);
        // 70 s pass with one unused template, and nothing is cleaned up.
        game.Run(700, 0.1);
        AssetsDLMgr.Inst.AsyncGet("UI/None", _ => got++);
        Assert.Equal(2, got);
        Assert.Empty(cleanups);
        AssetsDLMgr.Inst.AsyncGet("UI/Other", _ => got++);
        // Now two templates are unused, but 50 s are too short. After 20 s more both go in a
        // single cleanup.
        game.Run(500, 0.1);
        Assert.Empty(cleanups);
        game.Run(200, 0.1);
        Assert.Equal(["cleanup assets cache 2"], cleanups);
    }
}
