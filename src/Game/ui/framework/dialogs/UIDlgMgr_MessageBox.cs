namespace Banners;

/// <summary>A message box with OK or Yes and No. A new message replaces an open one, whose callback is dropped.</summary>
public class UIDlgMgr_MessageBox(UIDlgMgr_MessageBoxInfo info)
{
    const double FadeTime = 0.15;

    public UIDlgMgr_MessageBoxInfo Info => info;
    public Action? callback;
    public Action<bool>? callbackYN;
    public bool IsYesOrNo { get; private set; }

    public bool IsOpen => info.Object.IsActive;

    public void Show(string content, bool translate, params object[] args) => Show(false, content, translate, args);

    public void ShowYesOrNo(string content, bool translate, params object[] args) => Show(true, content, translate, args);

    void Show(bool isYesOrNo, string content, bool translate, object[] args)
    {
        IsYesOrNo = isYesOrNo;
        RevertInfo();
        info.ButtonOK.Object.IsActive = !isYesOrNo;
        info.ButtonYes.Object.IsActive = info.ButtonNo.Object.IsActive = isYesOrNo;
        info.Content.Object.IsActive = !string.IsNullOrEmpty(content);
        if (!string.IsNullOrEmpty(content)) info.Content.PlainText = StringUtil.Fmt(translate ? Localization.findLocText(content) : content, args);
        ShowDisplay();
    }

    void ShowDisplay()
    {
        var group = info.BoxCanvasGroup;
        group.BlocksTouches = true;
        group.StopTweens();
        if (!IsOpen) group.Alpha = 0;
        info.Object.IsActive = true;
        group.FadeTo(1, FadeTime).RealTime();
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_open");
    }

    void OnButtonOK()
    {
        Hide();
        TriggerEvent();
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_close");
    }

    void OnButtonYes()
    {
        Hide();
        TriggerEventYN(true);
    }

    void OnButtonNo()
    {
        Hide();
        TriggerEventYN(false);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_close");
    }

    /// <summary>Closes without the callback. The box counts as open until it has faded.</summary>
    public void Hide()
    {
        if (!IsOpen) return;
        var group = info.BoxCanvasGroup;
        group.BlocksTouches = false;
        group.StopTweens();
        group.FadeTo(0, FadeTime).RealTime().OnDone(() => info.Object.IsActive = false);
    }

    /// <summary>Handles the back key: answers No, or OK if that is the only button. Ignored while the box is closing.</summary>
    public void Continue()
    {
        if (!IsOpen || !info.BoxCanvasGroup.BlocksTouches) return;
        if (IsYesOrNo) OnButtonNo();
        else OnButtonOK();
    }

    /// <summary>The callback may open the same box again.</summary>
    protected virtual void TriggerEvent()
    {
        var taken = callback;
        callback = null;
        taken?.Invoke();
    }

    protected virtual void TriggerEventYN(bool isYes)
    {
        var taken = callbackYN;
        callbackYN = null;
        taken?.Invoke(isYes);
    }

    protected virtual void RevertInfo()
    {
        foreach (var (button, action) in (ReadOnlySpan<(Button, Action)>)[(info.ButtonOK, OnButtonOK),
            (info.ButtonYes, OnButtonYes), (info.ButtonNo, OnButtonNo)])
        {
            button.Click.Clear();
            button.Click.Add(action);
        }
    }
}
