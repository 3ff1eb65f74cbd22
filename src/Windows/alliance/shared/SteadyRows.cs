namespace Banners;

/// <summary>
/// Rows with buttons in a list that other players change while somebody points at it. Each item keeps its row, so that no click meant for one acts on the next:
/// an item that is gone stays, with a <see cref="RowOffer"/> that says so, and new ones are added at the end.
/// </summary>
/// <param name="fill">Gets true for an item that is gone.</param>
sealed class SteadyRows<TRow, TItem>(CellList<TRow> cells, Func<TItem, ulong> id, Action<TRow, TItem, bool> fill) where TRow : Component
{
    List<TItem> shown_ = [];

    /// <summary>New items are added at the top: the player waits for them, and any of them will do.</summary>
    public bool PutsNewFirst { get; init; }

    public bool IsEmpty => shown_.Count == 0;

    /// <param name="isFresh">The player has opened or refreshed the list: all rows are new.</param>
    public void Show(IEnumerable<TItem> items, bool isFresh)
    {
        var present = new OrderedDictionary<ulong, TItem>(items.Select(item => KeyValuePair.Create(id(item), item)));
        var kept = isFresh ? [] : shown_.ConvertAll(item => present.GetValueOrDefault(id(item), item));
        var added = present.Values.ExceptBy(kept.Select(id), id);
        shown_ = PutsNewFirst ? [.. added, .. kept] : [.. kept, .. added];
        cells.Show(shown_, (row, item) => fill(row, item, !present.ContainsKey(id(item))));
    }
}
