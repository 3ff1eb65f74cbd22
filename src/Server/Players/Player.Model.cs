namespace Banners.Server;

public sealed partial class Player
{
    /// <summary>
    /// A snapshot of the client's model built from the current state, so that rules and prices match what the player saw. Query it before changing the state;
    /// it does not update. Models of several players don't affect each other: the server's <see cref="GameMgr.playerState"/> is never set, so model code that
    /// runs here must use its own player.
    /// </summary>
    public PlayerState Model() => WithTime(State, state => new PlayerState(server.Tables, state));

    /// <summary>Writes what his client builds its model and its clock from. The login before it may have taken seconds.</summary>
    internal void WriteState(List<byte> answer) => WithTime(Peek.State, state =>
    {
        GameMgr.serializeRecord(state, answer);
        return true;
    });

    /// <summary>Reads the record with the current time in it, which is not saved.</summary>
    T WithTime<T>(cs_player_state state, Func<cs_player_state, T> read)
    {
        state.server_ts = server.Now;
        var result = read(state);
        state.server_ts = 0;
        return result;
    }

    /// <summary>A global setting, or the fallback if it is missing.</summary>
    public int Setting(E_g_global_var id, int fallback = 0) => server.Tables.g_global_var_k.TryGetValue((ushort)id, out var row) ? row.val_int : fallback;
}
