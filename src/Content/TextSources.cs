/*
 * Collects texts by key, in the order in which they were first added. The constructor reads the
 * text files; later, TableFile adds the inline texts through Add. TableSources reads the other
 * tables before it takes All, so that their texts are included.
 */
namespace Banners.Content;

/// <summary>Every text in both languages: from content/texts/*.tsv (key, Chinese, English) and from the tables' rows.</summary>
public sealed class TextSources
{
    readonly OrderedDictionary<string, SourceRow> texts_ = [];

    public TextSources(string root, List<string> errors)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(root, "texts"), "*.tsv").Order(StringComparer.Ordinal))
            foreach (var (location, cells) in TsvFile.Read(file, $"content/texts/{Path.GetFileName(file)}"))
                if (cells.Length != 3) errors.Add($"{location}: a text has three cells: key, Chinese, English");
                else if (texts_.TryGetValue(cells[0], out var first)) errors.Add($"{location}: '{cells[0]}' is already at {first.Location}");
                else Add(cells[0], cells[1], cells[2], location);
        // The list is copied before any table adds texts, so later keys stay out of it. The rows
        // are shared, however, so a later Add for one of these keys shows here too.
        BuiltIn = [.. texts_.Values];
    }

    /// <summary>The texts that the client has before its tables are loaded.</summary>
    public IReadOnlyList<SourceRow> BuiltIn { get; }

    public IEnumerable<SourceRow> All => texts_.Values;

    public bool Has(string key) => texts_.ContainsKey(key);

    /// <summary>A text in Chinese and English.</summary>
    public (string Chinese, string English) this[string key] =>
        texts_.TryGetValue(key, out var text) && text.Row is loc_text row ? (row.chinese, row.english) : (key, key);

    public string Add(string key, string? chinese, string? english, SourceLocation? place = null)
    {
        // A known key keeps its row and the place where it was first added.
        if (!texts_.TryGetValue(key, out var text))
            texts_[key] = text = new SourceRow(new loc_text { id = key }, place ?? new SourceLocation("src/Content/Curves", 0));
        var row = (loc_text)text.Row;
        // Null leaves a language as it was, so the two can arrive in separate calls.
        row.chinese = chinese ?? row.chinese;
        row.english = english ?? row.english;
        return key;
    }
}
