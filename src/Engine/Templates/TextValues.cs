/*
 * Converts attribute text to a value of the type that a member expects. Read tries its cases in
 * order and the first that fits the type decides, so special cases such as colours come before the
 * general ones. Numbers, alone or as constructor arguments, go through ReadNumber.
 */
using System.Globalization;
using System.Reflection;

namespace Banners.Engine;

/// <summary>Parses attribute values: "12", "true", "top-left", "#A5342B", "0.5 1", "OutBack", the path of an asset.</summary>
static class TextValues
{
    /// <param name="report">Receives reports of missing assets, which get a placeholder.</param>
    /// <exception cref="FormatException">The text is not a valid value.</exception>
    public static object? Read(Type type, string text, Assets assets, Action<string> report)
    {
        // An int? is read as an int, so empty text is an error for it, not null.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text is "true" or "false" ? text == "true" : throw ParseError(type, text);
        if (type == typeof(Color)) return NamedColors.Find(text) ?? throw ParseError(type, text);
        // "top-left" becomes "topleft" and matches TopLeft; "a|b" becomes "a,b", which combines
        // flags. Numeric text is accepted too, even without a named member.
        if (type.IsEnum) return Enum.TryParse(type, text.Replace("-", "").Replace('|', ','), ignoreCase: true, out var member)
            ? member
            : throw ParseError(type, text);
        if (type.IsPrimitive) return ReadNumber(type, text);
        if (assets.Has(type)) return text == "" ? null : assets.Get(type, text, report);
        // A type's own Parse takes precedence over its constructors.
        if (type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]) is { } parse) return Methods.Run(parse, null, [text]);
        if (type.IsValueType) return ReadNumbers(type, text);
        throw new FormatException($"A template can't set a {type.Name} by text.");
    }

    static object ReadNumber(Type type, string text)
    {
        try
        {
            // The invariant culture makes "0.5" mean the same on every system.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // Overflow, such as "300" for a byte, becomes the FormatException that Read promises.
            throw ParseError(type, text);
        }
    }

    /// <summary>Vectors, margins and other types that are constructed from a fixed count of numbers.</summary>
    static object ReadNumbers(Type type, string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The count of numbers picks the constructor: "0.5 1" needs a public one with exactly two
        // float parameters.
        foreach (var maker in type.GetConstructors())
            if (maker.GetParameters() is var p && p.Length == parts.Length && p.All(x => x.ParameterType == typeof(float)))
                return maker.Invoke([.. parts.Select(n => ReadNumber(typeof(float), n))]);
        throw ParseError(type, text);
    }

    static FormatException ParseError(Type type, string text) => new($"'{text}' is not a valid {type.Name}.");
}
