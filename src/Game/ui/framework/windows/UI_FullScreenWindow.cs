namespace Banners;

/// <summary>A full-screen window in the shared frame: backdrop, title, close button and help button.</summary>
public class UI_FullScreenWindow : UIWindow
{
    static readonly string CloseButton = UIForceGuide.getName_Window_CloseBtn();

    /// <summary>The frame's template; null if the window has its own.</summary>
    public SceneObject? style;

    /// <summary>The parent of the frame; the window itself if null.</summary>
    public SceneObject? styleParent;

    /// <summary>The feature whose name is the title.</summary>
    public E_g_function FuncId;

    /// <summary>A text key, for a title that is not a feature's name.</summary>
    public string title = "";

    public bool hideCloseBtn, isOnlyShowBg, isHideBg;
    public string customBg = "";
    public Material? materialBg;
    public int defaultIndex;
    public bool showHelp;
    public string helpTitle = "", helpContent = "";
    public bool helpContenTranslate = true, helpNeedParseStr;

    SceneObject? obj_style;

    UIText? com_title => obj_style is { } frame && frame.Child("Title") is { } title ? title.Get<UIText>() : null;

    protected override void Created()
    {
        if (style is not { } template) return;
        obj_style = template.Copy(styleParent is { } parent ? parent : Object, isActive: true);
        obj_style.SiblingIndex = defaultIndex;
        SetBackground();
        if (title != "") SetTitle(title, true);
        SetTitle(FuncId);
        if (obj_style.Child(CloseButton) is { } close)
        {
            if (hideCloseBtn) close.IsActive = false;
            if (close.Get<Button>() is { } button && close.Get<UIClickToCloseWindow>() == null) button.Click.Add(this.close);
        }
        if (isOnlyShowBg)
            foreach (var child in obj_style.Children)
                if (child.Name != CloseButton) child.IsActive = false;
        InitHelpButton(showHelp, helpTitle, helpContent, helpContenTranslate, helpNeedParseStr);
    }

    void SetBackground()
    {
        if (obj_style!.Get<TextureImage>() is not { } picture) return;
        picture.IsEnabled = !isHideBg && (picture.IsEnabled || customBg != "");
        if (!isHideBg && customBg != "") obj_style.GetOrAdd<TextureLoader>().SetPath(customBg);
        if (materialBg is { }) picture.Material = materialBg;
    }

    public void SetTitle(byte funcId) => SetTitle((E_g_function)funcId);

    public void SetTitle(E_g_function funcId)
    {
        if (funcId != 0) SetTitle(StringUtil.FuncName(funcId), true);
    }

    public void SetTitle(string text, bool translate)
    {
        if (com_title is { } label) label.format(text, translate);
    }

    public void InitHelpButton(bool isShowHelp, string title, string content, bool translate, bool parse)
    {
        helpTitle = title;
        helpContent = content;
        helpContenTranslate = translate;
        helpNeedParseStr = parse;
        if (obj_style is not { } frame || frame.FindDescendant("Help") is not { } help || help.Get<Button>() is not { } button) return;
        help.IsActive = isShowHelp;
        if (!isShowHelp) return;
        button.Click.Clear();
        button.Click.Add(() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata(helpTitle, helpContent, helpContenTranslate, helpNeedParseStr)));
    }
}
