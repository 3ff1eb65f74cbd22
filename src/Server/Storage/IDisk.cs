namespace Banners.Server;

/// <summary>
/// The disk guarantees that the store relies on: a write is durable only after a flush, and a move replaces its target atomically. Anything else may be
/// incomplete after a crash.
/// </summary>
public interface IDisk
{
    /// <summary>The names of all files, with slashes between folders.</summary>
    IEnumerable<string> List();

    byte[]? Read(string name);

    void Write(string name, ReadOnlySpan<byte> content);

    void Flush(string name);

    void Move(string from, string to);

    void Delete(string name);
}
