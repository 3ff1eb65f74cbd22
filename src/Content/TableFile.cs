using System.Reflection;

namespace Banners.Tools;

/// <summary>
/// One feature's rows of a table. The first line names the columns; those not named keep their defaults, and those
/// whose names begin with # are notes. A text can stand in the row itself, as the two columns name.zh and name.en:
/// it is given a key of its own.
/// </summary>
sealed class TableFile(RowFormat format, string path, string name, TextSources texts, List<string> errors)
{
    enum Part { Value, Note, Chinese, English }

    public IEnumerable<SourceRow> Rows()
    {
        (FieldInfo? Field, Part Part)[]? columns = null;
        foreach (var (place, cells) in TsvFile.Read(path, name))
        {
            if (columns is null)
            {
                columns = [.. cells.Select(c => Column(c, place))];
                continue;
            }
            if (cells.Length > columns.Length) errors.Add($"{place}: {cells.Length} cells under {columns.Length} columns");
            yield return new SourceRow(Row(place, cells, columns), place);
        }
    }

    (FieldInfo?, Part) Column(string header, Place place)
    {
        if (header.StartsWith('#')) return (null, Part.Note);
        var part = header.EndsWith(".zh", StringComparison.Ordinal) ? Part.Chinese : header.EndsWith(".en", StringComparison.Ordinal) ? Part.English : Part.Value;
        string column = part == Part.Value ? header : header[..^3];
        if (format.Has(column) && (part == Part.Value || format.Column(column).FieldType == typeof(string))) return (format.Column(column), part);
        errors.Add($"{place}: {format.Table} has no column '{header}'");
        return (null, Part.Note);
    }

    IRecord Row(Place place, string[] cells, (FieldInfo? Field, Part Part)[] columns)
    {
        var row = Records.Create(format.Table);
        foreach (var (cell, (field, part)) in cells.Zip(columns))
            if (part == Part.Value && format.Set(row, field!, cell) is { } wrong) errors.Add($"{place}: {field!.Name}: {wrong}");
        foreach (var (cell, (field, part)) in cells.Zip(columns))
        {
            if (cell == "" || part is Part.Value or Part.Note) continue;
            string key = $"{format.Table}_{field!.Name}_{format.KeyText(row)}";
            texts.Add(key, part == Part.Chinese ? cell : null, part == Part.English ? cell : null, place);
            field.SetValue(row, key);
        }
        return row;
    }
}
