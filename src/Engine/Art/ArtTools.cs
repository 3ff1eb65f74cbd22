using System.Text.Json;
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>External inputs of the recipes: the icons and the brush font.</summary>
sealed class ArtTools(AssetFiles files)
{
    readonly IconShapes shapes_ = new(files);
    readonly SKTypeface? brush_ = files.Find(Fonts.BrushFile) is { } file ? SKTypeface.FromFile(file) : null;

    SKTypeface Book { get; } = SKTypeface.FromFamilyName(Fonts.Standard, SKFontStyle.Bold);

    public ArtIcons Icons { get; } = new(files);

    /// <summary>The icon's outline in a square of <see cref="ArtIcons.Size"/>, or null without the icon package.</summary>
    public SKPath? FindIcon(string name) => shapes_.Has(name) ? shapes_.Draw(name, ArtIcons.Size, this) : Icons.Find(name);

    /// <summary>A text file that a recipe draws from.</summary>
    public IEnumerable<string> Lines(string path) => File.ReadLines(files.Find(path) ?? throw new FileNotFoundException($"There is no {path} to draw from."));

    SKTypeface FaceFor(int codepoint)
    {
        if (brush_ is null) return Book;
        using var font = new SKFont(brush_);
        return font.GetGlyph(codepoint) != 0 ? brush_ : Book;
    }

    /// <summary>The outlines of a line of text, starting at x = 0 with its baseline at y = 0.</summary>
    public SKPath TextPath(string text, float size, bool isBrush = true)
    {
        var all = new SKPathBuilder();
        float x = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            var face = isBrush ? FaceFor(rune.Value) : Book;
            using var font = new SKFont(face, size) { Hinting = SKFontHinting.None };
            ushort glyph = font.GetGlyph(rune.Value);
            using var path = font.GetGlyphPath(glyph);
            if (path is not null) all.AddPath(path, x, 0);
            x += font.GetGlyphWidths([glyph])[0];
        }
        return all.Detach();
    }
}

/// <summary>The single-colour icons that the content build fetches.</summary>
sealed class ArtIcons(AssetFiles files)
{
    public const string File = "art/icons.json";
    public const float Size = 512;

    const string Characters = "天地玄黄宇宙洪荒日月盈昃辰宿列张寒来暑往秋收冬藏闰余成岁律吕调阳云腾致雨露结为霜金生丽水玉出昆冈剑号巨阙珠称夜光";

    readonly JsonElement? icons_ = files.Read(File) is { } json ? JsonDocument.Parse(json).RootElement.GetProperty("icons") : null;

    /// <inheritdoc cref="ArtTools.FindIcon"/>
    public SKPath? Find(string name)
    {
        // The package can't always be fetched, and a published program has an empty one.
        if (icons_ is not { } icons || !icons.EnumerateObject().Any()) return null;
        if (!icons.TryGetProperty(name, out var icon)) throw new InvalidDataException($"there is no icon '{name}'.");
        string body = icon.GetProperty("body").GetString()!;
        var all = new SKPathBuilder();
        for (int at = body.IndexOf(" d=\"", StringComparison.Ordinal); at >= 0; at = body.IndexOf(" d=\"", at, StringComparison.Ordinal))
        {
            int end = body.IndexOf('"', at += 4);
            using var part = SKPath.ParseSvgPathData(body[at..end]);
            if (part is not null) all.AddPath(part);
        }
        return all.Detach();
    }

    /// <summary>Fallback character for a missing icon, stable for each name.</summary>
    public string FallbackCharacter(string name)
    {
        uint hash = 0;
        foreach (char c in name) hash = hash * 31 + c;
        return Characters[(int)(hash % Characters.Length)].ToString();
    }
}
