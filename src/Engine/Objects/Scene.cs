namespace Banners.Engine;

/// <summary>A loaded scene: the root objects that are destroyed with it.</summary>
public sealed class Scene(string name)
{
    internal List<SceneObject> RootList { get; } = [];

    public string Name => name;

    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Destroys all objects, then any that their final callbacks created.</summary>
    internal void Clear()
    {
        for (int pass = 0; pass < 2; pass++)
            foreach (var o in RootList.ToArray()) o.DestroyNow();
    }
}
