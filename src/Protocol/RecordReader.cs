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
}

/// <summary>Appends records to a growing list of bytes.</summary>
public sealed class RecordWriter(List<byte> bytes) : IWriter
{
    public void write(byte[] data) => bytes.AddRange(data);
}
