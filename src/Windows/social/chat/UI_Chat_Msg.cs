/*
 * Fills a chat line from a message. Initialize draws the full cell and InitBrief a single line of
 * text; both have an overload for system messages, which carry no sender and leave _msg null. The
 * player overloads set _msg before anything else, because the voice part, the channel name, IsMine
 * and the tap handlers read it. Cells are reused, so each call has to overwrite what the last
 * message left. Parts that a template lacks are null, and the calls on them are written to allow
 * that.
 */
namespace Banners;

/// <summary>One chat line: a cell of a message list, a broadcast, or an entry of the chat strip. A template has only the parts that it shows.</summary>
public sealed partial class UI_Chat_Msg : DBCSRSCV
{
    const string color_sys = "#00b8df", color_world = "#c35c00", color_union = "#f244cf";
    internal const int BubbleEmojiSize = 25;

    public UIText Content = null!;
    public SpriteSet DBEmoji = null!;
    public UI_PlayerIconWrapper? PlayerIcon;
    public UIText? PlayerName, LevelText, ChannelText, VIPNumText;
    public Image? vipTitle;
    public SpriteSet? SD;
    public SceneObject? TextPne, GroupChatPne, WhisperPne;

    /// <summary>The width of the cell in each kind of list.</summary>
    public int GroupMsgWidth, WhisperMsgWidth;

    /// <summary>
    /// The player message on show, or null for a system line. It also serves as the identity of the
    /// cell's content when a late voice answer arrives.
    /// </summary>
    SocialCastMsg? _msg;
    ChatType _chatType;
    UI_Chat_TimeStamp? _belongTS;

    /// <summary>Whose portrait is shown, so that a custom portrait isn't downloaded again each time the cell is reused for him.</summary>
    (uint Player, byte Index) portrait_;

    /// <summary>
    /// Without _msg this compares null with a number and gives false.
    /// </summary>
    public bool IsMine => _msg?.Sender.PlayerId == GameMgr.inst.playerState.playerId;

    protected override void Created()
    {
        Content.Icons = DBEmoji;
        // A text without a TextLinks component simply gets no link handler.
        Content.Object.Get<TextLinks>().Live()?.Tap.Add(OnClickLink);
    }

    protected override void Destroyed() => TryDestroyBelongTS();

    public void SetBelongTS(UI_Chat_TimeStamp timeRow) => _belongTS = timeRow; // Nothing calls it.

    public void TryDestroyBelongTS()
    {
        _belongTS.Live()?.Object.Destroy();
        _belongTS = null;
    }

    public void Initialize(SocialCastMsg msg, ChatType chatType)
    {
        // Has to come first: ShowVoice, ShowSender and GetChannel below read _msg.
        _msg = msg;
        _chatType = chatType;
        bool isVoice = msg.MsgType is cs_chat_msg_type.voice, isGroup = chatType is ChatType.Group;
        TextPne.ShowIf(!isVoice);
        Content.PlainText = isVoice ? "" : Render(msg, BubbleEmojiSize);
        ShowVoice(isVoice);
        ShowSender(msg.Sender);
        GroupChatPne.ShowIf(isGroup);
        WhisperPne.ShowIf(!isGroup);
        if (isGroup) ChannelText.Write(StringUtil.ToColor(GetChannel(), GetChannelColor(msg.Channel)));
        // Both lists share one template, so the width is set again for each message.
        Rect.Width = isGroup ? GroupMsgWidth : WhisperMsgWidth;
    }

    void ShowSender(SocialRole sender)
    {
        PlayerName.Write(StringUtil.ToLocal("ui_groupchat_playername", sender.PlayerLevel, HyperTextUtil.Sanitize(sender.PlayerName)));
        LevelText.Write(sender.PlayerLevel.ToString());
        VIPNumText.Write(StringUtil.VIP(sender.PlayerVip));
        vipTitle.ShowIf(sender.PlayerVip > 0, SD, sender.PlayerVip.ToString());
        // The key holds both player and portrait index: the same player with a new index, say (42,
        // 1) after (42, 0), loads the portrait again, while a second message from (42, 1) returns
        // here. As this return ends the method, anything that must run for every message belongs
        // above it.
        if (PlayerIcon is not { } icon || portrait_ == (sender.PlayerId, sender.PlayerInfo.icon_index)) return;
        portrait_ = (sender.PlayerId, sender.PlayerInfo.icon_index);
        if (IsMine) icon.initializeSelf();
        else icon.initializeOther(sender.PlayerInfo);
    }

    public void Initialize(SocialSystemMsg msg)
    {
        _msg = null;
        ChannelText.Write(StringUtil.ToLocal("ui_chatchannel_" + msg.Type));
        Content.PlainText = msg.Content;
    }

    public void InitBrief(SocialCastMsg msg)
    {
        _msg = msg;
        // Player 42 gives the link name "PlayerId=42", which OnClickLink matches through the same
        // constant. The name is sanitized before it goes into the link, so that markup typed into
        // a player name isn't read as part of the line.
        string sender = HyperTextUtil.GenerateLink(HyperTextUtil.Sanitize(msg.Sender.PlayerName) + ":", $"{PlayerLink}={msg.Sender.PlayerId}", "yellow");
        string text = msg.MsgType is cs_chat_msg_type.voice
            ? StringUtil.ToLocal("ui_chat_voice_brieftips") + Seconds(msg) + StringUtil.ToLocal("ui_com_time_second")
            : Render(msg, 0);
        Content.PlainText = $"{Tag(GetChannel(), GetChannelColor(msg.Channel))}{sender} {text}";
    }

    public void InitBrief(SocialSystemMsg msg)
    {
        _msg = null;
        Content.PlainText = Tag(StringUtil.ToLocal("ui_chatchannel_" + msg.Type), color_sys) + msg.Content;
    }

    static string Tag(string channel, string color) => StringUtil.ToColor($"[{channel}][S]", color);

    /// <summary>
    /// The callback tells the parser which names are emojis: those for which DBEmoji has a sprite.
    /// A null result becomes an empty text.
    /// </summary>
    string Render(SocialMsg msg, int emojiSize) =>
        HyperTextUtil.ParseHyperText(msg.Content, name => DBEmoji.Find(name) is not null, msg.LinkBytes, emojiSize) ?? "";

    string GetChannel() => StringUtil.GroupChatChannel(_msg!.Channel);

    /// <summary>
    /// Channels without a colour of their own take the one of the world channel.
    /// </summary>
    static string GetChannelColor(cs_groupchat_channel channel) => channel switch
    {
        cs_groupchat_channel.system => color_sys,
        cs_groupchat_channel.union => color_union,
        _ => color_world,
    };
}
