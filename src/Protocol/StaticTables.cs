namespace Banners;

/// <summary>A table file is missing, truncated or invalid.</summary>
public sealed class TableException(string tables, Exception? cause = null) : IOException($"Table files cannot be read: {tables}", cause);

/// <summary>
/// Every static table: rows by key, in the order of their file. Rows are read once and never copied or changed.
/// </summary>
public partial class StaticTables
{
    /// <summary>The only table without a key.</summary>
    public readonly List<g_loading_tips> g_loading_tips_l = [];

    readonly List<string> damaged_ = [];

    /// <summary>Reads a table file's bytes by the table record's name, such as g_hero_table.</summary>
    protected virtual byte[] readTable(string name) => throw new FileNotFoundException($"Table {name} has no source.");

    /// <summary>The key of a two-key table.</summary>
    public static ulong combineIndex(uint a, uint b) => (ulong)a << 32 | b;

    /// <summary>
    /// Fills every collection, or throws a <see cref="TableException"/>: immediately if a file cannot be opened, and after the last table if one is truncated.
    /// The complete rows of a truncated table are loaded.
    /// </summary>
    public void readTables()
    {
        damaged_.Clear();
        loadTables_localText([]);
        loadListTable(g_loading_tips_l);
        loadKeyedTables();
        if (damaged_.Count > 0) throw new TableException(string.Join(", ", damaged_));
    }

    /// <summary>Replaces the current texts with these.</summary>
    public void loadTables_localText(OrderedDictionary<string, loc_text> texts)
    {
        loc_text_k.Clear();
        foreach (var (key, text) in texts) loc_text_k.Add(key, text);
        if (Client.CurrentOrNull is not null) Localization.loc_text = loc_text_k;
    }

    void loadTable<K, TRow>(OrderedDictionary<K, TRow> table, Func<TRow, K> key) where K : notnull where TRow : IRecord
    {
        Log.Message(typeof(TRow).Name);
        foreach (var row in loadRecords<TRow>())
            if (!table.TryAdd(key(row), row)) duplicate($"Table:{typeof(TRow).Name}\tKey:{key(row)}");
    }

    void loadDKTable<TRow>(OrderedDictionary<ulong, TRow> table, Func<TRow, (uint, uint)> keys) where TRow : IRecord
    {
        foreach (var row in loadRecords<TRow>())
        {
            var (k1, k2) = keys(row);
            if (!table.TryAdd(combineIndex(k1, k2), row)) duplicate($"Table:{typeof(TRow).Name}\tKey1:{k1}\tKey2:{k2}:");
        }
    }

    void loadListTable<TRow>(List<TRow> table) where TRow : IRecord => table.AddRange(loadRecords<TRow>());

    /// <summary>On a duplicate key the first row wins.</summary>
    static void duplicate(string place)
    {
        Log.Error("An item with the same key has already been added.");
        Log.Error(place);
    }

    protected List<TRow> loadRecords<TRow>() where TRow : IRecord
    {
        string name = typeof(TRow).Name + "_table";
        byte[] bytes;
        try
        {
            bytes = readTable(name);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new TableException(name, e);
        }
        var table = (IRecordTable<TRow>)Records.Create(name);
        if (!table.deserialize(new RecordReader(bytes, 0, bytes.Length)))
        {
            Log.Error($"FATAL ERROR: deserialize faild!!! Info: class name({name}).");
            damaged_.Add(name);
        }
        return table.Rows;
    }
}
