namespace Banners.Engine;

/// <summary>
/// The quads of one graphic, in its own space, colours not premultiplied. Images give their corners from the bottom left
/// clockwise, texts from the top left clockwise.
/// </summary>
public sealed class Quads
{
    UiVertex[] vertices_ = [];

    /// <summary>Which texture the quads from <paramref name="First"/> on show; null for plain colour.</summary>
    internal readonly record struct Run(Texture? Texture, int First);

    internal List<Run> Runs { get; } = new(1);

    public int Count { get; private set; }

    public Span<UiVertex> Vertices => vertices_.AsSpan(0, Count * 4);

    public void Clear()
    {
        Count = 0;
        Runs.Clear();
    }

    /// <summary>Adds a quad and returns its four vertices to be filled.</summary>
    public Span<UiVertex> Add(Texture? texture)
    {
        if (Runs.Count == 0 || !ReferenceEquals(Runs[^1].Texture, texture)) Runs.Add(new(texture, Count));
        if (vertices_.Length < (Count + 1) * 4) Array.Resize(ref vertices_, Math.Max(4, vertices_.Length * 2));
        return vertices_.AsSpan(Count++ * 4, 4);
    }

    /// <summary>Adds an axis-aligned quad; <paramref name="uv"/> is the texture region, with y down.</summary>
    public void Add(Texture? texture, Area box, Area uv, uint color)
    {
        var v = Add(texture);
        v[0] = new() { Position = new(box.X, box.Y, 0), Uv = new(uv.X, uv.Top), Color = color };
        v[1] = new() { Position = new(box.X, box.Top, 0), Uv = new(uv.X, uv.Y), Color = color };
        v[2] = new() { Position = new(box.Right, box.Top, 0), Uv = new(uv.Right, uv.Y), Color = color };
        v[3] = new() { Position = new(box.Right, box.Y, 0), Uv = new(uv.Right, uv.Top), Color = color };
    }

    /// <summary>Cuts off all that lies outside.</summary>
    public void Clip(Area keep)
    {
        var old = TakeAll();
        Span<UiVertex> cut = stackalloc UiVertex[Clipper.MaxQuads * 4];
        for (int q = 0; q < old.Count; q++)
        {
            int n = Clipper.Clip(old.Vertices.Slice(q * 4, 4), keep, cut);
            for (int i = 0; i < n; i++) cut.Slice(i * 4, 4).CopyTo(Add(old.TextureAt(q)));
        }
    }

    /// <summary>Puts shifted copies in one colour behind the quads, each keeping its own opacity.</summary>
    public void AddBehind(ReadOnlySpan<Vector2> offsets, Color color)
    {
        var old = TakeAll();
        uint plain = color.Packed & 0xFFFFFF;
        foreach (var offset in offsets)
            for (int q = 0; q < old.Count; q++)
            {
                var to = Add(old.TextureAt(q));
                old.Vertices.Slice(q * 4, 4).CopyTo(to);
                foreach (ref var v in to)
                {
                    v.Position += new Vector3(offset, 0);
                    v.Color = plain | (uint)((v.Color >> 24) * Math.Clamp(color.A, 0, 1)) << 24;
                }
            }
        Add(old);
    }

    internal void Add(Quads others)
    {
        for (int q = 0; q < others.Count; q++) others.Vertices.Slice(q * 4, 4).CopyTo(Add(others.TextureAt(q)));
    }

    Texture? TextureAt(int quad)
    {
        int r = Runs.Count - 1;
        while (Runs[r].First > quad) r--;
        return Runs[r].Texture;
    }

    /// <summary>Moves everything into a buffer of its own.</summary>
    internal Quads TakeAll()
    {
        var all = new Quads { vertices_ = vertices_, Count = Count };
        all.Runs.AddRange(Runs);
        vertices_ = new UiVertex[vertices_.Length];
        Clear();
        return all;
    }
}

/// <summary>A component that changes the quads of the graphic on its object after they were built, in component order.</summary>
public interface IQuadEffect
{
    void Apply(Quads quads);
}
