using System.Collections.Frozen;

namespace Banners;

/// <summary>A message or a table row. Its public fields, in their order, are its form on the wire.</summary>
public interface IRecord
{
    void writeTo(ref WireWriter w);

    /// <summary>False at the first field that is truncated or over its limit; the fields before it have been read.</summary>
    bool readFrom(ref WireReader r);
}

/// <summary>The content of one table file.</summary>
public interface IRecordTable<TRow> : IRecord where TRow : IRecord
{
    List<TRow> Rows { get; }
}

/// <summary>The most bytes of a string, or elements of a list, that a read accepts.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MaxAttribute(uint max) : Attribute
{
    public uint Max => max;
}

/// <summary>
/// Marks a column by which <see cref="StaticTables"/> finds the table's rows, in a collection that is called like the table: g_hero_k. A table with two marked
/// columns is found by <see cref="StaticTables.combineIndex"/>. Tables that only the server reads have no mark.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TableKeyAttribute : Attribute;

/// <summary>Registry of all record types, to create one by name or type.</summary>
public static partial class Records
{
    static readonly FrozenDictionary<string, Func<IRecord>> factories_ = Factories().ToFrozenDictionary();

    public static IEnumerable<string> Names => factories_.Keys;

    public static IRecord Create(string name) => factories_[name]();

    public static IRecord Create(Type type) => factories_[type.Name]();

    public static void serialize(this IRecord record, IWriter w) => WireWriter.Write(record, w);

    public static byte[] ToBytes(this IRecord record)
    {
        List<byte> bytes = [];
        record.serialize(new RecordWriter(bytes));
        return [.. bytes];
    }

    public static bool deserialize(this IRecord record, IReader r) => WireReader.Read(record, r);
}
