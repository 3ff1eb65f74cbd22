/*
 * Paints short effects as sprite sheets, and a flag emblem as a single picture. FlipBook.Make lays
 * out the grid and calls the subclass's Paint once per cell, with the origin moved to the cell's
 * middle, so subclasses draw around (0, 0) and the clip cuts them off 32 units out. Paint keeps no
 * state between frames: a frame follows from its arguments and its time alone, and effects that
 * use random numbers seed them anew in each call. Spot and Shape are brushes for the subclasses.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>A sprite sheet for a short effect: a grid of frames, played in order.</summary>
abstract class FlipBook : Recipe
{
    /// <summary>
    /// Sheet size and frame count both follow from Columns, Rows and Side: the defaults give eight
    /// frames on a sheet of 256 by 128.
    /// </summary>
    protected virtual int Columns => 4;
    protected virtual int Rows => 2;
    protected virtual float Side => 64;

    public override Picture Make(RecipeArguments words) => new(Columns * Side, Rows * Side, ink =>
    {
        int count = Columns * Rows;
        for (int i = 0; i < count; i++)
        {
            // Frames fill each row from left to right. The integer division has to come before the
            // multiplication: with 4 columns, frame 5 lands in column 1, row 1, at (64, 64).
            var cell = SKRect.Create(i % Columns * Side, i / Columns * Side, Side, Side);
            ink.Canvas.Save();
            // The clip is set before the origin moves because cell is in sheet coordinates. It
            // stops a frame from bleeding into its neighbours.
            ink.Canvas.ClipRect(cell);
            ink.Canvas.Translate(cell.MidX, cell.MidY);
            // Dividing by count - 1 gives the last frame exactly 1; frame 5 of eight gets 5/7. A
            // single frame would divide 0 by 0 and pass on NaN, hence the fixed 0.
            Paint(ink, words, count > 1 ? i / (count - 1f) : 0);
            ink.Canvas.Restore();
        }
    }) { Scale = 1 };

    /// <summary>Paints the frame at a time from 0 to 1, centred in its cell.</summary>
    protected abstract void Paint(Ink ink, RecipeArguments words, float time);

    protected static void Spot(Ink ink, float x, float y, float radius, SKColor color)
    {
        // The gradient is fully transparent at the radius, so the circle shows no rim. The lower
        // limit of 0.1 keeps the radius above zero.
        using var paint = new SKPaint
        {
            IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x, y), Math.Max(radius, 0.1f),
                [color, color.Faded(0.75f), color.Faded(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp),
        };
        ink.Canvas.DrawCircle(x, y, Math.Max(radius, 0.1f), paint);
    }

    protected static void Shape(Ink ink, SKColor color, params ReadOnlySpan<SKPoint> points)
    {
        var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        using var path = builder.Detach();
        ink.Fill(path, color);
    }
}

/// <summary>dust: a cloud that rises, spreads and thins out.</summary>
sealed class Dust : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        // The same seed in each frame gives a puff the same angle, relative distance and shade
        // throughout, so only time moves it. A random call made in some frames but not in others
        // would make the puffs jump.
        var random = new Random(5);
        for (int i = 0; i < 11; i++)
        {
            float angle = random.NextSingle() * MathF.Tau, away = random.NextSingle() * (8 + 13 * time),
                size = (6 + random.NextSingle() * 8) * (0.7f + time * 0.6f);
            byte shade = (byte)(215 + random.Next(40));
            Spot(ink, MathF.Cos(angle) * away, MathF.Sin(angle) * away * 0.55f + 6 - 8 * time, size,
                new SKColor(shade, shade, shade).Faded(0.75f * (1 - time * time)));
        }
    }
}

/// <summary>slash: a blade's flash that runs along an arc.</summary>
sealed class Slash : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        for (int i = 0; i < 26; i++)
        {
            // lead tells how far the flash has run past this point of the arc: below 0 it has not
            // arrived, above 0.9 it has burnt out. At time 1 lead is 1.5 - along, so only points
            // from about 0.6 onwards still glow.
            float along = i / 25f, lead = time * 1.5f - along;
            if (lead is < 0 or > 0.9f) continue;
            float angle = -2.5f + along * 2.9f, thick = MathF.Sin(along * MathF.PI) * 5.5f * (1 - lead);
            Spot(ink, MathF.Cos(angle) * 25, MathF.Sin(angle) * 25 + 6, thick + 1.5f, SKColors.White.Faded(1 - lead));
        }
    }
}

/// <summary>burst: rays that fly apart from a bright middle.</summary>
sealed class Burst : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        Spot(ink, 0, 0, 18 * (1 - time) + 2, SKColors.White.Faded(1 - time));
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9 + i % 2 * 0.2f);
            // The square root makes the rays shoot out fast and then slow down: the long ones
            // reach about 10 at time 0 and 30.7 at time 1, just inside the cell's 32. The inner
            // end catches up from 25 to 95 percent of that while the width shrinks to 0.
            float outer = (i % 2 == 0 ? 29 : 21) * MathF.Sqrt(time + 0.12f), inner = outer * (0.25f + 0.7f * time), width = 3.4f * (1 - time);
            Shape(ink, SKColors.White.Faded(1 - time * 0.8f), new(cos * outer, sin * outer), new(cos * inner - sin * width, sin * inner + cos * width),
                new(cos * inner + sin * width, sin * inner - cos * width));
        }
    }
}

/// <summary>flame: fire that flickers upwards.</summary>
sealed class Flame : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        for (int i = 0; i < 14; i++)
        {
            // The remainder sends a spot that reaches the top back to the base: spot 7 at time 5/7
            // has 0.5 + 0.714, so a life of 0.214. Life and sway both come full circle between
            // time 0 and 1, so the last frame matches the first and the flame can loop.
            float life = (i / 14f + time) % 1, sway = MathF.Sin(i * 2.4f + time * MathF.Tau) * 7 * life;
            Spot(ink, sway + (i % 3 - 1) * 5 * (1 - life), 20 - life * 44, 12 * (1 - life) + 2,
                (life < 0.35f ? new SKColor(255, 236, 170) : life < 0.65f ? new SKColor(255, 158, 60) : new SKColor(214, 70, 30))
                    .Faded(0.8f * (1 - life * 0.7f)));
        }
    }
}

/// <summary>ring: a wave that runs outwards on the ground.</summary>
sealed class Ring : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 6 * (1 - time) + 1,
            Color = SKColors.White.Faded(1 - time), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.4f) };
        ink.Canvas.DrawCircle(0, 0, 4 + 24 * time, paint);
    }
}

/// <summary>motes: small lights that float up.</summary>
sealed class Motes : FlipBook
{
    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        var random = new Random(8);
        for (int i = 0; i < 12; i++)
        {
            float x = random.NextSingle() * 46 - 23, life = (random.NextSingle() + time) % 1;
            // The sine is 0 at both ends of a life, so a mote is invisible when it wraps from the
            // top back to the bottom.
            Spot(ink, x, 26 - life * 52, 2.2f + random.NextSingle() * 3, SKColors.White.Faded(MathF.Sin(life * MathF.PI)));
        }
    }
}

/// <summary>missile arrow|stone|fire|light: a projectile that points up, with its trail below.</summary>
sealed class Missile : FlipBook
{
    /// <summary>
    /// A single cell means that Paint runs once, with time 0.
    /// </summary>
    protected override int Columns => 1;
    protected override int Rows => 1;

    protected override void Paint(Ink ink, RecipeArguments words, float time)
    {
        var color = words[0] switch
        {
            "fire" => new SKColor(255, 170, 70),
            "light" => new SKColor(150, 240, 170),
            "stone" => new SKColor(120, 108, 96),
            _ => new SKColor(250, 246, 232),
        };
        // The trail goes first, so that the head covers its upper end. It runs from y = 30 up to
        // -9, growing denser towards the head and, except for the arrow, wider too.
        for (int i = 0; i < 16; i++) Spot(ink, 0, 30 - i * 2.6f, words[0] == "arrow" ? 1.6f : 2.5f + i * 0.55f, color.Faded(0.02f + i * 0.018f));
        if (words[0] == "arrow")
        {
            Shape(ink, new SKColor(96, 66, 44), new(-1.5f, -20), new(1.5f, -20), new(1.5f, 16), new(-1.5f, 16));
            Shape(ink, new SKColor(60, 62, 66), new(0, -31), new(4, -19), new(-4, -19));
            Shape(ink, new SKColor(240, 232, 214), new(0, 8), new(5, 13), new(5, 21), new(0, 16), new(-5, 21), new(-5, 13));
            return;
        }
        if (words[0] == "stone")
        {
            Shape(ink, new SKColor(112, 102, 92), new(-12, -20), new(-5, -30), new(7, -29), new(13, -18), new(9, -7), new(-4, -5), new(-12, -11));
            Shape(ink, new SKColor(176, 164, 148), new(-12, -20), new(-5, -30), new(7, -29), new(3, -20), new(-5, -15));
            return;
        }
        // Fire, light and any unknown word end here, with a glowing ball in the chosen colour for
        // a head.
        Spot(ink, 0, -16, 15, color);
        Spot(ink, 0, -17, 8, SKColors.White);
    }
}

/// <summary>emblem text: a character for a flag, on white.</summary>
sealed class Emblem : Recipe
{
    public override Picture Make(RecipeArguments words) => new(64, 96, ink =>
    {
        ink.Canvas.Clear(SKColors.White);
        ink.Write(words[0], 32, 48, 54, new SKColor(38, 28, 24));
    }) { Scale = 1 };
}
