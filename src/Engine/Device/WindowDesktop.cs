using Raylib_cs;

namespace Banners.Engine;

/// <summary>The system around the program, with the clipboard that only a window can reach.</summary>
sealed class WindowDesktop : SystemDesktop
{
    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
