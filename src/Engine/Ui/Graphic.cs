namespace Banners.Engine;

/// <summary>Something drawn on a canvas. Setting a property to its current value does nothing.</summary>
public abstract class Graphic : UiComponent
{
    readonly Quads quads_ = new();
    Area builtArea_;
    float builtPixelsPerUnit_;
    bool isDirty_ = true;

    public Color Color { get; set { if (field != value) { field = value; MarkDirty(); } } } = Color.White;

    /// <summary>An extra colour multiplier, by which a control shows its state.</summary>
    internal Color Tint { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = Color.White;

    /// <summary>If false, touches pass through to what lies below.</summary>
    public bool TakesTouches { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    /// <summary>If false, masks above don't cut it.</summary>
    public bool IsMaskable { get; set { if (field != value) { field = value; Rect.Redraw(); } } } = true;

    public Material? Material { get; set { if (field != value) { field = value; Rect.Redraw(); } } }

    /// <summary>Draws in shades of grey.</summary>
    public bool IsGrey { get; set { if (field != value) { field = value; Rect.Redraw(); } } }

    /// <summary>Whether it catches touches now, visible or not.</summary>
    internal virtual bool IsHitTarget => TakesTouches;

    /// <summary>Its vertices are snapped to whole pixels, so that glyphs stay sharp.</summary>
    internal virtual bool IsSnapped => false;

    /// <summary>Nothing is drawn outside the rectangle, so it can be culled when that is out of view.</summary>
    internal virtual bool StaysInside => false;

    /// <summary>Whether a world point hits it and every hit filter here and above accepts it.</summary>
    internal bool IsHit(Vector3 point)
    {
        var local = Object.ToLocal(point);
        if (!Rect.Area.Contains(new Vector2(local.X, local.Y))) return false;
        for (var o = Object; o != null; o = o.Parent)
            for (int i = 0; i < o.Components.Count; i++)
                if (o.Components[i] is IHitFilter filter && o.Components[i].IsEnabled && !filter.Accepts(new(point.X, point.Y))) return false;
        return true;
    }

    /// <summary>Adds the graphic's quads, in local space.</summary>
    protected abstract void Build(Quads quads);

    /// <summary>Marks the quads dirty, to be rebuilt before the next draw.</summary>
    public void MarkDirty()
    {
        isDirty_ = true;
        Rect.Redraw();
    }

    /// <summary>What is drawn, built again only when something has changed.</summary>
    internal Quads GetQuads(float pixelsPerUnit)
    {
        var area = Rect.Area;
        if (!isDirty_ && area == builtArea_ && pixelsPerUnit == builtPixelsPerUnit_ && !IsOutdated) return quads_;
        builtArea_ = area;
        builtPixelsPerUnit_ = pixelsPerUnit;
        PixelsPerUnit = pixelsPerUnit;
        isDirty_ = false;
        quads_.Clear();
        Build(quads_);
        ApplyEffects(quads_);
        return quads_;
    }

    private protected virtual void ApplyEffects(Quads quads)
    {
        foreach (var c in Object.Components)
            if (c is IQuadEffect effect && c.IsEnabled) effect.Apply(quads);
    }

    /// <summary>Pixels for a unit of the canvas.</summary>
    protected float PixelsPerUnit { get; private set; } = 1;

    private protected virtual bool IsOutdated => false;

    protected internal override void Enabled()
    {
        if (Rect.Graphic is { } other && !ReferenceEquals(other, this) && other.IsActiveAndEnabled)
            Log.Warning($"{Object} has two graphics; only the {GetType().Name} is drawn.");
        Rect.Graphic = this;
        Rect.Redraw();
    }

    protected internal override void Disabled()
    {
        if (ReferenceEquals(Rect.Graphic, this)) Rect.Graphic = null;
        Rect.Redraw();
    }
}
