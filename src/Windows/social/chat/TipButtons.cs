/*
 * Connects the small buttons that lead into the social features. The social button follows the
 * mail and whisper hints, shows one icon for them, and opens the window at the matching place;
 * three others just open group chat, chat settings or the barrage sender. UI_TipButtons sends
 * finished recordings to the world or union channel and shows or hides the union button as the
 * player's alliance comes and goes.
 */
namespace Banners;

/// <summary>Opens the social window at what is new; mail takes priority over whispers.</summary>
public sealed class UI_TipButton_Social : UiComponent
{
    public SceneObject WhisperIcon = null!, MailIcon = null!;

    SocialHint? _socialHint;

    protected override void Started() => ReInitialize();

    /// <summary>Every login builds a new tree of hints.</summary>
    public void ReInitialize()
    {
        // Has to come first, or the button would go on reacting to the previous tree as well.
        UnfollowAll();
        _socialHint = SocialHint.Current;
        Follow<HintSystem, Action?>(_socialHint?.MailSys, h => ref h.OnHintStateChange, OnSocialHintStateChange);
        Follow<HintSystem, Action?>(_socialHint?.WhisperSys, h => ref h.OnHintStateChange, OnSocialHintStateChange);
        // The new tree may already carry hints that were raised before it was followed.
        OnSocialHintStateChange();
    }

    void OnSocialHintStateChange()
    {
        // At most one icon shows: with both hints set, only mail does. Without a tree both
        // patterns fail and both icons are off.
        MailIcon.IsActive = _socialHint is { MailSys.IsHint: true };
        WhisperIcon.IsActive = _socialHint is { WhisperSys.IsHint: true, MailSys.IsHint: false };
    }

    /// <summary>
    /// Keeps the order of the icons: mail first, then the first sender with an unread whisper. With
    /// neither, the window opens without data.
    /// </summary>
    public void OnClick() => UIWindowMgr.open(nameof(UI_Social),
        _socialHint is { MailSys.IsHint: true } ? new UI_Social_TabData(UI_Social_TabData.Tab.mails)
        : _socialHint?.WhisperSys.GetFirstNoReadRole() is { } sender ? new UI_Social_WhisperData(sender)
        : null);
}

public sealed class UI_TipButton_GroupChat : UiComponent
{
    public cs_groupchat_channel Channel = cs_groupchat_channel.world;

    /// <summary>
    /// Does nothing while no group chat is registered with the client.
    /// </summary>
    public void OnClick() => Client.Current.Find<IGroupChat>()?.Show(Channel);
}

public sealed class UI_TipButton_ChatSettings : UiComponent
{
    public void OnClick() => UIWindowMgr.open(nameof(UI_ChatSettings));
}

public sealed class UI_TipButton_Barrage : UiComponent
{
    public void OnClick() => UIWindowMgr.open("UI_BarrageSender");
}

/// <summary>The two hold-to-talk buttons beside the chat strip.</summary>
public sealed class UI_TipButtons : UiComponent
{
    public UI_TalkController WorldTalkController = null!, UnionTalkController = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    protected override void Started()
    {
        WorldTalkController.SetTalkDone(voice => Send(voice, cs_groupchat_channel.world));
        UnionTalkController.SetTalkDone(voice => Send(voice, cs_groupchat_channel.union));
        // The two events differ only in their arguments; the handler ignores what is passed and
        // works out the visibility afresh.
        Follow(Player, p => ref p.eventAllianceInit, _ => OnUnionStateUpdate());
        Follow(Player, p => ref p.eventAllianceDestroy, OnUnionStateUpdate);
        OnUnionStateUpdate();
    }

    void OnUnionStateUpdate() => UnionTalkController.Object.IsActive = Player.FuncIsOpen(E_g_function.talk_controller) && Player.allianceState is not null;

    void Send(VoiceData voice, cs_groupchat_channel channel) =>
        this.Await(answer => Player.SocialState.SendGroupMsg(voice, channel, answer), () => Log.Message($"send {channel} voice msg"));
}
