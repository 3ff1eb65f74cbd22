namespace Banners.Engine;

/// <summary>
/// Lays out the children of its object. A custom layout overrides <see cref="Measure"/>, which computes the group's desired size, and
/// <see cref="Place(Axis)"/>.
/// </summary>
public abstract class LayoutGroup : UiComponent, ILayoutSizeSource, ILayoutController
{
    readonly Extent[] desiredSizes_ = new Extent[2];
    readonly List<Rect> items_ = [];

    public Margins Padding { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>Where the children sit when they don't fill the group.</summary>
    public Align ChildAlign { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>The children to lay out: active ones that don't ignore the layout.</summary>
    protected IReadOnlyList<Rect> Items => items_;

    public Extent DesiredSize(Axis axis) => desiredSizes_[(int)axis];

    protected void SetDesiredSize(Axis axis, Extent wants) => desiredSizes_[(int)axis] = wants;

    void ILayoutSizeSource.Measure(Axis axis)
    {
        if (axis is Axis.X) FindItems();
        Measure(axis);
    }

    void ILayoutController.Place(Axis axis) => Place(axis);

    protected abstract void Measure(Axis axis);

    protected abstract void Place(Axis axis);

    void FindItems()
    {
        items_.Clear();
        foreach (var child in Object.Children)
            if (child is { IsActive: true, Rect: { } rect } && child.Get<LayoutElement>() is not { IsEnabled: true, IgnoresLayout: true }) items_.Add(rect);
    }

    /// <summary>Puts an item at a distance from the group's left or top edge, with a size along that axis.</summary>
    protected static void PlaceItem(Rect item, Axis axis, float at, float size) => item.Dock(axis, axis is Axis.Y, at, size);

    /// <summary>The same, keeping the item's own size.</summary>
    protected static void PlaceItem(Rect item, Axis axis, float at) => PlaceItem(item, axis, at, item.Size.Along(axis));

    /// <summary>The start offset of content of this length, from the group's left or top edge.</summary>
    protected float Start(Axis axis, float length)
    {
        float free = Rect.Size.Along(axis) - length - Padding.Along(axis);
        var share = ChildAlign.Fraction();
        return axis is Axis.X ? Padding.Left + free * share.X : Padding.Top + free * (1 - share.Y);
    }

    protected internal override void Enabled() => Rect.Relayout();

    protected internal override void Disabled() => Rect.Relayout();
}
