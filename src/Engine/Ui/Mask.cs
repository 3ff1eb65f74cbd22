namespace Banners.Engine;

/// <summary>Clips its descendants to its rectangle and, with a <see cref="Shape"/>, to that sprite's alpha. Nothing outside can be touched.</summary>
public sealed class Mask : UiComponent
{
    public Sprite? Shape { get; set { if (field != value) { field = value; Rect.Redraw(); } } }

    protected internal override void Enabled()
    {
        Rect.Mask = this;
        Rect.Redraw();
    }

    protected internal override void Disabled()
    {
        Rect.Mask = null;
        Rect.Redraw();
    }

    /// <summary>The mask for the device, in canvas space; it follows position and size but not rotation.</summary>
    internal UiMask? ToDevice(Area box)
    {
        if (Shape is not { } s || box.IsEmpty) return null;
        float w = s.Texture.Width, h = s.Texture.Height;
        var scale = new Vector2(s.Width / w / box.Width, -s.Height / h / box.Height);
        return new(s.Texture, new(scale, s.X / w - box.X * scale.X, (s.Y + s.Height) / h - box.Y * scale.Y));
    }
}
