/*
 * Write puts a fixed 44-byte header before the samples. Read accepts more than Write produces: it
 * walks the chunks, skips unknown ones, takes the format from one and returns at the first data
 * chunk after it. Anything it can't use throws InvalidDataException.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>Reads and writes clips as WAV files with 16 bits a sample.</summary>
public static class Wave
{
    public static byte[] Write(SoundClip clip)
    {
        var samples = MemoryMarshal.AsBytes(clip.Samples.AsSpan());
        var file = new byte[44 + samples.Length];
        "RIFF"u8.CopyTo(file);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        "data"u8.CopyTo(file.AsSpan(36));
        // The size leaves out the eight bytes up to and including itself.
        Int(4, file.Length - 8);
        Int(16, 16);
        // Format 1 is plain PCM, the only one Read accepts.
        Short(20, 1);
        Short(22, clip.Channels);
        Int(24, clip.SampleRate);
        // Bytes a second: 44100 Hz in stereo gives 176400.
        Int(28, clip.SampleRate * clip.Channels * 2);
        Short(32, clip.Channels * 2);
        Short(34, 16);
        Int(40, samples.Length);
        samples.CopyTo(file.AsSpan(44));
        return file;

        void Int(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        void Short(int at, int value) => BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(at), (short)value);
    }

    public static SoundClip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("It is not a WAV file.");
        // A rate of 0 means no format was read yet, and data before it is skipped. Later the data
        // is cut to whole frames: 10 bytes of stereo give 8, or two frames.
        int channels = 0, rate = 0;
        for (int at = 12; at + 8 <= file.Length;)
        {
            var kind = file.Slice(at, 4);
            // A negative size becomes 0 and one past the end is cut to what is left. So slicing
            // can't fail, a truncated file still plays, and each round moves on by at least eight
            // bytes.
            int size = Math.Clamp(BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]), 0, file.Length - at - 8);
            var chunk = file.Slice(at + 8, size);
            if (kind.SequenceEqual("fmt "u8) && size >= 16)
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(chunk) != 1 || BinaryPrimitives.ReadInt16LittleEndian(chunk[14..]) != 16
                    || channels is not (1 or 2) || rate <= 0)
                    throw new InvalidDataException("Only plain 16-bit sound with one or two channels can be read.");
            }
            else if (kind.SequenceEqual("data"u8) && rate > 0)
                return new(name, channels, rate, MemoryMarshal.Cast<byte, short>(chunk[..(size / (2 * channels) * 2 * channels)]).ToArray());
            // Chunks are padded to an even length: a size of 5 takes 8 + 5 + 1 bytes.
            at += 8 + size + (size & 1);
        }
        throw new InvalidDataException("It holds no sound.");
    }
}
