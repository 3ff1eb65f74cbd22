/*
 * Runs the sliding chat panel and sorts messages into one list per channel. The panel registers
 * itself as the client's IGroupChat, and Started builds the tabs before ReInitialize binds them to
 * the player model. ReInitialize runs again whenever the player changes: it drops the old model's
 * events, refills the lists from the cache and follows the new model. Show and Hide slide the
 * panel and must keep the sorting order taken and released in pairs. ShowChannel picks the visible
 * list, and RefreshUnionTips decides whether the input, the settings or the alliance hint goes
 * with it.
 */
namespace Banners;

/// <summary>The chat panel with the system, world and alliance channels. It outlives scenes and logins, and slides in over whatever is open.</summary>
public sealed class UI_GroupChat : UiComponent, IChat, IGroupChat
{
    const double HideDelay = 0.05;

    [Template]
    public sealed class ChannelTab
    {
        public cs_groupchat_channel Channel;
        public UI_ChatMsgs MsgsInst = null!;
        public Toggle? Toggle;
    }

    /// <summary>The sliding panel. It is deactivated while it is off screen.</summary>
    public SceneObject Panel = null!;
    public float ShrinkDur = 0.5f;
    public Curve ShowEase = Ease.OutExpo, HideEase = Ease.InOutBack;

    public UI_ChatInput ChatInput = null!;
    public SceneObject NoUnionTips = null!, SettingsPne = null!;
    public Toggle ToggleTemplate = null!;
    public ToggleGroup ToggleGroup = null!;
    public List<ChannelTab> Tabs = [];
    public UI_TipButton_Social TipsButtonSocial = null!;

    cs_groupchat_channel curChannel = cs_groupchat_channel.world;
    /// <summary>
    /// The model whose events are followed now. It is kept here because GameMgr already holds the
    /// new one when the old has to be unfollowed.
    /// </summary>
    PlayerState? player_;

    public bool isShowing { get; private set; }

    public int sortingOrder
    {
        get => Object.Get<Canvas>()!.Order;
        set => Object.Get<Canvas>()!.Order = value;
    }

    /// <summary>
    /// Valid only while player_ is set; Show refuses to open the panel without it.
    /// </summary>
    SocialState Social => player_!.SocialState;

    ChannelTab? TabOf(cs_groupchat_channel channel) => Tabs.Find(tab => tab.Channel == channel);

    protected override void Created() => Client.Current.Set<IGroupChat>(this);

    protected override void Destroyed()
    {
        // Clears the registration only if it is still this panel, so that a panel registered later
        // isn't removed.
        if (ReferenceEquals(Client.Current.Find<IGroupChat>(), this)) Client.Current.Set<IGroupChat>(null);
    }

    protected override void Started()
    {
        // The toggles are made once, before the first ReInitialize, and outlive the later ones.
        foreach (var tab in Tabs)
            tab.Toggle = ToggleTemplate.CopyTab(ToggleGroup, tab.Channel.ToString(), "ui_chatchannel_" + tab.Channel, () => ShowChannel(tab.Channel));
        Follow(GameMgr.inst.ui as GameUi, ui => ref ui.PlayerChanged, ReInitialize);
        ReInitialize();
    }

    /// <summary>Every login builds a new player model.</summary>
    void ReInitialize()
    {
        // Without this, a repeated call for the same model would attach the handlers twice and
        // list each new message twice.
        Unfollow(player_);
        Unfollow(player_?.SocialState);
        player_ = GameMgr.inst.playerState;
        if (player_ is null) return;
        ChatInput.Initialize(this);
        // The system list is started here and not in Refill, because Refill also runs on
        // OnGroupChatInit and couldn't bring its lines back from the cache.
        TabOf(cs_groupchat_channel.system)!.MsgsInst.Initialize(ChatType.Group);
        Refill();
        Follow(Social, s => ref s.OnGroupChatInit, Refill);
        Follow(Social, s => ref s.OnGroupChatReceive, AddGroupMsg);
        Follow(Social, s => ref s.OnWorldMsgReceive, AddSystemMsg);
        Follow(player_, p => ref p.eventAllianceInit, _ => RefreshUnionTips());
        Follow(player_, p => ref p.eventAllianceDestroy, RefreshUnionTips);
        TipsButtonSocial.ReInitialize();
    }

    /// <summary>The client itself writes the system channel, which isn't cached.</summary>
    void Refill()
    {
        // The lists are started over before the cached messages go in; otherwise a second Refill
        // would repeat them.
        foreach (var tab in Tabs.Where(t => t.Channel is not cs_groupchat_channel.system)) tab.MsgsInst.Initialize(ChatType.Group);
        Social.CacheManager.GetGroupCacheMsgs().ForEach(AddGroupMsg);
    }

    /// <summary>
    /// A message for a channel without a tab is dropped.
    /// </summary>
    void AddGroupMsg(SocialCastMsg msg) => TabOf(msg.Channel)?.MsgsInst.AddMsg(msg);

    void AddSystemMsg(SocialSystemMsg msg) => TabOf(cs_groupchat_channel.system)?.MsgsInst.AddMsg(msg);

    public void Show(cs_groupchat_channel channel) => Show(changeChannel: true, channel);

    /// <param name="changeChannel">False keeps the channel that was shown last.</param>
    public void Show(bool changeChannel, cs_groupchat_channel channel)
    {
        if (!changeChannel) channel = curChannel;
        if (UIWindowMgr.inst is not { } windows || player_ is null) return;
        // A second Show while the panel is open gives back its order before taking a new one, so
        // that the single release in Hide still balances.
        if (isShowing) windows.ReleaseSortingOrder();
        sortingOrder = windows.GetGroupChatSortingOrder();
        isShowing = true;
        Panel.IsActive = true;
        // Stops a hide that is still sliding, whose OnDone would otherwise deactivate the panel
        // just opened.
        Panel.StopTweens();
        Panel.SlideTo(Panel.Rect!.AnchoredPosition with { X = 0 }, ShrinkDur).Ease(ShowEase).RealTime();
        TabOf(channel)!.Toggle!.IsOn = true;
        // Called directly as well, because setting IsOn on a toggle that is already on may raise
        // no change.
        ShowChannel(channel);
    }

    public void Hide()
    {
        // A second Hide must not release the sorting order again.
        if (!isShowing) return;
        isShowing = false;
        UIWindowMgr.inst.Live()?.ReleaseSortingOrder();
        Panel.StopTweens();
        // Slides left by the panel's own width: at a width of 400 it ends at X = -400. It is
        // deactivated only when the slide is done, so that the movement stays visible.
        Panel.SlideTo(Panel.Rect!.AnchoredPosition with { X = -Panel.Rect.Width }, ShrinkDur).Ease(HideEase).Delay(HideDelay).RealTime()
            .OnDone(() => Panel.IsActive = false);
    }

    void ShowChannel(cs_groupchat_channel channel)
    {
        curChannel = channel;
        foreach (var tab in Tabs) tab.MsgsInst.Object.IsActive = tab.Channel == channel;
        RefreshUnionTips();
    }

    void RefreshUnionTips()
    {
        // In the alliance channel without an alliance the hint replaces the input; in the system
        // channel the settings do. This runs on a channel change and when an alliance is gained or
        // lost.
        bool isSystem = curChannel is cs_groupchat_channel.system, lacksAlliance = curChannel is cs_groupchat_channel.union && player_?.allianceState is null;
        ChatInput.Object.IsActive = !isSystem && !lacksAlliance;
        NoUnionTips.IsActive = lacksAlliance;
        SettingsPne.IsActive = isSystem;
    }

    /// <summary>
    /// True means that the message was handed on for sending, not that the server took it; false
    /// means that the player has been told why not.
    /// </summary>
    public bool SendText(string rawText, string formatedText, cs_chat_link_type linkType, IRecord? linkObj)
    {
        if (IsMuted()) return false;
        if (player_!.playerInfo.level < SocialState.GroupChatLevel)
        {
            UIDlgMgr.showMessage("ui_failTips_groupchat_needPlayerlevel");
            return false;
        }
        this.Await(answer => Social.SendGroupMsg(formatedText, linkType, linkObj, curChannel, answer), () => { });
        return true;
    }

    public void SendVoice(VoiceData data)
    {
        if (!IsMuted()) this.Await(answer => Social.SendGroupMsg(data, curChannel, answer), () => Log.Message("group voice sended"));
    }

    /// <summary>
    /// Shows the reason itself, so callers just stop on true.
    /// </summary>
    bool IsMuted()
    {
        if (Social.canSendGroupMsg is not SocialState.E_CanSendGroupMsg.Mute) return false;
        UIDlgMgr.showMessage("ui_failTips_groupchatmute");
        return true;
    }
}
