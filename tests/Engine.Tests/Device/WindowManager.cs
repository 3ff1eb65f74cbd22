/*
 * Finds a window by its title with xdotool and plays the window manager for it over an X
 * connection of its own. Requests to close and changes of focus are sent as events, minimizing is
 * written into the window's WM_STATE property. Each method ends with XSync, so the X server has
 * handled the request when it returns. The window must already be open when this is constructed.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Banners.Engine.Tests;

/// <summary>Sends a window what a window manager sends it. The tests' screen has none.</summary>
sealed class WindowManager : IDisposable
{
    /// <summary>
    /// Event types of the X protocol, then the values of WM_STATE.
    /// </summary>
    const int FocusIn = 9, FocusOut = 10, ClientMessage = 33, NormalState = 1, IconicState = 3;

    readonly nint display_ = XOpenDisplay(0);
    readonly nuint window_;

    public WindowManager(string title)
    {
        string? found = null;
        // The search fails when another program's window closes meanwhile.
        for (int attempt = 0; attempt < 20 && found is null; attempt++)
        {
            using var search = Process.Start(new ProcessStartInfo("xdotool", ["search", "--name", title]) { RedirectStandardOutput = true })!;
            // The first match counts. No output gives null, which leads to another attempt.
            found = search.StandardOutput.ReadLine();
        }
        // After 20 vain attempts found is null and Parse throws, which ends the test here.
        window_ = nuint.Parse(found!);
    }

    /// <summary>As a click on the X of the title bar does. The request has reached the window's connection on return.</summary>
    public void AskToClose()
    {
        var message = new XClientMessageEvent
        {
            Type = ClientMessage, Window = window_, MessageType = Atom("WM_PROTOCOLS"), Format = 32, Protocol = Atom("WM_DELETE_WINDOW"),
        };
        // With an event mask of 0 the event goes to the client that created the window. A result
        // of 0 would mean that it could not be encoded.
        Assert.NotEqual(0, XSendEvent(display_, window_, 0, 0, ref message));
        _ = XSync(display_, 0);
    }

    /// <summary>The player turns to another window, or comes back.</summary>
    public void SetFocused(bool isFocused)
    {
        // A focus event has its type and window at the same offsets as a client message. Its mode
        // and detail lie where MessageType is, and the 0 there stands for a normal change.
        var change = new XClientMessageEvent { Type = isFocused ? FocusIn : FocusOut, Window = window_ };
        Assert.NotEqual(0, XSendEvent(display_, window_, 0, 0, ref change));
        _ = XSync(display_, 0);
    }

    public void SetMinimized(bool isMinimized)
    {
        // The property is its own type and has two items, the state and the icon's window, here
        // none.
        _ = XChangeProperty(display_, window_, Atom("WM_STATE"), Atom("WM_STATE"), 32, 0, [isMinimized ? IconicState : NormalState, 0], 2);
        _ = XSync(display_, 0);
    }

    public void Dispose() => _ = XCloseDisplay(display_);

    nint Atom(string name) => XInternAtom(display_, name, 0);

    /// <summary>As 64-bit systems lay it out.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct XClientMessageEvent
    {
        /// <summary>
        /// The gaps hold the serial number, the sent flag and the display. The size of 192 is that
        /// of Xlib's XEvent union, which XSendEvent expects.
        /// </summary>
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(40)] public nint MessageType;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nint Protocol;
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6", CharSet = CharSet.Ansi, BestFitMapping = false, ThrowOnUnmappableChar = true)]
    static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern int XSendEvent(nint display, nuint window, int propagate, nint mask, ref XClientMessageEvent e);

    [DllImport("libX11.so.6")]
    static extern int XChangeProperty(nint display, nuint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [DllImport("libX11.so.6")]
    static extern int XSync(nint display, int discard);
}
