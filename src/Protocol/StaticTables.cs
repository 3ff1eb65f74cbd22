namespace Banners;

/// <summary>
/// Every static table: rows by key, in the order of their file. Rows are read once and never copied or changed.
/// </summary>
public partial class StaticTables
{
    /// <summary>Reads a table file's bytes by the table record's name, such as g_hero_table.</summary>
    protected virtual byte[] readTable(string name) => throw new FileNotFoundException($"Table {name} has no source.");

    /// <summary>The key of a two-key table.</summary>
    public static ulong combineIndex(uint a, uint b) => (ulong)a << 32 | b;

    /// <summary>Fills every collection. An unreadable table ends the loading at that table.</summary>
    public void readTables()
    {
        loc_text_k.Clear();
        loadEveryTable();
    }

    void loadTable<K, TRow>(OrderedDictionary<K, TRow> table, Func<TRow, K> key) where K : notnull where TRow : IRecord
    {
        foreach (var row in loadRecords<TRow>())
            if (!table.TryAdd(key(row), row)) Log.Error($"Table:{typeof(TRow).Name}\tKey:{key(row)}");
    }

    void loadDKTable<TRow>(OrderedDictionary<ulong, TRow> table, Func<TRow, (uint, uint)> keys) where TRow : IRecord
    {
        foreach (var row in loadRecords<TRow>())
        {
            var (k1, k2) = keys(row);
            if (!table.TryAdd(combineIndex(k1, k2), row)) Log.Error($"Table:{typeof(TRow).Name}\tKey1:{k1}\tKey2:{k2}:");
        }
    }

    void loadListTable<TRow>(List<TRow> table) where TRow : IRecord => table.AddRange(loadRecords<TRow>());

    List<TRow> loadRecords<TRow>() where TRow : IRecord
    {
        string name = typeof(TRow).Name + "_table";
        var bytes = readTable(name);
        var table = (IRecordTable<TRow>)Records.Create(name);
        if (!table.deserialize(new RecordReader(bytes, 0, bytes.Length)))
            Log.Error($"FATAL ERROR: deserialize faild!!! Info: class name({name}).");
        return table.Rows;
    }
}
