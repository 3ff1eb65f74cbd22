/*
 * Fixes the arithmetic and the conversions of the fixed-point number, whose raw long holds 4096
 * for 1. The cases concentrate on what a change could silently alter: the direction of rounding,
 * overflow, zero divisors and the text form. Battle results depend on these raw values, so
 * expectations are mostly given as raw integers.
 */
using System.Xml.Serialization;
using Banners.FP;

namespace Banners.Tests;

public class NumberTests
{
    static Number Raw(long raw) => new(raw);

    /// <summary>
    /// The product is shifted right by 12 bits, which rounds toward negative infinity: 410 * 410
    /// gives 41.04 and becomes 41, while -41.04 becomes -42.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, -1)]
    [InlineData(1, 1, 0)]
    [InlineData(410, 410, 41)]
    [InlineData(-410, 410, -42)]
    [InlineData(6144, 10240, 15360)]
    public void Products_round_down(long a, long b, long product) => Assert.Equal(product, (Raw(a) * Raw(b)).raw);

    /// <summary>
    /// The dividend is shifted left by 12 bits before dividing, so 1L &lt;&lt; 51 becomes
    /// long.MinValue, and dividing that by -1 must wrap instead of throwing. A zero divisor gives 0
    /// for both results.
    /// </summary>
    [Theory]
    [InlineData(4096, 12288, 1365, 4096)]
    [InlineData(-4096, 12288, -1365, -4096)]
    [InlineData(8192, 12288, 2730, 8192)]
    [InlineData(-22528, 8192, -11264, -6144)]
    [InlineData(long.MinValue, -1, 0, 0)]
    [InlineData(1L << 51, -1, long.MinValue, 0)]
    [InlineData(5, 0, 0, 0)]
    public void Quotients_round_toward_zero_and_no_divisor_fails(long a, long b, long quotient, long remainder)
    {
        Assert.Equal(quotient, (Raw(a) / Raw(b)).raw);
        Assert.Equal(remainder, (Raw(a) % Raw(b)).raw);
    }

    [Fact]
    public void Other_operations_wrap_on_overflow()
    {
        Assert.Equal(Number.MinValue, -Number.MinValue);
        Assert.True(Number.MaxValue + Number.N1 < Number.N0);
        // C# uses only the low six bits of the count when shifting a long, so 64 shifts by
        // nothing.
        Assert.Equal(Number.N5, Number.N5 << 64);
        Assert.Equal((0, -1), ((Number.N5 >> 63).raw, (-Number.N5 >> 63).raw));
        // With the bounds reversed, the lower one is tested first: 5 is below 10 and becomes 10,
        // and 20 is above 0 and becomes 0.
        Assert.Equal((10, 0), ((int)Number.clamp(Number.N5, Number.N10, Number.N0), (int)Number.clamp(Number.fromInt(20), Number.N10, Number.N0)));
        // Conversion to int rounds down, so -2.75 becomes -3.
        Assert.Equal((-1, 0, -3), ((int)Raw(-1), (int)Raw(4095), (int)Raw(-11264)));
    }

    [Fact]
    public void Products_that_may_overflow_are_logged()
    {
        var client = new Client();
        var lines = new List<string>();
        client.Log.Written += (text, _, _) => lines.Add(text);
        // The multiplication has no reference to a client, so its log line reaches this one only
        // while the scope is open.
        using var scope = client.Enter();
        Assert.Equal(1L << 31, (Raw(1L << 31) * Number.N1).raw);
        Assert.Empty(lines);
        // The line is only a warning: the product is still returned, and a large right operand is
        // noticed like a large left one.
        Assert.Equal((1L << 31) + 1, (Number.N1 * Raw((1L << 31) + 1)).raw);
        Assert.Equal("The raw is too big:2147483649", Assert.Single(lines));
    }

    /// <summary>
    /// Ties go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 410)]
    [InlineData(0.3f, 1229)]
    [InlineData(0.0001f, 0)]
    [InlineData(57.295776f, 234684)]
    [InlineData(2.5f / 4096, 2)]
    [InlineData(3.5f / 4096, 4)]
    [InlineData(-2.5f / 4096, -2)]
    public void Floats_become_the_nearest_number(float f, long raw) => Assert.Equal(raw, Number.fromFloat(f).raw);

    /// <summary>
    /// Trailing zeros are dropped, and from 1E+07 the exponent form is used. A half in the eighth
    /// digit rounds up: 0.00048828125 ends in 3.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(1, "0.0002441406")]
    [InlineData(2, "0.0004882813")]
    [InlineData(410, "0.1000977")]
    [InlineData(-2048, "-0.5")]
    [InlineData(6144, "1.5")]
    [InlineData(1365, "0.333252")]
    [InlineData(40960000, "10000")]
    [InlineData(4096L * 1234567 + 2048, "1234568")]
    [InlineData(4096L * 9999999 + 4095, "1E+07")]
    [InlineData(-4096L * 12345678, "-1.234568E+07")]
    [InlineData(long.MaxValue, "2.2518E+15")]
    [InlineData(long.MinValue, "-2.2518E+15")]
    public void Text_has_seven_digits(long raw, string text) => Assert.Equal(text, Raw(raw).ToString());

    [Fact]
    public void Text_is_read_as_a_32_bit_float()
    {
        Assert.Equal(410, Number.fromStr("0.1").raw);
        // Floats of this size are 0.125 apart, so .891 is read as .875.
        Assert.Equal(Number.fromFloat(1234567.875f), Number.fromStr("1234567.891"));
        Assert.Equal(Number.fromInt(10_000_000), Number.fromStr("1E+07"));
        Assert.Throws<FormatException>(() => Number.fromStr("many"));
        Assert.Throws<OverflowException>(() => Number.fromStr("1e39"));
    }

    [Fact]
    public void Xml_holds_the_text()
    {
        var xml = new XmlSerializer(typeof(Number));
        var text = new StringWriter();
        xml.Serialize(text, Raw(6144));
        Assert.Contains(">1.5<", text.ToString());
        Assert.Equal(Raw(6144), xml.Deserialize(new StringReader(text.ToString())));
    }
}
