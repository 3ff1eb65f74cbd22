namespace Banners;

/// <summary>The five colours of rarity, and colour tags.</summary>
public static class ColorUtil
{
    public sealed record ColorInfo(string ColorName, byte ColorRarity, string ColorCode);

    static readonly ColorInfo[] _colors =
    [
        new("white", 1, "#ffffff"), new("green", 2, "#1fc209"), new("blue", 3, "#0099FF"), new("purple", 4, "#E932FE"), new("gold", 5, "#FF7F00"),
    ];

    /// <summary>Falls back to white if there is no rarity.</summary>
    public static ColorInfo GetColorInfo(byte rarity) => _colors[Math.Clamp((int)rarity, 1, 5) - 1];
    public static string GetColorName(byte rarity) => GetColorInfo(rarity).ColorName;
    public static string GetColorCode(byte rarity) => GetColorInfo(rarity).ColorCode;

    public static string FillStrColor(string text, string code) => $"<color={code}>{text}</color>";

    /// <summary>Gives each character a random colour of its own.</summary>
    public static string FillStrFullColor(string text) =>
        string.Concat(text.EnumerateRunes().Select(c => FillStrColor(c.ToString(), $"#{Client.Current.Random.Next(1 << 24):x6}")));

    public static string RGBToHex(byte r, byte g, byte b) => $"#{r:x2}{g:x2}{b:x2}";

    /// <summary>Returns opaque white for invalid input. Nothing calls it.</summary>
    public static (byte r, byte g, byte b, byte a) HexToRGB(string? text)
    {
        string digits = text?.Replace("#", "") ?? "";
        if (digits.Length < 6 || !uint.TryParse(digits[..6], System.Globalization.NumberStyles.HexNumber, null, out uint rgb)) return (255, 255, 255, 255);
        byte alpha = digits.Length >= 8 && byte.TryParse(digits[6..8], System.Globalization.NumberStyles.HexNumber, null, out byte a) ? a : (byte)255;
        return ((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);
    }
}
