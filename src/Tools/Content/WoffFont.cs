/*
 * Rebuilds the plain font from a WOFF file in one pass over its table directory: each table is
 * copied, or inflated if its packed size differs from its length, and appended behind a newly
 * computed header and directory.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Banners.Tools;

/// <summary>Converts a WOFF web font to an ordinary font file.</summary>
static class WoffFont
{
    const int Header = 44, Entry = 20;

    public static byte[] Unpack(byte[] woff)
    {
        if (woff.Length < Header || BinaryPrimitives.ReadUInt32BigEndian(woff) != 0x774F4646) throw new InvalidDataException("This is not a WOFF font.");
        int count = BinaryPrimitives.ReadUInt16BigEndian(woff.AsSpan(12));
        var file = new MemoryStream();
        int at = 12 + count * 16, log = 31 - int.LeadingZeroCount(count);
        var head = new byte[at];
        woff.AsSpan(4, 4).CopyTo(head);
        // With 10 tables log is 3, so the fields become 10, 128, 3 and 160 - 128 = 32.
        foreach (var (i, value) in (ReadOnlySpan<(int, int)>)[(4, count), (6, 16 << log), (8, log), (10, count * 16 - (16 << log))])
            BinaryPrimitives.WriteUInt16BigEndian(head.AsSpan(i), (ushort)value);
        // Reserves the room, so that file.Position is already each table's final offset; the
        // filled directory overwrites it at the end.
        file.Write(head);
        for (int i = 0; i < count; i++)
        {
            var entry = woff.AsSpan(Header + i * Entry, Entry);
            int from = Read(entry[4..]), packed = Read(entry[8..]), length = Read(entry[12..]);
            entry[..4].CopyTo(head.AsSpan(12 + i * 16));
            entry[16..20].CopyTo(head.AsSpan(16 + i * 16));
            BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(20 + i * 16), (int)file.Position);
            BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(24 + i * 16), length);
            // Rounded up to 4 bytes, with zeros behind the data, so that the next table starts
            // aligned: a length of 5 takes 8.
            var table = new byte[(length + 3) / 4 * 4];
            if (packed == length) woff.AsSpan(from, length).CopyTo(table);
            else
                using (var zlib = new ZLibStream(new MemoryStream(woff, from, packed), CompressionMode.Decompress)) zlib.ReadExactly(table, 0, length);
            file.Write(table);
        }
        file.Position = 0;
        file.Write(head);
        return file.ToArray();

        static int Read(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt32BigEndian(bytes);
    }
}
