using System.Text;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Turns what the window has noticed since the last frame into the world's input.</summary>
sealed class WindowInput(Input input)
{
    static readonly Dictionary<KeyboardKey, Key> keys_ = Pairs().ToDictionary();
    static readonly (MouseButton From, PointerButton To)[] buttons_ =
        [(MouseButton.Left, PointerButton.Left), (MouseButton.Right, PointerButton.Right), (MouseButton.Middle, PointerButton.Middle)];

    Vector2 position_ = new(-1);
    bool hasFocus_ = true;

    public void Feed()
    {
        bool hasFocus = Raylib.IsWindowFocused();
        if (hasFocus_ && !hasFocus) input.LoseFocus();
        if (!hasFocus_ && hasFocus) input.GainFocus();
        hasFocus_ = hasFocus;

        var mouse = Raylib.GetMousePosition();
        var scale = new Vector2((float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth(), (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight());
        var position = new Vector2(mouse.X, Raylib.GetScreenHeight() - mouse.Y) * scale;
        if (position != position_) input.Move(position_ = position);
        foreach (var (from, to) in buttons_)
        {
            if (Raylib.IsMouseButtonPressed(from)) input.Down(position, to);
            if (Raylib.IsMouseButtonReleased(from)) input.Up(position, to);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) input.Wheel(position, wheel);

        for (var key = (KeyboardKey)Raylib.GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)Raylib.GetKeyPressed())
        {
            if (!keys_.TryGetValue(key, out var to)) continue;
            input.Press(to);
            if (!Raylib.IsKeyDown(key)) input.Release(to);
        }
        foreach (var (from, to) in keys_)
        {
            if (Raylib.IsKeyPressedRepeat(from)) input.Press(to);
            if (Raylib.IsKeyReleased(from)) input.Release(to);
        }
        Type();
    }

    /// <summary>Characters come one by one, those of an input method too.</summary>
    void Type()
    {
        StringBuilder? typed = null;
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed())
            if (Rune.IsValid(c)) (typed ??= new()).Append(new Rune(c).ToString());
        if (typed is { }) input.Type(typed.ToString());
    }

    static IEnumerable<(KeyboardKey, Key)> Pairs()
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
