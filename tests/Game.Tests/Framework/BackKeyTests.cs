/*
 * Checks which handler the back key reaches. Screen stands in for the windows, the battle and the
 * panel at once; its State says what is open and Did collects the calls. The test class is itself
 * the game's UI, so the question about quitting comes to messageBoxYN here, which records it and
 * answers yes.
 */
namespace Banners;

public sealed class BackKeyTests : NoGameUi
{
    /// <summary>A fake of everything that the back key can act on; it records the calls.</summary>
    sealed class Screen : Component, IBackKeyWindows, IBackKeyBattle, IBackKeyPanel
    {
        /// <summary>
        /// Calls are appended to Did, so two handlers acting on one key would give a joined text
        /// and fail the comparison.
        /// </summary>
        public string State = "", Did = "";

        public bool isOpeningWindow => State.Contains("opening");
        public bool isBusy => State.Contains("busy");
        public bool isOpenMessageBox => State.Contains("box");
        public bool hasTopWindow => State.Contains("window");
        public bool isGuiding => State.Contains("lesson");
        public void CloseNormalMessageBox() => Did += "box confirmed";
        public void backOfTopWindow() => Did += "window closed";
        public void back() => Did += "battle";
        public void close() => Did += "map closed";
    }

    readonly List<string> asked_ = [];

    public override void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args)
    {
        asked_.Add(content);
        callback(true);
    }

    /// <summary>
    /// From top to bottom: opening or busy windows and a lesson swallow the key, then come the
    /// message box, the top window and the battle. The panel is present in each row but never gets
    /// its turn.
    /// </summary>
    [Theory]
    [InlineData("opening box window", "")]
    [InlineData("busy box window", "")]
    [InlineData("lesson window", "")]
    [InlineData("box window", "box confirmed")]
    [InlineData("window", "window closed")]
    [InlineData("", "battle")]
    public void The_back_key_goes_to_the_topmost_handler(string state, string did)
    {
        using var game = new TestWorld(this);
        var screen = new SceneObject("screen").Add<Screen>();
        screen.State = state;
        game.World.Input.Press(Key.Escape);
        game.World.Step(0.1);
        // Holding the key down does nothing; the action comes with the release. The second step
        // after it shows that it isn't repeated.
        Assert.Equal("", screen.Did);
        game.World.Input.Release(Key.Escape);
        game.World.Step(0.1);
        game.World.Step(0.1);
        Assert.Equal(did, screen.Did);
        Assert.Empty(asked_);
    }

    [Fact]
    public void With_nothing_on_top_it_asks_whether_to_quit()
    {
        using var game = new TestWorld(this);
        // No Screen exists here, so nothing can take the key, and the yes from messageBoxYN leads
        // straight to quitting.
        GameMgr.inst.OnBackKey();
        Assert.Equal(["ui_tips_isQuitGame"], asked_);
        Assert.True(game.World.Desktop.IsQuitting);
    }
}
