using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Banners.Analyzers;

/// <summary>
/// Gives every record class (cs_…, g_…, loc_text) its construction, serialize and deserialize, makes the table record
/// of every table row, and lists all of them by name. The classes' public fields, in their order, are the schema.
/// </summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var records = context.SyntaxProvider.CreateSyntaxProvider(
            (node, _) => node is ClassDeclarationSyntax c && IsRecord(c.Identifier.ValueText),
            (c, _) => Read((INamedTypeSymbol)c.SemanticModel.GetDeclaredSymbol(c.Node)!));

        context.RegisterSourceOutput(records, (output, r) => output.AddSource($"{r.Name}.g.cs", SourceText.From(Write(r), Encoding.UTF8)));
        context.RegisterSourceOutput(records.Select((r, _) => r.Name).Collect(), (output, names) =>
        {
            if (names.Length > 0) output.AddSource("Records.g.cs", SourceText.From(WriteRegistry(names), Encoding.UTF8));
        });
    }

    static bool IsRecord(string name) => name.StartsWith("cs_") || name.StartsWith("g_") || name == "loc_text";

    static bool IsRow(string name) => !name.StartsWith("cs_");

    enum Kind { Value, Text, Bytes, Enum, Record, List }

    readonly struct Field(string name, string type, Kind kind, Kind element, string elementType, uint? max)
    {
        public string Name { get; } = name;
        public string Type { get; } = type;
        public Kind Kind { get; } = kind;
        public Kind Element { get; } = element;
        public string ElementType { get; } = elementType;
        public uint? Max { get; } = max;
    }

    /// <summary>Compared by its text, so that an unchanged record is not written again at every key stroke.</summary>
    sealed class Record(string name, Field[] fields)
    {
        public string Name { get; } = name;
        public Field[] Fields { get; } = fields;
        string Identity => Name + ":" + string.Join(";", Fields.Select(f => $"{f.Type} {f.Name} {f.Max}"));
        public override bool Equals(object? obj) => obj is Record r && r.Identity == Identity;
        public override int GetHashCode() => Identity.GetHashCode();
    }

    static Record Read(INamedTypeSymbol type)
    {
        var fields = new List<Field>();
        foreach (var field in type.GetMembers().OfType<IFieldSymbol>().Where(f => !f.IsStatic && f.DeclaredAccessibility == Accessibility.Public))
        {
            var max = field.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "MaxAttribute")?.ConstructorArguments[0].Value;
            var kind = KindOf(field.Type);
            var element = kind == Kind.List ? ((INamedTypeSymbol)field.Type).TypeArguments[0] : field.Type;
            fields.Add(new Field(field.Name, field.Type.ToDisplayString(), kind, KindOf(element), element.ToDisplayString(), (uint?)max));
        }
        return new Record(type.Name, fields.ToArray());
    }

    static Kind KindOf(ITypeSymbol type) => type switch
    {
        { SpecialType: SpecialType.System_String } => Kind.Text,
        IArrayTypeSymbol => Kind.Bytes,
        { TypeKind: TypeKind.Enum } => Kind.Enum,
        { Name: "List" } => Kind.List,
        { IsValueType: true } => Kind.Value,
        _ => Kind.Record,
    };

    static string Write(Record r)
    {
        var s = new StringBuilder("#nullable enable\nnamespace Banners;\n\n");
        s.Append($"partial class {r.Name} : IRecord\n{{\n    public {r.Name}()\n    {{\n");
        foreach (var f in r.Fields)
            if (f.Kind == Kind.Text) s.Append($"        @{f.Name} = \"\";\n");
            else if (f.Kind is Kind.Bytes or Kind.List) s.Append($"        @{f.Name} = [];\n");
            else if (f.Kind == Kind.Record) s.Append($"        @{f.Name} = new();\n");

        s.Append("    }\n\n    public void serialize(IWriter w)\n    {\n");
        foreach (var f in r.Fields)
            if (f.Kind == Kind.List) s.Append($"        ProtocolWriter.writeDynSize(w, (uint)@{f.Name}.Count);\n        foreach (var e in @{f.Name}) {WriteCall(f.Element, "e")};\n");
            else s.Append($"        {WriteCall(f.Kind, "@" + f.Name)};\n");

        s.Append("    }\n\n    public bool deserialize(IReader r)\n    {\n");
        foreach (var f in r.Fields)
            if (f.Kind == Kind.List) s.Append(ReadList(f));
            else s.Append($"        if (!{ReadCall(f.Kind, "@" + f.Name, f.Max)}) return false;\n");
        s.Append("        return true;\n    }\n}\n");

        if (IsRow(r.Name))
            s.Append($$"""

                public partial class {{r.Name}}_table : IRecordTable<{{r.Name}}>
                {
                    public List<{{r.Name}}> records = [];

                    List<{{r.Name}}> IRecordTable<{{r.Name}}>.Rows => records;

                    public void serialize(IWriter w)
                    {
                        ProtocolWriter.writeDynSize(w, (uint)records.Count);
                        foreach (var e in records) e.serialize(w);
                    }

                    public bool deserialize(IReader r)
                    {
                {{ReadList(new Field("records", "", Kind.List, Kind.Record, r.Name, null))}}        return true;
                    }
                }

                """);
        return s.ToString();
    }

    static string ReadList(Field f) => $$"""
                {
                    if (!ProtocolReader.readDynSize(r, out uint n){{(f.Max is { } max ? $" || n > {max}" : "")}}) return false;
                    for (uint i = 0; i < n; i++)
                    {
                        {{f.ElementType}} e = {{(f.Element == Kind.Record ? "new()" : "default")}};
                        if (!{{ReadCall(f.Element, "e", null)}}) return false;
                        @{{f.Name}}.Add(e);
                    }
                }

        """;

    static string WriteCall(Kind kind, string value) => kind switch
    {
        Kind.Record => $"{value}.serialize(w)",
        Kind.Enum => $"ProtocolWriter.write(w, (ushort){value})",
        _ => $"ProtocolWriter.write(w, {value})",
    };

    static string ReadCall(Kind kind, string target, uint? max) => kind switch
    {
        Kind.Record => $"{target}.deserialize(r)",
        Kind.Enum => $"ProtocolReader.readEnum(r, ref {target})",
        Kind.Text or Kind.Bytes => $"ProtocolReader.read(r, ref {target}, {(max is { } m ? m.ToString() : "uint.MaxValue")})",
        _ => $"ProtocolReader.read(r, ref {target})",
    };

    static string WriteRegistry(ImmutableArray<string> names)
    {
        var s = new StringBuilder("namespace Banners;\n\npublic static partial class Records\n{\n    static Dictionary<string, Func<IRecord>> Factories() => new()\n    {\n");
        foreach (var name in names.OrderBy(n => n, System.StringComparer.Ordinal))
        {
            s.Append($"        [\"{name}\"] = () => new {name}(),\n");
            if (IsRow(name)) s.Append($"        [\"{name}_table\"] = () => new {name}_table(),\n");
        }
        return s.Append("    };\n}\n").ToString();
    }
}
