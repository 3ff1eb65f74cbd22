namespace Banners;

/// <summary>
/// A label: the text of a key in the player's language, or a text as it stands, with what is filled into it. Windows set
/// these and never the value that is drawn.
/// </summary>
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
            (text_, number_) = (value ?? "", null);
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

    /// <summary>A number that may be set every frame: it costs nothing while it stays the same.</summary>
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
        (text_, translate_, args_, number_) = (t ?? "", translate, args ?? [], null);
        updateText();
    }

    /// <summary>Before the label was first shown, the texts need not be there yet.</summary>
    public void updateText()
    {
        if (!isLive_) return;
        string s = text_ == "" ? "" : translate_ ? Localization.findLocText(text_) : text_;
        s = wildcard(StringUtil.Fmt(s, args_));
        // Signs of currencies, unless the label has others.
        if (Icons is null && s.Contains("<quad", StringComparison.Ordinal)) Icons = World.Assets.Get<SpriteSet>("resources");
        Value = s;
    }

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
