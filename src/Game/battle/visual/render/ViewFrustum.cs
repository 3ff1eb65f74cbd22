/*
 * Takes the side planes from the combined view and projection matrix and tests spheres against
 * them, ignoring near and far.
 */
namespace Banners.MassiveRender;

/// <summary>The four side planes of a camera's frustum, for culling.</summary>
readonly struct ViewFrustum
{
    readonly Plane left_, right_, low_, high_;

    public ViewFrustum(Camera camera)
    {
        // After transposing, each row yields one clip coordinate of a point; w + x is zero on the
        // left edge.
        var m = Matrix4x4.Transpose(camera.ViewMatrix * camera.Projection);
        Vector4 x = new(m.M11, m.M12, m.M13, m.M14), y = new(m.M21, m.M22, m.M23, m.M24), w = new(m.M41, m.M42, m.M43, m.M44);
        left_ = side(w + x);
        right_ = side(w - x);
        low_ = side(w + y);
        high_ = side(w - y);

        // Unit normals make the plane results true distances, which intersects compares with the
        // radius.
        static Plane side(Vector4 p) => Plane.Normalize(new(p));
    }

    public bool intersects(Vector3 at, float radius) =>
        Plane.DotCoordinate(left_, at) > -radius && Plane.DotCoordinate(right_, at) > -radius
        && Plane.DotCoordinate(low_, at) > -radius && Plane.DotCoordinate(high_, at) > -radius;
}
