/*
 * Wraps ZLibStream for byte arrays and streams. The array methods put their input in a memory
 * stream and call the stream methods, which return a new stream rewound to its start and leave the
 * caller's input open.
 */
using System.IO.Compression;

namespace Banners;

/// <summary>Compresses and decompresses whole buffers with zlib. Nothing uses it.</summary>
public static class MyZlibs
{
    public static class ZipHandler
    {
        public static byte[] compressBytes(byte[] bytes) => compressStream(new MemoryStream(bytes)).ToArray();

        public static byte[] deCompressBytes(byte[] bytes) => deCompressStream(new MemoryStream(bytes)).ToArray();

        public static MemoryStream compressStream(Stream stream)
        {
            var result = new MemoryStream();
            // The zlib stream must be disposed before the result is used, since that writes the
            // last block and the checksum. leaveOpen keeps the result usable afterwards.
            using (var zlib = new ZLibStream(result, CompressionLevel.Optimal, leaveOpen: true)) CopyStream(stream, zlib);
            result.Position = 0;
            return result;
        }

        public static MemoryStream deCompressStream(Stream stream)
        {
            var result = new MemoryStream();
            using (var zlib = new ZLibStream(stream, CompressionMode.Decompress, leaveOpen: true)) CopyStream(zlib, result);
            result.Position = 0;
            return result;
        }

        public static void CopyStream(Stream input, Stream output)
        {
            input.CopyTo(output, 2000);
            output.Flush();
        }
    }
}
