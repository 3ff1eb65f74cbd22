namespace Banners.Server;

/// <summary>
/// A player as handlers see it. Changes to <see cref="State"/> are saved and pushed automatically; other messages are sent with <see cref="Push"/>.
/// </summary>
public sealed partial class Player(GameServer server, uint id)
{
    readonly List<byte[]> pushes_ = [], latePushes_ = [];
    readonly string document_ = $"players/{id}";
    Session? session_;

    public GameServer Server => server;
    public uint Id => id;

    /// <summary>The record from which his client has built its model.</summary>
    public cs_player_state State => Data.State;

    public PlayerData Data => server.Store.Get<PlayerData>(document_);

    /// <summary>His data for reading only: much cheaper than <see cref="Data"/> in lists over many players.</summary>
    public PlayerData Peek => server.Store.Peek<PlayerData>(document_);

    /// <summary>Whether a client is connected; never so for a bot.</summary>
    public bool IsOnline => session_ is { };

    /// <summary>What lists of friends and members show.</summary>
    public bool AppearsOnline => IsBot ? server.Bots.AppearsOnline(this) : IsOnline;

    public bool IsBot => Bots.IsBot(id);

    /// <summary>False until he has created his role.</summary>
    public bool HasName => Peek.State.player_info.name != "";

    /// <summary>
    /// Runs a request's handler as if his client had sent it, within the current transaction. What a bot does in his alliance, in the chat and in duels goes
    /// through here, so that he is online then.
    /// </summary>
    public IRecord? Request(cs_request_type type, IRecord? param = null)
    {
        if (IsBot) server.Bots.NoteAct(this);
        return (Handlers.For(type) ?? throw new Refusal(cs_error.function_not_open)).Run(this, param);
    }

    public T Request<T>(cs_request_type type, IRecord? param = null) where T : IRecord => (T)Request(type, param)!;

    /// <summary>The same for a client's push.</summary>
    public void Send(cs_c_push_type type, IRecord? param = null) => Handlers.For(type)?.Run(this, param);

    /// <summary>Sends a push once the current transaction commits; does nothing if the player is offline.</summary>
    public void Push(cs_s_push_type type, IRecord? record = null) => Push(pushes_, type, record);

    /// <summary>The same, but sent after all state pushes, for messages that the client shows using its updated model.</summary>
    public void PushLast(cs_s_push_type type, IRecord record) => Push(latePushes_, type, record);

    void Push(List<byte[]> pushes, cs_s_push_type type, IRecord? record)
    {
        if (session_ is null) return;
        List<byte> frame = [1, (byte)((ushort)type >> 8), (byte)type];
        GameMgr.serializeRecord(record, frame);
        if (pushes_.Count + latePushes_.Count == 0) server.MarkHasPushes(this);
        pushes.Add([.. frame]);
        server.Pushed?.Invoke(type);
    }

    internal void DropPushes()
    {
        pushes_.Clear();
        latePushes_.Clear();
    }

    internal void SendPushes()
    {
        foreach (var frame in pushes_.Concat(latePushes_)) session_?.Send(frame);
        DropPushes();
    }

    internal void Connect(Session session) => session_ = session;

    /// <summary>
    /// A player has one connection: the last one that logged in. Call this before the steps of the new login, so that those of the logout are over and
    /// their pushes don't reach the new client.
    /// </summary>
    internal void EndSession() => session_?.Dispose();

    /// <summary>False when another connection has taken over already.</summary>
    internal bool Disconnect(Session session)
    {
        if (session_ != session) return false;
        session_ = null;
        return true;
    }
}
