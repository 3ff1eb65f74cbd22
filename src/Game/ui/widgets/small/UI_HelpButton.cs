namespace Banners;

/// <summary>Help button that opens a feature's rules.</summary>
public sealed class UI_HelpButton : UiComponent
{
    public string helpTitle = "", helpContent = "";
    public bool contentTranslate = true, contentNeedParseStr;

    protected override void Created() => Object.GetOrAdd<Button>().Click.Add(Open);

    public void Init(string title, string content, bool translate, bool needParse)
    {
        helpTitle = title;
        helpContent = content;
        contentTranslate = translate;
        contentNeedParseStr = needParse;
    }

    void Open() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata(helpTitle, helpContent, contentTranslate, contentNeedParseStr));
}
