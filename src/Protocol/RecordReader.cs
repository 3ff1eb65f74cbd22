namespace Banners;

/// <summary>Reads records from a part of an array, which it does not copy.</summary>
public sealed class RecordReader(byte[] msg, int startId, int length) : IReader
{
    readonly int endId_ = startId + length;
    long cursor_ = startId;

    public bool read(uint size, out byte[] data, out int startId)
    {
        data = msg;
        startId = (int)Math.Min(cursor_, int.MaxValue);
        cursor_ += size;
        return cursor_ <= endId_;
    }

    /// <summary>What is not read yet.</summary>
    internal ReadOnlySpan<byte> Rest => cursor_ < endId_ ? msg.AsSpan((int)cursor_, endId_ - (int)cursor_) : default;

    internal bool IsPastEnd => cursor_ > endId_;

    internal void Skip(int size, bool isPastEnd) => cursor_ += isPastEnd ? (long)int.MaxValue : size;
}

/// <summary>Appends records to a growing list of bytes.</summary>
public sealed class RecordWriter(List<byte> bytes) : IWriter
{
    internal List<byte> Bytes => bytes;

    public void write(byte[] data) => bytes.AddRange(data);
}
