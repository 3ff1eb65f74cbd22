/*
 * Shows the whispers exchanged with _role and sends new ones. Created follows the model's events,
 * Initialize sets the contact and loads his cached messages, and Resume catches up when the window
 * comes to the front again. Received messages arrive by event, sent ones through the answer in
 * OnSendDone; both pass AddMsg, which drops those of other contacts. While the panel is active,
 * the hint system is told which conversation is open, and Disabled takes that back.
 */
namespace Banners;

/// <summary>The conversation with one contact.</summary>
public sealed class UI_Whisper : UiComponent, IChat
{
    public UI_ChatInput ChatInput = null!;
    public UI_Whisper_Msgs MsgsInst = null!;
    public UIText PartnerName = null!;
    public SceneObject NoRelationWarnning = null!;

    SocialRole? _role;

    static SocialState Social => GameMgr.inst.playerState.SocialState;

    /// <summary>
    /// Null while there is no current SocialHint; marking as read is then skipped.
    /// </summary>
    static WhisperHint? Hint => SocialHint.Current?.WhisperSys;

    protected override void Created()
    {
        ChatInput.Initialize(this);
        Follow(Social, s => ref s.OnWhisperReceive, msg => AddMsg(msg.Sender, msg));
        Follow(Social.CacheManager, c => ref c.OnWhisperCacheCleared, OnWhisperCacheCleared);
        Follow(Social.CacheManager, c => ref c.OnAllWhisperCacheCleared, Load);
    }

    protected override void Enabled() => MarkRead();

    protected override void Disabled() => Hint?.ClearCurChat();

    public void Initialize(SocialRole role)
    {
        // Compared before _role is replaced. Choosing the same contact again keeps the loaded list
        // and renews just the name, the relation and the read mark.
        bool isAnother = !role.Equals(_role);
        _role = role;
        PartnerName.PlainText = HyperTextUtil.Sanitize(role.PlayerName);
        ShowRelation();
        if (isAnother) Load();
        MarkRead();
    }

    /// <summary>The windows above may have changed the relation, or continued this conversation.</summary>
    public void Resume()
    {
        if (_role is null || !IsActiveAndEnabled) return;
        ShowRelation();
        // A different last message means that the conversation went on elsewhere, so the list is
        // loaded again. With no messages on either side both are null and nothing is loaded.
        if (Social.CacheManager.GetCacheMsgs(_role.PlayerId)?.LastOrDefault() != MsgsInst.msgsData.LastOrDefault()) Load();
        Run(MarkReadLater());

        // A whisper panel that has just closed gives up its contact at the end of the frame.
        IEnumerator<Wait> MarkReadLater()
        {
            yield return Wait.Frame;
            MarkRead();
        }
    }

    void ShowRelation() => NoRelationWarnning.IsActive = Social.RelationTo(_role!.PlayerId) is cs_relation.none;

    void Load()
    {
        MsgsInst.Initialize(ChatType.Whisper);
        // Without a contact, or without cached messages, the list stays empty.
        if (_role is not null) MsgsInst.AddMsgs(Social.CacheManager.GetCacheMsgs(_role.PlayerId) ?? []);
    }

    void MarkRead()
    {
        // An inactive panel must not mark messages as read that the player hasn't seen; Enabled
        // calls this again once it is shown.
        if (_role is null || !IsActiveAndEnabled) return;
        Hint?.MarkReaded(_role);
        Hint?.SetCurChat(_role);
    }

    /// <summary>
    /// The partner is passed separately, because the sender of an own message is the player and not
    /// the contact.
    /// </summary>
    void AddMsg(SocialRole partner, SocialCastMsg msg)
    {
        if (partner.Equals(_role)) MsgsInst.AddMsg(msg);
    }

    void OnWhisperCacheCleared(SocialRole role)
    {
        if (role.Equals(_role)) Load();
    }

    public bool SendText(string rawText, string formatedText, cs_chat_link_type linkType, IRecord? linkObj)
    {
        if (Receiver() is not { } to) return false;
        // The receiver is kept in a local, so an answer that arrives after a switch to another
        // contact is still matched to the right conversation.
        Social.SendWhisper(to, formatedText, linkType, linkObj, (error, msg) => OnSendDone(to, error, msg));
        return true;
    }

    public void SendVoice(VoiceData data)
    {
        if (Receiver() is { } to) Social.SendWhisper(to, data, (error, msg) => OnSendDone(to, error, msg));
    }

    /// <summary>
    /// Gives null when nothing can be sent: silently without a contact or with player id 0, with a
    /// message when CanSendWhisper refuses.
    /// </summary>
    SocialRole? Receiver()
    {
        if (_role is not { PlayerId: not 0 }) return null;
        if (Social.CanSendWhisper(_role.PlayerId) is SocialState.SendWhisperError.OK) return _role;
        UIDlgMgr.showMessage("ui_failTips_social_AlreadyShieldTarget");
        return null;
    }

    void OnSendDone(SocialRole partner, cs_error error, SocialCastMsg? msg)
    {
        // The answer may come after the panel is gone, so the list is touched only while it
        // exists.
        if (error is cs_error.target_player_shieldedyou) UIDlgMgr.showMessage("ui_failTips_social_targetshieldyou");
        else if (msg is not null && !IsDestroyed) AddMsg(partner, msg);
    }

    public void OnClickClearScreen()
    {
        // The role is captured here, so confirming clears the contact named in the question even
        // if another has been chosen meanwhile.
        if (_role is { } role)
            UIDlgMgr.Confirm("ui_hintTips_doesClearTargetWhisperCache", () => Social.CacheManager.ClearWhisperCache(role),
                HyperTextUtil.Sanitize(role.PlayerName));
    }
}
