namespace Banners.Engine;

/// <summary>
/// The rectangle of a UI object: anchored between two points of its parent's rectangle, in design units of 1136 × 640 with y up. The object's own space has its
/// origin at the pivot.
/// </summary>
public sealed class Rect(SceneObject owner)
{
    public SceneObject Object => owner;

    public Rect? Parent => owner.Parent is { } parent ? parent.Rect : null;

    /// <summary>The anchors: the points of the parent, as fractions of its size, that the rectangle's corners are attached to.</summary>
    public Vector2 AnchorMin { get; set => Set(ref field, value, true); } = new(0.5f, 0.5f);
    public Vector2 AnchorMax { get; set => Set(ref field, value, true); } = new(0.5f, 0.5f);

    /// <summary>The point, as a fraction of the size, around which the rectangle is positioned, rotated and scaled.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value, false); } = new(0.5f, 0.5f);

    /// <summary>The offset of the pivot from the anchors' reference point.</summary>
    public Vector2 AnchoredPosition { get; set => Set(ref field, value, false); }

    /// <summary>The size beyond the anchors' distance; the whole size where both anchors are one point.</summary>
    public Vector2 SizeDelta { get; set => Set(ref field, value, true); }

    /// <summary>The size as it is now. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => AnchorMin == AnchorMax ? SizeDelta : SizeDelta + Span;
        set => SizeDelta = value - Span;
    }

    public float Width { get => Size.X; set => SizeDelta = SizeDelta with { X = value - Span.X }; }
    public float Height { get => Size.Y; set => SizeDelta = SizeDelta with { Y = value - Span.Y }; }

    /// <summary>The rectangle in local space.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The offset from the parent's pivot to this one's. It is the x and y of the object's local position.</summary>
    public Vector2 LocalPosition
    {
        get => AnchoredPosition + AnchorPoint;
        set => AnchoredPosition = value - AnchorPoint;
    }

    Vector2 Span => Parent is { } parent ? (AnchorMax - AnchorMin) * parent.Size : Vector2.Zero;

    Vector2 AnchorPoint => Parent is { } parent ? (AnchorMin + (AnchorMax - AnchorMin) * Pivot - parent.Pivot) * parent.Size : Vector2.Zero;

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    /// <summary>Fills the parent but for the margins.</summary>
    public Rect Stretch(Margins margins = default)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new(margins.Left, margins.Bottom), new(-margins.Right, -margins.Top));
        return this;
    }

    /// <summary>Anchors the rectangle to one point of the parent, with an offset and a size.</summary>
    public Rect Place(Align align, float x, float y, float width, float height)
    {
        AnchorMin = AnchorMax = Pivot = align.Fraction();
        SizeDelta = new(width, height);
        AnchoredPosition = new(x, y);
        return this;
    }

    /// <summary>Ties one axis to the parent's lower (left, bottom) or upper edge, at a distance and with a size.</summary>
    public void Dock(Axis axis, bool isUpper, float inset, float size)
    {
        float anchor = isUpper ? 1 : 0, pivot = Pivot.Along(axis);
        AnchorMin = AnchorMin.With(axis, anchor);
        AnchorMax = AnchorMax.With(axis, anchor);
        SizeDelta = SizeDelta.With(axis, size);
        AnchoredPosition = AnchoredPosition.With(axis, isUpper ? -inset - size * (1 - pivot) : inset + size * pivot);
    }

    /// <summary>The corners in the world: bottom left, top left, top right, bottom right.</summary>
    public (Vector3 BottomLeft, Vector3 TopLeft, Vector3 TopRight, Vector3 BottomRight) Corners
    {
        get
        {
            var a = Area;
            var toWorld = owner.ToWorld;
            return (Corner(a.X, a.Y), Corner(a.X, a.Top), Corner(a.Right, a.Top), Corner(a.Right, a.Y));

            Vector3 Corner(float x, float y) => Vector3.Transform(new Vector3(x, y, 0), toWorld);
        }
    }

    /// <summary>This rectangle in another one's local space.</summary>
    public Area AreaIn(Rect other) =>
        Matrix4x4.Invert(other.Object.ToWorld, out var back) ? Area.Transform(owner.ToWorld * back) : default;

    /// <summary>Whether a point of the world (a screen pixel on overlay canvases) lies inside.</summary>
    public bool Contains(Vector2 point)
    {
        var local = owner.ToLocal(new(point, 0));
        return Area.Contains(new Vector2(local.X, local.Y));
    }

    /// <summary>The canvas that draws this object.</summary>
    public Canvas? Canvas
    {
        get
        {
            for (var o = owner; o != null; o = o.Parent)
                if (o.Rect is { OwnCanvas: { } canvas }) return canvas;
            return null;
        }
    }

    internal Canvas? OwnCanvas { get; set; }
    internal Graphic? Graphic { get; set; }
    internal OpacityGroup? Group { get; set; }
    internal Mask? Mask { get; set; }

    /// <summary>Something here or below has to be laid out again.</summary>
    internal bool NeedsLayout { get; set; } = true;
    internal int LaidOutTree { get; set; }
    internal Vector2 LaidOutSize { get; set; }

    void Set(ref Vector2 field, Vector2 value, bool isSize)
    {
        if (field == value) return;
        field = value;
        owner.MarkTransformDirty();
        Redraw();
        if (isSize) Relayout();
    }

    internal void Redraw()
    {
        if (Canvas is { } canvas) canvas.Redraw();
    }

    internal void MarkGraphicDirty()
    {
        if (Graphic is { } graphic) graphic.MarkDirty();
    }

    /// <summary>Marks the layout dirty: the preferred size, the size or the children have changed.</summary>
    public void Relayout()
    {
        for (var o = owner; o != null; o = o.Parent) o.Rect?.NeedsLayout = true;
    }

    /// <summary>Lays out the canvas at once, so that sizes and positions are valid when the call returns.</summary>
    public void LayoutNow() => LayoutPass.Run(owner.IsActiveInHierarchy && Canvas is { } canvas ? canvas.Rect : this);

    /// <summary>Takes over all settings of another rectangle, for a copy of its object.</summary>
    internal void CopyFrom(Rect other)
    {
        AnchorMin = other.AnchorMin;
        AnchorMax = other.AnchorMax;
        Pivot = other.Pivot;
        AnchoredPosition = other.AnchoredPosition;
        SizeDelta = other.SizeDelta;
    }
}
