namespace Banners.Server;

/// <summary>
/// A player as the handlers see him. Change <see cref="State"/>, and what changed is saved and pushed to him; the rest
/// is said with <see cref="Push"/>.
/// </summary>
public sealed partial class Player(GameServer server, uint id)
{
    readonly List<byte[]> pushes_ = [];
    Session? session_;

    public GameServer Server => server;
    public uint Id => id;

    /// <summary>The record from which his client has built its model.</summary>
    public cs_player_state State => Data.State;

    public PlayerData Data => server.Store.Get<PlayerData>($"players/{id}");

    public bool IsOnline => session_ is { };

    /// <summary>Tells his client something once the work now under way has succeeded; nothing when he is not there.</summary>
    public void Push(cs_s_push_type type, IRecord? record = null)
    {
        if (session_ is null) return;
        List<byte> frame = [1, (byte)((ushort)type >> 8), (byte)type];
        GameMgr.serializeRecord(record, frame);
        if (pushes_.Count == 0) server.HasPushes(this);
        pushes_.Add([.. frame]);
    }

    internal void DropPushes() => pushes_.Clear();

    internal void SendPushes()
    {
        foreach (var frame in pushes_) session_?.Send(frame);
        pushes_.Clear();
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
