namespace Banners.Engine;

/// <summary>Where a client keeps files: those that last, those that may be deleted at any time, and its preferences.</summary>
public sealed class Storage
{
    readonly Lazy<string> folder_;

    /// <param name="folder">None: a new folder for as long as the program runs, with preferences in memory.</param>
    /// <param name="isForgetful">Preferences are in memory here too: for tests and tools.</param>
    public Storage(string? folder = null, bool isForgetful = false)
    {
        folder_ = new(() => folder is null ? Directory.CreateTempSubdirectory("banners-").FullName : Directory.CreateDirectory(folder).FullName);
        Preferences = new(folder is null || isForgetful ? null : Path.Combine(folder_.Value, "preferences.json"));
    }

    /// <summary>The player's own folder for a program, where the system wants it.</summary>
    public static Storage OfUser(string program) =>
        new(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), program));

    public Preferences Preferences { get; }

    /// <summary>Files that last.</summary>
    public string Files => Folder("files");

    /// <summary>Files that can be made or fetched again.</summary>
    public string Cache => SharedCache is { } shared ? Directory.CreateDirectory(shared).FullName : Folder("cache");

    /// <summary>A cache elsewhere, for tests and tools: what one of them has drawn or synthesized serves all.</summary>
    public string? SharedCache { get; init; }

    string Folder(string name) => Directory.CreateDirectory(Path.Combine(folder_.Value, name)).FullName;
}
