namespace Banners;

/// <summary>One chat message.</summary>
public class SocialMsg(cs_chat_msg msg)
{
    public cs_chat_msg_type MsgType => msg.msg_type;
    public string Content => msg.content;
    public string VoiceName => msg.voice_fileName;
    public float VoiceDuration => msg.voice_dur;
    public byte[] LinkBytes => msg.link_obj;

    /// <summary>To whom a whisper goes. Group messages name their channel in its place.</summary>
    public uint TargetPlayerId => msg.param;
    public cs_groupchat_channel Channel => (cs_groupchat_channel)(ushort)msg.param;
}
