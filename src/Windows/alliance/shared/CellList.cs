namespace Banners;

/// <summary>
/// Copies of a hidden template cell, which stand beside it and are reused in their order whenever the list is shown again.
/// </summary>
/// <param name="minCells">Blank cells fill the list up to this many: their first child, which holds all content, is hidden.</param>
/// <param name="isShaded">Which cells show the image on their root, by index; null leaves it alone.</param>
sealed class CellList<T>(T template, int minCells = 0, Func<int, bool>? isShaded = null) where T : Component
{
    readonly List<T> cells_ = [];
    int count_;

    /// <summary>The cells that show something.</summary>
    public IEnumerable<T> Cells => cells_.Take(count_);

    public void Show<TItem>(IEnumerable<TItem> items, Action<T, TItem> fill)
    {
        var list = items.ToList();
        count_ = list.Count;
        int shown = Math.Max(count_, minCells);
        while (cells_.Count < shown) cells_.Add(template.Copy(template.Object.Parent, isActive: false));
        foreach (var (index, cell) in cells_.Index())
        {
            cell.Object.IsActive = index < shown;
            cell.IsEnabled = index < count_;
            if (minCells > 0) cell.Object.Children[0].IsActive = index < count_;
            if (isShaded is not null) cell.Object.Get<Image>()!.IsEnabled = isShaded(index);
            if (index < count_) fill(cell, list[index]);
        }
    }
}

static class CellList
{
    /// <summary>A table whose odd rows are shaded.</summary>
    public static CellList<T> Striped<T>(T template, int minRows) where T : Component => new(template, minRows, index => index % 2 == 1);

    /// <summary>Two chequered columns of four cells.</summary>
    public static CellList<T> Chequered<T>(T template) where T : Component => new(template, 8, index => index % 4 is 0 or 3);
}
