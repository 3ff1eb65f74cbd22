namespace Banners;

/// <summary>Persistent key-value settings of the device.</summary>
public interface IPreferences
{
    /// <summary>Those of the current client. Without a device they are in memory.</summary>
    static IPreferences Current => Client.Current.Get<IPreferences>(() => new MemoryPreferences());

    string? Get(string key);
    void Set(string key, string value);
    void Delete(string key);
}

/// <summary>In-memory preferences, lost on exit.</summary>
public sealed class MemoryPreferences : IPreferences
{
    readonly Dictionary<string, string> texts_ = [];

    public string? Get(string key) => texts_.GetValueOrDefault(key);
    public void Set(string key, string value) => texts_[key] = value;
    public void Delete(string key) => texts_.Remove(key);
}
