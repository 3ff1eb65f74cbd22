using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Banners.Engine;

/// <summary>A font file, able to turn text into glyphs. All lengths are fractions of the font size.</summary>
public sealed class FontFace
{
    static readonly Feature[] features_ = [new(new Tag('l', 'i', 'g', 'a'), 0), new(new Tag('c', 'l', 'i', 'g'), 0)];

    readonly Font shaper_;
    readonly Buffer buffer_ = new();
    readonly float unit_;

    internal FontFace(SKTypeface typeface, bool isSyntheticBold)
    {
        Typeface = typeface;
        IsSyntheticBold = isSyntheticBold;
        unit_ = 1f / typeface.UnitsPerEm;
        using var blob = typeface.OpenStream(out int index).ToHarfBuzzBlob();
        shaper_ = new Font(new Face(blob, (uint)index));
        shaper_.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper_.SetFunctionsOpenType();
        using var font = new SKFont(typeface, 1000);
        font.GetFontMetrics(out var metrics);
        Ascent = -metrics.Ascent / 1000;
        Descent = metrics.Descent / 1000;
    }

    internal SKTypeface Typeface { get; }

    /// <summary>Synthetic bold, for a font without a bold face.</summary>
    internal bool IsSyntheticBold { get; }

    public string Name => Typeface.FamilyName;

    /// <summary>Ascent and descent from the baseline.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    public bool Has(int codepoint) => shaper_.TryGetNominalGlyph((uint)codepoint, out _);

    /// <summary>The character's horizontal advance.</summary>
    public float AdvanceOf(char c) => shaper_.TryGetNominalGlyph(c, out uint glyph) ? shaper_.GetHorizontalGlyphAdvance(glyph) * unit_ : 0;

    /// <summary>Shapes a run of text in one script into glyphs; clusters count UTF-16 units from the start index.</summary>
    internal void Shape(string text, int start, int length, List<Glyph> to)
    {
        buffer_.ClearContents();
        buffer_.AddUtf16(text.AsSpan(start, length));
        buffer_.GuessSegmentProperties();
        buffer_.Direction = Direction.LeftToRight;
        shaper_.Shape(buffer_, features_);
        var infos = buffer_.GetGlyphInfoSpan();
        var places = buffer_.GetGlyphPositionSpan();
        for (int i = 0; i < infos.Length; i++)
            to.Add(new(this, (ushort)infos[i].Codepoint, start + (int)infos[i].Cluster, places[i].XAdvance * unit_,
                new(places[i].XOffset * unit_, places[i].YOffset * unit_)));
    }
}

/// <summary>The glyph for the character at an index, before layout.</summary>
readonly record struct Glyph(FontFace Face, ushort Id, int Index, float Advance, Vector2 Offset);
