namespace Banners;

/// <summary>Styles a label by whether an amount is sufficient. Nothing uses it.</summary>
public sealed class UICommonStyle : UiComponent
{
    public UITextStyle? enough, unEnough;
    public UIText target = null!;

    public void Set(bool value) => target.style = value ? enough : unEnough;
}
