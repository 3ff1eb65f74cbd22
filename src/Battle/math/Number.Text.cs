using System.Globalization;

namespace Banners.FP;

public partial struct Number
{
    const int Digits = 7;

    /// <summary>Reads decimal text at the precision of a 32-bit float, as table values are read.</summary>
    public static Number fromStr(string s)
    {
        float f = (float)double.Parse(s, NumberStyles.Float, CultureInfo.InvariantCulture);
        if (float.IsNaN(f)) throw new FormatException($"'{s}' is not a number.");
        if (float.IsInfinity(f)) throw new OverflowException($"'{s}' is too big for a number.");
        return fromFloat(f);
    }

    /// <summary>Seven significant digits of the 32-bit float, halves away from zero (the library's own formats round them to even).</summary>
    public override readonly string ToString()
    {
        Span<char> text = stackalloc char[24];
        return text[..Write(text)].ToString();
    }

    /// <summary>Writes the text of <see cref="ToString"/>, at most 24 characters, and returns its length.</summary>
    public readonly int Write(Span<char> text)
    {
        if (value_ == 0)
        {
            text[0] = '0';
            return 1;
        }
        int length = 0;
        if (value_ < 0) text[length++] = '-';
        ulong size = (ulong)System.Math.Abs((float)value_);
        if (value_ % FRACTION == 0 && size < 10_000_000 * FRACTION)
        {
            (size >> FRACTIONAL_BITS).TryFormat(text[length..], out int whole, default, CultureInfo.InvariantCulture);
            return length + whole;
        }
        var (digits, exponent) = Round(size);
        return length + (exponent < Digits ? WritePlain(text[length..], digits, exponent) : WriteScientific(text[length..], digits, exponent));
    }

    /// <summary>The first seven digits of size / 4096, rounded, and the power of ten of the first one.</summary>
    static (uint digits, int exponent) Round(ulong size)
    {
        const ulong min = 1_000_000;
        ulong up = 1, down = FRACTION;
        int exponent = Digits - 1;
        for (; size * up / down < min; up *= 10) exponent--;
        for (; size / down >= min * 10; down *= 10) exponent++;
        ulong digits = (size * up + down / 2) / down;
        return digits == min * 10 ? ((uint)min, exponent + 1) : ((uint)digits, exponent);
    }

    static int WritePlain(Span<char> text, uint digits, int exponent)
    {
        int length = 0;
        if (exponent < 0)
        {
            "0.".CopyTo(text);
            length = 2;
            for (int i = exponent + 1; i < 0; i++) text[length++] = '0';
        }
        return length + WriteDigits(text[length..], digits, exponent < 0 ? 0 : exponent + 1);
    }

    static int WriteScientific(Span<char> text, uint digits, int exponent)
    {
        int length = WriteDigits(text, digits, 1);
        text[length++] = 'E';
        text[length++] = '+';
        text[length++] = (char)('0' + exponent / 10);
        text[length++] = (char)('0' + exponent % 10);
        return length;
    }

    /// <summary>Seven digits with a point after the first <paramref name="whole"/> (none at 0), without trailing zeros.</summary>
    static int WriteDigits(Span<char> text, uint digits, int whole)
    {
        int length = 0, last = 0;
        uint unit = 1_000_000;
        for (int i = 0; i < Digits; i++, unit /= 10)
        {
            if (i == whole && i > 0) text[length++] = '.';
            uint digit = digits / unit % 10;
            text[length++] = (char)('0' + digit);
            if (digit != 0 || i < whole) last = length;
        }
        return last;
    }
}
