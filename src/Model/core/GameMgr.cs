namespace Banners;

/// <summary>The one long-lived object of a client: its tables, its requests and the player.</summary>
public partial class GameMgr : StaticTables
{
    public static GameMgr inst => Client.Current.Find<GameMgr>()!;

    /// <summary>The player as of the last login; none before the first.</summary>
    public PlayerState playerState { get; protected set; } = null!;

    public IGameUi ui { get; set; } = new NoGameUi();

    /// <summary>
    /// Sends a request. The callback is called once, with the server's error and, where there is none, the reply.
    /// </summary>
    public virtual void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class, IRecord =>
        throw new InvalidOperationException("This manager has no connection.");
}
