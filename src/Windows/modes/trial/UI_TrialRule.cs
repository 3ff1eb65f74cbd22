namespace Banners;

/// <summary>Both are text keys.</summary>
public sealed class UI_TrialRule_data(string title, string desc) : OpenData
{
    public readonly string Title = title, Desc = desc;
}

/// <summary>The rules of the trials. Its template is "UI_Tralrule".</summary>
public sealed class UI_TrialRule : UI_HalfScreenWindow
{
    public UIText _Title = null!, _Desc = null!;

    void OnOpen(UI_TrialRule_data data)
    {
        _Title.TranslateText = data.Title;
        _Desc.TranslateText = data.Desc;
    }
}
