/*
 * Shows the voice part of a chat line, turns the recording into text and plays it. ShowVoice runs
 * from Initialize for text messages too, to clear what a reused cell showed before. Conversion is
 * asynchronous: OnButtonV2T downloads the recording, then has it recognized, and checks after both
 * steps that the cell still shows the same message.
 */
namespace Banners;

/// <summary>Playing a voice message, and showing its words as text.</summary>
public sealed partial class UI_Chat_Msg
{
    public SceneObject? VoicePanel, NoReadDot, V2TPanel, BtnV2T;
    public UIText? Duration, V2TText;

    bool _v2ting;

    /// <summary>
    /// NaN and infinity become 0, and other lengths are clamped to between 0 and MAXTIME + 1, so a
    /// bad number in a message can't stretch the label.
    /// </summary>
    static string Seconds(SocialMsg msg) =>
        (float.IsFinite(msg.VoiceDuration) ? Math.Clamp(msg.VoiceDuration, 0, ForVoiceSDK.MAXTIME + 1) : 0).ToString("#0.0");

    void ShowVoice(bool isVoice)
    {
        _v2ting = false;
        VoicePanel.ShowIf(isVoice);
        V2TPanel.ShowIf(false);
        BtnV2T.ShowIf(isVoice && ForVoiceSDK.IsValid);
        if (!isVoice) return;
        Duration.Write(Seconds(_msg!) + "”");
        NoReadDot.ShowIf(VoiceDownloader.Instance.IsDownloaded(_msg!.VoiceName));
        if (SettingUtil.Get<bool>(SettingUtil.Chat_AutoV2T)) OnButtonV2T();
    }

    public void OnButtonV2T()
    {
        // _v2ting drops further taps while a conversion runs; ShowVoice resets it when the cell
        // gets another message.
        if (_v2ting || _msg is not { } msg || !ForVoiceSDK.IsSafeFileName(msg.VoiceName)) return;
        _v2ting = true;
        VoiceDownloader.Instance.Download(msg.VoiceName, msg.Content, () =>
        {
            if (IsStillShown()) ForVoiceSDK.V2T(msg.VoiceName, Show);
        });

        bool IsStillShown() => !IsDestroyed && _msg == msg;

        void Show(string words)
        {
            if (!IsStillShown()) return;
            _v2ting = false;
            V2TPanel.ShowIf(true);
            V2TText.Write(HyperTextUtil.Sanitize(words));
            // The button comes back after a failed recognition, so that the player can try again.
            BtnV2T.ShowIf(words == ForVoiceSDK.RecognitionFailed);
        }
    }

    public void OnClickVoice()
    {
        if (_msg is not { } msg || !ForVoiceSDK.IsValid) return;
        // Playback is reset first; the queue is then filled with what the cache returns for this
        // message, from the group or the whisper history.
        VoicePlayer.Instance.Cleanup();
        var cache = GameMgr.inst.playerState.SocialState.CacheManager;
        var queue = _chatType is ChatType.Group ? cache.GetNewVoiceMsgsAfterParamFromGroupChat(msg) : cache.GetNewVoiceMsgsAfterParamFromWhisper(msg);
        VoicePlayer.Instance.AppendRange(queue.Select(m => new VoiceData(m.VoiceName, m.Content)));
    }
}
