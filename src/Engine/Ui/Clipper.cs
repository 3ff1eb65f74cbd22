namespace Banners.Engine;

/// <summary>Clips arbitrarily rotated quads to an axis-aligned rectangle.</summary>
static class Clipper
{
    /// <summary>The most quads that one may become: eight corners, as a fan.</summary>
    public const int MaxQuads = 3;

    /// <summary>Writes what is left of the quad and returns the number of quads written.</summary>
    public static int Clip(ReadOnlySpan<UiVertex> quad, Area clip, Span<UiVertex> to)
    {
        Span<UiVertex> a = stackalloc UiVertex[8], b = stackalloc UiVertex[8];
        quad.CopyTo(a);
        int n = ClipSide(a[..4], b, Axis.X, clip.X, 1);
        n = ClipSide(b[..n], a, Axis.X, clip.Right, -1);
        n = ClipSide(a[..n], b, Axis.Y, clip.Y, 1);
        n = ClipSide(b[..n], a, Axis.Y, clip.Top, -1);
        int quads = 0;
        for (int i = 1; i + 1 < n; i += 2)
        {
            to[quads * 4] = a[0];
            to[quads * 4 + 1] = a[i];
            to[quads * 4 + 2] = a[i + 1];
            to[quads * 4 + 3] = a[Math.Min(i + 2, n - 1)];
            quads++;
        }
        return quads;
    }

    static int ClipSide(ReadOnlySpan<UiVertex> from, Span<UiVertex> to, Axis axis, float edge, float side)
    {
        int n = 0;
        for (int i = 0; i < from.Length; i++)
        {
            var v = from[i];
            var next = from[(i + 1) % from.Length];
            float d = (At(v) - edge) * side, e = (At(next) - edge) * side;
            if (d >= 0) to[n++] = v;
            if (d >= 0 != e >= 0) to[n++] = Lerp(v, next, d / (d - e));
        }
        return n;

        float At(in UiVertex v) => axis is Axis.X ? v.Position.X : v.Position.Y;
    }

    static UiVertex Lerp(in UiVertex a, in UiVertex b, float t) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, t),
        Uv = Vector2.Lerp(a.Uv, b.Uv, t),
        Color = a.Color == b.Color ? a.Color : Colors.Lerp(a.Color, b.Color, t),
    };
}
