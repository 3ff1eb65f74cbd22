using System.Security.Cryptography;
using System.Text;

namespace Banners.Server;

/// <summary>
/// The last line of a saved file, which tells whether any bit of it has changed since it was written. Files of earlier versions have no such line. To edit a
/// save by hand, delete the line.
/// </summary>
static class Checksum
{
    public static byte[] Add(byte[] json) => [.. json, .. LineFor(json)];

    /// <summary>The content without its checksum; null if they don't match. Damage to the line's beginning leaves a line that isn't JSON.</summary>
    public static byte[]? Remove(byte[] file)
    {
        int end = StartIn(file);
        if (end < 0) return file;
        byte[] json = file[..end];
        return file.AsSpan(end).SequenceEqual(LineFor(json)) ? json : null;
    }

    public static bool IsIn(byte[] file) => StartIn(file) >= 0;

    static int StartIn(byte[] file) => file.AsSpan().LastIndexOf("\nsha256 "u8);

    static ReadOnlySpan<byte> LineFor(byte[] json) => Encoding.ASCII.GetBytes("\nsha256 " + Convert.ToHexStringLower(SHA256.HashData(json)));
}
