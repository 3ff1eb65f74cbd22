using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>outline radius size: a glowing gold outline; a circle if the radius is half the size.</summary>
sealed class Outline : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float radius = words.Number(0, 8), size = words.Number(1, 40);
        return new(size, size, ink =>
        {
            using var line = Ink.RoundedRect(ink.Inset(3), radius - 3);
            for (int width = 12; width > 3; width -= 3) ink.Line(line, SKColor.Parse("FFC94A").Faded(0.14f), width);
            ink.Line(line, SKColor.Parse("FFE9A8"), 2.6f);
        }) { Border = new(14, 14, 14, 14), Overhang = 4 };
    }
}
