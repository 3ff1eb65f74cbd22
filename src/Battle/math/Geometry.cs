using Banners.FP;

namespace Banners;

/// <summary>Distances from a point to a line segment and to an axis-aligned box. Nothing uses it.</summary>
public static class Geometry
{
    public static Number distanceToLine(Vector2 p, Vector2 start, Vector2 end) => Vector2.distance(p, NearestOnLine(p, start, end));
    public static Number sqrDistanceToLine(Vector2 p, Vector2 start, Vector2 end) => Vector2.sqrDistance(p, NearestOnLine(p, start, end));

    // Beside or inside the box only one axis matters, so no square root is needed.
    public static Number distanceToAABB(Vector2 p, Vector2 min, Vector2 max) =>
        OffsetFromBox(p, min, max) is var d && d.x.raw != 0 && d.y.raw != 0 ? d.magnitude : d.x + d.y;

    public static Number sqrDistanceToAABB(Vector2 p, Vector2 min, Vector2 max) => OffsetFromBox(p, min, max).sqrMagnitude;

    static Vector2 NearestOnLine(Vector2 p, Vector2 start, Vector2 end)
    {
        var d = Vector2.dot(p - start, end - start);
        if (d.raw == 0) return start;
        var t = d / Vector2.sqrDistance(end, start);
        return t < Number.N0 ? start : t > Number.N1 ? end : start + t * (end - start);
    }

    /// <summary>How far the point lies outside the box on each axis.</summary>
    static Vector2 OffsetFromBox(Vector2 p, Vector2 min, Vector2 max) => new(DistanceOutside(p.x, min.x, max.x), DistanceOutside(p.y, min.y, max.y));

    static Number DistanceOutside(Number n, Number min, Number max) => n < min ? min - n : n > max ? n - max : Number.N0;
}
