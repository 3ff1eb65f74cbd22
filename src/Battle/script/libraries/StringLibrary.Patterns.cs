/*
 * Implements find, match, gmatch and gsub. They try the pattern at one start position after
 * another, from left to right, with Pattern giving the end of a match and its captures. Search
 * serves both find and match, gmatch returns an iterator that keeps its place, and gsub builds the
 * new text through Replace and Expand. Positions are zero-based inside and start at 1 for scripts.
 */
using System.Text;

namespace Banners.FPLua;

static partial class StringLibrary
{
    static int Search(IScriptState L, bool isFind)
    {
        string s = L.L_CheckString(1), p = L.L_CheckString(2);
        // Makes an index of at least 0 from the script's position: in a text of 5 characters, -2
        // gives 3, while 0 and 1 both give 0.
        int at = Math.Max(Position(L.L_OptInt(3, 1), s.Length), 1) - 1;
        // The place just after the last character is still allowed, as an empty match can be
        // there.
        if (at > s.Length) return Fail(L);
        // Without special characters, or if the fourth argument asks for plain text, an ordinal
        // search gives the result without a Pattern.
        if (isFind && (L.ToBoolean(4) || p.AsSpan().IndexOfAny(Pattern.Specials) < 0))
        {
            int found = s.IndexOf(p, at, StringComparison.Ordinal);
            return found < 0 ? Fail(L) : PushRange(L, found, found + p.Length);
        }
        var pattern = new Pattern(L, s, p);
        bool isAnchored = p is ['^', ..];
        do
        {
            // An anchored pattern is matched from index 1, after the ^, and tried at one position
            // only.
            int end = pattern.Match(at, isAnchored ? 1 : 0);
            if (end >= 0) return isFind ? PushRange(L, at, end) + pattern.PushCaptures(0, -1) : pattern.PushCaptures(at, end);
        }
        while (++at <= s.Length && !isAnchored);
        return Fail(L);
    }

    static int Fail(IScriptState L)
    {
        L.PushNil();
        return 1;
    }

    /// <summary>
    /// The script's end is inclusive and counts from 1, so it equals the exclusive zero-based end:
    /// 2 to 5 becomes 3 and 5.
    /// </summary>
    static int PushRange(IScriptState L, int start, int end)
    {
        L.PushInteger(start + 1);
        L.PushInteger(end);
        return 2;
    }

    static int GMatch(IScriptState L)
    {
        string s = L.L_CheckString(1), p = L.L_CheckString(2);
        // The closure below shares this variable, so each call goes on where the last match ended.
        int at = 0;
        L.PushHostFunction(L =>
        {
            // The iterator may be called from another coroutine, which has a stack of its own.
            var pattern = new Pattern(L, s, p);
            for (; at <= pattern.Text.Length; at++)
            {
                // The pattern is matched from index 0 even if it begins with ^, which is a plain
                // character here.
                int start = at, end = pattern.Match(start, 0);
                if (end < 0) continue;
                // After an empty match the next start is one further, or the iterator would return
                // the same match forever.
                at = end == start ? end + 1 : end;
                return pattern.PushCaptures(start, end);
            }
            return 0;
        });
        return 1;
    }

    static int GSub(IScriptState L)
    {
        string s = L.L_CheckString(1), p = L.L_CheckString(2);
        L.L_ArgCheck(L.IsString(3) || L.IsTable(3) || L.IsFunction(3), 3, "string/function/table expected");
        // The default limit is one above the length, because an empty pattern matches before each
        // character and at the end: "ab" allows 3 replacements.
        int max = L.L_OptInt(4, s.Length + 1), at = 0, count = 0;
        var pattern = new Pattern(L, s, p);
        bool isAnchored = p is ['^', ..];
        var text = new StringBuilder();
        while (count < max)
        {
            int end = pattern.Match(at, isAnchored ? 1 : 0);
            if (end >= 0)
            {
                count++;
                Replace(L, text, pattern, at, end);
            }
            // Text that was matched is skipped, as Replace has dealt with it. With no match or an
            // empty one, a character is copied, which moves the scan on.
            if (end > at) at = end;
            else if (at < s.Length) text.Append(s[at++]);
            else break;
            if (isAnchored) break;
        }
        // Copies what is left when the limit or the anchor ended the loop early.
        text.Append(s, Math.Min(at, s.Length), s.Length - Math.Min(at, s.Length));
        L.PushString(text.ToString());
        L.PushInteger(count);
        return 2;
    }

    static void Replace(IScriptState L, StringBuilder text, Pattern pattern, int start, int end)
    {
        if (L.IsString(3))
        {
            Expand(L, text, pattern, L.ToString(3)!, start, end);
            return;
        }
        if (L.IsTable(3))
        {
            // The key is the first capture, or the whole match without captures.
            pattern.PushCapture(0, start, end);
            L.GetTable(3);
        }
        else
        {
            L.PushValue(3);
            L.Call(pattern.PushCaptures(start, end), 1);
        }
        // With nil or false from the table or function, the matched text stays as it was.
        if (!L.ToBoolean(-1)) text.Append(pattern.Text, start, end - start);
        else if (L.IsString(-1)) text.Append(L.ToString(-1));
        else L.L_Error("invalid replacement value (a {0})", L.L_TypeName(-1));
        L.Pop(1);
    }

    /// <summary>"%0" stands for the whole match, "%1" and so on for the captures.</summary>
    static void Expand(IScriptState L, StringBuilder text, Pattern pattern, string replacement, int start, int end)
    {
        for (int i = 0; i < replacement.Length; i++)
        {
            char c = replacement[i];
            if (c != '%')
            {
                text.Append(c);
                continue;
            }
            c = ++i < replacement.Length ? replacement[i] : '\0';
            if (c == '0') text.Append(pattern.Text, start, end - start);
            else if (!char.IsAsciiDigit(c)) text.Append(c);
            else
            {
                // %1 asks for index 0, so in a pattern without captures it gives the whole match,
                // like %0.
                pattern.PushCapture(c - '1', start, end);
                text.Append(L.ToString(-1));
                L.Pop(1);
            }
        }
    }
}
