/*
 * Draws a round face from words: the first picks the eyes, the second the mouth, and the extras
 * are looked up by name. Make paints the skin, then each side of the face, then the mouth and the
 * sweat, so later parts lie on top. Eye and Mouth translate their word into calls of Stroke and
 * Oval, with coordinates fixed for a picture of 48 by 48.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// emoji eyes mouth [colour] [blush] [tear] [sweat]: a round face. Eyes: dots, happy, shut, wink, wide, angry, sad, hearts, shades, crosses.
/// Mouths: smile, laugh, frown, flat, gape, tongue, smirk.
/// </summary>
sealed class Emoji : Recipe
{
    const float Size = 48;

    static readonly SKColor features_ = SKColor.Parse("4A2A12"), red_ = SKColor.Parse("E0503C"), water_ = SKColor.Parse("5AB4F0");

    public override Picture Make(RecipeArguments words) => new(Size, Size, ink =>
    {
        var skin = words.Color(2, SKColor.Parse("F6C445"));
        // A corner radius larger than half the side makes the rectangle a circle.
        using var face = Ink.RoundedRect(ink.Inset(2), Size);
        ink.Fill(face, skin.Lighter(0.35f), skin, skin.Darker(0.15f));
        ink.Line(face, skin.Darker(0.5f), 1.4f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (words.Has("blush")) Oval(ink, 24 + side * 14, 28, 4.5f, 3, red_.Faded(0.5f));
            // A wink is split here, with an open left eye and a happy right one, so Eye has no
            // case for it.
            Eye(ink, words[0] == "wink" ? side < 0 ? "dots" : "happy" : words[0], 24 + side * 8, side);
            if (words.Has("tear")) Oval(ink, 24 + side * 12, 29, 2.6f, 5.5f, water_);
        }
        Mouth(ink, words[1]);
        if (words.Has("sweat")) Oval(ink, 39, 12, 3.4f, 5.5f, water_);
    });

    static void Eye(Ink ink, string kind, float x, int side)
    {
        const float y = 20;
        switch (kind)
        {
            case "happy": Stroke(ink, new(x - 4, y + 1), new(x, y - 6), new(x + 4, y + 1)); break;
            case "shut": Stroke(ink, new(x - 4, y), new(x, y + 4), new(x + 4, y)); break;
            case "hearts": ink.Icon("hearts", x, y - 1, 14, red_); break;
            case "shades":
                Oval(ink, x + side, y, 7.5f, 5.5f, SKColors.Black);
                // Each lens draws its own half of the frame, starting at the face's middle, x =
                // 24, where the two halves meet.
                Stroke(ink, new(24, y - 3), new(x, y - 5), new(x + side * 11, y - 3));
                break;
            case "wide":
                Oval(ink, x, y - 1, 5.5f, 6, SKColors.White);
                Oval(ink, x, y - 1, 2.4f, 2.4f, features_);
                break;
            case "crosses":
                Stroke(ink, new(x - 3, y - 3), new(x, y), new(x + 3, y + 3));
                Stroke(ink, new(x - 3, y + 3), new(x, y), new(x + 3, y - 3));
                break;
            // Angry and sad eyes land here too and get their brows below; an unknown word gives
            // plain dots.
            default: Oval(ink, x, y, 2.5f, 3.3f, features_); break;
        }
        if (kind is not ("angry" or "sad")) return;
        // A positive slant lowers the brow's inner end and lifts the outer one. The right angry
        // brow runs from (28, 16.5) to (37, 11.5).
        float slant = kind == "angry" ? 2.5f : -2;
        Stroke(ink, new(x - side * 4, y - 6 + slant), new(x, y - 6), new(x + side * 5, y - 6 - slant));
    }

    static void Mouth(Ink ink, string kind)
    {
        switch (kind)
        {
            case "frown": Stroke(ink, new(17, 36), new(24, 28), new(31, 36)); break;
            case "flat": Stroke(ink, new(17, 33), new(24, 33), new(31, 33)); break;
            case "smirk": Stroke(ink, new(18, 34), new(29, 37), new(33, 29)); break;
            case "gape": Oval(ink, 24, 34, 4.5f, 5.5f, features_); break;
            case "laugh":
                // Filling closes the open curve with a straight line, which becomes the flat upper
                // edge of the mouth.
                using (var open = Bow(new(13, 28), new(24, 52), new(35, 28))) ink.Fill(open, features_);
                Oval(ink, 24, 37, 4.5f, 2.5f, red_);
                break;
            default:
                if (kind == "tongue") Oval(ink, 26, 37, 4, 5, red_);
                Stroke(ink, new(15, 30), new(24, 40), new(33, 30));
                break;
        }
    }

    static SKPath Bow(SKPoint from, SKPoint control, SKPoint to)
    {
        // The curve only bends towards the control point and gets halfway there: the smile from
        // (15, 30) to (33, 30) with its control at y = 40 is lowest at y = 35. The caller has to
        // dispose the path.
        var path = new SKPathBuilder();
        path.MoveTo(from);
        path.QuadTo(control, to);
        return path.Detach();
    }

    static void Stroke(Ink ink, SKPoint from, SKPoint control, SKPoint to)
    {
        using var path = Bow(from, control, to);
        ink.Line(path, features_, 2.4f);
    }

    static void Oval(Ink ink, float x, float y, float radiusX, float radiusY, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        ink.Canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }
}
