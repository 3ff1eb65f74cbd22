namespace Banners;

/// <summary>Shows a toggle's state with panels and a text style, and handles taps while it is locked.</summary>
public class UIToggle : UiComponent, IPointerClick
{
    public SceneObject? CheckedPne, UnCheckedPne;
    public UIText? Text;
    public UITextStyle? CheckedStyle, UncheckedStyle;

    /// <summary>Called when the locked toggle is tapped, to show the reason.</summary>
    public Action? PointerClickHandle;

    bool init;

    public Toggle ComToggle => Object.GetOrAdd<Toggle>();

    protected override void Started() => Init();

    public void Init()
    {
        if (init) return;
        init = true;
        OnToggleValChg(ComToggle.IsOn);
        ComToggle.Change.Add(OnToggleValChg);
    }

    /// <summary>The listener is called on every change, optionally with a value bound to this toggle.</summary>
    public void CombineEvent(Action<bool> e)
    {
        Init();
        ComToggle.Change.Add(e);
    }

    public void CombineEvent<T>(Action<bool, T> e, T param) => CombineEvent(isOn => e(isOn, param));

    public void InvokeEvent() => ComToggle.Change.Raise(ComToggle.IsOn);

    /// <summary>Notifies listeners once, even if the state does not change.</summary>
    public void SetOn(bool select)
    {
        if (ComToggle.IsOn == select) InvokeEvent();
        else ComToggle.IsOn = select;
    }

    public virtual void OnToggleValChg(bool isOn)
    {
        if (CheckedPne is { } on) on.IsActive = isOn;
        if (UnCheckedPne is { } off) off.IsActive = !isOn;
        if (Text is { } text && CheckedStyle is { } && UncheckedStyle is { }) text.style = isOn ? CheckedStyle : UncheckedStyle;
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!ComToggle.IsInteractable) PointerClickHandle?.Invoke();
    }
}
