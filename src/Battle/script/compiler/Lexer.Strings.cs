/*
 * Reads the bodies of quoted and long-bracket strings, and of long comments. The lexer consumes
 * the opening character and calls in here; the methods move at_ on and gather characters in the
 * shared buffer_, which ReadLong and ReadString clear first. ReadString stores its result in Text,
 * while ReadLong returns it so that a comment can drop it.
 */
namespace Banners.FPLua;

sealed partial class Lexer
{
    /// <summary>After a "[": consumes the "=" signs and the second "[" and returns their count, or consumes nothing and returns -1.</summary>
    int LongBracket()
    {
        int i = at_;
        while (i < text.Length && text[i] == '=') i++;
        // at_ moves only on success: "[==[" gives level 2, while "[=x" leaves at_ just behind the
        // first bracket.
        if (i >= text.Length || text[i] != '[') return -1;
        int level = i - at_;
        at_ = i + 1;
        return level;
    }

    /// <summary>A text in long brackets; its first line break is dropped and every other one becomes a line feed.</summary>
    string ReadLong(int level, string what)
    {
        buffer_.Clear();
        if (Char is '\n' or '\r') SkipLineBreak(text[at_++]);
        while (true)
        {
            if (IsAtEnd) throw ErrorNear($"unfinished long {what}", Token.EndOfText);
            char c = text[at_++];
            if (c == ']' && IsClosed(level)) return buffer_.ToString();
            if (c is '\n' or '\r')
            {
                SkipLineBreak(c);
                c = '\n';
            }
            buffer_.Append(c);
        }
    }

    bool IsClosed(int level)
    {
        int end = at_ + level;
        // The length test comes first so that the span stays inside the text. A failed match
        // consumes nothing, so in "]]=]" at level 1 the first bracket is text and the second
        // begins the end.
        if (end >= text.Length || text[end] != ']' || text.AsSpan(at_, level).ContainsAnyExcept('=')) return false;
        at_ = end + 1;
        return true;
    }

    void ReadString(char quote)
    {
        buffer_.Clear();
        while (true)
        {
            if (IsAtEnd) throw ErrorNear("unfinished string", Token.EndOfText);
            char c = text[at_++];
            if (c == quote) break;
            if (c is '\n' or '\r')
            {
                // Steps back so that the text quoted in the message ends before the line break.
                at_--;
                throw ErrorNear("unfinished string", Token.String);
            }
            if (c != '\\') buffer_.Append(c);
            else ReadEscape();
        }
        Text = strings.Get(buffer_.ToString());
    }

    void ReadEscape()
    {
        // Reports nothing here; ReadString's loop sees the end next and throws.
        if (IsAtEnd) return;
        char c = text[at_++];
        switch (c)
        {
            case 'a': buffer_.Append('\a'); break;
            case 'b': buffer_.Append('\b'); break;
            case 'f': buffer_.Append('\f'); break;
            case 'n': buffer_.Append('\n'); break;
            case 'r': buffer_.Append('\r'); break;
            case 't': buffer_.Append('\t'); break;
            case 'v': buffer_.Append('\v'); break;
            case '\\' or '"' or '\'': buffer_.Append(c); break;
            case 'x': buffer_.Append((char)(HexDigit() * 16 + HexDigit())); break;
            case 'z':
                while (!IsAtEnd && char.IsWhiteSpace(Char))
                    if (text[at_++] is '\n' or '\r') SkipLineBreak(text[at_ - 1]);
                break;
            case '\n' or '\r':
                SkipLineBreak(c);
                buffer_.Append('\n');
                break;
            case >= '0' and <= '9':
                int code = c - '0';
                // Takes at most three digits in all: \1234 gives code 123 and then the character
                // 4.
                for (int i = 0; i < 2 && char.IsAsciiDigit(Char); i++) code = code * 10 + text[at_++] - '0';
                if (code > 255) throw ErrorNear("decimal escape too large", Token.String);
                buffer_.Append((char)code);
                break;
            default: throw ErrorNear("invalid escape sequence", Token.String);
        }
    }

    int HexDigit()
    {
        // At the end of the text Char is '\0', which is no hex digit, so the read below stays in
        // range.
        if (!char.IsAsciiHexDigit(Char)) throw ErrorNear("hexadecimal digit expected", Token.String);
        return Convert.ToInt32(text[at_++].ToString(), 16);
    }
}
