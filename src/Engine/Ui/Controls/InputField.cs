namespace Banners.Engine;

/// <summary>A text input with IME support: the composition is shown underlined at the caret until it is committed.</summary>
public partial class InputField : Control, IPointerClick, IDrag, IKeyboardFocus
{
    [Template] string value_ = "";
    string composition_ = "";
    int caret_, anchor_;

    /// <summary>Reports every change, by the player or by code.</summary>
    public Signal<string> Change { get; } = new();

    /// <summary>The player has left the field or pressed Enter.</summary>
    public Signal<string> EndEdit { get; } = new();

    /// <summary>The player has pressed Enter.</summary>
    public Signal<string> Submit { get; } = new();

    /// <summary>The field keeps the focus after Enter, for the next message.</summary>
    public bool KeepsFocus { get; set; }

    /// <summary>Shows what is typed; must not be the field's own graphic.</summary>
    public Text? Label { get; set; }

    /// <summary>Placeholder shown while the field is empty.</summary>
    public SceneObject? Hint { get; set; }

    /// <summary>The maximum number of characters; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Takes digits only. A tap selects the whole number, because a new one is usually typed instead.</summary>
    public bool IsNumeric { get; set; }

    /// <summary>Multiline: Enter inserts a line break instead of submitting.</summary>
    public bool IsMultiline { get; set; }

    /// <summary>The text; a different one than before is reported.</summary>
    public string Value
    {
        get => value_;
        set
        {
            value = Fit(value ?? "", 0);
            if (value_ == value) return;
            // A filter removes what has just been typed before the caret, but nothing behind it.
            string behind = value_[caret_..];
            caret_ = anchor_ = value.EndsWith(behind, StringComparison.Ordinal) ? value.Length - behind.Length : Math.Min(caret_, value.Length);
            value_ = value;
            Show();
            Change.Raise(value);
        }
    }

    public bool HasFocus => ReferenceEquals(World.Pointers.Focus, this);

    /// <summary>Gives this field the keyboard focus, with the caret at the end.</summary>
    public void Focus()
    {
        if (HasFocus || !IsUsable) return;
        caret_ = anchor_ = value_.Length;
        World.Pointers.Focus = this;
        Show();
    }

    void IKeyboardFocus.LoseFocus()
    {
        World.Input.ImePosition = null;
        composition_ = "";
        anchor_ = caret_;
        Show();
        EndEdit.Raise(value_);
    }

    /// <summary>The part of a text that can be inserted when that many existing characters stay.</summary>
    string Fit(string text, int staying)
    {
        if (!IsMultiline) text = text.ReplaceLineEndings(" ");
        if (IsNumeric) text = string.Concat(text.Where(char.IsAsciiDigit));
        if (MaxLength <= 0 || staying + text.Length <= MaxLength) return text;
        int room = Math.Max(0, MaxLength - staying);
        return text[..(room > 0 && char.IsHighSurrogate(text[room - 1]) ? room - 1 : room)];
    }

    void Insert(string text)
    {
        var (from, to) = Selection;
        text = Fit(text, value_.Length - (to - from));
        // A letter in a number, or a picture in the clipboard, leaves the selection as it is.
        if (text == "") Show();
        else Replace(from, to, text);
    }

    (int From, int To) Selection => (Math.Min(caret_, anchor_), Math.Max(caret_, anchor_));

    void Replace(int from, int to, string text)
    {
        string before = value_;
        value_ = string.Concat(value_.AsSpan(0, from), text, value_.AsSpan(to));
        caret_ = anchor_ = from + text.Length;
        Show();
        if (value_ != before) Change.Raise(value_);
    }

    void IKeyboardFocus.OnKeyboard(in InputEvent e)
    {
        if (!IsUsable) return;
        switch (e.Kind)
        {
            case InputKind.Text:
                composition_ = "";
                Insert(e.Text);
                break;
            case InputKind.Composition:
                composition_ = e.Text;
                Show();
                break;
            case InputKind.KeyDown when composition_ == "": OnKey(e.Key, e.Modifiers); break;
        }
    }

    void OnKey(Key key, KeyModifiers modifiers)
    {
        var (from, to) = Selection;
        bool isSelecting = modifiers.HasFlag(KeyModifiers.Shift), isCommand = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        switch (key)
        {
            case Key.Backspace: Replace(from == to ? PreviousIndex(from) : from, to, ""); break;
            case Key.Delete: Replace(from, from == to ? NextIndex(to) : to, ""); break;
            case Key.Left: MoveCaret(from == to || isSelecting ? PreviousIndex(caret_) : from, isSelecting); break;
            case Key.Right: MoveCaret(from == to || isSelecting ? NextIndex(caret_) : to, isSelecting); break;
            case Key.Home: MoveCaret(0, isSelecting); break;
            case Key.End: MoveCaret(value_.Length, isSelecting); break;
            case Key.Enter when IsMultiline: Insert("\n"); break;
            case Key.Enter:
                if (!KeepsFocus) World.Pointers.Focus = null;
                Submit.Raise(value_);
                break;
            case Key.Escape:
                World.Pointers.Focus = null;
                World.Input.Consume(Key.Escape);
                break;
            case Key.A when isCommand: SelectAll(); break;
            case Key.C when isCommand && from < to: World.Desktop.Clipboard = value_[from..to]; break;
            case Key.X when isCommand && from < to:
                World.Desktop.Clipboard = value_[from..to];
                Replace(from, to, "");
                break;
            case Key.V when isCommand: Insert(World.Desktop.Clipboard); break;
        }
    }

    int PreviousIndex(int at) => at <= 1 ? 0 : at - (char.IsLowSurrogate(value_[at - 1]) ? 2 : 1);

    int NextIndex(int at) => at >= value_.Length ? value_.Length : at + (char.IsHighSurrogate(value_[at]) && at + 1 < value_.Length ? 2 : 1);

    void SelectAll()
    {
        anchor_ = 0;
        caret_ = value_.Length;
        Show();
    }

    void MoveCaret(int to, bool isSelecting)
    {
        caret_ = to;
        if (!isSelecting) anchor_ = to;
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsUsable) return;
        bool isEntered = !HasFocus;
        Focus();
        if (isEntered && IsNumeric) SelectAll();
        else MoveCaret(IndexAt(e), e.Modifiers.HasFlag(KeyModifiers.Shift));
    }

    void IPointerClick.OnPointerClick(PointerEvent e) { }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!HasFocus) return;
        caret_ = IndexAt(e);
        Show();
    }

    int IndexAt(PointerEvent e)
    {
        if (Label is not { } label) return value_.Length;
        var local = label.Object.ToLocal(new(e.Position, 0));
        return Math.Min(label.IndexAt(new(local.X, local.Y)), value_.Length);
    }
}
