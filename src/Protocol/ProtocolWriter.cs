/*
 * Turns values into bytes for an IWriter, in the byte order of the machine, as ProtocolReader
 * expects them. Strings and byte arrays pass through writeDynSize first, so that a reader knows
 * where they end.
 */
using System.Runtime.CompilerServices;
using System.Text;

namespace Banners;

/// <summary>Writes the value types of the wire format one by one.</summary>
public static class ProtocolWriter
{
    /// <summary>
    /// Thirty bits: six in the first byte and eight in each of up to three more.
    /// </summary>
    public const uint MaxSize = 0x3FFFFFFF;

    /// <summary>Numbers, bool and enumerations.</summary>
    public static void write<T>(IWriter w, T v) where T : unmanaged
    {
        var bytes = new byte[Unsafe.SizeOf<T>()];
        Unsafe.WriteUnaligned(ref bytes[0], v);
        w.write(bytes);
    }

    /// <summary>
    /// Null and empty both become size 0, so null is read back as an empty string.
    /// </summary>
    public static void write(IWriter w, string? v) => write(w, string.IsNullOrEmpty(v) ? null : Encoding.UTF8.GetBytes(v));

    public static void write(IWriter w, byte[]? v)
    {
        writeDynSize(w, (uint)(v?.Length ?? 0));
        if (v is { Length: > 0 }) w.write(v);
    }

    public static void write(IWriter w, IRecord v) => v.serialize(w);

    public static void writeDynSize(IWriter w, uint s)
    {
        // Checked before the first byte is written, so a size that is too large leaves no partial
        // output.
        ArgumentOutOfRangeException.ThrowIfGreaterThan(s, MaxSize);
        // The number of bytes after the first. For s = 300 (0x12C) k is 1: the first byte is 0x01
        // | 0x40 = 0x41, the second 0x2C.
        int k = s < 0x40 ? 0 : s < 0x4000 ? 1 : s < 0x400000 ? 2 : 3;
        write(w, (byte)(s >> 8 * k | (uint)k << 6));
        while (--k >= 0) write(w, (byte)(s >> 8 * k));
    }

    public static void writeMid(IWriter w, int v) => write(w, (ushort)v); // Nothing calls it.
}
