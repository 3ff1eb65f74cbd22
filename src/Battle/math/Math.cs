/*
 * Provides the battle's roots, trigonometry and interpolation without floating point at call time,
 * so results repeat exactly. Sine, arc sine and small roots are read from tables indexed by raw
 * value; the other angle functions are reduced to those, with cos going through sin, and atan2
 * through atan, asin and sqrt.
 */
namespace Banners.FP;

/// <summary>Fixed-point functions on <see cref="Number"/>, from lookup tables and integer arithmetic alone. Angles are radians.</summary>
public static class Math
{
    /// <summary>
    /// A quarter turn in raw units: 1.5708 * 4096 rounds to 6434. It is also the last index of the
    /// sine table, so the two must change together.
    /// </summary>
    const int QuarterTurn = 6434;

    public static Number PI_H => new(QuarterTurn);
    public static Number PI => new(2 * QuarterTurn);
    public static Number PI2 => new(4 * QuarterTurn);
    /// <summary>
    /// Only two digits of precision: 180 degrees times this is raw 12780, while PI is 12868.
    /// </summary>
    public static Number Deg2Rad => new(71);
    public static Number Rad2Deg => new(234684);

    public static Number clamp(Number n, Number min, Number max) => Number.clamp(n, min, max);
    public static Number clamp01(Number n) => Number.clamp(n, Number.N0, Number.N1);
    public static Number abs(Number n) => n.raw >= 0 ? n : -n;
    public static Number sqr(Number n) => n * n; // Nothing calls it.
    public static Number min(Number a, Number b) => b <= a ? b : a;
    public static Number max(Number a, Number b) => b <= a ? a : b;
    public static Number lerp(Number from, Number to, Number t) => from + (to - from) * clamp01(t);

    /// <summary>Nothing calls it.</summary>
    public static Number inverseLerp(Number from, Number to, Number value)
    {
        if (from < to) return value < from ? Number.N0 : value > to ? Number.N1 : (value - from) / (to - from);
        // A descending range is measured from its low end and flipped: from 10 to 0, the value 2.5
        // gives 1 - 0.25 = 0.75.
        if (from > to) return value < to ? Number.N1 : value > from ? Number.N0 : Number.N1 - (value - to) / (from - to);
        return Number.N0;
    }

    /// <summary>Exact to the last bit up to 100; above it 16 steps of Newton's rule, which fall short for huge numbers.</summary>
    public static Number sqrt(Number n)
    {
        if (n.raw < 0) throw new ArithmeticException("Input Error");
        // One entry per raw value, so no scaling is needed. Zero is answered here and never
        // reaches the division below.
        if (n.raw < MathTables.Sqrt.Length) return new(MathTables.Sqrt[n.raw]);
        // Starts from the average of n and 1, which is not below the root; each step then averages
        // x with n / x.
        long x = n.raw + Number.FRACTION >> 1;
        for (int i = 0; i < 16; i++) x = (new Number(n.raw) / new Number(x)).raw + x >> 1;
        return x < 0 ? throw new ArithmeticException("Overflow") : new(x);
    }

    public static Number sin(Number s)
    {
        // The remainder keeps the sign of s, so negative angles are lifted by a full turn before
        // they can index the table. The table covers one quarter and the others mirror or negate
        // it: raw 9651 (135 degrees) reads entry 12868 - 9651 = 3217, that of 45 degrees.
        long x = s.raw % (4 * QuarterTurn);
        if (x < 0) x += 4 * QuarterTurn;
        return new(x switch
        {
            <= QuarterTurn => MathTables.Sin[x],
            <= 2 * QuarterTurn => MathTables.Sin[2 * QuarterTurn - x],
            <= 3 * QuarterTurn => -MathTables.Sin[x - 2 * QuarterTurn],
            _ => -MathTables.Sin[4 * QuarterTurn - x],
        });
    }

    public static Number cos(Number n) => sin(n + PI_H);

    /// <summary>0 if the cosine is 0.</summary>
    public static Number tan(Number n) => sin(n) / cos(n);

    /// <summary>Arguments beyond 1 count as 1.</summary>
    public static Number asin(Number n)
    {
        // The unsigned comparison also caps the lowest long, whose negation wraps back to itself,
        // at the last entry.
        var angle = new Number(MathTables.ASin[(int)System.Math.Min((ulong)abs(n).raw, (ulong)Number.FRACTION)]);
        return n.raw < 0 ? -angle : angle;
    }

    public static Number acos(Number n) => PI_H - asin(n);

    public static Number atan(Number n) => asin(n / sqrt(n * n + Number.N1));

    public static Number atan2(Number y, Number x)
    {
        if (x.raw == 0) return y.raw == 0 ? Number.N0 : y.raw < 0 ? -PI_H : PI_H;
        var q = y / x;
        // So steep a slope is a quarter turn already, and atan would have to square it beyond the
        // range of a product.
        if (q.raw is > Number.MaxValue_raw_inMultiply or < Number.MinValue_raw_inMultiply) return y.raw < 0 ? -PI_H : PI_H;
        if (x.raw > 0) return atan(q);
        // Left of the origin the quotient loses the quadrant, so y's sign restores it: (y 1, x -1)
        // gives 12868 - 3217 = 9651, and y -1 gives -9651.
        return y.raw < 0 ? atan(abs(q)) - PI : PI - atan(abs(q));
    }
}
