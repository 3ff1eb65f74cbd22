/*
 * Records a voice message while the button is held and passes it to the callback from SetTalkDone
 * once it is uploaded. Pressing starts the recording, Update counts its time, and every end,
 * whether by release, time limit, cancelling or disabling, goes through StopRecord. _cancel
 * decides there whether the message is sent. The recording button registers itself in
 * Client.Current, so only one can record at a time, and it drives the overlay found there.
 */
namespace Banners;

/// <summary>The hold-to-talk button: pressing records, releasing sends, sliding up before releasing cancels.</summary>
public sealed class UI_TalkController : UiComponent, IPointerDown, IPointerUp, IDrag, IVoiceRecording
{
    /// <summary>How far up the finger must go to cancel, on a screen of the design's height.</summary>
    const float OFFSETDISTANCE = 70, DesignHeight = 640;
    const float MinDuration = 1;

    Action<VoiceData>? OnTalkDone;
    bool _recording, _cancel;
    double _recordTime;

    static UI_TalkControllerDisplay? Display => Client.Current.Find<UI_TalkControllerDisplay>();

    /// <summary>Also shows the button, if the feature is open.</summary>
    public void SetTalkDone(Action<VoiceData> callback)
    {
        OnTalkDone = callback;
        Object.IsActive = GameMgr.inst.playerState.FuncIsOpen(E_g_function.talk_controller);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => StartRecord();

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        // Adds to a cancel by sliding instead of replacing it, so a normal release keeps the
        // finger's last choice.
        _cancel |= e.IsCancelled;
        StopRecord();
    }

    /// <summary>
    /// On a screen 1280 high the scale is 2, so 140 up counts as 70 and cancels. Each drag decides
    /// anew, so sliding back down takes the cancel back.
    /// </summary>
    void IDrag.OnDrag(PointerEvent e) => _cancel = (e.Position.Y - Object.Position.Y) / (World.Device.Height / DesignHeight) >= OFFSETDISTANCE;

    /// <summary>
    /// Without this, a button hidden during a recording would keep its registration and leave the
    /// game muted.
    /// </summary>
    protected override void Disabled() => CancelRecord();

    public void CancelRecord()
    {
        _cancel = true;
        StopRecord();
    }

    void StartRecord()
    {
        if (!ForVoiceSDK.IsValid || Client.Current.Find<IVoiceRecording>() is not null) return;
        Client.Current.Set<IVoiceRecording>(this);
        _recordTime = 0;
        _recording = true;
        _cancel = false;
        // Must precede the muting: when a message is playing, Cleanup ends by unmuting the game.
        VoicePlayer.Instance.Cleanup();
        VoicePlayer.MuteGame(true);
        Display.Live()?.Show();
        ForVoiceSDK.StartRecord();
    }

    protected override void Update()
    {
        if (!_recording) return;
        _recordTime += World.Clock.RealDelta;
        // At the limit the recording ends by itself and is sent unless cancelled; the later
        // release then finds _recording false.
        if (_recordTime >= ForVoiceSDK.MAXTIME) StopRecord();
        else Display.Live()?.UpdateState(_recordTime, _cancel);
    }

    void StopRecord()
    {
        if (!_recording) return;
        _recording = false;
        Client.Current.Set<IVoiceRecording>(null);
        // A recording of exactly one second is still too short. It becomes a cancelled one, so it
        // is stopped but not uploaded.
        if (!_cancel && _recordTime <= MinDuration)
        {
            UIDlgMgr.showMessage("ui_failTips_speechTooShort");
            _cancel = true;
        }
        Log.Message("Stop Record , Cancel = " + _cancel);
        // The service is told to stop even after a cancel. The callback runs only after a
        // successful upload, and uses whatever OnTalkDone is set by then.
        ForVoiceSDK.StopRecord(voice =>
        {
            Log.Message("Stop Record Done , call talkDone = " + OnTalkDone?.Method.Name);
            OnTalkDone?.Invoke(voice);
        }, _cancel);
        VoicePlayer.MuteGame(false);
        Display.Live()?.Hide();
    }
}

/// <summary>The overlay during a recording: its volume, how to cancel it, and its last seconds.</summary>
public sealed class UI_TalkControllerDisplay : UiComponent
{
    const int CountdownFrom = 10;

    public SceneObject TalkPanel = null!, MicrophoneIcon = null!, TrunbackIcon = null!;
    public UIText TimerText = null!;
    public Image VolumeSlider = null!;

    protected override void Created()
    {
        Client.Current.Set(this);
        Follow(ForVoiceSDK.Current, s => ref s.OnVolumeChanged, OnVolumeChanged);
    }

    public void Show()
    {
        // Clears the time, icons and volume of the previous recording before the panel appears.
        UpdateState(0, false);
        OnVolumeChanged(0);
        TalkPanel.IsActive = true;
    }

    public void Hide() => TalkPanel.IsActive = false;

    public void UpdateState(double time, bool isCancelState)
    {
        MicrophoneIcon.IsActive = !isCancelState;
        TrunbackIcon.IsActive = isCancelState;
        // Whole seconds are subtracted: at 48.9 there remain 11 and the hint is shown, at 49 there
        // remain 10 and the countdown replaces it. From then on only the icons tell of a cancel.
        int remaining = ForVoiceSDK.MAXTIME - (int)time;
        if (remaining > CountdownFrom) TimerText.TranslateText = isCancelState ? "ui_chat_voice_loosentocancel" : "ui_chat_voice_slidetocancel";
        else TimerText.Number = remaining;
    }

    void OnVolumeChanged(int volume) => VolumeSlider.Fill = volume / 100f;
}
