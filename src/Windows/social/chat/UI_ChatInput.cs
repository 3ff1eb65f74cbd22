namespace Banners;

/// <summary>The owner of a chat input.</summary>
public interface IChat
{
    void SendVoice(VoiceData data);

    /// <param name="formatedText">With the shared item's name as a text key, so that each reader sees it in his own language.</param>
    /// <returns>False when the message was refused.</returns>
    bool SendText(string rawText, string formatedText, cs_chat_link_type linkType, IRecord? linkObj);
}

/// <summary>The chat input line, with emoji and one shared item. The shared item stays until another is chosen.</summary>
public sealed class UI_ChatInput : UiComponent
{
    /// <summary>Seconds within which the same text isn't sent again.</summary>
    const uint SAMEMSGGAP = 3;

    static readonly string[] shieldChars = ["<", ">", "\n", "[S]", "[N]", "[T]"];

    public SpriteSet DBEmoji = null!;
    public InputField InputComp = null!;
    public UI_TalkController TalkController = null!;

    /// <summary>How the message will look; its panel is shown only while that differs from what is typed.</summary>
    public UIText InputShowComp = null!;
    public SceneObject Preview = null!;

    IChat _chatInst = null!;
    cs_chat_link_type curChatLinkType;
    IComItemInfo? curShareState;
    string curLink = "", prevMsgContent = "";
    uint prevMsgTimestamp;

    /// <summary>Strips whatever labels would interpret as markup.</summary>
    public static string Sanitize(string text)
    {
        string cleaned = shieldChars.Aggregate(text, (rest, sign) => rest.Replace(sign, ""));
        return cleaned == text ? text : Sanitize(cleaned);
    }

    public void Initialize(IChat chatInst)
    {
        _chatInst = chatInst;
        InputComp.MaxLength = TableUtil.GetGlobalVarInt(E_g_global_var.chat_char_limit);
        InputShowComp.Icons = DBEmoji;
        TalkController.SetTalkDone(chatInst.SendVoice);
    }

    public void OnInputValueChanged(string text)
    {
        if (Sanitize(text) is var cleaned && cleaned != text)
        {
            InputComp.Value = cleaned;
            return;
        }
        string shown = HyperTextUtil.ParseHyperText(text, name => DBEmoji.Find(name) is not null, curShareState, UI_Chat_Msg.BubbleEmojiSize) ?? "";
        Preview.IsActive = shown != text;
        InputShowComp.PlainText = shown;
    }

    public void OnButtonShare() => UIWindowMgr.open(nameof(UI_SocialShare), new UI_SocialShare.Data(OnChooseShare));

    void OnChooseShare(ChatShareType type, IComItemInfo? state, string display)
    {
        if (IsDestroyed) return;
        if (type is ChatShareType.emoji) AppendEmoji(display);
        else SetLink(type, state, display);
        InputComp.Focus();
    }

    void AppendEmoji(string emojiName)
    {
        string text = $"{InputComp.Value}#[{emojiName}]";
        if (Fits(text)) InputComp.Value = text;
    }

    void SetLink(ChatShareType type, IComItemInfo? state, string display)
    {
        string link = $"[{display}]", text = (curLink == "" ? InputComp.Value : InputComp.Value.Replace(curLink, "")) + link;
        if (!Fits(text)) return;
        curChatLinkType = type switch
        {
            ChatShareType.hero => cs_chat_link_type.hero,
            ChatShareType.equip => cs_chat_link_type.equip,
            ChatShareType.treasure => cs_chat_link_type.treasure,
            _ => cs_chat_link_type.item,
        };
        curShareState = state;
        curLink = link;
        InputComp.Value = text;
    }

    /// <summary>Otherwise the field would cut an emoji code in half.</summary>
    bool Fits(string text)
    {
        if (text.Length <= InputComp.MaxLength) return true;
        UIDlgMgr.showMessage("ui_failTips_chatcontentoverflow", true, InputComp.MaxLength);
        return false;
    }

    public void OnButtonSendText()
    {
        string text = InputComp.Value;
        if (string.IsNullOrWhiteSpace(text)) return;
        uint now = GameMgr.inst.playerState.curServerTS;
        if (text == prevMsgContent && now - prevMsgTimestamp < SAMEMSGGAP)
        {
            UIDlgMgr.showMessage("ui_failTips_chat_contentequal");
            return;
        }
        if (!_chatInst.SendText(text, ParseNameToLocalTextKey(text), curChatLinkType, (curShareState as ISocialShareData)?.GetLinkRecord())) return;
        prevMsgContent = text;
        prevMsgTimestamp = now;
        InputComp.Value = "";
    }

    string ParseNameToLocalTextKey(string text) =>
        curShareState is { } item ? text.Replace($"[{item.GetCommonInfo(CommonInfoType.name)}]", $"[{item.GetCommonInfo(CommonInfoType.nameKey)}]") : text;
}
