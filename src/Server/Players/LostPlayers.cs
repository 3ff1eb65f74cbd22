namespace Banners.Server;

/// <summary>
/// Marks a static method that takes the server and a test for lost players, and removes them from a document that belongs to no player. Every document with
/// players' ids needs one: the server refuses to look up a lost player, so an id left over fails for everybody who meets it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnLostPlayersAttribute : Attribute;

/// <summary>Runs at each start, before anybody logs in.</summary>
static class LostPlayers
{
    static readonly Action<GameServer, Predicate<uint>>[] steps_ =
        [.. Handlers.Marked<OnLostPlayersAttribute>().Select(m => m.Method.CreateDelegate<Action<GameServer, Predicate<uint>>>())];

    public static void Remove(GameServer server)
    {
        foreach (var step in steps_) server.DoStep(step.Method, () => step(server, IsLost));

        // Bots too: one that is made again later has joined nothing yet.
        bool IsLost(uint player) => player != 0 && !server.Exists(player);
    }

    /// <summary>The same for what is kept by player.</summary>
    public static void RemoveAll<T>(this IDictionary<uint, T> byPlayer, Predicate<uint> isLost)
    {
        foreach (uint id in byPlayer.Keys.Where(id => isLost(id)).ToList()) byPlayer.Remove(id);
    }
}
