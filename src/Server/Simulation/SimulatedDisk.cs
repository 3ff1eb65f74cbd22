namespace Banners.Server;

/// <summary>
/// A disk with fault injection at any step. After <see cref="Crash"/>, unflushed content is randomly old, new or torn, and each name whose change was not
/// flushed is as before or as changed.
/// </summary>
public sealed class SimulatedDisk(Random random) : IDisk
{
    /// <summary>What a name stands for since the last flush; no content after a deletion.</summary>
    sealed record Entry(byte[]? Content, bool IsFlushed);

    readonly Dictionary<string, byte[]> durable_ = [];
    readonly Dictionary<string, Entry> changed_ = [];

    /// <summary>Steps until the disk fails; negative for never.</summary>
    public int FailsAfter { get; set; } = -1;

    /// <summary>Called at each step, to let time pass on a slow disk.</summary>
    public Action? Working { get; set; }

    /// <summary>A file that the system refuses to open.</summary>
    public string? Forbidden { get; set; }

    /// <summary>The files that would survive a crash.</summary>
    public Dictionary<string, byte[]> Files => durable_;

    public IEnumerable<string> List() => durable_.Keys.Union(changed_.Keys).Where(name => Read(name) is { });

    public byte[]? Read(string name)
    {
        if (name == Forbidden) throw new UnauthorizedAccessException($"Access to the path '{name}' is denied.", new IOException("Permission denied"));
        return changed_.TryGetValue(name, out var entry) ? entry.Content : durable_.GetValueOrDefault(name);
    }

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        Step();
        changed_[name] = new(content.ToArray(), IsFlushed: false);
    }

    public void Flush(string name)
    {
        Step();
        if (changed_.TryGetValue(name, out var entry)) changed_[name] = entry with { IsFlushed = true };
    }

    public void Move(string from, string to)
    {
        Step();
        changed_[to] = changed_.TryGetValue(from, out var entry) ? entry : new(durable_[from], IsFlushed: true);
        changed_[from] = new(null, IsFlushed: true);
    }

    public void Delete(string name)
    {
        Step();
        changed_[name] = new(null, IsFlushed: true);
    }

    public void FlushNames()
    {
        Step();
        foreach (var (name, entry) in changed_.Where(c => c.Value.IsFlushed).ToList()) MakeDurable(name, entry.Content);
    }

    void MakeDurable(string name, byte[]? content)
    {
        if (content is { }) durable_[name] = content;
        else durable_.Remove(name);
        changed_.Remove(name);
    }

    void Step()
    {
        if (FailsAfter == 0) throw new IOException("The simulated disk has failed.");
        FailsAfter--;
        Working?.Invoke();
    }

    /// <summary>Flushes everything, as the OS does after a while and on shutdown.</summary>
    public void FlushAll()
    {
        foreach (var (name, entry) in changed_.ToList()) MakeDurable(name, entry.Content);
    }

    public void Crash()
    {
        foreach (var (name, (content, isFlushed)) in changed_.ToList())
            switch (random.Next(isFlushed ? 2 : 3))
            {
                case 0: MakeDurable(name, content); break;
                case 2: MakeDurable(name, content![..random.Next(content.Length + 1)]); break;
            }
        changed_.Clear();
        FailsAfter = -1;
    }
}
