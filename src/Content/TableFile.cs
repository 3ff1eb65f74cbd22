/*
 * Turns a tab-separated file into records, and passes its inline texts to the shared TextSources.
 * Header classifies each column once, and Row then applies that layout to each later line. Rows is
 * lazy, so errors and texts are added only as the caller enumerates. A bad header or cell is added
 * to the shared error list and reading goes on.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Banners.Content;

/// <summary>
/// One feature's rows of a table. The first line names the columns; omitted ones keep their defaults, and those starting with # are notes.
/// A text can be inline as two columns: name.zh and name.en fill the column "name" with a generated key. =guide_name_{stage}{index:00}.zh and .en define a text
/// whose key is built from the row's columns.
/// </summary>
sealed partial class TableFile(RowFormat format, string path, string name, TextSources texts, List<string> errors)
{
    enum Part { Value, Note, Chinese, English }

    readonly record struct Column(string Name, FieldInfo? Field, Part Part);

    public IEnumerable<SourceRow> Rows()
    {
        Column[]? columns = null;
        foreach (var (location, cells) in TsvFile.Read(path, name))
        {
            if (columns is null)
            {
                columns = [.. cells.Select(c => Header(c, location))];
                continue;
            }
            // Surplus cells are reported and then dropped, because Zip stops at the shorter side.
            // A line with too few cells is no error: the columns left over keep their defaults.
            if (cells.Length > columns.Length) errors.Add($"{location}: {cells.Length} cells under {columns.Length} columns");
            yield return new SourceRow(Row(location, cells, columns), location);
        }
    }

    Column Header(string header, SourceLocation location)
    {
        if (header.StartsWith('#')) return new Column(header, null, Part.Note);
        var part = header.EndsWith(".zh", StringComparison.Ordinal) ? Part.Chinese
            : header.EndsWith(".en", StringComparison.Ordinal) ? Part.English : Part.Value;
        string column = part == Part.Value ? header : header[..^3];
        if (column.StartsWith('=') && part != Part.Value && Placeholder().Matches(column).All(m => format.Has(m.Groups[1].Value)))
            return new Column(column, null, part);
        if (format.Has(column) && (part == Part.Value || format.Column(column).FieldType == typeof(string)))
            return new Column(column, format.Column(column), part);
        errors.Add($"{location}: {format.Table} has no column '{header}'");
        // Treating an unknown column as a note means that it is reported once, not again for each
        // row.
        return new Column(header, null, Part.Note);
    }

    IRecord Row(SourceLocation location, string[] cells, Column[] columns)
    {
        var row = Records.Create(format.Table);
        foreach (var (cell, column) in cells.Zip(columns))
            if (column.Part == Part.Value && format.Set(row, column.Field!, cell) is { } error) errors.Add($"{location}: {column.Name}: {error}");
        // Texts need a second pass because their keys are built from value columns, which may
        // stand further right.
        foreach (var (cell, column) in cells.Zip(columns))
        {
            if (cell == "" || column.Part is Part.Value or Part.Note) continue;
            // With stage 2 and index 3, =guide_name_{stage}{index:00} gives guide_name_203. The
            // .zh and .en columns yield the same key, so Add merges them into one text.
            string key = column.Field is null ? Key(column.Name[1..], row) : $"{format.Table}_{column.Name}_{format.KeyText(row)}";
            texts.Add(key, column.Part == Part.Chinese ? cell : null, column.Part == Part.English ? cell : null, location);
            column.Field?.SetValue(row, key);
        }
        return row;
    }

    string Key(string pattern, IRecord row) => Placeholder().Replace(pattern, m =>
        string.Format(System.Globalization.CultureInfo.InvariantCulture, $"{{0{m.Groups[2].Value}}}", format.Column(m.Groups[1].Value).GetValue(row)));

    [GeneratedRegex(@"\{(\w+)(:0+)?\}")]
    private static partial Regex Placeholder();
}
