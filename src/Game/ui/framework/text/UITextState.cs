namespace Banners;

/// <summary>A label's styles by state: normal, disabled, highlighted. Nothing uses it.</summary>
public sealed class UITextState : UiComponent
{
    public List<UITextStyle> States = [];

    public UIText TextComp => Object.Get<UIText>()!;

    public void SetStates(int index) => TextComp.style = States[index];
}
