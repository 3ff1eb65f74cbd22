namespace Banners.Engine;

/// <summary>Where a line may end: at spaces and hyphens, and between Chinese characters unless punctuation forbids it.</summary>
static class LineBreaks
{
    const string NeverFirst = "!%),.:;?]}°·’”…‰′″℃、。〃〉》」』】〕〗〞！％），．：；？］｝～—";
    const string NeverLast = "$([{£¥‘“〈《「『【〔〖〝＄（［｛￡￥";

    public static bool Allows(char before, char after)
    {
        if (after is ' ' or '\t' || before is '\u00A0' || after is '\u00A0') return false;
        if (before is ' ' or '\t') return true;
        if (before is '-' && char.IsLetter(after)) return true;
        return (IsWide(before) || IsWide(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before) && !char.IsLowSurrogate(after);
    }

    /// <summary>Chinese, Japanese and Korean characters with their punctuation, symbols beyond the basic plane, and icons.</summary>
    public static bool IsWide(char c) =>
        c is >= '\u2E80' and < '\uA4D0' or >= '\uAC00' and < '\uFB00' or >= '\uFE30' and < '\uFE50' or >= '\uFF00' and < '\uFFEF' or RichText.IconMark;
}
