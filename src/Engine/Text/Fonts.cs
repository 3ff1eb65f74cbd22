using SkiaSharp;

namespace Banners.Engine;

/// <summary>The system's fonts by name, with fallback to any other font for missing glyphs.</summary>
public sealed class Fonts(AssetFiles files)
{
    /// <summary>Used where no font is named, or the named one is missing.</summary>
    public const string Standard = "LXGW WenKai";

    /// <summary>The calligraphy font for titles; the content build downloads it.</summary>
    public const string Brush = "brush";

    internal const string BrushFile = "fonts/brush.ttf";

    readonly Dictionary<(string Name, bool IsBold), FontFace> faces_ = [];
    readonly Dictionary<(int Codepoint, bool IsBold), FontFace> fallbacks_ = [];

    public FontFace Get(string name = Standard, bool isBold = false)
    {
        if (faces_.TryGetValue((name, isBold), out var face)) return face;
        if (name == Brush) return faces_[(name, isBold)] = ReadBrush() ?? Get(Standard, true);
        if (name == Standard && files.Find(StandardFile(isBold)) is { } file && SKTypeface.FromFile(file) is { } shipped)
            return faces_[(name, isBold)] = Share(shipped, isBold);
        var typeface = SystemTypeface(name, isBold);
        if (!typeface.FamilyName.Equals(name, StringComparison.OrdinalIgnoreCase))
        {
            Log.Warning($"Font '{name}' is missing; using '{typeface.FamilyName}' instead.");
            if (name != Standard) return faces_[(name, isBold)] = Get(Standard, isBold);
        }
        return faces_[(name, isBold)] = Share(typeface, isBold);
    }

    static SKTypeface SystemTypeface(string name, bool isBold) => SKTypeface.FromFamilyName(name, isBold ? SKFontStyle.Bold : SKFontStyle.Normal);

    static string StandardFile(bool isBold) => isBold ? "fonts/book-bold.ttf" : "fonts/book.ttf";

    /// <summary>Copies the standard font from the system into an asset folder, for systems that lack it.</summary>
    public static void ExportStandard(string assets)
    {
        foreach (bool isBold in (ReadOnlySpan<bool>)[false, true])
        {
            var typeface = SystemTypeface(Standard, isBold);
            if (typeface.FamilyName != Standard) throw new FileNotFoundException($"The font '{Standard}' is not installed.");
            using var stream = typeface.OpenStream();
            using var data = SKData.Create(stream);
            string file = Path.Combine(assets, StandardFile(isBold));
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, data.AsSpan());
        }
    }

    FontFace? ReadBrush()
    {
        if (files.Find(BrushFile) is { } file && SKTypeface.FromFile(file) is { } typeface) return new(typeface, false);
        Log.Warning($"'{BrushFile}' is missing or broken; using '{Standard}' instead.");
        return null;
    }

    /// <summary>The font itself if it has the character, else a fallback font.</summary>
    public FontFace FaceFor(int codepoint, FontFace face, bool isBold)
    {
        // The brush font's 4 reads as a 9, and it has these marks in the middle of their cells.
        if (face.Has(codepoint) && codepoint is not ('4' or '，' or '：' or '；')) return face;
        var book = Get(Standard, isBold || ReferenceEquals(face, faces_.GetValueOrDefault((Brush, isBold))));
        if (book.Has(codepoint)) return book;
        if (fallbacks_.TryGetValue((codepoint, isBold), out var other)) return other;
        var found = SKFontManager.Default.MatchCharacter(null, isBold ? SKFontStyle.Bold : SKFontStyle.Normal, ["zh-Hans"], codepoint);
        return fallbacks_[(codepoint, isBold)] = found is null ? face : Share(found, isBold);
    }

    FontFace Share(SKTypeface typeface, bool isBold)
    {
        bool isSyntheticBold = isBold && !typeface.IsBold;
        foreach (var known in faces_.Values.Concat(fallbacks_.Values))
            if (known.Typeface.Handle == typeface.Handle && known.IsSyntheticBold == isSyntheticBold) return known;
        return new(typeface, isSyntheticBold);
    }
}
