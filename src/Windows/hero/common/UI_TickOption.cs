namespace Banners;

/// <summary>A checkbox option. It only reports taps; its owner decides what is ticked, so a refused tap changes nothing.</summary>
public sealed class UI_TickOption : UiComponent
{
    public UIText Desc = null!;
    public SceneObject Tick = null!;

    Action? tapped_;

    public void Show(string text, bool isTicked, Action tapped)
    {
        Desc.PlainText = text;
        Tick.IsActive = isTicked;
        tapped_ = tapped;
    }

    public void OnClick() => tapped_?.Invoke();
}
