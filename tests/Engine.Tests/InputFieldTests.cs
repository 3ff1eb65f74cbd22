/*
 * Drives an InputField through simulated keys, text, clicks and IME composition, and checks its
 * value, caret, selection and events. The constructor builds a field with a label and a hint and
 * logs Change and EndEdit to log_; xUnit makes a new instance per test case, so each starts with
 * an empty field and log. Input is only queued until Step runs a frame, which Type and Press do
 * themselves.
 */
namespace Banners.Engine.Tests;

public class InputFieldTests : UiWorld
{
    readonly InputField field_;
    readonly List<string> log_ = [];

    public InputFieldTests()
    {
        field_ = Make<Image>(0, 0, 200, 30).Object.Add<InputField>();
        field_.Label = Make<Text>(0, 0, 200, 30, field_.Object);
        field_.Hint = Make<Text>(0, 0, 200, 30, field_.Object).Object;
        field_.Change.Add(s => log_.Add(s));
        field_.EndEdit.Add(s => log_.Add($"end {s}"));
        Step();
    }

    void Type(string text)
    {
        World.Input.Type(text);
        Step();
    }

    /// <summary>
    /// Presses in the given order and releases in reverse, so in Control+A the modifier is down for
    /// the whole time that A is. It all happens within one frame.
    /// </summary>
    void Press(params Key[] keys)
    {
        foreach (var key in keys) World.Input.Press(key);
        foreach (var key in keys.Reverse()) World.Input.Release(key);
        Step();
    }

    [Fact]
    public void Typed_text_goes_to_the_focused_field_until_the_focus_moves()
    {
        Type("lost");
        Click(10, 10);
        Assert.True(field_.HasFocus && World.Input.ImePosition is not null);
        Type("赵😀云");
        Assert.False(field_.Hint!.IsActive);
        Press(Key.Left);
        // The caret stands before the last character, so this removes the emoji, which is two
        // chars in a string but must go as one.
        Press(Key.Backspace);
        Type("子");
        Click(900, 500);
        Type("lost");
        Assert.Equal(["赵😀云", "赵云", "赵子云", "end 赵子云"], log_);
        Assert.Null(World.Input.ImePosition);

        field_.Value = "x";
        // Setting the same value again reports nothing, so the log grows from four entries to
        // five, not six.
        field_.Value = "x";
        Assert.Equal("x", log_[^1]);
        Assert.Equal(5, log_.Count);
    }

    [Fact]
    public void The_caret_stays_in_place_when_a_filter_removes_what_was_typed()
    {
        // This handler sets the value from inside its own change event. If that moved the caret to
        // the end, the next text would land after 飞 instead of before it.
        field_.Change.Add(text => field_.Value = text.Replace("!", ""));
        Click(10, 10);
        Type("张飞");
        Press(Key.Left);
        Type("!");
        Type("益!!德");
        Assert.Equal("张益德飞", field_.Value);
    }

    [Fact]
    public void IME_composition_is_shown_but_not_yet_committed()
    {
        Click(10, 10);
        Type("关");
        World.Input.Compose("yu", 2);
        Step();
        Assert.Equal(("关", "关yu"), (field_.Value, field_.Label!.Value));
        // While a composition is open, Backspace must not touch the committed text.
        Press(Key.Backspace);
        Assert.Equal("关", field_.Value);
        World.Input.Compose("", 0);
        Type("羽");
        Assert.Equal(("关羽", "关羽"), (field_.Value, field_.Label.Value));
    }

    [Fact]
    public void A_selection_is_replaced_copied_and_limited()
    {
        field_.MaxLength = 4;
        field_.IsNumeric = true;
        Click(10, 10);
        // The letter and the line break are dropped first, then the limit of 4 keeps 1234.
        Type("1a2\n345678");
        Assert.Equal("1234", field_.Value);
        Press(Key.Control, Key.A);
        Press(Key.Control, Key.X);
        Assert.Equal(("", "1234"), (field_.Value, World.Desktop.Clipboard));
        Press(Key.Control, Key.V);
        Press(Key.Control, Key.A);
        // Everything is selected, yet neither a rejected letter nor an empty paste may delete the
        // selection.
        Type("a");
        // As with a picture in it.
        World.Desktop.Clipboard = "";
        Press(Key.Control, Key.V);
        Assert.Equal("1234", field_.Value);
        Press(Key.Home);
        Press(Key.Shift, Key.Right);
        // Only the 1 is selected. Three digits stay, so there is room for one 9 of the two.
        Type("99");
        Assert.Equal("9234", field_.Value);
        Press(Key.Enter);
        Assert.Equal("end 9234", log_[^1]);
        Assert.False(field_.HasFocus);

        // A tap on a number selects it all, the next one places the caret.
        Click(10, 10);
        Type("58");
        Click(10, 10);
        Type("1");
        Assert.Equal(3, field_.Value.Length);
    }

    [Fact]
    public void Modifiers_count_for_the_keys_and_clicks_of_their_own_moment_only()
    {
        field_.Value = "old";
        field_.Focus();
        World.Input.Press(Key.Control);
        World.Input.Press(Key.A);
        World.Input.Release(Key.Control);
        // Control is up again, so this A selects nothing. Were it still counted, the second typed
        // letter would replace the first and leave a single a.
        World.Input.Press(Key.A);
        World.Input.Type("a");
        World.Input.Press(Key.A);
        World.Input.Type("a");
        Step();
        Assert.Equal("aa", field_.Value);

        World.Input.Press(Key.Shift);
        World.Input.Release(Key.Shift);
        World.Input.Down(new(1, 15));
        World.Input.Up(new(1, 15));
        // Had the released Shift counted, the click would have selected the text back to its start
        // and b would have replaced it.
        World.Input.Type("b");
        Step();
        Assert.Equal("baa", field_.Value);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Escape_only_leaves_the_field_however_long_it_is_held(int repeats)
    {
        Click(10, 10);
        Assert.False(IsReported());
        Assert.False(field_.HasFocus);
        Assert.True(IsReported());

        // Holds Escape over the given number of repeated presses, releases it, and tells whether
        // any of those frames showed the release to the rest of the program. The field keeps the
        // first one to itself.
        bool IsReported()
        {
            bool isReported = false;
            World.Input.Press(Key.Escape);
            for (int i = 0; i < repeats; i++)
            {
                Step();
                isReported |= World.Input.IsReleased(Key.Escape);
                World.Input.Press(Key.Escape);
            }
            World.Input.Release(Key.Escape);
            Step();
            return isReported || World.Input.IsReleased(Key.Escape);
        }
    }
}
