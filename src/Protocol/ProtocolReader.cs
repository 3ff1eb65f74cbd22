using System.Runtime.CompilerServices;
using System.Text;

namespace Banners;

/// <summary>Deserializes the value types of the wire format, in native byte order. A false result leaves the target unchanged.</summary>
public static class ProtocolReader
{
    /// <summary>Numbers, bool and enumerations, whose values beyond the last member are kept as they are.</summary>
    public static bool read<T>(IReader r, ref T v) where T : unmanaged
    {
        if (!r.read((uint)Unsafe.SizeOf<T>(), out var data, out int start)) return false;
        if (typeof(T) == typeof(bool)) v = Unsafe.BitCast<bool, T>(data[start] != 0);
        else v = Unsafe.ReadUnaligned<T>(ref data[start]);
        return true;
    }

    /// <summary>Malformed text is not an error: it reads with replacement characters.</summary>
    public static bool read(IReader r, ref string v, uint maxValue = uint.MaxValue)
    {
        if (!readDynSize(r, out uint n) || n > maxValue || !r.read(n, out var data, out int start)) return false;
        v = Encoding.UTF8.GetString(data, start, (int)n);
        return true;
    }

    public static bool read(IReader r, ref byte[] v, uint maxValue = uint.MaxValue)
    {
        if (!readDynSize(r, out uint n) || n > maxValue || !r.read(n, out var data, out int start)) return false;
        v = data.AsSpan(start, (int)n).ToArray();
        return true;
    }

    /// <summary>Reads into the record that is there.</summary>
    public static bool read(IReader r, IRecord v) => v.deserialize(r);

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

    public static bool readMid(IReader r, ref ushort v) => read(r, ref v); // Nothing calls it.
}
