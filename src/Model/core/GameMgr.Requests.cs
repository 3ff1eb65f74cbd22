using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Banners;

/// <summary>Requests with their replies, and pushes both ways.</summary>
public partial class GameMgr
{
    const int ReplyHeader = 6, PushHeader = 3;

    /// <summary>A pending request. Without a reply type, the reply's record is not parsed.</summary>
    readonly record struct NetRequest(Action<cs_error, IRecord?>? callback, Type? paramType);

    readonly Dictionary<uint, NetRequest> pendingReqs_ = [];
    uint requestId_;

    /// <summary>The error of the reply whose callback is running, for callers whose operation only says that it failed; else ok.</summary>
    public cs_error replyError { get; private set; }

    /// <summary>
    /// Sends a request. The callback is called once, with the server's error code and, on success, the reply. It is not called if the link is lost, because the
    /// restart resets every window. Use IRecord as T for a request without a reply record.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public virtual void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class, IRecord =>
        netRequest(type, param, callback is null ? null : (error, reply) => callback(error, (T?)reply), typeof(T) == typeof(IRecord) ? null : typeof(T));

    public void netRequest(cs_request_type type, IRecord? param, Action<cs_error, IRecord?>? callback, Type? cbParamType)
    {
        List<byte> msg = [0];
        ProtocolWriter.write(new RecordWriter(msg), requestId_);
        msg.Add((byte)((ushort)type >> 8));
        msg.Add((byte)type);
        int header = msg.Count;
        serializeRecord(param, msg);
        // The server disconnects a client that sends a longer list or text than the record allows.
        if (param is { } && !Records.Create(param.GetType()).deserialize(new RecordReader([.. msg], header, msg.Count - header)))
        {
            Log.Warning($"request {type} is too long to be sent.");
            callback?.Invoke(cs_error.invalid_xxx, null);
            return;
        }
        send(msg);
        pendingReqs_[requestId_++] = new(callback, cbParamType);
        Log.Message($"request {type} sended.");
    }

    public virtual void netPush(cs_c_push_type type, IRecord? param)
    {
        List<byte> msg = [1, (byte)type];
        serializeRecord(param, msg);
        send(msg);
    }

    public static void serializeRecord(IRecord? obj, List<byte> bytes) => obj?.serialize(new RecordWriter(bytes));

    /// <summary>A truncated record is logged and returned partly read.</summary>
    public static IRecord? deserializeRecord(byte[] bytes, int startId, int length, Type? objType)
    {
        if (objType is null) return null;
        var record = Records.Create(objType);
        if (!record.deserialize(new RecordReader(bytes, startId, length)))
            Log.Error($"FATAL ERROR: deserialize faild!!! Info: startId({startId}), length({length}), objType({objType.Name}).");
        return record;
    }

    /// <summary>Handles one network frame. Errors are logged and do not affect the next one.</summary>
    void msgReceived(byte[] buffer, int index, int len)
    {
        try
        {
            if (len == 0) Log.Error("Received an empty frame.");
            else if (isPSCorrupt_) onLoginReply(buffer, index, len);
            else if (buffer[index] == 0) onReply(buffer, index, len);
            else pushed(buffer, index, len);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    void onLoginReply(byte[] buffer, int index, int len)
    {
        login_ = (cs_login_result)buffer[index];
        if (login_ is cs_login_result.version_error) Log.Message($"Error:{login_}");
        if (login_ is not (cs_login_result.ok or cs_login_result.new_login)) return;
        var record = new cs_player_state();
        if (!record.deserialize(new RecordReader(buffer, index + 1, len - 1)))
            Log.Error(
                $"FATAL ERROR: deserialize faild!!! Info: startId({index + 1}), length({len - 1}), objType({nameof(cs_player_state)}), login_({(int)login_}).");
        try
        {
            playerState?.SocialState.CacheManager.Dispose();
            playerState = new(this, record);
            playerState.SocialState.CacheManager.Open();
            if (ClientSettings.Current.HasHints) HintMgr.CreateInstance();
            ui.playerChanged();
            isPSCorrupt_ = false;
        }
        catch
        {
            // Nothing works without a player, so report a lost connection to the caller.
            link_!.Dispose();
            throw;
        }
        ForSDK.extendInfoSubmit("onLogin");
    }

    void onReply(byte[] buffer, int index, int len)
    {
        if (len < ReplyHeader)
        {
            Log.Error($"A reply of {len} bytes is too short.");
            return;
        }
        uint id = BinaryPrimitives.ReadUInt32LittleEndian(buffer.AsSpan(index + 1));
        var error = (cs_error)buffer[index + 5];
        Log.Message($"Server response received:{error}");
        if (!pendingReqs_.Remove(id, out var request))
        {
            Log.Error($"No pending request for reply {id}.");
            return;
        }
        var reply = error is cs_error.ok ? deserializeRecord(buffer, index + ReplyHeader, len - ReplyHeader, request.paramType) : null;
        replyError = error;
        ChangeCount++;
        try
        {
            request.callback?.Invoke(error, reply);
        }
        finally
        {
            replyError = cs_error.ok;
        }
    }

    /// <summary>Counts the replies and pushes that may have changed the player.</summary>
    public int ChangeCount { get; set; }

    void pushed(byte[] buffer, int index, int len)
    {
        if (len < PushHeader)
        {
            Log.Error($"A push of {len} bytes is too short.");
            return;
        }
        var type = (cs_s_push_type)BinaryPrimitives.ReadUInt16BigEndian(buffer.AsSpan(index + 1));
        if (type is not cs_s_push_type.room_sync_pos) Log.Message($"Server push received:{type}");
        if (type is not (cs_s_push_type.room_sync_pos or cs_s_push_type.pong)) ChangeCount++;
        if (findPushHandler(type) is not { } handler) Log.Error($"No handler for the push {type}.");
        else handler.handle(this, deserializeRecord(buffer, index + PushHeader, len - PushHeader, handler.paramType)!);
    }
}
