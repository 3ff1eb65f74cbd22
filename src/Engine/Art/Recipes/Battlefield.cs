/*
 * Paints a battle scene inside the delegate given to Picture. The landscape goes down first, then
 * the landmarks in a centred and scaled coordinate system, then three rows of soldiers per side in
 * plain picture units, so that the armies stand in front. One Random made from the seed passes
 * through the landmarks and on to Camp.Rank, so a landmark that takes more or fewer numbers also
 * moves the soldiers.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>battlefield dawn|day|dusk|night seed width height walls|ferry|fire|riders: a blue and a red army, and between them a landmark.</summary>
sealed class Battlefield : Recipe
{
    /// <summary>The landmarks are drawn for a picture of this height, around x = 0.</summary>
    const float Height = 268, Ground = 208;

    static SKColor Dark => Camp.Silhouette;

    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(2, 744), height = words.Number(3, Height);
        int seed = (int)words.Number(1, 1);
        return new(width, height, ink =>
        {
            var light = Landscape.Of(words[0]);
            // Made inside the delegate, so the sequence starts afresh whenever the delegate runs
            // and the same seed gives the same soldiers.
            var random = new Random(seed);
            Landscape.Paint(ink, width, height, light, seed);
            ink.Canvas.Save();
            ink.Canvas.Translate(width / 2, 0);
            // From here x = 0 is the middle, and one unit is height / 268. A picture 134 high gets
            // a scale of 0.5, which puts Ground at 104.
            ink.Canvas.Scale(height / Height);
            // These tests are independent: several landmarks may be named at once, and the later
            // ones are painted over the earlier.
            if (words.Has("walls")) Walls(ink, random);
            if (words.Has("ferry")) Ferry(ink, random, SKColor.Parse(light.High));
            if (words.Has("fire")) BurningGranaries(ink, random);
            if (words.Has("riders")) Riders(ink);
            ink.Canvas.Restore();
            for (int row = 0; row < 3; row++)
            {
                // From back to front, foot is 0.86, 0.94 and 1.02 of the height, so the front row
                // stands just below the lower edge. Reach grows from 0.2 to 0.32 of the width,
                // which leaves about 0.36 of it open in the middle.
                float foot = height * (0.86f + row * 0.08f), tall = height * (0.09f + row * 0.03f), reach = width * (0.2f + row * 0.06f);
                var color = Dark.Faded(0.7f + row * 0.15f);
                Camp.Rank(ink, random, 0, reach, foot, tall, color, Palette.Indigo);
                Camp.Rank(ink, random, width - reach, width, foot, tall, color, Palette.Seal);
            }
        });
    }

    static void Box(Ink ink, SKRect box, float radius, params SKColor[] colors)
    {
        using var shape = Ink.RoundedRect(box, radius);
        ink.Fill(shape, colors);
    }

    static void Walls(Ink ink, Random random)
    {
        var (stone, shade) = (SKColor.Parse("8A7660"), SKColor.Parse("4A3E33"));
        const float Top = Ground - 46;
        Palace.DrawBuilding(ink, random, 0, Top, 78, 2, Dark.Lighter(0.14f), Palette.GoldLight);
        foreach (float x in (float[])[-118, 118]) Palace.DrawBuilding(ink, random, x, Top, 34, 1, Dark.Lighter(0.14f), Palette.GoldLight);
        // The last merlon starts at 138 and ends at 149, just inside the wall. Each one dips one
        // unit into the wall, so no gap shows.
        for (float x = -150; x < 150; x += 16) Box(ink, SKRect.Create(x, Top - 7, 11, 8), 0, stone, stone);
        Box(ink, new(-150, Top, 150, Ground), 0, stone, shade);
        // The radius is half the gate's width, which rounds the top into an arch. The rounded
        // lower end reaches 16 below Ground, where the strip of earth drawn next hides it.
        Box(ink, new(-16, Top + 12, 16, Ground + 16), 16, Dark, Dark);
        Box(ink, new(-2000, Ground, 2000, Height), 0, SKColor.Parse("6B6446"), SKColor.Parse("33301F"));
    }

    static void Ferry(Ink ink, Random random, SKColor water)
    {
        const float Bank = Ground - 42;
        Box(ink, new(-2000, Bank, 2000, Height), 0, water.Lighter(0.45f), water.Darker(0.35f));
        for (int ripple = 0; ripple < 70; ripple++)
        {
            var foam = SKColors.White.Faded(0.3f);
            Box(ink, SKRect.Create(random.Next(-380, 380), random.Next((int)Bank + 4, (int)Height), random.Next(14, 44), 1.2f), 1, foam, foam);
        }
        // The largest boat comes last and lowest, so it lies in front of the two smaller ones.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-78, Bank - 8, 52), (86, Bank - 6, 60), (0, Bank + 2, 104)])
            ink.Icon("sailboat", x, y, size, Dark.Lighter(0.3f), Dark);
    }

    static void BurningGranaries(Ink ink, Random random)
    {
        using var sky = Ink.RoundedRect(new(-400, 0, 400, Height), 0);
        ink.Glow(sky, new(0, Ground - 30), 230, SKColor.Parse("F0742A").Faded(0.8f));
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(-92, 78), (88, 88), (-24, 130), (34, 104)])
            ink.Icon("flame", x, Ground - 28 - size * 0.42f, size, SKColor.Parse("E8542A"), SKColor.Parse("FFD866"));
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(-98, 48), (94, 54), (0, 84)])
            Palace.DrawBuilding(ink, random, x, Ground, wide, 1, Dark, SKColor.Parse("FFB040"));
        Box(ink, new(-2000, Ground, 2000, Height), 0, SKColor.Parse("4A2416"), Dark);
    }

    /// <summary>Two champions who charge at each other.</summary>
    static void Riders(Ink ink)
    {
        foreach (var (side, color) in (ReadOnlySpan<(int, SKColor)>)[(1, Palette.Indigo), (-1, Palette.Seal)])
        {
            ink.Canvas.Save();
            // A side of -1 mirrors x, so the second rider lands at 52 and faces the first.
            ink.Canvas.Scale(side, 1);
            ink.Icon("cavalry", -52, Ground - 58, 100, color, color.Darker(0.6f));
            ink.Canvas.Restore();
        }
    }
}
