namespace Banners.Engine;

/// <summary>Red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>From #RRGGBB or #RRGGBBAA.</summary>
    public static Color Hex(string text)
    {
        uint v = Convert.ToUInt32(text.TrimStart('#').PadRight(8, 'F'), 16);
        return new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
    }

    /// <summary>8 bits a channel, red lowest, as vertices hold it.</summary>
    public uint Packed => Colors.Pack(Byte(R), Byte(G), Byte(B), Byte(A));

    static byte Byte(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);

    public Color WithAlpha(float a) => this with { A = a };

    /// <summary>Perceived brightness, from 0 to 1.</summary>
    public float Luma => 0.299f * R + 0.587f * G + 0.114f * B;

    /// <summary>
    /// The same hue, darkened or lightened until it is legible on the background that <paramref name="text"/> was chosen for:
    /// dark text stands on a light background, and light text on a dark one.
    /// </summary>
    public Color LegibleBeside(Color text)
    {
        const float LightestOnLight = 0.36f, DarkestOnDark = 0.64f;
        if (text.Luma < 0.5f) return Luma > LightestOnLight ? Lerp(this, Black.WithAlpha(A), 1 - LightestOnLight / Luma) : this;
        return Luma < DarkestOnDark ? Lerp(this, White.WithAlpha(A), (DarkestOnDark - Luma) / (1 - Luma)) : this;
    }

    public static Color Lerp(Color a, Color b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
}
