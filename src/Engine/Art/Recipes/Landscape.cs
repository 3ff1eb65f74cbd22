/*
 * Paints a sky and six ranges of hills from back to front, so that each range covers the feet of
 * the one behind it. Make reads the words, and Paint does the work; Heading calls Paint too, with
 * a height greater than its own strip. One Random, made from the seed, passes through sky, ridges
 * and mist in turn, so the same seed gives the same picture, and an added or removed draw changes
 * whatever comes after it. The army and the cranes take nothing from that Random here.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// landscape dawn|day|dusk|night [seed] [width height] [host] [cranes]: hills in the mist, each range paler than the one
/// before it; an army before the nearest, cranes in the sky.
/// </summary>
sealed class Landscape : Recipe
{
    const int Ranges = 6;

    internal readonly record struct Light(string High, string Middle, string Low, string Near, string Far, string Sun);

    /// <summary>
    /// "dusk" has no case of its own: it takes the last one, as does any unknown word.
    /// </summary>
    internal static Light Of(string time) => time switch
    {
        "dawn" => new("9FB4BE", "E5CDB0", "F2DDBD", "3E524F", "DFC7AE", "F4E3C0"),
        "day" => new("8FB0B8", "C9D8CF", "EADFC4", "3A5A4C", "C3D0C4", "F7EED2"),
        "night" => new("141B2E", "27324A", "475069", "0F1624", "3B4660", "E9E2C6"),
        _ => new("E3B98A", "EBC9A0", "C08E74", "3B3F3C", "E2BD92", "C9493A"),
    };

    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(2, 1136), height = words.Number(3, 640);
        return new(width, height, ink =>
        {
            var light = Of(words[0]);
            Paint(ink, width, height, light, (int)words.Number(1, 5), words.Has("host"));
            if (words.Has("cranes")) Cranes(ink.Canvas, width, height, SKColor.Parse(light.Near).Faded(0.75f));
        }) { Scale = 1 };
    }

    /// <summary>
    /// The height sets the proportions and may exceed the visible area, in which case only the
    /// upper part of the scene shows.
    /// </summary>
    internal static void Paint(Ink ink, float width, float height, Light light, int seed, bool hasHost = false)
    {
        var canvas = ink.Canvas;
        var random = new Random(seed);
        PaintSky(canvas, random, width, height, light);
        for (int range = 0; range < Ranges; range++)
        {
            // The nearness runs from 0 to 1 in steps of 0.2, and the foot sinks with it from 40%
            // to 86% of the height.
            float near = range / (Ranges - 1f), foot = height * (0.4f + near * 0.46f);
            var color = SKColor.Parse(light.Far).Mix(SKColor.Parse(light.Near), MathF.Pow(near, 1.25f));
            // Near ranges rise less: the factor falls from 0.15 of the height to 0.095.
            var crest = Crest(random, width, foot, height * (0.15f - near * 0.055f), near);
            using var hills = Below(crest, height);
            // Each range blends downwards into the middle sky colour, by half for the farthest and
            // by 0.15 for the nearest, which looks like haze in the valleys.
            using var paint = new SKPaint
            {
                IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, foot - height * 0.14f), new(0, foot + height * 0.2f),
                    [color, color.Mix(SKColor.Parse(light.Middle), 0.5f * (1 - near * 0.7f))], SKShaderTileMode.Clamp),
            };
            // The army stands on the crest of the fifth range and is drawn before that range's
            // hills, which then cover whatever reaches below the ridge.
            if (hasHost && range == Ranges - 2) DistantArmy.Draw(ink, crest, color.Darker(0.5f));
            canvas.DrawPath(hills, paint);
            // The nearest range gets no mist, since no further range stands before it.
            if (range < Ranges - 1) Mist(canvas, random, width, foot + height * 0.07f, height * 0.05f, SKColor.Parse(light.Middle).Faded(0.34f));
        }
    }

    /// <summary>The sky for the time of day, with the sun or the moon near the middle.</summary>
    internal static void PaintSky(SKCanvas canvas, Random random, float width, float height, Light light)
    {
        Wash(canvas, SKRect.Create(width, height), 0, height, SKColor.Parse(light.High), SKColor.Parse(light.Middle), SKColor.Parse(light.Low));
        // This takes one number from the Random even if the sun is transparent, so the light
        // doesn't change the shape of the hills.
        var sun = new SKPoint(width * (0.2f + random.NextSingle() * 0.6f), height * 0.24f);
        using (var halo = new SKPaint
        {
            IsAntialias = true, Shader = SKShader.CreateRadialGradient(sun, height * 0.42f,
                [SKColor.Parse(light.Sun).Faded(0.4f), SKColor.Parse(light.Sun).Faded(0)], SKShaderTileMode.Clamp),
        })
            canvas.DrawCircle(sun, height * 0.42f, halo);
        using (var disc = new SKPaint { IsAntialias = true, Color = SKColor.Parse(light.Sun).Faded(0.88f) }) canvas.DrawCircle(sun, height * 0.09f, disc);
    }

    static void Wash(SKCanvas canvas, SKRect box, float top, float bottom, params SKColor[] colors)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp) };
        canvas.DrawRect(box, paint);
    }

    /// <summary>A ridge line: long waves plus crags. Far ranges are steep, near ones round.</summary>
    internal static List<SKPoint> Crest(Random random, float width, float foot, float rise, float near)
    {
        // The points run from left to right, and both Below and the army rely on this one list to
        // follow the same ridge.
        var crest = new List<SKPoint>();
        // These are the phases of the four waves. A range of 7 is a little more than a full turn,
        // so any phase can occur.
        var (a, b, c, d) = (random.NextSingle() * 7, random.NextSingle() * 7, random.NextSingle() * 7, random.NextSingle() * 7);
        // The points go on to the right edge or just past it, so that the hills leave no gap
        // there.
        for (float x = 0; x <= width + 4; x += 4)
        {
            // The waves are measured on a width of 1136, so a picture of another width shows the
            // same ridge stretched or squeezed.
            float t = x / width * 1136;
            // The absolute sine has a sharp corner where it crosses zero. Turned over, that corner
            // becomes a pointed crag of height 1, and squaring it below narrows the crag.
            float crag = 1 - MathF.Abs(MathF.Sin(t * 0.0105f + c));
            float y = MathF.Sin(t * 0.0048f + a) * 0.6f + MathF.Sin(t * 0.013f + b) * 0.3f
                + crag * crag * (0.9f - near * 0.7f) + MathF.Sin(t * 0.05f + d) * 0.05f;
            // Canvas coordinates grow downwards, so a positive wave is subtracted to rise above
            // the foot.
            crest.Add(new(x, foot - y * rise));
        }
        return crest;
    }

    /// <summary>
    /// Closes the ridge into an area down to the given height. The crest needs at least one point,
    /// and the caller disposes the path.
    /// </summary>
    internal static SKPath Below(List<SKPoint> crest, float height)
    {
        var path = new SKPathBuilder();
        path.MoveTo(crest[0].X, height);
        foreach (var p in crest) path.LineTo(p);
        path.LineTo(crest[^1].X, height);
        path.Close();
        return path.Detach();
    }

    static void Cranes(SKCanvas canvas, float width, float height, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = 1.8f, StrokeCap = SKStrokeCap.Round };
        for (int i = 0; i < 7; i++)
        {
            // The birds trail to the right and downwards while they shrink from 9 to 5.4; the
            // remainders by 2 and 3 break up the straight line.
            float x = width * 0.18f + i * 30 + i % 2 * 9, y = height * (0.17f + i % 3 * 0.025f) + i * 5, size = 9f - i * 0.6f;
            var path = new SKPathBuilder();
            path.MoveTo(x - size, y - size * 0.55f);
            path.QuadTo(x - size * 0.3f, y - size * 0.6f, x, y);
            path.QuadTo(x + size * 0.35f, y - size * 0.75f, x + size * 1.1f, y - size * 0.7f);
            using var wings = path.Detach();
            canvas.DrawPath(wings, paint);
        }
    }

    static void Mist(SKCanvas canvas, Random random, float width, float y, float size, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size * 0.5f) };
        for (int i = 0; i < 4; i++)
        {
            // The length is a radius, so a bank spans 32% to 76% of the width. Each bank takes
            // three numbers from the Random: place, length and height.
            float x = random.NextSingle() * width, length = width * (0.16f + random.NextSingle() * 0.22f);
            canvas.DrawOval(x, y + random.NextSingle() * size, length, size * 0.42f, paint);
        }
    }
}
