namespace Banners.Server;

/// <summary>
/// A disk as far as the store trusts it: a written file is safe only once it is flushed, and moving replaces the
/// target at one stroke. Everything else may be half done after a crash.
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
