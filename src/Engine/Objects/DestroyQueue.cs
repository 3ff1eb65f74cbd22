namespace Banners.Engine;

/// <summary>Destroyed components whose final callbacks are pending.</summary>
sealed class DestroyQueue
{
    readonly List<Component> components_ = [];

    public int Count => components_.Count;

    public void Add(Component c) => components_.Add(c);

    /// <summary>Runs the last callbacks from a place on; those that they destroy in turn follow at once.</summary>
    public void Finish(int from = 0)
    {
        if (components_.Count == from) return;
        for (int i = from; i < components_.Count; i++) components_[i].FinishDestroy();
        components_.RemoveRange(from, components_.Count - from);
    }
}
