namespace Banners;

public static class FileUtil
{
    const int MaxTries = 20;

    /// <summary>Puts a finished file in the place of another one. On Windows a virus scanner or an indexer may hold either of them for a moment.</summary>
    public static void Replace(string from, string to)
    {
        for (int tries = 1; ; tries++)
            try
            {
                File.Move(from, to, overwrite: true);
                return;
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && tries < MaxTries && File.Exists(from) && (e is IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(50);
            }
    }
}
