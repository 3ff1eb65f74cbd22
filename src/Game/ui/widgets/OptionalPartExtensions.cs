namespace Banners;

/// <summary>Helpers for filling optional parts of a template.</summary>
public static class OptionalPartExtensions
{
    /// <summary>Shows a sprite by name. Hides the image if the sprite is missing, since it would render as a white square.</summary>
    public static void Show(this Image image, ISpriteSource? set, string? name)
    {
        var sprite = string.IsNullOrEmpty(name) ? null : set?.Find(name);
        if (sprite is null && name is not (null or ""))
            Log.Warning($"{image.Name}: there is no sprite '{name}' in {(set is SpriteSet s ? s.Name : "no set")}.");
        image.Sprite = sprite;
        image.IsEnabled = sprite is not null;
    }

    /// <summary>Shows an optional icon.</summary>
    public static void ShowIf(this Image? image, bool isShown, ISpriteSource? set, string? name)
    {
        if (image is not { } sign) return;
        sign.Object.IsActive = isShown;
        if (isShown) sign.Show(set, name);
    }

    public static void ShowIf(this SceneObject? part, bool isShown)
    {
        if (part is { } o) o.IsActive = isShown;
    }

    /// <summary>Sets the label's literal text, or hides the label if there is none.</summary>
    public static void Write(this UIText? label, string? text)
    {
        if (label is not { } l) return;
        l.PlainText = text ?? "";
        l.Object.IsActive = text is not null;
    }

    /// <summary>The colour as a hex code for rich text.</summary>
    public static string ToHex(this Color color) => ColorUtil.RGBToHex((byte)color.Packed, (byte)(color.Packed >> 8), (byte)(color.Packed >> 16));
}
