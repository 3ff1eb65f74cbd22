namespace Banners.Server;

/// <summary>A save may come from somebody else, with links that lead to other files of the user. Those would be emptied, replaced or deleted.</summary>
public static class SaveLinks
{
    /// <summary>Call it before anything in the folder is opened.</summary>
    /// <exception cref="IOException">The folder or something in it is a link.</exception>
    public static void Refuse(string folder)
    {
        Refuse([new DirectoryInfo(folder)]);
        RefuseIn(folder);
    }

    /// <summary>The same for a folder that the user has named himself, which may be a link.</summary>
    public static void RefuseIn(string folder) => Refuse(Directory.CreateDirectory(folder).EnumerateFileSystemInfos("*", SearchOption.AllDirectories));

    internal static void Refuse(IEnumerable<FileSystemInfo> entries)
    {
        if (entries.FirstOrDefault(entry => entry.LinkTarget is { }) is { } link)
            throw new IOException($"'{link.FullName}' is a link, but a save must not lead out of its folder.");
    }
}
