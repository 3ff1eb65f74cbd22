/*
 * Packs 16-bit PCM into a compact byte array and restores it, with some loss. Write cuts the clip
 * into frames of up to 5120 samples a channel, stores each channel's predictor at the head of the
 * frame, and has Encode turn 20 samples at a time into one 8-byte slice, the channels taking
 * turns. Read checks the headers, then Decode replays the slices from the stored predictors. Both
 * directions run Predictor.Follow on the same difference table, so a change to either alters how
 * existing files sound.
 */
using System.Buffers.Binary;

namespace Banners.Engine;

/// <summary>
/// Reads and writes clips in the Quite OK Audio format (QOA), which takes a fifth of the space and is decoded in milliseconds. Each sample is predicted from
/// the last four. Three bits hold the difference, in steps that are chosen for each slice of 20 samples.
/// </summary>
public static class Qoa
{
    const int SliceLength = 20, FrameLength = 256 * SliceLength;
    const int FileHeader = 8, FrameHeader = 8, PredictorSize = 16, SliceSize = 8;
    /// <summary>
    /// Four bits for the scale and three for each of 20 codes fill the 64 bits of a slice exactly.
    /// </summary>
    const int Scales = 16, Codes = 8;

    static readonly int[] scales_ = [.. Enumerable.Range(1, Scales).Select(s => (int)Math.Round(Math.Pow(s, 2.75)))];

    /// <summary>The difference for each scale and code.</summary>
    static readonly int[] differences_ =
    [
        .. from scale in scales_
           from steps in new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }
           select (int)Math.Round(scale * steps, MidpointRounding.AwayFromZero),
    ];

    /// <summary>The codes for a difference of -8 to 8 steps.</summary>
    static readonly byte[] codes_ = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];

    /// <summary>A weighted sum of the last four samples. The weights follow the differences.</summary>
    struct Predictor()
    {
        /// <summary>
        /// From a_, the oldest sample, to d_, the newest. Weights have 13 fractional bits, so the
        /// initial ones are -1 and 2 and continue a straight line: 100, then 110, predicts 120.
        /// </summary>
        int a_, b_, c_, d_, weightA_, weightB_, weightC_ = -(1 << 13), weightD_ = 1 << 14;

        public readonly int Next => (a_ * weightA_ + b_ * weightB_ + c_ * weightC_ + d_ * weightD_) >> 13;

        /// <summary>Keeps the writer from choices that let the weights grow beyond 16 bits.</summary>
        public readonly long Penalty =>
            Math.Max(0, (((long)weightA_ * weightA_ + (long)weightB_ * weightB_ + (long)weightC_ * weightC_ + (long)weightD_ * weightD_) >> 18) - 0x8FF);

        /// <summary>Decodes the next sample.</summary>
        public int Follow(int difference)
        {
            // The prediction has to be taken before the weights change. The shift rounds down, so
            // a difference of -1 still changes weights by 1, while 1 changes nothing.
            int sample = Math.Clamp(Next + difference, short.MinValue, short.MaxValue), change = difference >> 4;
            // A weight grows if its sample had the sign of the difference, and shrinks otherwise.
            // This needs the samples behind the prediction, so they move up only afterwards.
            weightA_ += a_ < 0 ? -change : change;
            weightB_ += b_ < 0 ? -change : change;
            weightC_ += c_ < 0 ? -change : change;
            weightD_ += d_ < 0 ? -change : change;
            a_ = b_;
            b_ = c_;
            c_ = d_;
            d_ = sample;
            return sample;
        }

        public static Predictor Read(ReadOnlySpan<byte> from)
        {
            return new()
            {
                a_ = Value(from, 0), b_ = Value(from, 1), c_ = Value(from, 2), d_ = Value(from, 3),
                weightA_ = Value(from, 4), weightB_ = Value(from, 5), weightC_ = Value(from, 6), weightD_ = Value(from, 7),
            };

            static int Value(ReadOnlySpan<byte> from, int index) => BinaryPrimitives.ReadInt16BigEndian(from[(2 * index)..]);
        }

        public readonly void Write(Span<byte> to)
        {
            int[] values = [a_, b_, c_, d_, weightA_, weightB_, weightC_, weightD_];
            // The cast keeps just the low 16 bits. A weight beyond them would come back different
            // and part the reader from the writer, hence the Penalty in Encode.
            foreach (var (index, value) in values.Index()) BinaryPrimitives.WriteInt16BigEndian(to[(2 * index)..], (short)value);
        }
    }

    /// <summary>
    /// The length counts samples per channel, and a partial slice takes up a whole one. A full
    /// stereo frame has 8 + 2 * (16 + 8 * 256) = 4136 bytes.
    /// </summary>
    static int FrameSize(int channels, int length) => FrameHeader + channels * (PredictorSize + SliceSize * ((length + SliceLength - 1) / SliceLength));

    public static byte[] Write(SoundClip clip)
    {
        int channels = clip.Channels, full = clip.Frames / FrameLength, rest = clip.Frames % FrameLength;
        var file = new byte[FileHeader + full * FrameSize(channels, FrameLength) + (rest > 0 ? FrameSize(channels, rest) : 0)];
        "qoaf"u8.CopyTo(file);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(4), clip.Frames);
        var predictors = new Predictor[channels];
        // New array elements are all zero and skip the struct's initializers, which set the
        // starting weights.
        predictors.AsSpan().Fill(new());
        int at = FileHeader;
        for (int start = 0; start < clip.Frames; start += FrameLength)
        {
            int length = Math.Min(FrameLength, clip.Frames - start), size = FrameSize(channels, length);
            var frame = file.AsSpan(at, size);
            // The channels go in the top byte and the rate in the lower 24 bits: stereo at 44100
            // is 0x0200AC44.
            BinaryPrimitives.WriteInt32BigEndian(frame, channels << 24 | clip.SampleRate);
            BinaryPrimitives.WriteInt16BigEndian(frame[4..], (short)length);
            BinaryPrimitives.WriteUInt16BigEndian(frame[6..], (ushort)size);
            // This is the state before the frame's first sample, so a frame can be decoded without
            // the ones before it.
            for (int c = 0; c < channels; c++) predictors[c].Write(frame[(FrameHeader + c * PredictorSize)..]);
            var slices = frame[(FrameHeader + channels * PredictorSize)..];
            for (int first = start; first < start + length; first += SliceLength)
                for (int c = 0; c < channels; c++)
                {
                    // Ends at this channel's last sample, so that the second channel does not
                    // reach past the array: 20 stereo samples span 19 * 2 + 1 = 39 entries.
                    var samples = clip.Samples.AsSpan(first * channels + c, (Math.Min(SliceLength, start + length - first) - 1) * channels + 1);
                    BinaryPrimitives.WriteUInt64BigEndian(slices, Encode(samples, channels, ref predictors[c]));
                    slices = slices[SliceSize..];
                }
            at += size;
        }
        return file;
    }

    /// <summary>Tries every scale and takes the one with the smallest error.</summary>
    static ulong Encode(ReadOnlySpan<short> samples, int stride, ref Predictor predictor)
    {
        long smallest = long.MaxValue;
        ulong best = 0;
        var after = predictor;
        for (int scale = 0; scale < Scales; scale++)
        {
            long error = 0;
            ulong slice = (ulong)scale;
            var end = predictor;
            for (int i = 0; i < SliceLength; i++)
            {
                // Shifts even when no sample is left, so that the scale reaches the top four bits
                // and a short slice is padded with zeros.
                slice <<= 3;
                if (i * stride >= samples.Length || error >= smallest) continue;
                int sample = samples[i * stride], step = scales_[scale], wanted = sample - end.Next;
                int steps = (Math.Abs(wanted) + step / 2) / step;
                // With a step of 7 and 17 wanted, steps is (17 + 3) / 7 = 2, and entry 10 gives
                // code 2, which stands for 2.5 steps, rounded to 18.
                int code = codes_[8 + Math.Sign(wanted) * Math.Min(steps, 8)];
                slice |= (uint)code;
                // Follows the decoded value, not the real sample, so the next prediction starts
                // from what the reader will have and errors do not pile up.
                long miss = sample - end.Follow(differences_[scale * Codes + code]);
                error += miss * miss + end.Penalty * end.Penalty;
            }
            if (error >= smallest) continue;
            smallest = error;
            best = slice;
            after = end;
        }
        // The next slice must continue from the state that the chosen scale led to.
        predictor = after;
        return best;
    }

    public static SoundClip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < FileHeader + FrameHeader || !file[..4].SequenceEqual("qoaf"u8)) throw new InvalidDataException("It is not a QOA file.");
        int total = BinaryPrimitives.ReadInt32BigEndian(file[4..]), format = BinaryPrimitives.ReadInt32BigEndian(file[FileHeader..]);
        int channels = format >> 24, rate = format & 0xFFFFFF;
        // A slice takes 8 bytes for 20 samples, so a count above 20 per byte cannot be true; it is
        // refused before the array is allocated.
        if (channels is not (1 or 2) || rate == 0 || total <= 0 || total > file.Length * (long)SliceLength)
            throw new InvalidDataException("It holds no sound.");
        var samples = new short[total * channels];
        int at = FileHeader;
        for (int start = 0; start < total; start += FrameLength)
        {
            int length = Math.Min(FrameLength, total - start), size = FrameSize(channels, length);
            if (file.Length < at + size) throw new InvalidDataException("Its end is missing.");
            var slices = file.Slice(at + FrameHeader + channels * PredictorSize, size - FrameHeader - channels * PredictorSize);
            for (int c = 0; c < channels; c++)
                Decode(slices[(c * SliceSize)..], channels, Predictor.Read(file[(at + FrameHeader + c * PredictorSize)..]),
                    samples.AsSpan(start * channels + c, (length - 1) * channels + 1));
            at += size;
        }
        return new(name, channels, rate, samples);
    }

    /// <summary>One channel of a frame.</summary>
    static void Decode(ReadOnlySpan<byte> slices, int channels, Predictor predictor, Span<short> samples)
    {
        // Steps over the other channel's slice. After the second channel's last slice, fewer bytes
        // than that remain, hence the minimum.
        for (int i = 0; i < samples.Length; slices = slices[Math.Min(channels * SliceSize, slices.Length)..])
        {
            ulong slice = BinaryPrimitives.ReadUInt64BigEndian(slices);
            var differences = differences_.AsSpan((int)(slice >> 60) * Codes, Codes);
            for (int shift = 57; shift >= 0 && i < samples.Length; shift -= 3, i += channels)
                samples[i] = (short)predictor.Follow(differences[(int)(slice >> shift) & 7]);
        }
    }
}
