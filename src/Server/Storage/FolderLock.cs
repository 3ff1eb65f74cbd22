namespace Banners.Server;

/// <summary>Keeps a second program out of a folder. The system releases the lock however the process ends.</summary>
public sealed class FolderLock : IDisposable
{
    /// <summary>What .NET reports when another program has the file. A disk that can't be written to fails with other codes.</summary>
    const int WindowsSharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, AppleWouldBlock = 35;

    readonly FileStream file_;

    /// <exception cref="FolderInUseException">Somebody else holds the lock.</exception>
    public FolderLock(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            file_ = new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (e.HResult is WindowsSharingViolation or LinuxWouldBlock or AppleWouldBlock)
        {
            throw new FolderInUseException(folder);
        }
    }

    public void Dispose() => file_.Dispose();
}

public sealed class FolderInUseException(string folder) : IOException($"The game is already running with the save in {folder}.");
