using System.Text.Json;

namespace Banners.Server;

/// <summary>A file of the save that was found damaged or missing. Unless it is lost, its backup has taken its place.</summary>
public sealed record DamagedFile(string Name, bool IsLost);

/// <summary>
/// The store's files, each with a backup of the same content. Several files are replaced together through a journal. A file
/// that can't be read is moved aside (never deleted) and restored from its backup.
/// </summary>
sealed class SafeFiles
{
    const string Journal = "commit.json", Backup = ".bak";

    readonly IDisk disk_;

    /// <summary>Completes a commit that a crash interrupted, and checks every file, so that damage is known before anybody logs in.</summary>
    public SafeFiles(IDisk disk)
    {
        disk_ = disk;
        if (disk.Read(Journal) is { } journal) Guard(() => ReplayJournal(journal));
        foreach (string name in Names())
            if (Read(name, IsJsonObject) is { } content && !IsJsonObject(disk.Read(name + Backup))) Guard(() => WriteBackup(name, content));
    }

    public List<DamagedFile> Damaged { get; } = [];

    /// <summary>The names of all documents' files, including those of which only the backup is left.</summary>
    public List<string> Names() =>
    [
        .. disk_.List().Select(name => name.EndsWith(Backup, StringComparison.Ordinal) ? name[..^Backup.Length] : name)
            .Where(name => name.EndsWith(".json", StringComparison.Ordinal) && name != Journal).Distinct().Order(StringComparer.Ordinal),
    ];

    /// <summary>The content of the file, or else of its backup; null if neither is valid.</summary>
    public byte[]? Read(string name, Func<byte[], bool> isValid)
    {
        byte[]? content = disk_.Read(name);
        if (content is { } && isValid(content)) return content;
        byte[]? backup = disk_.Read(name + Backup);
        if (content is null && backup is null) return null;
        byte[]? restored = backup is { } && isValid(backup) ? backup : null;
        Guard(() =>
        {
            if (content is { }) Quarantine(name);
            if (restored is { }) Replace(name, restored);
            else if (backup is { }) Quarantine(name + Backup);
        });
        Damaged.Add(new(name, restored is null));
        return restored;
    }

    /// <summary>After a crash at any moment either all files have their new content or none.</summary>
    public void Write(Dictionary<string, byte[]> files) => Guard(() =>
    {
        if (files.Count > 1) Replace(Journal, JsonSerializer.SerializeToUtf8Bytes(files));
        ReplaceAll(files);
        if (files.Count > 1) disk_.Delete(Journal);
    });

    void ReplayJournal(byte[] journal)
    {
        try
        {
            ReplaceAll(JsonSerializer.Deserialize<Dictionary<string, byte[]>>(journal) ?? throw new JsonException());
            disk_.Delete(Journal);
        }
        catch (JsonException)
        {
            Quarantine(Journal);
            Damaged.Add(new(Journal, IsLost: true));
        }
    }

    void ReplaceAll(Dictionary<string, byte[]> files)
    {
        foreach (var (name, content) in files)
        {
            Replace(name, content);
            WriteBackup(name, content);
        }
    }

    void Replace(string name, byte[] content)
    {
        disk_.Write(name + ".new", content);
        disk_.Flush(name + ".new");
        disk_.Move(name + ".new", name);
    }

    /// <summary>Not flushed, which would double the time of a commit: a backup torn by a power cut is written again at the next start.</summary>
    void WriteBackup(string name, byte[] content)
    {
        disk_.Write(name + ".new", content);
        disk_.Move(name + ".new", name + Backup);
    }

    void Quarantine(string name)
    {
        int number = 1;
        while (disk_.Read($"{name}.damaged{number}") is { }) number++;
        disk_.Move(name, $"{name}.damaged{number}");
    }

    static void Guard(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e)
        {
            throw new DiskFailure(e);
        }
    }

    public static bool IsJsonObject(byte[]? content)
    {
        try
        {
            var reader = new Utf8JsonReader(content);
            return reader.Read() && reader.TokenType is JsonTokenType.StartObject && reader.TrySkip() && !reader.Read();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
