/*
 * Packs a folder into a zip in memory and computes the digest by which clients learn whether their
 * copy differs. Load sets both and can be called again after the folder has changed.
 */
using System.IO.Compression;

namespace Banners.Server;

/// <summary>The resource folder as clients download it, with its digest.</summary>
public sealed class ResourceArchive
{
    public ResourceArchive(string folder) => Load(folder);

    public string Digest { get; private set; } = "";
    public byte[] Package { get; set; } = [];

    /// <summary>Publishes the folder's current contents.</summary>
    public void Load(string folder)
    {
        Digest = new Md5Calculator(folder).SyncCalc();
        var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                zip.CreateEntryFromFile(file, "resources/" + Path.GetRelativePath(folder, file).Replace('\\', '/'), CompressionLevel.Fastest);
        // The zip's central directory is written when the archive is disposed, so the bytes are
        // copied only after the using block.
        Package = memory.ToArray();
    }
}
