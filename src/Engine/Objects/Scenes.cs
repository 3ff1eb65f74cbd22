namespace Banners.Engine;

/// <summary>The loaded scenes. A scene is built by the builder registered under its name, or from scenes/NAME.xml.</summary>
public sealed partial class Scenes
{
    readonly record struct Registration(Action Build, Func<IEnumerable<float>>? Prepare);

    readonly World world_;
    readonly List<Scene> loaded_ = [];
    readonly Dictionary<string, Registration> registrations_ = [];

    internal Scenes(World world)
    {
        world_ = world;
        loaded_.Add(Current);
    }

    /// <summary>The scene that receives new root objects: the last one loaded non-additively.</summary>
    public Scene Current { get; private set; } = new("");

    /// <summary>Holds the objects that persist across scene changes.</summary>
    public Scene Persistent { get; } = new("kept");

    public IReadOnlyList<Scene> Loaded => loaded_;

    /// <param name="build">Makes the scene's objects.</param>
    /// <param name="prepare">Slow preparation such as loading models, in steps that yield the progress from 0 to 1; the old scene is still loaded.</param>
    public void Register(string name, Action build, Func<IEnumerable<float>>? prepare = null) => registrations_[name] = new(build, prepare);

    /// <summary>Replaces all loaded scenes, or adds one to them, inside this call.</summary>
    public Scene Load(string name, bool isAdded = false)
    {
        var steps = Prepare(name);
        while (Next(steps)) { }
        return Build(name, isAdded);
    }

    /// <summary>The same over several frames.</summary>
    public SceneLoad LoadAsync(string name, bool isAdded = false)
    {
        var load = new SceneLoad();
        world_.Client.Coroutines.Start(Run());
        return load;

        IEnumerator<Wait> Run()
        {
            yield return Wait.Frame;
            for (var steps = Prepare(name); !load.IsDone && Next(steps);)
            {
                load.Progress = steps.Current * 0.9f;
                yield return Wait.Frame;
            }
            if (load.IsDone) yield break;
            load.Scene = Build(name, isAdded);
            yield return Wait.Frame;
            load.Progress = 1;
            load.IsDone = true;
        }
    }

    IEnumerator<float> Prepare(string name)
    {
        if (!registrations_.TryGetValue(name, out var plan) || plan.Prepare is not { } prepare) yield break;
        foreach (float progress in prepare()) yield return progress;
    }

    /// <summary>If the preparation fails, the scene is built anyway, because callers are waiting for it.</summary>
    static bool Next(IEnumerator<float> steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    Scene Build(string name, bool isAdded)
    {
        if (!isAdded)
        {
            foreach (var scene in loaded_) scene.Clear();
            loaded_.Clear();
        }
        var before = Current;
        var loading = new Scene(name);
        loaded_.Add(loading);
        Current = loading;
        try
        {
            if (registrations_.TryGetValue(name, out var plan)) plan.Build();
            else if (world_.Templates.Find(name) is { } template) template.Copy();
            else Log.Error($"Scene '{name}' does not exist.");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        if (isAdded) Current = before;
        return loading;
    }
}
