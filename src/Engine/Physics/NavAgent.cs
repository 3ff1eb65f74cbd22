/*
 * Walks an object along a path from the navigation grid. Setting Destination only stores a goal,
 * which the next Update turns into a path, starting over at its second point. Each update then
 * picks a speed, moves through as many path points as the step reaches, snaps to the ground and
 * turns. Distances ignore height throughout.
 */
namespace Banners.Engine;

/// <summary>A pathfinding agent: moves its object over the world's <see cref="NavGrid"/>, facing forward, in game time.</summary>
public sealed class NavAgent : Component
{
    List<Vector3> path_ = [];
    int next_;
    float currentSpeed_;
    Vector3? pendingDestination_;

    /// <summary>Speed in metres a second, and acceleration.</summary>
    public float Speed { get; set; } = 3.5f;
    public float Acceleration { get; set; } = 8;

    /// <summary>Degrees a second.</summary>
    public float AngularSpeed { get; set; } = 120;

    /// <summary>The path is computed in the next update; <see cref="IsPathPending"/> is true until then.</summary>
    public Vector3 Destination
    {
        get => pendingDestination_ ?? (path_.Count > 0 ? path_[^1] : Object.Position);
        set => pendingDestination_ = value;
    }

    public bool IsPathPending => pendingDestination_ is not null;

    /// <summary>Remaining path length: exactly 0 on arrival, infinite while the path is being computed.</summary>
    public float RemainingDistance
    {
        get
        {
            if (IsPathPending) return float.PositiveInfinity;
            if (next_ >= path_.Count) return 0;
            float sum = Distance(Object.Position, path_[next_]);
            for (int i = next_; i < path_.Count - 1; i++) sum += Distance(path_[i], path_[i + 1]);
            return sum;
        }
    }

    /// <summary>Stands still where it is.</summary>
    public void Stop()
    {
        pendingDestination_ = null;
        path_.Clear();
        next_ = 0;
        currentSpeed_ = 0;
    }

    protected internal override void Update()
    {
        if (pendingDestination_ is { } goal)
        {
            // Without a grid the path is empty, which counts as having arrived. Stop clears this
            // same list.
            path_ = World.Physics.NavGrid?.FindPath(Object.Position, goal) ?? [];
            pendingDestination_ = null;
            next_ = 1;
        }
        float seconds = World.Clock.Delta;
        // At a standstill of the clock a new path is still computed, but nothing moves.
        if (next_ >= path_.Count || seconds <= 0) return;
        float left = RemainingDistance;
        // The root is the highest speed from which braking at Acceleration still ends at the goal:
        // with 8 and 0.25 m left, 2 m/s.
        currentSpeed_ = Math.Min(Math.Min(currentSpeed_ + Acceleration * seconds, Speed), MathF.Sqrt(2 * Acceleration * left));
        Walk(currentSpeed_ * seconds, seconds);
    }

    void Walk(float step, float seconds)
    {
        var position = Object.Position;
        // Kept from before the loop, so that there is still a direction to face when the step
        // finishes the path.
        var ahead = path_[next_] - position;
        // What is left of the step carries over the corner: 0.5 with a point 0.2 away leaves 0.3
        // for the next leg.
        while (next_ < path_.Count && Distance(position, path_[next_]) is var far && far <= step + 0.0005f)
        {
            step = Math.Max(0, step - far);
            position = path_[next_++];
        }
        if (next_ < path_.Count)
        {
            ahead = path_[next_] - position;
            // The loop ends only at a point farther away than the tolerance, so this doesn't
            // divide by zero. Height changes in proportion to the flat distance.
            position += ahead * (step / Distance(position, path_[next_]));
        }
        else currentSpeed_ = 0;
        Object.Position = World.Physics.NavGrid?.SnapToGround(position) ?? position;
        TurnTo(ahead, AngularSpeed * seconds);
    }

    void TurnTo(Vector3 direction, float max)
    {
        // A direction without a horizontal part gives no heading, so the rotation stays.
        if (direction.X * direction.X + direction.Z * direction.Z < 1e-8f) return;
        float present = Angles.FromRotation(Object.Rotation).Y, wanted = Angles.FromRotation(Angles.Looking(direction)).Y;
        // Only the turn about Y is kept, limited to max: at 120 degrees a second, 6 degrees in
        // 0.05 s.
        Object.Rotation = Angles.ToRotation(new(0, present + Math.Clamp(Angles.Between(present, wanted), -max, max), 0));
    }

    static float Distance(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();
}
