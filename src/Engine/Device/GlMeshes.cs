/*
 * Draws meshes with instancing. SetInstances uploads the instances of a list into the next buffer
 * of a ring, and the following Draw calls take ranges from it, so it must come before them. Draw
 * keeps a mesh's Buffers in its GpuResource and refills them when the version has changed. Meshes
 * with up to 65536 vertices are drawn with 16-bit indices, larger ones as plain vertex lists.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>GPU buffers of meshes, and the instance buffer.</summary>
sealed unsafe class GlMeshes(ConcurrentQueue<GlResource> unused)
{
    /// <summary>
    /// Attributes 0 to 4 belong to the vertex, 5 to 9 to the instance.
    /// </summary>
    const int FirstInstanceAttribute = 5, InstanceBufferCount = 3;

    /// <summary>A ring of instance buffers, so that the GPU need not finish one draw call before the next is prepared.</summary>
    readonly (uint Id, int Capacity)[] instanceBuffers_ = new (uint, int)[InstanceBufferCount];
    int currentBuffer_;

    public void SetInstances(ReadOnlySpan<Instance> instances)
    {
        currentBuffer_ = (currentBuffer_ + 1) % InstanceBufferCount;
        ref var place = ref instanceBuffers_[currentBuffer_];
        int size = instances.Length * sizeof(Instance);
        if (size > place.Capacity)
        {
            if (place.Id != 0) Rlgl.UnloadVertexBuffer(place.Id);
            // At least doubles, so that a slowly growing scene doesn't need a new buffer each
            // time.
            place.Capacity = Math.Max(size, place.Capacity * 2);
            place.Id = Rlgl.LoadVertexBuffer(null, place.Capacity, true);
        }
        fixed (Instance* p = instances) Rlgl.UpdateVertexBuffer(place.Id, p, size, 0);
    }

    public void Draw(Mesh mesh, int firstInstance, int count)
    {
        if (mesh.GpuResource is not Buffers copy || !copy.IsIn(unused)) mesh.GpuResource = copy = new Buffers(unused);
        // Either branch leaves the mesh's vertex array bound, and the instance attributes below
        // are recorded in it.
        if (copy.Version != mesh.Version) copy.Fill(mesh);
        else copy.Use();
        if (copy.IndexCount == 0) return;
        Rlgl.EnableVertexBuffer(instanceBuffers_[currentBuffer_].Id);
        // The start of the range goes into the attribute offsets, since the draw call has no
        // parameter for it: for firstInstance 10, attribute 6 starts at 10 * sizeof(Instance) +
        // 16. Fill enables five instance attributes, so an Instance can have at most five
        // Vector4s.
        for (int i = 0; i < sizeof(Instance) / sizeof(Vector4); i++)
            Rlgl.SetVertexAttribute((uint)(FirstInstanceAttribute + i), 4, Rlgl.FLOAT, false, sizeof(Instance),
                firstInstance * sizeof(Instance) + i * sizeof(Vector4));
        copy.Draw(count);
    }

    sealed class Buffers(ConcurrentQueue<GlResource> unused) : GlResource(unused)
    {
        readonly uint array_ = Rlgl.LoadVertexArray();
        uint vertices_, indices_;
        /// <summary>
        /// The vertex capacity is in bytes, the index capacity in indices. The triangle version
        /// lets a mesh that only moves its vertices skip the upload of its indices.
        /// </summary>
        int vertexCapacity_, indexCapacity_, triangleVersion_;
        /// <summary>
        /// Both arrays are kept between fills, so that a mesh that changes often doesn't allocate
        /// them each time.
        /// </summary>
        ushort[] shortIndices_ = [];
        Vertex[] unindexed_ = [];

        public int IndexCount { get; private set; }

        public void Use() => Rlgl.EnableVertexArray(array_);

        public void Fill(Mesh mesh)
        {
            Use();
            // Must be read before the next line overwrites the version.
            bool isNew = Version == 0;
            Version = mesh.Version;
            IndexCount = Math.Min(mesh.IndexCount, mesh.Triangles.Length);
            // 65536 vertices still fit, as their last index is 65535.
            if (mesh.VertexCount > ushort.MaxValue + 1) FillUnindexed(mesh);
            else
            {
                FillVertices(mesh.Vertices, mesh.VertexCount);
                if (triangleVersion_ != mesh.TriangleVersion) FillIndices(mesh);
                triangleVersion_ = mesh.TriangleVersion;
            }
            if (!isNew) return;
            for (uint i = 0; i < FirstInstanceAttribute + 5; i++)
            {
                Rlgl.EnableVertexAttribute(i);
                // Divisor 1 advances these attributes once per instance instead of once per
                // vertex.
                if (i >= FirstInstanceAttribute) Rlgl.SetVertexAttributeDivisor(i, 1);
            }
        }

        void FillVertices(Vertex[] vertices, int count)
        {
            int size = count * sizeof(Vertex);
            if (size > vertexCapacity_)
            {
                if (vertices_ != 0) Rlgl.UnloadVertexBuffer(vertices_);
                vertexCapacity_ = size;
                vertices_ = Rlgl.LoadVertexBuffer(null, size, true);
                // The vertex array refers to the buffer that is bound now, so the attributes are
                // set again for each new buffer, but not when an old one is just refilled. The
                // offsets must match the layout of Vertex: 12 bytes, 12, 4, 8, then the last three
                // floats.
                Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
                Rlgl.SetVertexAttribute(1, 3, Rlgl.FLOAT, false, sizeof(Vertex), 12);
                Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 24);
                Rlgl.SetVertexAttribute(3, 2, Rlgl.FLOAT, false, sizeof(Vertex), 28);
                Rlgl.SetVertexAttribute(4, 3, Rlgl.FLOAT, false, sizeof(Vertex), 36);
            }
            fixed (Vertex* p = vertices) Rlgl.UpdateVertexBuffer(vertices_, p, size, 0);
        }

        void FillIndices(Mesh mesh)
        {
            // Takes the whole array, not just IndexCount, so the count can change without a new
            // upload.
            int count = mesh.Triangles.Length;
            if (shortIndices_.Length < count) shortIndices_ = new ushort[count];
            for (int i = 0; i < count; i++) shortIndices_[i] = (ushort)mesh.Triangles[i];
            fixed (ushort* p = shortIndices_)
            {
                if (count > indexCapacity_)
                {
                    if (indices_ != 0) Rlgl.UnloadVertexBuffer(indices_);
                    indexCapacity_ = count;
                    indices_ = Rlgl.LoadVertexBufferElement(p, count * sizeof(ushort), true);
                }
                else Rlgl.UpdateVertexBufferElements(indices_, p, count * sizeof(ushort), 0);
            }
        }

        /// <summary>Indices have 16 bits: a mesh with more vertices is uploaded unindexed.</summary>
        void FillUnindexed(Mesh mesh)
        {
            if (indices_ != 0) Rlgl.UnloadVertexBuffer(indices_);
            // Draw chooses its call by this being 0. The cleared triangle version makes the mesh
            // upload its indices again if it later becomes small enough for them.
            indices_ = 0;
            indexCapacity_ = 0;
            triangleVersion_ = 0;
            if (unindexed_.Length < IndexCount) unindexed_ = new Vertex[IndexCount];
            // Repeats shared vertices: the triangles 0, 1, 2 and 0, 2, 3 become six vertices,
            // drawn in this order.
            for (int i = 0; i < IndexCount; i++) unindexed_[i] = mesh.Vertices[mesh.Triangles[i]];
            FillVertices(unindexed_, IndexCount);
        }

        public void Draw(int instances)
        {
            if (indices_ != 0) Rlgl.DrawVertexArrayElementsInstanced(0, IndexCount, null, instances);
            else Rlgl.DrawVertexArrayInstanced(0, IndexCount, instances);
        }

        public override void Free()
        {
            Rlgl.UnloadVertexArray(array_);
            if (vertices_ != 0) Rlgl.UnloadVertexBuffer(vertices_);
            if (indices_ != 0) Rlgl.UnloadVertexBuffer(indices_);
        }
    }
}
