/*
 * Converts a numeral to a fixed-point number: TryRead takes the digits on either side of the point
 * through ReadDigits, joins them and applies the sign last.
 */
namespace Banners.FPLua;

/// <summary>Decimal text as scripts read it: digit by digit in fixed-point arithmetic, so 0.1 is raw 409 here.</summary>
static class NumberText
{
    public static bool TryRead(ReadOnlySpan<char> text, out FP.Number number)
    {
        number = default;
        text = text.TrimStart();
        bool isNegative = text is ['-', ..];
        if (text is ['-' or '+', ..]) text = text[1..];
        int whole = ReadDigits(text, out number), fraction = 0;
        text = text[whole..];
        if (text is ['.', ..])
        {
            fraction = ReadDigits(text[1..], out var part);
            // Divides once per digit read, leading zeros included: "05" reads as 5 and becomes
            // about 0.05 after two divisions.
            for (int i = 0; i < fraction; i++) part /= FP.Number.N10;
            number += part;
            text = text[(fraction + 1)..];
        }
        if (isNegative) number = -number;
        // Accepts ".5" and "5." but not ".", which has no digit; on false, number may hold a
        // partial value.
        return whole + fraction > 0 && text.IsWhiteSpace();
    }

    static int ReadDigits(ReadOnlySpan<char> text, out FP.Number value)
    {
        value = default;
        int i = 0;
        for (; i < text.Length && char.IsAsciiDigit(text[i]); i++) value = value * FP.Number.N10 + FP.Number.fromInt(text[i] - '0');
        return i;
    }
}
