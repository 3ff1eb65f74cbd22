/*
 * Paints backgrounds, bands, dividers and light effects from a few words. Each Make reads its
 * optional words, with defaults, and returns a Picture made of a size and a callback that paints
 * on an Ink. Within a callback, later calls cover earlier ones, so a shadow comes before its fill
 * and the lines come last. Recipes with a Border keep their corners or edge lines inside it, so
 * changes to the ornament and to the border belong together.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>frame [bare]: the lacquer around a window, with gold lines; its title stands in the upper 52 units unless it is bare.</summary>
sealed class Frame : Recipe
{
    public override Picture Make(RecipeArguments words) => new(160, 160, ink =>
    {
        using var body = Ink.NotchedRect(ink.Box, 10);
        ink.Shadow(body, 9, 0.6f, 5);
        ink.Fill(body, Palette.Lacquer.Lighter(0.07f), Palette.Lacquer, Palette.LacquerDark);
        ink.InnerEdge(body, Palette.Gold.Faded(0.22f), 10);
        ink.Line(body, Palette.LacquerDark.Darker(0.5f), 1.2f);
        // Both gold lines follow the outline inwards, at 4 and 7.2 units, and their notches shrink
        // from 10 to 9 and 8 so that the corners stay nearly parallel.
        using var line = Ink.NotchedRect(ink.Inset(4), 9);
        ink.Metal(line, 1.6f);
        using var thin = Ink.NotchedRect(ink.Inset(7.2f), 8);
        // The last border value is 60 with a title, which holds the 52 title units with 8 to
        // spare; a bare frame needs only the 24 of its other sides.
        ink.Line(thin, Palette.Gold.Faded(0.35f), 0.6f);
    }) { Border = new(24, 24, 24, words.Has("bare") ? 24 : 60), Overhang = 20 };
}

/// <summary>paper [plain]: a sheet whose middle repeats, with fretwork in its corners unless it is plain.</summary>
sealed class Paper : Recipe
{
    const int Edge = 40, Middle = 320;

    public override Picture Make(RecipeArguments words)
    {
        bool isPlain = words.Has("plain");
        // The plain sheet has no fretwork to protect, so 14 units are enough. The picture is then
        // 14 * 2 + 320 = 348 units wide, against 400 with corners.
        int edge = isPlain ? 14 : Edge;
        return new(edge * 2 + Middle, edge * 2 + Middle, ink =>
        {
            using var sheet = Ink.NotchedRect(ink.Box, isPlain ? 4 : 7);
            ink.Shadow(sheet, 3, isPlain ? 0.25f : 0.4f);
            ink.Fill(sheet, Palette.Paper.Mix(Palette.PaperDark, 0.25f));
            // The fibres get the same 320 by 320 as the middle that repeats, so both share one
            // period.
            ink.Fibres(sheet, 0.13f, new(Middle, Middle));
            ink.InnerEdge(sheet, new SKColor(110, 76, 38, (byte)(isPlain ? 40 : 95)), isPlain ? 6 : 12);
            ink.Line(sheet, new SKColor(96, 66, 34, (byte)(isPlain ? 90 : 190)), 1);
            if (isPlain) return;
            // Each pair of signs picks a corner: 1 measures from the left or top, -1 from the
            // right or bottom.
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 1), (-1, 1), (1, -1), (-1, -1)]) Fret(ink, x, y);
        }) { Border = new(edge, edge, edge, edge), Overhang = 6, RepeatsMiddle = true };
    }

    /// <summary>A fretwork ornament. It stays in the corner, because there may be text beside it.</summary>
    static void Fret(Ink ink, int toRight, int toBottom)
    {
        // The inset of 5 plus the longest arm of 19 ends 24 units from the sheet's edge. That must
        // stay below Edge, or the ornament would run into the repeating middle.
        var b = ink.Inset(5);
        var path = new SKPathBuilder();
        ReadOnlySpan<SKPoint> points =
        [
            new(0, 19), new(0, 0), new(19, 0), new(19, 4), new(4, 4), new(4, 11.5f), new(11.5f, 11.5f), new(11.5f, 7.5f), new(7.5f, 7.5f),
        ];
        for (int i = 0; i < points.Length; i++)
        {
            // The points are distances from the corner, so one list serves all four by mirroring.
            // The point (19, 4) lands 19 right of b.Left for a left corner, and 19 left of b.Right
            // for a right one.
            var p = new SKPoint(toRight > 0 ? b.Left + points[i].X : b.Right - points[i].X, toBottom > 0 ? b.Top + points[i].Y : b.Bottom - points[i].Y);
            if (i == 0) path.MoveTo(p);
            else path.LineTo(p);
        }
        using var line = path.Detach();
        ink.Line(line, Palette.Seal.Faded(0.4f), 1);
    }
}

/// <summary>plate [colour] [opacity] [corner]: a dark background for HUD elements.</summary>
sealed class Plate : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, opacity, corner) = (words.Color(0, Palette.LacquerDark), words.Number(1, 0.8f), words.Number(2, 12));
        // The 8 extra units leave a middle between the borders: corner 12 gives size 32, and two
        // borders of 14 leave 4 units.
        float size = corner * 2 + 8;
        return new(size, size, ink =>
        {
            using var body = Ink.RoundedRect(ink.Box, corner);
            ink.Fill(body, color.Lighter(0.06f).Faded(opacity), color.Faded(opacity));
            // The word "bare" leaves out the metal rim. It is looked up by name and not by
            // position, unlike the colour, opacity and corner.
            if (words.Has("bare")) return;
            // The radius shrinks by the same 1 unit as the box, so the rim runs parallel to the
            // plate's edge.
            using var line = Ink.RoundedRect(ink.Inset(1), corner - 1);
            ink.Metal(line, 1.1f);
        }) { Border = new(corner + 2, corner + 2, corner + 2, corner + 2) };
    }
}

/// <summary>speech-tail [colour]: the pointer below a speech bubble, in the bubble's colour.</summary>
sealed class SpeechTail : Recipe
{
    public override Picture Make(RecipeArguments words) => new(12, 9, ink =>
    {
        var path = new SKPathBuilder();
        path.AddPoly([new(0, 0), new(12, 0), new(6, 9)], true);
        using var tail = path.Detach();
        ink.Fill(tail, words.Color(0, Palette.Paper));
    }) { Scale = 4 };
}

/// <summary>shade [colour] [from] [to] [band]: a vertical opacity gradient; with band, it peaks in the middle.</summary>
sealed class Shade : Recipe
{
    public override Picture Make(RecipeArguments words) => new(4, 64, ink =>
    {
        var color = words.Color(0, SKColors.Black);
        using var all = Ink.RoundedRect(ink.Box, 0);
        var (from, to) = (color.Faded(words.Number(1, 0)), color.Faded(words.Number(2, 0.8f)));
        // Naming the second opacity twice keeps the middle of the band at full strength, instead
        // of touching it at a single line.
        if (words.Has("band")) ink.Fill(all, from, to, to, from);
        else ink.Fill(all, from, to);
    });
}

/// <summary>glow [colour]: a soft radial glow.</summary>
sealed class Glow : Recipe
{
    public override Picture Make(RecipeArguments words) => new(64, 64, ink =>
    {
        using var all = Ink.RoundedRect(ink.Box, 32);
        // The radius of 32 is half the picture's side, so the glow ends where the circle meets the
        // edges.
        ink.Glow(all, new(ink.Box.MidX, ink.Box.MidY), 32, words.Color(0, SKColors.White));
    });
}

/// <summary>divider: a thin divider that fades at both ends, with a knot in its middle.</summary>
sealed class Divider : Recipe
{
    public override Picture Make(RecipeArguments words) => new(240, 12, ink =>
    {
        var b = ink.Box;
        var color = words.Color(0, Palette.GoldDark);
        // Only 1.2 units high, centred on the box; the gradient below is solid from 30% to 70% of
        // the width and transparent at both ends.
        using var line = Ink.RoundedRect(new(b.Left, b.MidY - 0.6f, b.Right, b.MidY + 0.6f), 0);
        ink.Draw(line, new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(b.Left, 0), new(b.Right, 0),
                [color.Faded(0), color, color, color.Faded(0)], [0, 0.3f, 0.7f, 1], SKShaderTileMode.Clamp),
        });
        ink.Canvas.Save();
        // Turning the 6-unit square about its own centre makes a diamond about 8.5 units across,
        // which fits the height of 12. Save and Restore confine the turn to the knot.
        ink.Canvas.RotateDegrees(45, b.MidX, b.MidY);
        using var knot = Ink.RoundedRect(SKRect.Create(b.MidX - 3, b.MidY - 3, 6, 6), 0.5f);
        ink.Fill(knot, color);
        ink.Canvas.Restore();
    });
}

/// <summary>ribbon [colour] [opacity]: a dark screen-wide band between two gold lines, fading at both ends.</summary>
sealed class Ribbon : Recipe
{
    public override Picture Make(RecipeArguments words) => new(400, 120, ink =>
    {
        var b = ink.Box;
        var color = words.Color(0, Palette.LacquerDark).Faded(words.Number(1, 0.88f));
        Across(ink, b, color);
        // Each line is 1.4 high and keeps 3 units from its edge, hence 4.4 at the bottom. Both end
        // within the border of 8.
        foreach (float y in (ReadOnlySpan<float>)[b.Top + 3, b.Bottom - 4.4f]) Across(ink, new(b.Left, y, b.Right, y + 1.4f), Palette.Gold);
    }) { Border = new(0, 8, 0, 8) };

    /// <summary>
    /// Paints a strip that is solid from 24% to 76% of its width and fades to nothing at its ends.
    /// The band and its gold lines have the same left and right, so they fade together.
    /// </summary>
    static void Across(Ink ink, SKRect box, SKColor color)
    {
        using var strip = Ink.RoundedRect(box, 0);
        ink.Draw(strip, new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(box.Left, 0), new(box.Right, 0),
                [color.Faded(0), color, color, color.Faded(0)], [0, 0.24f, 0.76f, 1], SKShaderTileMode.Clamp),
        });
    }
}

/// <summary>rays [colour] [size]: radial light rays.</summary>
sealed class Rays : Recipe
{
    /// <summary>
    /// Must be even: wide and narrow beams alternate by index, and an odd count would put two wide
    /// ones side by side where the circle closes.
    /// </summary>
    const int Beams = 14;

    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(1, 420);
        return new(size, size, ink =>
        {
            var middle = new SKPoint(size / 2, size / 2);
            var color = words.Color(0, SKColor.Parse("FFE7A6"));
            var path = new SKPathBuilder();
            for (int i = 0; i < Beams; i++)
            {
                // A beam reaches half to each side of its direction. With 14 beams a step is about
                // 25.7 degrees, so wide beams cover 15.4 and narrow ones 8.7, which leaves gaps
                // between them.
                float at = MathF.Tau * i / Beams, half = MathF.Tau / Beams * (i % 2 == 0 ? 0.3f : 0.17f);
                path.MoveTo(middle);
                path.LineTo(middle.X + MathF.Cos(at - half) * size / 2, middle.Y + MathF.Sin(at - half) * size / 2);
                path.LineTo(middle.X + MathF.Cos(at + half) * size / 2, middle.Y + MathF.Sin(at + half) * size / 2);
                path.Close();
            }
            using var beams = path.Detach();
            // The glow's radius of 0.48 stays just short of the beam tips at 0.5, so their
            // straight outer edges don't show.
            ink.Glow(beams, middle, size * 0.48f, color.Faded(0.62f));
            using var all = Ink.RoundedRect(ink.Box, size / 2);
            ink.Glow(all, middle, size * 0.3f, color.Faded(0.5f));
        }) { Scale = 1 };
    }
}
