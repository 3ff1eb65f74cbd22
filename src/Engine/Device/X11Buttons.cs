using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// Every press and release of a mouse button, in order and with its position. Raylib keeps only a button's last state, so a
/// click that begins and ends between two polls (a touchpad's tap) leaves no trace there. This listens on the window's own
/// X connection, through the hook that Xlib calls for each event it receives; Raylib still gets all of them.
/// </summary>
sealed class X11Buttons : IDisposable
{
    const int ButtonPress = 4, ButtonRelease = 5;

    /// <summary>The part of XButtonEvent that is read, as 64-bit systems lay it out.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct XButtonEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public uint Button;
    }

    /// <param name="Position">From the window's top left.</param>
    public readonly record struct Change(PointerButton Button, bool IsDown, Vector2 Position);

    delegate int WireToEvent(nint display, nint result, nint wire);

    readonly nint display_, xlibPress_, xlibRelease_;

    /// <summary>Keeps the delegate alive, because Xlib holds a pointer to it.</summary>
    readonly WireToEvent hook_;

    X11Buttons(nint display)
    {
        display_ = display;
        hook_ = Convert;
        xlibPress_ = XESetWireToEvent(display, ButtonPress, Marshal.GetFunctionPointerForDelegate(hook_));
        xlibRelease_ = XESetWireToEvent(display, ButtonRelease, Marshal.GetFunctionPointerForDelegate(hook_));
    }

    public ConcurrentQueue<Change> Changes { get; } = [];

    /// <summary>For the window whose OpenGL context is current; null if it is not an X11 window.</summary>
    public static X11Buttons? Attach() =>
        OperatingSystem.IsLinux() && Environment.Is64BitProcess && glXGetCurrentDisplay() is not 0 and var display ? new(display) : null;

    unsafe int Convert(nint display, nint result, nint wire)
    {
        // The top bit of the type marks an event that another client has sent.
        nint xlib = (*(byte*)wire & 0x7F) == ButtonPress ? xlibPress_ : xlibRelease_;
        int isQueued = ((delegate* unmanaged<nint, nint, nint, int>)xlib)(display, result, wire);
        var e = *(XButtonEvent*)result;
        // Higher buttons are the wheel, which Raylib reports.
        PointerButton? button = e.Button switch { 1 => PointerButton.Left, 2 => PointerButton.Middle, 3 => PointerButton.Right, _ => null };
        if (isQueued != 0 && button is { } known) Changes.Enqueue(new(known, e.Type == ButtonPress, new(e.X, e.Y)));
        return isQueued;
    }

    /// <summary>Before the window is closed, which ends the connection.</summary>
    public void Dispose()
    {
        XESetWireToEvent(display_, ButtonPress, xlibPress_);
        XESetWireToEvent(display_, ButtonRelease, xlibRelease_);
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, nint convert);
}
