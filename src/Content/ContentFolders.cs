namespace Banners.Content;

/// <summary>Where the sources are, and what is compiled from them.</summary>
public sealed class ContentFolders
{
    public const string RevisionFile = "revision.txt";

    const string PublishedFolder = "data";

    public ContentFolders(string? project = null)
    {
        Project = project ?? FindProject();
        Compiled = Path.Combine(Project, "artifacts", "content");
    }

    /// <summary>The precompiled content beside a published program, without its sources.</summary>
    public static ContentFolders Published(string program) =>
        new(Path.Combine(program, PublishedFolder)) { Compiled = Path.Combine(program, PublishedFolder) };

    public string Project { get; }

    /// <summary>The hand-edited content sources.</summary>
    public string Sources => Path.Combine(Project, "content");

    public string Compiled { get; private init; }

    /// <summary>What a client downloads: "tables" and "script".</summary>
    public string Resources => Path.Combine(Compiled, "resources");

    /// <summary>Assets shipped with the program.</summary>
    public string Assets => Path.Combine(Compiled, "assets");

    /// <summary>Its digits are the revision of the client and the server.</summary>
    public string RevisionSource => Path.Combine(Sources, RevisionFile);

    /// <summary>What a client and a server must have in common.</summary>
    public string Version => "1.0." + Digits(File.ReadAllText(Path.Combine(Assets, RevisionFile)));

    internal static string Digits(string text) => string.Concat(text.Where(char.IsAsciiDigit));

    static string FindProject()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "tables"))) return folder.FullName;
        throw new DirectoryNotFoundException("There is no content/tables above " + AppContext.BaseDirectory);
    }
}
