using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>map-sheet file column row count [english]: one of the count × count tiles of the map that the file describes.</summary>
sealed class MapSheet : Recipe
{
    const int Sheet = 1024;

    public override Picture Make(RecipeArguments words) => new(Sheet, Sheet, ink =>
    {
        int count = (int)words.Number(3, 1);
        ink.Canvas.Translate(-words.Number(1, 0) * Sheet, -words.Number(2, 0) * Sheet);
        new MapPainter(ink, new MapFile(ink.Lines(words[0]), Sheet * count)) { Names = words.Has("english") ? MapNames.English : MapNames.Chinese }.Paint();
    }) { Scale = 1, IsPainting = true };
}

/// <summary>map-region file east north width height [zoom]: the land around a place of such a map, without names.</summary>
sealed class MapRegion : Recipe
{
    const int WholeMap = 3072;

    public override Picture Make(RecipeArguments words) => new(words.Number(3, 400), words.Number(4, 200), ink =>
    {
        var map = new MapFile(ink.Lines(words[0]), WholeMap);
        var middle = map.Place(new(words.Number(1, 0), words.Number(2, 0)));
        ink.Canvas.Translate(ink.Box.MidX, ink.Box.MidY);
        ink.Canvas.Scale(words.Number(5, 1));
        ink.Canvas.Translate(-middle.X, -middle.Y);
        new MapPainter(ink, map).Paint();
    }) { Scale = 1 };
}

/// <summary>
/// A map source file: each line has a feature type, a word and points in degrees. The line "view" gives the south-west and north-east corners.
/// </summary>
sealed class MapFile
{
    readonly List<(string Kind, string Word, SKPoint[] Points)> lines_ = [];
    readonly (SKPoint From, SKPoint To) view_ = (default, new(1, 1));

    public MapFile(IEnumerable<string> lines, float size)
    {
        Size = size;
        foreach (string line in lines)
        {
            if (line is "" or ['#', ..]) continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] is "view") view_ = (Read(words[1]), Read(words[2]));
            else lines_.Add((words[0], words[1], [.. words[2..].Select(w => Place(Read(w)))]));
        }
    }

    public float Size { get; }

    /// <summary>Converts degrees to map coordinates.</summary>
    public SKPoint Place(SKPoint p) => new((p.X - view_.From.X) / (view_.To.X - view_.From.X) * Size, (view_.To.Y - p.Y) / (view_.To.Y - view_.From.Y) * Size);

    public IEnumerable<(string Word, SKPoint[] Points)> Of(string kind) => lines_.Where(l => l.Kind == kind).Select(l => (l.Word, l.Points));

    static SKPoint Read(string pair)
    {
        int comma = pair.IndexOf(',');
        return new(Number(pair.AsSpan(0, comma)), Number(pair.AsSpan(comma + 1)));

        static float Number(ReadOnlySpan<char> text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
    }
}
