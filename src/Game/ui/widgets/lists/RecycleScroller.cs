namespace Banners;

public enum ScrollerMovement { Horizontal = 0, Vertical = 1 }

public delegate void DataAdapterHandler(SceneObject cell, int index);

/// <summary>One cell object and the index of what it shows.</summary>
public sealed class ScrollerCell(SceneObject cell)
{
    public SceneObject CellObject { get; } = cell;
    public Rect RectTrans { get; } = cell.MakeRect();
    public int Index { get; set; }
}

/// <summary>A virtualized list that recycles just enough cells to fill the view plus one row. A callback fills a cell for an index.</summary>
public sealed class RecycleScroller : UiComponent, IPooledPartOwner
{
    public Margins Padding;
    public Vector2 CellSize = new(100, 100), Spacing;

    /// <summary>Columns of a vertical list, rows of a horizontal one.</summary>
    public int ConstraintCount = 1;

    int lines_, _transCount, _priorIndex;
    Cacher? cacher;
    DataAdapterHandler OnDataAdapter = static (_, _) => { };
    SceneObject CellTemplate = null!;

    /// <summary>All cell objects that were ever needed; the first ones are in use.</summary>
    public List<ScrollerCell> Cells { get; } = [];

    public int ItemCount { get; private set; }

    ScrollView Scroller => Object.Get<ScrollView>()!;
    Rect ContainerRect => Scroller.Content!;
    ScrollerMovement Movement => Scroller.ScrollsY ? ScrollerMovement.Vertical : ScrollerMovement.Horizontal;
    Vector2 ItemSize => CellSize + Spacing;

    public void Initialize(DataAdapterHandler handler, SceneObject template, GOCacheType type = GOCacheType.None)
    {
        OnDataAdapter = handler;
        CellTemplate = template;
        cacher = type is GOCacheType.None ? null : GOCacher.GetCacher(type);
        Scroller.Scroll.Remove(TryScroll);
        Scroller.Scroll.Add(TryScroll);
    }

    /// <summary>Sets the item count, keeping the scroll position as far as possible.</summary>
    public void Reload(int itemCount)
    {
        if (lines_ == 0) lines_ = CountLines();
        int before = _transCount;
        _transCount = Math.Min(lines_ * ConstraintCount, itemCount);
        _priorIndex = before < ItemCount && before < itemCount ? Math.Min(itemCount - _transCount, _priorIndex) : 0;
        ItemCount = itemCount;
        for (int i = 0; i < _transCount; i++)
        {
            var cell = GetCell(i);
            Fill(cell, _priorIndex + i);
            cell.CellObject.IsActive = true;
        }
        for (int i = _transCount; i < Cells.Count; i++) Cells[i].CellObject.IsActive = false;
        SetContainerSize();
        OnScroll();
    }

    public void Clear(bool hideAllChildren)
    {
        if (!hideAllChildren) return;
        foreach (var cell in Cells) cell.CellObject.IsActive = false;
    }

    /// <summary>Scrolls an entry of a vertical list to the top.</summary>
    public void Location(int index)
    {
        if (Movement is ScrollerMovement.Vertical)
            ContainerRect.AnchoredPosition = ContainerRect.AnchoredPosition with
            {
                Y = Index2Position(index).Y - ContainerRect.Height * (1 - ContainerRect.Pivot.Y) - Padding.Top,
            };
        OnScroll();
    }

    /// <summary>Rows (or columns) that fit the view, and one that is partly seen.</summary>
    int CountLines()
    {
        Rect.LayoutNow();
        var lines = Rect.Size / ItemSize;
        return (int)MathF.Ceiling(Movement is ScrollerMovement.Vertical ? lines.Y : lines.X) + 1;
    }

    ScrollerCell GetCell(int place)
    {
        if (place < Cells.Count) return Cells[place];
        SceneObject made;
        if (cacher is { } pool)
        {
            made = pool.Get();
            made.SetParent(ContainerRect.Object, keepWorld: false);
        }
        else made = CellTemplate.Copy(ContainerRect.Object, isActive: false);
        var cell = new ScrollerCell(made);
        cell.RectTrans.AnchorMin = new(0, 1);
        cell.RectTrans.AnchorMax = new(0, 1);
        cell.RectTrans.Pivot = new(0.5f, 0.5f);
        Cells.Add(cell);
        return cell;
    }

    void Fill(ScrollerCell cell, int index)
    {
        cell.Index = index;
        var place = Index2Position(index);
        cell.RectTrans.SizeDelta = CellSize;
        cell.RectTrans.AnchoredPosition = new(place.X + CellSize.X / 2, -place.Y - CellSize.Y / 2);
        OnDataAdapter(cell.CellObject, index);
    }

    /// <summary>From the container's left and top edges.</summary>
    Vector2 Index2Position(int index)
    {
        var (line, place) = Math.DivRem(index, ConstraintCount);
        return Movement is ScrollerMovement.Vertical
            ? new(Padding.Left + ItemSize.X * place, Padding.Top + ItemSize.Y * line)
            : new(Padding.Left + ItemSize.X * line, ItemSize.Y * place);
    }

    void SetContainerSize()
    {
        int lines = (ItemCount + ConstraintCount - 1) / ConstraintCount;
        ContainerRect.Size = Movement is ScrollerMovement.Vertical
            ? new(ConstraintCount * ItemSize.X - Spacing.X + Padding.Left, lines * ItemSize.Y + Math.Abs(Padding.Top))
            : new(lines * ItemSize.X + Padding.Left, ConstraintCount * ItemSize.Y - Spacing.Y + Math.Abs(Padding.Top));
    }

    void TryScroll(Vector2 position)
    {
        if (Cells.Count > 0) OnScroll();
    }

    void OnScroll()
    {
        if (_transCount == 0 || _transCount == ItemCount) return;
        var at = ContainerRect.AnchoredPosition;
        int line = (int)MathF.Floor(Movement is ScrollerMovement.Vertical ? at.Y / ItemSize.Y : -at.X / ItemSize.X);
        int start = Math.Clamp(line * ConstraintCount, 0, ItemCount - _transCount);
        if (start == _priorIndex) return;
        _priorIndex = start;
        for (int i = 0; i < _transCount; i++)
        {
            // Each cell maps to exactly one index in the visible range, so no two cells collide.
            int index = start + ((Cells[i].Index - start) % _transCount + _transCount) % _transCount;
            if (index != Cells[i].Index) Fill(Cells[i], index);
        }
    }

    void IPooledPartOwner.ReturnParts()
    {
        if (cacher is not { } pool) return;
        foreach (var cell in Cells) pool.Release(cell.CellObject);
        Cells.Clear();
        ItemCount = 0;
        _transCount = 0;
    }
}
