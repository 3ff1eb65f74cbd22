namespace Banners;

public sealed class UI_Rule_Ruledata(string title, string content, bool isTranslateContent = true, bool isNeedPinJie = false) : OpenData
{
    public readonly string _title = title.Trim();
    public readonly string _content = content.Trim();
    public readonly bool _isTranslateContent = isTranslateContent;

    /// <summary>The text is concatenated from numbered keys.</summary>
    public readonly bool _isNeedPinJie = isNeedPinJie;
}

/// <summary>The rules of a feature: a title and a long text.</summary>
public sealed class UI_Rule : UI_HalfScreenWindow
{
    public UIText m_title = null!, m_content = null!;

    void OnOpen(UI_Rule_Ruledata data)
    {
        m_title.text = data._title;
        m_content.PlainText = data._isNeedPinJie ? StringUtil.ParseSplitLocText(data._content)
            : data._isTranslateContent ? Localization.findLocText(data._content) : data._content;
    }
}
