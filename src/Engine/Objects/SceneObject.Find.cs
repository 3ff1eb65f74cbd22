namespace Banners.Engine;

/// <summary>
/// Finding objects and components. A base class or interface works as the type; if several match, the first in tree order wins. Inactive objects are included
/// only on request.
/// </summary>
public sealed partial class SceneObject
{
    /// <summary>The first component of the kind on this very object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components_)
            if (c is T t) return t;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() is { } found ? found : Add<T>();

    /// <summary>Whether this is that object or one of its descendants.</summary>
    public bool IsWithin(SceneObject outer)
    {
        for (var o = this; o is { }; o = o.Parent)
            if (ReferenceEquals(o, outer)) return true;
        return false;
    }

    /// <summary>The first component of the kind on this object or nearest above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var o = this; o is { }; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first component of the kind on this object or below it.</summary>
    public T? GetInChildren<T>(bool hidden = false) where T : class
    {
        if (!hidden && !IsActiveInHierarchy) return null;
        if (Get<T>() is { } found) return found;
        foreach (var child in children_)
            if ((hidden || child.isActive_) && child.GetInChildren<T>(hidden) is { } below) return below;
        return null;
    }

    /// <summary>All components of the kind on this object and below it.</summary>
    public List<T> GetAllInChildren<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        if (hidden || IsActiveInHierarchy) Collect(found, hidden);
        return found;
    }

    internal void Collect<T>(List<T> found, bool hidden) where T : class
    {
        foreach (var c in components_)
            if (c is T t) found.Add(t);
        foreach (var child in children_)
            if (hidden || child.isActive_) child.Collect(found, hidden);
    }

    /// <summary>The child with the name, or what a path such as "Frame/Title" leads to. Hidden ones count.</summary>
    public SceneObject? Child(string path)
    {
        int end = path.IndexOf('/');
        var name = end < 0 ? path.AsSpan() : path.AsSpan(0, end);
        foreach (var child in children_)
            if (name.SequenceEqual(child.Name)) return end < 0 ? child : child.Child(path[(end + 1)..]);
        return null;
    }

    /// <summary>The first object with the name at any depth, itself included.</summary>
    public SceneObject? FindDescendant(string name, bool hidden = true)
    {
        if (!hidden && !isActive_) return null;
        if (Name == name) return this;
        foreach (var child in children_)
            if (child.FindDescendant(name, hidden) is { } found) return found;
        return null;
    }
}
