namespace Banners.Engine;

/// <summary>An axis-aligned rectangle with y up: (X, Y) is its bottom left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Area Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X <= Right && p.Y <= Top;

    public bool Contains(Area a) => a.X >= X && a.Y >= Y && a.Right <= Right && a.Top <= Top;

    public bool Overlaps(Area a) => a.X < Right && a.Right > X && a.Y < Top && a.Top > Y;

    /// <summary>The intersection; empty if they don't overlap.</summary>
    public Area Intersect(Area a)
    {
        var (min, max) = (Vector2.Max(Min, a.Min), Vector2.Min(Max, a.Max));
        return Between(min, Vector2.Max(min, max));
    }

    /// <summary>The axis-aligned bounding box after a transformation.</summary>
    public Area Transform(in Matrix4x4 m)
    {
        Vector2 a = Vector2.Transform(Min, m), b = Vector2.Transform(new(X, Top), m), c = Vector2.Transform(Max, m), d = Vector2.Transform(new(Right, Y), m);
        return Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}

/// <summary>Distances kept free at the four sides.</summary>
public readonly record struct Margins(float Left, float Bottom, float Right, float Top)
{
    public Margins(float all) : this(all, all, all, all) { }
    public Margins(float sides, float ends) : this(sides, ends, sides, ends) { }

    public float Along(Axis axis) => axis is Axis.X ? Left + Right : Bottom + Top;
}

public enum Axis { X, Y }

/// <summary>Where something sits in a larger space; the values are column + 3 × row.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Axes
{
    public static float Along(this Vector2 v, Axis axis) => axis is Axis.X ? v.X : v.Y;

    public static Vector2 With(this Vector2 v, Axis axis, float value) => axis is Axis.X ? new(value, v.Y) : new(v.X, value);

    /// <summary>0 at the left or bottom, 1 at the right or top.</summary>
    public static Vector2 Fraction(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
