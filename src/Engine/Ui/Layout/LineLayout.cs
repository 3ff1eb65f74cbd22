/*
 * Places a group's items one after another along one axis and sizes each on its own across the
 * other. The layout pass runs Measure, then Place, for widths before heights. Measure stores the
 * combined extents through SetDesiredSize, and PlaceAlong reads them back to share out the room,
 * so it depends on Measure having run for that axis.
 */
namespace Banners.Engine;

/// <summary>Base class of the horizontal and vertical layouts.</summary>
public abstract class LineLayout(Axis along) : LayoutGroup
{
    public float Spacing { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>Gives the children their desired size; if false, they keep their own.</summary>
    public bool SetsWidth { get; set { if (field != value) { field = value; Rect.Relayout(); } } }
    public bool SetsHeight { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>Distributes the spare space among the children.</summary>
    public bool Fills { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    bool Sets(Axis axis) => axis is Axis.X ? SetsWidth : SetsHeight;

    /// <summary>An item that fits its own content has its new size only after this layout has placed it.</summary>
    Extent DesiredSizeOf(Rect item, Axis axis)
    {
        if (Sets(axis)) return item.DesiredSize(axis);
        bool isFitted = item.Object.Get<SizeFitter>() is { IsEnabled: true } fitter && fitter.Fits(axis);
        float size = isFitted ? item.DesiredSize(axis).Preferred : item.Size.Along(axis);
        // Minimum equals preferred, so too little room doesn't shrink an item that keeps its own
        // size.
        return new(size, size);
    }

    protected override void Measure(Axis axis)
    {
        float min = 0f;
        float preferred = 0f;
        float flexible = 0f;
        foreach (var item in Items)
        {
            var wants = DesiredSizeOf(item, axis);
            if (axis == along)
            {
                min = min + wants.Min + Spacing;
                preferred = preferred + wants.Preferred + Spacing;
                flexible = flexible + wants.Flexible;
            }
            else
            {
                min = Math.Max(min, wants.Min);
                preferred = Math.Max(preferred, wants.Preferred);
                flexible = Math.Max(flexible, wants.Flexible);
            }
        }
        // The loop adds Spacing after every item, one too many: three items of 100 with a spacing
        // of 10 come to 330 instead of 320. An empty group has none to take back.
        float ends = Padding.Along(axis) - (axis == along && Items.Count > 0 ? Spacing : 0);
        SetDesiredSize(axis, new(min + ends, preferred + ends, flexible));
    }

    protected override void Place(Axis axis)
    {
        if (axis == along) PlaceAlong();
        else PlaceAcross(axis);
    }

    void PlaceAcross(Axis axis)
    {
        float room = Rect.Size.Along(axis) - Padding.Along(axis);
        foreach (var item in Items)
        {
            var wants = DesiredSizeOf(item, axis);
            float size = !Sets(axis) ? wants.Preferred : Fills || wants.Flexible > 0 ? room : Math.Clamp(room, wants.Min, wants.Preferred);
            PlaceItem(item, axis, Start(axis, size), size);
        }
    }

    /// <summary>Too little room shrinks items from preferred towards minimum size; spare room goes to the flexible ones.</summary>
    void PlaceAlong()
    {
        var all = DesiredSize(along);
        float room = Rect.Size.Along(along), flexible = Fills ? Math.Max(all.Flexible, Items.Count) : all.Flexible;
        // The stored extents include padding and spacing, so they compare with the full room:
        // minimum 100, preferred 300 and room 150 put each item a quarter of the way up from its
        // minimum.
        float share = all.Preferred > all.Min ? Math.Clamp((room - all.Min) / (all.Preferred - all.Min), 0, 1) : 1;
        float extra = room > all.Preferred && flexible > 0 ? (room - all.Preferred) / flexible : 0;
        // Start subtracts the padding itself, so it is taken off the length first. When room is
        // short, nothing is free and the items begin at the padding.
        float at = extra > 0 ? (along is Axis.X ? Padding.Left : Padding.Top) : Start(along, Math.Min(room, all.Preferred) - Padding.Along(along));
        foreach (var item in Items)
        {
            var wants = DesiredSizeOf(item, along);
            float slot = float.Lerp(wants.Min, wants.Preferred, share) + extra * (Fills ? Math.Max(wants.Flexible, 1) : wants.Flexible);
            // An item that keeps its size is aligned within its slot: 100 in a slot of 150 leaves
            // 50 spare, and a fraction of 0.5 shifts it by 25.
            float spare = Sets(along) ? 0 : slot - wants.Preferred;
            PlaceItem(item, along, at + spare * (along is Axis.X ? ChildAlign.Fraction().X : 1 - ChildAlign.Fraction().Y), slot - spare);
            at += slot + Spacing;
        }
    }
}

public sealed class HorizontalLayout() : LineLayout(Axis.X);

public sealed class VerticalLayout() : LineLayout(Axis.Y);
