/*
 * Paints short texts as images: digits and words, badges, single characters, seals and medals. The
 * first word is the text or sign, the second the colour and, where a recipe takes one, the third
 * the size. Most recipes get a path from the Ink, measure its bounds, move the canvas so that the
 * text is centred, and then outline and fill it. The move affects whatever is painted afterwards,
 * so plates and coins are painted first.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>digit text [colour] [size]: one large digit. word does the same for whole words.</summary>
class Digit : Recipe
{
    /// <summary>
    /// Used only if the words give no size; Word overrides it and inherits the rest of the drawing.
    /// </summary>
    protected virtual float Size => 30;

    public override Picture Make(RecipeArguments words)
    {
        var (text, color, size) = (words[0], words.Color(1, Palette.Find("gold")!.Value), words.Number(2, Size));
        // A single character below U+2000, such as a Latin digit, is narrow: 18.6 units at size
        // 30. Other texts get 1.06 times the size per character, so two characters take 63.6.
        float width = text.Length == 1 && text[0] < '\u2000' ? size * 0.62f : size * 1.06f * text.Length;
        return new(width, size * 1.16f, ink =>
        {
            // The layer joins outline and fill before the shadow is made, so the text casts one
            // shadow and the fill casts none on its own outline. It appears on Restore.
            ink.Canvas.SaveLayer(new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 1.4f, 1.2f, 1.2f, SKColors.Black.Faded(0.7f)) });
            // The brush font's 4 reads as a 9.
            using var letters = ink.TextPath(text, size, isBrush: text.Length > 1);
            var b = letters.Bounds;
            // Horizontally the text is centred by its bounds. The vertical shift depends on the
            // size alone, 10.8 at size 30, so characters of different heights stay level with each
            // other.
            ink.Canvas.Translate(ink.Box.MidX - b.MidX, ink.Box.MidY + size * 0.36f);
            // The outline goes first, and the fill then covers its inner half.
            ink.Line(letters, color.Darker(0.72f), size * 0.13f);
            ink.Fill(letters, color.Lighter(0.75f), color.Lighter(0.25f), color.Darker(0.08f));
            ink.Canvas.Restore();
        }) { Overhang = size * 0.12f };
    }
}

sealed class Word : Digit
{
    protected override float Size => 44;
}

/// <summary>badge text [colour]: a few letters on a small plate with a golden rim.</summary>
sealed class Badge : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var color = words.Color(1, Palette.Seal);
        return new(52, 22, ink =>
        {
            // After the inset the plate is 20 units high, so a radius of 10 makes its ends half
            // circles.
            using var plate = Ink.RoundedRect(ink.Inset(1), 10);
            ink.Fill(plate, color.Lighter(0.12f), color.Darker(0.35f));
            ink.Metal(plate, 1.4f);
            // The brush font's Latin letters are illegible at this size.
            using var letters = ink.TextPath(words[0], 13, isBrush: false);
            ink.Canvas.Translate(ink.Box.MidX - letters.Bounds.MidX, ink.Box.MidY - letters.Bounds.MidY);
            // Outline and fill share a colour, so the thin line makes the small letters bolder.
            ink.Line(letters, Palette.Paper, 0.4f);
            ink.Fill(letters, Palette.Paper);
        });
    }
}

/// <summary>round-badge sign [colour] [size]: a small round seal with a golden rim.</summary>
sealed class RoundBadge : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var color = words.Color(1, Palette.Seal);
        float size = words.Number(2, 26);
        return new(size, size, ink =>
        {
            using var face = Ink.RoundedRect(ink.Inset(1), size);
            ink.Fill(face, color.Lighter(0.15f), color.Darker(0.3f));
            ink.Metal(face, 1.8f);
            ink.Icon(words[0], ink.Box.MidX, ink.Box.MidY, size * 0.66f, Palette.Paper);
        });
    }
}

/// <summary>letter text [colour] [size]: one calligraphy character that fills the image.</summary>
sealed class Letter : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(2, 24);
        return new(size, size, ink =>
        {
            using var letter = ink.TextPath(words[0], size);
            // Measures at the nominal size, then scales so that the longer side takes 78% of the
            // image. At size 24, bounds of 20 by 18 give 18.72 / 20 = 0.936, so the character is
            // written at about 22.5.
            float fit = size * 0.78f / Math.Max(letter.Bounds.Width, letter.Bounds.Height);
            ink.Write(words[0], ink.Box.MidX, ink.Box.MidY, size * fit, words.Color(1, Palette.GoldLight));
        });
    }
}

/// <summary>seal text [colour] [size]: a character in a seal.</summary>
sealed class Seal : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(2, 26);
        return new(size, size, ink => ink.Seal(words[0], ink.Box.MidX, ink.Box.MidY, size, words.Color(1, Palette.Seal)));
    }
}

/// <summary>medal text colour: a coin on a red ribbon.</summary>
sealed class Medal : Recipe
{
    public override Picture Make(RecipeArguments words) => new(50, 50, ink =>
    {
        var color = words.Color(1, Palette.Gold);
        // The ribbons come before the coin, which hides their upper ends: they start at 26 and the
        // coin reaches down to 39.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var path = new SKPathBuilder();
            ReadOnlySpan<SKPoint> points = [new(2, 26), new(14, 26), new(17, 49), new(11, 45), new(6, 49)];
            // X counts from the centre line at 25, so side mirrors one tail into the other: 2
            // becomes 23 or 27.
            path.MoveTo(25 + side * points[0].X, points[0].Y);
            foreach (var p in points[1..]) path.LineTo(25 + side * p.X, p.Y);
            path.Close();
            using var ribbon = path.Detach();
            ink.Shadow(ribbon, 1.2f);
            ink.Fill(ribbon, Palette.SealDark, Palette.SealLight);
        }
        using var coin = Ink.RoundedRect(new(6, 1, 44, 39), 19);
        ink.Shadow(coin, 1.6f);
        ink.Fill(coin, color.Lighter(0.4f), color, color.Darker(0.25f));
        ink.Metal(coin, 2, color.Lighter(0.2f));
        using var inner = Ink.RoundedRect(new(10, 5, 40, 35), 15);
        ink.Line(inner, color.Darker(0.45f).Faded(0.7f), 0.8f);
        using var number = ink.TextPath(words[0], 22, isBrush: false);
        // The coin's centre is (25, 20), not the middle of the image, and both circles share it.
        // Moving the coin means changing these numbers too.
        ink.Canvas.Translate(25 - number.Bounds.MidX, 20 - number.Bounds.MidY);
        ink.Line(number, color.Darker(0.72f), 0.8f);
        ink.Fill(number, color.Darker(0.72f));
    }) { Overhang = 4 };
}
