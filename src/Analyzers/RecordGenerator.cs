/*
 * Finds record classes by name and emits C# text for them. A cheap test on the syntax picks the
 * classes, a Record is built from each symbol, and three outputs branch off: one source per class,
 * one registry of names and one set of keyed tables. An output runs again only when its input
 * compares as different, which rests on Record's equality. The emitted text has no using
 * directives, so the receiving project must import System and System.Collections.Generic globally.
 */
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Banners.Analyzers;

/// <summary>
/// Generates the constructor, writing and reading of every record class (cs_…, g_…, loc_text), a table record for every row type, the collection of every table
/// that has a key, and a registry by name. A class's public fields, in their order, are the schema.
/// </summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var records = context.SyntaxProvider.CreateSyntaxProvider(
            (node, _) => node is ClassDeclarationSyntax c && IsRecord(c.Identifier.ValueText),
            (c, _) => new Record((INamedTypeSymbol)c.SemanticModel.GetDeclaredSymbol(c.Node)!));

        context.RegisterSourceOutput(records, (output, r) => output.AddSource($"{r.Name}.g.cs", SourceText.From(Source(r), Encoding.UTF8)));
        // Only the names are passed on, so a changed field does not cause the registry to be
        // written again.
        context.RegisterSourceOutput(records.Select((r, _) => r.Name).Collect(), (output, names) =>
        {
            if (names.Length > 0) output.AddSource("Records.g.cs", SourceText.From(Registry(names), Encoding.UTF8));
        });
        context.RegisterSourceOutput(records.Where(r => r.Keys.Length > 0).Collect(), (output, rows) =>
        {
            if (rows.Length > 0) output.AddSource("StaticTables.g.cs", SourceText.From(Tables(rows), Encoding.UTF8));
        });
    }

    static bool IsRecord(string name) => name.StartsWith("cs_") || name.StartsWith("g_") || name == "loc_text";

    static bool IsRow(string name) => !name.StartsWith("cs_");

    static string Source(Record r)
    {
        // Generated code does not take over the project's nullable setting, so it is turned on
        // here.
        var s = new StringBuilder("#nullable enable\nnamespace Banners;\n\n");
        RecordSource.Write(s, r);
        // A generator does not see its own output, so the table class never comes through the
        // syntax provider and is written along with its row.
        if (IsRow(r.Name))
        {
            s.Append(
                $"\npublic partial class {r.Name}_table : IRecordTable<{r.Name}>\n"
                + $"{{\n    public List<{r.Name}> records;\n\n    List<{r.Name}> IRecordTable<{r.Name}>.Rows => records;\n}}\n\n");
            RecordSource.Write(s, Record.Table(r));
        }
        return s.ToString();
    }

    /// <summary>The collection of each table, in the order of their names, and the method that fills them.</summary>
    static string Tables(ImmutableArray<Record> rows)
    {
        var fields = new StringBuilder();
        var loads = new StringBuilder();
        foreach (var row in rows.OrderBy(r => r.Name, System.StringComparer.Ordinal))
        {
            // One key gives its own type and a plain lambda; two give a ulong key and a tuple. For
            // a row g_x with a single int key id, 'this.@id' becomes 'r.@id', and the output is
            // OrderedDictionary<int, g_x> g_x_k and loadTable(g_x_k, r => r.@id).
            string type = row.Keys.Length == 1 ? row.Keys[0].Type : "ulong", keys = string.Join(", ", row.Keys.Select(k => k.Name.Replace("this.", "r.")));
            fields.Append($"    public readonly OrderedDictionary<{type}, {row.Name}> {row.Name}_k = [];\n");
            loads.Append(row.Keys.Length == 1 ? $"        loadTable({row.Name}_k, r => {keys});\n" : $"        loadDKTable({row.Name}_k, r => ({keys}));\n");
        }
        return $"namespace Banners;\n\npublic partial class StaticTables\n{{\n{fields}\n    void loadKeyedTables()\n    {{\n{loads}    }}\n}}\n";
    }

    static string Registry(ImmutableArray<string> names)
    {
        var s = new StringBuilder(
            "namespace Banners;\n\npublic static partial class Records\n{\n    static Dictionary<string, Func<IRecord>> Factories() => new()\n    {\n");
        // Ordinal order makes the text independent of culture and of the order in which the
        // classes were found.
        foreach (string name in names.OrderBy(n => n, System.StringComparer.Ordinal))
        {
            s.Append($"        [\"{name}\"] = () => new {name}(),\n");
            if (IsRow(name)) s.Append($"        [\"{name}_table\"] = () => new {name}_table(),\n");
        }
        return s.Append("    };\n}\n").ToString();
    }
}
