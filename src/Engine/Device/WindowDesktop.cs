using Raylib_cs;

namespace Banners.Engine;

/// <summary>Desktop integration plus the clipboard, which needs a window.</summary>
sealed class WindowDesktop : SystemDesktop
{
    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
