namespace Banners.Engine;

/// <summary>A checkbox. Setting it by code reports a change just as a tap does.</summary>
public class Toggle : Control, IPointerClick
{
    [Template] bool isOn_;

    /// <summary>Carries the new state, which is already set.</summary>
    public Signal<bool> Change { get; } = new();

    /// <summary>Of the toggles in a group at most one is on.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field = value;
            if (value != null && IsActiveAndEnabled) value.Add(this);
        }
    }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? Mark { get; set; }

    public bool IsOn { get => isOn_; set => Set(value, true); }

    /// <summary>Sets the state without reporting it.</summary>
    public void SetWithoutNotify(bool isOn) => Set(isOn, false);

    internal void Set(bool isOn, bool isReported)
    {
        if (isOn_ == isOn || !isOn && Group != null && !Group.MayTurnOff(this)) return;
        isOn_ = isOn;
        ShowMark();
        if (isOn && Group != null) Group.TurnOffOthers(this, isReported);
        if (isReported && isOn_ == isOn) Change.Raise(isOn);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) IsOn = !IsOn;
    }

    void ShowMark()
    {
        if (Mark != null) Mark.IsActive = IsOn;
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        ShowMark();
        if (Group != null) Group.Add(this);
    }
}

/// <summary>A radio group: at most one toggle is on; the one that goes off reports first.</summary>
public sealed class ToggleGroup : UiComponent
{
    readonly List<Toggle> toggles_ = [];

    /// <summary>The one that is on can be switched off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? On => toggles_.Find(t => t != null && t.IsOn);

    internal void Add(Toggle toggle)
    {
        toggles_.RemoveAll(t => t == null || t.Group != this);
        if (!toggles_.Contains(toggle)) toggles_.Add(toggle);
        if (toggle.IsOn) TurnOffOthers(toggle, true);
    }

    internal bool MayTurnOff(Toggle toggle) => AllowsNone || toggles_.Exists(t => t != null && t != toggle && t.IsOn);

    internal void TurnOffOthers(Toggle on, bool isReported)
    {
        foreach (var t in toggles_.ToArray())
            if (t != null && t != on && t.Group == this && t.IsOn) t.Set(false, isReported);
    }
}
