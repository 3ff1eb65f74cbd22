namespace Banners.Engine;

/// <summary>A skybox mesh with hazy ranges of hills in ink-wash style, centred on the camera and drawn behind everything.</summary>
public sealed class Backdrop
{
    const int Sides = 96;

    readonly List<Vertex> vertices_ = [];
    readonly List<int> triangles_ = [];

    public Color Zenith { get; init; } = Color.Hex("#E9B98A");
    public Color Horizon { get; init; } = Color.Hex("#F3DDB8");

    /// <summary>The colour of the nearest range; the others get paler with distance.</summary>
    public Color Hills { get; init; } = Color.Hex("#8C7A63");

    /// <summary>The colour below the horizon, where the ground ends.</summary>
    public Color Ground { get; init; } = Color.Hex("#D9C094");

    /// <summary>The number of ranges, and the highest peak's height relative to its distance.</summary>
    public int Ranges { get; init; } = 3;
    public float Height { get; init; } = 0.16f;

    public Color Sun { get; init; } = Color.Hex("#FFF2D2");

    /// <summary>The direction of the sun or moon; null for an overcast sky.</summary>
    public Vector3? SunAt { get; init; }

    public Mesh Build(int seed = 1)
    {
        vertices_.Clear();
        triangles_.Clear();
        Ring(_ => -1, Ground, _ => 0, Ground);
        Ring(_ => 0, Horizon, _ => 0.2f, Color.Lerp(Horizon, Zenith, 0.45f));
        Ring(_ => 0.2f, Color.Lerp(Horizon, Zenith, 0.45f), _ => 0.7f, Zenith);
        Ring(_ => 0.7f, Zenith, _ => 8, Zenith);
        if (SunAt is { } sun) AddSun(Vector3.Normalize(sun) * 10);
        for (int range = 0; range < Ranges; range++)
        {
            float near = (range + 1f) / Ranges, high = Height * (1 - near * 0.45f);
            var crest = Crest(new Random(seed * 31 + range), high);
            var tone = Color.Lerp(Horizon, Hills, 0.25f + near * 0.55f);
            Ring(side => crest[side] * 0.15f, Color.Lerp(Horizon, tone, 0.2f), side => crest[side], tone);
            Ring(_ => -0.01f, Color.Lerp(Horizon, Ground, near), side => crest[side] * 0.15f, Color.Lerp(Horizon, tone, 0.2f));
        }
        var mesh = new Mesh("sky") { Vertices = [.. vertices_], Triangles = [.. triangles_] };
        mesh.DisableCulling();
        return mesh;
    }

    /// <summary>Waves of several lengths that close the circle, sharpened towards the peaks.</summary>
    static float[] Crest(Random random, float height)
    {
        var waves = new[] { 3, 5, 9, 17, 31 }.Select(n => (Count: n, Phase: random.NextSingle() * MathF.Tau, Share: 1.6f / MathF.Sqrt(n))).ToArray();
        var crest = new float[Sides + 1];
        for (int side = 0; side <= Sides; side++)
        {
            float sum = waves.Sum(w => w.Share * MathF.Sin(w.Count * side * MathF.Tau / Sides + w.Phase)) / waves.Sum(w => w.Share);
            crest[side] = height * (0.3f + 0.7f * MathF.Pow((sum + 1) / 2, 1.6f));
        }
        return crest;
    }

    /// <summary>A band around the camera between two heights, given as slopes.</summary>
    void Ring(Func<int, float> low, Color lowColor, Func<int, float> high, Color highColor)
    {
        int first = vertices_.Count;
        for (int side = 0; side <= Sides; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            vertices_.Add(At(new(sin, low(side), cos), lowColor));
            vertices_.Add(At(new(sin, high(side), cos), highColor));
            if (side < Sides)
                triangles_.AddRange([first + side * 2, first + side * 2 + 1, first + side * 2 + 3,
                    first + side * 2, first + side * 2 + 3, first + side * 2 + 2]);
        }
    }

    static Vertex At(Vector3 position, Color color) =>
        new() { Position = position * 10, Next = position * 10, Normal = Vector3.UnitY, Color = FlatMesh.Pack(color) };

    void AddSun(Vector3 at)
    {
        int middle = vertices_.Count;
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, at)), up = Vector3.Normalize(Vector3.Cross(at, right));
        vertices_.Add(At(at / 10, Sun));
        for (int i = 0; i <= 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            vertices_.Add(At((at + (right * cos + up * sin) * 0.42f) / 10, Sun));
            if (i < 24) triangles_.AddRange([middle, middle + i + 1, middle + i + 2]);
        }
    }
}
