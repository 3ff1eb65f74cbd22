/*
 * Builds icon outlines from the lines of a text file, on a drawing 100 units wide. Draw works
 * through an icon's lines in order, and each one adds to, cuts from or turns the outline made so
 * far, so their order matters. Shape turns the words left after the prefixes into one path, and
 * the finished outline is scaled to the requested size.
 */
using SkiaSharp;
using static Banners.Engine.Art.ShapeFile;

namespace Banners.Engine.Art;

/// <summary>Icons that the package lacks. The header of <see cref="File"/> describes the format.</summary>
sealed class IconShapes(AssetFiles files)
{
    public const string File = "art/icons.shapes";

    /// <summary>The width of the drawings, and the gap that 'over' leaves around a shape.</summary>
    const float Width = 100, Gap = 3.6f;

    /// <summary>
    /// Without the file there are no icons, and Has is false for every name.
    /// </summary>
    readonly Dictionary<string, List<string[]>> icons_ = files.Find(File) is { } path ? ShapeFile.Read(System.IO.File.ReadLines(path)) : [];

    /// <summary>
    /// Check this before Draw, which throws for an unknown name.
    /// </summary>
    public bool Has(string name) => icons_.ContainsKey(name);

    /// <summary>The icon's outline in a square of the given size, or null if it needs an icon of the package and that is missing.</summary>
    public SKPath? Draw(string name, float size, ArtTools tools)
    {
        var icon = new SKPath();
        foreach (string[] line in icons_[name])
        {
            string[] words = line;
            if (words[0] == "turn")
            {
                // Turns what has been drawn so far around the centre (50, 50); later lines are
                // unaffected.
                icon.Transform(SKMatrix.CreateRotationDegrees(Number(words[1]), Width / 2, Width / 2));
                continue;
            }
            bool isCut = words[0] == "cut", isOver = words[0] == "over";
            if (isCut || isOver) words = words[1..];
            bool isMirrored = words[0] == "both";
            if (isMirrored) words = words[1..];
            if (Shape(words, tools) is not { } shape) return null;
            if (isMirrored)
            {
                using var mirrored = new SKPath(shape);
                // Maps x to 100 - x, so a shape at 30 gets a twin at 70.
                mirrored.Transform(SKMatrix.CreateScaleTranslation(-1, 1, Width, 0));
                shape = Combine(shape, mirrored, SKPathOp.Union);
            }
            // The stroke is centred on the shape's edge, so a width of 7.2 clears 3.6 outside it.
            // The shape is then added back, leaving just the gap.
            if (isOver) icon = Combine(icon, Stroke(shape, Gap * 2), SKPathOp.Difference);
            icon = Combine(icon, shape, isCut ? SKPathOp.Difference : SKPathOp.Union);
        }
        icon.Transform(SKMatrix.CreateScale(size / Width, size / Width));
        return icon;
    }

    static SKPath? Shape(string[] words, ArtTools tools)
    {
        switch (words[0])
        {
            case "fill": return Parse(words[1..]);
            case "line": return Stroke(Parse(words[2..]), Number(words[1]));
            case "disc": return Disc(Number(words[1]), Number(words[2]), Number(words[3]));
            case "write": return Placed(tools.TextPath(words[1], Number(words[4])), words);
            case "icon":
                // FindIcon tries the icons of this class first, so a drawing can build on another
                // one.
                if (tools.FindIcon(words[1]) is not { } icon) return null;
                float size = Number(words[4]);
                // Scaled first, then turned around its own centre, then moved so that this centre
                // lands on the given point. For size 40 at (50, 50) the move is 30 each way.
                icon.Transform(SKMatrix.CreateScale(size / ArtIcons.Size, size / ArtIcons.Size));
                if (words.Length > 5) icon.Transform(SKMatrix.CreateRotationDegrees(Number(words[5]), size / 2, size / 2));
                icon.Transform(SKMatrix.CreateTranslation(Number(words[2]) - size / 2, Number(words[3]) - size / 2));
                return icon;
            default: throw new InvalidDataException($"{File}: there is no verb '{words[0]}'.");
        }
    }

    /// <summary>
    /// Centres the visible outline, not the baseline or advance width, on the given point.
    /// </summary>
    static SKPath Placed(SKPath text, string[] words)
    {
        var b = text.Bounds;
        text.Transform(SKMatrix.CreateTranslation(Number(words[2]) - b.MidX, Number(words[3]) - b.MidY));
        return text;
    }

    static SKPath Stroke(SKPath path, float width)
    {
        using var pen = new SKPaint { IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(path) ?? new();
    }

    /// <summary>
    /// If the path operation fails, the first path is kept as it was.
    /// </summary>
    static SKPath Combine(SKPath one, SKPath other, SKPathOp how) => one.Op(other, how) ?? one;
}
