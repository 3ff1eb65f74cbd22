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

    readonly HashSet<object> holders_ = [];
    bool _waiting;

    /// <summary>Input is blocked, from the first moment on.</summary>
    public bool IsWaiting => _waiting;

    /// <summary>The wait takes so long that the player sees it.</summary>
    public bool IsShaded => Waiting.Object.IsActive;

    public void ShowWaiting(bool isDelay, float delayTime)
    {
        if (_waiting) return;
        _waiting = true;
        WaitPanel.Object.IsActive = true;
        WaitPanel.Run(End());
        WaitPanel.Run(Wait(isDelay, delayTime));
    }

    /// <summary>Shows the overlay until every holder has called the returned action. Calling it after a forced hide does nothing.</summary>
    public Action Hold(float delayTime)
    {
        object holder = new();
        holders_.Add(holder);
        ShowWaiting(true, delayTime);
        return () =>
        {
            if (holders_.Remove(holder) && holders_.Count == 0) HideWaiting();
        };
    }

    IEnumerator<Wait> Wait(bool isDelay, float delayTime)
    {
        if (isDelay) yield return Banners.Wait.Game(delayTime);
        Waiting.StopTweens();
        Waiting.Object.IsActive = true;
        Waiting.FadeTo(0.4f, FadeTime).RealTime();
        WaitText.Object.IsActive = true;
        string text = Localization.findLocText("ui_loading_bottomtips");
        for (int dots = 0; ; dots = (dots + 1) % 4)
        {
            WaitText.PlainText = text + new string('。', dots);
            yield return Banners.Wait.Game(0.3);
        }
    }

    IEnumerator<Wait> End()
    {
        yield return Banners.Wait.Real(TimeOut);
        Log.Warning($"{Name}: {TimedOut}");
        HideWaiting();
        UIDlgMgr.showMessage("ui_waiting_timeout");
    }

    public void HideWaiting()
    {
        _waiting = false;
        holders_.Clear();
        WaitPanel.Object.IsActive = false;
        WaitText.Object.IsActive = false;
        if (!IsShaded) return;
        Waiting.StopTweens();
        Waiting.FadeTo(0, FadeTime).RealTime().OnDone(() => Waiting.Object.IsActive = false);
    }
}
