namespace Banners.Engine;

/// <summary>Destroyed components whose final callbacks are pending.</summary>
sealed class DestroyQueue
{
    readonly List<Component> components_ = [];

    public int Count => components_.Count;

    public void Add(Component c) => components_.Add(c);

    /// <summary>Runs the final callbacks from this index on, including those of components that they destroy.</summary>
    public void Finish(int from = 0)
    {
        if (components_.Count == from) return;
        for (int i = from; i < components_.Count; i++) components_[i].FinishDestroy();
        components_.RemoveRange(from, components_.Count - from);
    }
}
