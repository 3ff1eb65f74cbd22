namespace Banners.Engine;

/// <summary>A loaded scene: the top objects that go when it goes.</summary>
public sealed class Scene(string name)
{
    internal List<SceneObject> RootList { get; } = [];

    public string Name => name;

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Destroys all objects, and then those that their last callbacks have made.</summary>
    internal void Clear()
    {
        for (int pass = 0; pass < 2; pass++)
            foreach (var o in RootList.ToArray()) o.DestroyNow();
    }
}
