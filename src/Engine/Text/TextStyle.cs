using System.Globalization;

namespace Banners.Engine;

/// <summary>The properties of a text style in one language.</summary>
public sealed record TextAppearance
{
    public string Font { get; init; } = Fonts.Standard;
    public float Size { get; init; } = 18;
    public Color Color { get; init; } = Color.White;
    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public float Spacing { get; init; } = 1;

    /// <summary>Outline width and colour; none if the width is 0.</summary>
    public (float Width, Color Color) Outline { get; init; }

    /// <summary>No shadow if the colour is transparent.</summary>
    public (Vector2 Distance, float Softness, Color Color) Shadow { get; init; }

    /// <summary>Words such as "font brush size 30 color #F0D9A0 bold spacing 1.2 outline 2 #00000080 shadow 0 -2 2 #000000A0".</summary>
    /// <exception cref="FormatException">A word is unknown, or what should follow it is missing.</exception>
    public TextAppearance With(string text)
    {
        var look = this;
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        while (words.TryDequeue(out string? word))
            look = word switch
            {
                "font" => look with { Font = Next().Replace('_', ' ') },
                "size" => look with { Size = Number() },
                "color" => look with { Color = Rgb() },
                "bold" => look with { IsBold = true },
                "plain" => look with { IsBold = false, Outline = default, Shadow = default },
                "italic" => look with { IsItalic = true },
                "spacing" => look with { Spacing = Number() },
                "outline" => look with { Outline = (Number(), Rgb()) },
                "shadow" => look with { Shadow = (new(Number(), Number()), Number(), Rgb()) },
                _ => throw new FormatException($"a text style has no property '{word}'."),
            };
        return look;

        string Next() => words.TryDequeue(out string? next) ? next : throw new FormatException("a value is missing at the end.");
        float Number() => Next() is var n && float.TryParse(n, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{n}' is not a number.");
        Color Rgb() => Next() is var c && NamedColors.Find(c) is { } color ? color : throw new FormatException($"'{c}' is not a colour.");
    }
}

/// <summary>A named text style, such as "title", which may differ between languages.</summary>
public sealed class TextStyle(string name, TextAppearance look) : IAsset
{
    readonly Dictionary<string, TextAppearance> others_ = [];

    public string Name => name;

    public TextAppearance For(string language) => others_.GetValueOrDefault(language, look);

    internal void Add(string language, TextAppearance other) => others_[language] = other;
}

/// <summary>
/// Styles from the files below 'styles': one line each, "title: font brush size 30". "title@en: size 26" changes it for one
/// language, and "quiet-title &lt; title: color #2B211A" builds on another.
/// </summary>
sealed class TextStyleKind(AssetFiles files) : AssetKind<TextStyle>
{
    readonly Lock lock_ = new();
    Dictionary<string, (TextAppearance Look, TextStyle Style)>? styles_;

    public override TextStyle? Load(string path)
    {
        lock (lock_) return (styles_ ??= ReadAll()).TryGetValue(path, out var found) ? found.Style : null;
    }

    public override TextStyle Placeholder(string path) => new(path, new());

    public override IEnumerable<string> List(string folder)
    {
        lock (lock_) return [.. (styles_ ??= ReadAll()).Keys.Order(StringComparer.Ordinal)];
    }

    Dictionary<string, (TextAppearance, TextStyle)> ReadAll()
    {
        var styles = new Dictionary<string, (TextAppearance Look, TextStyle Style)>();
        foreach (string file in files.List("styles", ".txt"))
            foreach (var (i, line) in File.ReadLines(files.Find(file)!).Index())
                try
                {
                    if (line.Trim() is not ("" or ['#', ..])) Read(line, styles);
                }
                catch (FormatException e)
                {
                    Log.Error($"{file}({i + 1}): {e.Message}");
                }
        return styles;
    }

    static void Read(string line, Dictionary<string, (TextAppearance Look, TextStyle Style)> styles)
    {
        int colon = line.IndexOf(": ", StringComparison.Ordinal);
        if (colon < 0) throw new FormatException("this should be 'name: properties'.");
        string[] name = line[..colon].Split('<', StringSplitOptions.TrimEntries);
        int at = name[0].IndexOf('@');
        string parent = at > 0 ? name[0][..at] : name.Length > 1 ? name[1] : "";
        if (parent != "" && !styles.ContainsKey(parent)) throw new FormatException($"there is no style '{parent}' above.");
        var look = (parent == "" ? new() : styles[parent].Look).With(line[(colon + 2)..]);
        if (at > 0) styles[parent].Style.Add(name[0][(at + 1)..], look);
        else styles[name[0]] = (look, new(name[0], look));
    }
}
