/*
 * Colours the vertices of images and labels to form gradients. Both classes let the base build the
 * quads first and then overwrite the colours of their corners. Setting a direction or colour marks
 * the graphic dirty, so that it is rebuilt with the new values.
 */
namespace Banners;

/// <summary>An image with a colour gradient, applied per piece if it is sliced.</summary>
public sealed class ColorfulImage : Image
{
    public enum Direction { horizontal = 0, vertical = 1 }

    public Direction Dir { get; set { field = value; MarkDirty(); } }
    public Color From { get; set { field = value; MarkDirty(); } } = Color.White;
    public Color To { get; set { field = value; MarkDirty(); } } = Color.White;

    protected override void Build(Quads quads)
    {
        base.Build(quads);
        var (from, to) = (From.Packed, To.Packed);
        var v = quads.Vertices;
        // Each quad has four corners in a row. Horizontally, corners 0 and 1 take From;
        // vertically, 1 and 2 do.
        for (int i = 0; i < v.Length; i++)
            v[i].Color = (Dir is Direction.horizontal ? i % 4 < 2 : i % 4 is 1 or 2) ? from : to;
    }
}

/// <summary>A label with a colour gradient, per character or across the whole text.</summary>
public sealed class ColorfulText : UIText
{
    public enum E_Direct { single_h = 0, single_v = 1, total_h = 2, total_v = 3 }

    public E_Direct Direction { get; set { field = value; MarkDirty(); } } = E_Direct.total_v;
    public Color StartColor { get; set { field = value; MarkDirty(); } } = Color.White;
    public Color EndColor { get; set { field = value; MarkDirty(); } } = Color.Black;

    protected override void Build(Quads quads)
    {
        base.Build(quads);
        var v = quads.Vertices;
        if (v.IsEmpty) return;
        if (Direction is E_Direct.single_h or E_Direct.single_v)
        {
            // The corners are paired differently from the image's: 0 and 1 share the start colour
            // vertically, 0 and 3 horizontally.
            for (int i = 0; i < v.Length; i++)
                v[i].Color = (Direction is E_Direct.single_v ? i % 4 < 2 : i % 4 is 0 or 3) ? StartColor.Packed : EndColor.Packed;
            return;
        }
        bool isAcross = Direction is E_Direct.total_h;
        float low = float.MaxValue, high = float.MinValue;
        foreach (ref var corner in v) (low, high) = (Math.Min(low, At(corner)), Math.Max(high, At(corner)));
        // The highest coordinate gets StartColor and the lowest EndColor. With Y from 0 to 20, a
        // corner at 15 is 0.75 of the way to StartColor. If all coordinates are equal, 1 is used,
        // which avoids dividing by zero.
        foreach (ref var corner in v) corner.Color = Color.Lerp(EndColor, StartColor, high > low ? (At(corner) - low) / (high - low) : 1).Packed;

        float At(in UiVertex corner) => isAcross ? corner.Position.X : corner.Position.Y;
    }
}
