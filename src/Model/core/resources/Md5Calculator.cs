using System.Security.Cryptography;
using System.Text;

namespace Banners;

/// <summary>
/// The digest of a folder's contents, by which client and server tell whether their resources are the same. Names and
/// places of the files do not count.
/// </summary>
public sealed class Md5Calculator(string dirPath) : IWaitable
{
    volatile string? md5_;

    public bool IsDone => md5_ is { };
    public bool keepWaiting => !IsDone;

    /// <summary>Empty for a folder that could not be read, which is then different from every other.</summary>
    public string Md5 => md5_ ?? "";

    public void AsyncCalc()
    {
        var client = Client.Current;
        client.Aside(() =>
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
            .Where(counts)
            .Select(file => Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file))))
            .Order(StringComparer.Ordinal);
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(digests))));
    }

    // The path inside the folder alone: what lies above it is the player's own and says nothing.
    bool counts(string file) => Path.GetFileName(file) != "version.xml" && !Path.GetRelativePath(dirPath, file).Contains("svn");
}
