/*
 * Turns the objects of a canvas into batched quads in canvas space and a list of hit targets in
 * draw order. Paint walks the tree depth first, a parent before its children, and hands the scope
 * down by value, so that siblings don't affect each other. Draw writes a graphic's transformed
 * quads into space reserved from the batcher and commits only what is left after clipping. The
 * batcher, the matrix and the targets are reset by each Paint.
 */
namespace Banners.Engine;

/// <summary>Walks a canvas in draw order, writes its quads and records the hit targets.</summary>
sealed class Painter(Canvas canvas)
{
    /// <summary>A hit target, and the clip area outside which it can't be hit.</summary>
    public readonly record struct Target(Graphic Graphic, Area Reach);

    static readonly Area noClip_ = new(-1e9f, -1e9f, 2e9f, 2e9f);

    /// <summary>The state inherited from parent objects.</summary>
    record struct Scope(float Alpha, bool BlocksTouches, Area Clip, UiMask? Shape);

    readonly Batcher batcher_ = new();
    Matrix4x4 toCanvas_;

    public List<Target> Targets { get; } = [];

    public void Paint(UiMesh mesh)
    {
        Targets.Clear();
        batcher_.Begin(canvas.Rect.Area);
        // Needed before InheritedScope, because masks above the canvas are converted with this
        // matrix too.
        Matrix4x4.Invert(canvas.Object.ToWorld, out toCanvas_);
        Walk(canvas.Object, InheritedScope(canvas.Object.Parent));
        batcher_.Finish(mesh);
    }

    /// <summary>The state that a nested canvas inherits from its parents.</summary>
    Scope InheritedScope(SceneObject? o)
    {
        if (o == null) return new(1, true, noClip_, null);
        // Recursing first applies the outermost object first, so a group that ignores outer groups
        // resets only what lies above it.
        var scope = InheritedScope(o.Parent);
        if (o.Rect is not { } rect) return scope;
        Group(rect, ref scope);
        Mask(rect, ref scope);
        return scope;
    }

    void Walk(SceneObject o, Scope scope)
    {
        if (o.Rect is not { } rect || rect.OwnCanvas is { } own && !ReferenceEquals(own, canvas)) return;
        Group(rect, ref scope);
        if (rect.Graphic is { } graphic) Draw(graphic, graphic.IsMaskable ? scope : scope with { Clip = noClip_, Shape = null });
        // Comes after Draw, so a mask cuts its descendants but not the graphic on its own object.
        // The group comes before, so it does fade that graphic.
        Mask(rect, ref scope);
        var children = o.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].IsActive) Walk(children[i], scope);
    }

    static void Group(Rect rect, ref Scope scope)
    {
        if (rect.Group is not { } group) return;
        if (group.IgnoresOuterGroups)
        {
            scope.Alpha = 1;
            scope.BlocksTouches = true;
        }
        scope.Alpha *= Math.Clamp(group.Alpha, 0, 1);
        scope.BlocksTouches &= group.BlocksTouches;
    }

    void Mask(Rect rect, ref Scope scope)
    {
        if (rect.Mask is not { } mask) return;
        var box = rect.Area.Transform(rect.Object.ToWorld * toCanvas_);
        scope.Clip = scope.Clip.Intersect(box);
        // The innermost shape replaces an outer one, while clip areas intersect. A mask without a
        // shape keeps the outer shape.
        scope.Shape = mask.ToDevice(box) ?? scope.Shape;
    }

    void Draw(Graphic graphic, in Scope scope)
    {
        if (scope.Clip.IsEmpty) return;
        var m = graphic.Object.ToWorld * toCanvas_;
        var reach = graphic.Rect.Area.Transform(m);
        // Recorded before the alpha test, because a fully transparent graphic still catches
        // touches.
        if (scope.BlocksTouches && graphic.IsHitTarget) Targets.Add(new(graphic, reach.Intersect(scope.Clip)));
        if (scope.Alpha <= 0 || graphic.StaysInside && !reach.Overlaps(scope.Clip)) return;

        var quads = graphic.GetQuads(canvas.PixelsPerUnit);
        var material = graphic.Material ?? (graphic.IsGrey ? canvas.Grey : null);
        bool isSnapped = graphic.IsSnapped && canvas.IsFlat && m is { M11: 1, M22: 1, M12: 0 };
        for (int r = 0; r < quads.Runs.Count; r++)
        {
            var (texture, first) = quads.Runs[r];
            // A run ends where the next begins, the last at the total: runs starting at 0 and 3
            // among 5 quads cover vertices 0 to 11 and 12 to 19.
            int end = r + 1 < quads.Runs.Count ? quads.Runs[r + 1].First : quads.Count;
            var from = quads.Vertices[(first * 4)..(end * 4)];
            var to = batcher_.Reserve(end - first);
            var bounds = Transform(from, to, m, graphic.Tint with { A = graphic.Tint.A * scope.Alpha });
            if (isSnapped) Snap(to);
            int count = end - first;
            if (!scope.Clip.Overlaps(bounds)) continue;
            if (!scope.Clip.Contains(bounds))
            {
                count = Clip(count, scope.Clip);
                bounds = bounds.Intersect(scope.Clip);
            }
            if (count > 0) batcher_.Commit(count, bounds, texture, material, scope.Shape);
        }
    }

    static Area Transform(ReadOnlySpan<UiVertex> from, Span<UiVertex> to, in Matrix4x4 m, Color tint)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        uint plain = 0, done = 0;
        for (int i = 0; i < from.Length; i++)
        {
            ref readonly var v = ref from[i];
            var p = Vector3.Transform(v.Position, m);
            // Premultiplies only when the colour differs from the previous vertex's. The starting
            // pair maps colour 0 to 0.
            if (v.Color != plain)
            {
                plain = v.Color;
                done = Colors.Premultiply(v.Color, tint);
            }
            to[i] = new() { Position = p, Uv = v.Uv, Color = done };
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        return from.IsEmpty ? default : Area.Between(new(min.X, min.Y), new(max.X, max.Y));
    }

    /// <summary>Snaps each quad to the pixel grid, so that texels match screen pixels.</summary>
    void Snap(Span<UiVertex> quads)
    {
        float scale = canvas.PixelsPerUnit;
        var origin = canvas.Object.Position;
        for (int i = 0; i < quads.Length; i += 4)
        {
            float x = quads[i].Position.X * scale + origin.X, y = quads[i].Position.Y * scale + origin.Y;
            // The first corner's shift moves all four, which keeps the quad's size: a corner at
            // pixel 10.3 moves by -0.3 pixels, or -0.15 units at a scale of 2.
            var shift = new Vector3(MathF.Round(x) - x, MathF.Round(y) - y, 0) / scale;
            for (int j = i; j < i + 4; j++) quads[j].Position += shift;
        }
    }

    /// <summary>Cuts the reserved quads off at the clip and returns how many there are now.</summary>
    int Clip(int count, Area clip)
    {
        // Reserving again before a commit returns the quads that Draw has just written. They are
        // copied because one quad can become several, and the output could otherwise overwrite
        // input not yet read.
        var whole = batcher_.Reserve(count).ToArray();
        var to = batcher_.Reserve(count * Clipper.MaxQuads);
        int cut = 0;
        // Pieces are packed without gaps: if three quads yield 1, 0 and 2 pieces, they are written
        // from vertices 0, 4 and 4, and 3 is returned.
        for (int i = 0; i < count; i++) cut += Clipper.Clip(whole.AsSpan(i * 4, 4), clip, to[(cut * 4)..]);
        return cut;
    }
}
