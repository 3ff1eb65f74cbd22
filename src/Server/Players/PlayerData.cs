using System.Text.Json;

namespace Banners.Server;

/// <summary>What the server keeps of one player.</summary>
public sealed class PlayerData : ICheckedDocument
{
    /// <summary>The record from which the client builds its model at login.</summary>
    public cs_player_state State = new();

    public string UserId = "";

    /// <summary>The hash of the account's login token; empty before the first login with one.</summary>
    public string SecretHash = "";

    public uint LastLogin, LastGuid;

    /// <summary>The day on which each <see cref="BotTaskAttribute"/> task last ran as him, or for him.</summary>
    public Dictionary<string, int> BotTasksDone = [];

    /// <summary>Extra per-feature data, by class name.</summary>
    public Dictionary<string, object> Features = [];

    bool ICheckedDocument.IsValid => State is { player_id: not 0 };

    public T Feature<T>() where T : class, new()
    {
        string name = typeof(T).Name;
        Features.TryGetValue(name, out object? found);
        if (found is T known) return known;
        var made = found is JsonElement saved ? saved.Deserialize<T>(Store.Json)! : new T();
        Features[name] = made;
        return made;
    }
}
