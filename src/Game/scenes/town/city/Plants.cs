/*
 * Models trees, shrubs and water plants as low-polygon meshes. The leafy ones share Crown, which
 * sets out clumps that Clump builds as uneven balls, and two of the trees share Trunk. Variety
 * comes from seeded random numbers or from remainders of the loop index, so a plant has the same
 * shape in each run.
 */
namespace Banners;

/// <summary>Trees and other plants.</summary>
public static class Plants
{
    /// <summary>Clumps of leaves: light from above, dark below, and none quite round.</summary>
    static void Crown(MeshBuilder b, string colour, params ReadOnlySpan<(float X, float Y, float Z, float Size)> clumps)
    {
        var tone = Color.Hex(colour);
        Color light = Color.Lerp(tone, Color.Hex("#FFF0CE"), 0.34f), dark = Color.Lerp(tone, Color.Hex("#3B2F45"), 0.42f);
        // The seed depends only on the number of clumps, so Plum and Maple, with five each, draw
        // the same numbers. An added clump or an extra draw changes the shape of the whole crown.
        var random = new Random(clumps.Length * 7);
        // A clump's y is about its underside: the centre is raised by the size, which also scales
        // the unit ball of Clump.
        foreach (var (x, y, z, size) in clumps)
            using (b.At(new(x, y + size, z), new(0, random.Next(360), 0), size)) Clump(b, random, dark, tone, light);
    }

    static void Clump(MeshBuilder b, Random random, Color dark, Color tone, Color light)
    {
        const int sides = 7, rings = 4;
        Span<Vector3> points = stackalloc Vector3[sides * (rings + 1)];
        for (int ring = 0; ring <= rings; ring++)
            for (int i = 0; i < sides; i++)
            {
                // Rings run from the bottom pole at -90 degrees to the top one at 90; with 4
                // rings, ring 2 is the equator.
                var (high, wide) = MathF.SinCos((ring / (float)rings - 0.5f) * MathF.PI);
                // Each ring is turned by half a side against the one below, which staggers the
                // triangles.
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / sides);
                // The radius varies from 0.84 to 1.16. Poles keep 1, because their seven points
                // must coincide or the ball would tear open there.
                float far = ring is 0 or rings ? 1 : 0.84f + random.NextSingle() * 0.32f;
                points[ring * sides + i] = new(-sin * wide * far, high * 0.86f * far, cos * wide * far);
            }
        for (int ring = 0; ring < rings; ring++)
            for (int i = 0; i < sides; i++)
            {
                Vector3 p = points[ring * sides + i], q = points[ring * sides + (i + 1) % sides],
                    r = points[(ring + 1) * sides + i], t = points[(ring + 1) * sides + (i + 1) % sides];
                // Ring middles run from 0.125 to 0.875 and the jitter is at most 0.12, so the
                // value stays between 0 and 1, and so do both blends below.
                float up = (ring + 0.5f) / rings + (random.NextSingle() - 0.5f) * 0.24f;
                b.Paint((up < 0.5f ? Color.Lerp(dark, tone, up * 2) : Color.Lerp(tone, light, up * 2 - 1)).WithAlpha(0));
                // At the poles p and q, or r and t, coincide, and one triangle of the pair would
                // have no area; it is left out.
                if (ring > 0) b.Add(p, r, q);
                if (ring < rings - 1) b.Add(q, r, t);
            }
    }

    public static void Plum(MeshBuilder b)
    {
        Trunk(b, "#4A3830");
        Crown(b, "#E58C9E", (-1, 2.5f, 0.1f, 0.8f), (0.95f, 2.7f, 0.2f, 0.85f), (0.05f, 3.3f, -0.1f, 0.95f),
            (0.2f, 2.5f, -0.95f, 0.62f), (-0.4f, 2.6f, 1, 0.62f));
    }

    public static void Maple(MeshBuilder b)
    {
        Trunk(b, "#5B4334");
        Crown(b, "#C9682F", (-0.95f, 2.5f, 0, 0.9f), (1, 2.6f, 0.2f, 0.95f), (0, 3.3f, 0, 1.05f), (0.2f, 2.5f, -0.95f, 0.66f), (-0.3f, 2.7f, 0.9f, 0.6f));
    }

    static void Trunk(MeshBuilder b, string bark)
    {
        b.Paint(bark).Lathe(6, (0.34f, 0), (0.22f, 0.35f), (0.17f, 2.2f));
        using (b.At(new(0, 1.9f, 0), new(0, 0, 38))) b.Cylinder(5, 0.12f, 1.5f, 0.05f);
        using (b.At(new(0, 1.8f, 0), new(0, 40, -34))) b.Cylinder(5, 0.13f, 1.6f, 0.05f);
        using (b.At(new(0, 2, 0), new(20, 0, 0))) b.Cylinder(5, 0.12f, 1.5f, 0.06f);
    }

    /// <summary>An old pine with flat clouds of needles.</summary>
    public static void Pine(MeshBuilder b)
    {
        b.Paint("#5A4232").Cylinder(6, 0.3f, 2.4f, 0.2f);
        // Starts 0.1 below the top of the lower trunk and with the same radius of 0.2, which hides
        // the bend.
        using (b.At(new(0, 2.3f, 0), new(0, 0, -16))) b.Cylinder(6, 0.2f, 2.4f, 0.09f);
        foreach (var (x, y, z, size, tone) in (ReadOnlySpan<(float, float, float, float, string)>)[(-0.9f, 2.3f, 0.1f, 1.25f, "#3F6650"),
            (1.1f, 3, -0.2f, 1.4f, "#4A7359"), (-0.1f, 3.8f, 0.2f, 1.2f, "#3F6650"), (0.8f, 4.5f, 0, 0.9f, "#557F62")])
            using (b.At(new(x, y, z))) b.Paint(tone).Lathe(8, (size * 0.55f, 0), (size, 0.14f), (size * 0.7f, 0.42f), (size * 0.2f, 0.6f));
    }

    /// <summary>A willow, whose twigs hang down to the water.</summary>
    public static void Willow(MeshBuilder b)
    {
        b.Paint("#5E4B38").Lathe(6, (0.44f, 0), (0.28f, 0.4f), (0.2f, 2.9f));
        Crown(b, "#86A055", (0, 2.9f, 0, 1), (0.7f, 2.8f, 0.5f, 0.75f), (-0.7f, 2.8f, -0.4f, 0.8f), (0.1f, 3.5f, 0.1f, 0.75f));
        const int twigs = 26;
        for (int i = 0; i < twigs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / twigs);
            // The remainder takes the values 0, 2, 4, 1, 3 in turn, so lengths run from 1.5 to
            // 2.78. Starting at 4 - length puts the upper ends at 4 and lets the lower ones
            // differ.
            float length = 1.5f + i * 7 % 5 * 0.32f, far = 1.05f + i % 3 * 0.3f;
            using (b.At(new(sin * far, 4 - length, cos * far), new(0, i * 360f / twigs, 0)))
                b.Paint(i % 3 == 0 ? "#A4BA6B" : i % 3 == 1 ? "#8AA556" : "#748F4B").Frustum(0.05f, 0.03f, 0.17f, 0.07f, length);
        }
    }

    public static void Bamboo(MeshBuilder b)
    {
        for (int i = 0; i < 7; i++)
        {
            // The remainders are taken in whole numbers before scaling: i = 1 gives 37 % 11 = 4
            // and so x = -0.16. Heights run from 3.4 to 5.
            float x = i * 37 % 11 * 0.16f - 0.8f, z = i * 53 % 7 * 0.17f - 0.5f, high = 3.4f + i * 29 % 9 * 0.2f;
            using (b.At(new(x, 0, z), new(i * 3 % 5 - 2, 0, i * 5 % 7 - 3)))
            {
                b.Paint(i % 2 == 0 ? "#7C9A55" : "#6B8B4E").Cylinder(5, 0.055f, high, 0.03f);
                for (int leaf = 0; leaf < 4; leaf++)
                    using (b.At(new(0, high - leaf * 0.5f, 0), new(0, leaf * 95 + i * 40, 62)))
                        b.Paint("#8DAE62").Sheet(new(0, 0, 0), new(0.13f, 0.35f, 0), new(0, 0.85f, 0), new(-0.13f, 0.35f, 0));
            }
        }
    }

    /// <summary>
    /// The negative heights sink the clumps slightly into the ground, so that the bush does not
    /// rest on points.
    /// </summary>
    public static void Bush(MeshBuilder b) => Crown(b, "#6F8F55", (0, -0.15f, 0, 0.5f), (0.45f, -0.15f, 0.15f, 0.38f), (-0.4f, -0.12f, 0.1f, 0.36f));

    /// <summary>Lotus leaves and a flower, lying on water.</summary>
    public static void Lotus(MeshBuilder b)
    {
        // The origin is the water's surface, and the leaves lie 0.02 above it so that the two do
        // not coincide. Leaves larger than 0.35 get the darker green.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 0.42f), (0.75f, 0.3f, 0.33f), (-0.5f, 0.55f, 0.36f), (0.3f, -0.65f, 0.28f)])
            using (b.At(new(x, 0.02f, z))) b.Paint(size > 0.35f ? "#5F8F5E" : "#76A36A").Cylinder(7, size, 0.03f, size * 1.06f);
        using (b.At(new(0.3f, 0.05f, 0.12f)))
            b.Paint("#E9A0B0").Lathe(6, (0.05f, 0), (0.17f, 0.12f), (0.08f, 0.28f)).Paint("#F4D58A").Cylinder(5, 0.05f, 0.26f);
    }
}
