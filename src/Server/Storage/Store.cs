using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Banners.Server;

/// <summary>
/// The server's persistent document store: plain objects whose public fields are saved as JSON, one file each. <see cref="Commit"/> and
/// <see cref="Rollback"/> cover all documents together, and a commit is atomic across crashes.
/// </summary>
public sealed class Store(IDisk disk)
{
    const string Extension = ".json";

    internal static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FutureTimes.Correct } },
    };

    readonly SafeFiles files_ = new(disk);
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

    /// <summary>Called for each changed document before it is saved, to update derived data.</summary>
    public Action<object>? Changing { get; init; }

    /// <summary>A document that a commit has changed, as it was before and as it is now.</summary>
    public readonly record struct Change(object? Before, object After);

    /// <summary>Sees each change before it is saved, and throws to stop the commit.</summary>
    public Action<Change>? Checking { get; init; }

    /// <summary>The files that were found damaged since the start.</summary>
    public List<DamagedFile> Damaged => files_.Damaged;

    public bool Exists(string name) => documents_.TryGetValue(name, out var known)
        ? known.Saved is { } || known.IsTouched
        : files_.Read(FileOf(name), SafeFiles.IsJsonObject) is { };

    /// <summary>The names of the saved documents with this prefix, without the prefix.</summary>
    public IEnumerable<string> Names(string prefix) =>
        files_.Names().Where(file => file.StartsWith(prefix, StringComparison.Ordinal)).Select(file => file[prefix.Length..^Extension.Length]);

    /// <summary>
    /// The numbers of the documents in a folder, from which its index is rebuilt at each start. Reports a lost index; null when there is nothing to rebuild.
    /// </summary>
    public List<uint>? NumbersFor(string index, string folder)
    {
        List<uint> numbers = [.. Names(folder).Select(StringUtil.ToUint).Where(id => id != 0).Order()];
        if (Exists(index)) return numbers;
        if (numbers.Count == 0) return null;
        Damaged.RemoveAll(file => file.Name == FileOf(index));
        Damaged.Add(new(FileOf(index), IsLost: false));
        return numbers;
    }

    /// <summary>Reports documents of which only an index still knows.</summary>
    public void ReportLost(string folder, IEnumerable<uint> numbers) =>
        Damaged.AddRange([.. numbers.Select(id => new DamagedFile(FileOf($"{folder}{id}"), IsLost: true)).Except(Damaged)]);

    /// <summary>
    /// The document of this name, made if there is none. Ask again after each commit or rollback: an object kept from before may not be the one that is saved.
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
    /// The same for reading only. A commit serializes every document that <see cref="Get"/> has returned, to detect changes; this avoids that cost, and a
    /// change made through it is neither saved nor rolled back.
    /// </summary>
    public T Peek<T>(string name) where T : class, new()
    {
        if (!documents_.TryGetValue(name, out var document)) documents_[name] = document = Load(name, typeof(T));
        return (T)(document.Value ??= document.Saved is { } saved ? Parse(saved, typeof(T)) : new T());
    }

    Document Load(string name, Type type)
    {
        object? value = null;
        return new(name, type, files_.Read(FileOf(name), IsReadable)) { Value = value };

        bool IsReadable(byte[] content)
        {
            try
            {
                value = Parse(content, type) is { } read and not ICheckedDocument { IsValid: false } ? read : null;
                return value is { };
            }
            catch (JsonException)
            {
                return false;
            }
        }
    }

    /// <summary>Makes all changes since the last commit durable and returns them.</summary>
    public List<Change> Commit()
    {
        List<(Document Document, byte[] Content)> changed = [];
        foreach (var document in touched_)
        {
            if (document.Saved is { } saved && Serialize(document).AsSpan().SequenceEqual(saved)) continue;
            Changing?.Invoke(document.Value!);
            changed.Add((document, Serialize(document)));
        }
        var changes = changed.ConvertAll(c => new Change(c.Document.Saved is { } before ? Parse(before, c.Document.Type) : null, c.Document.Value!));
        if (Checking is { }) changes.ForEach(Checking);
        files_.Write(changed.ToDictionary(c => FileOf(c.Document.Name), c => c.Content));
        foreach (var (document, content) in changed) document.Saved = content;
        Release();
        return changes;
    }

    static byte[] Serialize(Document document) => JsonSerializer.SerializeToUtf8Bytes(document.Value, document.Type, Json);

    /// <summary>Discards all changes since the last commit.</summary>
    public void Rollback()
    {
        foreach (var document in touched_) document.Value = null;
        Release();
    }

    /// <summary>Forgets what is in memory, so that each document is read again. Call it between two transactions.</summary>
    public void Reread()
    {
        // The pushes after the last commit have touched documents again. The next commit would save those as null.
        Release();
        foreach (var document in documents_.Values) document.Value = null;
    }

    void Release()
    {
        foreach (var document in touched_) document.IsTouched = false;
        touched_.Clear();
    }

    static string FileOf(string name) => name + Extension;

    static object Parse(byte[] content, Type type) => JsonSerializer.Deserialize(content, type, Json)!;
}

/// <summary>A document that can detect a file with valid JSON but wrong content.</summary>
public interface ICheckedDocument
{
    bool IsValid { get; }
}

/// <summary>A commit was only partly written. The server must stop without confirming anything more; the next start recovers.</summary>
public sealed class DiskFailure(Exception inner) : Exception("The server cannot save: " + inner.Message, inner)
{
    /// <summary>What the system says, with the file's name: the cause of an <see cref="UnauthorizedAccessException"/> lacks it.</summary>
    public static string ReasonOf(Exception e) => (e is DiskFailure ? e.InnerException! : e).Message;
}
