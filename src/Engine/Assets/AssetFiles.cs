namespace Banners.Engine;

/// <summary>The asset search path. A file is taken from the first folder that has it.</summary>
public sealed class AssetFiles
{
    readonly List<string> folders_ = [];

    public void Add(string folder) => folders_.Add(Path.GetFullPath(folder));

    /// <summary>Where the file is, or null.</summary>
    public string? Find(string path)
    {
        if (!SafePath.IsSafe(path)) return null;
        foreach (string folder in folders_)
            if (Path.Combine(folder, path) is var file && File.Exists(file)) return file;
        return null;
    }

    public byte[]? Read(string path) => Find(path) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>The paths of all files below a folder with the given suffix ("windows", ".xml"), sorted by name.</summary>
    public IEnumerable<string> List(string folder, string ending = "") => folders_
        .Select(top => (Top: top, Folder: folder == "" ? top : SafePath.Combine(top, folder)))
        .Where(f => Directory.Exists(f.Folder))
        .SelectMany(f => Directory.EnumerateFiles(f.Folder, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(f.Top, file).Replace('\\', '/')))
        .Distinct().Order(StringComparer.Ordinal);
}
