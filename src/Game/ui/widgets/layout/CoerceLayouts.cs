/*
 * Lays out children in a line where some carry a size of their own. SlotOf reads each child's
 * CoerceSizeLayoutElement into a slot, and PlaceAlong gives the fixed slots their size, then
 * splits the rest evenly. The horizontal and vertical groups call it for their own axis when
 * placing.
 */
namespace Banners;

/// <summary>A fixed size for the parent layout, with padding inside the child's area.</summary>
public sealed class CoerceSizeLayoutElement : LayoutElement
{
    public float CoerceWidth = -1, CoerceHeight = -1, OffsetLeft, OffsetRight, OffsetTop, OffsetBottom;

    public bool IsCoerceSize => CoerceWidth >= 0 || CoerceHeight >= 0;
}

/// <summary>Some children have a fixed size along the line; the others share what is left.</summary>
public abstract class CoerceLayoutGroup(Axis along) : LayoutGroup
{
    readonly record struct Slot(Rect Item, float Fixed, float Before, float After);

    public float Spacing { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>
    /// A negative Fixed marks a child that shares the rest. A child with only the other axis set
    /// also shares, but keeps its offsets.
    /// </summary>
    Slot SlotOf(Rect item) => item.Object.Get<CoerceSizeLayoutElement>() is not { } e ? new(item, -1, 0, 0)
        : along is Axis.X ? new(item, e.IsCoerceSize ? e.CoerceWidth : -1, e.OffsetLeft, e.OffsetRight)
        : new(item, e.IsCoerceSize ? e.CoerceHeight : -1, e.OffsetTop, e.OffsetBottom);

    /// <returns>The end position of the line.</returns>
    protected float PlaceAlong()
    {
        var slots = Items.Select(SlotOf).ToList();
        int shared = slots.Count(s => s.Fixed < 0);
        // With a width of 300, spacing 10 and three children, one fixed at 100, 300 - 100 - 20
        // leaves 180, so the other two get 90 each.
        float left = Rect.Size.Along(along) - slots.Sum(s => Math.Max(0, s.Fixed)) - Spacing * (slots.Count - 1);
        float at = Padding.Along(along);
        foreach (var slot in slots)
        {
            // The division runs only for a sharing slot, so shared is at least 1 here.
            float size = slot.Fixed < 0 ? left / shared : slot.Fixed;
            PlaceItem(slot.Item, along, at + slot.Before, size - slot.Before - slot.After);
            at += size + slot.After + Spacing;
        }
        return at;
    }
}

/// <summary>Nothing uses it.</summary>
public sealed class CoerceHorizontalLayoutGroup() : CoerceLayoutGroup(Axis.X)
{
    protected override void Measure(Axis axis) => SetDesiredSize(axis, default);

    protected override void Place(Axis axis)
    {
        if (axis is Axis.X) PlaceAlong();
        else
            foreach (var item in Items)
                PlaceItem(item, axis, Padding.Top + (item.Object.Get<CoerceSizeLayoutElement>() is { } e ? e.OffsetTop : 0), Rect.Height);
    }
}

/// <summary>Leaves the children's horizontal positions unchanged. Nothing uses it.</summary>
public sealed class CoerceVerticalLayoutGroup() : CoerceLayoutGroup(Axis.Y)
{
    /// <summary>
    /// Set while placing and reported by Measure, so the desired height is 0 until the first
    /// placement and afterwards that of the previous one.
    /// </summary>
    float ph;

    protected override void Measure(Axis axis) => SetDesiredSize(axis, axis is Axis.Y ? new(0, ph) : default);

    protected override void Place(Axis axis)
    {
        if (axis is Axis.Y) ph = PlaceAlong();
    }
}
