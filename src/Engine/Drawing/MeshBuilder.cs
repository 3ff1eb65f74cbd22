namespace Banners.Engine;

/// <summary>
/// Builds low-poly meshes from flat faces. Every shape stands at the builder's <see cref="Transform"/> in its colour; corners
/// go clockwise as seen from outside.
/// </summary>
public sealed partial class MeshBuilder
{
    readonly List<Vector3> corners_ = [];
    readonly List<Face> faces_ = [];
    readonly Stack<Matrix4x4> transforms_ = [];

    readonly record struct Face(int First, int Count, Color Color, Lod Lod);

    /// <summary>Level of detail (LOD): the far mesh omits details and may use simpler faces.</summary>
    public enum Lod { Always, Near, Far }

    /// <summary>The level of detail that the next faces belong to.</summary>
    public Lod LevelOfDetail { get; set; }

    /// <summary>The bevel of a box's vertical edges, as a fraction of its width; near LOD only.</summary>
    public float Bevel { get; init; }

    /// <summary>The transform for new shapes; a scope from At changes it temporarily.</summary>
    public Matrix4x4 Transform { get; set; } = Matrix4x4.Identity;

    /// <summary>Alpha is the weight of the instance tint: 0 for skin and wood, 1 for a soldier's coat.</summary>
    public Color Color { get; set; } = Color.White;

    public MeshBuilder Paint(Color color)
    {
        Color = color;
        return this;
    }

    /// <summary>Sets the colour from #RRGGBB; the instance tint affects it only on request.</summary>
    public MeshBuilder Paint(string hex, bool takesTint = false) => Paint(Color.Hex(hex).WithAlpha(takesTint ? 1 : 0));

    /// <summary>
    /// Until the result is disposed, shapes are added at this position relative to the current transform, rotated by degrees about x, y and z.
    /// </summary>
    public TransformScope At(Vector3 position, Vector3 turn = default, float scale = 1) =>
        Within(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(turn)) * Matrix4x4.CreateTranslation(position));

    public TransformScope Within(in Matrix4x4 place)
    {
        transforms_.Push(Transform);
        Transform = place * Transform;
        return new(this);
    }

    public readonly struct TransformScope(MeshBuilder builder) : IDisposable
    {
        public void Dispose() => builder.Transform = builder.transforms_.Pop();
    }

    /// <summary>A flat face with three corners or more.</summary>
    public MeshBuilder Add(params ReadOnlySpan<Vector3> corners)
    {
        faces_.Add(new(corners_.Count, corners.Length, Color, LevelOfDetail));
        bool isMirrored = Transform.GetDeterminant() < 0;
        for (int i = 0; i < corners.Length; i++) corners_.Add(Vector3.Transform(corners[isMirrored ? corners.Length - 1 - i : i], Transform));
        return this;
    }

    /// <summary>Builds one mesh of all faces. Vertices are shared where possible, which speeds up software rendering.</summary>
    public Mesh Build(string name) => Build(name, Lod.Far);

    /// <summary>The far LOD mesh, or the near one if they don't differ.</summary>
    public Mesh BuildFar(string name, Mesh near) => faces_.TrueForAll(static f => f.Lod is Lod.Always) ? near : Build(name, Lod.Near);

    Mesh Build(string name, Lod without) =>
        new FlatMesh(corners_).Build(name, faces_.Where(f => f.Lod != without).Select(f => (f.First, f.Count, f.Color)));
}
