/*
 * Plans walking routes over the grid with A* and straightens them. FindPath first tries a direct
 * line with CanWalk, then lets Search link cells through cameFrom_, reads the links back from the
 * end and has SmoothPath drop needless waypoints. Search and CanWalk both move between cells
 * through CanStep, so they obey the same rules. The search buffers belong to the grid, so two
 * searches on it must not run at once.
 */
namespace Banners.Engine;

public sealed partial class NavGrid
{
    readonly PriorityQueue<int, float> open_ = new();
    float[] costs_ = [];
    /// <summary>
    /// A cell's costs_ and cameFrom_ count only while its seen_ equals search_, so a new search
    /// need not clear the arrays.
    /// </summary>
    int[] cameFrom_ = [], seen_ = [];
    int search_;

    /// <summary>
    /// Waypoints of the shortest path, both ends included. For an unreachable goal the path ends as near as possible. Null if the start is not walkable.
    /// </summary>
    public List<Vector3>? FindPath(Vector3 from, Vector3 to)
    {
        if (Nearest(from) is not { } start) return null;
        // With nothing walkable within 5, the raw target stays; CanWalk then fails and Search only
        // steers towards it.
        var goal = Nearest(to, 5) ?? to;
        if (CanWalk(start, goal)) return [start, goal];
        int end = Search(IndexAt(start), IndexAt(goal), goal);
        var cells = new List<Vector3> { end == IndexAt(goal) ? goal : CenterOf(end) };
        // The start cell, marked by -1, is added last, so its centre can be replaced by the exact
        // start before the reversal.
        for (int i = end; cameFrom_[i] >= 0; i = cameFrom_[i]) cells.Add(CenterOf(cameFrom_[i]));
        cells[^1] = start;
        cells.Reverse();
        return SmoothPath(cells);
    }

    int Search(int start, int goal, Vector3 target)
    {
        if (costs_.Length == 0)
        {
            costs_ = new float[heights_.Length];
            cameFrom_ = new int[heights_.Length];
            seen_ = new int[heights_.Length];
        }
        search_++;
        open_.Clear();
        Reach(start, -1, 0);
        int nearest = start;
        float min = float.MaxValue;
        while (open_.TryDequeue(out int i, out float estimate))
        {
            float left = Distance(i);
            // A cell reached again more cheaply is still queued under its old, higher estimate;
            // that entry is skipped here.
            if (estimate > costs_[i] + left + 0.001f) continue;
            if (left < min)
            {
                nearest = i;
                min = left;
            }
            if (i == goal) return goal;
            for (int dz = -1; dz <= 1; dz++)
                for (int dx = -1; dx <= 1; dx++)
                {
                    if (dx == 0 && dz == 0 || !CanStep(i, dx, dz, out int next)) continue;
                    float cost = costs_[i] + (dx != 0 && dz != 0 ? 1.41421356f : 1) * cell_;
                    if (seen_[next] != search_ || cost < costs_[next] - 0.0001f) Reach(next, i, cost);
                }
        }
        return nearest;

        void Reach(int i, int from, float cost)
        {
            (seen_[i], cameFrom_[i], costs_[i]) = (search_, from, cost);
            open_.Enqueue(i, cost + Distance(i));
        }

        float Distance(int i)
        {
            var c = CenterOf(i);
            return MathF.Sqrt((c.X - target.X) * (c.X - target.X) + (c.Z - target.Z) * (c.Z - target.Z));
        }
    }

    /// <summary>Whether the neighbouring cell can be entered; corners are not cut.</summary>
    bool CanStep(int i, int dx, int dz, out int next)
    {
        int x = i % width_, z = i / width_;
        next = Index(x + dx, z + dz);
        return IsStep(i, next) && (dx == 0 || dz == 0 || IsStep(i, Index(x + dx, z)) && IsStep(i, Index(x, z + dz)));
    }

    /// <summary>
    /// IsWalkable must come first: it rejects index -1 before heights_ is read.
    /// </summary>
    bool IsStep(int a, int b) => IsWalkable(b) && MathF.Abs(heights_[a] - heights_[b]) <= MaxStepHeight;

    /// <summary>Whether the straight line between two points is walkable.</summary>
    public bool CanWalk(Vector3 from, Vector3 to)
    {
        int at = IndexAt(from);
        if (!IsWalkable(at) || !IsWalkable(IndexAt(to))) return false;
        float length = new Vector2(to.X - from.X, to.Z - from.Z).Length();
        // Four samples per cell length keep successive samples in the same or touching cells: a
        // length of 3 with cells of 0.5 takes 24. Zero length takes none and counts as walkable.
        int steps = (int)MathF.Ceiling(length / (cell_ * 0.25f));
        for (int s = 1; s <= steps; s++)
        {
            int next = IndexAt(Vector3.Lerp(from, to, s / (float)steps));
            if (next == at) continue;
            if (!IsWalkable(next) || !CanStep(at, Math.Clamp(next % width_ - at % width_, -1, 1), Math.Clamp(next / width_ - at / width_, -1, 1), out _))
                return false;
            at = next;
        }
        return true;
    }

    List<Vector3> SmoothPath(List<Vector3> cells)
    {
        var path = new List<Vector3> { cells[0] };
        for (int i = 0; i < cells.Count - 1;)
        {
            int far = i + 1;
            // Strides double to save tests: from cell 0 it tries 2, 4, 8, and if 8 fails continues
            // singly from 5. Cell i + 1 is accepted untested, so the outer loop always advances.
            for (int step = 1; far + step < cells.Count && CanWalk(cells[i], cells[far + step]); step *= 2) far += step;
            while (far + 1 < cells.Count && CanWalk(cells[i], cells[far + 1])) far++;
            path.Add(cells[far]);
            i = far;
        }
        return path;
    }
}
