namespace Banners.Engine;

/// <summary>The loaded scenes. What a scene holds is made by the builder registered under its name.</summary>
public sealed partial class Scenes
{
    readonly List<Scene> loaded_ = [];
    readonly Dictionary<string, Action> builders_ = [];

    public Scenes() => loaded_.Add(Current);

    /// <summary>The scene that new top objects go to.</summary>
    public Scene Current { get; private set; } = new("");

    /// <summary>Holds the objects that stay when scenes are replaced.</summary>
    public Scene Kept { get; } = new("kept");

    public IReadOnlyList<Scene> Loaded => loaded_;

    public void Register(string name, Action build) => builders_[name] = build;

    /// <summary>Replaces all loaded scenes, or adds one to them.</summary>
    public Scene Load(string name, bool isAdded = false)
    {
        if (!isAdded)
        {
            foreach (var scene in loaded_)
                foreach (var o in scene.RootList.ToArray()) o.DestroyNow();
            loaded_.Clear();
        }
        var before = Current;
        var loading = new Scene(name);
        loaded_.Add(loading);
        Current = loading;
        if (builders_.TryGetValue(name, out var build)) build();
        else Log.Error($"Scene '{name}' does not exist.");
        if (isAdded) Current = before;
        return loading;
    }
}
