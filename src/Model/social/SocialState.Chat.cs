/*
 * Sends whispers and group messages and takes in those the server delivers. Sending builds a
 * cs_chat_msg from text or voice, then goes through one private method for each kind, which fills
 * in param and makes the request. Incoming messages are wrapped in a SocialCastMsg, announced
 * through the events and stored by CacheManager. Whispers also refresh the sender's details and
 * his place among RecentRoles.
 */
namespace Banners;

/// <summary>Whispers, group chat and world broadcasts.</summary>
public sealed partial class SocialState
{
    /// <summary>From this level on a player may write to the world or his alliance.</summary>
    public const int GroupChatLevel = 10;

    public enum SendWhisperError { OK = 0, AlreadyShieldTarget = 1 }

    public enum E_CanSendGroupMsg { OK = 0, Mute = 1 }

    /// <summary>
    /// Both are raised before the message is cached, so a handler must use its argument and not
    /// look the message up in the cache.
    /// </summary>
    public Action<SocialCastMsg> OnWhisperReceive = delegate { }, OnGroupChatReceive = delegate { };

    /// <summary>The cached messages of the channels are others now, as after a change of alliance.</summary>
    public Action OnGroupChatInit = delegate { };

    /// <summary>A server-wide message, for the chat's system channel.</summary>
    public Action<SocialSystemMsg> OnWorldMsgReceive = delegate { };

    /// <summary>
    /// Looks only at whom this player has blocked, not at whether the target has blocked him.
    /// </summary>
    public SendWhisperError CanSendWhisper(uint targetId) => ShieldRoles.ContainsKey(targetId) ? SendWhisperError.AlreadyShieldTarget : SendWhisperError.OK;

    public E_CanSendGroupMsg canSendGroupMsg => _ps.isMute ? E_CanSendGroupMsg.Mute : E_CanSendGroupMsg.OK;

    public void SendWhisper(SocialRole target, string content, cs_chat_link_type shareType, IRecord? linkObj, Action<cs_error, SocialCastMsg?> callback) =>
        SendWhisper(target, TextMessage(content, shareType, linkObj), callback);

    public void SendWhisper(SocialRole target, VoiceData voice, Action<cs_error, SocialCastMsg?> callback) =>
        SendWhisper(target, VoiceMessage(voice), callback);

    void SendWhisper(SocialRole target, cs_chat_msg msg, Action<cs_error, SocialCastMsg?> callback)
    {
        // A blocked target is refused without a request: the callback runs at once, with an error
        // and no message.
        if (CanSendWhisper(target.PlayerId) is not SendWhisperError.OK)
        {
            callback(cs_error.invalid_xxx, null);
            return;
        }
        msg.param = target.PlayerId;
        GameMgr.inst.netRequest<cs_chat_cast_msg>(cs_request_type.send_whisper_msg, msg, (error, reply) =>
        {
            // The target becomes the newest contact even if the request fails. Only a reply is
            // cached; without one the callback gets null.
            AddRoleToRecent(target, true);
            SocialCastMsg? sent = null;
            if (reply is { })
            {
                UpdateRoleInfo(reply.sender);
                CacheManager.CacheWhisperMsg(sent = new(reply, false), true);
            }
            callback(error, sent);
        });
    }

    public void SendGroupMsg(string content, cs_chat_link_type shareType, IRecord? linkObj, cs_groupchat_channel channel, Action callback) =>
        SendGroupMsg(TextMessage(content, shareType, linkObj), channel, callback);

    public void SendGroupMsg(VoiceData voice, cs_groupchat_channel channel, Action callback) => SendGroupMsg(VoiceMessage(voice), channel, callback);

    /// <summary>The server echoes the message to its sender too.</summary>
    void SendGroupMsg(cs_chat_msg msg, cs_groupchat_channel channel, Action callback)
    {
        // Here param holds the channel, while in a whisper it holds the receiver's id.
        msg.param = (uint)channel;
        GameMgr.inst.netRequestIf(canSendGroupMsg is E_CanSendGroupMsg.OK, cs_request_type.send_groupchat, msg, (cs_error _) => callback());
    }

    /// <summary>A link is encoded as its type followed by its record.</summary>
    static cs_chat_msg TextMessage(string content, cs_chat_link_type shareType, IRecord? linkObj)
    {
        // Without a linkObj, shareType is ignored and link_obj is left alone. A record of 3 bytes
        // gives a link_obj of 4.
        var msg = new cs_chat_msg { msg_type = cs_chat_msg_type.text, content = content };
        if (linkObj is not null) msg.link_obj = [(byte)shareType, .. linkObj.ToBytes()];
        return msg;
    }

    static cs_chat_msg VoiceMessage(VoiceData voice) =>
        new() { msg_type = cs_chat_msg_type.voice, content = voice.CloudUrl, voice_dur = voice.Duration, voice_fileName = voice.FileName };

    /// <summary>Whispers carry their receiver, so that the two sides of a conversation can be told apart later.</summary>
    public void ReceiveWhisper(cs_chat_cast_msg s)
    {
        s.msg.param = _ps.playerId;
        var msg = new SocialCastMsg(s, true);
        OnWhisperReceive(msg);
        CacheManager.CacheWhisperMsg(msg, true);
        UpdateRoleInfo(s.sender);
        AddRoleToRecent(msg.Sender, true);
    }

    /// <summary>
    /// Replays each message as if it had just come, events included. The order of the list decides
    /// who is the newest contact: after one message each from six senders, the first has dropped
    /// out again.
    /// </summary>
    public void InitWhisperMsgs(List<cs_chat_cast_msg> msgs) => msgs.ForEach(ReceiveWhisper);

    public void ReceiveGroupMsg(cs_chat_cast_msg s)
    {
        var msg = new SocialCastMsg(s, true);
        OnGroupChatReceive(msg);
        CacheManager.CacheGroupMsg(msg);
    }

    public void InitGroupMsgs(List<cs_chat_cast_msg> msgs)
    {
        CacheManager.ClearGroupCacheMsgs();
        foreach (var s in msgs) CacheManager.CacheGroupMsg(new(s, true));
        // Raised once, after the whole list is cached, so that listeners can reread it;
        // OnGroupChatReceive is not raised here.
        OnGroupChatInit();
    }

    /// <summary>The player has left his alliance.</summary>
    public void LeaveUnionChannel()
    {
        CacheManager.GetGroupCacheMsgs().RemoveAll(m => m.Channel is cs_groupchat_channel.union);
        OnGroupChatInit();
    }

    public void ReceiveWorldMsg(cs_world_msg msg)
    {
        // The order of the enum matters: types below player get their text from
        // GenerateMsgContent, and types above it are dropped.
        if (msg.type is cs_worldMsg_type.player) OnWorldMsgReceive(new(SocialSystemMsg.SystemMsgType.barrage, HyperTextUtil.Sanitize(msg.content)));
        else if (msg.type < cs_worldMsg_type.player) OnWorldMsgReceive(new(SocialSystemMsg.SystemMsgType.system, GameMgr.GenerateMsgContent(msg)));
    }
}
