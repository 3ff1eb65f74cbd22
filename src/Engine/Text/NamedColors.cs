using System.Globalization;

namespace Banners.Engine;

/// <summary>The colours that markup may name.</summary>
public static class NamedColors
{
    static readonly Dictionary<string, Color> colors_ = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["grey"] = Color.Hex("#808080"), ["gray"] = Color.Hex("#808080"),
        ["red"] = Color.Hex("#E0402F"), ["green"] = Color.Hex("#1FC209"), ["blue"] = Color.Hex("#0099FF"),
        ["purple"] = Color.Hex("#E932FE"), ["gold"] = Color.Hex("#FF7F00"), ["orange"] = Color.Hex("#FF9A2E"),
        ["yellow"] = Color.Hex("#FFE14D"), ["cyan"] = Color.Hex("#3CD6D6"), ["brown"] = Color.Hex("#8A5A33"),
    };

    /// <summary>The colour of a name, or of six or eight digits after a '#'; null for anything else.</summary>
    public static Color? Find(string? text)
    {
        if (text is null) return null;
        if (text is not ['#', ..]) return colors_.TryGetValue(text, out var color) ? color : null;
        return text.Length is 7 or 9 && uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _)
            ? Color.Hex(text)
            : null;
    }
}
