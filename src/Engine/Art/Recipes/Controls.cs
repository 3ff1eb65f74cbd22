/*
 * Draws the backgrounds and marks of the interface's controls, each at a small fixed size except
 * for the disc, whose size is a word. The recipes work alike: build a shape from the picture's
 * box, lay the shadow under it, fill it, then add inner shade, shine and rim on top. State such as
 * pressed, lit or on comes in as a word and gives a separate picture.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>button red|quiet|dark|off [pressed|lit]: a button background. Use red for the one primary action of a window.</summary>
sealed class Button : Recipe
{
    public override Picture Make(RecipeArguments words) => new(64, 42, ink =>
    {
        // Quiet has no case of its own: it and any other word not listed here get the light
        // parchment colours.
        var (top, bottom, line) = words[0] switch
        {
            "red" => (Palette.SealLight.Lighter(0.08f), Palette.SealDark, Palette.Gold),
            "dark" => (Palette.Lacquer.Lighter(0.1f), Palette.LacquerDark, Palette.Gold),
            "off" => (SKColor.Parse("A69E8F"), SKColor.Parse("80786A"), SKColor.Parse("6A6356")),
            _ => (SKColor.Parse("F2E3C0"), SKColor.Parse("C9AE7C"), Palette.GoldDark),
        };
        bool isPressed = words.Has("pressed");
        // Changes the three colours before anything is drawn, so the fill and rim that follow
        // become brighter together. It does not exclude pressed.
        if (words.Has("lit")) (top, bottom, line) = (top.Lighter(0.1f), bottom.Lighter(0.06f), line.Lighter(0.4f));
        using var body = Ink.NotchedRect(ink.Box, 7);
        if (!isPressed) ink.Shadow(body, 2.2f, 0.5f, 2);
        // A pressed button swaps its gradient, dark above and light below, and also loses its
        // shadow and shine, so it looks pushed in. Otherwise the middle colour is 0.45 of the way
        // from top to bottom.
        ink.Fill(body, isPressed ? [bottom, top.Darker(0.12f)] : [top, top.Mix(bottom, 0.45f), bottom]);
        // The shine covers only the upper half, 3 units in from the sides, and fades out towards
        // the middle.
        using var shine = Ink.NotchedRect(new(ink.Box.Left + 3, ink.Box.Top + 2, ink.Box.Right - 3, ink.Box.MidY), 5);
        if (!isPressed) ink.Fill(shine, SKColors.White.Faded(0.2f), SKColors.White.Faded(0));
        ink.Line(body, bottom.Darker(0.45f), 1);
        using var rim = Ink.NotchedRect(ink.Inset(3), 5.5f);
        ink.Metal(rim, 1.1f, line);
    }) { Border = new(16, 16, 16, 16), Overhang = 6 };
}

/// <summary>tab on|off.</summary>
sealed class Tab : Recipe
{
    public override Picture Make(RecipeArguments words) => new(48, 36, ink =>
    {
        // Any word but "on" gives the light tab, with a weaker shadow and a plain line instead of
        // metal.
        bool isOn = words[0] == "on";
        using var body = Ink.NotchedRect(ink.Box, 6);
        ink.Shadow(body, 1.6f, isOn ? 0.5f : 0.25f, 1);
        if (isOn) ink.Fill(body, Palette.Lacquer.Lighter(0.12f), Palette.LacquerDark);
        else ink.Fill(body, SKColor.Parse("EFE0BD"), SKColor.Parse("D8C294"));
        using var line = Ink.NotchedRect(ink.Inset(2.2f), 5);
        if (isOn) ink.Metal(line, 1.4f);
        else ink.Line(line, Palette.GoldDark.Faded(0.6f), 0.8f);
    }) { Border = new(14, 14, 14, 14), Overhang = 4 };
}

/// <summary>bar-background: the background of a progress bar. bar-fill colour: its fill.</summary>
sealed class BarBackground : Recipe
{
    public override Picture Make(RecipeArguments words) => new(24, 12, ink =>
    {
        using var body = Ink.RoundedRect(ink.Box, 6);
        // A colour may be given as the first word; the half-transparent brown is only the default.
        ink.Fill(body, words.Color(0, new SKColor(60, 38, 22, 150)));
        ink.InnerEdge(body, SKColors.Black.Faded(0.35f), 3);
        ink.Line(body, Palette.GoldDark.Faded(0.55f), 0.7f);
    }) { Border = new(8, 5, 8, 5) };
}

sealed class BarFill : Recipe
{
    public override Picture Make(RecipeArguments words) => new(24, 12, ink =>
    {
        var color = words.Color(0, Palette.Seal);
        // Same size and Border as the background, but one unit smaller all round. The radius drops
        // from 6 to 5 as well, so the two curves stay parallel and an even edge of the background
        // is left.
        using var body = Ink.RoundedRect(ink.Inset(1), 5);
        ink.Fill(body, color.Lighter(0.35f), color, color.Darker(0.25f));
        using var shine = Ink.RoundedRect(new(ink.Box.Left + 3, ink.Box.Top + 2.4f, ink.Box.Right - 3, ink.Box.Top + 4.2f), 1);
        ink.Fill(shine, SKColors.White.Faded(0.35f));
    }) { Border = new(8, 5, 8, 5) };
}

/// <summary>disc colour [size]: a round button, knob or icon background.</summary>
sealed class Disc : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        // Read before the delegate is made, because the picture's own size and its Overhang depend
        // on the size too.
        var (color, size) = (words.Color(0, Palette.Lacquer), words.Number(1, 52));
        return new(size, size, ink =>
        {
            using var body = Ink.RoundedRect(ink.Inset(1), size / 2);
            ink.Shadow(body, size / 16, 0.5f, size / 26);
            ink.Fill(body, color.Lighter(0.14f), color, color.Darker(0.35f));
            ink.Glow(body, new(ink.Box.MidX, ink.Box.Top + size * 0.28f), size * 0.5f, SKColors.White.Faded(0.14f));
            using var line = Ink.RoundedRect(ink.Inset(1 + size * 0.04f), size / 2);
            // The rim is 0.032 of the size, about 1.66 at 52. Below 37.5 the floor of 1.2 takes
            // over, so that small discs keep a visible rim.
            ink.Metal(line, Math.Max(1.2f, size * 0.032f));
        }) { Overhang = size / 8 };
    }
}

/// <summary>dot: the red notification dot.</summary>
sealed class Dot : Recipe
{
    public override Picture Make(RecipeArguments words) => new(14, 14, ink =>
    {
        using var body = Ink.RoundedRect(ink.Inset(1), 7);
        ink.Shadow(body, 1, 0.5f, 0.6f);
        ink.Fill(body, SKColor.Parse("FF6A4D"), SKColor.Parse("C92A1B"));
        // Last, so the light ring lies over the edge of the red fill.
        ink.Line(body, Palette.GoldLight, 1);
    });
}

/// <summary>tick [on]: a checkbox, and its check mark.</summary>
sealed class Tick : Recipe
{
    public override Picture Make(RecipeArguments words) => new(26, 26, ink =>
    {
        // With "on" only the mark is drawn and the box is left out, so a ticked checkbox needs
        // both pictures, one over the other.
        if (words.Has("on"))
        {
            var path = new SKPathBuilder();
            // The outline runs down the short stroke to (11.5, 20), up to the tip at (23, 3), then
            // back below through (12.4, 24) to the start. The two long curves lie close together
            // near the tip, which makes it taper like a brush stroke.
            path.MoveTo(5, 13);
            path.QuadTo(9, 15, 11.5f, 20);
            path.QuadTo(15, 9, 23, 3);
            path.QuadTo(15, 12, 12.4f, 24);
            path.QuadTo(9.5f, 18, 5, 13);
            using var tick = path.Detach();
            // The line goes first and the fill over it, so the line only thickens the mark
            // outwards.
            ink.Line(tick, Palette.Seal, 1.8f);
            ink.Fill(tick, Palette.SealLight, Palette.Seal);
            return;
        }
        using var body = Ink.NotchedRect(ink.Inset(1), 4);
        ink.Fill(body, Palette.Paper, Palette.PaperDark);
        ink.InnerEdge(body, new SKColor(90, 60, 30, 90), 4);
        ink.Metal(body, 1.4f, Palette.GoldDark);
    });
}

/// <summary>input-background: the background of a text input.</summary>
sealed class InputBackground : Recipe
{
    public override Picture Make(RecipeArguments words) => new(40, 34, ink =>
    {
        using var body = Ink.NotchedRect(ink.Box, 5);
        ink.Fill(body, SKColor.Parse("FBF3DF"), SKColor.Parse("F3E6C8"));
        // The shade along the inside makes the field look sunk. It must follow the fill, which
        // would otherwise cover it, and the thin gold line then closes the edge.
        ink.InnerEdge(body, new SKColor(90, 60, 30, 110), 5);
        ink.Line(body, Palette.GoldDark.Faded(0.9f), 1);
    }) { Border = new(12, 12, 12, 12) };
}
