using System.IO.Compression;

namespace Banners;

/// <summary>
/// Unpacks a downloaded package beside the current resources. The package is untrusted: an entry outside its "resources" folder (path traversal) fails the
/// whole operation.
/// </summary>
sealed class ResourcePackage(string file, string target)
{
    long position_;

    /// <summary>Progress through the package, in bytes.</summary>
    public long Position => Interlocked.Read(ref position_);

    public string Resources => Path.Combine(target, "resources");

    public void Extract()
    {
        string root = Path.GetFullPath(Resources) + Path.DirectorySeparatorChar;
        Directory.CreateDirectory(root);
        using var stream = File.OpenRead(file);
        using var archive = new ZipArchive(stream, ZipArchiveMode.Read);
        foreach (var entry in archive.Entries)
        {
            Interlocked.Exchange(ref position_, stream.Position);
            string path = Path.GetFullPath(Path.Combine(target, entry.FullName));
            if (!path.StartsWith(root, StringComparison.Ordinal) || path.EndsWith(Path.DirectorySeparatorChar))
                throw new InvalidDataException($"The package holds '{entry.FullName}', which is not a resource file.");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using var output = File.Create(path);
            using var input = entry.Open();
            input.CopyTo(output, 8192);
            if (output.Length != entry.Length) throw new InvalidDataException($"'{entry.FullName}' ends early.");
        }
    }
}
