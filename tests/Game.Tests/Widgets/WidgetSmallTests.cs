/*
 * Tests the smaller widgets: number picker, name input, combo box, rolling digits, line layout and
 * a list with rows of different heights. They are created from templates or built from scene
 * objects, then driven by direct events, a robot or property changes. Effects that take time, such
 * as holding a button or rolling a digit, are checked after running the game for a chosen span.
 */
namespace Banners;

public class WidgetSmallTests
{
    [Fact]
    public void A_number_is_picked_by_taps_by_holding_and_by_typing()
    {
        using var game = new WidgetGame();
        var picker = game.New<UIComNumChg>("NumberPicker");
        int changes = 0;
        picker.Initialize(1, 0, 50, 1);
        picker.OnNumChange = () => changes++;
        void Tap(Button? b) => b!.Click.Raise();

        // Four taps give four reports, although only two of them move the number: from 1 to 0 and
        // from 0 to 50.
        Tap(picker.BtnSubtract);
        Tap(picker.BtnSubtract);
        Assert.Equal(0u, picker.CurNum);
        Tap(picker.BtnMax);
        Tap(picker.BtnAdd);
        Assert.Equal((50u, 4), (picker.CurNum, changes));
        picker.NumInput!.Input.Value = "12";
        Assert.Equal((12u, 5), (picker.CurNum, changes));
        // While the player types, the number is limited to 50 but the text stays as typed; only
        // the end of editing rewrites it.
        picker.NumInput.Input.Value = "999";
        Assert.Equal(("999", 50u), (picker.NumInput.Input.Value, picker.CurNum));
        picker.NumInput.Input.EndEdit.Raise("999");
        Assert.Equal(("50", 50u), (picker.NumInput.Input.Value, picker.CurNum));

        // Holding starts to repeat after a delay: the number is still 1 after 0.6 seconds, and has
        // risen by at least four after one second.
        picker.CurNum = 1;
        picker.BtnAdd.Object.Send<IPointerDown>(new(), (h, e) => h.OnPointerDown(e));
        game.Run(0.6);
        Assert.Equal(1u, picker.CurNum);
        game.Run(0.4);
        picker.BtnAdd.Object.Send<IPointerUp>(new(), (h, e) => h.OnPointerUp(e));
        uint held = picker.CurNum;
        Assert.InRange(held, 5u, 12u);
        game.Run(0.3);
        Assert.Equal(held, picker.CurNum);

        // The start value is set before the counter is cleared, so only the steps to 49 and 50
        // count. Holding on at the limit reports nothing more.
        picker.CurNum = 48;
        changes = 0;
        picker.BtnAdd.Object.Send<IPointerDown>(new(), (h, e) => h.OnPointerDown(e));
        game.Run(2);
        picker.BtnAdd.Object.Send<IPointerUp>(new(), (h, e) => h.OnPointerUp(e));
        Assert.Equal((50u, 2), (picker.CurNum, changes));

        // Nothing can be afforded.
        picker.Initialize(1, 1, 0, 1);
        Tap(picker.BtnAdd);
        Assert.Equal((1u, "1"), (picker.CurNum, picker.NumInput.Input.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_held_number_stays_when_the_button_is_released_or_left(bool isReleased)
    {
        using var game = new WidgetGame();
        var picker = game.New<UIComNumChg>("NumberPicker");
        // A limit of 500 is far beyond what one second of holding reaches, so only the release or
        // the pointer leaving can end the count.
        picker.Initialize(1, 0, 500, 1);
        var robot = Robot.For(game.World);
        game.Run(0.1);
        var button = robot.PointOn(picker.BtnAdd.Object)!.Value;
        robot.Press(button);
        robot.Wait(1);
        uint held = picker.CurNum;
        Assert.InRange(held, 5u, 15u);
        if (isReleased) robot.Release();
        else robot.MoveTo(button + new Vector2(0, 100));
        game.Run();
        Assert.Equal(held, picker.CurNum);
    }

    /// <summary>
    /// Strict checking also drops spaces and underscores, which the loose check keeps. The middle
    /// dot in the last name survives because the test exempts it.
    /// </summary>
    [Theory]
    [InlineData("a b_1王!", true, "ab1王")]
    [InlineData("a b_1王…", false, "a b_1王")]
    [InlineData("诸葛·亮", true, "诸葛·亮")]
    public void Invalid_characters_are_removed_from_names(string typed, bool isStrict, string kept)
    {
        using var game = new WidgetGame();
        var field = game.New<InputField>("TextField");
        var input = field.Object.Add<UIInput>(i => i.Examine = isStrict);
        input.AddNotFilterChar('·');
        input.text = typed;
        Assert.Equal((kept, false), (input.text, input.isBeyond));
    }

    [Fact]
    public void A_name_that_is_too_long_shows_a_warning_until_it_is_shortened()
    {
        using var game = new WidgetGame();
        int max = TableUtil.GetGlobalVarInt(E_g_global_var.playername_char_limit);
        var field = game.New<InputField>("TextField");
        var confirm = game.New<Button>("RedButton");
        var input = field.Object.Add<UIInput>(i => (i.maxvalue_, i.btnConfirm) = (E_g_global_var.playername_char_limit, confirm));
        // A 王 counts as two towards the limit. With a limit of 12, for example, six fit and seven
        // count as 14, which blocks the confirm button. Going back to the first length must enable
        // it again.
        foreach (int length in (int[])[max / 2, max / 2 + 1, max / 2])
        {
            input.text = new string('王', length);
            Assert.Equal((length * 2 > max, length * 2 <= max), (input.isBeyond, confirm.IsInteractable));
        }
    }

    [Fact]
    public void A_choice_is_reported_when_the_player_makes_it()
    {
        using var game = new WidgetGame();
        var box = game.New<UIComboBox>("ComboBox");
        var chosen = new List<object?>();
        // The 1 is a position, not a value: it preselects the second item, whose state is 2.
        // Applying that selection must not call the callback.
        box.Initialize(chosen.Add, 1);
        foreach (int i in (int[])[1, 2, 3]) box.AddItem("ui_comfilter_all", i);
        box.ApplayState();
        Assert.Equal((2, 0), (box.SelectItemState, chosen.Count));
        box.ShowOrHide();
        box.Container.Children[2].Get<UIComboBoxCell>()!.OnClick();
        Assert.Equal([3], chosen);
        Assert.False(box.ItemsArea.Object.IsActive);

        box.ClearItems();
        box.AddItem("ui_comfilter_all", 9);
        box.ApplayState();
        // Cells may stay behind inactive after clearing, so only the active ones are counted.
        Assert.Equal(1, box.Container.Children.Count(c => c.IsActive));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Digits_roll_one_by_one_and_a_countdown_turns_red()
    {
        using var game = new WidgetGame();
        var number = game.New<UIRollNum>("RollNumber");
        number.rollType = E_RollNumType.Countdown;
        number.InitSettings(2, [10, 10], false, true, false, 0);
        number.SetNum(62, isTween: true);
        // The digits are stored with the units first, hence the reversal. A strip's offset divided
        // by the digit height gives the position of the text in view, and hidden leading digits
        // are skipped.
        string Shown() => string.Concat(number.numbers.Reverse().Where(d => d.Object.IsActive)
            .Select(d => d.strip.Object.GetAllInChildren<Text>()[(int)MathF.Round(d.strip.AnchoredPosition.Y / d.Rect.Height)].Value));
        Color Ink() => number.numbers[0].strip.Object.GetAllInChildren<Text>()[0].Color;
        Assert.Equal("62", Shown());
        // The roll begins at 62 with black digits and must have the countdown colour by the time
        // it rests at 58.
        number.SetNum(58, isTween: true);
        game.Run(0.16);
        Assert.Equal(Color.Black, Ink());
        game.Run(1);
        Assert.Equal(("58", number.m_CountdownFontColor), (Shown(), Ink()));
        number.SetNum(9);
        Assert.Equal("9", Shown());
        number.rollType = E_RollNumType.Roll;
        // The second target arrives while the first roll is pending. The number must still pass
        // through the values in between, so a quarter of a second later it is near 11, not 14.
        number.SetNum(11, isTween: true);
        number.SetNum(14, isTween: true);
        game.Run(0.25);
        Assert.InRange(int.Parse(Shown()), 10, 12);
        game.Run(2);
        Assert.Equal("14", Shown());

        // The seconds of a timer in its last minute.
        number.InitSettings(2, [10, 6], true, false, isCircle: true, 60);
        number.SetNum(0);
        number.rollType = E_RollNumType.Countdown;
        number.SetNum(59, isTween: true);
        game.Run(0.5);
        Assert.Equal(("59", number.m_CountdownFontColor), (Shown(), Ink()));
    }

    [Fact]
    public void A_line_layout_keeps_fixed_sizes_and_distributes_the_rest()
    {
        using var game = new WidgetGame();
        var line = new SceneObject("Line", game.Root);
        line.Rect!.Place(Align.TopLeft, 0, 0, 300, 50);
        line.Add<CoerceHorizontalLayoutGroup>(l => l.Spacing = 10);
        var items = Enumerable.Range(0, 3).Select(_ => new SceneObject("Item", line).Rect!).ToList();
        items[1].Object.Add<CoerceSizeLayoutElement>(e => e.CoerceWidth = 100);
        // Two gaps of 10 and the fixed 100 leave 180 of the 300, so the outer items get 90 apiece
        // and start at 0 and 210.
        line.Rect.LayoutNow();
        Assert.Equal([(0f, 90f), (100, 100), (210, 90)], items.Select(i => (i.AreaIn(line.Rect).X, i.Width)));
    }

    sealed class Message : DBCSRSCV;

    /// <summary>
    /// Supplies the list's rows. The list asks for an index, and the handler takes a view from the
    /// list, names it after the text so that the test can identify it, and sets a height of 20, 35
    /// or 50 according to the number modulo 3.
    /// </summary>
    sealed class Chat(DBCSRS list, Message template) : IDBCSRSHandler
    {
        public readonly List<int> Texts = [];

        public DBCSRSCV GetCellView(int index)
        {
            var view = list.GetCellView(template);
            view.Object.Name = Texts[index].ToString();
            view.Rect.Size = new(200, 20 + Texts[index] % 3 * 15);
            return view;
        }
    }

    [Fact]
    public void A_list_of_variable_height_rows_stays_correct_while_the_oldest_are_removed()
    {
        using var game = new WidgetGame();
        var scroll = game.New<ScrollView>("RecycleList");
        scroll.Rect.Place(Align.Center, 0, 0, 220, 200);
        var list = scroll.Object.Add<DBCSRS>(l => (l.TempContainer, l.Spacing) = (game.Root, 5));
        var chat = new Chat(list, new SceneObject("Message", game.Root, isActive: false).Add<Message>());
        list.Initialize(chat);
        for (int n = 0; n < 150; n++)
        {
            // The list looks rows up by index in Texts, so both must change together, with Texts
            // first. From the 101st message on, the oldest is removed before the new one is added,
            // which leaves 50 to 149.
            if (chat.Texts.Count == 100)
            {
                chat.Texts.RemoveAt(0);
                list.DelCell(0);
            }
            chat.Texts.Add(n);
            list.AddCell(chat.Texts.Count - 1);
        }
        game.Run();
        foreach (float position in (float[])[0, 0.4f, 1])
        {
            scroll.PositionY = position;
            game.Run(0.1);
            var rows = scroll.Content!.Object.Children.Select(c => (Text: int.Parse(c.Name), Area: c.Rect!.AreaIn(scroll.Rect))).OrderBy(r => r.Text).ToList();
            Assert.Equal(list.MaxShowCount, rows.Count);
            Assert.Equal(Enumerable.Range(rows[0].Text, rows.Count), rows.Select(r => r.Text));
            // They cover the window without gaps.
            Assert.True(rows[0].Area.Top >= scroll.Rect.Area.Top - 0.1f && rows[^1].Area.Y <= scroll.Rect.Area.Y + 0.1f);
            // Rows are sorted from oldest to newest, that is downwards, and the bottom of one must
            // lie the spacing of 5 above the top of the next, compared to two decimals.
            foreach (var (upper, lower) in rows.Zip(rows.Skip(1))) Assert.Equal(upper.Area.Y - 5, lower.Area.Top, 2);
        }
    }
}
