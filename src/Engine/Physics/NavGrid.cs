/*
 * Bakes colliders into a flat array of ground heights and answers point queries on it. Build
 * writes the highest floor found at each cell centre, then sets the cells blocked by obstacles to
 * NaN, the mark that IsWalkable tests. Cell, Index and CenterOf convert between world points, cell
 * coordinates and array indices, with -1 for an index outside the grid. Nearest and SnapToGround
 * build on them to put points on the ground.
 */
namespace Banners.Engine;

/// <summary>The navigation grid: ground heights minus obstacles. Neighbouring cells may differ by a step; anything above head height is ignored.</summary>
public sealed partial class NavGrid
{
    const float MaxStepHeight = 0.45f, HeadHeight = 1.9f;

    readonly Vector3 origin_;
    readonly int width_, depth_;
    readonly float cell_;

    /// <summary>The ground height of each cell; NaN where it is not walkable.</summary>
    readonly float[] heights_;

    NavGrid(Vector3 min, Vector3 max, float cell)
    {
        origin_ = min;
        cell_ = cell;
        // At least one cell, so that empty bounds still give a valid grid, with nothing walkable
        // in it.
        width_ = Math.Max(1, (int)MathF.Ceiling((max.X - min.X) / cell));
        depth_ = Math.Max(1, (int)MathF.Ceiling((max.Z - min.Z) / cell));
        heights_ = new float[width_ * depth_];
        Array.Fill(heights_, float.NaN);
    }

    /// <summary>Bakes the grid from the colliders on the ground layers, minus those on the obstacle layers and a margin around them.</summary>
    public static NavGrid Build(Physics physics, int ground, int obstacles, float margin = 0.3f, float cell = 0.5f)
    {
        var floors = physics.Colliders.Where(c => !c.IsTrigger && (ground >> c.Object.Layer & 1) != 0).ToList();
        if (floors.Count == 0)
        {
            Log.Warning("There is no ground to walk on.");
            return new NavGrid(default, default, cell);
        }
        var min = floors.Select(c => c.Bounds.Min).Aggregate(Vector3.Min);
        var max = floors.Select(c => c.Bounds.Max).Aggregate(Vector3.Max);
        var map = new NavGrid(min, max, cell);
        // The negated comparison is also true against NaN, so the first floor fills an empty cell
        // and a lower one never replaces it.
        foreach (var floor in floors)
            foreach (int i in map.CellsOf(floor))
                if (Column(floor, map.CenterOf(i)) is { } column && !(column.Top < map.heights_[i])) map.heights_[i] = column.Top;
        // Cells are erased only after all obstacles are tested: Occupies compares with heights_,
        // finds nothing over NaN, and would lose the margin of later obstacles.
        var blocked = new HashSet<int>();
        foreach (var obstacle in physics.Colliders)
            if (!obstacle.IsTrigger && (obstacles >> obstacle.Object.Layer & 1) != 0 && !floors.Contains(obstacle)) map.Block(obstacle, margin, blocked);
        foreach (int i in blocked) map.heights_[i] = float.NaN;
        return map;
    }

    void Block(Collider obstacle, float margin, HashSet<int> blocked)
    {
        // A margin of 0.3 with cells of 0.5 gives ceil(0.6 - 0.5) = 1. The circle test then admits
        // sums up to 2, so all eight neighbours are blocked too.
        int reach = (int)MathF.Ceiling(margin / cell_ - 0.5f);
        foreach (int i in CellsOf(obstacle))
        {
            if (!Occupies(obstacle, i)) continue;
            for (int z = -reach; z <= reach; z++)
                for (int x = -reach; x <= reach; x++)
                    if (x * x + z * z <= reach * reach + 1 && Index(i % width_ + x, i / width_ + z) is >= 0 and int near) blocked.Add(near);
        }
    }

    /// <summary>Looks at nine points of the cell, so that thin walls are not missed.</summary>
    bool Occupies(Collider obstacle, int i)
    {
        float ground = heights_[i];
        for (int k = 0; k < 9; k++)
        {
            var at = CenterOf(i) + new Vector3(k % 3 - 1, 0, k / 3 - 1) * cell_ / 3;
            // Over ground at 0, a kerb with its top at 0.4 or a beam starting at 2 leaves the cell
            // free. Where there is no ground, NaN makes both comparisons false.
            if (Column(obstacle, at) is { } column && column.Top > ground + MaxStepHeight && column.Bottom < ground + HeadHeight) return true;
        }
        return false;
    }

    /// <summary>The vertical extent of a collider above a point of the map.</summary>
    static (float Bottom, float Top)? Column(Collider solid, Vector3 at)
    {
        var (min, max) = solid.Bounds;
        // Both rays start 1 outside the bounds. For a box from 0 to 2, the upper one starts at 3
        // and travels 1, so the top is 3 - 1 = 2.
        var fromAbove = solid.Intersect(new(at with { Y = max.Y + 1 }, -Vector3.UnitY));
        var fromBelow = solid.Intersect(new(at with { Y = min.Y - 1 }, Vector3.UnitY));
        return fromAbove is { } down && fromBelow is { } up ? (min.Y - 1 + up, max.Y + 1 - down) : null;
    }

    /// <summary>
    /// Goes by the bounding box, clipped to the grid, so it can include cells that the shape itself
    /// misses; the callers test each one.
    /// </summary>
    IEnumerable<int> CellsOf(Collider collider)
    {
        var (min, max) = collider.Bounds;
        var (left, back) = Cell(min);
        var (right, front) = Cell(max);
        for (int z = Math.Max(back, 0); z <= Math.Min(front, depth_ - 1); z++)
            for (int x = Math.Max(left, 0); x <= Math.Min(right, width_ - 1); x++) yield return z * width_ + x;
    }

    (int X, int Z) Cell(Vector3 point) => ((int)MathF.Floor((point.X - origin_.X) / cell_), (int)MathF.Floor((point.Z - origin_.Z) / cell_));

    /// <summary>
    /// Stored row by row: in a grid 10 wide, (3, 2) is 23. Without the range check, x = 10 would
    /// land in the next row.
    /// </summary>
    int Index(int x, int z) => x < 0 || z < 0 || x >= width_ || z >= depth_ ? -1 : z * width_ + x;

    int IndexAt(Vector3 point) => Cell(point) is var (x, z) ? Index(x, z) : -1;

    Vector3 CenterOf(int i) => new(origin_.X + (i % width_ + 0.5f) * cell_, heights_[i], origin_.Z + (i / width_ + 0.5f) * cell_);

    bool IsWalkable(int i) => i >= 0 && !float.IsNaN(heights_[i]);

    /// <summary>The nearest walkable point within a distance, at ground height.</summary>
    public Vector3? Nearest(Vector3 point, float distance = 1)
    {
        if (IsWalkable(IndexAt(point))) return SnapToGround(point);
        var (x, z) = Cell(point);
        int reach = (int)MathF.Ceiling(distance / cell_);
        Vector3? best = null;
        float min = distance * distance;
        for (int dz = -reach; dz <= reach; dz++)
            for (int dx = -reach; dx <= reach; dx++)
            {
                int i = Index(x + dx, z + dz);
                if (!IsWalkable(i)) continue;
                var center = CenterOf(i);
                // Slightly less than half a cell keeps the result off the border, where rounding
                // could place it in the neighbouring cell.
                float half = cell_ * 0.49f;
                var near = new Vector3(Math.Clamp(point.X, center.X - half, center.X + half), center.Y, Math.Clamp(point.Z, center.Z - half, center.Z + half));
                float away = (near.X - point.X) * (near.X - point.X) + (near.Z - point.Z) * (near.Z - point.Z);
                if (away <= min)
                {
                    best = near;
                    min = away;
                }
            }
        return best;
    }

    /// <summary>Snaps a point to the ground, interpolating the height between cells.</summary>
    public Vector3 SnapToGround(Vector3 point)
    {
        int own = IndexAt(point);
        if (!IsWalkable(own)) return point;
        // Measured between cell centres: with origin 0 and cells of 0.5, X = 0.85 gives 1.2, so
        // column 1 weighs 0.8 and column 2 weighs 0.2.
        float x = (point.X - origin_.X) / cell_ - 0.5f, z = (point.Z - origin_.Z) / cell_ - 0.5f;
        int left = (int)MathF.Floor(x), back = (int)MathF.Floor(z);
        float near = float.Lerp(Height(left, back), Height(left + 1, back), x - left);
        float far = float.Lerp(Height(left, back + 1), Height(left + 1, back + 1), x - left);
        return point with { Y = float.Lerp(near, far, z - back) };

        // The height of the point's own cell replaces that of neighbours that are outside, not
        // walkable or more than 0.9 higher or lower, so NaN cannot enter the blend and ledges do
        // not bend it.
        float Height(int cx, int cz) =>
            Index(cx, cz) is var i && IsWalkable(i) && MathF.Abs(heights_[i] - heights_[own]) <= MaxStepHeight * 2 ? heights_[i] : heights_[own];
    }
}
