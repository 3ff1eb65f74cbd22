namespace Banners.Engine.Art;

/// <summary>One sprite as the art files describe it: a recipe with what it is given.</summary>
public sealed record ArtEntry(string Name, string Recipe, IReadOnlyList<string> Arguments, string Location)
{
    public bool CanBeDrawn => Recipes.Has(Recipe);

    internal string Text => $"{Name}: {Recipe} {string.Join(' ', Arguments)}";
}

/// <summary>
/// What is to be drawn, from the text files below 'art': a heading [set] begins a set of sprites, then one line each, such
/// as "wine: icon wine-bottle #E5D2A0". "0|1|2: digit {} gold" writes several lines at once. '#' and a space begin a comment.
/// Below a heading that ends with a slash, [UI/Loading/], each picture is a set of its own: large ones, seen one at a time.
/// A heading may name several sets, each with a word that is added to every line for it: [heroes square | faces circle].
/// [UI/Icon/{}_big] is a folder whose pictures get longer names.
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

    /// <summary>Lines that could not be understood, with file and line.</summary>
    public List<string> Problems { get; } = [];

    public IReadOnlyList<ArtEntry>? Find(string set) => sets_.GetValueOrDefault(set);

    /// <summary>A picture that is a set of its own.</summary>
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
