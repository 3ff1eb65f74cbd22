using System.Buffers.Binary;

namespace Banners.Server;

/// <summary>One connection: first the login record, then requests and pushes.</summary>
sealed class Session(GameServer server, ILink link) : IDisposable
{
    const int RequestHeader = 7, PushHeader = 2;

    readonly FrameLink frames_ = new(link);
    Player? player_;

    public bool IsConnected => frames_.isConnected;

    public void Step()
    {
        frames_.receive(false, Received);
        frames_.flushSendBuf();
    }

    public void Send(ReadOnlySpan<byte> frame) => frames_.fillSendBuf(frame);

    /// <summary>A client that sends what no client sends loses its connection.</summary>
    void Received(byte[] buffer, int index, int length)
    {
        bool isSound = player_ is null ? Login(buffer, index, length)
            : length >= RequestHeader && buffer[index] == 0 ? Answer(player_, buffer, index, length)
            : length >= PushHeader && buffer[index] == 1 && Take(player_, buffer, index, length);
        if (isSound) return;
        Log.Warning($"A malformed frame of {length} bytes from {player_?.Id.ToString() ?? "a stranger"}.");
        frames_.Dispose();
    }

    bool Login(byte[] buffer, int index, int length)
    {
        var info = new cs_login_info();
        if (!info.deserialize(new RecordReader(buffer, index, length))) return false;
        var result = cs_login_result.session_timeout;
        if (server.Version is { } version && info.version != version) result = cs_login_result.version_error;
        else if (server.LoginSessions.IsValid(info.userid, info.server_id, info.session)) result = Enter(info);
        List<byte> answer = [(byte)result];
        if (player_ is { } player) GameMgr.serializeRecord(player.State, answer);
        Send([.. answer]);
        if (player_ is { }) server.Do(() => Moments.Run(Moment.LoggedIn, player_));
        return true;
    }

    cs_login_result Enter(cs_login_info info)
    {
        Player? player = null;
        bool isNew = false;
        var error = server.Do(() =>
        {
            isNew = !server.Accounts.ByUser.ContainsKey(info.userid);
            player = isNew ? NewPlayer.Make(server, info) : server.Player(server.Accounts.ByUser[info.userid]);
            player.Data.LastLogin = server.Now;
            player.State.server_ts = server.Now;
            Moments.Run(Moment.Login, player);
        });
        if (error is not cs_error.ok) return cs_login_result.session_timeout;
        player_ = player;
        player!.Connect(this);
        return isNew ? cs_login_result.new_login : cs_login_result.ok;
    }

    /// <summary>Every request gets a reply, because a window waits for it.</summary>
    bool Answer(Player player, byte[] buffer, int index, int length)
    {
        var type = (cs_request_type)BinaryPrimitives.ReadUInt16BigEndian(buffer.AsSpan(index + 5));
        IRecord? reply = null;
        var error = cs_error.function_not_open;
        if (Handlers.For(type) is { } handler)
        {
            if (!Read(handler, buffer, index + RequestHeader, length - RequestHeader, out var param)) return false;
            error = server.Do(() => reply = handler.Run(player, param));
        }
        server.Answered?.Invoke(type, error);
        List<byte> frame = [0, .. buffer.AsSpan(index + 1, 4), (byte)error];
        if (error is cs_error.ok) GameMgr.serializeRecord(reply, frame);
        Send([.. frame]);
        return true;
    }

    bool Take(Player player, byte[] buffer, int index, int length)
    {
        if (Handlers.For((cs_c_push_type)buffer[index + 1]) is not { } handler) return true;
        if (!Read(handler, buffer, index + PushHeader, length - PushHeader, out var param)) return false;
        server.Do(() => handler.Run(player, param));
        return true;
    }

    static bool Read(Handlers.Handler handler, byte[] buffer, int index, int length, out IRecord? param)
    {
        param = handler.ParamType is { } type ? Records.Create(type) : null;
        return param is null || param.deserialize(new RecordReader(buffer, index, length));
    }

    public void Dispose()
    {
        frames_.Dispose();
        if (player_ is not { } player || !player.Disconnect(this)) return;
        server.Do(() =>
        {
            player.Data.LastLogout = server.Now;
            Moments.Run(Moment.Logout, player);
        });
    }
}
