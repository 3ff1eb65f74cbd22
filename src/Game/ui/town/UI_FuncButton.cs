/*
 * Binds a button to one feature and keeps its look, red dot and click in step with it. Initialize
 * looks up the feature's display row, stores the feature in Func, then sets the label, icon and
 * effect, and follows the feature's hint system, which refreshes the dot from then on. Subclasses
 * replace single steps by overriding the SetButton methods or OnClick.
 */
namespace Banners;

/// <summary>A feature button: icon, name, red dot, and opening the feature on click.</summary>
public class UI_FuncButton : UiComponent
{
    public UIText Name_ = null!;
    public Image Icon = null!;
    public SpriteSet DBFunctionIcon = null!;
    public SceneObject? Backdrop;
    public Animator? ShineEffect;
    public Animator? FLCEffect; // Nothing reads it.
    public SceneObject? HintIcon;
    public UIText? HintNum;
    public float ShineEffectDuration = 0.5f;

    /// <summary>Runs before the feature opens.</summary>
    public Action? OnClickAction;

    /// <summary>Walks to the NPC that offers the feature instead of opening its window.</summary>
    public bool ClickFindNpc = true;

    HintSystem? hintSystem_;
    Coroutine? shine_;

    public E_g_function Func { get; private set; }

    public void Initialize(E_g_function func) => Initialize((byte)func);

    public virtual void Initialize(byte func)
    {
        // A feature without a display row is only logged, and the button keeps whatever it showed
        // before.
        if (GameMgr.inst.g_function_display_k.GetValueOrDefault(func) is { } row) Initialize(row);
        else Log.Error($"The feature {(E_g_function)func} has no button.");
    }

    public virtual void Initialize(g_function_display display)
    {
        // Func comes first because the label, the icon, the hint and the object's name are all
        // derived from it.
        Func = (E_g_function)display.id;
        SetButtonDisplay(display);
        SetHint();
        Object.Name = UIForceGuide.getName_MainButton_Button(Func);
    }

    void SetButtonDisplay(g_function_display display)
    {
        SetButtonName();
        SetButtonIcon(display);
        SetButtonEffect();
    }

    /// <summary>The world map button has no label.</summary>
    protected virtual void SetButtonName()
    {
        bool isNamed = Func is not E_g_function.worldMap;
        Name_.Object.IsActive = isNamed;
        Backdrop.Live()?.IsActive = isNamed;
        if (isNamed) Name_.text = "ui_functionName_" + Func;
    }

    /// <summary>
    /// The player_info button tries the icon of the player's role first. If the set has no such
    /// sprite, it falls back to the icon of the row, like any other feature.
    /// </summary>
    protected virtual void SetButtonIcon(g_function_display display) =>
        Icon.Sprite = DBFunctionIcon.Find(Func is E_g_function.player_info ? GameMgr.inst.playerState.playerInfo.roleInfo?.player_icon ?? "" : display.icon)
            ?? DBFunctionIcon.Find(display.icon);

    protected virtual void SetButtonEffect() { }

    public void HideBackdrop() => Backdrop.Live()?.IsActive = false;

    void SetHint()
    {
        // Initialize can run again for another feature, so the former hint system is let go before
        // the field is overwritten. Otherwise its changes would still reach this button.
        Unfollow(hintSystem_);
        hintSystem_ = HintMgr.Instance?.GetHintSystem(Func);
        Follow(hintSystem_, h => ref h.OnHintStateChange, OnHintStateChange);
        OnHintStateChange();
    }

    void OnHintStateChange()
    {
        HintIcon.Live()?.IsActive = hintSystem_ is { IsHint: true };
        if (HintNum is not { } number) return;
        // Without a hint system the count is -1, which hides the number just as 0 does.
        int count = hintSystem_?.HintNum ?? -1;
        number.Object.IsActive = count >= 1;
        if (count >= 1) number.PlainText = count.ToString();
    }

    /// <summary>Plays the unlock flash. A button hidden until an offer starts does not flash.</summary>
    public void Shine(Action? callback)
    {
        if (!IsActiveAndEnabled)
        {
            // The callback still runs when there is no flash, so a caller waiting for it can go
            // on.
            callback?.Invoke();
            return;
        }
        Stop(shine_);
        shine_ = RunToEnd(Flash());

        IEnumerator<Wait> Flash()
        {
            ShineEffect.Live()?.Object.IsActive = true;
            ShineEffect.Live()?.Play("MainBtnFlash");
            yield return Wait.Game(ShineEffectDuration);
            ShineEffect.Live()?.Object.IsActive = false;
            callback?.Invoke();
        }
    }

    public virtual void OnClick()
    {
        OnClickAction?.Invoke();
        if (ClickFindNpc) FuncUtil.MoveToNpcIfFuncBelongNpc(Func);
        else FuncUtil.OpenWindowByFunctionType(Func);
    }
}
