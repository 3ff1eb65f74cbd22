/*
 * Turns a class symbol into a plain description of its fields, from which code for its binary form
 * can be written. The constructor reads the public fields through FieldOf, which sorts each type
 * into a Kind and works out its byte count with WidthOf, descending into nested records. A width
 * of 0 spreads upwards: one field without a fixed size makes the whole record's width 0. The
 * result holds text and numbers but no symbols.
 */
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Banners.Analyzers;

enum Kind { Value, Flag, Text, Bytes, Record, List }

/// <summary>A field of a record. Its width is 0 if it depends on the content.</summary>
readonly struct Field(string name, Kind kind, string type, int width, uint? max = null, Kind element = default)
{
    /// <summary>
    /// 'this.' keeps the field apart from parameters and locals of the generated methods, and '@'
    /// allows a name that is a C# keyword.
    /// </summary>
    public string Name { get; } = "this.@" + name;
    public Kind Kind { get; } = kind;

    /// <summary>For a list: its element type and that type's width.</summary>
    public string Type { get; } = type;
    public int Width { get; } = width;
    public uint? Max { get; } = max;
    public Kind Element { get; } = element;
    /// <summary>
    /// A list's Width belongs to one element, so a List&lt;int&gt; has width 4 and still is not
    /// fixed.
    /// </summary>
    public bool IsFixed => Kind != Kind.List && Width > 0;

    /// <summary>
    /// Feeds the identity text, so a property left out here could change without the generated code
    /// being renewed.
    /// </summary>
    public override string ToString() => $"{Name} {Kind} {Type} {Width} {Max} {Element}";
}

/// <summary>Compared by its text, so that the incremental generator skips unchanged records.</summary>
sealed class Record
{
    readonly string identity_;

    Record(string name, Field[] fields, Field[] keys)
    {
        Name = name;
        Fields = fields;
        Keys = keys;
        identity_ = name + ":" + string.Join(";", fields) + ":" + string.Join(";", keys);
    }

    public Record(INamedTypeSymbol type) : this(type.Name, FieldsOf(type), KeysOf(type)) { }

    /// <summary>The record that holds all rows of a table.</summary>
    public static Record Table(Record row) => new(row.Name + "_table", [new Field("records", Kind.List, row.Name, row.Width, null, Kind.Record)], []);

    public string Name { get; }
    public Field[] Fields { get; }

    /// <summary>The one or two fields by which a table finds its rows; none for a message.</summary>
    public Field[] Keys { get; }
    public int Width => Fields.All(f => f.IsFixed) ? Fields.Sum(f => f.Width) : 0;

    public override bool Equals(object? obj) => obj is Record r && r.identity_ == identity_;
    public override int GetHashCode() => identity_.GetHashCode();

    static IEnumerable<IFieldSymbol> PublicFields(INamedTypeSymbol type) =>
        type.GetMembers().OfType<IFieldSymbol>().Where(f => !f.IsStatic && f.DeclaredAccessibility == Accessibility.Public);

    static Field[] FieldsOf(INamedTypeSymbol type) => PublicFields(type).Select(FieldOf).ToArray();

    static Field[] KeysOf(INamedTypeSymbol type) =>
        PublicFields(type).Where(f => f.GetAttributes().Any(a => a.AttributeClass?.Name == "TableKeyAttribute")).Select(FieldOf).ToArray();

    static Field FieldOf(IFieldSymbol field)
    {
        var max = field.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "MaxAttribute")?.ConstructorArguments[0].Value;
        var kind = KindOf(field.Type);
        var content = kind == Kind.List ? ((INamedTypeSymbol)field.Type).TypeArguments[0] : field.Type;
        // The cast unboxes, so the attribute's argument must be a uint; without the attribute it
        // gives null. A List<int> becomes Kind List, Type int, Width 4 and Element Value.
        return new Field(field.Name, kind, content.ToDisplayString(), WidthOf(content), (uint?)max, KindOf(content));
    }

    /// <summary>
    /// The order matters: bool is a value type too and must be caught before that case.
    /// </summary>
    static Kind KindOf(ITypeSymbol type) => type switch
    {
        { SpecialType: SpecialType.System_String } => Kind.Text,
        { SpecialType: SpecialType.System_Boolean } => Kind.Flag,
        IArrayTypeSymbol => Kind.Bytes,
        { Name: "List" } => Kind.List,
        { IsValueType: true } => Kind.Value,
        _ => Kind.Record,
    };

    /// <summary>
    /// An enum takes the width of its underlying type, so one based on byte takes 1. Value types
    /// not named here count as 8.
    /// </summary>
    static int WidthOf(ITypeSymbol type) => KindOf(type) switch
    {
        Kind.Flag => 1,
        Kind.Value when type is INamedTypeSymbol { EnumUnderlyingType: { } number } => WidthOf(number),
        Kind.Value => type.SpecialType switch
        {
            SpecialType.System_Byte or SpecialType.System_SByte => 1,
            SpecialType.System_Int16 or SpecialType.System_UInt16 => 2,
            SpecialType.System_Int32 or SpecialType.System_UInt32 or SpecialType.System_Single => 4,
            _ => 8,
        },
        Kind.Record => FieldsOf((INamedTypeSymbol)type) is var fields && fields.All(f => f.IsFixed) ? fields.Sum(f => f.Width) : 0,
        _ => 0,
    };
}
