/*
 * Shows the chat settings as toggles and stores each change at once, so there is no saving step.
 * OnOpen makes a display toggle for each channel and an auto-play toggle for each but the system
 * channel, both copied from ToggleCell by AddOption. The initial states come from SettingUtil, and
 * the handlers write back to the same keys.
 */
namespace Banners;

/// <summary>What the chat strip shows, what happens with voice messages, and the ways to the blacklist and to clearing all whispers.</summary>
public sealed class UI_ChatSettings : UI_HalfScreenWindow
{
    public Toggle ToggleCell = null!, ToggleAutoV2T = null!;
    public SceneObject ChatBriefShowMsgChannelContainer = null!;
    public ToggleGroup ChatAutoPlayVoiceChannelContainer = null!;

    /// <summary>Hidden while the voice feature is locked.</summary>
    public SceneObject VoiceOptions = null!;
    public Rect Frame = null!;

    void OnOpen()
    {
        foreach (var channel in Enum.GetValues<cs_groupchat_channel>())
        {
            // UI_ChatBrief builds the same key from the prefix and the channel's name, so the two
            // must change together.
            string setting = SettingUtil.ChatBriefDisplayChannel + channel;
            AddOption(ChatBriefShowMsgChannelContainer, channel, SettingUtil.Get<bool>(setting)).Change.Add(isOn => SettingUtil.Set(setting, isOn));
            if (channel is not cs_groupchat_channel.system) AddAutoPlayOption(channel);
        }
        ToggleAutoV2T.SetWithoutNotify(SettingUtil.Get<bool>(SettingUtil.Chat_AutoV2T));
        VoiceOptions.IsActive = GameMgr.inst.playerState.FuncIsOpen(E_g_function.talk_controller);
        // The frame is laid out without the voice section and grows by it: 400 with a section of
        // 150 becomes 550.
        if (VoiceOptions.IsActive) Frame.Height += VoiceOptions.Rect!.Height;
    }

    Toggle AddOption(SceneObject container, cs_groupchat_channel channel, bool isOn)
    {
        var option = ToggleCell.Copy(container, isActive: true);
        option.Object.Name = channel.ToString();
        // The enum name is part of the text key, so the world channel reads ui_chatchannel_world.
        // Renaming a member would lose its label.
        option.Object.GetInChildren<UIText>(true)!.text = "ui_chatchannel_" + channel;
        // Showing the stored value isn't a choice by the player and must not raise Change.
        option.SetWithoutNotify(isOn);
        return option;
    }

    /// <summary>
    /// One byte holds the single channel that plays by itself, so these toggles form a group and at
    /// most one starts switched on.
    /// </summary>
    void AddAutoPlayOption(cs_groupchat_channel channel)
    {
        var option = AddOption(ChatAutoPlayVoiceChannelContainer.Object, channel, SettingUtil.Get<byte>(SettingUtil.ChatAutoPlayVoiceChannel) == (byte)channel);
        option.Group = ChatAutoPlayVoiceChannelContainer;
        option.Change.Add(isOn =>
        {
            // Choosing another channel also switches the former one off. Only the one switched on
            // writes, so the result doesn't depend on which toggle reports first.
            if (isOn) SettingUtil.Set(SettingUtil.ChatAutoPlayVoiceChannel, (byte)channel);
        });
    }

    public void OnToggleAutoV2T(bool isOn) => SettingUtil.Set(SettingUtil.Chat_AutoV2T, isOn);

    /// <summary>
    /// The cache is cleared by the dialog's callback, not by the tap itself.
    /// </summary>
    public void OnButtonClearAllCache() => UIDlgMgr.Confirm("ui_warning_clearAllCache", GameMgr.inst.playerState.SocialState.CacheManager.ClearAllCache);

    public void OnButtonShields() => UIWindowMgr.open(nameof(UI_Social), new UI_Social_TabData(UI_Social_TabData.Tab.shields));
}
