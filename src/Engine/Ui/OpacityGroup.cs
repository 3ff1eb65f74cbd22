namespace Banners.Engine;

/// <summary>Fades all descendants together, and can disable their input.</summary>
public sealed class OpacityGroup : UiComponent
{
    /// <summary>0 to 1; values beyond are cut when drawing. Invisible things still catch touches.</summary>
    public float Alpha { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = 1;

    /// <summary>Off: touches pass through all below to what lies behind.</summary>
    public bool BlocksTouches { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    /// <summary>Off: controls below can't be used, but still catch touches.</summary>
    public bool IsInteractable { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    /// <summary>Groups further up don't count here.</summary>
    public bool IgnoresOuterGroups { get; set { if (field != value) { field = value; Rect.Redraw(); } } }

    protected internal override void Enabled()
    {
        Rect.Group = this;
        Rect.Redraw();
    }

    protected internal override void Disabled()
    {
        Rect.Group = null;
        Rect.Redraw();
    }

    /// <summary>Whether no group keeps the object from being used.</summary>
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
