/*
 * Pins the fixed-point math functions to exact raw results, where raw 4096 stands for 1.
 * Hand-picked cases cover signs, quadrants, clamping and the edges of the input range. Hashes
 * cover whole input ranges and a long run of mixed operations, so that a difference of one bit on
 * some machine or build fails the test.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Banners.FP;
using M = Banners.FP.Math;

namespace Banners.Tests;

public class MathTests
{
    static Number Raw(long raw) => new(raw);
    static Number N(int n) => Number.fromInt(n);

    /// <summary>
    /// Hashes the values' memory as it lies, so order and element width matter, and keeps the first
    /// 16 hex digits, which are 64 bits.
    /// </summary>
    static string Hash<T>(ReadOnlySpan<T> values) where T : unmanaged => Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes(values)))[..16];

    [Fact]
    public void Lookup_tables_are_identical_on_every_machine()
    {
        // The cast to ushort loses nothing here: the largest result is the root of 100, raw 40960.
        static string Of(int count, Func<int, Number> f) => Hash<ushort>(Enumerable.Range(0, count).Select(i => (ushort)f(i).raw).ToArray());
        // The inputs run over raw 0 to 6434, a quarter turn; the next two lines cover 0 to 1 and 0
        // to 100 in the same way.
        Assert.Equal("208285E3CDBD99E3", Of(6435, i => M.sin(Raw(i))));
        Assert.Equal("C200EE79630E1E40", Of(4097, i => M.asin(Raw(i))));
        Assert.Equal("17F7D436FE78E014", Of(409601, i => M.sqrt(Raw(i))));
    }

    [Fact]
    public void Angles()
    {
        (long expected, Number actual)[] cases =
        [
            (3447, M.sin(N(1))), (-3447, M.sin(N(-1))), (100, M.sin(Raw(77308))), (-4037, M.sin(Raw(20000))),
            (4096, M.cos(N(0))), (2213, M.cos(N(1))), (0, M.cos(M.PI_H)), (-4096, M.cos(M.PI)), (0, M.tan(M.PI_H)),
            (2145, M.asin(Number.N05)), (6434, M.asin(N(2))), (-6434, M.asin(N(-2))), (-6434, M.asin(Number.MinValue)),
            (4289, M.acos(Number.N05)), (0, M.acos(N(2))), (8579, M.acos(-Number.N05)),
            (3217, M.atan(N(1))), (1898, M.atan(Number.N05)), (4534, M.atan(N(2))),
            (3217, M.atan2(N(1), N(1))), (9651, M.atan2(N(1), N(-1))), (-9651, M.atan2(N(-1), N(-1))), (-3217, M.atan2(N(-1), N(1))),
            (12868, M.atan2(N(0), N(-1))), (6434, M.atan2(N(1), N(0))), (-6434, M.atan2(N(-1), N(0))), (0, M.atan2(N(0), N(0))),
            (6434, M.atan2(N(524289), N(1))), (-6434, M.atan2(N(-524289), N(-1))),
        ];
        // Inputs outside -1 to 1 clamp, so asin(2) is 6434, a quarter turn. Raw 77308 is three
        // full turns of 25736 plus 100, hence a sine of 100.
        Assert.All(cases, c => Assert.Equal(c.expected, c.actual.raw));
    }

    [Fact]
    public void Roots()
    {
        (long expected, long n)[] cases =
        [
            (0, 0), (64, 1), (40960, 409600), (40960, 409601), (41164, 101 * 4096), (81920, 400 * 4096), (40960000, 100000000L * 4096),
        ];
        // The raw root is the root of n * 4096, so raw 1 gives 64.
        Assert.All(cases, c => Assert.Equal(c.expected, M.sqrt(Raw(c.n)).raw));
        // Large roots are approximate (the true one is about 31622.78), and this pins the
        // approximation itself.
        Assert.Equal("31638.66", M.sqrt(N(1_000_000_000)).ToString());
        Assert.Equal("Input Error", Assert.Throws<ArithmeticException>(() => M.sqrt(Raw(-1))).Message);
    }

    [Fact]
    public void Interpolation()
    {
        // A descending range works too, and a range of zero length gives 0 instead of dividing by
        // zero.
        Assert.Equal([2048, 2048, 0],
            new[] { M.inverseLerp(N(0), N(10), N(5)), M.inverseLerp(N(10), N(0), N(5)), M.inverseLerp(N(3), N(3), N(3)) }.Select(n => n.raw));
        Assert.Equal(N(10), M.lerp(N(0), N(10), N(2)));
    }

    /// <summary>A checksum of a million mixed operations: Debug, Release and every machine must produce the same one.</summary>
    [Fact]
    public void A_million_operations_give_the_same_bits()
    {
        var results = new long[1_000_000];
        ulong seed = 1;
        for (int i = 0; i < results.Length; i++)
        {
            // The multiplication wraps at 64 bits, which makes the sequence the same everywhere.
            seed = seed * 6364136223846793005 + 1442695040888963407;
            // The arithmetic shifts keep the sign: a gets the top 31 bits, up to about 262144
            // either way, and b the 24 bits below them, up to about 2048.
            Number a = Raw((long)seed >> 33), b = Raw((long)(seed << 31) >> 40);
            results[i] = (i % 10) switch
            {
                0 => a * b, 1 => a / b, 2 => a % b, 3 => M.sqrt(M.abs(a)), 4 => M.sin(a), 5 => M.atan2(a, b), 6 => M.tan(b),
                7 => M.lerp(a, b, M.asin(b)), 8 => M.inverseLerp(a, b, a + b), _ => Number.fromStr(a.ToString()) - (a << 3),
            } is var n ? n.raw : 0;
        }
        Assert.Equal("604BBDFEE9DEF8C3", Hash<long>(results));
    }
}
