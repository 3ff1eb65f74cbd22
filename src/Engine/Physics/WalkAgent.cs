namespace Banners.Engine;

/// <summary>A pathfinding agent: moves its object over the world's <see cref="WalkMap"/>, facing forward, in game time.</summary>
public sealed class WalkAgent : Component
{
    List<Vector3> way_ = [];
    int next_;
    float pace_;
    Vector3? wanted_;

    /// <summary>Speed in metres a second, and acceleration.</summary>
    public float Speed { get; set; } = 3.5f;
    public float Acceleration { get; set; } = 8;

    /// <summary>Degrees a second.</summary>
    public float AngularSpeed { get; set; } = 120;

    /// <summary>Where it goes. The way is found with its next update; <see cref="IsComputing"/> until then.</summary>
    public Vector3 Destination
    {
        get => wanted_ ?? (way_.Count > 0 ? way_[^1] : Object.Position);
        set => wanted_ = value;
    }

    public bool IsComputing => wanted_ is not null;

    /// <summary>Remaining path length: exactly 0 on arrival, infinite while the path is being computed.</summary>
    public float RemainingDistance
    {
        get
        {
            if (IsComputing) return float.PositiveInfinity;
            if (next_ >= way_.Count) return 0;
            float sum = Distance(Object.Position, way_[next_]);
            for (int i = next_; i < way_.Count - 1; i++) sum += Distance(way_[i], way_[i + 1]);
            return sum;
        }
    }

    /// <summary>Stands still where it is.</summary>
    public void Stop()
    {
        wanted_ = null;
        way_.Clear();
        (next_, pace_) = (0, 0);
    }

    /// <summary>Teleports the object.</summary>
    public void Place(Vector3 position)
    {
        Stop();
        Object.Position = position;
    }

    protected internal override void Update()
    {
        if (wanted_ is { } goal)
        {
            way_ = World.Physics.WalkMap?.FindWay(Object.Position, goal) ?? [];
            (wanted_, next_) = (null, 1);
        }
        float seconds = World.Clock.Delta;
        if (next_ >= way_.Count || seconds <= 0) return;
        float left = RemainingDistance;
        pace_ = Math.Min(Math.Min(pace_ + Acceleration * seconds, Speed), MathF.Sqrt(2 * Acceleration * left));
        Walk(pace_ * seconds, seconds);
    }

    void Walk(float step, float seconds)
    {
        var position = Object.Position;
        var ahead = way_[next_] - position;
        while (next_ < way_.Count && Distance(position, way_[next_]) is var far && far <= step + 0.0005f)
        {
            step = Math.Max(0, step - far);
            position = way_[next_++];
        }
        if (next_ < way_.Count)
        {
            ahead = way_[next_] - position;
            position += ahead * (step / Distance(position, way_[next_]));
        }
        else pace_ = 0;
        Object.Position = World.Physics.WalkMap?.OnGround(position) ?? position;
        TurnTo(ahead, AngularSpeed * seconds);
    }

    void TurnTo(Vector3 direction, float most)
    {
        if (direction.X * direction.X + direction.Z * direction.Z < 1e-8f) return;
        float present = Angles.FromRotation(Object.Rotation).Y, wanted = Angles.FromRotation(Angles.Looking(direction)).Y;
        Object.Rotation = Angles.ToRotation(new(0, present + Math.Clamp(Angles.Between(present, wanted), -most, most), 0));
    }

    static float Distance(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();
}
