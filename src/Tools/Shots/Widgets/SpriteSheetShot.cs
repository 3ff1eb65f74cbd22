/*
 * Draws sheets of sprites, one sheet for each sealed class below, which gives only a name, a
 * height limit, a ground colour and its sets. Build starts each set under a heading of its own and
 * fills rows from left to right. The row variable holds the tallest sprite of the current row and
 * sets the distance to the next.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The drawn sprites of some sets, each with its name.</summary>
abstract class SpriteSheetShot(string name, float height, Color ground, params string[] sets) : IShot
{
    public string Name => "stock-" + name;

    public void Build(SceneObject root, bool isEnglish)
    {
        var sheet = new ShotLayout(root, isEnglish);
        sheet.Image("ui/sheet", 0, 0, 1136, 640, ImageKind.Sliced).Color = ground;
        float x = 10, y = 8, row = 0;
        foreach (string set in sets)
        {
            // Only a row that has sprites in it is closed; for the first set, or after an empty
            // one, x is still 10.
            if (x > 10) y += row + 14;
            x = 10;
            row = 0;
            sheet.Text(set, "small", x, y);
            y += 20;
            foreach (string sprite in root.World.Assets.Get<SpriteSet>(set).Names)
            {
                var size = root.World.Assets.Get<Sprite>($"{set}/{sprite}").NaturalSize;
                // Sprites only shrink, in proportion: with a limit of 70, one 140 high is halved
                // and one 30 high stays.
                size *= Math.Min(1, height / size.Y);
                // The right edge is the sheet's 1136 less a margin of 10.
                if (x + size.X > 1126)
                {
                    x = 10;
                    y = y + row + 14;
                    row = 0;
                }
                sheet.Image($"{set}/{sprite}", x, y, size.X, size.Y);
                var label = sheet.Text(sprite, "small", x, y + size.Y + 1);
                label.FontSize = 7;
                // The label is measured after its font size is set, so a name wider than its
                // sprite pushes the next one along.
                x += Math.Max(size.X, label.NaturalSize.X) + 8;
                row = Math.Max(row, size.Y);
            }
        }
    }
}

sealed class InterfaceSpritesShot() : SpriteSheetShot("interface", 70, Color.White, "ui", "digits", "titles");
sealed class ItemSpritesShot() : SpriteSheetShot("items", 40, Color.Hex("#A08C74"), "items", "resources", "boxes", "alliance");
sealed class HeroSpritesShot() : SpriteSheetShot("heroes", 54, Color.White, "heroes", "faces");
sealed class SkillSpritesShot() : SpriteSheetShot("skills", 44, Color.Hex("#8C7864"), "skills", "talents", "professions", "factions", "buffs");
sealed class FeatureSpritesShot() : SpriteSheetShot("features", 36, Color.Hex("#6A5646"), "functions", "activities");
