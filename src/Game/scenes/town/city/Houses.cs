/*
 * Models the town's buildings from painted boxes, cylinders and roofs, and supplies the parts that
 * they share with Gates. Box, Window, Door and Top extend the mesh builder and place a part
 * relative to the current origin; the building methods stack them from the ground up. Windows,
 * doors and lanterns change the paint and do not restore it, so callers paint again before their
 * next part.
 */
namespace Banners;

/// <summary>Buildings. Each stands on the ground with its front towards -z, where the camera is.</summary>
public static class Houses
{
    public const string Tile = "#4B5357", Wall = "#E8D9B9", Pillar = "#8E2F26", Beam = "#3E7C63", Gold = "#C8A150", Wood = "#5B3A26", Stone = "#B9B3A6";

    /// <summary>The colour of backlit paper.</summary>
    public const string Paper = "#FFE3A6";

    /// <summary>
    /// The position is the middle of the box's foot, not its centre: y is the underside. The
    /// placement ends with the using, and the builder is returned so that calls can be chained.
    /// </summary>
    public static MeshBuilder Box(this MeshBuilder b, float x, float y, float z, float width, float height, float depth)
    {
        using (b.At(new(x, y, z))) b.Box(width, height, depth);
        return b;
    }

    /// <summary>A lattice window with paper behind it.</summary>
    public static void Window(this MeshBuilder b, float x, float y, float z, float width, float height)
    {
        // The frame is 0.08 larger than the paper on each side, and the paper lies 0.03 in front
        // of it. The last paint is for the bars.
        b.Paint(Wood).Box(x, y, z, width + 0.16f, height + 0.16f, 0.08f).Paint(Paper, true).Box(x, y + 0.08f, z - 0.03f, width, height, 0.08f).Paint(Wood);
        // One bar for about each 0.4 of width: 1.3 gives 3 fields and so 2 bars, at -0.217 and
        // 0.217. The minimum of 2 fields keeps at least one bar in a narrow window.
        int bars = Math.Max(2, (int)(width / 0.4f));
        for (int i = 1; i < bars; i++) b.Box(x + (i / (float)bars - 0.5f) * width, y + 0.08f, z - 0.05f, 0.045f, height, 0.07f);
        b.Box(x, y + 0.06f + height / 2, z - 0.05f, width, 0.045f, 0.07f);
    }

    public static void Door(this MeshBuilder b, float x, float y, float z, float width, float height)
    {
        b.Paint("#4A2C22").Box(x, y, z, width + 0.24f, height + 0.14f, 0.1f).Paint("#7A2B22");
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Painted again in each round, because the handle leaves gold behind. Leaves are 0.05
            // narrower than half the door, which leaves a dark gap in the middle: a width of 1.25
            // gives leaves of 0.575.
            b.Paint("#7A2B22").Box(x + side * width / 4, y, z - 0.04f, width / 2 - 0.05f, height, 0.1f);
            b.Paint(Gold).Box(x + side * 0.12f, y + height * 0.45f, z - 0.08f, 0.07f, 0.12f, 0.1f);
        }
    }

    /// <summary>Roof with its ridge and the board under the eaves.</summary>
    public static void Top(this MeshBuilder b, float y, float width, float depth, float height, float hip = 0.6f, string tile = Tile)
    {
        using (b.At(new(0, y, 0))) b.Paint(tile).Roof(width, depth, height, hip, 0.32f);
        // The hip is how far the ridge is drawn in at either end; the beam extends 0.1 beyond it
        // there. A width of 7.4 with a hip of 0.3 gives 7.
        b.Paint("#39403F").Box(0, y + height - 0.06f, 0, width - hip * 2 + 0.2f, 0.2f, 0.26f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            using (b.At(new(side * (width / 2 - hip), y + height, 0), new(0, 0, side * -24))) b.Frustum(0.16f, 0.24f, 0.05f, 0.1f, 0.42f);
    }

    /// <summary>A dwelling: white walls, a door and two windows.</summary>
    public static void Dwelling(MeshBuilder b)
    {
        b.Paint(Stone).Box(0, 0, 0, 6.4f, 0.3f, 4.6f).Paint(Wall).Box(0, 0.3f, 0.2f, 5.6f, 2.4f, 3.6f);
        // The wall's front is at 0.2 - 1.8 = -1.6. Posts, door and windows stand at -1.62, just
        // before it; move them along if the wall's place or depth changes.
        foreach (float x in (ReadOnlySpan<float>)[-2.75f, -0.85f, 0.85f, 2.75f]) b.Paint(Wood).Box(x, 0.3f, -1.62f, 0.18f, 2.45f, 0.18f);
        b.Door(0, 0.3f, -1.62f, 1.25f, 1.95f);
        b.Window(-1.8f, 1.05f, -1.62f, 1.3f, 1);
        b.Window(1.8f, 1.05f, -1.62f, 1.3f, 1);
        b.Paint(Wood).Box(0, 2.65f, 0.1f, 6, 0.16f, 4.2f);
        b.Top(2.8f, 7.4f, 5.8f, 1.7f, 0.3f);
    }

    /// <summary>A two-storey inn with a gallery.</summary>
    public static void Inn(MeshBuilder b)
    {
        b.Paint(Stone).Box(0, 0, 0, 8.4f, 0.35f, 6.2f).Paint("#D9C29A").Box(0, 0.35f, 0.3f, 7.2f, 2.7f, 4.6f);
        for (int i = 0; i < 5; i++) b.Paint(Pillar).Box(-3.7f + i * 1.85f, 0.35f, -2.6f, 0.22f, 2.75f, 0.22f);
        b.Door(0, 0.35f, -2.02f, 1.5f, 2.1f);
        b.Window(-2.1f, 1, -2.02f, 1.7f, 1.2f);
        b.Window(2.1f, 1, -2.02f, 1.7f, 1.2f);
        b.Top(3.05f, 9.6f, 7.4f, 1.1f, 1.6f, "#56605F");
        // Starts at 3.5, inside the lower roof, which spans 3.05 to 4.15, so that the storey seems
        // to grow out of it.
        b.Paint(Wall).Box(0, 3.5f, 0.3f, 6, 2.2f, 3.6f);
        b.Paint(Pillar).Box(0, 4, -1.75f, 6.6f, 0.12f, 0.1f).Box(0, 4.5f, -1.75f, 6.6f, 0.1f, 0.1f);
        for (int i = 0; i < 9; i++) b.Box(-3.2f + i * 0.8f, 3.7f, -1.75f, 0.08f, 0.85f, 0.08f);
        for (int i = -1; i <= 1; i++) b.Window(i * 1.9f, 4.2f, -1.52f, 1.4f, 1.1f);
        b.Top(5.65f, 8, 5.8f, 1.8f, 0.9f);
        foreach (float x in (ReadOnlySpan<float>)[-3.2f, 3.2f]) Lantern(b, x, 2.3f, -2.9f);
        using (b.At(new(4.4f, 2.5f, -2.8f)))
            b.Paint("#A5342B").Sheet(new(0, 0, 0), new(0, 1.7f, 0), new(0.6f, 1.7f, 0), new(0.6f, 0.15f, 0)).Paint(Wood).Box(0.3f, 1.7f, 0, 0.9f, 0.07f, 0.07f);
    }

    /// <summary>The great hall of the lord on its terrace.</summary>
    public static void Hall(MeshBuilder b)
    {
        b.Paint(Stone).Frustum(17, 9.5f, 16.2f, 8.7f, 1.1f);
        // Each step is a block from the ground up, 0.22 higher and 0.35 further in than the last.
        // The fifth reaches 1.1, the height of the terrace.
        for (int step = 0; step < 5; step++) b.Paint("#CFC9BC").Box(0, 0, -5.9f + step * 0.35f, 4.6f, 0.22f * (step + 1), 0.7f);
        b.Paint(Wall).Box(0, 1.1f, 0.6f, 12.6f, 3.4f, 5.6f);
        b.Door(0, 1.1f, -2.22f, 2.5f, 2.6f);
        foreach (float x in (ReadOnlySpan<float>)[-4.4f, 4.4f]) b.Window(x, 1.9f, -2.22f, 2.2f, 1.5f);
        for (int i = 0; i < 6; i++)
            using (b.At(new(-7 + i * 2.8f, 1.1f, -3.6f))) b.Paint(Pillar).Cylinder(7, 0.24f, 3.5f).Paint(Stone).Cylinder(7, 0.36f, 0.2f);
        b.Paint(Beam).Box(0, 4.55f, 0, 15.4f, 0.3f, 7.8f).Paint(Gold).Box(0, 4.55f, 0, 15.6f, 0.1f, 8);
        b.Top(4.8f, 19, 11.6f, 2.7f, 3.2f);
        b.Paint(Wall).Box(0, 6.7f, 0, 8.6f, 1.1f, 2.6f);
        b.Window(0, 6.8f, -1.32f, 5, 0.7f);
        b.Top(7.7f, 13, 6, 2.1f, 2.4f);
    }

    /// <summary>A pagoda whose storeys grow smaller upwards.</summary>
    public static void Pagoda(MeshBuilder b)
    {
        b.Paint(Stone).Lathe(8, (5, 0), (4.6f, 0.9f));
        float y = 0.9f;
        for (int storey = 0; storey < 6; storey++)
        {
            // From the first storey to the sixth the radius shrinks from 3.3 to 1.5 and the height
            // from 2.35 to 1.7.
            float wide = 3.3f - storey * 0.36f, high = 2.35f - storey * 0.13f;
            using (b.At(new(0, y, 0)))
            {
                b.Paint(storey % 2 == 0 ? Wall : "#DDC9A2").Cylinder(8, wide, high);
                // In an octagon with corner radius 1 a face is 0.924 from the centre and half a
                // side is 0.383. That is why the paper lies at 0.925 and the pillar at 0.38, by
                // the corner; one pillar for each side covers the eight corners.
                for (int side = 0; side < 8; side++)
                    using (b.At(default, new(0, side * 45, 0)))
                        b.Paint(Pillar).Box(0.38f * wide, 0, -wide * 0.94f, 0.16f, high, 0.16f).Paint(Paper, true)
                            .Box(0, high * 0.24f, -wide * 0.925f, wide * 0.34f, high * 0.5f, 0.06f);
            }
            y += high;
            using (b.At(new(0, y, 0))) b.Paint(Tile).Lathe(8, (wide * 1.1f, -0.12f), (wide * 1.62f, 0.04f), (wide * 1.18f, 0.34f), (wide * 0.86f, 0.78f))
                .Paint(Gold).Lathe(8, (wide * 1.63f, 0), (wide * 1.63f, 0.06f));
            // Less than the roof's 0.78, so the next storey starts inside the roof. Its radius
            // also covers the opening at the top: 2.94 against 0.86 * 3.3 = 2.84.
            y += 0.6f;
        }
        using (b.At(new(0, y, 0))) b.Paint(Tile).Lathe(8, (1.3f, 0), (0.5f, 0.7f), (0.16f, 1.2f)).Paint(Gold);
        using (b.At(new(0, y + 1.1f, 0))) b.Lathe(6, (0.14f, 0), (0.34f, 0.3f), (0.12f, 0.6f), (0.26f, 0.9f), (0.08f, 1.2f), (0, 2.4f));
    }

    /// <summary>A red paper lantern, hanging at a height.</summary>
    public static void Lantern(MeshBuilder b, float x, float y, float z)
    {
        // Here y is the underside of the lower cap. The tassel hangs 0.22 below it and the cord
        // ends 0.76 above it, so hang a lantern 0.76 under its beam.
        using var _ = b.At(new(x, y, z));
        b.Paint(Gold).Cylinder(6, 0.1f, 0.06f).Paint("#E4573C", true);
        using (b.At(new(0, 0.05f, 0))) b.Lathe(7, (0.12f, 0), (0.23f, 0.12f), (0.23f, 0.26f), (0.12f, 0.38f));
        b.Paint(Gold).Box(0, 0.42f, 0, 0.16f, 0.05f, 0.16f).Box(0, -0.22f, 0, 0.05f, 0.22f, 0.05f).Paint(Wood).Box(0, 0.46f, 0, 0.02f, 0.3f, 0.02f);
    }
}
