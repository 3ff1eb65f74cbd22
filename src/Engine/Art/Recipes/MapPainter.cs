/*
 * Paints a whole map in layers, from the sea up to the border, onto whatever part the canvas
 * shows. MapSheet moves the canvas to one tile and MapRegion to one place; each makes its own
 * painter and calls Paint once. The Random has a fixed seed and serves coasts, lakes, rivers,
 * walls and decorations in that order, so separate tiles get the same shapes and fit together.
 * Nothing that takes a random number may therefore depend on what is visible. Curve, Roughen and
 * Smooth turn the points of the map file into paths for the other methods.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// None is the default value, so a painter made without Names writes none, as MapRegion needs.
/// </summary>
enum MapNames { None, Chinese, English }

/// <summary>Paints a map on silk: blue and green mountains with golden edges, towns behind their walls, waves along the coast.</summary>
sealed partial class MapPainter(Ink ink, MapFile map)
{
    static readonly SKColor
        silk_ = SKColor.Parse("E6D3A3"), sea_ = SKColor.Parse("8FADA6"), line_ = SKColor.Parse("5B4126"),
        azurite_ = SKColor.Parse("2E6C86"), malachite_ = SKColor.Parse("6E9F78"), ochre_ = SKColor.Parse("C79A5B");

    /// <summary>
    /// A second call of Paint on the same painter would go on in the sequence and give other
    /// coasts.
    /// </summary>
    readonly Random random_ = new(11);

    public MapNames Names { get; init; }

    SKCanvas Canvas => ink.Canvas;

    public void Paint()
    {
        using var all = Ink.RoundedRect(SKRect.Create(map.Size, map.Size), 0);
        PaintSea(all);
        PaintLand();
        foreach (var (width, points) in map.Of("river")) Water(Curve(points, 0.05f), float.Parse(width));
        foreach (var (_, points) in map.Of("road")) Road(Curve(points, 0));
        foreach (var (_, points) in map.Of("wall")) Wall(Curve(points, 0.03f));
        // Province names lie beneath the mountains, whereas those of cities and towns come after
        // all decorations.
        foreach (var (name, at) in NamesOf("name")) Province(name, at);
        // The sort needs the full list, so everything is generated before the visibility test.
        // Testing while generating could make the tiles differ.
        foreach (var thing in Decorations().OrderBy(t => t.Foot))
            if (!Canvas.QuickReject(thing.Box)) thing.Paint();
        foreach (var (name, at) in NamesOf("city")) Name(name, at, CityScale);
        foreach (var (name, at) in NamesOf("town")) Name(name, at, 1);
        Weave(all);
        Border();
    }

    void PaintSea(SKPath all)
    {
        ink.Fill(all, sea_.Lighter(0.12f), sea_, sea_.Darker(0.1f));
        Wash(all, 0.0016f, 3, SKColor.Parse("DDE3CF"), 2.4f, 1.15f);
        const float step = 46;
        using var wave = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f, Color = SKColor.Parse("F2EBD2").Faded(0.32f) };
        // Rows are 19.32 apart and every second one is shifted by half a step, so that the waves
        // overlap like scales.
        for (int row = 0; row * step * 0.42f < map.Size; row++)
            for (float x = row % 2 * step / 2; x < map.Size + step; x += step)
            {
                var at = new SKPoint(x, row * step * 0.42f);
                // Skipping here only saves time, as the waves use no random numbers.
                if (Canvas.QuickReject(SKRect.Create(at.X - step, at.Y - step, step * 2, step * 2))) continue;
                for (int ring = 0; ring < 3; ring++)
                    Canvas.DrawArc(SKRect.Create(at.X - step / 2 + ring * 7, at.Y - step / 2 + ring * 7, step - ring * 14, step - ring * 14),
                        200, 140, false, wave);
            }
    }

    void PaintLand()
    {
        // The first point is repeated to close the ring before roughening, so the last side gets a
        // rough shore too. ToList fixes the paths: without it, each loop below would roughen the
        // land again and the pale shallows wouldn't match the shore.
        var lands = map.Of("land").Select(l => Smooth(Roughen([.. l.Points, l.Points[0]], 0.16f, l.Word == "main" ? 3 : 2), true)).ToList();
        foreach (var land in lands)
            for (int i = 5; i > 0; i--) ink.Line(land, SKColor.Parse("F3E8C6").Faded(0.13f), i * i * 3.6f + 4);
        foreach (var land in lands)
        {
            ink.Shadow(land, 7, 0.35f, 3);
            ink.Fill(land, silk_);
            Wash(land, 0.0021f, 5, SKColor.Parse("8AA66B"), 2.6f, 1.02f);
            Wash(land, 0.0033f, 9, SKColor.Parse("B98A4E"), 2.4f, 1.16f);
            Wash(land, 0.012f, 4, SKColor.Parse("6F6A3A"), 1.5f, 0.78f);
            ink.InnerEdge(land, SKColor.Parse("7C5A2C").Faded(0.55f), 20);
            ink.Line(land, line_.Faded(0.85f), 3);
            land.Dispose();
        }
        foreach (var (_, points) in map.Of("lake"))
        {
            using var lake = Smooth(Roughen([.. points, points[0]], 0.14f, 2), true);
            ink.Fill(lake, sea_.Lighter(0.2f), sea_.Darker(0.06f));
            ink.InnerEdge(lake, SKColor.Parse("35605E").Faded(0.5f), 6);
            ink.Line(lake, line_.Faded(0.7f), 1.6f);
        }
    }

    /// <summary>Cloudy colour variation from noise.</summary>
    void Wash(SKPath within, float frequency, int seed, SKColor color, float gain, float from)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(frequency, frequency * 1.3f, 4, seed);
        // The matrix replaces the noise's colour by the given one and makes its opacity gain × red
        // - from. With 2.4 and 1.15, noise below about 0.48 leaves no mark, and 0.6 gives an
        // opacity of 0.29.
        using var tint = SKColorFilter
            .CreateColorMatrix([0, 0, 0, 0, color.Red / 255f, 0, 0, 0, 0, color.Green / 255f, 0, 0, 0, 0, color.Blue / 255f, gain, 0, 0, 0, -from]);
        ink.Draw(within, new SKPaint { Shader = noise, ColorFilter = tint });
    }

    /// <summary>
    /// Each stroke covers the middle of the one before, which leaves a dark bank of 1.3 on both
    /// sides of the water. The method disposes the path it is given, as Road and Wall do.
    /// </summary>
    void Water(SKPath course, float width)
    {
        ink.Line(course, SKColor.Parse("F5ECCB").Faded(0.35f), width + 7);
        ink.Line(course, SKColor.Parse("3F6D70").Faded(0.9f), width + 2);
        ink.Line(course, sea_.Lighter(0.28f), width - 0.6f);
        course.Dispose();
    }

    void Road(SKPath way)
    {
        // Round caps add 2.5 to both ends of a dash, so 9 on and 13 off look like 14 on and 8 off.
        ink.Draw(way, new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round,
            Color = Palette.SealDark.Faded(0.75f), PathEffect = SKPathEffect.CreateDash([9, 13], 0) });
        way.Dispose();
    }

    void Wall(SKPath way)
    {
        ink.Line(way, SKColors.Black.Faded(0.25f), 13);
        ink.Line(way, SKColor.Parse("8B7350"), 9);
        // The pale dashes lie on a brown line of the same width, which shows through the gaps as
        // joints between the stones.
        ink.Draw(way, new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 9, Color = SKColor.Parse("E2CE9E"), PathEffect = SKPathEffect.CreateDash([7, 5], 0),
        });
        using var measure = new SKPathMeasure(way);
        // Towers stand at 30, 135, 240 and so on, so a wall of 30 or less has none.
        for (float at = 30; at < measure.Length; at += 105)
            if (measure.GetPosition(at, out var p)) Tower(p.X, p.Y + 8, 19, 22);
        way.Dispose();
    }

    /// <summary>The file has both names of a place: "洛阳/Luoyang".</summary>
    IEnumerable<(string Name, SKPoint At)> NamesOf(string kind) => Names is MapNames.None ? []
        : map.Of(kind).Select(place => (place.Word.Split('/')[Names is MapNames.English ? 1 : 0], place.Points[0]));

    void Province(string name, SKPoint at)
    {
        using var ring = Ink.RoundedRect(SKRect.Create(at.X - 40, at.Y - 40, 80, 80), 40);
        ink.Fill(ring, silk_.Lighter(0.3f).Faded(0.5f));
        ink.Line(ring, Palette.Seal.Faded(0.6f), 2.6f);
        ink.Write(name, at.X, at.Y, Names is MapNames.English ? 34 : 56, Palette.SealDark.Faded(0.8f));
    }

    /// <summary>The silk's weave and ageing.</summary>
    void Weave(SKPath all)
    {
        using var thread = new SKPaint { Color = SKColor.Parse("5C4020").Faded(0.05f), StrokeWidth = 1 };
        for (float at = 0.5f; at < map.Size; at += 3)
        {
            Canvas.DrawLine(0, at, map.Size, at, thread);
            // The whole part of the position alternates between even and odd, so only every second
            // step draws a vertical thread: they are 6 apart, the horizontal ones 3.
            if ((int)at % 2 == 0) Canvas.DrawLine(at, 0, at, map.Size, thread);
        }
        Wash(all, 0.0012f, 21, SKColor.Parse("4A2F14"), 1.1f, 0.5f);
    }

    /// <summary>The brocade that the silk is mounted on.</summary>
    void Border()
    {
        const float width = 64;
        var box = SKRect.Create(map.Size, map.Size);
        // The stroke is centred 32 inside the edge, so its width of 64 fills the band exactly from
        // the edge inwards.
        using var strip = Ink.RoundedRect(SKRect.Inflate(box, -width / 2, -width / 2), 0);
        ink.Line(strip, SKColor.Parse("23404F"), width);
        ink.Draw(strip, new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 20, Color = Palette.Gold.Faded(0.5f), PathEffect = SKPathEffect.CreateDash([5, 21], 0),
        });
        // The lines lie at 10, 52 and 60; only the innermost is 5 wide.
        foreach (float inset in (ReadOnlySpan<float>)[10, width - 12, width - 4])
        {
            using var line = Ink.RoundedRect(SKRect.Inflate(box, -inset, -inset), 0);
            ink.Line(line, Palette.Gold, inset > width - 6 ? 5 : 2);
        }
    }

    /// <summary>
    /// A roughness of 0 takes no random numbers, so roads don't affect what comes later. The caller
    /// owns the path.
    /// </summary>
    SKPath Curve(SKPoint[] points, float roughness) => Smooth(roughness > 0 ? Roughen(points, roughness, 2) : points, false);

    /// <summary>Inserts randomly displaced points, so that shores and rivers aren't straight.</summary>
    SKPoint[] Roughen(SKPoint[] points, float by, int times)
    {
        for (int n = 0; n < times; n++)
        {
            // Each pass keeps the old points and adds one in every gap: 5 points become 9, then
            // 17, then 33.
            var more = new SKPoint[points.Length * 2 - 1];
            for (int i = 0; i < points.Length; i++)
            {
                more[i * 2] = points[i];
                if (i == points.Length - 1) break;
                var (a, b) = (points[i], points[i + 1]);
                float aside = Jitter(by);
                // The middle moves at right angles to its side, by up to that share of the side's
                // length: with 0.16, a side of 100 bends by at most 16. Later passes thus add ever
                // smaller bends.
                more[i * 2 + 1] = new((a.X + b.X) / 2 - (b.Y - a.Y) * aside, (a.Y + b.Y) / 2 + (b.X - a.X) * aside);
            }
            points = more;
        }
        return points;
    }

    /// <summary>A smooth curve through all points.</summary>
    static SKPath Smooth(SKPoint[] points, bool isClosed)
    {
        var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (int i = 0; i < points.Length - 1; i++)
        {
            // The ends have no neighbour beyond them, so they stand in for it themselves.
            SKPoint before = points[Math.Max(i - 1, 0)], a = points[i], b = points[i + 1], after = points[Math.Min(i + 2, points.Length - 1)];
            // The control points follow the line between each point's neighbours. For (0,0),
            // (60,0), (60,60) the first piece has its controls at (10,0) and (50,-10).
            path.CubicTo(new(a.X + (b.X - before.X) / 6, a.Y + (b.Y - before.Y) / 6), new(b.X - (after.X - a.X) / 6, b.Y - (after.Y - a.Y) / 6), b);
        }
        // Close adds only a straight side, so callers that want a closed shape repeat the first
        // point at the end.
        if (isClosed) path.Close();
        return path.Detach();
    }
}
