using System.Security.Cryptography;
using System.Text;

namespace Banners;

/// <summary>MD5 checksum of a folder's contents, used to compare client and server resources. File names and paths are ignored.</summary>
public sealed class Md5Calculator(string dirPath) : IWaitable
{
    volatile string? md5_;

    public bool IsDone => md5_ is { };
    public bool keepWaiting => !IsDone;

    /// <summary>Empty if the folder could not be read, so that the comparison fails.</summary>
    public string Md5 => md5_ ?? "";

    public void AsyncCalc()
    {
        var client = Client.Current;
        client.RunInBackground(() =>
        {
            try
            {
                md5_ = SyncCalc();
            }
            catch (Exception e)
            {
                client.Log.Write(LogKind.Warning, $"The resources cannot be read: {e.Message}");
                md5_ = "";
            }
        });
    }

    public string SyncCalc()
    {
        var digests = Directory.EnumerateFiles(dirPath, "*", SearchOption.AllDirectories)
            .Where(isIncluded)
            .Select(file => Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file))))
            .Order(StringComparer.Ordinal);
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(digests))));
    }

    // Checks only the relative path, since the parent folders differ between machines.
    bool isIncluded(string file) => Path.GetFileName(file) != "version.xml" && !Path.GetRelativePath(dirPath, file).Contains("svn");
}
