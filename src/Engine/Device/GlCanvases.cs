/*
 * Draws the quads of UI meshes from vertex buffers on the GPU. Get finds or makes the Buffers of a
 * mesh and fills them when the mesh's version has changed; Draw then draws a range of its quads.
 * The Buffers share one index buffer, since the corner pattern is the same for each quad.
 * Construction already makes OpenGL calls, so the window's context has to exist by then.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>GPU vertex buffers of the canvases; unchanged ones are not uploaded again.</summary>
sealed unsafe class GlCanvases(ConcurrentQueue<GlResource> unused)
{
    /// <summary>The most quads that 16-bit indices can address.</summary>
    const int MaxQuadsPerDraw = 16384;

    readonly uint indexBuffer_ = LoadIndexBuffer();

    static uint LoadIndexBuffer()
    {
        var indices = new ushort[MaxQuadsPerDraw * 6];
        // Quad 1 gets the indices 4, 5, 6, 4, 6, 7. The last quad ends at 16383 * 4 + 3 = 65535,
        // the highest ushort.
        for (int q = 0, i = 0; q < MaxQuadsPerDraw; q++)
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) indices[i++] = (ushort)(q * 4 + corner);
        // A vertex array records the index buffer that is bound while it is active, so loading
        // this one with another array active would change what that array draws.
        Rlgl.DisableVertexArray();
        fixed (ushort* p = indices) return Rlgl.LoadVertexBufferElement(p, indices.Length * sizeof(ushort), false);
    }

    /// <summary>One quad from (0, 0) to (1, 1).</summary>
    public void DrawUnitQuad() => Get(unitQuad_).Draw(0, 1);

    readonly UiMesh unitQuad_ = new()
    {
        Vertices = [new(), new() { Position = new(0, 1, 0) }, new() { Position = new(1, 1, 0) }, new() { Position = new(1, 0, 0) }], QuadCount = 1,
    };

    public Buffers Get(UiMesh mesh)
    {
        if (mesh.GpuResource is not Buffers copy || !copy.IsIn(unused)) mesh.GpuResource = copy = new Buffers(unused, indexBuffer_);
        if (copy.Version != mesh.Version) copy.Fill(mesh);
        return copy;
    }

    public sealed class Buffers(ConcurrentQueue<GlResource> unused, uint corners) : GlResource(unused)
    {
        readonly uint array_ = Rlgl.LoadVertexArray();
        uint vertices_;
        /// <summary>
        /// The first quad the vertex attributes point at; -1 means they have to be set before
        /// drawing.
        /// </summary>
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
                // The vertex array still refers to the old buffer, so the next Draw must set the
                // attributes again.
                start_ = -1;
            }
            fixed (UiVertex* p = mesh.Vertices) Rlgl.UpdateVertexBuffer(vertices_, p, size, 0);
        }

        public void Draw(int firstQuad, int count)
        {
            Rlgl.EnableVertexArray(array_);
            while (count > 0)
            {
                // One draw call stays within a block of 16384 quads. For firstQuad 20000 and count
                // 20000, the first pass starts at block 16384 and draws 12768 quads; the second
                // starts at 32768 and draws the other 7232.
                int start = firstQuad / MaxQuadsPerDraw * MaxQuadsPerDraw;
                int reached = Math.Min(count, start + MaxQuadsPerDraw - firstQuad);
                if (start != start_) StartAt(start);
                Rlgl.DrawVertexArrayElements((firstQuad - start) * 6, reached * 6, null);
                firstQuad += reached;
                count -= reached;
            }
        }

        void StartAt(int quad)
        {
            start_ = quad;
            // The indices count from 0 in each block, so the attributes are moved to the block's
            // first vertex instead. The offsets 12 and 20 must match the layout of UiVertex.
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
            // The index buffer is left alone, because the other canvases draw with it.
            Rlgl.UnloadVertexArray(array_);
            if (vertices_ != 0) Rlgl.UnloadVertexBuffer(vertices_);
        }
    }
}
