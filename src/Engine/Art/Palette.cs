/*
 * Holds the named colours and the arithmetic that derives shades from them. Find turns a word from
 * an art file into a colour, while the extension methods return changed copies, since SKColor is a
 * value. Lighter and Darker build on Mix and keep the alpha; Faded changes nothing but the alpha.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>The game's colour palette: ink, paper, lacquer, seal.</summary>
static class Palette
{
    public static readonly SKColor
        Paper = Hex("F1E4C8"), PaperDark = Hex("DCC7A0"), Ink = Hex("2B211A"),
        Lacquer = Hex("4A2C22"), LacquerDark = Hex("2A1B17"),
        Seal = Hex("A5342B"), SealLight = Hex("C2483C"), SealDark = Hex("7E241D"),
        Gold = Hex("C8A150"), GoldLight = Hex("F0D9A0"), GoldDark = Hex("8A6A3A"),
        Jade = Hex("3E7C63"), Indigo = Hex("2F4B6E"), Plum = Hex("6B3E78");

    /// <summary>
    /// Must stay below the colour fields, because static initialisers run in textual order and this
    /// one reads them.
    /// </summary>
    static readonly Dictionary<string, SKColor> colors_ = new(StringComparer.OrdinalIgnoreCase)
    {
        ["paper"] = Paper, ["ink"] = Ink, ["lacquer"] = Lacquer, ["seal"] = Seal, ["red"] = Seal, ["jade"] = Jade, ["indigo"] = Indigo, ["plum"] = Plum,
        // Rarities, and the factions by their colours.
        ["white"] = Hex("B9B3A6"), ["green"] = Hex("5F9A5A"), ["blue"] = Hex("4A7FB5"), ["purple"] = Hex("8A55A8"), ["gold"] = Hex("D39A34"),
        ["wei"] = Indigo, ["shu"] = Jade, ["wu"] = Seal, ["qun"] = Plum,
    };

    /// <summary>
    /// Names win over hex. The '#' is required because a word such as "fade" would otherwise parse
    /// as digits; anything unknown, including "", gives null.
    /// </summary>
    public static SKColor? Find(string text) =>
        colors_.TryGetValue(text, out var named) ? named : text is ['#', ..] && SKColor.TryParse(text, out var color) ? color : null;

    static SKColor Hex(string digits) => SKColor.Parse(digits);

    /// <summary>
    /// A t of 0 gives a and 1 gives b; values outside that range can overflow the bytes. Fractions
    /// are cut off.
    /// </summary>
    public static SKColor Mix(this SKColor a, SKColor b, float t) =>
        new((byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
            (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    public static SKColor Lighter(this SKColor c, float t) => c.Mix(SKColors.White.WithAlpha(c.Alpha), t);

    public static SKColor Darker(this SKColor c, float t) => c.Mix(SKColors.Black.WithAlpha(c.Alpha), t);

    /// <summary>
    /// Multiplies the present alpha, so fading by 0.5 twice takes 255 to 127 and then 63. The
    /// factor must lie between 0 and 1.
    /// </summary>
    public static SKColor Faded(this SKColor c, float alpha) => c.WithAlpha((byte)(c.Alpha * alpha));
}
