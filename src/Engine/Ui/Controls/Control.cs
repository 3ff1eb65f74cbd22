namespace Banners.Engine;

/// <summary>Base class of interactive controls. Shows hover and press by swapping sprites where it has them, or by tinting.</summary>
public abstract class Control : UiComponent, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    bool isHovered_, isPressed_;

    /// <summary>If false, the control is disabled and looks so, but still blocks touches. To change only the look, see <see cref="LooksDisabled"/>.</summary>
    public bool IsInteractable { get; set { if (field != value) { field = value; ShowState(); } } } = true;

    /// <summary>Looks disabled but still receives taps, so that they can be answered with the reason.</summary>
    public bool LooksDisabled { get; set { if (field != value) { field = value; ShowState(); } } }

    /// <summary>Shows the state; the graphic on the same object unless set.</summary>
    public Graphic? Target { get; set; }

    public Sprite? HoveredSprite { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }
    public Color HoveredTint { get; set; } = Color.White;
    public Color PressedTint { get; set; } = new(0.82f, 0.8f, 0.78f);
    public Color DisabledTint { get; set; } = new(0.75f, 0.75f, 0.75f, 0.75f);

    /// <summary>Whether it is interactable now; an enclosing group can disable it too.</summary>
    public bool IsUsable => IsInteractable && IsActiveAndEnabled && OpacityGroup.Allows(Object);

    protected virtual void ShowState()
    {
        if ((Target != null ? Target : Object.Get<Graphic>()) is not { } target) return;
        var (sprite, tint) =
            !IsInteractable || LooksDisabled ? (DisabledSprite, DisabledTint)
            : isPressed_ ? (PressedSprite, PressedTint)
            : isHovered_ ? (HoveredSprite, HoveredTint)
            : (null, Color.White);
        if (target is Image image) image.StateSprite = sprite;
        target.Tint = sprite is null ? tint : Color.White;
    }

    public virtual void OnPointerEnter(PointerEvent e) => SetState(true, isPressed_);

    public virtual void OnPointerExit(PointerEvent e) => SetState(false, isPressed_);

    public virtual void OnPointerDown(PointerEvent e) => SetState(isHovered_, IsUsable);

    public virtual void OnPointerUp(PointerEvent e) => SetState(isHovered_, false);

    void SetState(bool isHovered, bool isPressed)
    {
        if ((isHovered, isPressed) == (isHovered_, isPressed_)) return;
        isHovered_ = isHovered;
        isPressed_ = isPressed;
        ShowState();
    }

    protected internal override void Enabled() => ShowState();

    protected internal override void Disabled() => SetState(false, false);
}
