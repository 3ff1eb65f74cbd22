using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>GPU vertex buffers of the canvases; unchanged ones are not uploaded again.</summary>
sealed unsafe class GlCanvases(ConcurrentQueue<GlCopy> unused)
{
    /// <summary>As many quads as 16-bit indices reach.</summary>
    const int Reach = 16384;

    readonly uint corners_ = LoadCorners();

    static uint LoadCorners()
    {
        var indices = new ushort[Reach * 6];
        for (int q = 0, i = 0; q < Reach; q++)
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) indices[i++] = (ushort)(q * 4 + corner);
        Rlgl.DisableVertexArray();
        fixed (ushort* p = indices) return Rlgl.LoadVertexBufferElement(p, indices.Length * sizeof(ushort), false);
    }

    /// <summary>One quad from (0, 0) to (1, 1).</summary>
    public void DrawUnit() => Get(unit_).Draw(0, 1);

    readonly UiMesh unit_ = new()
    {
        Vertices = [new(), new() { Position = new(0, 1, 0) }, new() { Position = new(1, 1, 0) }, new() { Position = new(1, 0, 0) }], QuadCount = 1,
    };

    public Copy Get(UiMesh mesh)
    {
        if (mesh.DeviceCopy is not Copy copy || !copy.IsIn(unused)) mesh.DeviceCopy = copy = new Copy(unused, corners_);
        if (copy.Version != mesh.Version) copy.Fill(mesh);
        return copy;
    }

    public sealed class Copy(ConcurrentQueue<GlCopy> unused, uint corners) : GlCopy(unused)
    {
        readonly uint array_ = Rlgl.LoadVertexArray();
        uint vertices_;
        int capacity_, start_ = -1;

        public void Fill(UiMesh mesh)
        {
            Version = mesh.Version;
            int size = mesh.QuadCount * 4 * sizeof(UiVertex);
            if (size > capacity_)
            {
                if (vertices_ != 0) Rlgl.UnloadVertexBuffer(vertices_);
                capacity_ = Math.Max(size, capacity_ * 2);
                vertices_ = Rlgl.LoadVertexBuffer(null, capacity_, true);
                start_ = -1;
            }
            fixed (UiVertex* p = mesh.Vertices) Rlgl.UpdateVertexBuffer(vertices_, p, size, 0);
        }

        public void Draw(int firstQuad, int count)
        {
            Rlgl.EnableVertexArray(array_);
            while (count > 0)
            {
                int start = firstQuad / Reach * Reach;
                int reached = Math.Min(count, start + Reach - firstQuad);
                if (start != start_) StartAt(start);
                Rlgl.DrawVertexArrayElements((firstQuad - start) * 6, reached * 6, null);
                firstQuad += reached;
                count -= reached;
            }
        }

        void StartAt(int quad)
        {
            start_ = quad;
            int offset = quad * 4 * sizeof(UiVertex);
            Rlgl.EnableVertexBufferElement(corners);
            Rlgl.EnableVertexBuffer(vertices_);
            Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(UiVertex), offset);
            Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(UiVertex), offset + 12);
            Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(UiVertex), offset + 20);
            for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
        }

        public override void Free()
        {
            Rlgl.UnloadVertexArray(array_);
            if (vertices_ != 0) Rlgl.UnloadVertexBuffer(vertices_);
        }
    }
}
