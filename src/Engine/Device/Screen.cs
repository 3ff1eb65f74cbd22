using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// Holds the screen while a window is opened on it, for the library crashes where there is none. A virtual screen starts
/// anew when its last program leaves, and refuses others for a moment.
/// </summary>
sealed partial class Screen : IDisposable
{
    readonly nint display_;

    public Screen()
    {
        if (!OperatingSystem.IsLinux()) return;
        for (int attempt = 0; attempt < 40 && (display_ = XOpenDisplay(0)) == 0; attempt++) Thread.Sleep(50);
        if (display_ == 0) throw new InvalidOperationException("No window can be opened: there is no screen at DISPLAY.");
    }

    public void Dispose()
    {
        if (display_ != 0) _ = XCloseDisplay(display_);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
