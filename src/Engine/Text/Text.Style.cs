namespace Banners.Engine;

public partial class Text
{
    /// <summary>The last assigned named style; properties set afterwards override it.</summary>
    public TextStyle? Style
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            if (value is not null) Apply(value.For(World.Canvases.Language));
        }
    }

    public void Apply(TextAppearance look)
    {
        (Font, FontSize, Color, IsBold, IsItalic, LineSpacing) = (look.Font, look.Size, look.Color, look.IsBold, look.IsItalic, look.Spacing);
        if (look.Outline.Width > 0)
        {
            var outline = Object.GetOrAdd<Outline>();
            (outline.IsEnabled, outline.Color, outline.Distance) = (true, look.Outline.Color, new(look.Outline.Width));
        }
        else if (Object.Get<Outline>() is { } none) none.IsEnabled = false;
        if (look.Shadow.Color.A > 0)
        {
            var shadow = Object.GetOrAdd<Shadow>();
            (shadow.IsEnabled, shadow.Color, shadow.Distance, shadow.Softness) = (true, look.Shadow.Color, look.Shadow.Distance, look.Shadow.Softness);
        }
        else if (Object.Get<Shadow>() is { } none) none.IsEnabled = false;
    }
}
