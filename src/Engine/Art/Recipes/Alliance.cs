/*
 * Draws four kinds of picture from the words of an art entry: a medallion, a stretchable panel, an
 * envelope and a building. Make returns a size and a drawing action, and the words are read inside
 * that action, with defaults for those left out. The actions paint from back to front, since Ink
 * has no layers. Hall is the most involved: it stacks storeys from the ground up with Block, Walls
 * and Roof.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>medallion icon colour: a golden icon on a round field with a metal rim.</summary>
sealed class Medallion : Recipe
{
    /// <summary>
    /// The radius of half this size is larger than the inset squares allow, so Skia reduces it and
    /// both fields become circles, 104 and 90 units across.
    /// </summary>
    const float Size = 112;

    public override Picture Make(RecipeArguments words) => new(Size, Size, ink =>
    {
        var color = words.Color(1, Palette.Seal);
        using var field = Ink.RoundedRect(ink.Inset(4), Size / 2);
        using var inner = Ink.RoundedRect(ink.Inset(11), Size / 2);
        ink.Shadow(field, 2.5f);
        ink.Fill(field, color.Lighter(0.12f), color.Darker(0.45f));
        // The highlight's centre lies above the middle, at 36% of the height, so the disc looks
        // lit from above.
        ink.Glow(field, new(Size / 2, Size * 0.36f), Size / 2, SKColors.White.Faded(0.2f));
        ink.Metal(field, 4);
        ink.Line(inner, Palette.GoldLight.Faded(0.35f), 1);
        ink.Icon(words[0], Size / 2, Size / 2, Size * 0.56f, Palette.GoldLight.Lighter(0.4f), Palette.Gold);
    });
}

/// <summary>framed colour line: a stretchable rounded panel with a thin outline.</summary>
sealed class Framed : Recipe
{
    /// <summary>
    /// The border of 10 leaves 4 units in the middle to stretch. The corners end 8 units in, at the
    /// inset of 1 plus the radius of 7, so stretching does not distort them.
    /// </summary>
    public override Picture Make(RecipeArguments words) => new(24, 24, ink =>
    {
        using var field = Ink.RoundedRect(ink.Inset(1), 7);
        ink.Fill(field, words.Color(0, Palette.Seal));
        ink.Line(field, words.Color(1, Palette.Gold), 1.5f);
    }) { Border = new(10) };
}

/// <summary>packet character colour: a red envelope, closed by a coin with a lucky character.</summary>
sealed class Packet : Recipe
{
    /// <summary>
    /// Flap is the height at which the flap ends and the coin is centred; Coin is the coin's
    /// radius.
    /// </summary>
    const float Width = 146, Height = 182, Flap = 70, Coin = 27;

    public override Picture Make(RecipeArguments words) => new(Width, Height, ink =>
    {
        var color = words.Color(1, Palette.Seal);
        using var body = Ink.RoundedRect(ink.Inset(1), 8);
        ink.Fill(body, color, color.Darker(0.3f));
        // The flap is much larger than the envelope, so it and its shadow are clipped to the body.
        // The clip ends before the seam and coin are drawn.
        ink.Canvas.Save();
        ink.Canvas.ClipPath(body, antialias: true);
        // This is a circle 226 units across, centred above the image. Its lower arc reaches y = 70
        // in the middle and about 43 at the sides.
        using var flap = Ink.RoundedRect(new(-40, Flap - Width - 80, Width + 40, Flap), Width / 2 + 40);
        ink.Shadow(flap, 3, 0.5f, 2);
        ink.Fill(flap, color.Lighter(0.3f), color.Lighter(0.1f));
        ink.Line(flap, Palette.Gold, 1.5f);
        ink.Canvas.Restore();
        using var seam = Ink.RoundedRect(ink.Inset(6), 5);
        ink.Line(seam, Palette.Gold.Faded(0.5f), 1);
        using var coin = Ink.RoundedRect(SKRect.Create(Width / 2 - Coin, Flap - Coin, 2 * Coin, 2 * Coin), Coin);
        ink.Shadow(coin, 2);
        ink.Fill(coin, Palette.GoldLight, Palette.Gold);
        ink.Metal(coin, 2);
        ink.Write(words[0], Width / 2, Flap, Coin * 1.3f, color.Darker(0.2f));
    });
}

/// <summary>hall character dawn|day|dusk|night seed floors width roof-colour: a building on its terrace before hills, with a seal.</summary>
sealed class Hall : Recipe
{
    /// <summary>
    /// Middle is 81, six units right of the image's centre, away from the seal at the top left.
    /// Ground is the y on which the lowest storey stands.
    /// </summary>
    const float Width = 150, Height = 121, Middle = Width / 2 + 6, Ground = 108;

    public override Picture Make(RecipeArguments words) => new(Width, Height, ink =>
    {
        int floors = (int)words.Number(3, 1);
        // The storeys share 94 units of height, but none is taller than 50. Three floors get 31.3
        // each and end at y = 14; a single floor gets 50.
        float wide = words.Number(4, 80), storey = Math.Min(94f / floors, 50), foot = Ground;
        Landscape.Paint(ink, Width, Height, Landscape.Of(words[1]), (int)words.Number(2, 1));
        // The terrace uses the full width, so it has to be drawn before the loop narrows it.
        Block(ink, wide * 1.4f, Ground + 5, Ground + 11, SKColor.Parse("9A9384"));
        Block(ink, wide * 1.2f, Ground, Ground + 5, SKColor.Parse("C4BBA6"));
        // Each storey is 82% as wide as the one below: 80, 65.6, 53.8. Walls take 55% of its
        // height and the roof 45%, so the next storey stands on the ridge.
        for (int floor = 0; floor < floors; floor++, wide *= 0.82f)
        {
            float eaves = foot - storey * 0.55f;
            Walls(ink, wide, eaves, foot);
            Roof(ink, wide, eaves, storey * 0.45f, words.Color(5, Palette.Ink));
            foot -= storey;
        }
        ink.Seal(words[0], 18, 18, 24, Palette.Seal);
    });

    /// <summary>
    /// A radius of 0 makes a plain rectangle, darker at the top as if shaded by what lies above.
    /// </summary>
    static void Block(Ink ink, float wide, float top, float bottom, SKColor color, float x = Middle)
    {
        using var block = Ink.RoundedRect(new(x - wide / 2, top, x + wide / 2, bottom), 0);
        ink.Fill(block, color.Darker(0.25f), color);
    }

    /// <summary>Red columns before a light wall, with a lit door between the middle ones.</summary>
    static void Walls(Ink ink, float wide, float top, float foot)
    {
        // An odd number of bays leaves one in the middle for the door. At a width of 80 there are
        // five bays of 16, with columns from x = 41 to 121 and the door between those at 73 and
        // 89.
        int bays = wide > 60 ? 5 : 3;
        Block(ink, wide, top, foot, Palette.Paper);
        Block(ink, wide / bays, top + (foot - top) * 0.3f, foot, SKColor.Parse("F2B54E"));
        for (int column = 0; column <= bays; column++) Block(ink, 3, top, foot, Palette.Seal, Middle - wide / 2 + column * wide / bays);
    }

    static void Roof(Ink ink, float wide, float eaves, float tall, SKColor color)
    {
        // Both are half widths. At a width of 80 the tips reach 53.6 from the middle, well past
        // the walls at 40, and the ridge 28.8.
        float tip = wide * 0.62f + 4, ridge = wide * 0.36f;
        var path = new SKPathBuilder();
        // Runs clockwise from the left tip. The tips sit 30% of the roof's height above the eaves,
        // which gives the upturned corners, and the underside dips 2 units to cover the top of the
        // walls.
        path.MoveTo(Middle - tip, eaves - tall * 0.3f);
        path.QuadTo(Middle - wide * 0.46f, eaves - tall * 0.1f, Middle - ridge, eaves - tall);
        path.LineTo(Middle + ridge, eaves - tall);
        path.QuadTo(Middle + wide * 0.46f, eaves - tall * 0.1f, Middle + tip, eaves - tall * 0.3f);
        path.QuadTo(Middle + tip - 3, eaves + 2, Middle + wide * 0.48f, eaves + 2);
        path.LineTo(Middle - wide * 0.48f, eaves + 2);
        path.QuadTo(Middle - tip + 3, eaves + 2, Middle - tip, eaves - tall * 0.3f);
        path.Close();
        using var tiles = path.Detach();
        ink.Shadow(tiles, 1.5f);
        ink.Fill(tiles, color.Lighter(0.25f), color.Darker(0.2f));
        ink.Line(tiles, Palette.Ink.Faded(0.7f), 0.8f);
    }
}
