/*
 * Describes a rectangle by its low corner and its size, and derives edges, corners and center from
 * these four numbers on each read. Setters differ in what they hold fixed: x, y, position and
 * center move the whole, while the edge setters resize it against the opposite edge. Sizes are not
 * checked, so a negative one is stored as given.
 */
namespace Banners.FP;

/// <summary>An axis-aligned rectangle; low edges are inclusive, high ones exclusive.</summary>
public struct Rect(Number left, Number top, Number width, Number height) : IEquatable<Rect>
{
    Number m_XMin = left;
    Number m_YMin = top;
    Number m_Width = width;
    Number m_Height = height;

    public Rect(Rect source) : this(source.m_XMin, source.m_YMin, source.m_Width, source.m_Height) { }

    public static Rect minMaxRect(Number left, Number top, Number right, Number bottom) => new(left, top, right - left, bottom - top); // Nothing calls it.

    /// <summary>Moves the rectangle; <see cref="xMin"/> moves its edge.</summary>
    public Number x { readonly get => m_XMin; set => m_XMin = value; }
    public Number y { readonly get => m_YMin; set => m_YMin = value; }
    public Number width { readonly get => m_Width; set => m_Width = value; }
    public Number height { readonly get => m_Height; set => m_Height = value; }

    public Vector2 position { readonly get => new(x, y); set => (x, y) = (value.x, value.y); }
    /// <summary>
    /// Resizes from the low corner, which stays put.
    /// </summary>
    public Vector2 size { readonly get => new(width, height); set => (width, height) = (value.x, value.y); }
    public Vector2 min { readonly get => new(xMin, yMin); set => (xMin, yMin) = (value.x, value.y); }
    public Vector2 max { readonly get => new(xMax, yMax); set => (xMax, yMax) = (value.x, value.y); }

    public Vector2 center
    {
        readonly get => new(x + width * Number.N05, y + height * Number.N05);
        // Subtracts the same rounded half that the getter adds, so reading the center back gives
        // exactly the value set.
        set => (x, y) = (value.x - width * Number.N05, value.y - height * Number.N05);
    }

    /// <summary>
    /// The right side is evaluated before either assignment, so xMax is still the old edge. With x
    /// 2 and width 10, setting 5 gives width 7 and leaves xMax at 12.
    /// </summary>
    public Number xMin { readonly get => x; set => (width, x) = (xMax - value, value); }
    public Number yMin { readonly get => y; set => (height, y) = (yMax - value, value); }
    /// <summary>
    /// Keeps x and changes the width; a value below x makes the width negative.
    /// </summary>
    public Number xMax { readonly get => x + width; set => width = value - x; }
    public Number yMax { readonly get => y + height; set => height = value - y; }

    public readonly Number left => xMin;
    public readonly Number right => xMax;
    /// <summary>
    /// Top is the low y edge, so y grows downward in these names.
    /// </summary>
    public readonly Number top => yMin;
    public readonly Number bottom => yMax;

    /// <summary>
    /// A point on an edge shared by two neighbors belongs only to the one whose low edge it is; a
    /// zero width or height contains nothing.
    /// </summary>
    public readonly bool contains(Vector2 point) => point.x >= xMin && point.x < xMax && point.y >= yMin && point.y < yMax;

    public readonly bool Equals(Rect other) => position == other.position && size == other.size;
    public override readonly bool Equals(object? obj) => obj is Rect r && Equals(r);

    public override readonly int GetHashCode() =>
        x.GetHashCode() ^ width.GetHashCode() << 2 ^ y.GetHashCode() >> 2 ^ height.GetHashCode() >> 1;
}
