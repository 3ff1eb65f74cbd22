using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>An event of the mouse, the keyboard or the focus, as 64-bit systems lay it out. Other kinds are only passed on.</summary>
[StructLayout(LayoutKind.Explicit, Size = 192)]
struct XEvent
{
    public const int KeyPress = 2, KeyRelease = 3, ButtonPress = 4, ButtonRelease = 5, FocusIn = 9, FocusOut = 10, MappingNotify = 34, Grab = 1, Ungrab = 2;

    [FieldOffset(0)] public int Type;
    [FieldOffset(24)] public nint Display;
    [FieldOffset(32)] public nint Window;

    /// <summary>Why the focus has changed.</summary>
    [FieldOffset(40)] public int FocusMode;

    [FieldOffset(56)] public nint Time;
    [FieldOffset(64)] public int X;
    [FieldOffset(68)] public int Y;

    /// <summary>The modifiers and the keyboard layout at the time of the event.</summary>
    [FieldOffset(80)] public uint State;

    /// <summary>The button or the key.</summary>
    [FieldOffset(84)] public uint Code;
}

/// <summary>
/// Every event of the mouse and the keyboard, in order. Raylib keeps only the last state of each poll: a click that begins and ends between two polls (a
/// touchpad's tap) leaves no trace there, and quick turns of the wheel count once. This listens on the window's own X connection, through the hook that Xlib
/// calls for each event it receives; Raylib still gets all of them.
/// </summary>
sealed unsafe class X11Input : IDisposable
{
    static readonly int[] types_ = [XEvent.KeyPress, XEvent.KeyRelease, XEvent.ButtonPress, XEvent.ButtonRelease, XEvent.FocusIn, XEvent.FocusOut];

    delegate int WireToEvent(nint display, nint result, nint wire);

    readonly nint display_;

    /// <summary>Xlib's own conversions, by event type.</summary>
    readonly nint[] xlib_ = new nint[XEvent.FocusOut + 1];

    /// <summary>Keeps the delegate alive, because Xlib holds a pointer to it.</summary>
    readonly WireToEvent hook_;

    X11Input(nint display)
    {
        display_ = display;
        hook_ = Convert;
        foreach (int type in types_) xlib_[type] = XESetWireToEvent(display, type, Marshal.GetFunctionPointerForDelegate(hook_));
    }

    public ConcurrentQueue<XEvent> Events { get; } = [];

    /// <summary>For the window whose OpenGL context is current; null if it is not an X11 window.</summary>
    public static X11Input? Attach() =>
        OperatingSystem.IsLinux() && Environment.Is64BitProcess && glXGetCurrentDisplay() is not 0 and var display ? new(display) : null;

    int Convert(nint display, nint result, nint wire)
    {
        // The top bit of the type marks an event that another client has sent.
        nint xlib = xlib_[*(byte*)wire & 0x7F];
        int isQueued = ((delegate* unmanaged<nint, nint, nint, int>)xlib)(display, result, wire);
        if (isQueued != 0) Events.Enqueue(*(XEvent*)result);
        return isQueued;
    }

    /// <summary>Before the window is closed, which ends the connection.</summary>
    public void Dispose()
    {
        foreach (int type in types_) XESetWireToEvent(display_, type, xlib_[type]);
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, nint convert);
}
