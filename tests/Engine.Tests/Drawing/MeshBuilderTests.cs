/*
 * Checks the meshes that MeshBuilder makes: outward faces, normals, shared vertices and packed
 * colours. Shapes supplies each builder with its number of distinct corners, and the theory builds
 * it and walks its triangles three indices at a time.
 */
namespace Banners.Engine.Tests;

public class MeshBuilderTests
{
    public static TheoryData<string, MeshBuilder, int> Shapes() => new()
    {
        { "box", new MeshBuilder().Box(1, 2, 3), 8 },
        { "pyramid", new MeshBuilder().Frustum(1, 1, 0, 0, 1), 5 },
        { "ball", new MeshBuilder().Sphere(8, 1, 6), 48 },
        { "roof", new MeshBuilder().Roof(4, 2, 1, 0.5f, 0), 40 },
        { "mirrored box", Mirrored(), 8 },
    };

    static MeshBuilder Mirrored()
    {
        var builder = new MeshBuilder();
        // A scale of -1 on one axis reverses the winding of every triangle, so the builder has to
        // make up for it or the box turns inside out.
        using (builder.Within(Matrix4x4.CreateScale(-1, 1, 1))) builder.Box(1, 2, 3);
        return builder;
    }

    /// <summary>Flat shading uses each triangle's last vertex, so that vertex's normal must point away from the centre.</summary>
    [Theory, MemberData(nameof(Shapes))]
    public void Faces_point_outwards_and_share_their_vertices(string name, MeshBuilder builder, int corners)
    {
        var mesh = builder.Build(name);
        var middle = mesh.Bounds.Center;
        // A box with separate normals per face would need 6 * 4 = 24 vertices; here 8 to 11 are
        // accepted.
        Assert.InRange(mesh.Vertices.Length, corners, corners + 3);
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vertex a = mesh.Vertices[mesh.Triangles[i]], b = mesh.Vertices[mesh.Triangles[i + 1]], c = mesh.Vertices[mesh.Triangles[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            // Triangles with almost no area have no usable direction, and normalizing a zero
            // vector would give NaN.
            if (normal.Length() < 1e-5f) continue;
            normal = Vector3.Normalize(normal);
            Assert.True(Vector3.Dot(normal, a.Position - middle) > 0, $"triangle {i / 3} of {name} looks inwards");
            Assert.True(Vector3.Dot(normal, c.Normal) > 0.99f, $"triangle {i / 3} of {name} has another's light");
        }
    }

    [Fact]
    public void A_tint_applies_only_to_tintable_faces()
    {
        var mesh = new MeshBuilder().Paint("#102030").Box(1, 1, 1).Paint("#FFFFFF", takesTint: true).Sphere(4, 1).Build("both");
        // Red is in the lowest byte, so #102030 becomes 0x00302010. The top byte is 0 for plain
        // faces and 0xFF for tintable ones.
        Assert.Equal([0x00302010u, 0xFFFFFFFFu], mesh.Triangles.Chunk(3).Select(t => mesh.Vertices[t[2]].Color).Distinct().Order());
    }
}
