namespace Banners;

/// <summary>A recycled list that has as many cells in a line as fit its view. Nothing uses it.</summary>
[Requires(typeof(RecycleScroller))]
public sealed class MyScrollRect : UiComponent
{
    int count_;

    RecycleScroller List => Object.Get<RecycleScroller>()!;

    public void Initialize(SceneObject cell, DataAdapterHandler OnDataAdapter, int cellCount)
    {
        count_ = cellCount;
        Rect.LayoutNow();
        float room = Rect.Width - List.Padding.Left - List.Padding.Right + List.Spacing.X;
        List.ConstraintCount = Math.Max(1, (int)(room / (List.CellSize.X + List.Spacing.X)));
        List.Initialize(OnDataAdapter, cell);
        List.Reload(cellCount);
    }

    /// <summary>Adds an entry and scrolls back to the start.</summary>
    public void AddCell(SceneObject cell, DataAdapterHandler OnDataAdapter)
    {
        Initialize(cell, OnDataAdapter, count_ + 1);
        List.Location(0);
    }
}
