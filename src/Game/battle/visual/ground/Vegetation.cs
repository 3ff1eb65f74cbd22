/*
 * Builds the small prop meshes that the terrain presets scatter over a map. Each method chains
 * shapes on a MeshBuilder: Paint sets the colour of the shapes after it, and a using block around
 * At limits an offset and rotation to the shapes inside. Shapes are laid out around the origin at
 * ground level, because placement adds the position later. Tufts and reeds take a last step
 * through grass, which replaces their normals.
 */
namespace Banners;

/// <summary>Vegetation and debris meshes.</summary>
static class Vegetation
{
    public static Mesh tuft(string color)
    {
        var tuft = new MeshBuilder().Paint(color);
        // The blades are turned by 0, 65 and 130 degrees, so they do not all show their thin edge
        // to the same viewer.
        for (int i = 0; i < 3; i++)
            using (tuft.At(new(i * 0.5f - 0.5f, 0, i % 2 * 0.6f), new(0, i * 65, 0))) tuft.Sheet(new(-0.4f, 0, 0), new(0.1f, 1, 0.7f), new(0.4f, 0, 0));
        return grass(tuft, "tuft");
    }

    public static Mesh reed()
    {
        var reed = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            using (reed.At(new(i * 0.6f - 1, 0, i % 3 * 0.5f), new(i * 3 - 5, i * 50, 4)))
                reed.Paint("#7C9553").Sheet(new(-0.2f, 0, 0), new(0, 2.4f, 0), new(0.2f, 0, 0)).Paint("#8A6237").Frustum(0.01f, 0.01f, 0.3f, 0.3f, 0.01f);
        return grass(reed, "reed");
    }

    /// <summary>Grass blades are lit like the ground, whichever way they face.</summary>
    static Mesh grass(MeshBuilder blades, string name)
    {
        var mesh = blades.Build(name);
        // Iterating by ref writes into the mesh's own array; a plain loop variable would be a
        // copy. It has to follow Build, which creates the vertices.
        foreach (ref var vertex in mesh.Vertices.AsSpan()) vertex.Normal = Vector3.UnitY;
        return mesh;
    }

    public static Mesh tree(string leaves, string shade)
    {
        var tree = new MeshBuilder().Paint("#6B4E3A").Cylinder(5, 0.9f, 5, 0.5f);
        // The lower crown spans heights 3.4 to 7.6 and the upper one starts at 6.6, so they
        // overlap and leave no gap.
        using (tree.At(new(0, 3.4f, 0))) tree.Paint(shade).Lathe(7, (1.2f, 0), (4.4f, 1.8f), (3.9f, 4.2f));
        using (tree.At(new(0.4f, 6.6f, 0.2f))) tree.Paint(leaves).Lathe(7, (4.1f, 0), (3.3f, 2.6f), (0.8f, 4.4f));
        return tree.Build("tree");
    }

    /// <summary>
    /// The profile starts 0.3 below the origin, which hides the rock's foot on uneven ground.
    /// </summary>
    public static Mesh rock(string color) =>
        new MeshBuilder().Paint(color).Lathe(5, (1.7f, -0.3f), (1.9f, 0.5f), (0.9f, 1.5f)).Build("rock");

    public static Mesh tent()
    {
        var tent = new MeshBuilder().Paint("#E6D8B8").Lathe(6, (7, 0), (6.4f, 3.4f), (0.3f, 8)).Paint("#A5342B");
        // Uses the red set at the end of the statement above. Its radii exceed the tent's at the
        // same height, so the band stays outside the cloth.
        using (tent.At(new(0, 3.2f, 0))) tent.Lathe(6, (6.8f, 0), (6.2f, 0.9f));
        using (tent.At(new(0, 7.8f, 0))) tent.Paint("#5B3A26").Box(0.2f, 3, 0.2f);
        return tent.Build("tent");
    }

    public static Mesh stakes()
    {
        var stakes = new MeshBuilder().Paint("#6F5138");
        // Neighbouring stakes lean opposite ways and cross. Comparing with 0 also works for
        // negative i, where an odd i gives -1.
        for (int i = -3; i <= 3; i++)
            using (stakes.At(new(i * 1.5f, 0.3f, 0), new(i % 2 == 0 ? 42 : -42, 0, 0))) stakes.Lathe(4, (0.22f, -0.8f), (0.2f, 3.4f), (0, 4.2f));
        using (stakes.At(new(0, 1.2f, 0), new(0, 0, 90))) stakes.Box(0.3f, 10, 0.3f);
        return stakes.Build("stakes");
    }

    /// <summary>Battlefield debris: arrows in the ground and a shield.</summary>
    public static Mesh debris(string shield)
    {
        var remains = new MeshBuilder();
        // Tilt and place depend only on i, so the results of two calls differ only in the shield's
        // colour.
        for (int i = 0; i < 4; i++)
            using (remains.At(new(i * 1.9f - 2.6f, -0.2f, i % 2 * 2.2f), new(24 + i * 7, i * 40, 10 - i * 8)))
                remains.Paint("#7A5A40").Box(0.12f, 2.3f, 0.12f).Paint("#EFE6D2").Sheet(new(-0.3f, 2.2f, 0), new(0, 1.5f, 0), new(0.3f, 2.2f, 0));
        using (remains.At(new(0.6f, 0.12f, -1.6f), new(78, 30, 0))) remains.Paint(shield).Lathe(6, (1.1f, 0), (0.9f, 0.2f), (0.2f, 0.34f));
        return remains.Build("remains");
    }
}
