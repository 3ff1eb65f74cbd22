/*
 * Places widgets, images and texts by x and y counted from the top left of one root, with y
 * growing downwards, and negates y for Rect.Place. Part copies a template, while Image and Text
 * build a new object. On returns a layout with another object as its root, so positions can be
 * nested.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Lays out parts and texts on a screenshot from its top left, in the screenshot's language.</summary>
sealed class ShotLayout(SceneObject root, bool isEnglish)
{
    public SceneObject Root => root;

    public string Localize(string chinese, string english) => isEnglish ? english : chinese;

    /// <summary>
    /// A width or height of 0 keeps the template's own measure: width 220 and height 0 give a bar
    /// 220 wide and as high as its template.
    /// </summary>
    public SceneObject Part(string part, float x, float y, float width = 0, float height = 0, string caption = "")
    {
        var o = root.World.Templates.New(part, root);
        var size = o.Rect!.Size;
        o.Rect.Place(Align.TopLeft, x, -y, width > 0 ? width : size.X, height > 0 ? height : size.Y);
        // The caption goes to every text with one of the four names; an empty caption leaves the
        // template's words alone.
        foreach (var text in o.GetAllInChildren<Text>(true))
            if (caption != "" && text.Name is ("Caption" or "CaptionOn" or "Title" or "Hint")) Write(text, caption);
        return o;
    }

    static void Write(Text label, string text)
    {
        if (label is UIText own) own.PlainText = text;
        else label.Value = text;
    }

    /// <summary>
    /// The sprite is set before Place, because a missing width or height is read from the image's
    /// natural size.
    /// </summary>
    public Image Image(string sprite, float x, float y, float width = 0, float height = 0, ImageKind kind = ImageKind.Plain)
    {
        var image = new SceneObject(sprite, root).Add<Image>();
        image.Sprite = root.World.Assets.Get<Sprite>(sprite);
        image.Kind = kind;
        image.Rect.Place(Align.TopLeft, x, -y, width > 0 ? width : image.NaturalSize.X, height > 0 ? height : image.NaturalSize.Y);
        return image;
    }

    public Text Text(string text, string style, float x, float y, float width = 200, Align align = Align.TopLeft)
    {
        var t = new SceneObject(text, root).Add<Text>();
        t.Style = root.World.Assets.Get<TextStyle>(style);
        t.Value = text;
        t.Align = align;
        // The height is 1.3 times the font size, read after the style is set: size 20 gives 26.
        t.Rect.Place(Align.TopLeft, x, -y, width, t.FontSize * 1.3f);
        return t;
    }

    /// <summary>The same, to write below another object.</summary>
    public ShotLayout On(SceneObject o) => new(o, isEnglish);
}
