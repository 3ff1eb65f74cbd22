using System.Text.Json;
using System.Text.Json.Serialization;

namespace Banners.Server;

/// <summary>
/// Everything that the server remembers, as documents: plain objects whose public fields are kept as JSON, one file
/// each. Work on them ends with <see cref="Commit"/> or <see cref="Rollback"/>, for all of them together: after a crash
/// at any moment, either all changes of a commit are there or none.
/// </summary>
public sealed class Store
{
    const string Journal = "commit.json";

    internal static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    readonly IDisk disk_;
    readonly Dictionary<string, Document> documents_ = [];
    readonly List<Document> touched_ = [];

    sealed class Document(string name, Type type, byte[]? saved)
    {
        public string Name => name;
        public Type Type => type;
        public byte[]? Saved { get; set; } = saved;
        public object? Value { get; set; }
        public bool IsTouched { get; set; }
    }

    /// <summary>Told of each changed document before it is saved, to bring what follows from the change up to date.</summary>
    public Action<object>? Changing { get; init; }

    /// <summary>A document that a commit has changed, as it was before and as it is now.</summary>
    public readonly record struct Change(object? Before, object After);

    public Store(IDisk disk)
    {
        disk_ = disk;
        // The last commit was cut off after it had been decided: finish it.
        if (disk.Read(Journal) is not { } journal) return;
        foreach (var (name, content) in JsonSerializer.Deserialize<Dictionary<string, byte[]>>(journal)!) Replace(name, content);
        disk.Delete(Journal);
    }

    public bool Exists(string name) => documents_.TryGetValue(name, out var known) ? known.Saved is { } || known.IsTouched : disk_.Read(FileOf(name)) is { };

    /// <summary>
    /// The document of this name, made where there is none. Ask again after each commit or rollback: an object kept
    /// from before may not be the one that is saved.
    /// </summary>
    public T Get<T>(string name) where T : class, new()
    {
        var value = Peek<T>(name);
        var document = documents_[name];
        if (!document.IsTouched)
        {
            document.IsTouched = true;
            touched_.Add(document);
        }
        return value;
    }

    /// <summary>
    /// The same for reading only. A commit serializes every document that <see cref="Get"/> has handed out to see whether it
    /// has changed; this spares it that, and a change made here is neither saved nor undone with the rest.
    /// </summary>
    public T Peek<T>(string name) where T : class, new()
    {
        if (!documents_.TryGetValue(name, out var document))
            documents_[name] = document = new(name, typeof(T), disk_.Read(FileOf(name)));
        return (T)(document.Value ??= document.Saved is { } saved ? Parse(saved, typeof(T)) : new T());
    }

    /// <summary>Makes all changes since the last commit safe, and tells them.</summary>
    public List<Change> Commit()
    {
        List<(Document Document, byte[] Content)> changed = [];
        foreach (var document in touched_)
        {
            if (document.Saved is { } saved && Serialize(document).AsSpan().SequenceEqual(saved)) continue;
            Changing?.Invoke(document.Value!);
            changed.Add((document, Serialize(document)));
        }
        Write(changed.ToDictionary(c => FileOf(c.Document.Name), c => c.Content));

        List<Change> changes = [];
        foreach (var (document, content) in changed)
        {
            changes.Add(new(document.Saved is { } before ? Parse(before, document.Type) : null, document.Value!));
            document.Saved = content;
        }
        Release();
        return changes;
    }

    static byte[] Serialize(Document document) => JsonSerializer.SerializeToUtf8Bytes(document.Value, document.Type, Json);

    void Write(Dictionary<string, byte[]> files)
    {
        try
        {
            if (files.Count > 1) Replace(Journal, JsonSerializer.SerializeToUtf8Bytes(files));
            foreach (var (name, content) in files) Replace(name, content);
            if (files.Count > 1) disk_.Delete(Journal);
        }
        catch (Exception e)
        {
            throw new DiskFailure(e);
        }
    }

    /// <summary>Forgets all changes since the last commit.</summary>
    public void Rollback()
    {
        foreach (var document in touched_) document.Value = null;
        Release();
    }

    void Release()
    {
        foreach (var document in touched_) document.IsTouched = false;
        touched_.Clear();
    }

    void Replace(string file, byte[] content)
    {
        string beside = file + ".new";
        disk_.Write(beside, content);
        disk_.Flush(beside);
        disk_.Move(beside, file);
    }

    static string FileOf(string name) => name + ".json";

    static object Parse(byte[] content, Type type) => JsonSerializer.Deserialize(content, type, Json)!;
}

/// <summary>The disk took a commit only in part. Nothing may be confirmed any more: the server ends, and a new start repairs.</summary>
public sealed class DiskFailure(Exception inner) : Exception("The server cannot save: " + inner.Message, inner);
