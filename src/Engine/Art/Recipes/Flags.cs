/*
 * Draws a war banner from back to front: the pole, the cloth with its shadow and folds, the seam,
 * the character, and last the crossbar and the knob. Positions are fractions of the requested
 * width and height, so the banner stretches to other proportions. Cloth supplies the outline for
 * both the fabric and the smaller seam inside it.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>war-banner character [colour] [width height]: a war banner on its pole, with a swallow's tail and a character.</summary>
sealed class WarBanner : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var color = words.Color(1, Palette.Seal);
        float width = words.Number(2, 110), height = words.Number(3, 380);
        return new(width, height, ink =>
        {
            // With the default 110 by 380 the pole stands at x = 11 and the cloth runs from y =
            // 22.8 to 281.2, measured to the notch; its two tails hang 34.2 lower.
            float pole = width * 0.1f, top = height * 0.06f, bottom = height * 0.74f, arm = height * 0.018f;
            using var wood = Ink.RoundedRect(new(pole - width * 0.026f, top * 0.5f, pole + width * 0.026f, height), width * 0.02f);
            ink.Fill(wood, Palette.Lacquer.Lighter(0.2f), Palette.LacquerDark);
            using var cloth = Cloth(pole, top, width * 0.97f, bottom, height * 0.09f);
            ink.Shadow(cloth, 5, 0.4f, 3);
            ink.Fill(cloth, color.Lighter(0.16f), color, color.Darker(0.32f));
            ink.Canvas.Save();
            // The folds are plain rectangles that reach below the tails, and the last one also
            // passes the right edge, so the clip trims them to the cloth. It is lifted again
            // before the seam and the crossbar are drawn.
            ink.Canvas.ClipPath(cloth, antialias: true);
            foreach (float fold in (ReadOnlySpan<float>)[0.24f, 0.5f, 0.78f])
                Fold(ink, new(pole + width * fold, top, pole + width * (fold + 0.13f), bottom + height * 0.1f), color);
            ink.Canvas.Restore();
            using var seam = Cloth(pole + width * 0.07f, top + width * 0.07f, width * 0.9f, bottom - width * 0.05f, height * 0.085f);
            ink.Line(seam, Palette.Gold.Faded(0.85f), width * 0.018f);
            ink.Write(words[0], (pole + width * 0.97f) / 2, (top + bottom) * 0.46f, width * 0.66f, Palette.GoldLight);
            using var bar = Ink.RoundedRect(new(pole - width * 0.08f, top - arm, width, top + arm), arm);
            ink.Fill(bar, Palette.GoldLight, Palette.Gold, Palette.Lacquer);
            using var tip = Ink.RoundedRect(SKRect.Create(pole - width * 0.055f, top * 0.5f - width * 0.055f, width * 0.11f, width * 0.11f), width * 0.055f);
            ink.Fill(tip, Palette.GoldLight, Palette.Gold);
        }) { Overhang = 8 };
    }

    static SKPath Cloth(float left, float top, float right, float bottom, float tail)
    {
        var path = new SKPathBuilder();
        path.MoveTo(left, top);
        path.LineTo(right, top);
        path.LineTo(right, bottom + tail);
        // The middle point stays at bottom while both corners drop by tail, which cuts the notch
        // of the swallow's tail.
        path.LineTo((left + right) / 2, bottom);
        path.LineTo(left, bottom + tail);
        path.Close();
        return path.Detach();
    }

    static void Fold(Ink ink, SKRect place, SKColor color)
    {
        // Both ends of the gradient are transparent, so a fold blends into the cloth without an
        // edge: a dark crease first, then a faint highlight.
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(place.Left, 0), new(place.Right, 0),
                [color.Darker(0.6f).Faded(0), color.Darker(0.6f).Faded(0.34f), SKColors.White.Faded(0.1f), SKColors.White.Faded(0)], SKShaderTileMode.Clamp),
        };
        ink.Canvas.DrawRect(place, paint);
    }
}
