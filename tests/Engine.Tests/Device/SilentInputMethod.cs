/*
 * Poses as an X input method server called silent. The constructor points XMODIFIERS at it, lists
 * it on the root window and makes a window the owner of its selection; nothing here reads that
 * window's events, so questions stay unanswered. Create it before the window under test, which
 * inherits the variable. End takes it off the list, and Dispose also closes the connection and
 * restores the variable.
 */
using System.Runtime.InteropServices;

namespace Banners.Engine.Tests;

/// <summary>An input method that never answers, as one that hangs.</summary>
sealed class SilentInputMethod : IDisposable
{
    const string Variable = "XMODIFIERS";
    /// <summary>
    /// The predefined atom XA_ATOM, the type of a property that holds atoms.
    /// </summary>
    const nint AtomType = 4;

    /// <summary>
    /// Field initializers run before the constructor's body, so this is the value from before the
    /// change.
    /// </summary>
    readonly string? before_ = Environment.GetEnvironmentVariable(Variable);
    readonly nint display_ = XOpenDisplay(0);
    readonly nint servers_;
    readonly nuint root_;

    public SilentInputMethod()
    {
        Environment.SetEnvironmentVariable(Variable, "@im=silent");
        root_ = XDefaultRootWindow(display_);
        servers_ = XInternAtom(display_, "XIM_SERVERS", 0);
        nint name = XInternAtom(display_, "@server=silent", 0);
        // The kind of question with which clients begin. They ask only if a method has ever answered it on this screen.
        _ = XInternAtom(display_, "LOCALES", 0);
        _ = XSetSelectionOwner(display_, name, XCreateSimpleWindow(display_, root_, 0, 0, 1, 1, 0, 0, 0), 0);
        // Mode 0 replaces the whole list with this one server. Xlib takes items of format 32 as C
        // longs, hence the array of nint.
        _ = XChangeProperty(display_, root_, servers_, AtomType, 32, 0, [name], 1);
        // Waits until the X server has handled all this, so that a client on another connection
        // finds it.
        _ = XSync(display_, 0);
    }

    /// <summary>New clients no longer find it. Those that wait for its answer go on waiting.</summary>
    public void End()
    {
        _ = XDeleteProperty(display_, root_, servers_);
        _ = XSync(display_, 0);
    }

    public void Dispose()
    {
        // Needs the connection, so it comes before the closing.
        End();
        _ = XCloseDisplay(display_);
        Environment.SetEnvironmentVariable(Variable, before_);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern nuint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6", CharSet = CharSet.Ansi, BestFitMapping = false, ThrowOnUnmappableChar = true)]
    static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern nuint XCreateSimpleWindow(nint display, nuint parent, int x, int y, int width, int height, int border, nint borderColor, nint color);

    [DllImport("libX11.so.6")]
    static extern int XSetSelectionOwner(nint display, nint selection, nuint owner, nint time);

    [DllImport("libX11.so.6")]
    static extern int XChangeProperty(nint display, nuint window, nint property, nint type, int format, int mode, nint[] data, int count);

    [DllImport("libX11.so.6")]
    static extern int XDeleteProperty(nint display, nuint window, nint property);

    [DllImport("libX11.so.6")]
    static extern int XSync(nint display, int discard);
}
