/*
 * Starts an Xvfb server, points DISPLAY at it and stores a text resolution in its resources, where
 * programs look for Xft.dpi. Windows opened afterwards land there, so dispose them first: Dispose
 * restores DISPLAY and kills the server.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Banners.Engine.Tests;

/// <summary>An X display of its own, on which windows open until it is disposed.</summary>
sealed class VirtualScreen : IDisposable
{
    /// <summary>
    /// The predefined atoms XA_RESOURCE_MANAGER and XA_STRING.
    /// </summary>
    const nint ResourceManager = 23, String = 31;

    readonly string before_ = Environment.GetEnvironmentVariable("DISPLAY")!;
    readonly Process server_;

    public VirtualScreen(string size, int dpi)
    {
        // With -displayfd 1 the server picks a free number and prints it once it is ready. Without
        // -noreset it would drop the resources when the connection below, its only one, closes.
        string[] options = ["-displayfd", "1", "-screen", "0", $"{size}x24", "-nolisten", "tcp", "-noreset"];
        server_ = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        // Blocks until the server is ready; a printed 7 gives ":7".
        Use($":{server_.StandardOutput.ReadLine()}");
        nint display = XOpenDisplay(0);
        string resources = $"Xft.dpi:\t{dpi}\n";
        _ = XChangeProperty(display, XDefaultRootWindow(display), ResourceManager, String, 8, 0, resources, resources.Length);
        _ = XCloseDisplay(display);
    }

    public void Dispose()
    {
        Use(before_);
        server_.Kill();
        server_.WaitForExit();
        server_.Dispose();
    }

    static void Use(string display) => NativeVariables.Set("DISPLAY", display);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern nuint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6", CharSet = CharSet.Ansi, BestFitMapping = false, ThrowOnUnmappableChar = true)]
    static extern int XChangeProperty(nint display, nuint window, nint property, nint type, int format, int mode, string data, int count);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
