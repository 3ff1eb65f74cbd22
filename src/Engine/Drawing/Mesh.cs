using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// A mesh vertex. UVs start at the bottom left. <see cref="Next"/> is its position in the following pose, for shaders that blend between two. In opaque meshes
/// the colour's alpha is the weight of the instance tint.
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

    /// <summary>Only vertex data has changed, not the triangles.</summary>
    public void ChangedVertices() => base.Changed();

    public override void Changed()
    {
        base.Changed();
        TriangleVersion++;
    }

    internal int TriangleVersion { get; private set; } = 1;

    /// <summary>The number of vertices and indices in use; -1 for all.</summary>
    public int VertexCount { get => field < 0 ? Vertices.Length : field; set; } = -1;
    public int IndexCount { get => field < 0 ? Triangles.Length : field; set; } = -1;

    /// <summary>Flat shading: each triangle takes colour and normal from its last vertex, so that vertices can be shared.</summary>
    public bool IsFlat { get; init; }

    /// <summary>Bounding sphere for frustum culling; set it for meshes that change.</summary>
    public (Vector3 Center, float Radius) Bounds
    {
        get => field.Radius > 0 ? field : field = FindBounds();
        set;
    }

    /// <summary>Sort key bookkeeping of the draw list.</summary>
    internal int Pass, Number;

    /// <summary>Disables frustum culling.</summary>
    public void DisableCulling() => Bounds = (default, float.PositiveInfinity);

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
