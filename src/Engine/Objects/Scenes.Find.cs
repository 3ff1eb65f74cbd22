namespace Banners.Engine;

/// <summary>Looking up objects and components in all loaded scenes, persistent objects included.</summary>
public sealed partial class Scenes
{
    /// <summary>The first component of the kind, or null.</summary>
    public T? Find<T>(bool hidden = false) where T : class
    {
        foreach (var root in Roots())
            if (root.GetInChildren<T>(hidden) is { } found) return found;
        return null;
    }

    public List<T> FindAll<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Roots())
            if (hidden || root.IsActive) root.Collect(found, hidden);
        return found;
    }

    /// <summary>The first object with the name, or null.</summary>
    public SceneObject? Find(string name, bool hidden = false)
    {
        foreach (var root in Roots())
            if (root.FindDescendant(name, hidden) is { } found) return found;
        return null;
    }

    IEnumerable<SceneObject> Roots() => loaded_.Append(Persistent).SelectMany(s => s.Roots);
}
