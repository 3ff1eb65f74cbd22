namespace Banners.Server;

public sealed partial class Player
{
    /// <summary>
    /// A snapshot of the client's model built from the current state, so that rules and prices match what the player saw. Query it before changing the state;
    /// it does not update. Models of several players don't affect each other: the server's <see cref="GameMgr.playerState"/> is never set, so model code that
    /// runs here must use its own player.
    /// </summary>
    public PlayerState Model()
    {
        uint loggedIn = State.server_ts;
        State.server_ts = server.Now;
        var model = new PlayerState(server.Tables, State);
        State.server_ts = loggedIn;
        return model;
    }

    /// <summary>A global setting, or the fallback if it is missing.</summary>
    public int Setting(E_g_global_var id, int fallback = 0) => server.Tables.g_global_var_k.TryGetValue((ushort)id, out var row) ? row.val_int : fallback;
}
