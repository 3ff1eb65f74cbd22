namespace Banners.Engine;

/// <summary>Destroyed components whose last callbacks are still to come.</summary>
sealed class Leaving
{
    readonly List<Component> components_ = [];

    public void Add(Component c) => components_.Add(c);

    /// <summary>Runs the last callbacks; those that they destroy in turn follow at once.</summary>
    public void Finish()
    {
        for (int i = 0; i < components_.Count; i++) components_[i].Finish();
        components_.Clear();
    }

    /// <summary>Does so for one object and all below it, before the others' turn.</summary>
    public void Finish(SceneObject top)
    {
        foreach (var c in components_.FindAll(c => IsBelow(c.Object, top))) c.Finish();
    }

    static bool IsBelow(SceneObject? o, SceneObject top)
    {
        while (o is not null && !ReferenceEquals(o, top)) o = o.Parent;
        return o is not null;
    }
}
