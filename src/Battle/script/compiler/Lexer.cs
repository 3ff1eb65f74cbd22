/*
 * Turns a chunk's text into tokens on demand. Next moves to the following token, from ahead_ when
 * LookAhead has filled it and from Read otherwise; Read skips blanks and comments and leaves a
 * token's value in Number or Text. at_ is the next unread character and start_ the beginning of
 * the token, and together they cut out the text that messages quote. Next must run once before
 * Current means anything, and Text or Number must be used before it runs again.
 */
using System.Text;

namespace Banners.FPLua;

/// <summary>Kinds of tokens; single characters stand for themselves.</summary>
enum Token
{
    /// <summary>
    /// Starts above 255 so that a character code can serve as its own token. The order up to
    /// EndOfText must match Words, and the keywords must stay in front of Concat, where Reserved
    /// stops.
    /// </summary>
    And = 257, Break, Do, Else, ElseIf, End, False, For, Function, Goto, If, In, Local, Nil, Not, Or, Repeat, Return, Then, True, Until, While,
    Concat, Dots, Eq, Ge, Le, Ne, DoubleColon, EndOfText, Number, Name, String,
}

/// <summary>Splits a chunk's text into tokens, with one token of look-ahead.</summary>
sealed partial class Lexer(string text, string chunk, StringPool strings)
{
    static readonly string[] Words =
    [
        "and", "break", "do", "else", "elseif", "end", "false", "for", "function", "goto", "if", "in", "local", "nil", "not", "or",
        "repeat", "return", "then", "true", "until", "while", "..", "...", "==", ">=", "<=", "~=", "::", "<eof>",
    ];

    /// <summary>
    /// Built from Words, which must stay declared above it, since static fields are initialized in
    /// textual order. The span lookup finds a keyword without making a string.
    /// </summary>
    static readonly Dictionary<string, Token>.AlternateLookup<ReadOnlySpan<char>> Reserved =
        Enumerable.Range(0, Token.Concat - Token.And).ToDictionary(i => Words[i], i => Token.And + i).GetAlternateLookup<ReadOnlySpan<char>>();

    readonly StringBuilder buffer_ = new();
    int at_;

    /// <summary>Where the current token starts, for messages.</summary>
    int start_;

    (Token token, FP.Number number, LuaString? text, int line, int start, int end)? ahead_;

    public Token Current { get; private set; }
    public FP.Number Number { get; private set; }
    public LuaString Text { get; private set; } = LuaString.Empty;

    /// <summary>The line where the current token ends, and that of the previous token.</summary>
    public int Line { get; private set; } = 1;
    public int LastLine { get; private set; } = 1;

    /// <summary>
    /// '\0' past the end lets callers test the next character without a bounds check; IsAtEnd tells
    /// the real end from a '\0' in the text.
    /// </summary>
    char Char => at_ < text.Length ? text[at_] : '\0';
    bool IsAtEnd => at_ >= text.Length;

    public void Next()
    {
        LastLine = Line;
        if (ahead_ is { } a)
        {
            Current = a.token;
            Number = a.number;
            Line = a.line;
            start_ = a.start;
            at_ = a.end;
            Text = a.text ?? Text;
            ahead_ = null;
        }
        else Current = Read();
    }

    public Token LookAhead()
    {
        // Read overwrites these fields, so they are saved here and put back once the new values
        // are in ahead_. LastLine is not touched, and a second look-ahead without Next reads the
        // same token again.
        var current = Current;
        var number = Number;
        var name = Text;
        int line = Line;
        int start = start_;
        int end = at_;
        var next = Read();
        ahead_ = (next, Number, Text, Line, start_, at_);
        Current = current;
        Number = number;
        Text = name;
        Line = line;
        start_ = start;
        at_ = end;
        return next;
    }

    public Exception Error(string message) => new ScriptMachineError(ThreadStatus.LUA_ERRSYNTAX, $"{chunk}:{Line}: {message}");

    public Exception ErrorNearCurrent(string message) => ErrorNear(message, Current);

    Exception ErrorNear(string message, Token token) =>
        Error($"{message} near {(token is Token.Name or Token.String or Token.Number ? Quote(text[start_..at_]) : NameOf(token))}");

    /// <summary>
    /// Number, Name and String have no entry in Words, so their arms must precede the range test.
    /// </summary>
    public static string NameOf(Token token) => token switch
    {
        Token.Name => "<name>",
        Token.String => "<string>",
        Token.Number => "<number>",
        Token.EndOfText => "<eof>",
        >= Token.And => Quote(Words[token - Token.And]),
        < (Token)' ' => $"char({(int)token})",
        _ => Quote(((char)token).ToString()),
    };

    static string Quote(string s) => $"'{s}'";

    Token Read()
    {
        while (true)
        {
            // Set again in each pass, so skipped blanks and comments do not belong to the token.
            start_ = at_;
            if (IsAtEnd) return Token.EndOfText;
            char c = text[at_++];
            switch (c)
            {
                case '\n' or '\r':
                    SkipLineBreak(c);
                    continue;
                case ' ' or '\f' or '\t' or '\v':
                    continue;
                case '-' when Char == '-':
                    SkipComment();
                    continue;
                case '[' when LongBracket() is >= 0 and var level:
                    Text = strings.Get(ReadLong(level, "string"));
                    return Token.String;
                // LongBracket has consumed nothing here, so "[=x" is an error, while a plain "["
                // goes on to the default case.
                case '[' when Char == '=':
                    throw ErrorNear("invalid long string delimiter", Token.String);
                case '=': return MatchSecond('=', Token.Eq, c);
                case '<': return MatchSecond('=', Token.Le, c);
                case '>': return MatchSecond('=', Token.Ge, c);
                case '~': return MatchSecond('=', Token.Ne, c);
                case ':': return MatchSecond(':', Token.DoubleColon, c);
                case '"' or '\'':
                    ReadString(c);
                    return Token.String;
                case '.' when Char == '.':
                    at_++;
                    return MatchSecond('.', Token.Dots, Token.Concat);
                // The order of the dot cases matters: ".." and "..." were taken above, a dot
                // without a digit is a token, and ".5" goes on to ReadNumber.
                case '.' when !char.IsAsciiDigit(Char): return (Token)c;
                case '.' or >= '0' and <= '9':
                    ReadNumber();
                    return Token.Number;
                case '_' or >= 'a' and <= 'z' or >= 'A' and <= 'Z':
                    while (char.IsAsciiLetterOrDigit(Char) || Char == '_') at_++;
                    var word = text.AsSpan(start_, at_ - start_);
                    if (Reserved.TryGetValue(word, out var token)) return token;
                    Text = strings.Get(word);
                    return Token.Name;
                // These character codes would collide with the keyword tokens.
                case >= (char)Token.And:
                    if (char.IsHighSurrogate(c) && char.IsLowSurrogate(Char)) at_++;
                    throw Error($"unexpected symbol near {Quote(text[start_..at_])}");
                default: return (Token)c;
            }
        }
    }

    Token MatchSecond(char second, Token both, char alone) => MatchSecond(second, both, (Token)alone);

    Token MatchSecond(char second, Token both, Token alone)
    {
        if (Char != second) return alone;
        at_++;
        return both;
    }

    /// <summary>A line break may be one character or two different ones.</summary>
    void SkipLineBreak(char first)
    {
        // "\r\n" counts as one break and "\n\n" as two; the caller has already consumed the first
        // character.
        if (Char is '\n' or '\r' && Char != first) at_++;
        Line++;
    }

    void SkipComment()
    {
        // at_ stands on the second dash. A bracket that opens no long comment begins an ordinary
        // one, whose line break is left for Read to count.
        at_++;
        if (Char == '[')
        {
            at_++;
            if (LongBracket() is >= 0 and var level)
            {
                ReadLong(level, "comment");
                return;
            }
        }
        while (!IsAtEnd && Char is not ('\n' or '\r')) at_++;
    }

    void ReadNumber()
    {
        at_ = start_;
        while (true)
        {
            // Scans more than a number may contain, so that "12ab" or "3..2" is reported as one
            // malformed number and not split into several tokens.
            if (Char is 'e' or 'E')
            {
                at_++;
                if (Char is '+' or '-') at_++;
            }
            if (start_ + 1 == at_ && text[start_] == '0' && Char is 'x' or 'X') at_++;
            if (!char.IsAsciiHexDigit(Char) && Char != '.') break;
            at_++;
        }
        var numeral = text.AsSpan(start_, at_ - start_);
        if (!NumberText.TryRead(numeral, out var n)) throw Error($"malformed number: {numeral}");
        Number = n;
    }
}
