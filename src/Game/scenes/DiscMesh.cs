namespace Banners;

/// <summary>A disc mesh that fades toward its rim, for blob shadows and lamp halos.</summary>
public static class DiscMesh
{
    /// <summary>With a radius of 1; it lies on the ground, or stands and looks towards -z.</summary>
    public static Mesh Make(string name, int sides, Color color, bool isUpright = false)
    {
        var vertices = new Vertex[sides + 1];
        var triangles = new List<int>();
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var at = i == sides ? Vector3.Zero : isUpright ? new Vector3(sin, cos, 0) : new Vector3(sin, 0, cos);
            vertices[i] = new() { Position = at, Next = at, Normal = Vector3.UnitY, Color = color.WithAlpha(i == sides ? color.A : 0).Packed };
            if (i < sides) triangles.AddRange([sides, i, (i + 1) % sides]);
        }
        return new(name) { Vertices = vertices, Triangles = [.. triangles] };
    }
}
