namespace Banners.Server;

/// <summary>Index of players by account and by name.</summary>
public sealed class Accounts
{
    /// <summary>The ids of human players lie above this.</summary>
    public const uint FirstId = 10000;

    public uint LastId = FirstId;
    public Dictionary<string, uint> ByUser = [];
    public Dictionary<string, uint> ByName = [];

    /// <summary>
    /// Rebuilds the indexes from the players' own files, so that losing the index file loses nothing. The account and name of a player whose file is lost
    /// become free, but his id is never reused.
    /// </summary>
    internal static void Rebuild(GameServer server)
    {
        const string Players = "players/";
        if (server.Store.NumbersFor("accounts", Players) is not { } ids) return;
        var accounts = server.Accounts;
        accounts.LastId = ids.Append(accounts.LastId).Max();
        server.Store.ReportLost(Players, accounts.ByUser.Values.Except(ids));
        accounts.ByUser.Clear();
        accounts.ByName.Clear();
        foreach (var player in ids.Where(server.Exists).Select(server.Player))
        {
            if (!player.IsBot) accounts.ByUser.TryAdd(player.Peek.UserId, player.Id);
            if (player.HasName) accounts.ByName.TryAdd(player.Peek.State.player_info.name, player.Id);
        }
    }
}
