namespace Banners.Engine;

/// <summary>Cells of one size in rows, or in columns.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = new(100, 100);
    public Vector2 Spacing { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>The fixed number of columns, or of rows if <see cref="FillsColumns"/>; 0 takes as many as there is room for.</summary>
    public int Constraint { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    /// <summary>Fills one column after the other, from the top, instead of row after row.</summary>
    public bool FillsColumns { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    Axis Along => FillsColumns ? Axis.Y : Axis.X;

    float Step(Axis axis) => (CellSize + Spacing).Along(axis);

    float Length(Axis axis, int cells) => Math.Max(0, cells * Step(axis) - Spacing.Along(axis));

    /// <summary>How many cells a line has before the next one begins.</summary>
    int PerLine
    {
        get
        {
            if (Constraint > 0) return Constraint;
            float room = Rect.Size.Along(Along) - Padding.Along(Along) + Spacing.Along(Along);
            return Math.Max(1, (int)(room / Math.Max(Step(Along), 0.001f) + 0.001f));
        }
    }

    protected override void Measure(Axis axis)
    {
        int perLine = PerLine, lines = (Items.Count + perLine - 1) / perLine;
        int cells = axis == Along ? Constraint > 0 ? Math.Min(perLine, Items.Count) : 1 : lines;
        float length = Length(axis, cells) + Padding.Along(axis);
        float preferred = axis == Along && Constraint == 0 ? Length(axis, (int)Math.Ceiling(Math.Sqrt(Items.Count))) + Padding.Along(axis) : length;
        SetDesiredSize(axis, new(length, preferred));
    }

    protected override void Place(Axis axis)
    {
        int perLine = PerLine, lines = (Items.Count + perLine - 1) / perLine;
        float start = Start(axis, Length(axis, axis == Along ? Math.Min(perLine, Items.Count) : lines));
        for (int i = 0; i < Items.Count; i++)
            PlaceItem(Items[i], axis, start + (axis == Along ? i % perLine : i / perLine) * Step(axis), CellSize.Along(axis));
    }
}
