namespace Banners.Engine;

/// <summary>Character positions, for carets and links. Indices refer to the text without markup.</summary>
public partial class Text
{
    /// <summary>The approximate local area of each line's glyphs: from just below the baseline to the top of tall glyphs.</summary>
    internal Area[] LineAreas()
    {
        float size = ShownSize;
        float horizontalScale = HorizontalScale(size);
        var lines = layout_!;
        return [.. lines.Lines.Where(line => line.Width > 0).Select(line => Cover(Origin(line, lines.Size, horizontalScale), line.Width * horizontalScale))];

        Area Cover(Vector2 origin, float width) => new(origin.X, origin.Y - size * 0.1f, width, size * 0.9f);
    }

    /// <summary>The bottom of the caret position before a character, in local space.</summary>
    public Vector2 PointBefore(int index)
    {
        var lines = Lines;
        var line = LineOf(lines, index);
        int g = line.First;
        while (g < line.End && lines.Glyphs[g].Index < index) g++;
        float x = g < lines.Glyphs.Count && g < line.End ? lines.XOf(g)
            : g > line.First ? lines.XOf(g - 1) + lines.Glyphs[g - 1].Advance * lines.SizeOf(g - 1, FontSize) : 0;
        return Origin(line, lines.Size) + new Vector2(x, 0);
    }

    /// <summary>The caret index nearest to a point in local space.</summary>
    public int IndexAt(Vector2 point)
    {
        var lines = Lines;
        var line = lines.Lines[^1];
        foreach (var l in lines.Lines)
        {
            if (Origin(l, lines.Size).Y - l.Base + l.Top - l.Height > point.Y) continue;
            line = l;
            break;
        }
        float x = point.X - Origin(line, lines.Size).X;
        for (int g = line.First; g < line.End; g++)
            if (lines.Plain[lines.Glyphs[g].Index] is '\n' || lines.XOf(g) + lines.Glyphs[g].Advance * lines.SizeOf(g, FontSize) / 2 > x)
                return lines.Glyphs[g].Index;
        return line.End < lines.Glyphs.Count ? lines.Glyphs[line.End - 1].Index : lines.Plain.Length;
    }

    static TextLayout.Line LineOf(TextLayout lines, int index)
    {
        foreach (var line in lines.Lines)
            if (line.End < lines.Glyphs.Count && lines.Glyphs[line.End].Index > index) return line;
        return lines.Lines[^1];
    }

    /// <summary>The name of the link at a point in local space, or null.</summary>
    public string? LinkAt(Vector2 point)
    {
        var lines = Lines;
        foreach (var line in lines.Lines)
        {
            var origin = Origin(line, lines.Size);
            float top = origin.Y - line.Base + line.Top;
            if (point.Y > top || point.Y < top - line.Height) continue;
            for (int g = line.First; g < line.End; g++)
            {
                float x = point.X - origin.X - lines.XOf(g);
                if (x >= 0 && x < lines.Glyphs[g].Advance * lines.SizeOf(g, FontSize)) return lines.SpanOf(g).Link;
            }
        }
        return null;
    }
}

/// <summary>Reports taps on links in its object's text. Other taps bubble up to the parents.</summary>
public sealed class TextLinks : UiComponent, IPointerClick
{
    /// <summary>Carries the link's name.</summary>
    public Signal<string> Tap { get; } = new();

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        var point = Object.ToLocal(new(e.Position, 0));
        if (Rect.Graphic is Text text && text.LinkAt(new(point.X, point.Y)) is { } link) Tap.Raise(link);
        else Object.Parent.Bubble<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
    }
}
