namespace Banners.Engine;

/// <summary>Fades all descendants together, and can disable their input.</summary>
public sealed class OpacityGroup : UiComponent
{
    /// <summary>0 to 1, clamped when drawing. Invisible objects still catch touches.</summary>
    public float Alpha { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = 1;

    /// <summary>If false, touches pass through all below to what lies behind.</summary>
    public bool BlocksTouches { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    /// <summary>If false, controls below can't be used, but still catch touches.</summary>
    public bool IsInteractable { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    /// <summary>Ignores the groups further up the tree.</summary>
    public bool IgnoresOuterGroups { get; set { if (field != value) { field = value; Rect.Redraw(); } } }

    protected internal override void Enabled()
    {
        Rect.Group = this;
        Rect.Redraw();
    }

    protected internal override void Disabled()
    {
        if (ReferenceEquals(Rect.Group, this)) Rect.Group = null;
        Rect.Redraw();
    }

    /// <summary>Whether no enclosing group disables the object.</summary>
    internal static bool Allows(SceneObject o)
    {
        for (var at = o; at != null; at = at.Parent)
        {
            if (at.Rect is not { Group: { } group }) continue;
            if (!group.IsInteractable) return false;
            if (group.IgnoresOuterGroups) return true;
        }
        return true;
    }
}
