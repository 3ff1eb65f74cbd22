namespace Banners;

/// <summary>A byte source with a cursor.</summary>
public interface IReader
{
    /// <summary>
    /// Hands out the whole array and where the next <paramref name="size"/> bytes begin in it. The cursor moves even
    /// when they are not there, so that every later read fails too.
    /// </summary>
    bool read(uint size, out byte[] data, out int startId);
}

/// <summary>A byte sink.</summary>
public interface IWriter
{
    void write(byte[] data);
}
