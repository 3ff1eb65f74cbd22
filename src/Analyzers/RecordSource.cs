/*
 * Builds the constructor, writeTo and readFrom of a record as text. Write chooses by width: a
 * record of known size also gets putInto and takeFrom, which work at a byte position inside a
 * larger block, and any other is handled run by run. Put and Take share AtOffsets, so writing and
 * reading agree on the layout. Nested records of known size are called through putInto and
 * takeFrom, so a field's width must be above 0 exactly when its record's is.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Banners.Analyzers;

/// <summary>Writes the code of one record. Neighbouring fields of known width are tested and copied as one run.</summary>
static class RecordSource
{
    public static void Write(StringBuilder s, Record r)
    {
        s.Append($"partial class {r.Name} : IRecord\n{{\n    public {r.Name}()\n    {{\n");
        // Strings, arrays, lists and nested records start out empty instead of null, so the
        // writing and reading code uses them without null tests.
        foreach (var f in r.Fields)
            if (f.Kind is Kind.Text) s.Append($"        {f.Name} = \"\";\n");
            else if (f.Kind is Kind.Bytes or Kind.List) s.Append($"        {f.Name} = [];\n");
            else if (f.Kind is Kind.Record) s.Append($"        {f.Name} = new();\n");
        s.Append("    }\n");

        if (r.Width > 0) WriteFixed(s, r);
        else WriteGrowing(s, r);
        s.Append("}\n");
    }

    /// <summary>A fixed-size record can also be written into space reserved by its container.</summary>
    static void WriteFixed(StringBuilder s, Record r)
    {
        // Put and Take end each statement with a line break, so the closing brace stands right
        // behind them in the template. If fewer bytes than the full width are left, readFrom goes
        // field by field up to the first that fails. The width is above 0 here, so there is at
        // least one field and that condition is not empty.
        s.Append($$"""

                public void writeTo(ref WireWriter w) => putInto(ref w.Reserve({{r.Width}}));

                public bool readFrom(ref WireReader r)
                {
                    if (!r.Has({{r.Width}})) return {{OneByOne(r.Fields)}};
                    takeFrom(ref r.Take({{r.Width}}));
                    return true;
                }

                internal void putInto(ref byte at)
                {
            {{Put(r.Fields)}}    }

                internal void takeFrom(ref byte at)
                {
            {{Take(r.Fields)}}    }

            """);
    }

    static void WriteGrowing(StringBuilder s, Record r)
    {
        s.Append("\n    public void writeTo(ref WireWriter w)\n    {\n");
        // The braces give each run a scope of its own, so that 'at' can be declared again for the
        // next one.
        foreach (var run in Runs(r.Fields))
            if (run[0].IsFixed) s.Append($"        {{\n            ref byte at = ref w.Reserve({run.Sum(f => f.Width)});\n{Put(run)}        }}\n");
            else s.Append(run[0] switch
            {
                { Kind: Kind.Text } f => $"        w.Text({f.Name});\n",
                { Kind: Kind.Bytes } f => $"        w.Bytes({f.Name});\n",
                { Kind: Kind.Record } f => $"        {f.Name}.writeTo(ref w);\n",
                { Element: Kind.Value } f => $"        w.Numbers({f.Name});\n",
                var f => $"        w.Size({f.Name}.Count);\n        foreach (var e in {f.Name}) e.writeTo(ref w);\n",
            });

        s.Append("    }\n\n    public bool readFrom(ref WireReader r)\n    {\n");
        // Only lists reach the last arm of the switch, because values and flags have a fixed width
        // and the other kinds are named before it.
        foreach (var run in Runs(r.Fields))
            if (run[0].IsFixed && run.Count == 1) s.Append($"        if (!{OneByOne(run)}) return false;\n");
            else if (run[0].IsFixed)
                s.Append(
                    $"        if (r.Has({run.Sum(f => f.Width)}))\n        "
                    + $"{{\n            ref byte at = ref r.Take({run.Sum(f => f.Width)});\n{Take(run)}        }}\n"
                    + $"        else if (!({OneByOne(run)})) return false;\n");
            else s.Append(run[0] switch
            {
                { Kind: Kind.Text } f => $"        if (!r.Text(ref {f.Name}{Max(f)})) return false;\n",
                { Kind: Kind.Bytes } f => $"        if (!r.Bytes(ref {f.Name}{Max(f)})) return false;\n",
                { Kind: Kind.Record } f => $"        if (!{f.Name}.readFrom(ref r)) return false;\n",
                var f => ReadList(f),
            });
        s.Append("        return true;\n    }\n");
    }

    /// <summary>Capacity is preallocated only for elements whose bytes are present.</summary>
    static string ReadList(Field f)
    {
        string count = $"        {{\n            if (!r.Size(out uint n{Max(f)})) return false;\n";
        if (f.Element is Kind.Value) return $"{count}            if (!r.Numbers({f.Name}, n)) return false;\n        }}\n";
        string each = $$"""
                        for (; n > 0; n--)
                        {
                            var e = new {{f.Type}}();
                            if (!e.readFrom(ref r)) return false;
                            {{f.Name}}.Add(e);
                        }
                    }

            """;
        // The long factor keeps the product from wrapping: 300,000,000 elements of 16 bytes are
        // 4,800,000,000, more than a uint holds. Elements are appended, so the capacity includes
        // those already in the list. An element width of 0 says nothing about the bytes needed, so
        // the list then grows as it is read.
        return f.Width == 0 ? count + each : $"{count}            if (r.Has(n * {f.Width}L)) {f.Name}.EnsureCapacity({f.Name}.Count + (int)n);\n{each}";
    }

    static string Max(Field f) => f.Max is { } max ? $", {max}" : "";

    static string OneByOne(IEnumerable<Field> fields) =>
        string.Join(" && ", fields.Select(f => f.Kind is Kind.Record ? $"{f.Name}.readFrom(ref r)" : $"r.Value(ref {f.Name})"));

    static string Put(IEnumerable<Field> fields) => AtOffsets(fields, (f, offset) =>
        f.Kind is Kind.Record
            ? $"{f.Name}.putInto(ref System.Runtime.CompilerServices.Unsafe.Add(ref at, {offset}))"
            : $"WireWriter.Put(ref at, {offset}, {f.Name})");

    /// <summary>
    /// A flag is read as a byte and compared, so every nonzero value becomes true.
    /// </summary>
    static string Take(IEnumerable<Field> fields) => AtOffsets(fields, (f, offset) => f.Kind switch
    {
        Kind.Record => $"{f.Name}.takeFrom(ref System.Runtime.CompilerServices.Unsafe.Add(ref at, {offset}))",
        Kind.Flag => $"{f.Name} = WireReader.Get<byte>(ref at, {offset}) != 0",
        _ => $"{f.Name} = WireReader.Get<{f.Type}>(ref at, {offset})",
    });

    /// <summary>
    /// Each offset is the sum of the widths before it: an int, a ushort and a bool land at 0, 4 and
    /// 6.
    /// </summary>
    static string AtOffsets(IEnumerable<Field> fields, System.Func<Field, int, string> statement)
    {
        var s = new StringBuilder();
        int offset = 0;
        foreach (var f in fields)
        {
            s.Append($"            {statement(f, offset)};\n");
            offset += f.Width;
        }
        return s.ToString();
    }

    /// <summary>
    /// Neighbouring fixed fields share a run and any other field stands alone: int, short, string,
    /// list, bool gives [int, short], [string], [list], [bool]. Callers may therefore judge a run
    /// by its first field.
    /// </summary>
    static IEnumerable<List<Field>> Runs(Field[] fields)
    {
        var run = new List<Field>();
        foreach (var f in fields)
        {
            if (run.Count > 0 && !(f.IsFixed && run[0].IsFixed))
            {
                yield return run;
                run = [];
            }
            run.Add(f);
        }
        if (run.Count > 0) yield return run;
    }
}
