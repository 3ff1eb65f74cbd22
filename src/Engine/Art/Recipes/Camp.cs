/*
 * Paints a landscape and three rows of soldiers before it, from the farthest and smallest to the
 * nearest and tallest. Rank draws one row from left to right and hands each banner to Banner;
 * Battlefield uses Rank and Silhouette too. The caller owns the Random, and the amount Rank takes
 * from it depends on the row's width and on the soldiers' gear.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>camp dawn|day|dusk|night seed width height: an army that waits before the hills, spears up and banners out.</summary>
sealed class Camp : Recipe
{
    /// <summary>What is wider fills the background, where twice the detail would only take longer to load.</summary>
    const float LargestCard = 400;

    internal static SKColor Silhouette => SKColor.Parse("1E1712");

    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(2, 330), height = words.Number(3, 190);
        int seed = (int)words.Number(1, 1);
        return new(width, height, ink =>
        {
            Landscape.Paint(ink, width, height, Landscape.Of(words[0]), seed);
            var random = new Random(seed);
            for (int row = 0; row < 3; row++)
                Rank(ink, random, 0, width, height * (0.8f + row * 0.1f), height * (0.1f + row * 0.035f), Silhouette.Faded(0.62f + row * 0.19f));
        }) { Scale = width > LargestCard ? 1 : 2 };
    }

    /// <summary>A row of soldiers. If no colour is given, the banners use both sides' colours.</summary>
    internal static void Rank(Ink ink, Random random, float left, float right, float foot, float tall, SKColor color, SKColor? banners = null)
    {
        // The row starts up to 8 units outside the left edge, so it does not begin in a straight
        // line. Each step is 0.34 to 0.5 of tall, so tall must be above zero for the loop to
        // advance.
        for (float x = left - random.Next(9); x < right + 9; x += tall * (0.34f + random.NextSingle() * 0.16f))
        {
            float h = tall * (0.9f + random.NextSingle() * 0.2f), lean = (random.NextSingle() - 0.5f) * h * 0.3f;
            // The body runs 1.28 h below the foot line, so its lower end is not seen there.
            using var body = Ink.RoundedRect(SKRect.Create(x - h * 0.16f, foot - h * 0.72f, h * 0.32f, h * 2), h * 0.12f);
            using var head = Ink.RoundedRect(SKRect.Create(x - h * 0.11f, foot - h, h * 0.22f, h * 0.26f), h * 0.1f);
            ink.Fill(body, color);
            ink.Fill(head, color);
            // A third of the soldiers carry nothing. Of the others one in nine has a banner, about
            // 7 in 100 overall.
            if (random.Next(3) == 0) continue;
            bool isBanner = random.Next(9) == 0;
            float top = foot - h * (isBanner ? 2.7f : 1.8f);
            using var pole = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = Math.Max(0.8f, h * 0.05f) };
            ink.Canvas.DrawLine(x + h * 0.2f, foot, x + h * 0.2f + lean, top, pole);
            // With a given colour the right side of ?? is not evaluated, so no number is taken
            // from random.
            if (isBanner) Banner(ink, x + h * 0.2f + lean, top, h, banners ?? (random.Next(3) == 0 ? Palette.Indigo : Palette.Seal));
        }
    }

    /// <summary>
    /// (x, y) is the top of the pole. The cloth hangs 0.78 h down along it and has a notch in its
    /// free edge at 0.7 h.
    /// </summary>
    static void Banner(Ink ink, float x, float y, float h, SKColor color)
    {
        var path = new SKPathBuilder();
        path.MoveTo(x, y);
        path.CubicTo(x + h * 0.3f, y - h * 0.12f, x + h * 0.5f, y + h * 0.14f, x + h * 0.85f, y);
        path.LineTo(x + h * 0.7f, y + h * 0.4f);
        path.LineTo(x + h * 0.9f, y + h * 0.75f);
        path.CubicTo(x + h * 0.5f, y + h * 0.9f, x + h * 0.3f, y + h * 0.62f, x, y + h * 0.78f);
        path.Close();
        using var cloth = path.Detach();
        ink.Fill(cloth, color.Lighter(0.1f), color.Darker(0.35f));
    }
}
