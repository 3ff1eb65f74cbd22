/*
 * Copies a style's look onto the text and its Outline and Shadow components. Setting Style picks
 * the look for the canvas's current language and hands it to Apply, which can also be called
 * directly and leaves Style unchanged.
 */
namespace Banners.Engine;

public partial class Text
{
    /// <summary>The last assigned named style; properties set afterwards override it.</summary>
    public TextStyle? Style
    {
        get;
        set
        {
            // Assigning the same style again doesn't reapply it, and null keeps the present look.
            if (ReferenceEquals(field, value)) return;
            field = value;
            if (value is not null) Apply(value.For(World.Canvases.Language));
        }
    }

    public void Apply(TextAppearance look)
    {
        Font = look.Font;
        FontSize = look.Size;
        Color = look.Color;
        IsBold = look.IsBold;
        IsItalic = look.IsItalic;
        LineSpacing = look.Spacing;
        if (look.Outline.Width > 0)
        {
            var outline = Object.GetOrAdd<Outline>();
            outline.IsEnabled = true;
            outline.Color = look.Outline.Color;
            outline.Distance = new(look.Outline.Width);
        }
        else if (Object.Get<Outline>() is { } none) none.IsEnabled = false;
        // A default shadow has alpha 0 and so counts as none; an existing component is then
        // disabled, not removed.
        if (look.Shadow.Color.A > 0)
        {
            var shadow = Object.GetOrAdd<Shadow>();
            shadow.IsEnabled = true;
            shadow.Color = look.Shadow.Color;
            shadow.Distance = look.Shadow.Distance;
            shadow.Softness = look.Shadow.Softness;
        }
        else if (Object.Get<Shadow>() is { } none) none.IsEnabled = false;
    }
}
