/*
 * Does plane geometry in Number arithmetic, axis by axis. The length members build on one another:
 * distance and normalized go through magnitude, the root of sqrMagnitude. The operators return new
 * vectors, while normalize overwrites the one it is called on. The conversions to System.Numerics
 * turn the components into floats for the scene.
 */
namespace Banners.FP;

/// <summary>A position or direction on the battlefield's plane; y is the depth, which becomes z in the scene.</summary>
public struct Vector2(Number x, Number y) : IEquatable<Vector2>
{
    public Number x = x;
    public Number y = y;

    public static Vector2 zero => default;
    public static Vector2 one => new(Number.N1, Number.N1);
    public static Vector2 up => new(Number.N0, Number.N1);
    public static Vector2 right => new(Number.N1, Number.N0);

    public readonly Number sqrMagnitude => x * x + y * y;
    public readonly Number magnitude => Math.sqrt(sqrMagnitude);

    public readonly Vector2 normalized
    {
        get
        {
            var length = magnitude;
            // A vector without length has no direction, so zero comes back instead of a quotient.
            // (3, 4) has length 5 and gives (3/5, 4/5), as near as Number can hold them.
            return length.raw <= 0 ? zero : this / length;
        }
    }

    public void normalize() => this = normalized;

    public static Vector2 operator +(Vector2 a, Vector2 b) => new(a.x + b.x, a.y + b.y);
    public static Vector2 operator -(Vector2 a, Vector2 b) => new(a.x - b.x, a.y - b.y);
    public static Vector2 operator -(Vector2 v) => new(-v.x, -v.y);
    public static Vector2 operator *(Vector2 v, Number d) => new(v.x * d, v.y * d);
    public static Vector2 operator *(Number d, Vector2 v) => v * d;

    /// <summary>The zero vector when divided by zero.</summary>
    public static Vector2 operator /(Vector2 v, Number d) => new(v.x / d, v.y / d);

    public static bool operator ==(Vector2 a, Vector2 b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(Vector2 a, Vector2 b) => !(a == b);

    public static implicit operator System.Numerics.Vector2(Vector2 v) => new((float)v.x, (float)v.y);
    public static implicit operator System.Numerics.Vector3(Vector2 v) => new((float)v.x, 0, (float)v.y);

    public static Number dot(Vector2 lhs, Vector2 rhs) => lhs.x * rhs.x + lhs.y * rhs.y;
    public static Number distance(Vector2 a, Vector2 b) => (a - b).magnitude;
    public static Number sqrDistance(Vector2 a, Vector2 b) => (a - b).sqrMagnitude;
    /// <summary>
    /// t is held to 0..1, so the result does not pass either end: from (0, 0) to (10, 20), a t of 2
    /// counts as 1 and gives (10, 20).
    /// </summary>
    public static Vector2 lerp(Vector2 from, Vector2 to, Number t) => from + (to - from) * Math.clamp01(t);
    /// <summary>
    /// Works per axis, so the result can differ from both inputs: (1, 5) and (3, 2) give (1, 2).
    /// </summary>
    public static Vector2 min(Vector2 lhs, Vector2 rhs) => new(Math.min(lhs.x, rhs.x), Math.min(lhs.y, rhs.y));
    public static Vector2 max(Vector2 lhs, Vector2 rhs) => new(Math.max(lhs.x, rhs.x), Math.max(lhs.y, rhs.y));

    /// <summary>Nothing calls it.</summary>
    public static Vector2 clampMagnitude(Vector2 vector, Number maxLength) =>
        vector.sqrMagnitude > maxLength * maxLength ? vector.normalized * maxLength : vector;

    public readonly bool Equals(Vector2 other) => this == other;
    public override readonly bool Equals(object? obj) => obj is Vector2 v && this == v;
    /// <summary>
    /// The shift binds tighter than the XOR, so swapped components usually differ: hashes 1 and 2
    /// give 1 ^ 8 = 9, but 2 and 1 give 2 ^ 4 = 6.
    /// </summary>
    public override readonly int GetHashCode() => x.GetHashCode() ^ y.GetHashCode() << 2;
    public override readonly string ToString() => $"({x}, {y})";
}
