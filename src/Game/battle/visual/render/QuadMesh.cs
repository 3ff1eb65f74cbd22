/*
 * Collects quads for one draw call. Each frame calls prepare with the largest possible number,
 * then add for each quad, then flush, which draws nothing if none were added.
 */
namespace Banners.MassiveRender;

/// <summary>Dynamic quad batch, rebuilt every frame and drawn in one call. Its capacity never shrinks.</summary>
sealed class QuadMesh
{
    readonly Mesh mesh_ = new("quads");

    public QuadMesh() => mesh_.DisableCulling();

    public int count { get; private set; }

    public void prepare(int max)
    {
        count = 0;
        if (mesh_.Vertices.Length >= max * 4) return;
        // Grows to at least double: with room for 100 quads (400 vertices), a request for 101
        // gives 200.
        int size = Math.Max(max, mesh_.Vertices.Length / 2);
        mesh_.Vertices = new Vertex[size * 4];
        mesh_.Triangles = new int[size * 6];
        // Quad 1 gets 4, 5, 6, 4, 6, 7. The pattern never depends on the content, so it is written
        // only on growth.
        for (int i = 0; i < size; i++) ((ReadOnlySpan<int>)[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3]).CopyTo(mesh_.Triangles.AsSpan(i * 6));
        mesh_.Changed();
    }

    /// <summary>Corners run clockwise from the lower left of the sprite.</summary>
    public void add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 uvMin, Vector2 uvMax, uint color = uint.MaxValue)
    {
        var vertices = mesh_.Vertices.AsSpan(count++ * 4, 4);
        set(ref vertices[0], a, uvMin, color);
        set(ref vertices[1], b, new(uvMin.X, uvMax.Y), color);
        set(ref vertices[2], c, uvMax, color);
        set(ref vertices[3], d, new(uvMax.X, uvMin.Y), color);
    }

    static void set(ref Vertex vertex, Vector3 position, Vector2 uv, uint color)
    {
        vertex.Position = position;
        vertex.Uv = uv;
        vertex.Color = color;
    }

    public void flush(Material material, int layer)
    {
        if (count == 0) return;
        // Limits drawing to this frame's quads; older vertices remain behind them in the array.
        mesh_.VertexCount = count * 4;
        mesh_.IndexCount = count * 6;
        mesh_.ChangedVertices();
        World.Current.Stage.Draw(mesh_, material, Matrix4x4.Identity, layer);
    }
}
