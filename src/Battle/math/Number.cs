using System.Runtime.CompilerServices;
using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;

namespace Banners.FP;

/// <summary>
/// The battle's fixed-point number: a signed 64-bit count of 1/4096ths. Sums and products wrap, products round toward minus infinity, quotients toward zero, so
/// a battle is deterministic on every machine.
/// </summary>
public partial struct Number : IEquatable<Number>, IComparable<Number>, IXmlSerializable
{
    public const int FRACTIONAL_BITS = 12;
    public const long FRACTION = 1L << FRACTIONAL_BITS;

    /// <summary>Raw operands within these bounds cannot overflow a product.</summary>
    public const long MaxValue_raw_inMultiply = 1L << 31, MinValue_raw_inMultiply = -(1L << 31);

    long value_;

    public Number(long raw) => value_ = raw;
    public Number(Number n) => value_ = n.value_;

    public readonly long raw => value_;

    // The tenths are the nearest raw values: 0.1 is 410 here, though a script's 0.1 is 409.
    public static Number N01 => new(410);
    public static Number N02 => new(819);
    public static Number N03 => new(1229);
    public static Number N04 => new(1638);
    public static Number N05 => new(2048);
    public static Number N06 => new(2458);
    public static Number N07 => new(2867);
    public static Number N075 => new(3072);
    public static Number N08 => new(3277);
    public static Number N09 => new(3686);
    public static Number N0 => new(0);
    public static Number N1 => fromInt(1);
    public static Number N2 => fromInt(2);
    public static Number N3 => fromInt(3);
    public static Number N4 => fromInt(4);
    public static Number N5 => fromInt(5);
    public static Number N6 => fromInt(6);
    public static Number N7 => fromInt(7);
    public static Number N8 => fromInt(8);
    public static Number N9 => fromInt(9);
    public static Number N10 => fromInt(10);
    public static Number N50 => fromInt(50);
    public static Number N100 => fromInt(100);
    public static Number N200 => fromInt(200);
    public static Number N1000 => fromInt(1000);
    public static Number N10000 => fromInt(10000);
    public static Number MaxValue => new(long.MaxValue);
    public static Number MinValue => new(long.MinValue);

    public static Number fromInt(int i) => new(i * FRACTION);

    /// <summary>The nearest number, halves to the even raw value.</summary>
    public static Number fromFloat(float f) => new((long)System.Math.Round((double)(f * FRACTION)));

    public static explicit operator int(Number n) => (int)(n.value_ >> FRACTIONAL_BITS);
    public static explicit operator float(Number n) => n.value_ * (1f / FRACTION);

    public static Number operator +(Number a, Number b) => new(a.value_ + b.value_);
    public static Number operator -(Number a, Number b) => new(a.value_ - b.value_);
    public static Number operator -(Number n) => new(-n.value_);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Number operator *(Number a, Number b)
    {
        if (!IsSafe(a.value_) || !IsSafe(b.value_)) Check(a.value_, b.value_);
        return new(a.value_ * b.value_ >> FRACTIONAL_BITS);
    }

    /// <summary>A quotient by zero is 0; scripts get an error instead.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Number operator /(Number a, Number b)
    {
        long n = a.value_ << FRACTIONAL_BITS;
        return new(IsSpecial(b.value_) ? n * b.value_ : n / b.value_);
    }

    /// <summary>Takes the sign of the dividend; a remainder by zero is 0.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Number operator %(Number a, Number b) => new(IsSpecial(b.value_) ? 0 : a.value_ % b.value_);

    public static Number operator <<(Number n, int count) => new(n.value_ << count);
    public static Number operator >>(Number n, int count) => new(n.value_ >> count);

    public static bool operator ==(Number a, Number b) => a.value_ == b.value_;
    public static bool operator !=(Number a, Number b) => a.value_ != b.value_;
    public static bool operator <(Number a, Number b) => a.value_ < b.value_;
    public static bool operator <=(Number a, Number b) => a.value_ <= b.value_;
    public static bool operator >(Number a, Number b) => a.value_ > b.value_;
    public static bool operator >=(Number a, Number b) => a.value_ >= b.value_;

    /// <summary>The lower bound is tested first, so it wins if min exceeds max.</summary>
    public static Number clamp(Number value, Number min, Number max) => value < min ? min : value > max ? max : value;

    /// <summary>Logs an operand whose product may have overflowed; the product is still returned.</summary>
    public static void checkRaw(long r)
    {
        if (!IsSafe(r)) Log.Error(string.Create(null, $"The raw is too big:{r}"));
    }

    public readonly bool Equals(Number other) => value_ == other.value_;
    public override readonly bool Equals(object? obj) => obj is Number n && n.value_ == value_;
    public override readonly int GetHashCode() => (int)value_ ^ (int)(value_ >> 32);
    public readonly int CompareTo(Number other) => value_.CompareTo(other.value_);

    readonly void IXmlSerializable.WriteXml(XmlWriter writer) => writer.WriteString(ToString());
    void IXmlSerializable.ReadXml(XmlReader reader) => value_ = fromStr(reader.ReadElementContentAsString()).value_;
    readonly XmlSchema IXmlSerializable.GetSchema() => throw new NotImplementedException();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool IsSafe(long r) => (ulong)(r - MinValue_raw_inMultiply) <= MaxValue_raw_inMultiply - MinValue_raw_inMultiply;

    /// <summary>Divisors -1 and 0, on which the CPU's division may trap.</summary>
    static bool IsSpecial(long divisor) => (ulong)(divisor + 1) <= 1;

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Check(long a, long b)
    {
        checkRaw(a);
        checkRaw(b);
    }
}
