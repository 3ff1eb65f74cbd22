/*
 * Models a capsule as a core segment, middle_ ± half_, surrounded by radius_. UpdateShape derives
 * these from the transform. Farthest looks at the core alone, because the base class adds the
 * radius itself. Intersect takes the earliest hit among the two end spheres and the side between
 * them.
 */
namespace Banners.Engine;

/// <summary>An upright capsule; a sphere when its height equals its width.</summary>
public sealed class CapsuleCollider : Collider
{
    Vector3 middle_, half_;
    float radius_;

    /// <summary>From the lowest to the highest point.</summary>
    public float Height { get; set => Set(ref field, value); } = 2;
    /// <summary>
    /// Serves as the radius before scaling, so the capsule is twice this wide.
    /// </summary>
    public float Thickness { get; set => Set(ref field, value); } = 0.5f;

    private protected override float Radius => radius_;

    private protected override void UpdateShape(in Matrix4x4 toWorld)
    {
        middle_ = toWorld.Translation;
        var up = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23);
        float scale = Math.Max(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length(), new Vector3(toWorld.M31, toWorld.M32, toWorld.M33).Length());
        radius_ = Thickness * scale;
        // The round ends are part of the height: 2 high with radius 0.5 leaves a core of 0.5 each
        // way. At 0 only a sphere remains.
        float core = Math.Max(0, Height / 2 * up.Length() - radius_);
        half_ = up == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(up) * core;
    }

    internal override Vector3 Farthest(Vector3 direction) => Vector3.Dot(half_, direction) < 0 ? middle_ - half_ : middle_ + half_;

    internal override float? Intersect(in Ray ray)
    {
        Refresh();
        float? nearest = Earlier(IntersectSphere(ray, middle_ - half_), IntersectSphere(ray, middle_ + half_));
        float length = half_.Length();
        if (length < 1e-6f) return nearest;

        var axis = half_ / length;
        // Removing the parts along the axis reduces the side to a circle seen end-on; a hit counts
        // only if it lies between the ends of the core.
        Vector3 from = ray.Origin - middle_, across = ray.Direction - axis * Vector3.Dot(ray.Direction, axis), away = from - axis * Vector3.Dot(from, axis);
        if (SolveQuadratic(across.LengthSquared(), Vector3.Dot(across, away), away.LengthSquared() - radius_ * radius_) is { } t
            && MathF.Abs(Vector3.Dot(from + ray.Direction * t, axis)) <= length) nearest = Earlier(nearest, t);
        return nearest;
    }

    float? IntersectSphere(in Ray ray, Vector3 center)
    {
        var from = ray.Origin - center;
        return SolveQuadratic(1, Vector3.Dot(ray.Direction, from), from.LengthSquared() - radius_ * radius_);
    }

    /// <summary>The first root of a·t² + 2b·t + c, unless it is negative.</summary>
    static float? SolveQuadratic(float a, float b, float c)
    {
        // The halved b saves the usual factors of 4 and 2. A sphere of radius 1 centred 5 ahead
        // gives b = -5 and c = 24, so root is 1 and t is 4.
        float root = b * b - a * c;
        // A tiny a means a ray along the axis, which can't cross the side; the end spheres handle
        // it.
        if (root < 0 || a < 1e-12f) return null;
        float t = (-b - MathF.Sqrt(root)) / a;
        return t >= 0 ? t : null;
    }

    static float? Earlier(float? a, float? b) => a is null ? b : b is null ? a : Math.Min(a.Value, b.Value);
}
