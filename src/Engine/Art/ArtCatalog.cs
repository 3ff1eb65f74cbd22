namespace Banners.Engine.Art;

/// <summary>One sprite of an art file: a recipe and its arguments.</summary>
public sealed record ArtEntry(string Name, string Recipe, IReadOnlyList<string> Arguments, string Location)
{
    public bool CanBeDrawn => Recipes.Has(Recipe);

    internal string Text => $"{Name}: {Recipe} {string.Join(' ', Arguments)}";
}

/// <summary>
/// The sprite definitions, read from the text files in 'art'. A heading [set] begins a sprite set, followed by one line per sprite, such as "wine: icon
/// wine-bottle #E5D2A0". "0|1|2: digit {} gold" expands to several lines. '#' and a space begin a comment.
/// Under a heading that ends with a slash, [UI/Loading/], each image is its own set; use that for large images shown one at a time.
/// A heading may name several sets, each with an argument that is appended to every line: [heroes square | faces circle]. [UI/Icon/{}_big] adds a suffix to the
/// sprite names.
/// </summary>
public sealed class ArtCatalog
{
    readonly OrderedDictionary<string, List<ArtEntry>> sets_ = [];
    readonly HashSet<string> standalone_ = [];

    public ArtCatalog(AssetFiles files)
    {
        foreach (string path in files.List("art", ".txt")) Read(path, File.ReadAllLines(files.Find(path)!));
    }

    public IReadOnlyList<string> Sets => sets_.Keys;

    /// <summary>Parse errors, with file and line.</summary>
    public List<string> Problems { get; } = [];

    public IReadOnlyList<ArtEntry>? Find(string set) => sets_.GetValueOrDefault(set);

    /// <summary>Whether this is a single image that forms its own set.</summary>
    public bool IsStandalone(string set) => standalone_.Contains(set);

    List<ArtEntry> SetOf(string name) => sets_.TryGetValue(name, out var set) ? set : sets_[name] = [];

    void Read(string path, string[] lines)
    {
        string[][] targets = [];
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i].Trim();
            if (line == "" || line.StartsWith("# ", StringComparison.Ordinal)) continue;
            if (line is ['[', .., ']'])
            {
                targets = [.. line[1..^1].Split('|').Select(t => t.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
                continue;
            }
            int colon = line.IndexOf(": ", StringComparison.Ordinal);
            if (targets.Length == 0 || colon < 1)
            {
                Problems.Add($"{path}({i + 1}): this should be 'name: recipe …' below a [set].");
                continue;
            }
            foreach (string name in line[..colon].Split('|', StringSplitOptions.TrimEntries))
            {
                var words = line[(colon + 2)..].Replace("{}", name).Split(' ', StringSplitOptions.RemoveEmptyEntries);
                foreach (string[] target in targets)
                {
                    bool isAlone = target[0].EndsWith('/') || target[0].Contains("{}");
                    string set = target[0].EndsWith('/') ? target[0] + name : target[0].Replace("{}", name);
                    if (isAlone) standalone_.Add(set);
                    SetOf(set).Add(new(isAlone ? set[(set.LastIndexOf('/') + 1)..] : name, words[0], [.. words[1..], .. target[1..]], $"{path}({i + 1})"));
                }
            }
        }
    }
}
