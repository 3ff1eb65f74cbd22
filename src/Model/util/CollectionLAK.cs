/*
 * Combines a list, which keeps the order, with a dictionary, which finds a value by its key. Add,
 * Remove and Clear change both, so entries should be added and removed through them and not
 * through L or K directly.
 */
namespace Banners;

/// <summary>An insertion-ordered map, accessible by index and by key.</summary>
public sealed class CollectionLAK<TK, TV> where TK : notnull
{
    public readonly List<KVP<TK, TV>> L = [];
    public readonly Dictionary<TK, TV> K = [];

    public CollectionLAK() { }

    public CollectionLAK(IEnumerable<KeyValuePair<TK, TV>> dic)
    {
        foreach (var (key, value) in dic) Add(key, value);
    }

    public int Count => L.Count;

    /// <summary>
    /// Builds a new list on each call, so the collection may be changed while the result is being
    /// walked.
    /// </summary>
    public List<TV> Values => L.ConvertAll(p => p.Value);

    /// <summary>
    /// The argument's type picks the indexer: with uint keys, [0] is the first position and [0u] is
    /// the key 0.
    /// </summary>
    public KVP<TK, TV> this[int index] { get => L[index]; set => L[index] = value; }

    /// <summary>A missing key is logged and reads as the default.</summary>
    public TV? this[TK key] { get => CollectionUtil.GetValue(K, key); set => K[key] = value!; }

    public void Add(TK key, TV value) => Add(new KVP<TK, TV>(key, value));

    public void Add(KVP<TK, TV> pair)
    {
        // The dictionary comes first because it throws on a duplicate key, which leaves the list
        // untouched.
        K.Add(pair.Key, pair.Value);
        L.Add(pair);
    }

    public bool Remove(TK key)
    {
        if (!K.Remove(key)) return false;
        L.RemoveAll(p => K.Comparer.Equals(p.Key, key));
        return true;
    }

    public bool Remove(int index)
    {
        // The key must be read before the pair leaves the list.
        var key = L[index].Key;
        L.RemoveAt(index);
        return K.Remove(key);
    }

    public bool ContainsKey(TK key) => K.ContainsKey(key);

    public bool TryGetValue(TK key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out TV value) => K.TryGetValue(key, out value);

    /// <summary>
    /// Unlike the indexer by key, this does not log a missing key.
    /// </summary>
    public TV? GetValueOrDefault(TK key) => K.GetValueOrDefault(key);

    public void Clear()
    {
        K.Clear();
        L.Clear();
    }

    public void SortValues(Comparison<TV> predicate) => L.StableSort((x, y) => predicate(x.Value, y.Value)); // Nothing calls it.

    public List<TV> FindAllValues(Predicate<TV> predicate)
    {
        List<TV> results = [];
        FindAllValues(results, predicate);
        return results;
    }

    /// <summary>
    /// Appends to the list given and does not clear it first.
    /// </summary>
    public void FindAllValues(List<TV> results, Predicate<TV> predicate)
    {
        foreach (var pair in L)
            if (predicate(pair.Value)) results.Add(pair.Value);
    }

    public List<TField> Select<TField>(Func<KVP<TK, TV>, TField> func, bool ignoreDefault = false) =>
        CollectionUtil.Select(L, func, ignoreDefault);
}
