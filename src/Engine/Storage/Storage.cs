namespace Banners.Engine;

/// <summary>A client's storage locations: persistent files, cache and preferences.</summary>
public sealed class Storage
{
    readonly Lazy<string> folder_;

    /// <param name="folder">Null for a temporary folder, with preferences in memory.</param>
    /// <param name="isForgetful">Preferences are in memory here too: for tests and tools.</param>
    public Storage(string? folder = null, bool isForgetful = false)
    {
        folder_ = new(() => folder is null ? Directory.CreateTempSubdirectory("banners-").FullName : Directory.CreateDirectory(folder).FullName);
        Preferences = new(folder is null || isForgetful ? null : Path.Combine(folder_.Value, "preferences.json"));
    }

    /// <summary>The per-user data folder of a program, by the platform's convention.</summary>
    public static Storage OfUser(string program) =>
        new(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), program));

    public Preferences Preferences { get; }

    /// <summary>Persistent files.</summary>
    public string Files => Folder("files");

    /// <summary>Files that can be made or fetched again.</summary>
    public string Cache => SharedCache is { } shared ? Directory.CreateDirectory(shared).FullName : Folder("cache");

    /// <summary>A cache folder shared by tests and tools, so that art and sound are generated only once.</summary>
    public string? SharedCache { get; init; }

    string Folder(string name) => Directory.CreateDirectory(Path.Combine(folder_.Value, name)).FullName;
}
