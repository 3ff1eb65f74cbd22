/*
 * Draws a circle or a notched square in layers over one path: an optional tint, a blurred stroke
 * for the glow, then the line itself and a thin pale core on top.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>highlight-ring colour [size] [width] [square] [filled]: a glowing highlight ring around a target or an area.</summary>
sealed class HighlightRing : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, size, width) = (words.Color(0, Palette.GoldLight), words.Number(1, 64), words.Number(2, 3));
        bool isSquare = words.Has("square");
        return new(size, size, ink =>
        {
            // A stroke is centred on its path, so the path moves in by half the width to keep the
            // line within the box: a width of 3 needs an inset of 1.5.
            using var line = isSquare ? Ink.NotchedRect(ink.Inset(width / 2), size / 10) : Ink.RoundedRect(ink.Inset(width / 2), size / 2);
            if (words.Has("filled"))
            {
                ink.Fill(line, color.Faded(0.2f));
                ink.InnerEdge(line, color.Faded(0.7f), size / 6);
            }
            ink.Draw(line, new SKPaint { Color = color.Faded(0.75f), Style = SKPaintStyle.Stroke, StrokeWidth = width * 1.6f,
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width) });
            ink.Line(line, color, width);
            ink.Line(line, color.Lighter(0.7f), width * 0.4f);
        }) { Overhang = width * 2.5f, Border = isSquare ? new(size / 4, size / 4, size / 4, size / 4) : default };
    }
}
