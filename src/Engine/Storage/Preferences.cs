using System.Text.Json;

namespace Banners.Engine;

/// <summary>Key-value settings of this device, numbers or text. Held in memory; every change is written to disk atomically before the call returns.</summary>
public sealed class Preferences : IPreferences
{
    readonly string? file_;
    readonly SortedDictionary<string, object> values_ = new(StringComparer.Ordinal);

    /// <param name="file">Null keeps the values in memory only.</param>
    public Preferences(string? file = null)
    {
        file_ = file;
        if (file is null || !File.Exists(file)) return;
        try
        {
            var saved = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllBytes(file)) ?? throw new JsonException("It is empty.");
            foreach (var (key, value) in saved)
                values_[key] = value.ValueKind is JsonValueKind.Number ? value.GetInt64() : value.GetString() ?? "";
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException)
        {
            Log.Error($"The preferences can't be read and are reset; the old file is kept: {e.Message}");
            File.Move(file, file + ".broken", overwrite: true);
            values_.Clear();
        }
    }

    public bool Has(string key) => values_.ContainsKey(key);

    public int GetInt(string key, int fallback = 0) => (int)GetLong(key, fallback);

    public long GetLong(string key, long fallback = 0) => values_.GetValueOrDefault(key) is long number ? number : fallback;

    public string GetText(string key, string fallback = "") => values_.GetValueOrDefault(key) as string ?? fallback;

    string? IPreferences.Get(string key) => values_.GetValueOrDefault(key) as string;

    public void Set(string key, long value) => Put(key, value);

    public void Set(string key, string value) => Put(key, value);

    void Put(string key, object value)
    {
        if (values_.TryGetValue(key, out var old) && old.Equals(value)) return;
        values_[key] = value;
        Save();
    }

    public void Delete(string key)
    {
        if (values_.Remove(key)) Save();
    }

    void Save()
    {
        if (file_ is null) return;
        string next = file_ + ".new";
        try
        {
            // The folder may come from somebody else, with a link in this place that leads to another file of the user.
            File.Delete(next);
            using (var stream = File.Create(next))
            {
                JsonSerializer.Serialize(stream, values_, JsonSerializerOptions.Web);
                stream.Flush(flushToDisk: true);
            }
            FileUtil.Replace(next, file_);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The disk is full, or another program has the file open. The values hold in memory, and the next change writes them all.
            Log.Warning($"The preferences can't be saved: {e.Message}");
        }
    }
}
