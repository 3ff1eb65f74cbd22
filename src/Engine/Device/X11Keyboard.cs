using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;

namespace Banners.Engine;

/// <summary>
/// Feeds the keys of an X11 window with their modifiers and text, once the player's input method has left them. Raylib reports them before it asks the method:
/// Backspace would shorten the unfinished word and delete a finished character, too. This has an X connection of its own, because Raylib takes everything
/// that arrives on the window's, the method's answers included; and a thread of its own, because a method that hangs blocks the calls to it for good.
/// </summary>
sealed unsafe class X11Keyboard : IDisposable
{
    const uint Shift = 1, Control = 1 << 2, Alt = 1 << 3, Super = 1 << 6, Layout = 3 << 13;

    /// <summary>XIMPreeditNothing and XIMStatusNothing: the method shows the unfinished word in a window of its own.</summary>
    const nint NothingToShow = 0x408;

    const int CharacterTypes = 0;

    /// <summary>The symbols of the keypad without Num Lock.</summary>
    const nint KeypadHome = 0xFF95, KeypadDelete = 0xFF9F;

    /// <summary>The letters of a US keyboard in the order of their key codes, from 24 on.</summary>
    const string Places = "QWERTYUIOP    ASDFGHJKL     ZXCVBNM";

    static readonly TimeSpan patience_ = TimeSpan.FromMilliseconds(100);

    readonly Input input_;
    readonly nint display_ = XOpenDisplay(0);
    readonly Thread thread_;

    /// <summary>What the thread has to do, and what it has found out for the input, which belongs to the game's thread.</summary>
    readonly BlockingCollection<Action> work_ = [];
    readonly ConcurrentQueue<Action> results_ = [];
    readonly ManualResetEventSlim isIdle_ = new(true);

    /// <summary>By key code: whether the key is held, and since when.</summary>
    readonly bool[] isDown_ = new bool[256];
    readonly nint[] pressedAt_ = new nint[256];

    /// <summary>How many keys the method has got in this poll since its last answer.</summary>
    volatile int unanswered_;

    nint method_, context_;

    /// <summary>The player's method doesn't run: there are only the accents of his keyboard.</summary>
    bool isAlone_;

    readonly MethodEnded ended_;
    readonly ErrorHandler fail_;
    readonly nint otherErrors_;

    delegate void MethodEnded(nint method, nint data, nint reason);
    delegate int ErrorHandler(nint display, nint error);

    [StructLayout(LayoutKind.Sequential)]
    struct Callback
    {
        public nint Data, Function;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Connection
    {
        public const short Readable = 1;

        public int File;
        public short Events, Arrived;
    }

    public X11Keyboard(Input input)
    {
        input_ = input;
        ended_ = (_, _, _) => method_ = context_ = 0;
        // Keys that are on their way to a method when it ends are errors, for which Xlib would end the game.
        fail_ = (display, error) => display == display_ ? 0 : ((delegate* unmanaged<nint, nint, int>)otherErrors_)(display, error);
        otherErrors_ = XSetErrorHandler(Marshal.GetFunctionPointerForDelegate(fail_));
        thread_ = new(Run) { IsBackground = true, Name = "Keyboard" };
        thread_.Start();
    }

    /// <summary>
    /// Whether the thread still waits for the input method's last answer. If the method ends before it answers, the thread waits for good, and only a new
    /// keyboard reaches the next method. This one is then simply left: nothing can end its thread or close its connection.
    /// </summary>
    public bool Hangs() => !isIdle_.Wait(patience_);

    public void Focus(nint window) => Do(() => SetFocus(window));

    public void LoseFocus() => Do(() =>
    {
        // The releases go to another window.
        Array.Clear(isDown_);
        results_.Enqueue(input_.LoseFocus);
        if (context_ != 0) XUnsetICFocus(context_);
    });

    /// <summary>Offers a key to the input method. What it leaves is fed now, or by a later poll.</summary>
    public void Offer(XEvent key) => Do(() => Filter(key));

    /// <summary>Feeds what the method has sent since the last poll.</summary>
    public void Poll()
    {
        unanswered_ = 0;
        var connection = new Connection { File = XConnectionNumber(display_), Events = Connection.Readable };
        if (isIdle_.IsSet && poll(&connection, 1, 0) > 0) Do(static () => { });
        Feed();
    }

    /// <summary>Waits for the result, so that keys stay in order with clicks, unless the method hangs.</summary>
    void Do(Action work)
    {
        bool isLate = !isIdle_.IsSet;
        isIdle_.Reset();
        work_.Add(work);
        if (!isLate) isIdle_.Wait(patience_);
        Feed();
    }

    void Feed()
    {
        while (results_.TryDequeue(out var feed)) feed();
    }

    void Run()
    {
        foreach (var work in work_.GetConsumingEnumerable())
        {
            work();
            Read();
            if (work_.Count == 0) isIdle_.Set();
        }
        // The input method stays open, because closing it waits for an answer.
        _ = XCloseDisplay(display_);
    }

    void SetFocus(nint window)
    {
        if (context_ == 0 || isAlone_) Connect(window);
        if (context_ != 0) XSetICFocus(context_);
    }

    void Connect(nint window)
    {
        // Without a locale, or with one that the system lacks, the text of a Chinese method would be lost.
        if (Marshal.PtrToStringAnsi(setlocale(CharacterTypes, null)) is "C" || XSupportsLocale() == 0) setlocale(CharacterTypes, "C.UTF-8");
        // Otherwise there would be no method at all, not even for accents.
        if (XSupportsLocale() == 0) setlocale(CharacterTypes, "C");
        isAlone_ = !Open(window, "");
        if (isAlone_) Open(window, "@im=none");
    }

    bool Open(nint window, string modifiers)
    {
        if (method_ != 0) _ = XCloseIM(method_);
        context_ = 0;
        XSetLocaleModifiers(modifiers);
        method_ = XOpenIM(display_, 0, 0, 0);
        if (method_ == 0) return false;
        var callback = new Callback { Function = Marshal.GetFunctionPointerForDelegate(ended_) };
        XSetIMValues(method_, "destroyCallback", &callback, 0);
        context_ = XCreateIC(method_, "inputStyle", NothingToShow, "clientWindow", window, "focusWindow", window, 0);
        return context_ != 0;
    }

    void Filter(XEvent key)
    {
        if (context_ == 0) SetFocus(key.Window);
        key.Display = display_;
        bool isPress = key.Type is XEvent.KeyPress;
        if (isPress && !isDown_[key.Code]) pressedAt_[key.Code] = key.Time;
        isDown_[key.Code] = isPress;
        // The method may keep a release for itself, and the key must not stay held.
        if (!isPress && ToKey(key) is not Key.None and var released) results_.Enqueue(() => input_.Release(released));
        _ = XPutBackEvent(display_, &key);
        Read();
        // A long frame leaves many keys, and the protocol loses messages when more than 20 are on their way. Keys that the method uses get no answer.
        for (int wait = 0; unanswered_ >= 8 && wait < 20; wait++)
        {
            Thread.Sleep(1);
            Read();
        }
    }

    void Read()
    {
        while (XPending(display_) > 0)
        {
            XEvent e;
            _ = XNextEvent(display_, &e);
            bool isKey = e.Type is XEvent.KeyPress or XEvent.KeyRelease;
            if (XFilterEvent(&e, 0) != 0)
            {
                if (isKey) unanswered_++;
                continue;
            }
            if (isKey) unanswered_ = 0;
            if (e.Type is XEvent.KeyPress) Press(e);
            else if (e.Type is XEvent.MappingNotify) _ = XRefreshKeyboardMapping(&e);
        }
    }

    void Press(XEvent e)
    {
        // A finished word or an accented letter comes without a key.
        if (e.Code == 0)
        {
            Type(e);
            return;
        }
        bool isDown = isDown_[e.Code];
        // A repetition can come back after the key's release, and would count as a new press.
        if (!isDown && e.Time > pressedAt_[e.Code]) return;
        if (!IsKeypadDigit(e) && ToKey(e) is not Key.None and var key)
        {
            results_.Enqueue(() =>
            {
                input_.Modifiers = ToModifiers(e.State);
                input_.Press(key);
                if (!isDown) input_.Release(key);
            });
        }
        if ((e.State & (Control | Alt)) == 0) Type(e);
    }

    void Type(XEvent e)
    {
        byte[] buffer = new byte[64];
        int length = LookUp(e, buffer);
        if (length > buffer.Length) length = LookUp(e, buffer = new byte[length]);
        string text = string.Concat(Encoding.UTF8.GetString(buffer, 0, length).Where(c => !char.IsControl(c)));
        if (text != "") results_.Enqueue(() => input_.Type(text));
    }

    /// <summary>Returns the text's length, also if that exceeds the buffer.</summary>
    int LookUp(XEvent e, byte[] buffer)
    {
        if (context_ == 0) return 0;
        fixed (byte* start = buffer) return Xutf8LookupString(context_, &e, start, buffer.Length, out _, out _);
    }

    public static KeyModifiers ToModifiers(uint state) =>
        ((state & Shift) != 0 ? KeyModifiers.Shift : 0) | ((state & Control) != 0 ? KeyModifiers.Control : 0) |
        ((state & Alt) != 0 ? KeyModifiers.Alt : 0) | ((state & Super) != 0 ? KeyModifiers.Command : 0);

    /// <summary>Letters are those of the player's keyboard layout, wherever their keys are.</summary>
    static Key ToKey(XEvent e)
    {
        nint symbol = ToSymbol(e, Layout);
        string name = Marshal.PtrToStringAnsi(XKeysymToString(symbol)) ?? "";
        if (name.StartsWith("KP_", StringComparison.Ordinal)) name = name[3..];
        return name switch
        {
            "Return" or "Enter" => Key.Enter,
            "Prior" => Key.PageUp,
            "Next" => Key.PageDown,
            "Shift_L" or "Shift_R" => Key.Shift,
            "Control_L" or "Control_R" => Key.Control,
            "Alt_L" or "Alt_R" => Key.Alt,
            "Super_L" or "Super_R" => Key.Command,
            [>= '0' and <= '9'] => Key.D0 + (name[0] - '0'),
            _ when Enum.TryParse<Key>(name, ignoreCase: true, out var key) => key,
            // A Russian layout has no Latin letters: shortcuts are where a US keyboard has them.
            _ when symbol > 0xFF && Places.ElementAtOrDefault((int)e.Code - 24) is >= 'A' and var letter => Key.A + (letter - 'A'),
            _ => Key.None,
        };
    }

    /// <summary>Num Lock turns the keypad's Home into a 7, unless Shift is held. On some keyboards, Shift alone does so, too.</summary>
    static bool IsKeypadDigit(XEvent e) => ToSymbol(e, Layout) is >= KeypadHome and <= KeypadDelete and var plain && ToSymbol(e, uint.MaxValue) != plain;

    /// <param name="modifiers">Those that count.</param>
    static nint ToSymbol(XEvent e, uint modifiers)
    {
        e.State &= modifiers;
        _ = XLookupString(&e, null, 0, out nint symbol, 0);
        return symbol;
    }

    public void Dispose()
    {
        work_.CompleteAdding();
        if (thread_.Join(TimeSpan.FromSeconds(1))) XSetErrorHandler(otherErrors_);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(nint handler);

    [DllImport("libX11.so.6")]
    static extern int XConnectionNumber(nint display);

    [DllImport("libc")]
    static extern int poll(Connection* connections, nuint count, int timeout);

    [DllImport("libc")]
    static extern nint setlocale(int category, [MarshalAs(UnmanagedType.LPStr)] string? locale);

    [DllImport("libX11.so.6")]
    static extern int XSupportsLocale();

    [DllImport("libX11.so.6")]
    static extern nint XSetLocaleModifiers([MarshalAs(UnmanagedType.LPStr)] string modifiers);

    [DllImport("libX11.so.6")]
    static extern nint XOpenIM(nint display, nint resources, nint name, nint className);

    [DllImport("libX11.so.6")]
    static extern int XCloseIM(nint method);

    [DllImport("libX11.so.6")]
    static extern nint XSetIMValues(nint method, [MarshalAs(UnmanagedType.LPStr)] string name, Callback* value, nint end);

    [DllImport("libX11.so.6")]
    static extern nint XCreateIC(
        nint method, [MarshalAs(UnmanagedType.LPStr)] string name1, nint value1, [MarshalAs(UnmanagedType.LPStr)] string name2, nint value2,
        [MarshalAs(UnmanagedType.LPStr)] string name3, nint value3, nint end);

    [DllImport("libX11.so.6")]
    static extern void XSetICFocus(nint context);

    [DllImport("libX11.so.6")]
    static extern void XUnsetICFocus(nint context);

    [DllImport("libX11.so.6")]
    static extern int XPending(nint display);

    [DllImport("libX11.so.6")]
    static extern int XNextEvent(nint display, XEvent* e);

    [DllImport("libX11.so.6")]
    static extern int XPutBackEvent(nint display, XEvent* e);

    [DllImport("libX11.so.6")]
    static extern int XFilterEvent(XEvent* e, nint window);

    [DllImport("libX11.so.6")]
    static extern int XRefreshKeyboardMapping(XEvent* e);

    [DllImport("libX11.so.6")]
    static extern int Xutf8LookupString(nint context, XEvent* e, byte* text, int size, out nint symbol, out int status);

    [DllImport("libX11.so.6")]
    static extern int XLookupString(XEvent* e, byte* text, int size, out nint symbol, nint composing);

    [DllImport("libX11.so.6")]
    static extern nint XKeysymToString(nint symbol);
}
