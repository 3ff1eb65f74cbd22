using Raylib_cs;

namespace Banners.Engine;

/// <summary>Desktop integration plus the clipboard, which needs a window.</summary>
sealed class WindowDesktop : SystemDesktop
{
    public override string Clipboard
    {
        // There is no text while the clipboard is empty or holds a picture.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
