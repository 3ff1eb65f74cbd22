namespace Banners.Engine.Tests;

public class SceneTests : TestWorld
{
    readonly List<string> log_ = [];

    sealed class Person : Component
    {
        public List<string> Log = null!;
        protected override void Created() => Log.Add(Name + " created");
        protected override void Started() => Log.Add(Name + " started");
        protected override void Destroyed() => Log.Add(Name + " destroyed");
    }

    Person Make(string name, SceneObject? parent = null) => new SceneObject(name, parent).Add<Person>(p => p.Log = log_);

    public SceneTests()
    {
        World.Scenes.Register("town", () => Make("mayor"), () => [0.25f, 0.5f]);
        World.Scenes.Register("battle", () => Make("general"));
        World.Scenes.Register("broken", () => throw new InvalidDataException("no map"), () => throw new InvalidDataException("no model"));
    }

    void Expect(params string[] said)
    {
        Assert.Equal(said, log_);
        log_.Clear();
    }

    [Fact]
    public void An_exclusive_load_destroys_old_objects_first_and_spares_persistent_ones()
    {
        World.Scenes.Load("town");
        var kept = Make("music");
        kept.Object.Persist();
        Make("visitor");
        log_.Clear();
        World.Scenes.Load("battle");
        Expect("mayor destroyed", "visitor destroyed", "general created");
        Assert.Equal(("battle", false), (World.Scenes.Current.Name, kept == null));
        World.Scenes.Load("town", isAdded: true);
        Expect("mayor created");
        Assert.Equal(("battle", 2), (World.Scenes.Current.Name, World.Scenes.Loaded.Count));
        Assert.Equal(["general", "mayor", "music"], World.Scenes.FindAll<Person>().Select(p => p.Name));
        World.Scenes.Load("battle");
        Expect("general destroyed", "mayor destroyed", "general created");
    }

    [Fact]
    public void An_async_load_reports_progress_and_finishes_once_everything_has_started()
    {
        var load = World.Scenes.LoadAsync("town");
        var seen = new List<float>();
        for (int i = 0; i < 20 && !load.IsDone; i++)
        {
            seen.Add(load.Progress);
            Step();
        }
        Assert.Equal([0, 0.225f, 0.45f], seen.Distinct());
        Expect("mayor created", "mayor started");
        Assert.Equal((1f, "town"), (load.Progress, load.Scene!.Name));
    }

    [Fact]
    public void Waiting_for_a_broken_scene_still_ends()
    {
        var load = World.Scenes.LoadAsync("broken");
        Step(5);
        Assert.True(load.IsDone);
        World.Scenes.Load("nowhere");
        Assert.Equal(["Exception: InvalidDataException: no model", "Exception: InvalidDataException: no map", "Error: Scene 'nowhere' does not exist."],
            Logged);
    }

    [Fact]
    public void Objects_are_found_by_name_path_base_class_and_interface_hidden_ones_on_demand()
    {
        var top = new SceneObject("top");
        Make("a", top);
        var hidden = Make("b", new SceneObject("box", top, isActive: false));
        Assert.Equal("a", top.GetInChildren<Component>()!.Name);
        Assert.Equal(["a", "b"], top.GetAllInChildren<ICoroutineOwner>(hidden: true).OfType<Person>().Select(p => p.Name));
        Assert.Single(top.GetAllInChildren<Person>());
        Assert.Same(hidden.Object, top.Child("box/b"));
        Assert.True(World.Scenes.Find("b") == null && World.Scenes.Find("b", hidden: true) == hidden.Object);
        Assert.Same(top, hidden.Object.Add<Person>().Object.Parent!.Parent);
        Assert.Null(hidden.Object.GetInParents<Animator>());
    }

    [Fact]
    public void A_pool_is_first_in_first_out()
    {
        var template = Make("cell");
        var pool = new ObjectPool<Person>(template, new SceneObject("parked"));
        var row = new SceneObject("row");
        Person a = pool.Rent(row), b = pool.Rent(row);
        pool.Return(a);
        pool.Return(b);
        pool.Return(a);
        Assert.Equal((0, 2), (row.Children.Count, pool.FreeCount));
        Assert.Same(a, pool.Rent(row));
        b.Object.Destroy();
        Assert.NotSame(b, pool.Rent(row));
    }
}
