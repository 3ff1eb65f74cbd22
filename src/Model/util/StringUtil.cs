using System.Security.Cryptography;
using System.Text;

namespace Banners;

/// <summary>Localized text lookup, formatting and composition.</summary>
public static partial class StringUtil
{
    public const string NoBreakSpace = "\u00A0";

    public static string ToLocal(string? key) => Localization.findLocText(key);

    public static string ToLocal(string? key, params object[] args) => Fmt(ToLocal(key), args);

    /// <summary>If formatting fails, as with a brace in a player's name, the text is returned unchanged.</summary>
    public static string Fmt(string format, params object?[] args)
    {
        if (args.Length == 0) return format;
        try
        {
            return string.Format(format, args);
        }
        catch (FormatException)
        {
            Log.Warning($"'{format}' does not take {args.Length} arguments.");
            return format;
        }
    }

    public static string Slash() => "/";
    public static string Slash(int size) => ToSize(Slash(), size);
    public static string Colon() => ":"; // Nothing calls it.
    public static string Space() => NoBreakSpace;
    public static string Plus() => "+";
    public static string Percent() => "%";

    public static string ToSize(string text, int size) => $"<size={size}>{text}</size>";

    public static string ToColor(string text, string code) => ColorUtil.FillStrColor(text, code);
    public static string ToColor(string text, byte rarity) => ColorUtil.FillStrColor(text, ColorUtil.GetColorCode(rarity));

    /// <summary>Formats with at most this many decimals and no trailing zeros.</summary>
    public static string RetainDecimal(float value, int places) => value.ToString("0." + new string('#', places));

    /// <summary>A price in real money: "6" for 600, "6.50" for 650.</summary>
    public static string Hundredths(long amount) => amount % 100 == 0 ? $"{amount / 100}" : $"{amount / 100}.{amount % 100:00}";

    public static string ToPercent(float value, int places) => RetainDecimal(value * 100, places) + Percent();

    /// <summary>Returns 0 if the text is not a number.</summary>
    public static uint ToUint(string? text) => uint.TryParse(text, out uint value) ? value : 0;

    public static string ToMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    // Nothing calls the next two.
    public static bool IsNOE([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);
    public static bool IsNNOE([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] string? text) => !string.IsNullOrEmpty(text);

    public static string JoinNames(IEnumerable<string> names) => string.Join(Localization.lang is Localization.Lang.Chinese ? "、" : ", ", names);

    public static string Append(string text, params string[] more) => text + string.Concat(more);

    /// <summary>The width of a text: Chinese characters count twice.</summary>
    public static int GetCharLength(string text) => text.Sum(c => c > 0x7E ? 2 : 1);

    public static string Wildcard(string text) => text.Replace("[N]", "\n").Replace("[S]", NoBreakSpace).Replace("[T]", "\t");

    /// <summary>Large amounts in ten thousands or ten millions, with the unit.</summary>
    public static string ToUnit(uint number, int numberSize = 0)
    {
        var (digits, unit) = number switch
        {
            < 100_000 => (number, ""),
            < 100_000_000 => (number / 10_000, ToLocal("UI_ResourceRetract_W")),
            _ => (number / 10_000_000, ToLocal("UI_ResourceRetract_KW")),
        };
        return (numberSize == 0 ? digits.ToString() : ToSize(digits.ToString(), numberSize)) + unit;
    }

    /// <summary>Concatenates a long text stored under numbered keys.</summary>
    public static string ParseSplitLocText(string key)
    {
        var text = new StringBuilder();
        for (int i = 1; Localization.containsKey(key + i); i++) text.Append(ToLocal(key + i));
        return text.ToString();
    }

    public static string ParseNumLocText(uint number, bool isWeekend = false) => ToLocal(isWeekend && number == 7 ? "cn_weekend" : "cn_num_" + number);

    /// <summary>A Chinese numeral, in which 35 is three, ten, five. Other languages write digits.</summary>
    public static string ParseCN_Num(uint number)
    {
        if (number <= 10) return ParseNumLocText(number);
        if (Localization.lang is not Localization.Lang.Chinese) return number.ToString();
        string tens = number < 20 ? "" : ParseNumLocText(number / 10);
        string ones = number % 10 == 0 ? "" : ParseNumLocText(number % 10);
        return tens + ParseNumLocText(10) + ones;
    }
}
