namespace Banners;

/// <summary>City ground: vertex-coloured grids under a detail texture, with baked ambient occlusion and lamp light.</summary>
public sealed class CityGround
{
    const float ShadeRadius = 1.3f, Shade = 0.42f, LampRadius = 4.6f;

    readonly List<(Vector2 Middle, Vector2 Half, float Sin, float Cos)> solids_ = [];
    readonly List<Vector2> lamps_ = [];
    static readonly Color shade_ = Color.Hex("#3A2E3C");

    public void AddSolid(float x, float z, float width, float depth, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        solids_.Add((new(x, z), new Vector2(width, depth) / 2, sin, cos));
    }

    public void AddLamp(float x, float z) => lamps_.Add(new(x, z));

    /// <summary>Ambient occlusion: 1 in the open, less in corners and beside walls.</summary>
    float AmbientOcclusion(Vector2 at)
    {
        float open = 1;
        foreach (var (middle, half, sin, cos) in solids_)
        {
            var away = at - middle;
            away = Vector2.Abs(new(away.X * cos - away.Y * sin, away.X * sin + away.Y * cos)) - half;
            float near = 1 - Vector2.Max(away, default).Length() / ShadeRadius;
            if (near > 0) open *= 1 - Shade * near * near;
        }
        return Math.Max(open, 0.45f);
    }

    /// <summary>The amount of lamp light at a position.</summary>
    float LampLight(Vector2 at)
    {
        float light = 0;
        foreach (var lamp in lamps_) light += MathF.Pow(Math.Max(1 - Vector2.Distance(at, lamp) / LampRadius, 0), 2);
        return Math.Min(light, 1);
    }

    /// <summary>Builds a vertex grid; the detail texture repeats once per UV unit.</summary>
    public Mesh BuildGrid(string name, int columns, int rows, Func<int, int, Vector3> corner, Func<int, int, Vector2> grain, Func<Vector3, Color> paint)
    {
        var vertices = new Vertex[(columns + 1) * (rows + 1)];
        var triangles = new List<int>();
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
            {
                var at = corner(column, row);
                var flat = new Vector2(at.X, at.Z);
                var color = Color.Lerp(shade_, paint(at), AmbientOcclusion(flat)).WithAlpha(LampLight(flat));
                int a = row * (columns + 1) + column, b = a + columns + 1;
                vertices[a] = new() { Position = at, Next = at, Normal = Vector3.UnitY, Uv = grain(column, row), Color = color.Packed };
                if (row < rows && column < columns) triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        return new(name) { Vertices = vertices, Triangles = [.. triangles] };
    }

    /// <summary>Adds the lamp light to low stones, which would outshine the ground with all of it: they have no dark texture.</summary>
    public Mesh Illuminate(Mesh shape)
    {
        foreach (ref var corner in shape.Vertices.AsSpan())
            corner.Color |= Color.Clear.WithAlpha(LampLight(new(corner.Position.X, corner.Position.Z)) * 0.45f).Packed;
        return shape;
    }

    /// <summary>Grid coordinates: even steps within the range, and a few wide ones outside the walkable area.</summary>
    public static float[] GridLines(float from, float to, float step, params ReadOnlySpan<float> beyond)
    {
        int count = (int)MathF.Round((to - from) / step);
        var steps = new List<float>();
        for (int i = beyond.Length - 1; i >= 0; i--) steps.Add(from - beyond[i]);
        for (int i = 0; i <= count; i++) steps.Add(from + (to - from) * i / count);
        foreach (float far in beyond) steps.Add(to + far);
        return [.. steps];
    }
}
