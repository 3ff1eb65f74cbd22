using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>atlas file column row count: one of count × count sheets of a painted map; the file tells what lies where.</summary>
sealed class Atlas : Recipe
{
    const int Sheet = 1024;

    public override Picture Make(Words words) => new(Sheet, Sheet, ink =>
    {
        int count = (int)words.Number(3, 1);
        ink.Canvas.Translate(-words.Number(1, 0) * Sheet, -words.Number(2, 0) * Sheet);
        new AtlasPainter(ink, new AtlasFile(ink.Lines(words[0]), Sheet * count)).Paint();
    }) { Scale = 1 };
}

/// <summary>A map as text: a kind, a word and points in degrees on each line. The line "view" tells the south-west and north-east corners.</summary>
sealed class AtlasFile
{
    readonly List<(string Kind, string Word, SKPoint[] Points)> lines_ = [];

    public AtlasFile(IEnumerable<string> lines, float size)
    {
        Size = size;
        var view = (From: default(SKPoint), To: new SKPoint(1, 1));
        foreach (string line in lines)
        {
            if (line is "" or ['#', ..]) continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] is "view") view = (Read(words[1]), Read(words[2]));
            else lines_.Add((words[0], words[1], [.. words[2..].Select(w => Place(Read(w)))]));
        }

        SKPoint Place(SKPoint p) => new((p.X - view.From.X) / (view.To.X - view.From.X) * size, (view.To.Y - p.Y) / (view.To.Y - view.From.Y) * size);
    }

    public float Size { get; }

    public IEnumerable<(string Word, SKPoint[] Points)> Of(string kind) => lines_.Where(l => l.Kind == kind).Select(l => (l.Word, l.Points));

    static SKPoint Read(string pair)
    {
        int comma = pair.IndexOf(',');
        return new(Number(pair.AsSpan(0, comma)), Number(pair.AsSpan(comma + 1)));

        static float Number(ReadOnlySpan<char> text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
    }
}
