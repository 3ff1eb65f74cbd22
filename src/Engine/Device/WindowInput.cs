using System.Text;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Polls the window's mouse and keyboard and feeds the world's input.</summary>
sealed class WindowInput(Input input) : IDisposable
{
    static readonly Dictionary<KeyboardKey, Key> keys_ = KeyMap().ToDictionary();
    static readonly (MouseButton From, PointerButton To)[] buttons_ =
        [(MouseButton.Left, PointerButton.Left), (MouseButton.Right, PointerButton.Right), (MouseButton.Middle, PointerButton.Middle)];

    readonly X11Buttons? x11_ = X11Buttons.Attach();
    readonly List<KeyboardKey> pressed_ = [];
    readonly Queue<string> typed_ = [];
    Vector2 position_ = new(-1);
    bool hasFocus_ = true, isMinimized_;

    public void Feed()
    {
        bool hasFocus = Raylib.IsWindowFocused();
        if (hasFocus_ && !hasFocus) input.LoseFocus();
        hasFocus_ = hasFocus;

        bool isMinimized = Raylib.IsWindowMinimized();
        if (!isMinimized_ && isMinimized) input.Minimize();
        isMinimized_ = isMinimized;

        var position = ToPixels(Raylib.GetMousePosition());
        FeedButtons(position);
        MoveTo(position);
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) input.Wheel(position, wheel);

        // A key that repeats was pressed before those that follow.
        foreach (var (from, to) in keys_)
            if (Raylib.IsKeyPressedRepeat(from)) input.Press(to);
        FeedKeys();
        foreach (var (from, to) in keys_)
            if (Raylib.IsKeyReleased(from)) input.Release(to);
    }

    static Vector2 ToPixels(Vector2 mouse)
    {
        var scale = new Vector2((float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth(), (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight());
        return new Vector2(mouse.X, Raylib.GetScreenHeight() - mouse.Y) * scale;
    }

    void MoveTo(Vector2 position)
    {
        if (position != position_) input.Move(position);
        position_ = position;
    }

    /// <summary>Without X11 there is only the buttons' state at each poll.</summary>
    void FeedButtons(Vector2 position)
    {
        if (x11_ is not null)
        {
            while (x11_.Changes.TryDequeue(out var change)) FeedButton(change.Button, change.IsDown, ToPixels(change.Position));
            return;
        }
        foreach (var (from, to) in buttons_)
        {
            if (Raylib.IsMouseButtonPressed(from)) FeedButton(to, isDown: true, position);
            if (Raylib.IsMouseButtonReleased(from)) FeedButton(to, isDown: false, position);
        }
    }

    void FeedButton(PointerButton button, bool isDown, Vector2 position)
    {
        MoveTo(position);
        if (isDown) input.Down(position, button);
        else input.Up(position, button);
    }

    public void Dispose() => x11_?.Dispose();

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
            Press(pressed_[i]);
            if (!Types(pressed_[i])) continue;
            // Keys that have typed nothing are shortcuts: they follow Control, or come first if it was held down before.
            if (i > control && silent > 0) silent--;
            else if (typed_.TryDequeue(out string? text)) input.Type(text);
        }
        pressed_.Clear();
    }

    void Press(KeyboardKey key)
    {
        if (!keys_.TryGetValue(key, out var to)) return;
        input.Press(to);
        if (!Raylib.IsKeyDown(key)) input.Release(to);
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
