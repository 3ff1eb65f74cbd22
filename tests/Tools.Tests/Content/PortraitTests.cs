/*
 * Reduces each face sprite to a small grid of mean colors and compares every two of them. The test
 * fails with the names of the pairs whose grids differ by less than 9 per color value on average.
 */
using Banners.Engine;

namespace Banners.Tools;

public class PortraitTests
{
    /// <summary>Catches a line of people.txt that was copied and hardly changed.</summary>
    [Fact]
    public void No_two_people_look_alike_when_small()
    {
        using var game = Playtest.InTown();
        var set = game.World.Assets.Get<SpriteSet>("faces");
        var faces = set.Names.Select(name => (Name: name, Colors: Shrink(set.Find(name)!))).ToList();
        // Skipping first.Index + 1 faces compares each pair once and no face with itself. Colors
        // run from 0 to 255, and the average covers 16 * 16 * 3 = 768 values.
        var alike =
            from first in faces.Index()
            from second in faces.Skip(first.Index + 1)
            where first.Item.Colors.Zip(second.Colors, (a, b) => Math.Abs(a - b)).Average() < 9
            select $"{first.Item.Name} and {second.Name}";
        Assert.Empty(alike);
    }

    /// <summary>The mean red, green and blue of each of 16 × 16 cells.</summary>
    static double[] Shrink(Sprite sprite)
    {
        const int Cells = 16;
        // Integer division drops the remainder: a width of 100 gives cells of 6 pixels, so only 96
        // × 96 pixels count. The width also sets the number of rows read.
        int side = (int)sprite.Width / Cells;
        double[] colors = new double[Cells * Cells * 3];
        for (int y = 0; y < side * Cells; y++)
            for (int x = 0; x < side * Cells; x++)
                for (int channel = 0; channel < 3; channel++)
                    colors[(y / side * Cells + x / side) * 3 + channel] +=
                        sprite.Texture.Pixels![(((int)sprite.Y + y) * sprite.Texture.Width + (int)sprite.X + x) * 4 + channel] / (double)(side * side);
        return colors;
    }
}
