/*
 * Draws the small square pieces of the interface: item slots and their borders, icons, stars and
 * gems. Each recipe reads its words by position and builds its picture in layers, where a later
 * layer covers an earlier one, so the order of the ink calls matters. Slot and RarityBorder share
 * a default size of 76, the corner size 7 and the same Border, so that one fits over the other.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>slot rarity: the background of an item slot.</summary>
sealed class Slot : Recipe
{
    public override Picture Make(RecipeArguments words) => new(76, 76, ink =>
    {
        // Palette must keep an entry named white, because .Value throws when Find returns null.
        var color = words.Color(0, Palette.Find("white")!.Value);
        using var body = Ink.NotchedRect(ink.Inset(1), 7);
        ink.Shadow(body, 2, 0.5f);
        ink.Fill(body, color.Darker(0.28f), color.Darker(0.68f));
        ink.Glow(body, new(ink.Box.MidX, ink.Box.MidY - 4), 42, color.Lighter(0.55f).Faded(0.55f));
        ink.InnerEdge(body, SKColors.Black.Faded(0.4f), 7);
    }) { Border = new(14, 14, 14, 14), Overhang = 5 };
}

/// <summary>rarity-border rarity [width height]: the metal border of an item slot, or of something larger.</summary>
sealed class RarityBorder : Recipe
{
    public override Picture Make(RecipeArguments words) => new(words.Number(1, 76), words.Number(2, 76), ink =>
    {
        var color = words.Color(0, Palette.Find("white")!.Value);
        using var outer = Ink.NotchedRect(ink.Inset(1.6f), 7);
        // The dark line is one unit wider than the metal drawn over it, so half a unit of it shows
        // on each side.
        ink.Line(outer, color.Darker(0.6f), 3.4f);
        ink.Metal(outer, 2.4f, color.Lighter(0.22f));
        using var inner = Ink.NotchedRect(ink.Inset(4.4f), 6);
        ink.Line(inner, color.Lighter(0.5f).Faded(0.35f), 0.7f);
    }) { Border = new(14, 14, 14, 14) };
}

/// <summary>icon sign [colour] [size]: an item icon.</summary>
sealed class Icon : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(2, 56);
        return new(size, size, ink =>
        {
            var color = words.Color(1, Palette.Paper);
            var (x, y) = (ink.Box.MidX, ink.Box.MidY);
            // The layer gathers the whole icon, and Restore then gives it a single shadow. Without
            // the layer there would be nothing for the filter to work on as a whole.
            ink.Canvas.SaveLayer(new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 1.5f, 1.6f, 1.6f, SKColors.Black.Faded(0.4f)) });
            // The icon fills 0.94 of the picture, and its outline grows with the size: 0.7 + 56 /
            // 80 = 1.4 by default.
            ink.Icon(words[0], x, y, size * 0.94f, color.Lighter(0.42f), color.Darker(0.12f), outline: 0.7f + size / 80);
            ink.Canvas.Restore();
        }) { Overhang = 6 };
    }
}

/// <summary>sign name [colour] [size] [degrees]: a flat icon for buttons and counters.</summary>
sealed class Sign : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(2, 40);
        return new(size, size, ink => ink.Icon(words[0], ink.Box.MidX, ink.Box.MidY, size, words.Color(1, Palette.GoldLight), turn: words.Number(3, 0)));
    }
}

/// <summary>star [off] [size].</summary>
sealed class Star : Recipe
{
    const float Side = 22;

    /// <summary>
    /// The size is sought in the last word: index 0 in "star 44", index 1 in "star off 44".
    /// Math.Max keeps the index from falling to -1 when there are no words.
    /// </summary>
    public override Picture Make(RecipeArguments words) => Make(words.Has("off"), words.Number(Math.Max(words.Count - 1, 0), Side));

    static Picture Make(bool isOff, float size) => new(size, size, ink =>
    {
        ink.Canvas.Scale(size / Side);
        var path = new SKPathBuilder();
        // Ten corners, 36 degrees apart and clockwise from the top, alternate between radius 10
        // and 4.6. The first is at (11, 1.6). The centre lies at 11.6 rather than 11 because the
        // lowest points reach only 8.1 below it, to 19.7 of 22.
        for (int i = 0; i < 10; i++)
        {
            float radius = i % 2 == 0 ? 10 : 4.6f, angle = i * MathF.PI / 5;
            var p = new SKPoint(11 + MathF.Sin(angle) * radius, 11.6f - MathF.Cos(angle) * radius);
            if (i == 0) path.MoveTo(p);
            else path.LineTo(p);
        }
        path.Close();
        using var star = path.Detach();
        if (isOff)
        {
            ink.Fill(star, new SKColor(50, 32, 20, 120));
            ink.Line(star, Palette.GoldDark.Faded(0.6f), 0.8f);
            return;
        }
        ink.Shadow(star, 1, 0.6f, 0.8f);
        // Drawn before the fill, which covers the inner half of this line and leaves a thin dark
        // rim outside.
        ink.Line(star, Palette.GoldDark.Darker(0.4f), 2);
        ink.Fill(star, SKColor.Parse("FFF0B8"), SKColor.Parse("F2B33D"), SKColor.Parse("C77F1E"));
    });
}

/// <summary>diamond colour [size]: a diamond-shaped gem.</summary>
sealed class Diamond : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(1, 104);
        return new(size, size, ink =>
        {
            var color = words.Color(0, Palette.Jade);
            // The canvas turns and the body stays an upright square. Its side is 0.69 of the size,
            // so its diagonal is about 0.98 and the points just fit.
            ink.Canvas.RotateDegrees(45, size / 2, size / 2);
            float inset = size * 0.155f;
            using var body = Ink.NotchedRect(ink.Inset(inset), size * 0.06f);
            ink.Shadow(body, size / 22, 0.55f, 0);
            ink.Fill(body, color.Lighter(0.22f), color, color.Darker(0.45f));
            // In the turned canvas a point up and to the left of the centre appears straight above
            // it, here by 0.14 of the size.
            ink.Glow(body, new(size * 0.4f, size * 0.4f), size * 0.5f, SKColors.White.Faded(0.22f));
            ink.Metal(body, Math.Max(1, size * 0.035f));
            if (size < 40) return;
            using var inner = Ink.NotchedRect(ink.Inset(inset + size * 0.05f), size * 0.05f);
            ink.Line(inner, Palette.GoldLight.Faded(0.4f), 1);
        }) { Overhang = size / 10 };
    }
}
