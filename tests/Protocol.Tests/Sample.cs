/*
 * Builds and reads records through reflection, so that tests can name a record and its fields in
 * plain text. Parse sets the fields given in a line of text, and Fill sets all fields to random
 * values, going down through nested records and lists. PieceReader offers a second way to read the
 * same bytes, for comparison with RecordReader.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Banners.Tests;

/// <summary>Creates, fills and prints records by name.</summary>
static class Sample
{
    /// <summary>
    /// GetFields promises no order; sorting by metadata token gives the order of declaration, on
    /// which callers that take the first field rely.
    /// </summary>
    public static FieldInfo[] Fields(IRecord record) => [.. record.GetType().GetFields().OrderBy(f => f.MetadataToken)];

    /// <summary>"cs_item id=1001 count=5"; lists are "l=1,2", fields of a nested record "timer.ts=5", records in a list "l=+" with nothing set.</summary>
    public static IRecord Parse(string text)
    {
        // Splits at spaces and equals signs, so a value can contain neither.
        string[] words = text.Split(' ');
        var record = Records.Create(words[0]);
        foreach (string[] pair in words[1..].Select(w => w.Split('='))) Set(record, pair[0].Split('.'), pair[1]);
        return record;
    }

    static void Set(object target, string[] path, string value)
    {
        var field = target.GetType().GetField(path[0]) ?? throw new ArgumentException(path[0]);
        // Going down a path changes the nested object in place, which requires it to be a
        // reference type. Byte arrays are tested before lists because an array is also an IList
        // but cannot grow.
        if (path.Length > 1) Set(field.GetValue(target)!, path[1..], value);
        else if (field.GetValue(target) is byte[]) field.SetValue(target, Convert.FromHexString(value));
        else if (field.GetValue(target) is IList list)
            foreach (string one in value.Split(',')) list.Add(one == "+" ? Activator.CreateInstance(Element(field)) : Value(one, Element(field)));
        else field.SetValue(target, Value(value, field.FieldType));
    }

    static Type Element(FieldInfo field) => field.FieldType.GetGenericArguments()[0];

    /// <summary>
    /// The invariant culture makes 1.0 mean the same on every machine.
    /// </summary>
    static object Value(string text, Type type) =>
        type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    public static string Hex(IRecord record) => Convert.ToHexString(record.ToBytes());

    /// <summary>
    /// A length below the array size simulates truncated input without copying.
    /// </summary>
    public static bool Read(IRecord record, byte[] bytes, int? length = null) => record.deserialize(new RecordReader(bytes, 0, length ?? bytes.Length));

    /// <summary>Sets every field to a random value, with a few elements in every list that allows them.</summary>
    public static T Fill<T>(T record, Random random, int depth = 0) where T : IRecord
    {
        foreach (var field in Fields(record)) field.SetValue(record, Some(field.FieldType, field.GetValue(record), random, depth));
        return record;
    }

    static object? Some(Type type, object? now, Random random, int depth)
    {
        if (now is IRecord nested) return Fill(nested, random, depth + 1);
        // Arrays are left for the byte[] case below, since Add would throw on them.
        if (now is IList and not Array)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            var element = type.GetGenericArguments()[0];
            // One to three elements, but none from depth 3 on, which keeps nested lists from
            // growing without end.
            for (int i = depth > 2 ? 0 : random.Next(1, 4); i > 0; i--)
                list.Add(Some(element, element.IsValueType ? null : Activator.CreateInstance(element), random, depth + 1));
            return list;
        }
        // The é makes the byte count differ from the character count. The upper bound of Next is
        // exclusive, and the text stays within 4 bytes.
        if (type == typeof(string)) return new string((char)random.Next('a', 'z'), random.Next(1, 3)) + (random.Next(3) == 0 ? "" : "é");
        if (type == typeof(byte[])) return new[] { (byte)random.Next(256), (byte)random.Next(256) };
        if (type == typeof(bool)) return random.Next(2) == 1;
        if (type == typeof(float)) return random.NextSingle() * 1000 - 500;
        if (type.IsEnum) return Enum.ToObject(type, random.Next(4));
        // Values from 1 to 99 fit even the smallest integer type, so the conversion cannot
        // overflow.
        return Convert.ChangeType(random.Next(1, 100), type, CultureInfo.InvariantCulture);
    }
}

/// <summary>A minimal reader that implements only the interface, without the fast path.</summary>
sealed class PieceReader(byte[] bytes, int length) : IReader
{
    /// <summary>
    /// A long, because adding uint sizes to an int could wrap round and make a read past the end
    /// look valid.
    /// </summary>
    long cursor_;

    /// <summary>
    /// The position moves even when the read fails, and it never goes back, so later reads fail
    /// too.
    /// </summary>
    public bool read(uint size, out byte[] data, out int startId)
    {
        data = bytes;
        startId = (int)Math.Min(cursor_, int.MaxValue);
        cursor_ += size;
        return cursor_ <= length;
    }
}
