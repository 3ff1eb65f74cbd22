namespace Banners.Server;

/// <summary>
/// A player as the handlers see him. Change <see cref="State"/>, and what changed is saved and pushed to him; the rest
/// is said with <see cref="Push"/>.
/// </summary>
public sealed partial class Player(GameServer server, uint id)
{
    readonly List<byte[]> pushes_ = [], last_ = [];
    Session? session_;

    public GameServer Server => server;
    public uint Id => id;

    /// <summary>The record from which his client has built its model.</summary>
    public cs_player_state State => Data.State;

    public PlayerData Data => server.Store.Get<PlayerData>($"players/{id}");

    public bool IsOnline => session_ is { };

    /// <summary>Tells his client something once the work now under way has succeeded; nothing when he is not there.</summary>
    public void Push(cs_s_push_type type, IRecord? record = null) => Push(pushes_, type, record);

    /// <summary>The same, but after the pushes of all changed state: for what the client shows with the help of its model.</summary>
    public void PushLast(cs_s_push_type type, IRecord record) => Push(last_, type, record);

    void Push(List<byte[]> pushes, cs_s_push_type type, IRecord? record)
    {
        if (session_ is null) return;
        List<byte> frame = [1, (byte)((ushort)type >> 8), (byte)type];
        GameMgr.serializeRecord(record, frame);
        if (pushes_.Count + last_.Count == 0) server.HasPushes(this);
        pushes.Add([.. frame]);
    }

    internal void DropPushes()
    {
        pushes_.Clear();
        last_.Clear();
    }

    internal void SendPushes()
    {
        foreach (var frame in pushes_.Concat(last_)) session_?.Send(frame);
        DropPushes();
    }

    /// <summary>A player has one connection: the last one that logged in.</summary>
    internal void Connect(Session session)
    {
        var before = session_;
        session_ = session;
        before?.Dispose();
    }

    /// <summary>False when another connection has taken over already.</summary>
    internal bool Disconnect(Session session)
    {
        if (session_ != session) return false;
        session_ = null;
        return true;
    }
}
