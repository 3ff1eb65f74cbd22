namespace Banners;

/// <summary>A byte source with a cursor.</summary>
public interface IReader
{
    /// <summary>
    /// Returns the backing array and the offset of the next size bytes. The cursor moves even when they are missing, so that every later read fails too.
    /// </summary>
    bool read(uint size, out byte[] data, out int startId);
}

/// <summary>A byte sink.</summary>
public interface IWriter
{
    void write(byte[] data);
}
