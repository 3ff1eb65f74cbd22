/*
 * Lays the sprites of six sets out in rows on one brown ground, each with its name below. A single
 * cursor runs through all the sets, so a set goes on in the row where the one before it ended. The
 * cursor counts y downwards and is negated for Place.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every drawn sprite with its name.</summary>
sealed class Stock : IShot
{
    public string Name => "stock";

    public void Build(SceneObject root, bool isEnglish)
    {
        var ground = new SceneObject("ground", root).Add<Image>();
        ground.Color = Color.Hex("#8E7A62");
        ground.Rect.Stretch();
        float x = 10, y = 10, row = 0;
        foreach (string set in (string[])["ui", "items", "resources", "digits", "words", "samples"])
        {
            var sprites = root.World.Assets.Get<SpriteSet>(set);
            foreach (string name in sprites.Names)
            {
                var image = new SceneObject(name, root).Add<Image>();
                image.Sprite = sprites.Find(name)!;
                var size = image.NaturalSize;
                // Taller sprites shrink in proportion, so 260 by 260 becomes 130 by 130; smaller
                // ones keep their size.
                if (size.Y > 130) size *= 130 / size.Y;
                // A cell is at least 40 wide, like its label. The 18 added below the tallest
                // sprite of the row leaves room for the label's 3 + 10.
                if (x + Math.Max(size.X, 40) > 1130) (x, y, row) = (10, y + row + 18, 0);
                image.Rect.Place(Align.TopLeft, x, -y, size.X, size.Y);
                var label = new SceneObject("label", root).Add<Text>();
                (label.Value, label.FontSize, label.Color) = (name, 8, Color.Black);
                label.Rect.Place(Align.TopLeft, x, -y - size.Y - 3, 40, 10);
                x += Math.Max(size.X, 40) + 14;
                row = Math.Max(row, size.Y);
            }
        }
    }
}
