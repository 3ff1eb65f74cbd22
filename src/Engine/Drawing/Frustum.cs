/*
 * Extracts the clip planes from a view-projection matrix and tests bounding spheres against them;
 * Set must run for each new view before Intersects.
 */
namespace Banners.Engine;

/// <summary>The six planes that bound what a camera sees.</summary>
sealed class Frustum
{
    readonly Plane[] planes_ = new Plane[6];

    public void Set(in Matrix4x4 toClip)
    {
        // Each row now yields one clip coordinate of a point; x between -w and w means that w + x
        // and w - x are not negative.
        var m = Matrix4x4.Transpose(toClip);
        Vector4 x = Row(m.M11, m.M12, m.M13, m.M14), y = Row(m.M21, m.M22, m.M23, m.M24),
            z = Row(m.M31, m.M32, m.M33, m.M34), w = Row(m.M41, m.M42, m.M43, m.M44);
        (planes_[0], planes_[1], planes_[2]) = (Plane(w + x), Plane(w - x), Plane(w + y));
        (planes_[3], planes_[4], planes_[5]) = (Plane(w - y), Plane(w + z), Plane(w - z));

        static Vector4 Row(float a, float b, float c, float d) => new(a, b, c, d);
        // Unit normals make plane distances comparable with a radius.
        static Plane Plane(Vector4 p) => System.Numerics.Plane.Normalize(new(p));
    }

    public bool Intersects(Vector3 center, float radius)
    {
        // A sphere just outside an edge may still pass.
        foreach (ref readonly var plane in planes_.AsSpan())
            if (Vector3.Dot(plane.Normal, center) + plane.D < -radius) return false;
        return true;
    }
}
