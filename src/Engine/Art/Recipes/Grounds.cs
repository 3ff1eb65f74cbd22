/*
 * Paints two ground textures that repeat without a seam, and a carved stone that is a single
 * picture. GroundTile.Make clips to one tile and hands Paint a random generator; Flagstones and
 * Turf lay down a base colour and then scatter shapes over it. A shape may cross the tile's edge
 * as long as it goes through DrawWrapped, which repeats it on the opposite side. Carving stands
 * apart from this and gets its depth by drawing each mark twice, light and then dark.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>A seamlessly tiling ground texture.</summary>
abstract class GroundTile : Recipe
{
    protected const float Side = 256;

    public override Picture Make(RecipeArguments words) => new(Side, Side, ink =>
    {
        ink.Canvas.Save();
        ink.Canvas.ClipRect(SKRect.Create(Side, Side));
        // The fixed seed gives the same texture each time. Adding, removing or reordering random
        // calls changes everything drawn after them.
        Paint(ink, new Random(7));
        ink.Canvas.Restore();
    }) { Scale = 4 };

    protected abstract void Paint(Ink ink, Random random);

    /// <summary>Draws a shape and its wrapped copies, so that the texture tiles.</summary>
    protected static void DrawWrapped(Ink ink, SKPath path, Action<SKPath> draw)
    {
        // A shape past the right edge gets a copy one tile to the left, and so on for the other
        // sides: one from x = 240 to 270 appears again from -16 to 14. Near a corner that makes
        // four copies. It shifts by one tile only, so a shape must not lie further out than that.
        // Since draw runs once per copy, random choices must be made before the call, or the
        // copies would differ.
        var b = path.Bounds;
        for (int x = b.Right > Side ? -1 : 0; x <= (b.Left < 0 ? 1 : 0); x++)
            for (int y = b.Bottom > Side ? -1 : 0; y <= (b.Top < 0 ? 1 : 0); y++)
            {
                ink.Canvas.Save();
                ink.Canvas.Translate(x * Side, y * Side);
                draw(path);
                ink.Canvas.Restore();
            }
    }

    protected static SKPath Blot(Random random, float x, float y, float width, float height, int corners)
    {
        var path = new SKPathBuilder();
        var points = new SKPoint[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            // Each corner lies at 0.75 to 1.25 times the given size from the centre, so width and
            // height are half extents: a width of 7 reaches between 5.25 and 8.75. The caller
            // disposes the path.
            float far = 0.75f + random.NextSingle() * 0.5f;
            points[i] = new(x + cos * width * far, y + sin * height * far);
        }
        path.AddPoly(points, true);
        return path.Detach();
    }
}

/// <summary>flagstones: worn slabs in rows, with moss in the joints.</summary>
sealed class Flagstones : GroundTile
{
    const int Rows = 6;

    protected override void Paint(Ink ink, Random random)
    {
        // The base overshoots the tile by 8 on each side, so that its own edge falls outside the
        // clip.
        using (var all = Ink.RoundedRect(SKRect.Create(-8, -8, Side + 16, Side + 16), 0)) ink.Fill(all, SKColor.Parse("8E7F5E"));
        for (int i = 0; i < 90; i++)
        {
            // Moss is centred on the joints between rows, at multiples of Side / Rows, and painted
            // before the slabs, which cover all but what shows in the gaps.
            using var moss = Blot(random, random.NextSingle() * Side, random.Next(Rows) * Side / Rows, 7, 3, 7);
            DrawWrapped(ink, moss, p => ink.Fill(p, SKColor.Parse("7E8A4E").Faded(0.6f)));
        }
        float high = Side / Rows;
        for (int row = 0; row < Rows; row++)
        {
            // Three cuts near the quarters, each moved by at most 0.0625, split a row into four
            // slabs. They therefore stay in ascending order, and a slab is never narrower than
            // 0.125 of the tile, or 32 units.
            float[] cuts = [0, .. Enumerable.Range(1, 3).Select(i => (i + (random.NextSingle() - 0.5f) * 0.5f) / 4), 1];
            // The shift keeps the upright joints of neighbouring rows from lining up. Slabs may
            // then start beyond the tile, and DrawWrapped brings them back: one from 328 to 392
            // shows at 72 to 136.
            float shift = random.NextSingle() * Side;
            for (int i = 0; i < cuts.Length - 1; i++)
                Slab(ink, random, SKRect.Create(shift + cuts[i] * Side, row * high, (cuts[i + 1] - cuts[i]) * Side, high));
        }
    }

    static void Slab(Ink ink, Random random, SKRect place)
    {
        var tone = SKColor.Parse("E2D5B8").Mix(SKColor.Parse(random.Next(3) switch { 0 => "C3B393", 1 => "D0C2AE", _ => "EADDC0" }), random.NextSingle());
        // The negative amounts shrink the slab by 1.1 to 1.9 on each side, which leaves a joint of
        // roughly 2 to 4 units between neighbours.
        var r = SKRect.Inflate(place, -1.1f - random.NextSingle() * 0.8f, -1.1f - random.NextSingle() * 0.8f);
        using var slab = Cut(random, r);
        DrawWrapped(ink, slab, p =>
        {
            ink.Fill(p, tone.Lighter(0.05f), tone.Darker(0.04f));
            ink.InnerEdge(p, SKColors.Black.Faded(0.12f), 5);
        });
        // The highlight is a new Cut with its own jitter, so it does not run quite parallel to the
        // slab's edge.
        using var light = Cut(random, SKRect.Inflate(r, -1, -1));
        DrawWrapped(ink, light, p => ink.Line(p, SKColors.White.Faded(0.18f), 0.8f));
        for (int i = 0; i < 5; i++)
        {
            using var stain = Blot(random, r.Left + r.Width * random.NextSingle(), r.Top + r.Height * random.NextSingle(),
                2 + random.NextSingle() * 7, 1 + random.NextSingle() * 3, 8);
            var color = (random.Next(2) == 0 ? SKColors.White : SKColor.Parse("6E5C40")).Faded(0.09f);
            DrawWrapped(ink, stain, p => ink.Fill(p, color));
        }
        // On average one slab in three goes on to get a crack, so anything meant for all slabs
        // belongs above this line.
        if (random.Next(3) > 0) return;
        using var crack = Crack(random, r);
        DrawWrapped(ink, crack, p => ink.Line(p, SKColor.Parse("6E5C40").Faded(0.5f), 0.7f));
    }

    /// <summary>A slightly irregular rectangle.</summary>
    static SKPath Cut(Random random, SKRect r)
    {
        var path = new SKPathBuilder();
        const float corner = 3;
        SKPoint[] points =
        [
            new(r.Left + corner, r.Top), new(r.Right - corner, r.Top), new(r.Right, r.Top + corner), new(r.Right, r.Bottom - corner),
            new(r.Right - corner, r.Bottom), new(r.Left + corner, r.Bottom), new(r.Left, r.Bottom - corner), new(r.Left, r.Top + corner),
        ];
        // Offset changes the point in place, which works because the loop indexes the array; on a
        // copy of the point the jitter would be lost.
        for (int i = 0; i < points.Length; i++) points[i].Offset(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
        path.AddPoly(points, true);
        return path.Detach();
    }

    static SKPath Crack(Random random, SKRect r)
    {
        var path = new SKPathBuilder();
        var at = new SKPoint(r.Left + r.Width * (0.2f + random.NextSingle() * 0.6f), r.Top);
        path.MoveTo(at);
        // The limit is drawn afresh at each step, somewhere between the slab's middle and its
        // bottom, so cracks differ in length. The loop must end, because each step goes down by at
        // least 3 and the limit never lies below the bottom.
        while (at.Y < r.MidY + random.NextSingle() * r.Height / 2)
        {
            at.Offset((random.NextSingle() - 0.5f) * 8, 3 + random.NextSingle() * 4);
            path.LineTo(at);
        }
        return path.Detach();
    }
}

/// <summary>turf: the grain of trodden earth and short grass. White, to be tinted by the ground's colour.</summary>
sealed class Turf : GroundTile
{
    protected override void Paint(Ink ink, Random random)
    {
        using (var all = Ink.RoundedRect(SKRect.Create(-8, -8, Side + 16, Side + 16), 0)) ink.Fill(all, SKColor.Parse("EFEFEA"));
        for (int i = 0; i < 260; i++)
        {
            using var patch = Blot(random, random.NextSingle() * Side, random.NextSingle() * Side,
                6 + random.NextSingle() * 22, 3 + random.NextSingle() * 9, 9);
            // The lambda captures the loop variable i, which works because DrawWrapped calls it at
            // once, before i changes.
            DrawWrapped(ink, patch, p => ink.Fill(p, (i % 2 == 0 ? SKColors.White : SKColor.Parse("8A8468")).Faded(0.1f)));
        }
        for (int i = 0; i < 900; i++)
        {
            float x = random.NextSingle() * Side, y = random.NextSingle() * Side, high = 2.5f + random.NextSingle() * 5;
            var blade = new SKPathBuilder();
            // A blade is a triangle with a base 1.5 wide and its tip 0.7 to 2.7 to the right of x,
            // so the grass leans to the right.
            blade.AddPoly([new(x, y), new(x + 0.7f + random.NextSingle() * 2, y - high), new(x + 1.5f, y)], true);
            using var path = blade.Detach();
            DrawWrapped(ink, path, p => ink.Fill(p, (i % 5 < 2 ? SKColors.White : SKColor.Parse("6C7448")).Faded(0.28f)));
        }
        for (int i = 0; i < 40; i++)
        {
            using var pebble = Blot(random, random.NextSingle() * Side, random.NextSingle() * Side,
                1 + random.NextSingle() * 1.8f, 0.7f + random.NextSingle(), 6);
            DrawWrapped(ink, pebble, p => ink.Fill(p, SKColors.White.Faded(0.7f), SKColor.Parse("8B8270").Faded(0.7f)));
        }
    }
}

/// <summary>carving sign: a round stone with an icon cut into it, between rings of fretwork.</summary>
sealed class Carving : Recipe
{
    const float Half = 128;

    public override Picture Make(RecipeArguments words) => new(Half * 2, Half * 2, ink =>
    {
        using (var all = Ink.RoundedRect(ink.Box, 0)) ink.Fill(all, SKColor.Parse("BFA97C"));
        SKColor cut = SKColor.Parse("7C6238"), light = SKColor.Parse("EBDDB8");
        foreach (var (radius, width) in (ReadOnlySpan<(float, float)>)[(124, 2.5f), (117, 1.2f), (92, 2.2f), (86, 1)])
        {
            // The light ring lies 1.1 lower and is drawn first. The dark one then covers all but a
            // thin lip below it, which makes the line look cut in.
            Circle(ink, radius, width, light.Faded(0.7f), 1.1f);
            Circle(ink, radius, width, cut.Faded(0.85f), 0);
        }
        for (int i = 0; i < 24; i++)
        {
            ink.Canvas.Save();
            // Twenty-four turns of 15 degrees close the circle. The motif is drawn at the top each
            // time, about 104.5 from the centre, between the rings at 92 and 117. The light copy's
            // offset turns with the canvas, so it points to the stone's centre.
            ink.Canvas.RotateDegrees(i * 15, Half, Half);
            foreach (var (color, down) in (ReadOnlySpan<(SKColor, float)>)[(light.Faded(0.7f), 1), (cut.Faded(0.85f), 0)])
            {
                var path = new SKPathBuilder();
                ReadOnlySpan<SKPoint> points = [new(-10, 7), new(-10, -7), new(9, -7), new(9, 5), new(-4, 5), new(-4, -1), new(3, -1)];
                for (int p = 0; p < points.Length; p++)
                {
                    var at = new SKPoint(Half + points[p].X, Half - 104.5f + points[p].Y + down);
                    if (p == 0) path.MoveTo(at);
                    else path.LineTo(at);
                }
                using var fret = path.Detach();
                ink.Line(fret, color, 1.8f);
            }
            ink.Canvas.Restore();
        }
        ink.Icon(words[0], Half, Half + 1.3f, 148, light);
        ink.Icon(words[0], Half, Half, 148, cut);
    }) { Scale = 2 };

    static void Circle(Ink ink, float radius, float width, SKColor color, float down)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = color };
        ink.Canvas.DrawCircle(Half, Half + down, radius, paint);
    }
}
