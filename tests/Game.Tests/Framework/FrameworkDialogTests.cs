/*
 * Checks message boxes, the developer's log offer, the waiting overlay and the loading screen in a
 * FrameworkWorld. Boxes are opened through UIDlgMgr and answered by raising the click of a button
 * that Find looks up, or by the back key. The callbacks write to answers_, whose order and length
 * show who was called and how often. A click or key mostly needs a following game.Run before its
 * effects are checked.
 */
namespace Banners;

public sealed class FrameworkDialogTests
{
    readonly List<string> answers_ = [];

    /// <summary>
    /// Works on the current world, so a FrameworkWorld must exist, and throws if the box or button
    /// is missing.
    /// </summary>
    static Button Find(string box, string button) =>
        World.Current.Scenes.Find("MessageBox_" + box)!.FindDescendant(button)!.Get<Button>()!;

    [Fact]
    public void A_message_box_holds_one_question_and_may_be_reopened_from_its_callback()
    {
        using var game = new FrameworkWorld(hasWindows: false);
        // The next call takes over the same box, so this callback is never run.
        UIDlgMgr.messageBox(() => answers_.Add("dropped"), "first", false);
        UIDlgMgr.messageBox(() =>
        {
            answers_.Add("OK");
            UIDlgMgr.messageBoxYN(isYes => answers_.Add($"{isYes}"), "{0} of {1}", false, 2, "{3}");
        }, "second {", false);
        // Without arguments the text isn't formatted, so a lone brace is harmless.
        Assert.Equal("second {", Text());
        Find("Normal", "OK").Click.Raise();
        game.Run(0.3);
        // The new box, opened inside the callback, must survive the closing of the old one. Braces
        // in an argument stay as they are and aren't formatted again.
        Assert.Equal("2 of {3}", Text());
        Find("Normal", "Yes").Click.Raise();
        game.Run(0.3);
        Assert.Equal(["OK", "True"], answers_);
        Assert.False(UIDlgMgr.isOpenMessageBox);

        string Text() => World.Current.Scenes.Find("MessageBox_Normal")!.FindDescendant("Content")!.Get<UIText>()!.Value;
    }

    /// <summary>Also works in a paused battle. Important message boxes need an explicit answer.</summary>
    [Fact]
    public void The_back_key_answers_normal_boxes_only()
    {
        using var game = new FrameworkWorld();
        // Game time stands still, so boxes and windows have to work without it.
        game.World.Clock.Scale = 0;
        UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("", "", false));
        game.Run();
        UIDlgMgr.messageBoxYN(isYes => answers_.Add($"question {isYes}"), "a", false);
        UIDlgMgr.messageBoxWithIgnore(() => answers_.Add("silenced"), DlgTypeWithIgnore.danMu_diamondReal, "b", false, isYN: false);
        UIDlgMgr.MessageBoxImportant(() => answers_.Add("important"), "c", false);
        game.Press(Key.Escape);
        game.Run();
        // One key answers both normal boxes: the question with No, the box without a choice with
        // its OK. The important box stays.
        Assert.Equal(["question False", "silenced"], answers_);
        game.Press(Key.Escape);
        // The important box holds the key back from the window below until it is answered.
        Assert.Equal("UI_Rule", game.Open);

        Find("Important", "OK").Click.Raise();
        game.Run();
        game.Press(Key.Escape);
        Assert.Equal("", game.Open);
        game.Run();
        Assert.Equal("question False, silenced, important", string.Join(", ", answers_));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_developer_is_offered_the_log_once_for_all_errors_until_he_has_seen_it()
    {
        using var game = new FrameworkWorld(hasWindows: false);
        using var file = new LogFile(game.World.Client, Path.GetTempFileName());
        ReportManager.Inst.AsksToShowLog = true;
        Log.Error("It <b>broke</b>.");
        // Two errors before the next frame lead to a single offer.
        Log.Error("Again.");
        game.Run();
        Assert.True(UIDlgMgr.isOpenMessageBox);
        Find("Important", "OK").Click.Raise();
        game.Run();
        var view = Assert.Single(game.World.Scenes.FindAll<LogView>());
        // Markup in an error appears as plain text and isn't interpreted.
        Assert.Contains("Error: It <b>broke</b>.", view.m_Lines.Value);
        view.Object.GetInChildren<Button>()!.Click.Raise();
        game.Run();
        Assert.Empty(game.World.Scenes.FindAll<LogView>());

        // The box of a step that failed is the only way on, so the offer waits for its answer.
        UIDlgMgr.MessageBoxImportant(() => answers_.Add("try again"), "?", false);
        // The log has been seen, so a new error may bring a new offer, but only after the open box
        // has been answered.
        Log.Error("And again.");
        game.Run();
        Find("Important", "OK").Click.Raise();
        game.Run();
        Assert.Equal(["try again"], answers_);
        Assert.True(UIDlgMgr.isOpenMessageBox);
    }

    [Fact]
    public void Only_a_yes_suppresses_a_question_which_then_counts_as_confirmed()
    {
        using var game = new FrameworkWorld(hasWindows: false);
        foreach (string answer in (string[])["No", "Yes"])
        {
            ask();
            // In the second round this shows that No with the toggle set neither ran the callback
            // nor silenced the question.
            Assert.Empty(answers_);
            World.Current.Scenes.Find("MessageBox_NormalWithIgnore")!.GetInChildren<Toggle>()!.IsOn = true;
            Find("NormalWithIgnore", answer).Click.Raise();
            game.Run();
        }
        // Yes with the toggle set is remembered: the third question runs the callback at once and
        // opens no box.
        ask();
        Assert.Equal(["yes", "yes"], answers_);
        Assert.False(UIDlgMgr.isOpenMessageBox);

        void ask() => UIDlgMgr.messageBoxWithIgnore(() => answers_.Add("yes"), DlgTypeWithIgnore.buyEnergy_diamondReal, "?", false);
    }

    [Fact]
    public void The_waiting_overlay_appears_after_a_delay_and_times_out()
    {
        using var game = new FrameworkWorld(hasWindows: false);
        UIDlgMgr.showWaiting(true, 1);
        game.Run(0.8);
        Assert.False(UIDlgMgr.isWaiting);
        // Before the overlay is visible it already catches clicks across the screen.
        Assert.NotNull(game.World.Canvases.HitTest(new(300, 300)));
        UIDlgMgr.hideWaiting();
        // Hidden before its delay was over, the overlay must not turn up later.
        game.Run(1);
        Assert.False(UIDlgMgr.isWaiting);
        Assert.Null(game.World.Canvases.HitTest(new(300, 300)));

        UIDlgMgr.showWaiting();
        game.Run(1);
        Assert.True(UIDlgMgr.isWaiting);
        // After 30 s more the waiting ends by itself and a message tells the player.
        game.Run(30);
        Assert.False(UIDlgMgr.isWaiting);
        Assert.True(game.World.Scenes.Find("Message") != null);
    }

    [Theory]
    [InlineData("loading2", 0)]
    [InlineData("none", 1)]
    public void The_loading_screen_is_ready_with_or_without_its_picture(string picture, int errors)
    {
        using var game = new FrameworkWorld(hasWindows: false);
        var coroutine = game.World.Client.Coroutines.Start(UIDlgMgr.showLoading(picture));
        game.Run();
        // A missing picture costs one logged error, but the coroutine still ends, so whoever waits
        // for it can go on.
        Assert.True(coroutine.IsDone);
        Assert.True(UIDlgMgr.isLoading);
        Assert.Equal(errors, game.Errors.Count);
        UIDlgMgr.hideLoading();
        Assert.False(UIDlgMgr.isLoading);
    }
}
