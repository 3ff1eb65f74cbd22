using System.Text;

namespace Banners;

/// <summary>Writes the value types of the wire format.</summary>
public static class ProtocolWriter
{
    public const uint LargestSize = 0x3FFFFFFF;

    public static void write(IWriter w, byte v) => w.write([v]);
    public static void write(IWriter w, sbyte v) => w.write([(byte)v]);
    public static void write(IWriter w, bool v) => w.write([v ? (byte)1 : (byte)0]);
    public static void write(IWriter w, ushort v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, short v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, uint v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, int v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, ulong v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, long v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, float v) => w.write(BitConverter.GetBytes(v));
    public static void write(IWriter w, double v) => w.write(BitConverter.GetBytes(v));

    public static void write(IWriter w, string? v) => write(w, string.IsNullOrEmpty(v) ? null : Encoding.UTF8.GetBytes(v));

    public static void write(IWriter w, byte[]? v)
    {
        writeDynSize(w, (uint)(v?.Length ?? 0));
        if (v is { Length: > 0 }) w.write(v);
    }

    public static void writeDynSize(IWriter w, uint s)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(s, LargestSize);
        int k = s < 0x40 ? 0 : s < 0x4000 ? 1 : s < 0x400000 ? 2 : 3;
        write(w, (byte)(s >> 8 * k | (uint)k << 6));
        while (--k >= 0) write(w, (byte)(s >> 8 * k));
    }
}
