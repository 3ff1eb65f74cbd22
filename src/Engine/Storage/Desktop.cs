using System.Diagnostics;

namespace Banners.Engine;

/// <summary>OS integration, such as opening the browser and quitting. A window installs the real one; this default has no outside effects.</summary>
public class Desktop
{
    /// <summary>Set when the program should end; the main loop checks it.</summary>
    public bool IsQuitting { get; private set; }

    public void Quit() => IsQuitting = true;

    public virtual string Clipboard { get; set; } = "";

    /// <summary>Shows a page in the player's browser; anything but a web address is refused.</summary>
    public bool OpenUrl(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" && OpenUrl(uri!)) return true;
        Log.Warning($"'{address}' can't be opened as a page.");
        return false;
    }

    protected virtual bool OpenUrl(Uri page) => true;
}

/// <summary>The implementation that calls the operating system.</summary>
public class SystemDesktop : Desktop
{
    protected override bool OpenUrl(Uri page)
    {
        try
        {
            using var _ = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            return false;
        }
    }
}
