namespace Banners.Engine;

/// <summary>
/// A convex collision shape that follows its object's transform: rays hit it, triggers detect it, and agents path around it. A trigger is detected but blocks
/// nothing.
/// </summary>
public abstract class Collider : Component
{
    int version_ = -1;
    Matrix4x4 toWorld_;
    (Vector3 Min, Vector3 Max) bounds_;

    public Vector3 Center { get; set => Set(ref field, value); }
    public bool IsTrigger { get; set; }

    /// <summary>The axis-aligned bounding box in world space.</summary>
    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            Refresh();
            return bounds_;
        }
    }

    protected void Set<T>(ref T field, T value)
    {
        field = value;
        version_ = -1;
    }

    internal void Refresh()
    {
        int version = Object.TransformVersion;
        if (version_ == version) return;
        version_ = version;
        toWorld_ = Matrix4x4.CreateTranslation(Center) * Object.ToWorld;
        UpdateShape(toWorld_);
        Vector3 x = Vector3.UnitX, y = Vector3.UnitY, z = Vector3.UnitZ, round = new(Radius);
        bounds_ = (new Vector3(Farthest(-x).X, Farthest(-y).Y, Farthest(-z).Z) - round, new Vector3(Farthest(x).X, Farthest(y).Y, Farthest(z).Z) + round);
    }

    /// <summary>Updates the shape's cached world-space data.</summary>
    private protected abstract void UpdateShape(in Matrix4x4 toWorld);

    /// <summary>Support function: the core's farthest point in a direction. The shape is everything within <see cref="Radius"/> of the core.</summary>
    internal abstract Vector3 Farthest(Vector3 direction);

    private protected abstract float Radius { get; }

    /// <summary>The distance along the ray at which it enters, or none. A ray that begins inside does not enter.</summary>
    internal abstract float? Intersect(in Ray ray);

    protected internal override void Enabled() => World.Physics.Add(this);
    protected internal override void Disabled() => World.Physics.Remove(this);

    /// <summary>Overlap test: looks for a separating plane between the two cores, allowing for their radii.</summary>
    public bool Overlaps(Collider other)
    {
        var (a, b) = (Bounds, other.Bounds);
        if (a.Min.X > b.Max.X || a.Min.Y > b.Max.Y || a.Min.Z > b.Max.Z || b.Min.X > a.Max.X || b.Min.Y > a.Max.Y || b.Min.Z > a.Max.Z) return false;
        float near = Radius + other.Radius;
        var apart = Farthest(Vector3.UnitX) - other.Farthest(-Vector3.UnitX);
        for (int i = 0; i < 48; i++)
        {
            float distance = apart.Length();
            if (distance <= near + 1e-4f) return true;
            var next = Farthest(-apart) - other.Farthest(apart);
            if (Vector3.Dot(apart, next) > near * distance) return false;
            var step = next - apart;
            apart += step * Math.Clamp(-Vector3.Dot(apart, step) / Math.Max(step.LengthSquared(), 1e-12f), 0, 1);
        }
        return true;
    }
}
