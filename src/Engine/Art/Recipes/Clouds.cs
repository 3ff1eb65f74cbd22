/*
 * Clouds paints a texture that repeats without a seam: each cloud is drawn nine times, shifted by
 * whole picture sizes, so what leaves one edge enters at the opposite one. The copies share a
 * seed, from which Cloud builds its own Random, and are therefore alike. CloudMask is separate and
 * turns triples of numbers into soft holes in a white square.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>clouds [size] [seed]: a seamlessly tiling cloud texture.</summary>
sealed class Clouds : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(0, 768);
        return new(size, size, ink =>
        {
            using var all = Ink.RoundedRect(ink.Box, 0);
            ink.Fill(all, SKColor.Parse("DFE3DA"));
            var random = new Random((int)words.Number(1, 7));
            // This query is lazy and takes from random as it is read. The loop below reads it
            // once; a second reading would give other clouds. Each i has its own strip of height
            // size / 60, which spreads the clouds evenly from top to bottom.
            var clouds = Enumerable.Range(0, 60)
                .Select(i => (X: random.NextSingle() * size, Y: (i + random.NextSingle()) / 60 * size,
                    Width: size * (0.09f + random.NextSingle() * 0.09f), Seed: random.Next()));
            var everywhere = clouds.SelectMany(c =>
                new[] { -1, 0, 1 }.SelectMany(x => new[] { -1, 0, 1 }.Select(y => c with { X = c.X + x * size, Y = c.Y + y * size })));
            // Sorted after the copying, so that lower clouds cover higher ones in the same way on
            // both sides of an edge.
            foreach (var c in everywhere.OrderBy(c => c.Y)) Cloud(ink, c.X, c.Y, c.Width, new(c.Seed));
        }) { Scale = 1 };
    }

    /// <summary>One cloud: a row of curls, the highest in the middle, each with contour lines.</summary>
    static void Cloud(Ink ink, float x, float y, float width, Random random)
    {
        // Skips copies outside the canvas. This is harmless to the rest because random belongs to
        // this cloud alone. The curls reach at most 1.09 widths sideways and 0.82 up, within the
        // tested box.
        if (ink.Canvas.QuickReject(SKRect.Create(x - width * 1.5f, y - width, width * 3, width * 2))) return;
        const int curls = 5;
        // From the outside in, so the large middle curl ends up on top.
        foreach (int i in (ReadOnlySpan<int>)[0, 4, 1, 3, 2])
        {
            float at = (i - (curls - 1) / 2f) / curls * 2, radius = width * (0.46f - MathF.Abs(at) * 0.26f) * (0.9f + random.NextSingle() * 0.25f);
            var middle = new SKPoint(x + at * width, y - radius * 0.55f + random.NextSingle() * 5);
            using var curl = Ink.RoundedRect(SKRect.Create(middle.X - radius, middle.Y - radius, radius * 2, radius * 2), radius);
            ink.Fill(curl, SKColor.Parse("FFFDF4"), SKColor.Parse("F0EEE2"), SKColor.Parse("BFCBC8"));
            ink.Line(curl, SKColor.Parse("9DB0AE").Faded(0.85f), 1.5f);
            using var line = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f, StrokeCap = SKStrokeCap.Round, Color = SKColor.Parse("B9A06A").Faded(0.6f),
            };
            // A radius of 40 gives contours at 33, 25, 17 and 9; a curl of radius 12 or less gets
            // none.
            for (float r = radius - 7; r > 5; r -= 8)
                ink.Canvas.DrawArc(SKRect.Create(middle.X - r, middle.Y - r, r * 2, r * 2), 170 + random.Next(30), 190, false, line);
        }
    }
}

/// <summary>cloud-mask x y radius …: a white mask with soft black circles; all numbers are percent, from the top left.</summary>
sealed class CloudMask : Recipe
{
    const int Size = 256;

    public override Picture Make(RecipeArguments words) => new(Size, Size, ink =>
    {
        using var all = Ink.RoundedRect(ink.Box, 0);
        ink.Fill(all, SKColors.White);
        // Only full triples count: with seven words the last one is ignored.
        for (int i = 0; i + 2 < words.Count; i += 3)
        {
            float radius = words.Number(i + 2, 0) * Size / 100;
            var middle = new SKPoint(words.Number(i, 0) * Size / 100, words.Number(i + 1, 0) * Size / 100);
            // Black up to 0.55 of the radius, then it fades to transparent rather than white, so
            // overlapping circles do not erase each other.
            ink.Draw(all, new SKPaint
            {
                Shader = SKShader.CreateRadialGradient(middle, radius, [SKColors.Black, SKColors.Black, SKColors.Black.WithAlpha(0)],
                    [0, 0.55f, 1], SKShaderTileMode.Clamp),
            });
        }
    }) { Scale = 1 };
}
