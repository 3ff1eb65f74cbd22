namespace Banners;

/// <summary>A reward chest with three states. Its owner sets the state and handles taps.</summary>
public sealed class UI_BoxCell : UiComponent
{
    public enum state { unopened, openable, opened }

    public Sprite OpenableSprite = null!, OpenedSprite = null!, CloseSprite = null!;
    public Image boxStateImage = null!;

    /// <summary>Shown while the chest is ready to open.</summary>
    public SceneObject animObj = null!;

    /// <summary>The stars that the chest needs; its parent frames it. Both are hidden at first.</summary>
    public UIText? needstars;

    Action? clickCB_;

    public state getState { get; private set; }

    protected override void Created() => setNeedstarsActive(false);

    public void init(state first, Action? clickCB)
    {
        getState = first;
        clickCB_ = clickCB;
        refreshState();
    }

    public void setState(state next)
    {
        if (next == getState) return;
        getState = next;
        refreshState();
    }

    public void setClickCB(Action? clickCB) => clickCB_ = clickCB; // Nothing calls it.

    public void Click() => clickCB_?.Invoke();

    public void setNeedstarsActive(bool isShow)
    {
        if (needstars is { } label) label.Object.IsActive = label.Object.Parent!.IsActive = isShow;
    }

    void refreshState()
    {
        boxStateImage.Sprite = getState switch { state.unopened => CloseSprite, state.openable => OpenableSprite, _ => OpenedSprite };
        animObj.IsActive = getState is state.openable;
    }
}
