namespace Banners.Engine;

/// <summary>
/// Mouse and keyboard state. A window, a test or the robot feeds it at any time; everything since the last frame counts for this one. A press and its release
/// may fall into one frame: read <see cref="Events"/> for every step.
/// </summary>
public sealed class Input
{
    const int Buttons = 3;

    List<InputEvent> queued_ = [], events_ = [];
    readonly ButtonStates buttons_ = new(Buttons), keys_ = new((int)Key.F12 + 1);

    /// <summary>This frame's events in their order.</summary>
    public IReadOnlyList<InputEvent> Events => events_;

    /// <summary>The player has gone on after a click or the back key, which may open or close a window. What he did then is left for the next frame.</summary>
    internal bool HasMore { get; private set; }

    /// <summary>Where the pointer is, in pixels from the bottom left.</summary>
    public Vector2 Position { get; private set; }

    public bool IsHeld(PointerButton button = PointerButton.Left) => buttons_.IsHeld((int)button);
    public bool IsPressed(PointerButton button = PointerButton.Left) => buttons_.IsPressed((int)button);
    public bool IsReleased(PointerButton button = PointerButton.Left) => buttons_.IsReleased((int)button);

    public bool IsHeld(Key key) => keys_.IsHeld((int)key);
    public bool IsPressed(Key key) => keys_.IsPressed((int)key);
    public bool IsReleased(Key key) => keys_.IsReleased((int)key);

    /// <summary>A control has used this press: the key's release is no longer reported, however long it is held.</summary>
    public void Consume(Key key) => keys_.Consume((int)key);

    /// <summary>The caret's bottom in pixels while a field has the focus. The window doesn't use it: an IME places its candidates itself.</summary>
    public Vector2? ImePosition { get; set; }

    /// <summary>Held at the next event. Presses and releases of their keys change them; a source that knows them for each event sets them.</summary>
    public KeyModifiers Modifiers { get; set; }

    public void Move(Vector2 position) => Feed(new(InputKind.Move, position));
    public void Down(Vector2 position, PointerButton button = PointerButton.Left) => Feed(new(InputKind.Down, position, button, Modifiers: Modifiers));
    public void Up(Vector2 position, PointerButton button = PointerButton.Left) => Feed(new(InputKind.Up, position, button));
    public void Wheel(Vector2 position, Vector2 delta) => Feed(new(InputKind.Wheel, position, Delta: delta));

    /// <summary>A key that is held sends its press again and again, as the system repeats it.</summary>
    public void Press(Key key)
    {
        Modifiers |= Modifier(key);
        Feed(new(InputKind.KeyDown, Key: key, Modifiers: Modifiers));
    }

    public void Release(Key key)
    {
        Modifiers &= ~Modifier(key);
        Feed(new(InputKind.KeyUp, Key: key));
    }

    static KeyModifiers Modifier(Key key) => key switch
    {
        Key.Shift => KeyModifiers.Shift,
        Key.Control => KeyModifiers.Control,
        Key.Alt => KeyModifiers.Alt,
        Key.Command => KeyModifiers.Command,
        _ => KeyModifiers.None,
    };

    public void Type(string text) => Feed(new(InputKind.Text, Text: text));

    /// <summary>The IME composition text; empty when committed or cancelled.</summary>
    public void Compose(string text, int caret) => Feed(new(InputKind.Composition, Text: text, Caret: caret));

    /// <summary>The window lost focus: everything held counts as released.</summary>
    public void LoseFocus()
    {
        Modifiers = KeyModifiers.None;
        Feed(new(InputKind.FocusLost));
    }

    /// <summary>The window lost focus in this frame: a release may not be the player's, and must not act.</summary>
    public bool HasLostFocus => events_.Exists(e => e.Kind is InputKind.FocusLost);

    public void Minimize() => Feed(new(InputKind.Minimized));

    void Feed(InputEvent e) => queued_.Add(e);

    /// <summary>Turns the queued events into this frame's input, up to what follows a click or the back key.</summary>
    internal void BeginFrame()
    {
        (events_, queued_) = (queued_, events_);
        queued_.Clear();
        int acts = events_.FindIndex(e => e is { Kind: InputKind.Up } or { Kind: InputKind.KeyUp, Key: Key.Escape });
        int next = acts < 0 ? -1 : events_.FindIndex(acts, e => e.Kind is not (InputKind.Move or InputKind.Up or InputKind.KeyUp));
        HasMore = next >= 0;
        if (HasMore)
        {
            queued_.AddRange(events_[next..]);
            events_.RemoveRange(next, events_.Count - next);
        }
        buttons_.BeginFrame();
        keys_.BeginFrame();
        for (int i = 0; i < events_.Count; i++)
        {
            var e = events_[i];
            if (e.Kind is InputKind.Move or InputKind.Down or InputKind.Up or InputKind.Wheel) Position = e.Position;
            switch (e.Kind)
            {
                case InputKind.Down: buttons_.Press((int)e.Button); break;
                case InputKind.Up: buttons_.Release((int)e.Button); break;
                case InputKind.KeyDown: keys_.Press((int)e.Key); break;
                case InputKind.KeyUp: keys_.Release((int)e.Key); break;
                case InputKind.FocusLost: ReleaseAll(i); break;
            }
        }
    }

    /// <summary>Inserts the missing releases before the focus loss, so that handlers need no special case.</summary>
    void ReleaseAll(int at)
    {
        for (int b = Buttons - 1; b >= 0; b--)
            if (buttons_.IsHeld(b)) events_.Insert(at, new(InputKind.Up, Position, (PointerButton)b));
        for (int k = 0; k < keys_.Count; k++)
            if (keys_.IsHeld(k)) events_.Insert(at, new(InputKind.KeyUp, Key: (Key)k));
        buttons_.ReleaseAll();
        keys_.ReleaseAll();
    }

    sealed class ButtonStates(int count)
    {
        readonly bool[] held_ = new bool[count], pressed_ = new bool[count], released_ = new bool[count], consumed_ = new bool[count];

        public int Count => held_.Length;
        public bool IsHeld(int i) => held_[i];
        public bool IsPressed(int i) => pressed_[i];
        public bool IsReleased(int i) => released_[i];

        public void BeginFrame()
        {
            Array.Clear(pressed_);
            Array.Clear(released_);
        }

        public void Press(int i)
        {
            if (!held_[i]) pressed_[i] = true;
            held_[i] = true;
        }

        public void Release(int i)
        {
            if (held_[i] && !consumed_[i]) released_[i] = true;
            held_[i] = consumed_[i] = false;
        }

        public void Consume(int i)
        {
            pressed_[i] = released_[i] = false;
            consumed_[i] = held_[i];
        }

        public void ReleaseAll()
        {
            for (int i = 0; i < held_.Length; i++) Release(i);
        }
    }
}
