using System.Text.Json;
using System.Text.RegularExpressions;

namespace Banners.Server;

/// <summary>A file of the save that was found damaged or missing. Unless it is lost, it has been restored.</summary>
public sealed record DamagedFile(string Name, bool IsLost);

/// <summary>
/// The store's files, each with a checksum and a backup of the same content. Several files are replaced together through a journal. A file that is damaged is
/// moved aside (never deleted) and restored from its backup.
/// </summary>
sealed partial class SafeFiles
{
    const string Journal = "commit.json", Backup = ".bak";

    readonly IDisk disk_;

    /// <summary>Completes a commit that a crash interrupted, and checks every file, so that damage is known before anybody logs in.</summary>
    public SafeFiles(IDisk disk)
    {
        disk_ = disk;
        if (disk.Read(Journal) is { } journal) Guard(() => ReplayJournal(journal));
        foreach (string name in Names())
            if (Read(name, IsJsonObject) is { } && disk.Read(name) is { } file && !IsGoodBackup(disk.Read(name + Backup), file))
                Guard(() => WriteBackup(name, file));
    }

    /// <summary>A power cut may have left a backup torn, or older than its file. Without a checksum the file itself may be the wrong one.</summary>
    static bool IsGoodBackup(byte[]? backup, byte[] file) =>
        Checksum.IsIn(file) ? file.AsSpan().SequenceEqual(backup) : ContentOf(backup, IsJsonObject) is { };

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
        byte[]? file = disk_.Read(name);
        if (ContentOf(file, isValid) is { } content) return content;
        byte[]? backup = disk_.Read(name + Backup);
        if (file is null && backup is null) return null;
        byte[]? restored = ContentOf(backup, isValid);
        Guard(() =>
        {
            if (file is { }) Quarantine(name);
            if (restored is { }) disk_.Replace(name, Checksum.Add(restored));
            else if (backup is { }) Quarantine(name + Backup);
            disk_.FlushNames();
        });
        Damaged.Add(new(name, restored is null));
        return restored;
    }

    static byte[]? ContentOf(byte[]? file, Func<byte[], bool> isValid) =>
        file is { } && Checksum.Remove(file) is { } content && isValid(content) ? content : null;

    /// <summary>After a crash at any moment either all files have their new content or none.</summary>
    public void Write(Dictionary<string, byte[]> files) => Guard(() =>
    {
        if (files.Count == 0) return;
        if (files.Count > 1)
        {
            disk_.Replace(Journal, Checksum.Add(JsonSerializer.SerializeToUtf8Bytes(files)));
            disk_.FlushNames();
        }
        ReplaceAll(files);
        // Not flushed: until the next commit, which flushes it, a journal that comes back only repeats this one.
        if (files.Count > 1) disk_.Delete(Journal);
    });

    void ReplayJournal(byte[] journal)
    {
        if (EntriesOf(journal) is { } files)
        {
            ReplaceAll(files);
            disk_.Delete(Journal);
            return;
        }
        Quarantine(Journal);
        Damaged.Add(new(Journal, IsLost: true));
    }

    /// <summary>
    /// Null if any part of it is damaged: replaying that would destroy a good file together with its backup. A save may come from somebody else, so a journal
    /// that names any file but a document of this folder is damaged too.
    /// </summary>
    static Dictionary<string, byte[]>? EntriesOf(byte[] journal)
    {
        if (ContentOf(journal, IsJsonObject) is not { } content) return null;
        try
        {
            var files = JsonSerializer.Deserialize<Dictionary<string, byte[]>>(content)!;
            return files.Keys.All(DocumentFile().IsMatch) && files.Values.All(IsJsonObject) ? files : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    [GeneratedRegex(@"^([\w-]+/)*[\w-]+\.json\z")]
    private static partial Regex DocumentFile();

    void ReplaceAll(Dictionary<string, byte[]> files)
    {
        var contents = files.ToDictionary(file => file.Key, file => Checksum.Add(file.Value));
        foreach (var (name, content) in contents) disk_.Replace(name, content);
        disk_.FlushNames();
        foreach (var (name, content) in contents) WriteBackup(name, content);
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
