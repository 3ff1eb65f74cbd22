using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>A currency icon. Its arguments are a colour and a size; subclasses draw in a square of 100.</summary>
abstract class Currency : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float size = words.Number(1, 40);
        return new(size, size, ink =>
        {
            ink.Canvas.Scale(size / 100);
            Draw(ink, words.Color(0, Palette.Gold));
        }) { Overhang = size / 10 };
    }

    protected abstract void Draw(Ink ink, SKColor metal);

    /// <summary>Fills an SVG path with a vertical gradient inside a dark outline.</summary>
    protected static void Shape(Ink ink, string svg, SKColor metal, params SKColor[] gradient)
    {
        using var path = SKPath.ParseSvgPathData(svg);
        ink.Line(path, metal.Darker(0.68f), 5.5f);
        ink.Fill(path, gradient);
    }
}

/// <summary>ingot colour [size]: a boat-shaped ingot.</summary>
sealed class Ingot : Currency
{
    protected override void Draw(Ink ink, SKColor metal)
    {
        Shape(ink, "M4 34Q50 22 96 34Q50 80 4 34Z", metal, metal.Darker(0.1f), metal.Darker(0.4f));
        Shape(ink, "M29 58V40A21 22 0 0 1 71 40V58Z", metal, metal.Lighter(0.7f), metal, metal.Darker(0.2f));
        Shape(ink, "M4 34Q50 70 96 34Q92 60 76 77Q50 88 24 77Q8 60 4 34Z", metal, metal.Lighter(0.6f), metal, metal.Darker(0.3f));
        using var shine = SKPath.ParseSvgPathData("M17 52Q28 62 44 63Q28 68 21 61ZM37 36Q39 25 49 24Q42 29 41 37Z");
        ink.Fill(shine, SKColors.White.Faded(0.75f));
    }
}

/// <summary>cash colour [size]: two round coins with square holes.</summary>
sealed class Cash : Currency
{
    protected override void Draw(Ink ink, SKColor metal)
    {
        Coin(ink, 63, 38, metal.Darker(0.15f));
        Coin(ink, 39, 60, metal);
    }

    static void Coin(Ink ink, int x, int y, SKColor metal)
    {
        Shape(ink, $"M{x - 33} {y}a33 33 0 0 1 66 0a33 33 0 0 1 -66 0Z", metal, metal.Lighter(0.5f), metal, metal.Darker(0.25f));
        using var rim = Ink.RoundedRect(new(x - 25, y - 25, x + 25, y + 25), 25);
        ink.Line(rim, metal.Darker(0.35f), 2);
        using var hole = Ink.RoundedRect(new(x - 9, y - 9, x + 9, y + 9), 1);
        ink.Line(hole, metal.Lighter(0.5f), 5);
        ink.Fill(hole, metal.Darker(0.72f));
    }
}
