namespace Banners;

/// <summary>Lookups that either log a missing key as a data error or ignore it.</summary>
public static class CollectionUtil
{
    public static TValue? GetValue<TKey, TValue>(IDictionary<TKey, TValue> dic, TKey key)
    {
        if (dic.TryGetValue(key, out var value)) return value;
        Log.Error($"key {key} not found");
        return default;
    }

    /// <summary>The table row, or an empty row for an id that this client's tables lack, such as a hero from a newer version.</summary>
    public static TRow RowOrEmpty<TKey, TRow>(this OrderedDictionary<TKey, TRow> table, TKey key) where TKey : notnull where TRow : new() =>
        table.TryGetValue(key, out var row) ? row : new TRow();

    public static TValue? GetValueOrDefault<TKey, TValue>(IDictionary<TKey, TValue> dic, TKey key, bool remove = false)
    {
        if (!dic.TryGetValue(key, out var value)) return default;
        if (remove) dic.Remove(key);
        return value;
    }

    /// <summary>Nothing calls it.</summary>
    public static TValue? GetValueOrDefaultDK<TValue>(IDictionary<ulong, TValue> dic, uint x, uint y, bool remove = false) =>
        GetValueOrDefault(dic, StaticTables.combineIndex(x, y), remove);

    /// <summary>Nothing calls it.</summary>
    public static bool ContainsDK<TValue>(IDictionary<ulong, TValue> dic, uint x, uint y) =>
        dic.ContainsKey(StaticTables.combineIndex(x, y));

    public static T? GetValueOrDefault<T>(IList<T> l, int index) => index >= 0 && index < l.Count ? l[index] : default;

    /// <summary>The element at the position, converted; positions outside read as the default.</summary>
    public static T? GetValue<T>(object?[] array, int index) => ClassUtil.Parse<T>(GetValueOrDefault(array, index));

    /// <summary>Nothing calls it.</summary>
    public static TValue? FindValue<TKey, TValue>(IDictionary<TKey, TValue> dic, Predicate<TValue> check)
    {
        foreach (var (_, value) in dic)
            if (check(value)) return value;
        return default;
    }

    /// <summary>Unlike Any on the values, this allocates nothing.</summary>
    public static bool AnyValue<TKey, TValue>(this OrderedDictionary<TKey, TValue> dic, Predicate<TValue> check) where TKey : notnull
    {
        foreach (var value in dic.Values)
            if (check(value)) return true;
        return false;
    }

    public static List<TValue> FindAllValues<TKey, TValue>(IDictionary<TKey, TValue> dic, Predicate<TValue> check) =>
        FindAllValues(dic, (_, value) => check(value));

    public static List<TValue> FindAllValues<TKey, TValue>(IDictionary<TKey, TValue> dic, Func<TKey, TValue, bool> check)
    {
        List<TValue> found = [];
        foreach (var (key, value) in dic)
            if (check(key, value)) found.Add(value);
        return found;
    }

    public static List<TField> Select<TItem, TField>(IEnumerable<TItem> l, Func<TItem, TField> func, bool ignoneDefault = false)
    {
        List<TField> result = [];
        foreach (var item in l)
        {
            var field = func(item);
            if (!ignoneDefault || !EqualityComparer<TField>.Default.Equals(field, default)) result.Add(field);
        }
        return result;
    }

    /// <summary>Builds an ordered dictionary; for duplicate keys the last value wins.</summary>
    public static OrderedDictionary<TKey, TValue> ByKey<TKey, TValue>(this IEnumerable<TValue> values, Func<TValue, TKey> key) where TKey : notnull
    {
        OrderedDictionary<TKey, TValue> found = [];
        foreach (var value in values) found[key(value)] = value;
        return found;
    }

    /// <summary>Replaces the matching entry; false if there is none.</summary>
    public static bool Replace<T>(this List<T> list, T entry, Predicate<T> isSame)
    {
        int at = list.FindIndex(isSame);
        if (at >= 0) list[at] = entry;
        return at >= 0;
    }

    /// <summary>Replaces the matching entry, or adds the entry if there is none.</summary>
    public static void Put<T>(this List<T> list, T entry, Predicate<T> isSame)
    {
        if (!list.Replace(entry, isSame)) list.Add(entry);
    }

    /// <summary>Sorts in place; what compares equal keeps its order.</summary>
    public static void StableSort<T>(this List<T> list, Comparison<T> comparison)
    {
        T[] sorted = [.. list.Order(Comparer<T>.Create(comparison))];
        list.Clear();
        list.AddRange(sorted);
    }

    public static int[] Seq(int start, int end) => [.. Enumerable.Range(start, end - start + 1)];

    public static byte[] SeqUInt8(int start, int end) => Array.ConvertAll(Seq(start, end), i => (byte)i);

    public static bool IsNullOrEmpty<T>(IReadOnlyCollection<T>? l) => l is null or { Count: 0 };
}
