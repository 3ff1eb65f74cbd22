/*
 * Paints a town from back to front: houses, the long wall, two towers, the gatehouse, the ground,
 * the light from the gate and at last the walkers. The wall pieces get darker and higher towards
 * the front, down to the plain colour at the gatehouse, which keeps them apart. They all stand on
 * one foot line at 0.8 of the height. A single Random sets the houses and then the walkers, so the
 * order of these calls is part of the result.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>city-gate [colour] [light] [seed] [width height]: a walled town at night, with people on their way to its open gate.</summary>
sealed class CityGate : Recipe
{
    const float GateWidth = 300, ArchWidth = 92, ArchHeight = 96;

    public override Picture Make(RecipeArguments words)
    {
        var (color, light) = (words.Color(0, Palette.Ink), words.Color(1, Palette.GoldLight));
        float width = words.Number(3, 1420), height = words.Number(4, 380);
        return new(width, height, ink =>
        {
            var random = new Random((int)words.Number(2, 1));
            float foot = height * 0.8f, middle = width / 2;
            // The houses stand 60 above the foot line and the wall is 92 high, so their lowest 32
            // units are hidden behind it.
            for (float x = 20; x < width; x += 80 + random.NextSingle() * 60)
                Palace.DrawBuilding(ink, random, x, foot - 60, 60 + random.NextSingle() * 50, 1 + random.Next(2), color.Lighter(0.16f), light);
            DrawWall(ink, 0, width, foot, 92, color.Lighter(0.07f));
            foreach (float tower in (ReadOnlySpan<float>)[0.12f, 0.88f])
            {
                DrawWall(ink, width * tower - 55, width * tower + 55, foot, 112, color.Lighter(0.03f));
                Palace.DrawBuilding(ink, random, width * tower, foot - 112, 84, 1, color, light);
            }
            DrawWall(ink, middle - GateWidth / 2, middle + GateWidth / 2, foot, 128, color);
            Palace.DrawBuilding(ink, random, middle, foot - 128, 190, 2, color, light);

            using var ground = Ink.RoundedRect(new(0, foot, width, height), 0);
            ink.Fill(ground, color.Lighter(0.05f));
            // This has to follow the ground, or the ground would cover the light on the road.
            DrawLitGate(ink, middle, foot, height, light);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                for (int i = 0; i < 9; i++)
                {
                    // Runs from 0 at the gate to at most 8.6 / 9, about 0.96. It sets the distance
                    // from the middle, the depth and the size together. At 0 a walker is 46 from
                    // the middle, level with the arch's edge, and has size 15. As i grows the
                    // walkers come closer and are painted over those behind.
                    float near = (i + random.NextSingle() * 0.6f) / 9;
                    // The direction is -side, so both groups face the gate.
                    DrawWalker(ink, middle + side * (46 + near * 330), foot + 12 + near * (height - foot - 34), 15 + near * 13, -side, color.Darker(0.35f));
                }
        }) { Scale = 1 };
    }

    /// <summary>A piece of wall with battlements.</summary>
    static void DrawWall(Ink ink, float left, float right, float foot, float high, SKColor color)
    {
        using var wall = Ink.RoundedRect(new(left, foot - high, right, foot + 1), 0);
        ink.Fill(wall, color);
        // The limit keeps a merlon from standing out more than 5 units on the right. On the
        // gatehouse, 300 wide, the last one starts at 286 and ends at 299.
        for (float x = left; x < right - 8; x += 22)
        {
            using var merlon = Ink.RoundedRect(SKRect.Create(x, foot - high - 9, 13, 10), 0);
            ink.Fill(merlon, color);
        }
    }

    /// <summary>The arch, and the light that falls through it onto the road.</summary>
    static void DrawLitGate(Ink ink, float x, float foot, float bottom, SKColor light)
    {
        var arch = new SKPathBuilder();
        arch.MoveTo(x - ArchWidth / 2, foot);
        arch.LineTo(x - ArchWidth / 2, foot - ArchHeight + ArchWidth / 2);
        // The sides rise 50 units, and a half circle of radius 46 adds the rest of the 96. False
        // joins the arc to the line before it instead of starting a new contour.
        arch.ArcTo(SKRect.Create(x - ArchWidth / 2, foot - ArchHeight, ArchWidth, ArchWidth), 180, 180, false);
        arch.LineTo(x + ArchWidth / 2, foot);
        arch.Close();
        using var opening = arch.Detach();
        ink.Fill(opening, light.Darker(0.25f), light);

        var fan = new SKPathBuilder();
        // The fan widens from the arch's 92 units at the foot line to 660 at the bottom of the
        // picture.
        fan.AddPoly([new(x - ArchWidth / 2, foot), new(x + ArchWidth / 2, foot), new(x + 330, bottom), new(x - 330, bottom)], true);
        using var road = fan.Detach();
        using var glow = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, foot), new(0, bottom), [light.Faded(0.75f), light.Faded(0.12f)], SKShaderTileMode.Clamp),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4), IsAntialias = true,
        };
        ink.Canvas.DrawPath(road, glow);
    }

    /// <summary>Somebody with a bundle on his back, walking to the right (1) or to the left (-1).</summary>
    static void DrawWalker(Ink ink, float x, float y, float size, int direction, SKColor color)
    {
        // One paint in one colour serves all three shapes, so they merge into a silhouette. (x, y)
        // is the middle of the hem, and the head reaches 1.65 times the size above it.
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        var coat = new SKPathBuilder();
        float shoulder = size * 0.2f, hem = size * 0.36f, neck = y - size * 1.25f;
        coat.AddPoly([new(x - shoulder, neck), new(x + shoulder, neck), new(x + hem, y), new(x - hem, y)], true);
        using var body = coat.Detach();
        ink.Canvas.DrawPath(body, paint);
        ink.Canvas.DrawCircle(x + direction * size * 0.08f, y - size * 1.45f, size * 0.2f, paint);
        ink.Canvas.DrawOval(x - direction * size * 0.34f, y - size * 0.95f, size * 0.24f, size * 0.32f, paint);
    }
}
