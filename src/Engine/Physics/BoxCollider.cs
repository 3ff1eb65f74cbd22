/*
 * Keeps a box as its middle and three half-edge vectors in world space, from which both the
 * support point and ray hits are computed. UpdateShape derives them from the transform, and
 * Intersect calls Refresh first so that they are current.
 */
namespace Banners.Engine;

public sealed class BoxCollider : Collider
{
    Vector3 middle_, right_, up_, forward_;

    public Vector3 Size { get; set => Set(ref field, value); } = Vector3.One;

    private protected override float Radius => 0;

    private protected override void UpdateShape(in Matrix4x4 toWorld)
    {
        middle_ = toWorld.Translation;
        right_ = new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * Size.X / 2;
        up_ = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * Size.Y / 2;
        forward_ = new Vector3(toWorld.M31, toWorld.M32, toWorld.M33) * Size.Z / 2;
    }

    internal override Vector3 Farthest(Vector3 direction)
    {
        // Taking each half-edge with the sign that points along the direction leads to the
        // farthest corner.
        return middle_ + Towards(right_) + Towards(up_) + Towards(forward_);

        Vector3 Towards(Vector3 half) => Vector3.Dot(half, direction) < 0 ? -half : half;
    }

    internal override float? Intersect(in Ray ray)
    {
        Refresh();
        float enter = float.NegativeInfinity, leave = float.PositiveInfinity;
        var from = middle_ - ray.Origin;
        // Each Cut narrows the stretch of the ray inside the box to one pair of faces. With faces
        // 4 and 6 ahead, enter is 4; a negative enter means the box begins behind the origin.
        return Cut(right_, up_, forward_, ray.Direction) && Cut(up_, forward_, right_, ray.Direction)
            && Cut(forward_, right_, up_, ray.Direction) && enter >= 0 ? enter : null;

        bool Cut(Vector3 half, Vector3 side, Vector3 other, Vector3 direction)
        {
            // A flat box has no usable half-edge here, so the normal comes from the other two.
            var axis = half.LengthSquared() > 1e-12f ? half : Vector3.Cross(side, other);
            axis = Vector3.Normalize(axis);
            float reach = half.Length(), at = Vector3.Dot(axis, from), speed = Vector3.Dot(axis, direction);
            // A ray parallel to the faces never crosses them: it lies between them all the way or
            // misses.
            if (MathF.Abs(speed) < 1e-9f) return MathF.Abs(at) <= reach;
            float a = (at - reach) / speed, b = (at + reach) / speed;
            enter = Math.Max(enter, Math.Min(a, b));
            leave = Math.Min(leave, Math.Max(a, b));
            return enter <= leave;
        }
    }
}
