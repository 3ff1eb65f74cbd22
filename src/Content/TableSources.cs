namespace Banners.Content;

/// <summary>A row with its source file and line.</summary>
public sealed record SourceRow(IRecord Row, SourceLocation Location);

/// <summary>
/// All source tables: rows from content/tables/TABLE/*.tsv, from the curves, and one for each member of the table's enumeration that has no row yet. A
/// handwritten row overrides a generated one with the same key.
/// </summary>
public sealed class TableSources
{
    readonly string root_;
    readonly Dictionary<string, RowFormat> formats_ = [];
    readonly Dictionary<string, List<SourceRow>> rows_ = [];
    readonly ILookup<string, ICurve> curves_ = All<ICurve>().ToLookup(c => c.Table);
    readonly ILookup<string, ICompletion> completions_ = All<ICompletion>().ToLookup(c => c.Table);

    public TableSources(string root)
    {
        root_ = root;
        Tables = [.. Records.Names.Where(n => n.EndsWith("_table", StringComparison.Ordinal)).Select(n => n[..^6]).Order(StringComparer.Ordinal)];
        Texts = new TextSources(root, Errors);
        foreach (string folder in Directory.EnumerateDirectories(Path.Combine(root, "tables")).Select(f => Path.GetFileName(f)!).Except(Tables))
            Errors.Add($"content/tables/{folder}: there is no such table");
    }

    /// <summary>The errors found so far, each with its file and line.</summary>
    public List<string> Errors { get; } = [];

    public IReadOnlyList<string> Tables { get; }

    public TextSources Texts { get; }

    public RowFormat Format(string table) => formats_.TryGetValue(table, out var format) ? format : formats_[table] = new RowFormat(table);

    public IEnumerable<TRow> Rows<TRow>() where TRow : IRecord => Rows(typeof(TRow).Name).Select(r => (TRow)r.Row);

    /// <summary>The rows in key order. The text table is built last, because it includes the other tables' inline texts.</summary>
    public IReadOnlyList<SourceRow> Rows(string table)
    {
        if (rows_.TryGetValue(table, out var known)) return known;
        var format = Format(table);
        var rows = table == nameof(loc_text) ? ReadTexts() : Read(format);
        return rows_[table] = [.. rows.OrderBy(r => r.Row, Comparer<IRecord>.Create(format.Compare))];
    }

    List<SourceRow> ReadTexts()
    {
        foreach (string table in Tables.Where(t => t != nameof(loc_text))) Rows(table);
        return [.. Texts.All];
    }

    List<SourceRow> Read(RowFormat format)
    {
        var rows = new List<SourceRow>();
        var taken = new Dictionary<string, SourceLocation>();
        string folder = Path.Combine(root_, "tables", format.Table);
        if (Directory.Exists(folder))
            foreach (string file in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
                foreach (var row in new TableFile(format, file, $"content/tables/{format.Table}/{Path.GetFileName(file)}", Texts, Errors).Rows())
                {
                    foreach (var completion in completions_[format.Table]) completion.Complete(this, row.Row);
                    string key = format.KeyText(row.Row);
                    if (!format.IsKeyed || taken.TryAdd(key, row.Location)) rows.Add(row);
                    else Errors.Add($"{row.Location}: {format.Table} {key} is already at {taken[key]}");
                }
        var written = rows.ToList();
        foreach (var curve in curves_[format.Table])
            foreach (var row in ApplyCurve(curve, written))
                if (taken.TryAdd(format.KeyText(row), default))
                    rows.Add(new SourceRow(row, new SourceLocation($"src/Content/Curves ({curve.GetType().Name})", 0)));
        if (format.Enum is { } members) AddMembers(format, members, rows, taken);
        return rows;
    }

    /// <summary>If the rows that a curve depends on are invalid, it generates none, and the error is reported.</summary>
    List<IRecord> ApplyCurve(ICurve curve, IReadOnlyList<SourceRow> written)
    {
        try
        {
            return [.. curve.Rows(this, written)];
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException or ArgumentException)
        {
            Errors.Add($"src/Content/Curves ({curve.GetType().Name}): {curve.Table} depends on rows that are missing or wrong ({e.Message})");
            return [];
        }
    }

    static IEnumerable<T> All<T>() => typeof(TableSources).Assembly.GetTypes()
        .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(T).IsAssignableFrom(t))
        .Select(t => (T)Activator.CreateInstance(t)!);

    /// <summary>A table made from an enumeration has a row for each member, with the member's name.</summary>
    static void AddMembers(RowFormat format, Type members, List<SourceRow> rows, Dictionary<string, SourceLocation> taken)
    {
        var key = format.Columns[0];
        foreach (object member in Enum.GetValues(members))
        {
            var row = Records.Create(format.Table);
            key.SetValue(row, Convert.ChangeType(member, key.FieldType));
            if (!taken.TryAdd(format.KeyText(row), default)) continue;
            rows.Add(new SourceRow(row, new SourceLocation(members.Name, 0)));
        }
        if (!format.Has("code_name")) return;
        var name = format.Column("code_name");
        foreach (var row in rows)
            if (name.GetValue(row.Row) is "" && Enum.GetName(members, Convert.ToInt32(key.GetValue(row.Row))) is { } member) name.SetValue(row.Row, member);
    }
}
