namespace Banners;

/// <summary>Shows by a text's look whether there is enough of something.</summary>
public sealed class UICommonStyle : UiComponent
{
    public UITextStyle? enough, unEnough;
    public UIText target = null!;

    public void Set(bool value) => target.style = value ? enough : unEnough;
}
