using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// Batches quads into few draw calls. A piece may join an earlier batch of its kind unless it overlaps something drawn since; a coarse grid remembers the last
/// batch that touched each cell.
/// </summary>
sealed class Batcher
{
    const int Columns = 160, Rows = 90;

    readonly record struct Key(Texture? Texture, Material? Material, UiMask? Mask);
    readonly record struct Piece(int Batch, int FirstQuad, int QuadCount);

    readonly List<(Key Key, int Quads)> batches_ = [];
    readonly List<Piece> pieces_ = [];
    readonly int[] grid_ = new int[Columns * Rows];
    UiVertex[] vertices_ = new UiVertex[256];
    Area space_;
    int quads_;

    public void Begin(Area space)
    {
        batches_.Clear();
        pieces_.Clear();
        Array.Fill(grid_, -1);
        space_ = space;
        quads_ = 0;
    }

    /// <summary>Reserves space for quads, to be added by <see cref="Commit"/>.</summary>
    public Span<UiVertex> Reserve(int quads)
    {
        int needed = (quads_ + quads) * 4;
        if (vertices_.Length < needed) Array.Resize(ref vertices_, Math.Max(needed, vertices_.Length * 2));
        return vertices_.AsSpan(quads_ * 4, quads * 4);
    }

    /// <summary>Adds the first of the reserved quads; they must lie within the bounds.</summary>
    public void Commit(int quads, Area bounds, Texture? texture, Material? material, UiMask? mask)
    {
        int x0 = Cell(bounds.X - space_.X, space_.Width, Columns), x1 = Cell(bounds.Right - space_.X, space_.Width, Columns);
        int y0 = Cell(bounds.Y - space_.Y, space_.Height, Rows), y1 = Cell(bounds.Top - space_.Y, space_.Height, Rows);
        int beneath = 0;
        for (int y = y0; y <= y1; y++)
            for (int x = x0; x <= x1; x++) beneath = Math.Max(beneath, grid_[y * Columns + x]);

        var key = new Key(texture, material, mask);
        int batch = beneath;
        while (batch < batches_.Count && batches_[batch].Key != key) batch++;
        if (batch == batches_.Count) batches_.Add((key, 0));
        CollectionsMarshal.AsSpan(batches_)[batch].Quads += quads;

        for (int y = y0; y <= y1; y++) grid_.AsSpan(y * Columns + x0, x1 - x0 + 1).Fill(batch);
        pieces_.Add(new(batch, quads_, quads));
        quads_ += quads;
    }

    static int Cell(float at, float length, int count) => length > 0 ? (int)Math.Clamp(at / length * count, 0, count - 1) : 0;

    /// <summary>Writes the quads in the order of their batches.</summary>
    public void Finish(UiMesh mesh)
    {
        mesh.Batches.Clear();
        int first = 0;
        foreach (var (key, quads) in batches_)
        {
            mesh.Batches.Add(new(key.Texture, key.Material, key.Mask, first, quads));
            first += quads;
        }
        if (mesh.Vertices.Length < first * 4) mesh.Vertices = new UiVertex[Math.Max(first * 4, mesh.Vertices.Length * 2)];
        Span<int> next = batches_.Count <= 256 ? stackalloc int[batches_.Count] : new int[batches_.Count];
        for (int b = 0; b < next.Length; b++) next[b] = mesh.Batches[b].FirstQuad;
        foreach (var p in pieces_)
        {
            vertices_.AsSpan(p.FirstQuad * 4, p.QuadCount * 4).CopyTo(mesh.Vertices.AsSpan(next[p.Batch] * 4));
            next[p.Batch] += p.QuadCount;
        }
        mesh.QuadCount = first;
        mesh.Changed();
    }
}
