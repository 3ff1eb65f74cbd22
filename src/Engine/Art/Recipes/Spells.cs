/*
 * Paints the frames of spell effects around an origin in the middle of the frame. Each effect
 * overrides Paint, which gets the frame's time and draws that moment from scratch; nothing is kept
 * between frames. Random effects therefore seed their generator in Paint, either with a constant,
 * so that the frames belong together, or with a value that changes on purpose. StillEffect reduces
 * the sheet to a single larger frame, and the effects derived from it ignore the time.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>bolt: lightning from the top of the frame to the bottom.</summary>
sealed class Bolt : FlipBook
{
    protected override float Side => 96;

    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // The integer division holds a shape for two sevenths of the time before the lightning
        // jumps: times below 0.29 give seed 3, and 0.3 gives seed 4.
        var random = new Random((int)(time * 7) / 2 + 3);
        // Full strength until 0.6, then a straight fall to 0 at time 1; at 0.8 it is 0.5.
        float strength = time < 0.6f ? 1 : 1 - (time - 0.6f) / 0.4f;
        Branch(0, -48, 0, 48, 4.2f);

        // Draws a jagged line in nine steps, each swaying up to 9 sideways except the last, which
        // has to hit the target. It shares the generator and the strength with the frame.
        void Branch(float x, float y, float toX, float toY, float width)
        {
            const int Steps = 9;
            var path = new SKPathBuilder();
            path.MoveTo(x, y);
            for (int i = 1; i <= Steps; i++)
            {
                float along = i / (float)Steps, sway = i == Steps ? 0 : random.NextSingle() * 18 - 9;
                var at = new SKPoint(x + (toX - x) * along + sway, y + (toY - y) * along);
                path.LineTo(at);
                // Only the main bolt is wider than 3. Its branches get 4.2 * 0.4 = 1.68 and cannot
                // fork again, which ends the recursion. Forks start at steps 3 to 7, away from
                // both ends.
                if (width > 3 && i is > 2 and < 8 && random.Next(3) == 0) Branch(at.X, at.Y, at.X + random.Next(-26, 27), at.Y + 26, width * 0.4f);
            }
            using var line = path.Detach();
            // A wide blue glow goes below a narrow white core, so the order of these two matters.
            ink.Draw(line, Stroke(new SKColor(120, 170, 255).Faded(0.55f * strength), width * 3.4f, width * 1.5f));
            ink.Draw(line, Stroke(SKColors.White.Faded(strength), width, 0.4f));
        }
    }

    static SKPaint Stroke(SKColor color, float width, float blur) => new()
    {
        Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, Color = color,
        MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur),
    };
}

/// <summary>whirl: a rising whirlwind.</summary>
sealed class Whirl : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        for (int ring = 0; ring < 9; ring++)
        {
            // The rings widen from 7 at the bottom to 27 at the top.
            float height = ring / 8f, radius = 7 + height * 20;
            for (int i = 0; i < 12; i++)
            {
                // Twelve dots on fourteen places leave a gap in each ring. One unit of time is a
                // full turn, so the end joins the start, and the offset by height twists the gaps
                // into a spiral.
                float angle = (i / 14f - time + height * 0.8f) * MathF.Tau;
                // The dots grow and brighten along the ring. A positive sine is the lower, front
                // side of the flattened ring; the back has half the opacity.
                Spot(ink, MathF.Cos(angle) * radius, 26 - height * 50 + MathF.Sin(angle) * radius * 0.22f,
                    1 + i * 0.22f, SKColors.White.Faded(i / 16f * (MathF.Sin(angle) > 0 ? 1 : 0.5f)));
            }
        }
    }
}

/// <summary>petals: blossoms that drift past.</summary>
sealed class Petals : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // The constant seed gives each petal the same start, place and size in every frame, so
        // only the time moves it.
        var random = new Random(12);
        for (int i = 0; i < 15; i++)
        {
            // The remainder sends a petal that reaches the bottom back to the top. The sine in its
            // colour is 0 at both ends of the fall, so the jump is not seen.
            float fall = (random.NextSingle() + time) % 1, x = random.NextSingle() * 50 - 25 + MathF.Sin((fall + i) * 5) * 5,
                size = 1.8f + random.NextSingle() * 2;
            ink.Canvas.Save();
            ink.Canvas.Translate(x, -28 + fall * 56);
            ink.Canvas.RotateDegrees(i * 50 + time * 360);
            using var paint = new SKPaint
            {
                IsAntialias = true, Color = new SKColor(255, (byte)(150 + i * 5), (byte)(180 + i * 4)).Faded(MathF.Sin(fall * MathF.PI)),
            };
            ink.Canvas.DrawOval(0, 0, size * 1.5f, size * 0.8f, paint);
            ink.Canvas.Restore();
        }
    }
}

/// <summary>A single-frame effect, animated only by scaling and fading.</summary>
abstract class StillEffect : FlipBook
{
    protected override int Columns => 1;
    protected override int Rows => 1;
    protected override float Side => 192;
}

/// <summary>crescent: a blade wave that points up.</summary>
sealed class Crescent : StillEffect
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // Paints the faint trails first and the bright edge, trail 0, last and on top.
        for (int trail = 9; trail >= 0; trail--)
            for (int i = 1; i < 60; i++)
            {
                // Runs from just above -1 to just below 1, so thick stays positive and the root is
                // defined. Thick is 1 in the middle and near 0 at the tips, which makes the spots
                // small there and draws the trails together into points.
                float along = i / 30f - 1, thick = 1 - along * along;
                Spot(ink, along * 88, -66 + along * along * 46 + trail * 11 * thick, 2 + 9 * thick,
                    SKColors.White.Faded((trail == 0 ? 0.9f : 0.24f * (1 - trail / 10f)) * MathF.Sqrt(thick)));
            }
    }
}

/// <summary>beam: a pillar of light.</summary>
sealed class Beam : StillEffect
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // The nested shapes add up: the outermost covers the rim once, while the core lies under
        // all fourteen and shines brightest.
        for (int width = 60; width >= 8; width -= 4)
        {
            using var paint = new SKPaint
            {
                Shader = SKShader.CreateLinearGradient(new(0, -96), new(0, 96), [SKColors.White.Faded(0), SKColors.White.Faded(0.14f),
                    SKColors.White.Faded(0.2f), SKColors.White.Faded(0.05f)], [0, 0.5f, 0.93f, 1], SKShaderTileMode.Clamp),
            };
            ink.Canvas.DrawRoundRect(-width, -96, width * 2, 192, width, 20, paint);
        }
    }
}

/// <summary>trigrams: the eight trigrams around a yin-yang symbol.</summary>
sealed class Trigrams : StillEffect
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        ReadOnlySpan<byte> signs = [7, 3, 5, 1, 0, 4, 2, 6];
        using var glow = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7,
            Color = SKColors.White.Faded(0.4f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.4f, Color = SKColors.White };
        using var bar = new SKPaint { IsAntialias = true, StrokeWidth = 5, Color = SKColors.White, Style = SKPaintStyle.Stroke };
        foreach (var paint in (SKPaint[])[glow, line])
        {
            ink.Canvas.DrawCircle(0, 0, 88, paint);
            ink.Canvas.DrawCircle(0, 0, 38, paint);
        }
        for (int i = 0; i < 8; i++)
        {
            for (int row = 0; row < 3; row++)
            {
                float y = -50 - row * 11;
                // A set bit gives one full bar, a clear bit two short ones with a gap. Bit 0 is
                // the innermost row, at y -50.
                if ((signs[i] >> row & 1) == 1) ink.Canvas.DrawLine(-17, y, 17, y, bar);
                else
                {
                    ink.Canvas.DrawLine(-17, y, -3, y, bar);
                    ink.Canvas.DrawLine(3, y, 17, y, bar);
                }
            }
            // Eight turns of 45 degrees bring the canvas back to its start, so the symbol below
            // stands upright.
            ink.Canvas.RotateDegrees(45);
        }
        var half = new SKPathBuilder();
        // A large arc down the right side, then two small arcs back up that bulge left and right
        // and form the S. Only this half is filled; the other stays open.
        half.MoveTo(0, -34);
        half.ArcTo(new(34, 34), 0, SKPathArcSize.Small, SKPathDirection.Clockwise, new(0, 34));
        half.ArcTo(new(17, 17), 0, SKPathArcSize.Small, SKPathDirection.Clockwise, new(0, 0));
        half.ArcTo(new(17, 17), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new(0, -34));
        using var light = half.Detach();
        ink.Fill(light, SKColors.White.Faded(0.85f));
    }
}

/// <summary>glyph text: one large gold character on a splash of red ink.</summary>
sealed class Glyph : StillEffect
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // Seeding with the first character gives a text the same splash each time. The text must
        // not be empty.
        var random = new Random(words[0][0]);
        for (int i = 0; i < 46; i++)
        {
            // The square root spreads the spots evenly over the area; without it they would crowd
            // in the middle. A draw of 0.25 lands at half the radius.
            float angle = random.NextSingle() * MathF.Tau, away = MathF.Sqrt(random.NextSingle()) * 62;
            Spot(ink, MathF.Cos(angle) * away, MathF.Sin(angle) * away * 0.8f, 14 + random.NextSingle() * 12, new SKColor(138, 30, 22).Faded(0.5f));
        }
        for (int i = 0; i < 18; i++)
        {
            // Small drops at 66 to 88, beyond the centres of the splash, look flung off.
            float angle = random.NextSingle() * MathF.Tau, away = 66 + random.NextSingle() * 22;
            Spot(ink, MathF.Cos(angle) * away, MathF.Sin(angle) * away * 0.85f, 1.5f + random.NextSingle() * 4, new SKColor(160, 36, 26));
        }
        ink.Write(words[0], 0, 0, 128, new SKColor(255, 232, 170), new SKColor(62, 12, 8), 5);
    }
}
