namespace Banners;

/// <summary>A dimming mask that cuts out the rectangles of its active holes.</summary>
public sealed class UIForceGuide_Carve : Graphic
{
    public Rect hole = null!, hole2 = null!;

    Area first_, second_;

    protected override void LateUpdate()
    {
        var (first, second) = (AreaOf(hole), AreaOf(hole2));
        if (first == first_ && second == second_) return;
        first_ = first;
        second_ = second;
        MarkDirty();
    }

    Area AreaOf(Rect rect) => rect.Object.IsActive ? rect.AreaIn(Rect).Intersect(Rect.Area) : default;

    /// <summary>The holes' edges cut the mask into a grid; every cell outside them is drawn.</summary>
    protected override void Build(Quads quads)
    {
        var all = Rect.Area;
        float[] xs = [all.X, first_.X, first_.Right, second_.X, second_.Right, all.Right], ys = [all.Y, first_.Y, first_.Top, second_.Y, second_.Top, all.Top];
        Array.Sort(xs);
        Array.Sort(ys);
        for (int i = 1; i < xs.Length; i++)
            for (int j = 1; j < ys.Length; j++)
            {
                var cell = Area.Between(new(xs[i - 1], ys[j - 1]), new(xs[i], ys[j]));
                if (!cell.IsEmpty && !first_.Contains(cell.Center) && !second_.Contains(cell.Center)) quads.Add(null, cell, default, Color.Packed);
            }
    }
}
