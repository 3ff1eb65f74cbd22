/*
 * Paints the bust of one character in one of several crops, all from the same argument words. Make
 * picks the size and a drawing callback. The small crops end in Face, which lays a faction-tinted
 * ground and zooms in on the head, while the large ones go through FullCard, which adds scenery,
 * name and seal. Both move the origin to the face and scale the canvas before they hand over to
 * PortraitPainter, so the shapes are drawn in the same units at every size.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// portrait name faction parts… colours… crop: a bust in ink line and flat colour on paper. The crops 'square', 'tile' and 'circle' show
/// the face; 'bust' and 'card' show all, with the name in brush writing and the faction's seal.
/// </summary>
sealed class Portrait : Recipe
{
    /// <summary>The image's width in shape units, and the distance from its top to the face.</summary>
    const float Width = 200, FaceOffsetY = 116;

    /// <summary>
    /// Maps the faction word to the character on the seal. A faction that is missing here gets no
    /// seal.
    /// </summary>
    static readonly Dictionary<string, string> seals_ = new() { ["wei"] = "魏", ["shu"] = "蜀", ["wu"] = "吴", ["qun"] = "群" };

    /// <summary>
    /// The first matching crop wins, so the order counts if a line names two. Without a crop word
    /// the result is the bust, and that is why 'bust' is not tested.
    /// </summary>
    public override Picture Make(RecipeArguments words) =>
        words.Has("square") ? new(76, 76, ink => Face(ink, words, reach: 60))
        : words.Has("tile") ? new(96, 112, ink => Face(ink, words, reach: 62))
        : words.Has("circle") ? new(64, 64, ink => Circle(ink, words))
        : words.Has("card") ? new(360, 506, ink => FullCard(ink, words)) { Scale = 1.5f }
        : new(168.5f, 212, ink => FullCard(ink, words));

    static void Circle(Ink ink, RecipeArguments words)
    {
        // A radius of half the box turns the rounded rectangle into a circle. The same path first
        // clips the face and then, after the restore, carries the metal ring, which the clip would
        // otherwise cut in half.
        using var circle = Ink.RoundedRect(ink.Inset(1), ink.Box.Width / 2);
        ink.Canvas.Save();
        ink.Canvas.ClipPath(circle, antialias: true);
        Face(ink, words, reach: 56);
        ink.Canvas.Restore();
        ink.Metal(circle, 2.4f);
    }

    /// <summary>
    /// Reach is the distance in shape units from the face to the left and right edges: 60 in a box
    /// 76 wide gives a scale of 76 / 120, about 0.63. A smaller reach brings the face closer.
    /// </summary>
    static void Face(Ink ink, RecipeArguments words, float reach)
    {
        var faction = words.Color(1, Palette.Plum);
        using var all = Ink.RoundedRect(ink.Box, 0);
        ink.Fill(all, Palette.Paper.Mix(faction, 0.25f), Palette.Paper.Mix(faction, 0.65f));
        ink.Canvas.Save();
        ink.Canvas.ClipRect(ink.Box);
        ink.Canvas.Translate(ink.Box.MidX, ink.Box.Height * 0.56f);
        ink.Canvas.Scale(ink.Box.Width / (2 * reach));
        new PortraitPainter(ink, words).Draw();
        ink.Canvas.Restore();
    }

    static void FullCard(Ink ink, RecipeArguments words)
    {
        using var all = Ink.RoundedRect(ink.Box, 0);
        ink.Fill(all, Palette.Paper, Palette.Paper.Mix(Palette.PaperDark, 0.7f));
        ink.Fibres(all, 0.2f, default);
        ink.Canvas.ClipRect(ink.Box);
        // From here on the card is 200 units wide with the face at the origin, so x runs from -100
        // to 100 and the top is at -116. Backdrop and DrawNameSeal rely on this, which is why the
        // transform stays in place after the portrait.
        ink.Canvas.Scale(ink.Box.Width / Width);
        ink.Canvas.Translate(Width / 2, FaceOffsetY);
        // The sum of the name's character codes is the same in every run, unlike a string hash
        // code, so a character keeps his hills.
        Backdrop(ink, words.Color(1, Palette.Plum), new(words[0].Sum(c => c)));
        ink.Canvas.Save();
        ink.Canvas.Translate(6, 0);
        ink.Canvas.Scale(1.04f);
        new PortraitPainter(ink, words).Draw();
        ink.Canvas.Restore();
        DrawNameSeal(ink, words[0], words[1]);
    }

    /// <summary>A sun and hills in the faction's colour; the hills vary with the name.</summary>
    static void Backdrop(Ink ink, SKColor faction, Random random)
    {
        using var sun = Ink.RoundedRect(new(-72, -94, 88, 66), 80);
        ink.Fill(sun, faction.Faded(0.36f), faction.Faded(0.08f));
        ink.Line(sun, Palette.Gold.Faded(0.6f), 1);
        for (int range = 0; range < 3; range++)
        {
            float foot = 34 + range * 26;
            var path = new SKPathBuilder();
            path.MoveTo(-130, foot);
            // Each hill is 34 to 64 wide. The last one starts left of 100 and so ends before 164,
            // past the card's edge but short of the corner at 170 that closes the path.
            for (float x = -130, step; x < 100; x += step)
            {
                step = 34 + random.NextSingle() * 30;
                float peak = foot - 30 - random.NextSingle() * 50;
                path.CubicTo(new(x + step * 0.35f, peak), new(x + step * 0.6f, peak), new(x + step, foot - random.NextSingle() * 14));
            }
            path.LineTo(170, 170);
            path.LineTo(-130, 170);
            using var hills = path.Detach();
            ink.Fill(hills, faction.Faded(0.26f + range * 0.1f), faction.Faded(0.04f), faction.Faded(0.1f));
        }
    }

    static void DrawNameSeal(Ink ink, string name, string faction)
    {
        const float Left = -79, Top = -92, Size = 26;
        foreach (var (i, rune) in name.EnumerateRunes().Index())
            ink.Write(rune.ToString(), Left, Top + i * Size, Size, Palette.Ink, Palette.Paper.Faded(0.7f), 1.2f);
        if (seals_.TryGetValue(faction, out string? seal)) ink.Seal(seal, Left, Top + name.Length * Size, 19, Palette.Seal);
    }
}
