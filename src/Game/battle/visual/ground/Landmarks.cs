/*
 * Builds the river and the fortress wall as a few merged meshes, shown under the ground's root by
 * BattleGround.show(). ford() follows the curve of bend() with short strips for bed and water,
 * while walls() repeats sections and towers along x around a gate in the middle. The river's banks
 * at any x lie at bend(x) plus or minus half of RiverWidth. Shapes built inside a wall.At() block
 * are placed relative to its position.
 */
namespace Banners;

/// <summary>Landmarks unique to a map.</summary>
static class Landmarks
{
    public const float RiverWidth = 62;

    /// <summary>A river so shallow that armies wade through it.</summary>
    public static void ford(SceneObject root)
    {
        var bed = new MeshBuilder();
        var water = new MeshBuilder();
        // Splits the 1500 from -750 to 750 into strips of 50. Neighbours share an x and so the
        // same bend, which leaves no gaps between them.
        const int Parts = 30;
        for (int i = 0; i < Parts; i++)
        {
            float left = -750 + i * 1500f / Parts, right = left + 1500f / Parts;
            // The bed is 16% wider than the water, about 36 to each side against 31, so a pale
            // bank shows along both edges. It also lies 0.03 lower.
            strip(bed.Paint("#B9AE86"), left, right, 1.16f, 0.02f);
            strip(water.Paint("#6FA09B"), left, right, 1, 0.05f);
        }
        BattleGround.show(root, "bed", bed.Build("bed"), new("model"));
        var look = new Material("water-still") { Blend = BlendMode.Alpha, Order = -2 };
        look.Set("_Alpha", 0.72f);
        BattleGround.show(root, "water", water.Build("water"), look);

        static void strip(MeshBuilder mesh, float left, float right, float width, float height)
        {
            // The width is measured along z rather than across the current. That hardly narrows
            // the river, as the slope of the bend is at most 5 × 0.02 = 0.1.
            float a = bend(left), b = bend(right), half = RiverWidth / 2 * width;
            mesh.Add(new(left, height, a - half), new(left, height, a + half), new(right, height, b + half), new(right, height, b - half));
        }
    }

    /// <summary>How far the middle of the river is from that of the field.</summary>
    public static float bend(float x) => 5 * MathF.Sin(x * 0.02f);

    /// <summary>The defenders stand before a wall with a gate and towers.</summary>
    public static void walls(SceneObject root)
    {
        var wall = new MeshBuilder();
        for (int i = -4; i <= 4; i++)
        {
            if (i != 0)
                using (wall.At(new(i * 56, 0, 232))) Wall(wall, 56);
            // Towers cover the seams between sections, half a section left of each centre. 0 and 1
            // would put them at -28 and 28, where the gate's own blocks stand.
            if (i is not (0 or 1)) using (wall.At(new(i * 56 - 28, 0, 230))) Tower(wall, 12, 30);
        }
        using (wall.At(new(0, 0, 232))) Gate(wall);
        BattleGround.show(root, "walls", wall.Build("walls"), new("model"));

        static void Wall(MeshBuilder m, float length)
        {
            // The battlements stand on the wall's top at 19, flush with its front edge: -3.8 - 0.7
            // = -4.5, half of the top's depth of 9. A length of 56 gives eleven, from -26 to 24.
            m.Paint("#A39580").Frustum(length, 12, length, 9, 19);
            for (float x = -length / 2 + 2; x < length / 2; x += 5)
                using (m.At(new(x, 19, -3.8f))) m.Paint("#B3A590").Box(2.8f, 2.6f, 1.4f);
        }

        static void Tower(MeshBuilder m, float width, float height)
        {
            // Each storey starts at the height where the one below ends, 30 and then 36 for a
            // height of 30.
            m.Paint("#978973").Frustum(width + 4, width + 4, width, width, height);
            using (m.At(new(0, height, 0))) m.Paint("#7A3A2C").Box(width - 2, 6, width - 2);
            using (m.At(new(0, height + 6, 0))) m.Paint("#4B5357").Roof(width + 8, width + 8, 7, width / 2, 0.35f);
        }

        static void Gate(MeshBuilder m)
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                using (m.At(new(side * 19, 0, 0))) m.Paint("#978973").Frustum(20, 18, 18, 15, 27);
            // The side blocks leave 18 between them at the base, so this lintel and the 20 wide
            // door reach into both. The door ends at 17, where the lintel begins.
            using (m.At(new(0, 17, 0))) m.Paint("#A39580").Box(22, 10, 14);
            using (m.At(new(0, 0, -3))) m.Paint("#5A2A20").Box(20, 17, 2);
            // The storeys stack by hand: this one ends at 27 + 9 = 36 under the first roof, and
            // the upper one starts at 42, inside that roof, and ends at 49 under the second. A
            // changed height shifts all those above it.
            using (m.At(new(0, 27, 0))) m.Paint("#8E2F26").Box(46, 9, 11).Paint("#E8D9B9");
            using (m.At(new(0, 36, 0))) m.Paint("#4B5357").Roof(62, 26, 9, 9, 0.35f);
            using (m.At(new(0, 42, 0))) m.Paint("#8E2F26").Box(26, 7, 7);
            using (m.At(new(0, 49, 0))) m.Paint("#4B5357").Roof(40, 19, 8, 7, 0.35f);
        }
    }
}
