using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Marks a static method that takes a <see cref="Player"/> and sets up one feature for the sample player. They run by their order argument, then by name;
/// level, money, heroes and the story come before all others.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class SampleSetupAttribute(int order = 0) : Attribute
{
    public int Order => order;
}

/// <summary>A player of level 35 who has everything unlocked and something to spend. Tests, screenshots and routes begin with him.</summary>
public static class SamplePlayer
{
    public const byte Level = 35;

    static readonly Action<Player>[] setups_ =
        [.. Discovery.MethodsWith<SampleSetupAttribute>().OrderBy(m => m.Mark.Order).Select(m => m.Method.CreateDelegate<Action<Player>>())];

    public static string Name(bool isEnglish) => isEnglish ? "PlumWine" : "青梅煮酒";

    /// <summary>Call it inside a transaction of the server.</summary>
    public static Player Make(GameServer server, string account, string name)
    {
        var player = NewPlayer.Make(server, new() { userid = account, server_id = 1 });
        player.State.player_info.name = name;
        server.Accounts.ByName[name] = player.Id;
        foreach (var share in setups_) share(player);
        return player;
    }
}
