using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Banners.Server;

/// <summary>A folder of the real disk.</summary>
public sealed partial class FolderDisk : IDisk
{
    readonly string folder_;

    /// <summary>Folders in which names have changed since the last flush.</summary>
    readonly HashSet<string> changedFolders_ = [];

    /// <exception cref="IOException">A folder in it is a link.</exception>
    public FolderDisk(string folder)
    {
        folder_ = folder;
        if (Directory.Exists(folder)) SaveLinks.Refuse(new DirectoryInfo(folder).EnumerateDirectories("*", SearchOption.AllDirectories));
    }

    string PathOf(string name) => Path.Combine(folder_, name);

    public IEnumerable<string> List() => Directory.Exists(folder_)
        ? Directory.EnumerateFiles(folder_, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder_, path).Replace('\\', '/'))
        : [];

    public byte[]? Read(string name) => File.Exists(PathOf(name)) ? File.ReadAllBytes(PathOf(name)) : null;

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        string path = PathOf(name), place = Path.GetDirectoryName(path)!;
        if (!Directory.Exists(place))
        {
            Directory.CreateDirectory(place);
            changedFolders_.Add(Path.GetDirectoryName(place)!);
        }
        // The save may come from somebody else, with a link in this place that leads out of the folder.
        File.Delete(path);
        File.WriteAllBytes(path, content);
    }

    public void Flush(string name)
    {
        using var handle = File.OpenHandle(PathOf(name), FileMode.Open, FileAccess.ReadWrite);
        RandomAccess.FlushToDisk(handle);
    }

    public void Move(string from, string to)
    {
        FileUtil.Replace(PathOf(from), PathOf(to));
        changedFolders_.Add(Path.GetDirectoryName(PathOf(to))!);
    }

    public void Delete(string name)
    {
        File.Delete(PathOf(name));
        changedFolders_.Add(Path.GetDirectoryName(PathOf(name))!);
    }

    public void FlushNames()
    {
        foreach (string changed in changedFolders_) FlushFolder(changed);
        changedFolders_.Clear();
    }

    /// <summary>Windows can't flush a folder; there the file system's own journal keeps the names.</summary>
    static void FlushFolder(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        using var handle = OpenFolder(path, ReadOnly);
        if (handle.IsInvalid) throw new IOException($"The folder '{path}' cannot be opened: {Marshal.GetLastPInvokeErrorMessage()}");
        RandomAccess.FlushToDisk(handle);
    }

    const int ReadOnly = 0;

    /// <summary><see cref="File.OpenHandle"/> refuses folders.</summary>
    [LibraryImport("libc", EntryPoint = "open", SetLastError = true, StringMarshalling = StringMarshalling.Utf8)]
    private static partial SafeFileHandle OpenFolder(string path, int flags);
}
