namespace Banners.Server;

/// <summary>Keeps a second program out of a folder. The system releases the lock however the process ends.</summary>
public sealed class FolderLock : IDisposable
{
    /// <summary>What .NET reports when another program has the file. A disk that can't be written to fails with other codes.</summary>
    const int WindowsSharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, AppleWouldBlock = 35;

    /// <summary>Two seconds: a program that was just killed or closed may take a moment to end.</summary>
    const int MaxWaits = 20;

    readonly FileStream file_;

    /// <exception cref="FolderInUseException">Somebody else holds the lock.</exception>
    public FolderLock(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        for (int wait = 0; ; wait++)
            try
            {
                file_ = new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                return;
            }
            catch (IOException e) when (e.HResult is WindowsSharingViolation or LinuxWouldBlock or AppleWouldBlock)
            {
                if (wait == MaxWaits) throw new FolderInUseException(folder);
                Thread.Sleep(100);
            }
    }

    public void Dispose() => file_.Dispose();
}

public sealed class FolderInUseException(string folder) : IOException($"The game is already running with the save in {folder}.");
