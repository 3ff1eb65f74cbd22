using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Banners.Analyzers;

/// <summary>
/// Generates the constructor, writing and reading of every record class (cs_…, g_…, loc_text), a table record for every row type, and a registry by name. A
/// class's public fields, in their order, are the schema.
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
        context.RegisterSourceOutput(records.Select((r, _) => r.Name).Collect(), (output, names) =>
        {
            if (names.Length > 0) output.AddSource("Records.g.cs", SourceText.From(Registry(names), Encoding.UTF8));
        });
    }

    static bool IsRecord(string name) => name.StartsWith("cs_") || name.StartsWith("g_") || name == "loc_text";

    static bool IsRow(string name) => !name.StartsWith("cs_");

    static string Source(Record r)
    {
        var s = new StringBuilder("#nullable enable\nnamespace Banners;\n\n");
        RecordSource.Write(s, r);
        if (IsRow(r.Name))
        {
            s.Append(
                $"\npublic partial class {r.Name}_table : IRecordTable<{r.Name}>\n"
                + $"{{\n    public List<{r.Name}> records;\n\n    List<{r.Name}> IRecordTable<{r.Name}>.Rows => records;\n}}\n\n");
            RecordSource.Write(s, Record.Table(r));
        }
        return s.ToString();
    }

    static string Registry(ImmutableArray<string> names)
    {
        var s = new StringBuilder(
            "namespace Banners;\n\npublic static partial class Records\n{\n    static Dictionary<string, Func<IRecord>> Factories() => new()\n    {\n");
        foreach (string name in names.OrderBy(n => n, System.StringComparer.Ordinal))
        {
            s.Append($"        [\"{name}\"] = () => new {name}(),\n");
            if (IsRow(name)) s.Append($"        [\"{name}_table\"] = () => new {name}_table(),\n");
        }
        return s.Append("    };\n}\n").ToString();
    }
}
