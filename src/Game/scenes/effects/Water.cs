namespace Banners;

/// <summary>Ponds and lakes.</summary>
public static class Water
{
    /// <summary>Left out of reflections.</summary>
    public const string Layer = "Water";

    /// <summary>An oval surface around the object. It mirrors the scene where the stage has effects, and only the sky elsewhere.</summary>
    /// <param name="height">Of the surface above the object.</param>
    public static WaterReflection Add(SceneObject o, float radiusX, float radiusZ, float height)
    {
        var material = new Material("water") { Blend = BlendMode.Alpha };
        material.Set("_ReflectionIntensity", 0.45f);
        material.Set("_ShoreLineIntensity", 1);
        o.Layer = o.World.Layers[Layer];
        o.Add<MeshRenderer>(shown =>
        {
            shown.Mesh = Oval(radiusX, radiusZ, height);
            shown.Material = material;
        });
        return o.Add<WaterReflection>(water =>
        {
            water.alpha = 0.95f;
            water.m_ClipPlaneOffset = height;
            water.enableWaterReflection = o.World.Stage.HasEffects;
        });
    }

    /// <summary>The first texture coordinate tells the shader how near the shore is: 0 in the middle, 1 at the rim.</summary>
    static Mesh Oval(float radiusX, float radiusZ, float height)
    {
        const int sides = 18;
        return new("water")
        {
            Vertices = [.. Enumerable.Range(0, sides).Select(i => Corner(i, 1)), Corner(0, 0)],
            Triangles = [.. Enumerable.Range(0, sides).SelectMany(i => new ushort[] { sides, (ushort)i, (ushort)((i + 1) % sides) })],
        };

        Vertex Corner(int side, float shore)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            var at = new Vector3(sin * radiusX * shore, height, cos * radiusZ * shore);
            return new() { Position = at, Next = at, Normal = Vector3.UnitY, Color = Color.Hex("#5E8C86").Packed, Uv = new(shore, 0) };
        }
    }
}
