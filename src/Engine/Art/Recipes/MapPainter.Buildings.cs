/*
 * Draws the buildings of the map from simple filled shapes: City for towns and cities, Tower for
 * the walls, and Roof, which both of them share. City runs when the sorted decorations are
 * painted, whereas Name runs in a later pass, so that no mountain or tree covers the writing. Both
 * work out their sizes from the same constants and scale, which keeps a name clear of its town.
 * None of these methods uses the painter's Random.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Towns and towers.</summary>
sealed partial class MapPainter
{
    const float TownWidth = 52, TownHeight = 17, CityScale = 1.45f;

    void City(SKPoint at, float scale)
    {
        // The point is the middle of the town's ground, and heights go up from it as negative
        // offsets. A city at scale 1.45 is 75.4 wide.
        float w = TownWidth * scale, h = TownHeight * scale;
        using var ground = Ink.RoundedRect(SKRect.Create(at.X - w * 0.62f, at.Y - h * 0.5f, w * 1.24f, h), h / 2);
        ink.Shadow(ground, 5, 0.4f, 4);
        Roof(at.X - w * 0.22f, at.Y - h * 0.95f, w * 0.42f, h * 0.5f, azurite_.Darker(0.25f));
        Roof(at.X + w * 0.24f, at.Y - h * 0.9f, w * 0.38f, h * 0.45f, azurite_.Darker(0.25f));
        using (var keep = Ink.RoundedRect(SKRect.Create(at.X - w * 0.15f, at.Y - h * 2.1f, w * 0.3f, h * 1.5f), 0))
            ink.Fill(keep, Palette.SealLight, Palette.SealDark);
        Roof(at.X, at.Y - h * 1.45f, w * 0.56f, h * 0.5f, line_);
        Roof(at.X, at.Y - h * 2.05f, w * 0.42f, h * 0.55f, line_);
        // The wall comes after the keep and the roofs, because it must hide their lower parts.
        using var wall = Ink.RoundedRect(SKRect.Create(at.X - w / 2, at.Y - h * 0.85f, w, h), 1.5f);
        ink.Fill(wall, SKColor.Parse("E9D7AA"), SKColor.Parse("A98C5E"));
        ink.Line(wall, line_, 1.6f);
        // The last 2 units are left out so that no tooth starts at the very corner. At scale 1 the
        // teeth start at 0, 6.4 and so on up to 44.8, which makes eight.
        for (float x = at.X - w / 2; x < at.X + w / 2 - 2; x += 6.4f * scale)
        {
            using var tooth = Ink.RoundedRect(SKRect.Create(x, at.Y - h * 1.02f, 3.6f * scale, h * 0.22f), 0);
            ink.Fill(tooth, line_);
        }
        using var gate = Ink.RoundedRect(SKRect.Create(at.X - 4.6f * scale, at.Y - h * 0.5f, 9.2f * scale, h * 0.68f), 4.4f * scale);
        ink.Fill(gate, SKColor.Parse("3A2416"));
    }

    /// <summary>A Chinese name stands beside the town, an English one below it.</summary>
    void Name(string name, SKPoint at, float scale)
    {
        // The root lets the writing grow more slowly than the town: 27 for a town, about 32.5 for
        // a city.
        float w = TownWidth * scale, h = TownHeight * scale, size = 27 * MathF.Sqrt(scale);
        if (Names is MapNames.English) Write(name, at.X, at.Y + h / 2 + size * 0.4f);
        else
            for (int i = 0; i < name.Length; i++)
                Write(name[i].ToString(), at.X + w / 2 + size * 0.72f, at.Y - h * 1.3f + (i - (name.Length - 1) / 2f) * size * 0.98f);

        void Write(string text, float x, float y) => ink.Write(text, x, y, size, Palette.Ink, silk_.Lighter(0.5f).Faded(0.85f), 3);
    }

    /// <summary>A tiled roof with lifted eaves.</summary>
    void Roof(float x, float foot, float width, float height, SKColor color)
    {
        // The eaves end 0.15 of the height above the foot, while the lower curve sags to 0.025
        // below it in the middle; this difference lifts the corners.
        var path = new SKPathBuilder();
        path.MoveTo(x - width / 2, foot - height * 0.15f);
        path.QuadTo(x - width * 0.2f, foot - height * 0.25f, x - width * 0.13f, foot - height);
        path.LineTo(x + width * 0.13f, foot - height);
        path.QuadTo(x + width * 0.2f, foot - height * 0.25f, x + width / 2, foot - height * 0.15f);
        path.QuadTo(x, foot + height * 0.2f, x - width / 2, foot - height * 0.15f);
        path.Close();
        using var roof = path.Detach();
        ink.Fill(roof, color.Lighter(0.25f), color);
        ink.Line(roof, color.Darker(0.5f), 1);
    }

    void Tower(float x, float foot, float width, float height)
    {
        using var body = Ink.RoundedRect(SKRect.Create(x - width / 2, foot - height, width, height), 1);
        ink.Fill(body, SKColor.Parse("DCC594"), SKColor.Parse("9C7F52"));
        ink.Line(body, line_, 1.5f);
        // The roof starts 1 below the top of the body, so that no gap shows between them.
        Roof(x, foot - height + 1, width * 1.5f, height * 0.45f, SKColor.Parse("5E6B5C"));
    }
}
