using System.Text;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Polls the window's mouse and keyboard and feeds the world's input.</summary>
sealed class WindowInput(Input input) : IDisposable
{
    static readonly Dictionary<KeyboardKey, Key> keys_ = KeyMap().ToDictionary();
    static readonly (MouseButton From, PointerButton To)[] buttons_ =
        [(MouseButton.Left, PointerButton.Left), (MouseButton.Right, PointerButton.Right), (MouseButton.Middle, PointerButton.Middle)];

    readonly X11Input? x11_ = X11Input.Attach();
    readonly List<KeyboardKey> pressed_ = [];
    readonly Queue<string> typed_ = [];
    X11Keyboard? keyboard_;
    Vector2 position_ = new(-1);
    bool hasFocus_ = true, isMinimized_;

    public void Feed()
    {
        if (x11_ is null) FeedState();
        else FeedEvents(x11_);
        MoveTo(ToPixels(Raylib.GetMousePosition()));

        bool isMinimized = Raylib.IsWindowMinimized();
        if (!isMinimized_ && isMinimized) input.Minimize();
        isMinimized_ = isMinimized;
    }

    void FeedEvents(X11Input x11)
    {
        keyboard_ ??= new(input);
        keyboard_.Poll();
        while (x11.Events.TryDequeue(out var e))
        {
            switch (e.Type)
            {
                // While a menu of the desktop has the keyboard, the window keeps its focus.
                case XEvent.FocusIn or XEvent.FocusOut when e.FocusMode is XEvent.Grab or XEvent.Ungrab: break;
                case XEvent.FocusIn:
                    if (keyboard_.Hangs()) keyboard_ = new(input);
                    keyboard_.Focus(e.Window);
                    break;
                case XEvent.FocusOut:
                    keyboard_.LoseFocus();
                    // It keeps the releases for itself. Later, they would cancel the click that brings the player back.
                    if (keyboard_.Hangs()) input.LoseFocus();
                    break;
                case XEvent.ButtonPress or XEvent.ButtonRelease: FeedButton(e); break;
                default: keyboard_.Offer(e); break;
            }
        }
    }

    void FeedButton(XEvent e)
    {
        var position = ToPixels(new(e.X, e.Y));
        bool isDown = e.Type is XEvent.ButtonPress;
        input.Modifiers = X11Keyboard.ToModifiers(e.State);
        MoveTo(position);
        switch (e.Code)
        {
            case 1: FeedButton(PointerButton.Left, isDown, position); break;
            case 2: FeedButton(PointerButton.Middle, isDown, position); break;
            case 3: FeedButton(PointerButton.Right, isDown, position); break;
            // The wheel is four more buttons.
            case 4 when isDown: input.Wheel(position, Vector2.UnitY); break;
            case 5 when isDown: input.Wheel(position, -Vector2.UnitY); break;
            case 6 when isDown: input.Wheel(position, -Vector2.UnitX); break;
            case 7 when isDown: input.Wheel(position, Vector2.UnitX); break;
        }
    }

    /// <summary>Without X11 there is only the state at each poll.</summary>
    void FeedState()
    {
        bool hasFocus = Raylib.IsWindowFocused();
        if (hasFocus_ && !hasFocus) input.LoseFocus();
        hasFocus_ = hasFocus;

        var position = ToPixels(Raylib.GetMousePosition());
        MoveTo(position);
        foreach (var (from, to) in buttons_)
        {
            if (Raylib.IsMouseButtonPressed(from)) FeedButton(to, isDown: true, position);
            if (Raylib.IsMouseButtonReleased(from)) FeedButton(to, isDown: false, position);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        // Raylib counts to the left.
        if (wheel != Vector2.Zero) input.Wheel(position, wheel with { X = -wheel.X });

        // A key that repeats was pressed before those that follow.
        foreach (var (from, to) in keys_)
            if (Raylib.IsKeyPressedRepeat(from)) input.Press(to);
        FeedKeys();
        foreach (var (from, to) in keys_)
            if (Raylib.IsKeyReleased(from)) input.Release(to);
    }

    Vector2 ToPixels(Vector2 mouse)
    {
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // A minimized window has no size on Windows.
        if (size.X <= 0 || size.Y <= 0) return position_;
        return new Vector2(mouse.X, size.Y - mouse.Y) * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / size;
    }

    void MoveTo(Vector2 position)
    {
        if (position != position_) input.Move(position);
        position_ = position;
    }

    void FeedButton(PointerButton button, bool isDown, Vector2 position)
    {
        if (isDown) input.Down(position, button);
        else input.Up(position, button);
    }

    public void Dispose()
    {
        x11_?.Dispose();
        keyboard_?.Dispose();
    }

    /// <summary>
    /// Raylib keeps keys and characters apart. A slow frame gets many of both, so their order is restored: Enter must not send a line without its last
    /// letters, nor Backspace delete the wrong one.
    /// </summary>
    void FeedKeys()
    {
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed()) pressed_.Add((KeyboardKey)key);
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed())
            if (Rune.IsValid(c)) typed_.Enqueue(new Rune(c).ToString());

        int silent = pressed_.Count(Types) - typed_.Count;
        // Characters that no key has typed come from an IME, or from a key that was held down before.
        for (; silent < 0; silent++) input.Type(typed_.Dequeue());
        int control = pressed_.FindIndex(key => keys_.GetValueOrDefault(key) is Key.Control or Key.Command);
        for (int i = 0; i < pressed_.Count; i++)
        {
            // Keys that have typed nothing are shortcuts: they follow Control, or come first if it was held down before.
            bool types = Types(pressed_[i]), isShortcut = types && i > control && silent-- > 0;
            Press(pressed_[i], types && !isShortcut && typed_.TryDequeue(out string? text) ? text : null);
        }
        // At the end, because the Control of a shortcut may be up by now.
        foreach (var key in pressed_)
            if (!Raylib.IsKeyDown(key) && keys_.TryGetValue(key, out var to)) input.Release(to);
        pressed_.Clear();
    }

    void Press(KeyboardKey key, string? text)
    {
        var modifiers = input.Modifiers;
        // A key that has typed something was pressed without them.
        if (text is { }) input.Modifiers &= ~(KeyModifiers.Control | KeyModifiers.Command);
        if (keys_.TryGetValue(key, out var to)) input.Press(to);
        if (text is null) return;
        input.Type(text);
        input.Modifiers = modifiers;
    }

    static bool Types(KeyboardKey key) =>
        key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    static IEnumerable<(KeyboardKey, Key)> KeyMap()
    {
        yield return (KeyboardKey.KpEnter, Key.Enter);
        foreach (var from in Enum.GetValues<KeyboardKey>().Distinct())
        {
            var to = from switch
            {
                KeyboardKey.LeftShift or KeyboardKey.RightShift => Key.Shift,
                KeyboardKey.LeftControl or KeyboardKey.RightControl => Key.Control,
                KeyboardKey.LeftAlt or KeyboardKey.RightAlt => Key.Alt,
                KeyboardKey.LeftSuper or KeyboardKey.RightSuper => Key.Command,
                >= KeyboardKey.Zero and <= KeyboardKey.Nine => Key.D0 + (from - KeyboardKey.Zero),
                _ => Enum.TryParse<Key>(from.ToString(), out var same) ? same : Key.None,
            };
            if (to is not Key.None) yield return (from, to);
        }
    }
}
