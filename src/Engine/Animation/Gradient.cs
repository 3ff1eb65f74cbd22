/*
 * Keeps colour stops sorted by position and blends linearly between the two around the requested
 * one.
 */
using System.Globalization;

namespace Banners.Engine;

/// <summary>A colour gradient from 0 to 1. As text: "0 #FFFFFF, 0.7 #F0D9A0, 1 #F0D9A000".</summary>
public sealed class Gradient : IAsset
{
    readonly (float At, Color Color)[] stops_;

    public Gradient(params (float At, Color Color)[] stops)
    {
        if (stops.Length == 0) throw new FormatException("A gradient needs at least one colour.");
        // The sort is stable: stops at the same position keep their given order and so form a hard
        // edge.
        stops_ = [.. stops.OrderBy(s => s.At)];
    }

    public string Name { get; private init; } = "";

    public static Gradient Parse(string text) => new([.. text.Split(',').Select(Stop)]) { Name = text };

    static (float, Color) Stop(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var at, var color]
        ? (float.Parse(at, CultureInfo.InvariantCulture), Color.Hex(color))
        : throw new FormatException($"'{text}' is not a gradient stop: position #colour.");

    public Color At(float x)
    {
        // Negated so that NaN also takes the first colour instead of reaching the interpolation.
        if (!(x > stops_[0].At)) return stops_[0].Color;
        if (x >= stops_[^1].At) return stops_[^1].Color;
        // Here x lies strictly between the first and last stop, so the search ends, and b.At is
        // greater than a.At in the division.
        int i = 1;
        while (stops_[i].At <= x) i++;
        var (a, b) = (stops_[i - 1], stops_[i]);
        return Color.Lerp(a.Color, b.Color, (x - a.At) / (b.At - a.At));
    }
}
