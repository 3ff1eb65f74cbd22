/*
 * Draws two small interface marks, a slot frame with corner brackets and a pair of arrows. Each
 * recipe is one drawing callback, and both come out at a Scale of 4.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>formation-slot [free]: the marker of a formation slot; a free one has only the corners. White, to be tinted.</summary>
sealed class FormationSlot : Recipe
{
    public override Picture Make(RecipeArguments words) => new(64, 48, ink =>
    {
        bool isFree = words.Has("free");
        using var body = Ink.RoundedRect(ink.Inset(1.5f), 3);
        ink.Fill(body, SKColors.White.Faded(isFree ? 0.03f : 0.05f), SKColors.White.Faded(isFree ? 0.08f : 0.16f));
        ink.InnerEdge(body, SKColors.White.Faded(isFree ? 0.1f : 0.55f), 5);
        if (!isFree) ink.Line(body, SKColors.White.Faded(0.85f), 0.9f);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 1), (-1, 1), (1, -1), (-1, -1)])
        {
            // x and y point from the corner into the slot, so (1, 1) is the top left: in a box of
            // 64 by 48 it gives (1.5, 1.5). The arms run 9 further in, to 10.5, which keeps them
            // within the Border of 14.
            var corner = new SKPoint(ink.Box.MidX - x * (ink.Box.Width / 2 - 1.5f), ink.Box.MidY - y * (ink.Box.Height / 2 - 1.5f));
            var path = new SKPathBuilder();
            path.MoveTo(corner.X, corner.Y + y * 9);
            path.LineTo(corner.X, corner.Y);
            path.LineTo(corner.X + x * 9, corner.Y);
            using var bracket = path.Detach();
            ink.Line(bracket, SKColors.White, 2);
        }
    }) { Border = new(14, 14, 14, 14), Scale = 4 };
}

/// <summary>chevrons [colour]: direction arrows.</summary>
sealed class Chevrons : Recipe
{
    public override Picture Make(RecipeArguments words) => new(20, 20, ink =>
    {
        var color = words.Color(0, Palette.GoldLight);
        for (int i = 0; i < 2; i++)
        {
            var path = new SKPathBuilder();
            // The second arrow is the first moved 7 to the right. Its tip touches the picture's
            // edge at x = 20, and a gap of 3 remains between the two.
            path.AddPoly([new(3 + i * 7, 3), new(7 + i * 7, 3), new(13 + i * 7, 10), new(7 + i * 7, 17), new(3 + i * 7, 17), new(9 + i * 7, 10)], true);
            using var chevron = path.Detach();
            ink.Fill(chevron, color.Faded(i == 0 ? 0.55f : 1));
        }
    }) { Scale = 4 };
}
