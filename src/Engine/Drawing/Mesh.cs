using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// A corner of a mesh. Texture coordinates are 0 at the bottom left of the picture. <see cref="Next"/> is where the corner
/// will be in the following pose, for shaders that blend between two. In opaque meshes the colour's opacity tells how far
/// the corner takes the tint of what is drawn.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public uint Color;
    public Vector2 Uv;
    public Vector3 Next;
}

/// <summary>
/// Triangles in memory, their fronts clockwise. Fill the arrays and call <see cref="DeviceObject.Changed"/>; meshes that
/// change every frame set the counts below the arrays' lengths instead of making new ones.
/// </summary>
public sealed class Mesh(string name) : DeviceObject, IAsset
{
    public string Name => name;

    public Vertex[] Vertices { get; set; } = [];
    public int[] Triangles { get; set; } = [];

    /// <summary>Only places, colours and the like have changed; the triangles are the same as before.</summary>
    public void ChangedVertices() => base.Changed();

    public override void Changed()
    {
        base.Changed();
        TriangleVersion++;
    }

    internal int TriangleVersion { get; private set; } = 1;

    /// <summary>How many vertices and corners of triangles count; -1 for all.</summary>
    public int VertexCount { get => field < 0 ? Vertices.Length : field; set; } = -1;
    public int TriangleCorners { get => field < 0 ? Triangles.Length : field; set; } = -1;

    /// <summary>Each triangle has the colour and normal of its last corner all over, so that corners can be shared: a third of the work.</summary>
    public bool IsFlat { get; init; }

    /// <summary>A sphere around the mesh, by which cameras leave it out; set it for meshes that change.</summary>
    public (Vector3 Center, float Radius) Bounds
    {
        get => field.Radius > 0 ? field : field = FindBounds();
        set;
    }

    /// <summary>For the list that sorts it.</summary>
    internal int Pass, Number;

    /// <summary>Never left out.</summary>
    public void SetEndless() => Bounds = (default, float.PositiveInfinity);

    (Vector3, float) FindBounds()
    {
        if (VertexCount == 0) return (default, float.Epsilon);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var v in Vertices.AsSpan(0, VertexCount))
        {
            min = Vector3.Min(min, Vector3.Min(v.Position, v.Next));
            max = Vector3.Max(max, Vector3.Max(v.Position, v.Next));
        }
        return ((min + max) / 2, Math.Max((max - min).Length() / 2, float.Epsilon));
    }
}
