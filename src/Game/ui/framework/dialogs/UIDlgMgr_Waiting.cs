namespace Banners;

/// <summary>Waiting overlay: blocks input during an operation and becomes visible if it takes long. It times out, which counts as a failure.</summary>
public sealed class UIDlgMgr_Waiting : UiComponent
{
    public const string TimedOut = "the waiting overlay timed out.";

    const double FadeTime = 0.1;

    public Image Waiting = null!;
    public Graphic WaitPanel = null!;
    public UIText WaitText = null!;

    /// <summary>Timeout in real seconds.</summary>
    public float TimeOut = 30;

    /// <summary>The seconds until the overlay becomes visible; null while nobody waits.</summary>
    Borrowable<float?> Delay => field ??= new(null, BlockOrRelease);

    IDisposable? shown_;

    /// <summary>Input is blocked, from the first moment on.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>The wait takes so long that the player sees it.</summary>
    public bool IsShaded => Waiting.Object.IsActive;

    /// <summary>Blocks input until the result is disposed of.</summary>
    public IDisposable Hold(float delayTime) => Delay.Borrow(delayTime);

    public void ShowWaiting(bool isDelay, float delayTime) => shown_ ??= Hold(isDelay ? delayTime : 0);

    /// <summary>Ends what <see cref="ShowWaiting"/> has begun. Whoever else waits goes on.</summary>
    public void HideWaiting()
    {
        shown_?.Dispose();
        shown_ = null;
    }

    public void HideForAll()
    {
        Delay.TakeBack();
        shown_ = null;
    }

    void BlockOrRelease(float? delay)
    {
        if (IsWaiting == delay.HasValue) return;
        IsWaiting = delay.HasValue;
        WaitPanel.Object.IsActive = IsWaiting;
        if (delay is { } seconds)
        {
            WaitPanel.Run(End());
            WaitPanel.Run(Wait(seconds));
            return;
        }
        WaitText.Object.IsActive = false;
        if (!IsShaded) return;
        Waiting.StopTweens();
        Waiting.FadeTo(0, FadeTime).RealTime().OnDone(() => Waiting.Object.IsActive = false);
    }

    IEnumerator<Wait> Wait(float delay)
    {
        if (delay > 0) yield return Banners.Wait.Game(delay);
        Waiting.StopTweens();
        Waiting.Object.IsActive = true;
        Waiting.FadeTo(0.4f, FadeTime).RealTime();
        WaitText.Object.IsActive = true;
        string text = Localization.findLocText("ui_loading_bottomtips");
        char dot = Localization.lang is Localization.Lang.English ? '.' : '。';
        for (int dots = 0; ; dots = (dots + 1) % 4)
        {
            WaitText.PlainText = text + new string(dot, dots);
            yield return Banners.Wait.Game(0.3);
        }
    }

    IEnumerator<Wait> End()
    {
        yield return Banners.Wait.Real(TimeOut);
        Log.Warning($"{Name}: {TimedOut}");
        HideForAll();
        UIDlgMgr.showMessage("ui_waiting_timeout");
    }
}
