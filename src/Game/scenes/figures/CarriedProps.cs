/*
 * Each prop method draws into whatever MeshBuilder it is given, so one shape serves in a
 * character's hand, on its back, or as a model of its own. Standalone supplies a fresh builder on
 * a single joint, and OnStand wraps the shape in a stand before passing it on. Paint holds until
 * the next Paint, so the order of calls decides the colours.
 */
namespace Banners;

/// <summary>Carried props. A standalone prop is a model with one joint.</summary>
public static class CarriedProps
{
    public static void Sword(MeshBuilder b)
    {
        // Lowers the whole sword until the method returns; the later offsets count from the tip.
        using var _ = b.At(new(0, -0.5f, 0));
        b.Paint("#5A1F1A").Frustum(0.05f, 0.025f, 0.06f, 0.03f, 0.78f);
        using (b.At(new(0, 0.78f, 0))) b.Paint("#C8A150").Box(0.13f, 0.035f, 0.05f).Paint("#2B211A").Box(0.035f, 0.2f, 0.03f);
        // The last Paint here colours the tassel below, which has none itself.
        using (b.At(new(0, 0.97f, 0))) b.Paint("#C8A150").Sphere(5, 0.03f, 2).Paint("#A5342B");
        using (b.At(new(0.03f, 0.8f, -0.02f), new(0, 0, -20))) b.Box(0.02f, 0.17f, 0.02f);
    }

    public static void Fan(MeshBuilder b)
    {
        b.Paint("#5B3A26").Box(0.02f, 0.16f, 0.02f);
        // Blades turn from -51 to 51 degrees. The small z step keeps overlapping blades out of one
        // plane.
        for (int i = -3; i <= 3; i++)
            using (b.At(new(0, 0.13f, i * 0.004f), new(0, 0, i * 17))) b.Paint(i % 2 == 0 ? "#F7F1E2" : "#DDD3BE").Frustum(0.02f, 0.008f, 0.085f, 0.008f, 0.3f);
    }

    public static void Scroll(MeshBuilder b)
    {
        using (b.At(new(-0.15f, -0.05f, 0.04f), new(0, 0, -90))) b.Paint("#F1E4C8").Cylinder(6, 0.035f, 0.3f);
        using (b.At(new(0, -0.05f, 0.04f), new(0, 0, -90))) b.Paint("#A5342B").Cylinder(6, 0.039f, 0.04f);
    }

    public static Model Standalone(string name, Action<MeshBuilder> shape)
    {
        var prop = new ModelBuilder(name) { Material = new("model") }.Joint("grip", null, default);
        shape(prop["thing", "grip"]);
        return prop.Build();
    }

    /// <summary>The prop leaning on a stand, larger than life, as it is shown beside a figure.</summary>
    public static Model OnStand(string name, Action<MeshBuilder> shape) => Standalone(name, b =>
    {
        b.Paint("#3A2418").Frustum(0.34f, 0.24f, 0.26f, 0.18f, 0.07f);
        using (b.At(new(0, 0.07f, 0.06f))) b.Box(0.05f, 0.85f, 0.05f);
        using (b.At(new(0, 0.86f, 0.04f))) b.Paint("#C8A150").Box(0.26f, 0.04f, 0.06f);
        using (b.At(new(0, 0.76f, -0.02f), new(0, 0, -14), 1.3f)) shape(b);
    });
}
