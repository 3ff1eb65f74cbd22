namespace Banners.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Destroys the object and its descendants. It leaves the tree, counts as null and stops running immediately; the current code finishes, and its
    /// components' Disabled and Destroyed follow before the frame is drawn.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Detach();
        MarkDestroyed();
    }

    /// <summary>Destroys the object and runs its final callbacks inside this call.</summary>
    public void DestroyNow()
    {
        int from = World.DestroyQueue.Count;
        Destroy();
        World.DestroyQueue.Finish(from);
    }

    public void DestroyChildren()
    {
        for (int i = children_.Count - 1; i >= 0; i--) children_[i].Destroy();
    }

    void MarkDestroyed()
    {
        foreach (var c in components_) c.MarkDestroyed();
        foreach (var child in children_) child.MarkDestroyed();
        IsActiveInHierarchy = false;
        IsDestroyed = true;
    }

    internal void Remove(Component component)
    {
        if (components_.Remove(component)) component.MarkDestroyed();
    }

    /// <summary>
    /// Propagates the active flags through this subtree. The flags change first, then the components are notified one by one; changes that they make meanwhile
    /// are taken into account.
    /// </summary>
    void RefreshActive()
    {
        bool isActive = isActive_ && (Parent is { } parent ? parent.IsActiveInHierarchy : !isDetached_);
        if (isActive == IsActiveInHierarchy) return;
        var changed = new List<Component>();
        SetActiveInHierarchy(isActive, changed);
        foreach (var c in changed) c.RefreshLifecycle();
    }

    void SetActiveInHierarchy(bool isActive, List<Component> changed)
    {
        IsActiveInHierarchy = isActive;
        changed.AddRange(components_);
        foreach (var child in children_)
            if (child.isActive_) child.SetActiveInHierarchy(isActive, changed);
    }
}
