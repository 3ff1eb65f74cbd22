namespace Banners.Engine;

/// <summary>A loaded scene: the top objects that go when it goes.</summary>
public sealed class Scene(string name)
{
    internal List<SceneObject> RootList { get; } = [];

    public string Name => name;

    public IReadOnlyList<SceneObject> Roots => RootList;
}
