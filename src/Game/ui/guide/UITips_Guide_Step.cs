namespace Banners;

/// <summary>A small tip with the text of a guide step.</summary>
public sealed class UITips_Guide_Step : UiComponent
{
    public UIText Content = null!;

    public void OnOpen(string key) => Content.TranslateText = key;
}
