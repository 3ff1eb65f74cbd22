using System.Globalization;
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Reads files of hand-drawn shapes: a [name] begins a drawing, followed by one line per stroke. Paths are in SVG notation.</summary>
static class ShapeFile
{
    public static Dictionary<string, List<string[]>> Read(IEnumerable<string> lines)
    {
        Dictionary<string, List<string[]>> drawings = [];
        List<string[]> drawing = [];
        foreach (string line in lines)
        {
            if (line is ['[', .., ']']) drawings[line[1..^1]] = drawing = [];
            else if (line is not ("" or ['#', ..])) drawing.Add(line.Split(' '));
        }
        return drawings;
    }

    public static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    public static SKPath Disc(float x, float y, float radius) => Ink.RoundedRect(new(x - radius, y - radius, x + radius, y + radius), radius);

    public static SKPath Parse(string[] words) => SKPath.ParseSvgPathData(string.Join(' ', words));
}
