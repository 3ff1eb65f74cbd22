namespace Banners.Server;

/// <summary>
/// The disk guarantees that the store relies on: a file's content is durable only after <see cref="Flush"/>, its name only after <see cref="FlushNames"/>, and
/// a move replaces its target atomically. Anything else may be lost or incomplete after a power cut.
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

    /// <summary>Makes all moves and deletions so far durable.</summary>
    void FlushNames();

    /// <summary>Writes the whole file or nothing. It is durable after <see cref="FlushNames"/>.</summary>
    void Replace(string name, ReadOnlySpan<byte> content)
    {
        Write(name + ".new", content);
        Flush(name + ".new");
        Move(name + ".new", name);
    }
}
