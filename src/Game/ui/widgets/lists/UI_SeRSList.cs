/*
 * Adds selection to the item grid, held as data and not in the cells, because the scroller reuses
 * cells. Multiple mode uses selectedDatas, single mode currentSelectItem. A click goes through
 * OnListItemClick to SelectItem or DeSelectItem, which change the data first, then the cell's mark
 * and the counter. The ByData methods do the same for entries that may have no cell at the moment;
 * OnListItemInit marks those when a cell is bound to them.
 */
namespace Banners;

/// <summary>A list with single or multiple selection.</summary>
public abstract class UI_SeRSList<TData, TState> : UI_RSList<TData, TState> where TData : SeRSData<TState>, new() where TState : class
{
    public SceneObject? SelectedPne;
    public UIText? SelectedNumText;

    /// <summary>In selection order. Matched by equality after a refresh.</summary>
    public List<TData> selectedDatas { get; } = [];
    /// <summary>
    /// Used in single mode and compared by reference, unlike selectedDatas.
    /// </summary>
    public TData? currentSelectItem { get; protected set; }

    protected abstract SeMode SeMode { get; }

    /// <summary>-1 for no limit.</summary>
    protected virtual int MaxSeNum => -1;
    protected virtual bool DeselectCurrentSelectItemWhenNewSelect => false;

    bool IsMultiple => SeMode is SeMode.MultipleSelect;
    /// <summary>
    /// A limit of 0 counts as full from the start, so nothing can be selected in multiple mode.
    /// </summary>
    bool IsFull => MaxSeNum != -1 && selectedDatas.Count >= MaxSeNum;

    public override void Initialize()
    {
        selectedDatas.Clear();
        RefreshSelectedNum();
        base.Initialize();
    }

    protected virtual void RefreshSelectedNum()
    {
        // Both the panel and the label are optional; without either one no counter is kept up to
        // date.
        if (SelectedPne is not { } panel || SelectedNumText is not { } text) return;
        panel.IsActive = IsMultiple;
        if (IsMultiple) text.PlainText = MaxSeNum == -1 ? $"{selectedDatas.Count}" : $"{selectedDatas.Count}/{MaxSeNum}";
    }

    protected virtual bool CanClick(TData data) => true;
    protected virtual bool CanSelect(TData data) => true;

    protected override void OnListItemInit(SceneObject cell, int index)
    {
        // The base call must come first, as it gives the cell the data that is compared below.
        base.OnListItemInit(cell, index);
        var item = cell.Get<SeRSListItem<TData>>()!;
        // Both branches are needed: a reused cell may still carry the mark of the entry it showed
        // before.
        if (IsMultiple ? selectedDatas.Contains(item.Data!) : ReferenceEquals(item.Data, currentSelectItem)) item.Select();
        else item.DeSelect();
    }

    protected override void OnListItemClick(RSListItem<TData> item)
    {
        if (item is not SeRSListItem<TData> { Data: { } data } cell || !CanClick(data)) return;
        // In single mode a click on the selected cell does nothing, so a click can't leave the
        // list without a selection once there is one.
        if (!cell.Selected) SelectItem(cell);
        else if (IsMultiple) DeSelectItem(cell);
    }

    public virtual void SelectItem(SeRSListItem<TData> item)
    {
        // Select comes last because it changes the selection; when it refuses, the cell and the
        // counter stay as they were.
        if (item.Data is not { } data || !CanSelect(data) || !Select(data)) return;
        item.Select();
        RefreshSelectedNum();
    }

    bool Select(TData data)
    {
        if (IsMultiple)
        {
            // When full, the new entry is refused; no older one is dropped to make room.
            if (IsFull) return false;
            selectedDatas.Add(data);
            return true;
        }
        // Must run before the assignment below, because deselecting sets currentSelectItem to null
        // and would wipe out the new choice.
        if (DeselectCurrentSelectItemWhenNewSelect && currentSelectItem is { } former) DeselectItemByData(former);
        currentSelectItem = data;
        return true;
    }

    public virtual void SelectItemByData(TData? data)
    {
        if (data is null || !CanSelect(data)) return;
        // With a cell on hand SelectItem also marks it; otherwise only the data changes and the
        // mark follows when the entry scrolls into view.
        if (FindItemByData(data) is { } cell) SelectItem(cell);
        else if (Select(data)) RefreshSelectedNum();
    }

    public virtual void DeSelectItem(SeRSListItem<TData> item)
    {
        if (item.Data is not { } data) return;
        Deselect(data);
        item.DeSelect();
        RefreshSelectedNum();
    }

    void Deselect(TData data)
    {
        if (IsMultiple) selectedDatas.Remove(data);
        else currentSelectItem = null;
    }

    public virtual void DeselectItemByData(TData? data)
    {
        if (data is null) return;
        if (FindItemByData(data) is { } cell) DeSelectItem(cell);
        else Deselect(data);
        RefreshSelectedNum();
    }

    /// <summary>
    /// Searches just the cells the scroller holds now, so null means that the entry isn't bound to
    /// a cell, not that it is missing from datas.
    /// </summary>
    public SeRSListItem<TData>? FindItemByData(TData data) =>
        Scroller.Cells.Select(c => c.CellObject.Get<SeRSListItem<TData>>()).FirstOrDefault(i => i is { } item && ReferenceEquals(item.Data, data));

    /// <summary>The list of selected items, or the single selected item.</summary>
    public object? GenerateSelectedResult() =>
        IsMultiple ? selectedDatas.Select(d => d.State).OfType<TState>().ToList() : currentSelectItem?.State;
}
