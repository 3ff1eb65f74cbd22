namespace Banners.App;

/// <summary>The tables and scripts that ship with the program.</summary>
public static class ShippedResources
{
    /// <summary>
    /// Puts them where the client keeps what it downloads, so that there is nothing to download from the program's own server. A client of another server
    /// gets them only for its first start: later it may have newer ones from there.
    /// </summary>
    public static void Install(string shipped, string installed, bool hasOwnServer)
    {
        if (Directory.Exists(installed))
        {
            if (!hasOwnServer || DigestOf(installed) == DigestOf(shipped)) return;
            Directory.Delete(installed, recursive: true);
        }
        foreach (string file in Directory.EnumerateFiles(shipped, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(installed, Path.GetRelativePath(shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    static string DigestOf(string folder) => new Md5Calculator(folder).SyncCalc();
}
