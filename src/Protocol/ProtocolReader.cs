using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Banners;

/// <summary>Reads the value types of the wire format. A false result leaves the target as it was.</summary>
public static class ProtocolReader
{
    public static bool read(IReader r, ref byte v) => Take(r, 1, out var b) && Set(ref v, b[0]);
    public static bool read(IReader r, ref sbyte v) => Take(r, 1, out var b) && Set(ref v, (sbyte)b[0]);
    public static bool read(IReader r, ref bool v) => Take(r, 1, out var b) && Set(ref v, b[0] != 0);
    public static bool read(IReader r, ref ushort v) => Take(r, 2, out var b) && Set(ref v, BinaryPrimitives.ReadUInt16LittleEndian(b));
    public static bool read(IReader r, ref short v) => Take(r, 2, out var b) && Set(ref v, BinaryPrimitives.ReadInt16LittleEndian(b));
    public static bool read(IReader r, ref uint v) => Take(r, 4, out var b) && Set(ref v, BinaryPrimitives.ReadUInt32LittleEndian(b));
    public static bool read(IReader r, ref int v) => Take(r, 4, out var b) && Set(ref v, BinaryPrimitives.ReadInt32LittleEndian(b));
    public static bool read(IReader r, ref ulong v) => Take(r, 8, out var b) && Set(ref v, BinaryPrimitives.ReadUInt64LittleEndian(b));
    public static bool read(IReader r, ref long v) => Take(r, 8, out var b) && Set(ref v, BinaryPrimitives.ReadInt64LittleEndian(b));
    public static bool read(IReader r, ref float v) => Take(r, 4, out var b) && Set(ref v, BinaryPrimitives.ReadSingleLittleEndian(b));
    public static bool read(IReader r, ref double v) => Take(r, 8, out var b) && Set(ref v, BinaryPrimitives.ReadDoubleLittleEndian(b));

    /// <summary>Malformed text is no failure: it reads with replacement characters.</summary>
    public static bool read(IReader r, ref string v, uint maxValue) =>
        readDynSize(r, out uint n) && n <= maxValue && Take(r, n, out var b) && Set(ref v, Encoding.UTF8.GetString(b));

    public static bool read(IReader r, ref byte[] v, uint maxValue) =>
        readDynSize(r, out uint n) && n <= maxValue && Take(r, n, out var b) && Set(ref v, b.ToArray());

    /// <summary>Values beyond the last member are kept as they are.</summary>
    public static bool readEnum<T>(IReader r, ref T v) where T : unmanaged, Enum
    {
        ushort value = 0;
        return read(r, ref value) && Set(ref v, Unsafe.As<ushort, T>(ref value));
    }

    /// <summary>The 30-bit size before strings, byte arrays and lists: its first two bits count the bytes that follow.</summary>
    public static bool readDynSize(IReader r, out uint s)
    {
        s = 0;
        byte b = 0;
        if (!read(r, ref b)) return false;
        s = b & 0x3Fu;
        for (int k = b >> 6; k > 0; k--)
        {
            if (!read(r, ref b)) return false;
            s = s << 8 | b;
        }
        return true;
    }

    static bool Take(IReader r, uint size, out ReadOnlySpan<byte> bytes)
    {
        bool there = r.read(size, out var data, out int start);
        bytes = there ? data.AsSpan(start, (int)size) : default;
        return there;
    }

    static bool Set<T>(ref T target, T value)
    {
        target = value;
        return true;
    }
}
