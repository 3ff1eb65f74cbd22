namespace Banners.Server;

/// <summary>A disk with fault injection at any step. After <see cref="Crash"/>, unflushed data is randomly old, new or torn.</summary>
public sealed class SimulatedDisk(Random random) : IDisk
{
    readonly Dictionary<string, byte[]> flushed_ = [], written_ = [];

    /// <summary>Steps until the disk fails; negative for never.</summary>
    public int FailsAfter { get; set; } = -1;

    /// <summary>The files that would survive a crash.</summary>
    public Dictionary<string, byte[]> Files => flushed_;

    public IEnumerable<string> List() => flushed_.Keys.Union(written_.Keys);

    public byte[]? Read(string name) => written_.GetValueOrDefault(name) ?? flushed_.GetValueOrDefault(name);

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        Step();
        written_[name] = content.ToArray();
    }

    public void Flush(string name)
    {
        Step();
        if (written_.Remove(name, out var content)) flushed_[name] = content;
    }

    public void Move(string from, string to)
    {
        Step();
        if (written_.Remove(from, out var unflushed)) written_[to] = unflushed;
        else written_.Remove(to);
        if (flushed_.Remove(from, out var content)) flushed_[to] = content;
    }

    public void Delete(string name)
    {
        Step();
        written_.Remove(name);
        flushed_.Remove(name);
    }

    void Step()
    {
        if (FailsAfter == 0) throw new IOException("The simulated disk has failed.");
        FailsAfter--;
    }

    /// <summary>Flushes everything, as the OS does after a while and on shutdown.</summary>
    public void FlushAll()
    {
        foreach (var (name, content) in written_) flushed_[name] = content;
        written_.Clear();
    }

    public void Crash()
    {
        foreach (var (name, content) in written_)
            switch (random.Next(3))
            {
                case 0: flushed_[name] = content; break;
                case 1: flushed_[name] = content[..random.Next(content.Length + 1)]; break;
            }
        written_.Clear();
        FailsAfter = -1;
    }
}
