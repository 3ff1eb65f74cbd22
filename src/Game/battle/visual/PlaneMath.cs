/*
 * Maps the battle plane's X and Y to the world's X and Z, and adds small helpers for comparing,
 * limiting and randomising vectors. Vectors shorter than about 0.00001 count as zero, which spares
 * callers a check before they normalise.
 */
namespace Banners;

/// <summary>Vector helpers for display code, and conversion between the battle plane and world space.</summary>
static class PlaneMath
{
    public static Vector3 onGround(this Vector2 v) => new(v.X, 0, v.Y);
    public static Vector2 onPlane(this Vector3 v) => new(v.X, v.Z);

    /// <summary>
    /// The squared limit of 1e-10 means a distance of 1e-5, the same limit that normalized uses.
    /// </summary>
    public static bool isSame(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool isSame(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool isZero(this Vector2 v) => v.LengthSquared() < 1e-10f;
    public static bool isZero(this Vector3 v) => v.LengthSquared() < 1e-10f;

    /// <summary>Near-zero vectors become zero.</summary>
    public static Vector2 normalized(this Vector2 v) => v.Length() is > 1e-5f and var length ? v / length : default;
    public static Vector3 normalized(this Vector3 v) => v.Length() is > 1e-5f and var length ? v / length : default;

    /// <summary>
    /// Only a vector that is too long is scaled, so zero never gets divided: (3, 4) limited to 2.5
    /// becomes (1.5, 2).
    /// </summary>
    public static Vector2 clamp(Vector2 v, float length) => v.LengthSquared() > length * length ? v * (length / v.Length()) : v;

    /// <summary>Moves toward a point by at most one step.</summary>
    public static Vector2 towards(Vector2 from, Vector2 to, float step)
    {
        var delta = to - from;
        // Returning the target itself avoids overshooting: from 0 to 3, a step of 5 gives 3 and a
        // step of 1 gives 1.
        return delta.LengthSquared() <= step * step ? to : from + delta.normalized() * step;
    }

    public static Vector2 insideUnitCircle(this Random random)
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        // The root spreads points evenly over the area. Half the radius encloses a quarter of the
        // circle, and a quarter of the random values, those below 0.25, land there.
        return new Vector2(sin, cos) * MathF.Sqrt(random.NextSingle());
    }

    public static float between(this Random random, float min, float max) => min + random.NextSingle() * (max - min);
}
