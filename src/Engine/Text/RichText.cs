using System.Globalization;

namespace Banners.Engine;

/// <summary>How a stretch of text differs from the rest of its label.</summary>
public readonly record struct TextSpan(int Start, int End, Color? Color = null, float? Size = null, bool IsBold = false,
    bool IsItalic = false, string? Link = null, string? Icon = null);

/// <summary>
/// Parses rich text markup: color, size, b, i, a (a link) and quad (an icon). Tags are case-insensitive and may nest; values may be quoted. Anything else stays
/// plain text.
/// </summary>
public sealed class RichText
{
    /// <summary>The placeholder character for an icon in the plain text.</summary>
    public const char IconMark = '\uFFFC';

    readonly record struct Tag(string Name, bool IsClosing, bool IsSelfClosing, ReadOnlyMemory<char> Rest);

    readonly List<TextSpan> spans_ = [];

    public string Plain { get; }

    /// <summary>Cover the plain text without gaps, in order.</summary>
    public IReadOnlyList<TextSpan> Spans => spans_;

    public RichText(string text, bool isRich)
    {
        if (!isRich || !text.Contains('<'))
        {
            Plain = text;
            spans_.Add(new(0, text.Length));
            return;
        }
        var plain = new System.Text.StringBuilder(text.Length);
        var open = new Stack<(string Name, TextSpan Before)>();
        var now = new TextSpan();
        for (int i = 0; i < text.Length;)
        {
            if (text[i] != '<' || Read(text, i, out int end) is not { } tag || !Apply(tag, open, now, out var next))
            {
                plain.Append(text[i++]);
                continue;
            }
            i = end;
            Close(now, plain.Length);
            if (next.Icon is not null)
            {
                spans_.Add(next with { Start = plain.Length, End = plain.Length + 1 });
                plain.Append(IconMark);
                next = next with { Icon = null };
            }
            now = next with { Start = plain.Length };
        }
        Close(now, plain.Length);
        Plain = plain.ToString();
        if (Spans.Count == 0) spans_.Add(new(0, 0));
    }

    /// <summary>Escapes untrusted text, such as a player's name, for use inside markup.</summary>
    public static string Escape(string text) => text.Replace('<', '\uFF1C');

    void Close(TextSpan span, int end)
    {
        if (end > span.Start) spans_.Add(span with { End = end });
    }

    static bool Apply(Tag tag, Stack<(string Name, TextSpan Before)> open, TextSpan now, out TextSpan next)
    {
        next = now;
        if (tag.IsClosing)
        {
            if (open.Count == 0 || open.Peek().Name != tag.Name) return false;
            next = open.Pop().Before;
            return true;
        }
        switch (tag.Name)
        {
            case "b": next = now with { IsBold = true }; break;
            case "i": next = now with { IsItalic = true }; break;
            case "color" when NamedColors.Find(Value(tag, "")) is { } color: next = now with { Color = color }; break;
            case "size" when float.TryParse(Value(tag, ""), CultureInfo.InvariantCulture, out float size) && size > 0: next = now with { Size = size }; break;
            case "a": next = now with { Link = Value(tag, "name") ?? "", Color = NamedColors.Find(Value(tag, "class")) ?? now.Color }; break;
            case "quad":
                next = now with { Icon = Value(tag, "class") ?? "" };
                return true;
            default: return false;
        }
        if (!tag.IsSelfClosing) open.Push((tag.Name, now));
        else next = now;
        return true;
    }

    static Tag? Read(string text, int start, out int end)
    {
        end = text.IndexOf('>', start) + 1;
        if (end == 0) return null;
        int from = start + 1, to = end - 1;
        bool isEnd = text[from] == '/', isWhole = !isEnd && to > from && text[to - 1] == '/';
        if (isEnd) from++;
        if (isWhole) to--;
        int name = from;
        while (name < to && char.IsAsciiLetter(text[name])) name++;
        return name == from ? null : new(text[from..name].ToLowerInvariant(), isEnd, isWhole, text.AsMemory(name, to - name));
    }

    /// <summary>The value of an attribute, or with an empty name the one that follows the tag's name: &lt;size=20&gt;.</summary>
    static string? Value(Tag tag, string attribute)
    {
        var rest = tag.Rest.Span;
        while (true)
        {
            int equals = rest.IndexOf('=');
            if (equals < 0) return null;
            bool isIt = rest[..equals].Trim().Equals(attribute, StringComparison.OrdinalIgnoreCase);
            rest = rest[(equals + 1)..].TrimStart();
            bool isQuoted = rest is ['"' or '\'', ..];
            int length = isQuoted ? rest[1..].IndexOf(rest[0]) : rest.IndexOf(' ');
            if (isQuoted) rest = rest[1..];
            if (length < 0) length = rest.Length;
            if (isIt) return rest[..length].Trim().ToString();
            rest = rest[Math.Min(rest.Length, length + 1)..];
        }
    }
}
