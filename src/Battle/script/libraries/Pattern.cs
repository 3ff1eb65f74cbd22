/*
 * Matches script patterns by backtracking. Match resets the state and starts MatchRest, which
 * walks the pattern item by item; quantifiers and captures call MatchNested for the remaining
 * pattern and can try another option when it returns -1. Here s is a zero-based index into the
 * text and p one into the pattern. The captures belong to the last Match, so they must be pushed
 * after it succeeds and before the next one.
 */
namespace Banners.FPLua;

/// <summary>Matches a pattern against a text, from any start position.</summary>
sealed class Pattern(IScriptState L, string text, string pattern)
{
    public const string Specials = "^$*+?.([%-";
    /// <summary>
    /// Unfinished and IsPosition are stored as the length of a capture, where they cannot be
    /// confused with real lengths, which are 0 or more.
    /// </summary>
    const int MaxCaptures = 32, MaxMatchDepth = 200, Unfinished = -1, IsPosition = -2;

    readonly (int start, int length)[] captures_ = new (int, int)[MaxCaptures];
    int count_, depth_;

    public string Text => text;

    /// <summary>Where the match that starts here ends, or -1.</summary>
    public int Match(int at, int start)
    {
        count_ = 0;
        depth_ = 0;
        return MatchNested(at, start);
    }

    /// <summary>Pushes all captures, or the whole match if there are none.</summary>
    public int PushCaptures(int start, int end)
    {
        // A negative end means that the caller does not want the whole match in place of missing
        // captures.
        int count = count_ == 0 && end >= 0 ? 1 : count_;
        L.L_CheckStack(count, "too many captures");
        for (int i = 0; i < count; i++) PushCapture(i, start, end);
        return count;
    }

    public void PushCapture(int i, int start, int end)
    {
        if (i >= count_)
        {
            // Without captures, index 0 stands for the whole match.
            if (i != 0) L.L_Error("invalid capture index");
            L.PushString(text[start..end]);
            return;
        }
        var (at, length) = captures_[i];
        if (length == Unfinished) L.L_Error("unfinished capture");
        if (length == IsPosition) L.PushInteger(at + 1);
        else L.PushString(text.Substring(at, length));
    }

    int MatchNested(int s, int p)
    {
        // Bounds the recursion, so that a pattern raises a script error before it can exhaust the
        // host's stack. An error leaves the depth raised, which is why Match sets it to 0.
        if (++depth_ > MaxMatchDepth) L.L_Error("pattern too complex");
        int end = MatchRest(s, p);
        depth_--;
        return end;
    }

    int MatchRest(int s, int p)
    {
        // Items without a choice are consumed in this loop and not by recursion, so a long plain
        // pattern does not use up the depth.
        while (p < pattern.Length)
        {
            switch (pattern[p])
            {
                case '(': return p + 1 < pattern.Length && pattern[p + 1] == ')' ? Open(s, p + 2, IsPosition) : Open(s, p + 1, Unfinished);
                case ')': return Close(s, p + 1);
                // Elsewhere than at the end of the pattern, $ is a plain character.
                case '$' when p + 1 == pattern.Length: return s == text.Length ? s : -1;
                case '%' when p + 1 < pattern.Length && pattern[p + 1] == 'b':
                    s = MatchBalanced(s, p + 2);
                    if (s < 0) return -1;
                    // Steps over %b and its two delimiters.
                    p += 4;
                    continue;
                case '%' when p + 1 < pattern.Length && pattern[p + 1] == 'f':
                    p += 2;
                    if (p >= pattern.Length || pattern[p] != '[') L.L_Error("missing '[' after '%f' in pattern");
                    int end = EndOfClass(p);
                    // Matches a border without consuming text: the character before s must be
                    // outside the set and the one at s inside, with '\0' standing for both ends of
                    // the text. In "a b", %f[%a] matches at 0 and 2.
                    if (IsInSet(s == 0 ? '\0' : text[s - 1], p, end - 1) || !IsInSet(s < text.Length ? text[s] : '\0', p, end - 1)) return -1;
                    p = end;
                    continue;
                case '%' when p + 1 < pattern.Length && char.IsAsciiDigit(pattern[p + 1]):
                    s = MatchBackReference(s, pattern[p + 1]);
                    if (s < 0) return -1;
                    p += 2;
                    continue;
            }
            int next = EndOfClass(p);
            char suffix = next < pattern.Length ? pattern[next] : '\0';
            switch (suffix)
            {
                case '?':
                    // Tries with the character first; if the rest fails then, the loop goes on
                    // without it.
                    if (MatchesOne(s, p, next) && MatchNested(s + 1, next + 1) is >= 0 and var with) return with;
                    p = next + 1;
                    continue;
                case '+': return MatchesOne(s, p, next) ? Greedy(s + 1, p, next) : -1;
                case '*': return Greedy(s, p, next);
                case '-': return Lazy(s, p, next);
            }
            if (!MatchesOne(s, p, next)) return -1;
            s++;
            p = next;
        }
        return s;
    }

    /// <summary>
    /// Takes as many characters as it can, then gives them back one by one until the rest matches.
    /// For a*ab on "aaab" it takes 3, fails, and succeeds with 2.
    /// </summary>
    int Greedy(int s, int p, int next)
    {
        int i = 0;
        while (MatchesOne(s + i, p, next)) i++;
        for (; i >= 0; i--)
            if (MatchNested(s + i, next + 1) is >= 0 and var end) return end;
        return -1;
    }

    /// <summary>
    /// Tries the rest first and takes one more character only when that fails, so the item gets as
    /// little text as possible.
    /// </summary>
    int Lazy(int s, int p, int next)
    {
        while (true)
        {
            if (MatchNested(s, next + 1) is >= 0 and var end) return end;
            if (!MatchesOne(s, p, next)) return -1;
            s++;
        }
    }

    int Open(int s, int p, int kind)
    {
        if (count_ >= MaxCaptures) L.L_Error("too many captures");
        // The capture must be there before the rest is matched, as that closes it or refers to it.
        // It is removed on failure, so the caller's next option sees the captures as they were.
        captures_[count_++] = (s, kind);
        int end = MatchNested(s, p);
        if (end < 0) count_--;
        return end;
    }

    int Close(int s, int p)
    {
        // Finds the innermost open capture, the last one without a length: in ((a)b) the first
        // parenthesis to close ends the second capture. On failure it is opened again for other
        // options.
        int i = count_ - 1;
        while (i >= 0 && captures_[i].length != Unfinished) i--;
        if (i < 0) L.L_Error("invalid pattern capture");
        captures_[i].length = s - captures_[i].start;
        int end = MatchNested(s, p);
        if (end < 0) captures_[i].length = Unfinished;
        return end;
    }

    /// <summary>
    /// The pattern holds the opening delimiter at p and the closing one at p + 1. For %b() on
    /// "(a(b))c", open goes 1, 2, 1, 0 and the result is 6. The closing delimiter is tested first,
    /// so if both are the same, the next one ends the match.
    /// </summary>
    int MatchBalanced(int s, int p)
    {
        if (p + 1 >= pattern.Length) L.L_Error("malformed pattern (missing arguments to '%b')");
        if (s >= text.Length || text[s] != pattern[p]) return -1;
        int open = 1;
        while (++s < text.Length)
        {
            if (text[s] == pattern[p + 1])
            {
                if (--open == 0) return s + 1;
            }
            else if (text[s] == pattern[p]) open++;
        }
        return -1;
    }

    /// <summary>A back reference to an earlier capture.</summary>
    int MatchBackReference(int s, char digit)
    {
        int i = digit - '1';
        if (i < 0 || i >= count_ || captures_[i].length == Unfinished) L.L_Error("invalid capture index");
        var (start, length) = captures_[i];
        // A position capture has a negative length and counts as empty text here.
        length = Math.Max(length, 0);
        return text.Length - s >= length && string.CompareOrdinal(text, start, text, s, length) == 0 ? s + length : -1;
    }

    /// <summary>
    /// Returns the index after the single item at p, where a quantifier may stand: p + 1 for a
    /// plain character, p + 2 for %a, and the place after the bracket for a set.
    /// </summary>
    int EndOfClass(int p)
    {
        char c = pattern[p++];
        if (c == '%')
        {
            if (p >= pattern.Length) L.L_Error("malformed pattern (ends with '%')");
            return p + 1;
        }
        if (c != '[') return p;
        if (p < pattern.Length && pattern[p] == '^') p++;
        // The body runs before the test, so a ] in first place is a member of the set: []a] ends
        // at 4. The character after % is skipped, so %] does not end the set either.
        do
        {
            if (p >= pattern.Length) L.L_Error("malformed pattern (missing ']')");
            if (pattern[p++] == '%') p++;
        }
        while (p >= pattern.Length || pattern[p] != ']');
        return p + 1;
    }

    bool MatchesOne(int s, int p, int next)
    {
        if (s >= text.Length) return false;
        char c = text[s];
        return pattern[p] switch
        {
            '.' => true,
            '%' => IsInClass(c, pattern[p + 1]),
            '[' => IsInSet(c, p, next - 1),
            var other => other == c,
        };
    }

    /// <summary>
    /// Here p is the index of the opening bracket and last that of the closing one. The first
    /// member that fits decides; a leading ^ reverses the answer.
    /// </summary>
    bool IsInSet(char c, int p, int last)
    {
        bool isWanted = true;
        if (pattern[p + 1] == '^')
        {
            isWanted = false;
            p++;
        }
        // A range needs a character on both sides within the set, so [a-] holds just a and the
        // hyphen.
        while (++p < last)
        {
            if (pattern[p] == '%')
            {
                if (IsInClass(c, pattern[++p])) return isWanted;
            }
            else if (pattern[p + 1] == '-' && p + 2 < last)
            {
                p += 2;
                if (pattern[p - 2] <= c && c <= pattern[p]) return isWanted;
            }
            else if (pattern[p] == c) return isWanted;
        }
        return !isWanted;
    }

    bool IsInClass(char c, char name)
    {
        bool? isIn = char.ToLowerInvariant(name) switch
        {
            'a' => char.IsLetter(c),
            'c' => char.IsControl(c),
            'd' => char.IsDigit(c),
            'g' => throw Unavailable(),
            'l' => char.IsLower(c),
            'p' => char.IsPunctuation(c),
            's' => char.IsWhiteSpace(c),
            'u' => char.IsUpper(c),
            'w' => char.IsLetterOrDigit(c),
            'x' => char.IsAsciiHexDigit(c),
            'z' => c == '\0',
            _ => null,
        };
        // An uppercase letter means the complement of its class. A character that names no class
        // stands for itself, so %. matches a point.
        return isIn is { } known ? known != char.IsUpper(name) : name == c;
    }

    Exception Unavailable()
    {
        L.L_Error("the pattern class %g is not available");
        throw new InvalidOperationException();
    }
}
