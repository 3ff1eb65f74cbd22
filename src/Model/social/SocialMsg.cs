namespace Banners;

/// <summary>One chat message.</summary>
public class SocialMsg(cs_chat_msg msg)
{
    public cs_chat_msg_type MsgType => msg.msg_type;
    public string Content => msg.content;
    public string VoiceName => msg.voice_fileName;
    public float VoiceDuration => msg.voice_dur;
    public byte[] LinkBytes => msg.link_obj;

    /// <summary>A whisper's receiver. Group messages hold their channel here instead.</summary>
    public uint TargetPlayerId => msg.param;
    public cs_groupchat_channel Channel => (cs_groupchat_channel)(ushort)msg.param;
}

/// <summary>A message as the server has delivered it.</summary>
public sealed class SocialCastMsg(cs_chat_cast_msg castmsg, bool isNew) : SocialMsg(castmsg.msg)
{
    public cs_chat_cast_msg Record => castmsg;
    public SocialRole Sender { get; } = new(castmsg.sender);
    public uint Timestamp => castmsg.timestamp; // Nothing reads it.

    /// <summary>Received, and not yet played if it is a voice message.</summary>
    public bool IsNewMsg { get; set; } = isNew;
}

/// <summary>A line that the client itself writes into the chat.</summary>
public sealed class SocialSystemMsg(SocialSystemMsg.SystemMsgType type, string content) : SocialMsg(new() { content = content })
{
    public enum SystemMsgType { barrage = 0, system = 1 }

    public SystemMsgType Type => type;
}

/// <summary>A recording: its file, where it was uploaded, and how long it is in seconds.</summary>
public sealed record VoiceData(string FileName, string CloudUrl, float Duration = 0);
