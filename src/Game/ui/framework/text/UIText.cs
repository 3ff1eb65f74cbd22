namespace Banners;

/// <summary>A label showing a localized key or literal text, with format arguments. Windows set these, never the rendered value directly.</summary>
public class UIText : Text
{
    [Template] string text_ = "";
    [Template] bool translate_ = true;
    object?[] args_ = [];
    long? number_;
    bool isLive_;

    public string text
    {
        get => text_;
        set
        {
            text_ = value ?? "";
            number_ = null;
            updateText();
        }
    }

    public bool translate
    {
        get => translate_;
        set
        {
            if (translate_ == value) return;
            translate_ = value;
            updateText();
        }
    }

    public string TranslateText { set => format(value, true); }

    /// <summary>A text that is ready to be shown.</summary>
    public string PlainText { set => format(value, false); }

    /// <summary>Safe to set every frame: an unchanged number costs nothing.</summary>
    public long Number
    {
        set
        {
            if (number_ == value) return;
            PlainText = value.ToString();
            number_ = value;
        }
    }

    public UITextStyle? style
    {
        get => Style;
        set => Style = value;
    }

    public void format(string t, params object?[] args) => format(t, translate_, args);

    public void format(string t, bool translate, params object?[] args)
    {
        text_ = t ?? "";
        translate_ = translate;
        args_ = args ?? [];
        number_ = null;
        updateText();
    }

    /// <summary>The texts may not be loaded before the label is first shown.</summary>
    public void updateText()
    {
        if (!isLive_) return;
        string s = text_ == "" ? "" : translate_ ? Localization.findLocText(text_) : text_;
        s = wildcard(StringUtil.Fmt(s, args_));
        // Use the currency icons unless the label has its own.
        if (Icons is null && s.Contains("<quad", StringComparison.Ordinal)) Icons = World.Assets.Get<SpriteSet>("resources");
        Value = s;
    }

    /// <summary>Nothing calls it.</summary>
    public void updateTextStyle()
    {
        if (Style is { } look) Apply(look.For(World.Canvases.Language));
    }

    public static string wildcard(string str) => StringUtil.Wildcard(str);

    protected override void Created()
    {
        isLive_ = true;
        if (text_ != "") updateText();
    }
}
