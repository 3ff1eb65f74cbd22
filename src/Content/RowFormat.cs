using System.Globalization;
using System.Reflection;

namespace Banners.Content;

/// <summary>A table's schema: its columns, its key, and how cells are parsed.</summary>
public sealed class RowFormat
{
    readonly Dictionary<string, FieldInfo> columns_;
    readonly FieldInfo[] keys_;

    public RowFormat(string table)
    {
        Table = table;
        Row = Records.Create(table).GetType();
        Columns = [.. Row.GetFields().OrderBy(f => f.MetadataToken)];
        columns_ = Columns.ToDictionary(f => f.Name);
        FieldInfo[] keys = [.. Columns.Where(column => column.IsDefined(typeof(TableKeyAttribute)))];
        IsKeyed = keys.Length > 0;
        keys_ = IsKeyed ? keys : Columns[..1];
        Enum = typeof(Records).Assembly.GetType($"Banners.E_{table}");
    }

    public string Table { get; }
    public Type Row { get; }
    public FieldInfo[] Columns { get; }

    public int KeyCount => keys_.Length;

    /// <summary>False if several rows may have the same key.</summary>
    public bool IsKeyed { get; }

    /// <summary>The enumeration whose members are this table's rows.</summary>
    public Type? Enum { get; }

    public bool Has(string column) => columns_.ContainsKey(column);

    public FieldInfo Column(string name) => columns_[name];

    public string KeyText(IRecord row) => string.Join("_", keys_.Select(k => Text(k.GetValue(row)!)));

    /// <summary>Rows are written in key order.</summary>
    public int Compare(IRecord a, IRecord b)
    {
        foreach (var key in keys_)
        {
            object x = key.GetValue(a)!, y = key.GetValue(b)!;
            int order = x is string s ? string.CompareOrdinal(s, (string)y) : ((IComparable)x).CompareTo(y);
            if (order != 0) return order;
        }
        return 0;
    }

    /// <summary>Sets a column from a cell; returns the error, or null.</summary>
    public string? Set(IRecord row, FieldInfo column, string text)
    {
        if (column.FieldType == typeof(string))
        {
            column.SetValue(row, text);
            return null;
        }
        if (text == "") return null;
        if (!char.IsAsciiDigit(text[^1]) || char.IsAsciiLetter(text[0]))
        {
            // If a column's target table depends on the row, the name is qualified with its table: g_res_type.money.
            string[] parts = text.Split('.');
            var names = parts.Length == 2 ? typeof(Records).Assembly.GetType($"Banners.E_{parts[0]}") : References.Enum(this, column.Name);
            if (names is null) return $"'{text}' is not a number";
            if (!System.Enum.TryParse(names, parts[^1], out object? member)) return $"{names.Name} has no '{parts[^1]}'";
            text = Text(Convert.ToInt64(member, CultureInfo.InvariantCulture));
        }
        try
        {
            column.SetValue(row, Convert.ChangeType(text, column.FieldType, CultureInfo.InvariantCulture));
            return null;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return $"'{text}' is not a valid {column.FieldType.Name}";
        }
    }

    static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture)!;
}
