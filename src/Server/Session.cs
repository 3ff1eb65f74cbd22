/*
 * Runs the server's end of one client connection, which advances when Step is called. Step passes
 * received frames to OnFrame, which treats them as logins until player_ is set and then tells
 * requests from pushes by their first byte. Handlers run inside server.Do, and for a request the
 * resulting error code goes into the reply. Disconnect just closes the link; it is Dispose that
 * also detaches the player and raises the logout.
 */
using System.Buffers.Binary;

namespace Banners.Server;

/// <summary>One connection: first the login record, then requests and pushes.</summary>
sealed class Session(GameServer server, ILink link) : IDisposable
{
    /// <summary>
    /// A request has a 0, four bytes that the reply repeats and a two-byte type, 1 + 4 + 2 = 7; a
    /// push has a 1 and a one-byte type.
    /// </summary>
    const int RequestHeader = 7, PushHeader = 2;

    /// <summary>The link's budget per step: a flood of requests must not hold up the others.</summary>
    const int FramesPerStep = 4;

    /// <summary>If a client doesn't read its replies, its requests are first paused, and it is disconnected if pushes keep piling up.</summary>
    const int UnsentBytesToPause = FrameLink.RecvBufSize, UnsentBytesToDisconnect = 8 * FrameLink.RecvBufSize;

    /// <summary>A little longer than a client waits for the answer.</summary>
    const double SecondsToLogIn = 40;

    readonly FrameLink frames_ = new(link);
    readonly double begun_ = server.Client.Clock.RealTime;
    FrameHandler? received_;
    Player? player_;

    public bool IsConnected => frames_.isConnected;

    public bool IsLoggingIn => IsConnected && player_ is null;

    public double Seconds => server.Client.Clock.RealTime - begun_;

    public void Step()
    {
        // The unsent bytes are checked before each frame, because the reply to the last one may
        // have reached the limit.
        for (int i = 0; i < FramesPerStep && frames_.unsentBytes < UnsentBytesToPause; i++)
            if (!frames_.receiveNext(received_ ??= OnFrame)) break;
        frames_.flushSendBuf();
        if (IsLoggingIn && Seconds > SecondsToLogIn) Disconnect();
    }

    public void Send(ReadOnlySpan<byte> frame)
    {
        // Tested before adding, so one frame may exceed the limit; the frame that finds it
        // exceeded is dropped with the connection.
        if (frames_.unsentBytes > UnsentBytesToDisconnect) Disconnect();
        else frames_.fillSendBuf(frame);
    }

    public void Disconnect() => frames_.Dispose();

    /// <summary>A malformed message closes the connection.</summary>
    void OnFrame(byte[] buffer, int index, int length)
    {
        bool isValid = player_ is null ? Login(buffer, index, length)
            : length >= RequestHeader && buffer[index] == 0 ? HandleRequest(player_, buffer, index, length)
            : length >= PushHeader && buffer[index] == 1 && HandlePush(player_, buffer, index, length);
        if (isValid) return;
        Log.Warning($"A malformed frame of {length} bytes from {player_?.Id.ToString() ?? "a client that is not logged in"}.");
        frames_.Dispose();
    }

    /// <summary>
    /// Returns false only for a record that can't be read. A refused login is answered with its
    /// result and leaves player_ null, so the client may try again on this connection until the
    /// time is up.
    /// </summary>
    bool Login(byte[] buffer, int index, int length)
    {
        var info = new cs_login_info();
        if (!info.deserialize(new RecordReader(buffer, index, length))) return false;
        var result = cs_login_result.session_timeout;
        if (server.Version is { } version && info.version != version) result = cs_login_result.version_error;
        else if (server.LoginSessions.IsValid(info.userid, info.server_id, info.session)) result = Enter(info);
        List<byte> answer = [(byte)result];
        player_?.WriteState(answer);
        Send([.. answer]);
        // The answer tells the time, so it can't wait for the steps that follow.
        frames_.flushSendBuf();
        // Comes after the answer, so that pushes from these events follow the state they build on.
        if (player_ is { }) PlayerEvents.Commit(PlayerEvent.LoggedIn, player_);
        return true;
    }

    cs_login_result Enter(cs_login_info info)
    {
        // Must be asked before LoadPlayer, which makes a missing player.
        bool isNew = server.PlayerOf(info.userid) is null;
        server.PlayerOf(info.userid)?.EndSession();
        // If loading together with the login events is refused, the player is loaded alone and the
        // events follow through CommitEach, so a refusal among them doesn't prevent the login.
        if (server.Do(() => PlayerEvents.Run(PlayerEvent.Login, LoadPlayer(info))) is not cs_error.ok)
        {
            if (server.Do(() => LoadPlayer(info)) is not cs_error.ok) return cs_login_result.session_timeout;
            PlayerEvents.CommitEach(PlayerEvent.Login, server.PlayerOf(info.userid)!);
        }
        player_ = server.PlayerOf(info.userid)!;
        player_.Connect(this);
        return isNew ? cs_login_result.new_login : cs_login_result.ok;
    }

    Player LoadPlayer(cs_login_info info)
    {
        var player = server.PlayerOf(info.userid) ?? NewPlayer.Make(server, info);
        player.Data.SecretHash = server.LoginSessions.SecretHash(info.userid);
        player.Data.LastLogin = server.Now;
        return player;
    }

    /// <summary>Every request gets a reply, because a window waits for it.</summary>
    bool HandleRequest(Player player, byte[] buffer, int index, int length)
    {
        // For 00 00 00 00 07 01 2C the type is 0x012C = 300, and the reply starts with 00 00 00 00
        // 07, then the error code. A record follows only on ok.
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

    bool HandlePush(Player player, byte[] buffer, int index, int length)
    {
        // An unknown push is ignored and the connection stays open, whereas unreadable parameters
        // close it.
        if (Handlers.For((cs_c_push_type)buffer[index + 1]) is not { } handler) return true;
        if (!Read(handler, buffer, index + PushHeader, length - PushHeader, out var param)) return false;
        server.Do(() => handler.Run(player, param));
        return true;
    }

    static bool Read(Handlers.Handler handler, byte[] buffer, int index, int length, out IRecord? param)
    {
        // For a handler without a parameter type, any payload is left unread.
        param = handler.ParamType is { } type ? Records.Create(type) : null;
        return param is null || param.deserialize(new RecordReader(buffer, index, length));
    }

    /// <summary>
    /// Logout is raised only if this session had logged in and player.Disconnect returns true for
    /// it.
    /// </summary>
    public void Dispose()
    {
        frames_.Dispose();
        if (player_ is not { } player || !player.Disconnect(this)) return;
        PlayerEvents.Commit(PlayerEvent.Logout, player);
    }
}
