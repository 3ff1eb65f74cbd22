namespace Banners.Engine;

public enum PointerButton { Left, Right, Middle }

public enum InputKind { Move, Down, Up, Wheel, KeyDown, KeyUp, Text, Composition, FocusLost, Minimized }

/// <summary>
/// One input event. Positions are pixels from the bottom left; a wheel's <paramref name="Delta"/> is in notches, up and right positive. A composition is an
/// IME's uncommitted text, with its caret. The <paramref name="Modifiers"/> are those held at that moment, which may be over by the end of the frame.
/// </summary>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, PointerButton Button = default, Vector2 Delta = default,
    Key Key = default, string Text = "", int Caret = 0, KeyModifiers Modifiers = default);
