using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>No window can be opened on this system. The message is one sentence for the player.</summary>
public sealed class NoWindowException(string message) : Exception(message);

/// <summary>
/// Keeps a display connection open while a window is created, because the library crashes without one. A virtual display resets when its last client leaves,
/// and refuses connections for a moment.
/// </summary>
sealed partial class Screen : IDisposable
{
    /// <summary>The variable that names the player's input method.</summary>
    const string InputMethod = "XMODIFIERS";

    public const string NoOpenGL = "No window can be opened: the game needs a graphics driver with OpenGL 3.3.";

    /// <summary>The window library's codes for a missing API, version and pixel format.</summary>
    static readonly string[] contextErrors_ = ["Error: 65542", "Error: 65543", "Error: 65545"];

    readonly nint display_;
    readonly string? inputMethod_ = Environment.GetEnvironmentVariable(InputMethod);

    public unsafe Screen()
    {
        Raylib.SetTraceLogCallback(&ExitWithoutOpenGL);
        if (!OperatingSystem.IsLinux()) return;
        for (int attempt = 0; attempt < 40 && (display_ = XOpenDisplay(0)) == 0; attempt++) Thread.Sleep(50);
        if (display_ == 0) throw new NoWindowException("No window can be opened: there is no screen at DISPLAY.");
        // The window library must leave the player's input method to X11Keyboard.
        NativeVariables.Set(InputMethod, "@im=none");
    }

    /// <summary>The library crashes right after it logs that it got no context, and no exception can pass through it.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void ExitWithoutOpenGL(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        bool isFatal = Array.Exists(contextErrors_, message.Contains);
        Console.Error.WriteLine(isFatal ? NoOpenGL : message);
        if (isFatal) Environment.Exit(1);
    }

    public unsafe void Dispose()
    {
        Raylib.SetTraceLogCallback(null);
        if (display_ == 0) return;
        _ = XCloseDisplay(display_);
        NativeVariables.Set(InputMethod, inputMethod_);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
