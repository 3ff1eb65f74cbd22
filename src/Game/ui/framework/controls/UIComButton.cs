namespace Banners;

/// <summary>Button feedback: scales up when pressed and plays a click sound, unless disabled. Handling the click is up to the window.</summary>
public class UIComButton : UiComponent, IPointerDown, IPointerUp, IPointerClick
{
    const float PressScale = 1.1f;
    const double ZoomTime = 0.1;

    /// <summary>Plays the click.</summary>
    public bool music = true;

    /// <summary>The scaled object and the swapped image, if they are not on the button itself.</summary>
    public SceneObject? target;
    public Image? ButtonIcon;

    public Sprite? DisableSprite;

    Sprite? _EnableSprite;
    bool _enable = true;
    Vector3 hisScale;

    public Image? Icon
    {
        get
        {
            if (ButtonIcon == null) ButtonIcon = Object.Get<Image>();
            return ButtonIcon;
        }
    }

    public SceneObject TargetTrans => target is { } other ? other : Object;

    protected override void Created() => hisScale = Object.LocalScale;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (!_enable) return;
        TargetTrans.FinishTweens();
        TargetTrans.ScaleTo(hisScale * PressScale, ZoomTime).RealTime();
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        if (!_enable) return;
        TargetTrans.StopTweens();
        TargetTrans.ScaleTo(hisScale, ZoomTime).RealTime();
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (_enable && music) UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_sound_button");
    }

    public void InitEnableSprite()
    {
        if (_EnableSprite is null && Icon is { } icon) _EnableSprite = icon.Sprite;
    }

    public void MakeEnable(bool changeSprite = true) => ChangeState(true, changeSprite); // Nothing calls it.

    public void MakeDisable(bool changeSprite = true) => ChangeState(false, changeSprite); // Nothing calls it.

    public void ChangeState(bool enable, bool changeSprite = true)
    {
        InitEnableSprite();
        _enable = enable;
        if (!changeSprite) return;
        if (Icon is { } icon) icon.Sprite = enable ? _EnableSprite : DisableSprite ?? _EnableSprite;
        if (Object.Get<Control>() is not { } control) return;
        // Otherwise the control would show its hovered and pressed sprites. Without a disabled sprite it is tinted.
        if (DisableSprite is not null && Icon.Live()?.Object == Object) control.DisabledSprite = DisableSprite;
        control.LooksDisabled = !enable;
    }
}
