namespace Banners.Engine;

/// <summary>
/// Text layout. Shaping depends on text and fonts only, so another width or size needs no reshaping. Positions count from the top left, with y up: all are 0 or
/// below.
/// </summary>
sealed class TextLayout(Fonts fonts)
{
    public readonly record struct Line(int First, int End, float Width, float Top, float Base, float Height);

    readonly List<Glyph> glyphs_ = [];
    readonly List<int> spanOf_ = [];
    readonly List<float> x_ = [];
    readonly List<Line> lines_ = [];
    FontFace face_ = null!;
    TextFormat format_;
    ISpriteSource? icons_;
    (float Width, float Size) set_ = (-1, -1);

    public string Plain { get; private set; } = "";
    public IReadOnlyList<TextSpan> Spans { get; private set; } = [];
    public IReadOnlyList<Glyph> Glyphs => glyphs_;
    public IReadOnlyList<Line> Lines => lines_;

    /// <summary>The size of all lines together.</summary>
    public Vector2 Size { get; private set; }

    public void Shape(string text, TextFormat format, ISpriteSource? icons)
    {
        glyphs_.Clear();
        spanOf_.Clear();
        set_ = (-1, -1);
        format_ = format;
        icons_ = icons;
        face_ = fonts.Get(format.Font, format.IsBold);
        var rich = new RichText(text, format.IsRich);
        Plain = rich.Plain;
        Spans = rich.Spans;
        for (int s = 0; s < Spans.Count; s++)
        {
            ShapeSpan(Spans[s]);
            while (spanOf_.Count < glyphs_.Count) spanOf_.Add(s);
        }
    }

    void ShapeSpan(TextSpan span)
    {
        bool isBold = format_.IsBold || span.IsBold;
        var face = isBold == format_.IsBold ? face_ : fonts.Get(format_.Font, isBold);
        for (int i = span.Start; i < span.End;)
        {
            if (Plain[i] is '\n' or '\r' or '\t' or RichText.IconMark)
            {
                glyphs_.Add(new(face, 0, i, Plain[i] is RichText.IconMark ? IconWidth(span) : 0, default));
                i++;
                continue;
            }
            int end = i;
            var used = FaceAt(ref end, face, isBold);
            bool isWide = LineBreaks.IsWide(Plain[i]);
            while (end < span.End && Plain[end] is not ('\n' or '\r' or '\t' or RichText.IconMark) && LineBreaks.IsWide(Plain[end]) == isWide)
            {
                int next = end;
                if (FaceAt(ref next, face, isBold) != used) break;
                end = next;
            }
            used.Shape(Plain, i, Math.Min(end, span.End) - i, glyphs_);
            i = end;
        }
    }

    /// <summary>The font for the character at an index; advances the index.</summary>
    FontFace FaceAt(ref int at, FontFace face, bool isBold)
    {
        int codepoint = char.IsHighSurrogate(Plain[at]) && at + 1 < Plain.Length
            && char.IsLowSurrogate(Plain[at + 1]) ? char.ConvertToUtf32(Plain[at], Plain[at + 1]) : Plain[at];
        at += codepoint > 0xFFFF ? 2 : 1;
        return codepoint is '\u00A0' or ' ' || char.IsSurrogate((char)codepoint) && codepoint <= 0xFFFF ? face : fonts.FaceFor(codepoint, face, isBold);
    }

    public Sprite? IconOf(TextSpan span) => span.Icon is { } name ? icons_?.Find(name) : null;

    float IconWidth(TextSpan span) => IconOf(span) is { Height: > 0 } icon ? icon.Width / icon.Height * IconHeight : IconHeight;

    /// <summary>Of the font size.</summary>
    public const float IconHeight = 1.15f;

    /// <summary>A glyph's size for the given label size.</summary>
    public float SizeOf(int glyph, float size) => Spans[spanOf_[glyph]].Size is { } own ? own * size / format_.Size : size;

    public TextSpan SpanOf(int glyph) => Spans[spanOf_[glyph]];

    /// <summary>From the line's left edge.</summary>
    public float XOf(int glyph) => x_[glyph];

    /// <summary>Breaks the lines for a width and a font size; does nothing if both are unchanged.</summary>
    public void Set(float width, float size)
    {
        if (!format_.Wraps) width = float.MaxValue;
        if (set_ == (width, size)) return;
        set_ = (width, size);
        lines_.Clear();
        x_.Clear();
        Size = default;
        int first = 0, mayBreak = -1;
        float x = 0;
        for (int g = 0; g < glyphs_.Count; g++)
        {
            char c = Plain[glyphs_[g].Index];
            if (g > first && LineBreaks.Allows(Plain[glyphs_[g - 1].Index], c)) mayBreak = g;
            float advance = c is '\t' ? Tab(x, size) : glyphs_[g].Advance * SizeOf(g, size);
            if (x + advance > width + 0.01f && g > first && c is not (' ' or '\n'))
            {
                int end = mayBreak > first ? mayBreak : g;
                // In an input field, which is never rich, characters would jump between the lines as the player types.
                if (format_.IsRich && IsLoneCharacter(end)) end = BreakBefore(end, first, width);
                EndLine(first, end, size);
                x_.RemoveRange(end, x_.Count - end);
                first = end;
                x = 0;
                g = end - 1;
                mayBreak = -1;
                continue;
            }
            x_.Add(x);
            x += advance;
            if (c is not '\n') continue;
            EndLine(first, g + 1, size);
            first = g + 1;
            x = 0;
            mayBreak = -1;
        }
        EndLine(first, glyphs_.Count, size);
    }

    /// <summary>Whether a line from here would end its paragraph with a single Chinese character.</summary>
    bool IsLoneCharacter(int first)
    {
        int letters = 0;
        for (int g = first; g < glyphs_.Count && letters < 2 && Plain[glyphs_[g].Index] is not '\n' and var c; g++)
            if (char.IsLetterOrDigit(c)) letters += LineBreaks.IsWide(c) ? 1 : 2;
        return letters == 1;
    }

    /// <summary>An earlier place to end the line, in its second half; the given one if there is none.</summary>
    int BreakBefore(int end, int first, float width)
    {
        for (int g = end - 1; g > first && x_[g] >= width / 2; g--)
            if (LineBreaks.Allows(Plain[glyphs_[g - 1].Index], Plain[glyphs_[g].Index])) return g;
        return end;
    }

    static float Tab(float x, float size) => (MathF.Floor(x / (size * 2) + 0.5f) + 1) * size * 2 - x;

    void EndLine(int first, int end, float size)
    {
        float above = face_.Ascent * size, below = face_.Descent * size, width = 0;
        for (int g = first; g < end; g++)
        {
            float own = SizeOf(g, size);
            above = Math.Max(above, face_.Ascent * own);
            below = Math.Max(below, face_.Descent * own);
            if (Plain[glyphs_[g].Index] is not (' ' or '\n' or '\t')) width = x_[g] + glyphs_[g].Advance * own;
        }
        float height = (above + below) * (lines_.Count == 0 ? 1 : format_.LineSpacing), top = -Size.Y;
        lines_.Add(new(first, end, width, top, top - height + below, height));
        Size = new(Math.Max(Size.X, width), Size.Y + height);
    }
}
