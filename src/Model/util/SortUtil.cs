/*
 * Sorts lists by several keys, the first key that differs deciding. One pair of methods compares
 * values fetched by GetCommonInfo, the other lets the elements compare themselves through
 * ISortable. Elements equal on all keys keep their order.
 */
using System.Collections;

namespace Banners;

/// <summary>Stable multi-key sorting; null entries come first.</summary>
public static class SortUtil
{
    public static void Sort<T>(List<T> list, SortOrder order, params CommonInfoType[] keys) where T : IComItemInfo? =>
        list.StableSort((x, y) => SortComparison(x, y, order, keys));

    public static void SortTemp<T>(List<T> list, SortOrder order, params CommonInfoType[] keys) where T : ISortable<T>? =>
        list.StableSort((x, y) => SortComparisonTemp(x, y, order, keys));

    public static int SortComparison(IComItemInfo? x, IComItemInfo? y, SortOrder order, params CommonInfoType[] keys)
    {
        // Ascending is fixed here so that nulls come first in a descending sort too.
        if (x is null || y is null) return SortIfNull(x, y, SortOrder.Ascending);
        return First(keys, key => CompareOrder(x.GetCommonInfo(key), y.GetCommonInfo(key), order));
    }

    public static int SortComparisonTemp<T>(T? x, T? y, SortOrder order, params CommonInfoType[] keys) where T : ISortable<T>?
    {
        if (x is null || y is null) return CompareNulls(x is null, y is null);
        return First(keys, key => order is SortOrder.Ascending ? x.Compare(y, key) : y.Compare(x, key));
    }

    /// <summary>
    /// Descending swaps the operands. Strings compare by the invariant culture, so the order
    /// doesn't depend on the device's language.
    /// </summary>
    public static int CompareOrder(object? x, object? y, SortOrder order) =>
        order is SortOrder.Ascending ? Comparer.DefaultInvariant.Compare(x, y) : Comparer.DefaultInvariant.Compare(y, x);

    /// <summary>Compares by nullness only; 0 if both or neither are null.</summary>
    public static int SortIfNull(IComItemInfo? x, IComItemInfo? y, SortOrder order) =>
        order is SortOrder.Descending ? CompareNulls(y is null, x is null) : CompareNulls(x is null, y is null);

    /// <summary>
    /// False sorts before true, so the swapped operands give -1 when only x is null, placing it
    /// first.
    /// </summary>
    static int CompareNulls(bool x, bool y) => y.CompareTo(x);

    /// <summary>
    /// Without keys the result is 0, which leaves the order unchanged.
    /// </summary>
    static int First(CommonInfoType[] keys, Func<CommonInfoType, int> compare)
    {
        foreach (var key in keys)
            if (compare(key) is not 0 and var result) return result;
        return 0;
    }
}
