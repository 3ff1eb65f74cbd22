namespace Banners.Engine;

/// <summary>Packed vertex colours: 8-bit RGBA, red in the lowest byte.</summary>
public static class Colors
{
    public static uint Pack(byte r, byte g, byte b, byte a) => r | (uint)g << 8 | (uint)b << 16 | (uint)a << 24;

    /// <summary>Each channel is truncated, as colour ramps expect.</summary>
    public static uint Lerp(uint a, uint b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            int from = (int)(a >> shift & 255), to = (int)(b >> shift & 255);
            mixed |= (uint)(int)(from + (to - from) * t) << shift;
        }
        return mixed;
    }

    /// <summary>Multiplies with a tint, and then the other channels by the opacity.</summary>
    internal static uint Premultiply(uint color, Color tint)
    {
        float a = (color >> 24) * tint.A, share = a / 255;
        return (uint)((color & 255) * tint.R * share + 0.5f) | (uint)((color >> 8 & 255) * tint.G * share + 0.5f) << 8
            | (uint)((color >> 16 & 255) * tint.B * share + 0.5f) << 16 | (uint)(a + 0.5f) << 24;
    }
}
