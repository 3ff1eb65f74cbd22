namespace Banners;

/// <summary>
/// A grid of player-owned items. Subclasses supply the source, entry data and click handling; entries are filtered, sorted and optionally padded with empty
/// cells.
/// </summary>
public abstract class UI_RSList<TData, TState> : UiComponent where TData : class, new() where TState : class
{
    public RecycleScroller Scroller = null!;
    public SceneObject ListItem = null!;

    public List<TData> datas { get; } = [];

    /// <summary>The part of the grid that is filled up with empty cells.</summary>
    protected virtual int RowNum => 0;
    protected virtual int ColNum => 0;
    protected virtual bool FillEmpty => false;

    public virtual void Initialize()
    {
        datas.Clear();
        InitializeScroller();
    }

    protected virtual void InitializeScroller() => Scroller.Initialize(OnListItemInit, ListItem);

    public virtual void RefreshList()
    {
        datas.Clear();
        datas.AddRange(GenerateDatas());
        if (FillEmpty && datas.Count > 0) datas.AddRange(GenerateEmptyCell());
        datas.StableSort(SortComparison);
        Scroller.Reload(datas.Count);
        OnListRefreshed();
    }

    protected virtual IEnumerable<TData> GenerateEmptyCell()
    {
        for (int n = CalcEmptyCellNum(datas.Count, RowNum, ColNum); n > 0; n--) yield return new();
    }

    /// <summary>The number of empty cells needed to fill the last row and any missing rows.</summary>
    public static int CalcEmptyCellNum(int count, int rows, int columns) =>
        Math.Max(rows, (count + columns - 1) / columns) * columns - count;

    protected virtual IEnumerable<TData> GenerateDatas() => GetSourceStates().Where(FilterPredicate).Select(CreateItemData).OfType<TData>();

    protected abstract IEnumerable<TState> GetSourceStates();
    protected abstract void OnListItemClick(RSListItem<TData> item);

    /// <summary>Whether it counts as an entry.</summary>
    protected abstract bool IsCountValid(TData data);

    /// <summary>Null omits the item.</summary>
    protected abstract TData? CreateItemData(TState state);

    protected virtual void OnListRefreshed() { }
    protected virtual bool FilterPredicate(TState state) => true;
    protected virtual int SortComparison(TData x, TData y) => 0;

    protected virtual void OnListItemInit(SceneObject cell, int index)
    {
        var item = cell.Get<RSListItem<TData>>()!;
        item.Initialize(datas[index]);
        item.Events.ClearEvent();
        item.Events.AddEvent(PointerKind.Click, OnListItemClick, item);
    }

    public int GetItemCount => datas.Count(IsCountValid);
}
