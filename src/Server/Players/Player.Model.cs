namespace Banners.Server;

public sealed partial class Player
{
    /// <summary>
    /// The client's own model, built from the state as it is now: what it allows and what it asks for is what the player
    /// has seen. Ask it first and change the state afterwards; it does not follow.
    /// </summary>
    public PlayerState Model()
    {
        uint loggedIn = State.server_ts;
        State.server_ts = server.Now;
        var model = server.Tables.playerState = new PlayerState(server.Tables, State);
        State.server_ts = loggedIn;
        return model;
    }

    /// <summary>A global setting, or what holds without one.</summary>
    public int Setting(E_g_global_var id, int otherwise = 0) => server.Tables.g_global_var_k.TryGetValue((ushort)id, out var row) ? row.val_int : otherwise;
}
