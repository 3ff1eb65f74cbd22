namespace Banners;

/// <summary>Trees and what else grows.</summary>
public static class Plants
{
    static void Crown(MeshBuilder b, string colour, params ReadOnlySpan<(float X, float Y, float Z, float Size)> balls)
    {
        var tone = Color.Hex(colour);
        for (int i = 0; i < balls.Length; i++)
        {
            var (x, y, z, size) = balls[i];
            using (b.At(new(x, y, z), new(8 * i, 50 * i, 6 * i))) b.Paint(Color.Mix(tone, i % 2 == 0 ? Color.White : Color.Black, 0.07f * (i % 3)).WithAlpha(0)).Ball(7, size, 3);
        }
    }

    public static void Plum(MeshBuilder b)
    {
        Trunk(b, "#4A3830");
        Crown(b, "#E79AA8", (-0.9f, 2, 0, 0.95f), (0.8f, 2.3f, 0.2f, 1), (0, 2.9f, -0.1f, 1.05f), (0.1f, 2, -0.8f, 0.7f), (-0.3f, 2.2f, 0.9f, 0.75f));
    }

    public static void Maple(MeshBuilder b)
    {
        Trunk(b, "#5B4334");
        Crown(b, "#C8713A", (-0.8f, 2.1f, 0, 1.05f), (0.9f, 2.3f, 0.2f, 1.1f), (0, 3, 0, 1.2f), (0.2f, 2.1f, -0.8f, 0.8f));
    }

    static void Trunk(MeshBuilder b, string bark)
    {
        b.Paint(bark).Cylinder(6, 0.26f, 1.7f, 0.17f);
        using (b.At(new(0, 1.5f, 0), new(0, 0, 38))) b.Cylinder(5, 0.13f, 1.4f, 0.06f);
        using (b.At(new(0, 1.4f, 0), new(0, 40, -34))) b.Cylinder(5, 0.14f, 1.5f, 0.06f);
        using (b.At(new(0, 1.6f, 0), new(20, 0, 0))) b.Cylinder(5, 0.12f, 1.4f, 0.06f);
    }

    /// <summary>An old pine with flat clouds of needles.</summary>
    public static void Pine(MeshBuilder b)
    {
        b.Paint("#5A4232").Cylinder(6, 0.3f, 2.4f, 0.2f);
        using (b.At(new(0, 2.3f, 0), new(0, 0, -16))) b.Cylinder(6, 0.2f, 2.4f, 0.09f);
        foreach (var (x, y, z, size, tone) in (ReadOnlySpan<(float, float, float, float, string)>)[(-0.9f, 2.3f, 0.1f, 1.25f, "#3F6650"), (1.1f, 3, -0.2f, 1.4f, "#4A7359"), (-0.1f, 3.8f, 0.2f, 1.2f, "#3F6650"), (0.8f, 4.5f, 0, 0.9f, "#557F62")])
            using (b.At(new(x, y, z))) b.Paint(tone).Lathe(8, (size * 0.55f, 0), (size, 0.14f), (size * 0.7f, 0.42f), (size * 0.2f, 0.6f));
    }

    /// <summary>A willow, whose twigs hang down to the water.</summary>
    public static void Willow(MeshBuilder b)
    {
        b.Paint("#5E4B38").Cylinder(6, 0.3f, 2.6f, 0.2f);
        Crown(b, "#8CA558", (0, 2.4f, 0, 1.15f), (0.6f, 2.3f, 0.5f, 0.8f), (-0.6f, 2.3f, -0.4f, 0.85f));
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.449f);
            float length = 1.9f + i * 7 % 5 * 0.22f, far = 1.15f + i % 3 * 0.22f;
            using (b.At(new(sin * far, 3.5f - length, cos * far), new(0, i * 25.7f, 0))) b.Paint(i % 2 == 0 ? "#9DB565" : "#7F9A50").Frustum(0.16f, 0.05f, 0.42f, 0.12f, length);
        }
    }

    public static void Bamboo(MeshBuilder b)
    {
        for (int i = 0; i < 7; i++)
        {
            float x = i * 37 % 11 * 0.16f - 0.8f, z = i * 53 % 7 * 0.17f - 0.5f, high = 3.4f + i * 29 % 9 * 0.2f;
            using (b.At(new(x, 0, z), new(i * 3 % 5 - 2, 0, i * 5 % 7 - 3)))
            {
                b.Paint(i % 2 == 0 ? "#7C9A55" : "#6B8B4E").Cylinder(5, 0.055f, high, 0.03f);
                for (int leaf = 0; leaf < 4; leaf++)
                    using (b.At(new(0, high - leaf * 0.5f, 0), new(0, leaf * 95 + i * 40, 62))) b.Paint("#8DAE62").Sheet(new(0, 0, 0), new(0.13f, 0.35f, 0), new(0, 0.85f, 0), new(-0.13f, 0.35f, 0));
            }
        }
    }

    public static void Bush(MeshBuilder b) => Crown(b, "#6F8F55", (0, -0.15f, 0, 0.5f), (0.45f, -0.15f, 0.15f, 0.38f), (-0.4f, -0.12f, 0.1f, 0.36f));

    /// <summary>Lotus leaves and a flower, lying on water.</summary>
    public static void Lotus(MeshBuilder b)
    {
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 0.42f), (0.75f, 0.3f, 0.33f), (-0.5f, 0.55f, 0.36f), (0.3f, -0.65f, 0.28f)])
            using (b.At(new(x, 0.02f, z))) b.Paint(size > 0.35f ? "#5F8F5E" : "#76A36A").Cylinder(7, size, 0.03f, size * 1.06f);
        using (b.At(new(0.3f, 0.05f, 0.12f))) b.Paint("#E9A0B0").Lathe(6, (0.05f, 0), (0.17f, 0.12f), (0.08f, 0.28f)).Paint("#F4D58A").Cylinder(5, 0.05f, 0.26f);
    }
}
