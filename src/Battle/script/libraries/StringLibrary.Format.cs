/*
 * Implements string.format and the quoting of strings as script literals. Format copies plain
 * characters and lets SkipOptions step over what stands between % and the conversion letter. It
 * then hands that letter and the next argument to Append, which checks the argument and adds its
 * text.
 */
using System.Globalization;
using System.Text;

namespace Banners.FPLua;

static partial class StringLibrary
{
    const string Flags = "-+ #0";

    /// <summary>Flags, width and precision are ignored: numbers always have the same format.</summary>
    static int Format(IScriptState L)
    {
        string format = L.L_CheckString(1);
        var text = new StringBuilder();
        // Argument 1 is the format itself. The number is raised before each use, so the first
        // directive reads argument 2, and %% uses none.
        int narg = 1;
        for (int i = 0; i < format.Length; i++)
        {
            if (format[i] != '%') text.Append(format[i]);
            else if (i + 1 < format.Length && format[i + 1] == '%') text.Append(format[++i]);
            else
            {
                i = SkipOptions(L, format, i + 1);
                L.L_ArgCheck(!L.IsNone(++narg), narg, "no value");
                // If the format ends inside a directive, '\0' reaches the default case of Append
                // and raises an error.
                Append(L, text, i < format.Length ? format[i] : '\0', narg);
            }
        }
        return Push(L, text.ToString());
    }

    static int SkipOptions(IScriptState L, string format, int i)
    {
        int start = i;
        while (i < format.Length && Flags.Contains(format[i])) i++;
        // At most 4 flag characters pass, whether they repeat or not.
        if (i - start >= Flags.Length) L.L_Error("invalid format (repeat flags)");
        // Width and precision may have two digits each; a third raises the error below. So %5.2f
        // is stepped over up to the f, while %123d stops at the 3 and fails.
        i = SkipDigits(format, i);
        if (i < format.Length && format[i] == '.') i = SkipDigits(format, i + 1);
        if (i < format.Length && char.IsAsciiDigit(format[i])) L.L_Error("invalid format (width of precision too long)");
        return i;
    }

    static int SkipDigits(string format, int i)
    {
        // The end is fixed once, before the loop moves i, which limits it to two digits.
        for (int end = i + 2; i < end && i < format.Length && char.IsAsciiDigit(format[i]);) i++;
        return i;
    }

    static void Append(IScriptState L, StringBuilder text, char conversion, int narg)
    {
        switch (conversion)
        {
            case 'c': text.Append((char)L.L_CheckInteger(narg)); break;
            case 'd' or 'i': text.Append(CultureInfo.InvariantCulture, $"{L.L_CheckInteger(narg)}"); break;
            case 'o': text.Append(Convert.ToString(CheckNonNegative(L, narg), 8)); break;
            case 'u': text.Append(CultureInfo.InvariantCulture, $"{CheckNonNegative(L, narg)}"); break;
            case 'x': text.Append(CultureInfo.InvariantCulture, $"{CheckNonNegative(L, narg):x}"); break;
            case 'X': text.Append(CultureInfo.InvariantCulture, $"{CheckNonNegative(L, narg):X}"); break;
            // These letters give the same text, from the number's own ToString.
            case 'e' or 'E' or 'f' or 'g' or 'G': text.Append(L.L_CheckNumber(narg).ToString()); break;
            case 'q': Quote(text, L.L_CheckString(narg)); break;
            case 's': text.Append(L.L_CheckString(narg)); break;
            default: L.L_Error("invalid option '{0}' to 'format'", conversion); break;
        }
    }

    /// <summary>
    /// Without this check, octal and hexadecimal would show a negative number as its two's
    /// complement, such as ffffffff for -1.
    /// </summary>
    static int CheckNonNegative(IScriptState L, int narg)
    {
        int n = L.L_CheckInteger(narg);
        L.L_ArgCheck(n >= 0, narg, "not a non-negative number is proper range");
        return n;
    }

    /// <summary>Quotes the string as a script literal.</summary>
    static void Quote(StringBuilder text, string s)
    {
        text.Append('"');
        for (int i = 0; i < s.Length; i++)
        {
            // A line break stays in the text behind a backslash. Other control characters become
            // decimal escapes, with three digits if a digit follows: character 1 before a 2 gives
            // \0012, because \12 would be read as character 12.
            if (s[i] is '"' or '\\' or '\n') text.Append('\\').Append(s[i]);
            else if (!char.IsControl(s[i])) text.Append(s[i]);
            else text.Append('\\').Append(((int)s[i]).ToString(i + 1 < s.Length && char.IsAsciiDigit(s[i + 1]) ? "D3" : "D", CultureInfo.InvariantCulture));
        }
        text.Append('"');
    }
}
