namespace Banners.FP;

/// <summary>
/// Lookup tables for sine, arc sine and square root, computed once. The series use only operations that round alike on every machine, since library sines may
/// differ in the last bit.
/// </summary>
static class MathTables
{
    const double HalfPi = 1.5707963267948966;

    public static readonly ushort[] Sin = Make(6434, i => SinOf(i * HalfPi / 6434));
    public static readonly ushort[] ASin = Make(4096, i => ASinOf(i / 4096.0));
    public static readonly ushort[] Sqrt = Make(409600, i => System.Math.Sqrt(i / 4096.0));

    static ushort[] Make(int last, Func<int, double> function)
    {
        var table = new ushort[last + 1];
        for (int i = 0; i <= last; i++) table[i] = (ushort)Number.fromFloat((float)function(i)).raw;
        return table;
    }

    static double SinOf(double x)
    {
        double sum = 0, term = x;
        for (int i = 1; i < 30; i += 2)
        {
            sum += term;
            term *= -x * x / ((i + 1) * (i + 2));
        }
        return sum;
    }

    static double ASinOf(double x)
    {
        if (x > 0.5) return HalfPi - 2 * ASinOf(System.Math.Sqrt((1 - x) / 2));
        double sum = 0, term = x;
        for (int i = 1; i < 60; i += 2)
        {
            sum += term / i;
            term *= x * x * i / (i + 1);
        }
        return sum;
    }
}
