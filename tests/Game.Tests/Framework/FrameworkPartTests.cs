/*
 * Tests the smaller pieces the UI is built from: label text, pooled parts, sound muting, shortened
 * amounts, control lookup and image loading. A test first creates a FrameworkWorld, which makes
 * its client the current one, so scene objects and static managers work against that world.
 * Loading takes frames, so a test calls game.Run before it checks a result that isn't immediate.
 * Tests that need the window manager keep the default hasWindows, and the others pass false to
 * skip loading the main UI.
 */
namespace Banners;

public sealed class FrameworkPartTests
{
    /// <summary>
    /// Writes its lifecycle calls into Life, with a space after each word, so that the whole
    /// sequence can be compared as one string.
    /// </summary>
    sealed class Part : EventBehaviour, IGoCacher
    {
        public string Life = "";
        public GOCacheType GetCacheType => GOCacheType.ListItemCell;
        public void OnRelease() => Life += "released ";

        protected override void FirstAppear()
        {
            base.FirstAppear();
            Life += "first ";
        }

        protected override void Appear()
        {
            base.Appear();
            Life += "appear ";
        }

        protected override void ClearState()
        {
            base.ClearState();
            Life += "clear ";
        }

        /// <summary>
        /// Drops what the last binding left, then lets the part appear and subscribes it. On an
        /// inactive part this leaves Life empty, and the appearance follows on activation.
        /// </summary>
        public void Bind()
        {
            TryClear();
            MarkBeReady();
            TryListen();
        }
    }

    /// <summary>
    /// In the marker row [N], [S] and [T] are replaced inside arguments too: {0} becomes a[N],
    /// which gives two line breaks before b. A text that is no valid format, such as the one with
    /// {name}, is shown unchanged, and an empty key stays empty instead of being reported as not
    /// found.
    /// </summary>
    [Theory]
    [InlineData("ui_com_btn_yes", true, new object[0], "确定")]
    [InlineData("ui_nowhere", true, new object[0], "Key \"ui_nowhere\" Not Found")]
    [InlineData("{0}", false, new object[0], "{0}")]
    [InlineData("{0}[N]b[S]c[T]d", false, new object[] { "a[N]" }, "a\n\nb\u00A0c\td")]
    [InlineData("a {name} of {0}", false, new object[] { 1 }, "a {name} of {0}")]
    [InlineData("", true, new object[0], "")]
    public void A_label_shows_its_translated_key_with_its_arguments(string text, bool translate, object[] args, string shown)
    {
        using var game = new FrameworkWorld(hasWindows: false);
        var label = new SceneObject("Label").Add<UIText>();
        label.format(text, translate, args);
        Assert.Equal(shown, label.Value);
    }

    /// <summary>A pooled part outlives its window, stays subscribed while hidden, and is reused by the next window.</summary>
    [Fact]
    public void Parts_follow_their_data_and_go_back_to_their_pool()
    {
        using var game = new FrameworkWorld();
        var template = new SceneObject("Cell", isActive: false);
        template.MakeRect();
        template.Add<Part>();
        GOCacher.Instance!.templates.Add(new() { type = GOCacheType.ListItemCell, template = template });

        var part = NewWindow();
        part.Object.IsActive = false;
        part.Bind();
        Assert.Equal("", part.Life);
        part.Object.IsActive = true;
        part.Object.IsActive = false;
        part.Object.IsActive = true;
        // Hiding and showing the bound part added nothing to Life. Binding it again while it is
        // visible adds "clear appear", without a second "first".
        part.Bind();
        Assert.Equal("first appear clear appear ", part.Life);

        UIWindowMgr.closeAll();
        Assert.EndsWith("released ", part.Life);
        // The released part must come back as the same instance, not as a new copy of the
        // template.
        Assert.Equal(part, NewWindow());

        Part NewWindow()
        {
            UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("", "", false));
            game.Run();
            var place = new SceneObject("Place", game.Windows.getTopWindow());
            place.Rect!.Size = new(70, 80);
            var found = place.Add<UIAwakeLoad>(p => p.template = template).Get<Part>()!;
            // This also runs for the part taken from the pool, so a reused part has to take the
            // size of its new place.
            Assert.Equal(new(70, 80), found.Rect.Size);
            return found;
        }
    }

    /// <summary>The game can't unmute what the settings muted; the settings may mute over the game.</summary>
    [Theory]
    [InlineData("game on, game off", false)]
    [InlineData("player on, game on, game off", true)]
    [InlineData("game on, player on, game off", true)]
    [InlineData("player on, player off, game on", true)]
    public void Sounds_are_muted_by_settings_before_the_game(string steps, bool isMuted)
    {
        using var game = new FrameworkWorld(hasWindows: false);
        // A null clip is accepted, so the music source can be tested without a sound asset.
        UISoundMgr.Play(UISoundPlayType.Music, (SoundClip?)null);
        var birds = new SceneObject("Town").Add<SoundSource>();
        var town = birds.Object.Add<CityAmbSoundPlay>();
        // The music and the town's ambience go through the same steps, because both have to keep
        // the two mute flags apart. With "player on, game on, game off" the game's flag is cleared
        // but the player's remains, so the result is muted.
        foreach (string step in steps.Split(", "))
        {
            var by = step.StartsWith("game") ? MuteType.GameSystem : MuteType.Application;
            UISoundMgr.Mute(UISoundPlayType.Music, by, step.EndsWith("on"));
            town.MuteAll(step.EndsWith("on"), by);
        }
        Assert.Equal(isMuted, game.World.Scenes.Find("UISound_Music")!.Get<SoundSource>()!.IsMuted);
        Assert.Equal(isMuted, birds.IsMuted);
    }

    /// <summary>
    /// Amounts below 100000 are shown whole. Above that the division drops the remainder: 99999999
    /// / 10000 gives 9999 万, and the largest uint, 4294967295 / 10000000, gives 429 千万.
    /// </summary>
    [Theory]
    [InlineData(99999, "99999", "")]
    [InlineData(100000, "10", "万")]
    [InlineData(99999999, "9999", "万")]
    [InlineData(4294967295, "429", "千万")]
    public void Large_amounts_are_shortened(uint count, string number, string unit)
    {
        using var game = new FrameworkWorld(hasWindows: false);
        var cnt = new SceneObject("cnt").Add<UIText>();
        var retract = new SceneObject("unit").Add<UIText>();
        UITools.convertResourceCnt(cnt, retract, count, "");
        Assert.Equal((number, unit), (cnt.Value, retract.Value));
        // The colour wraps the number alone; an empty colour, as in the first call, adds no tags.
        UITools.convertResourceCnt(cnt, retract, count, "red");
        Assert.Equal($"<color=red>{number}</color>", cnt.Value);
    }

    [Fact]
    public void A_control_is_found_and_measured_relative_to_an_ancestor()
    {
        using var game = new FrameworkWorld();
        var outer = new SceneObject("Outer", game.Windows.Scenes);
        var hidden = new SceneObject("Buy", outer, isActive: false);
        var box = new SceneObject("Box", outer) { LocalScale = new(2, 2, 1) };
        var buy = new SceneObject("Buy", box);
        buy.Rect!.Size = new(40, 20);
        buy.Rect.Pivot = new(0, 0);
        buy.Rect.AnchoredPosition = new(10, 0);
        // The inactive Buy comes first among the children, yet the active one deeper in Box wins.
        Assert.Equal(buy, UITools.FindChild(outer, "Buy"));
        buy.IsActive = false;
        // With no active match left, the search falls back to an inactive one.
        Assert.Equal(hidden, UITools.FindChild(outer, "Buy"));
        // Box doubles its content: 40 x 20 becomes 80 x 40, even while buy is inactive.
        Assert.Equal(new(80, 40), UITools.GetSizeIn(outer, buy));
        // The position is that of the control's middle, not of its pivot. From the corner at (10,
        // 0) the middle is (10 + 20, 0 + 10) = (30, 10), and the scale of 2 makes it (60, 20).
        var middle = UITools.GetPosition(outer, buy);
        Assert.Equal((60, 20), (MathF.Round(middle.X, 2), MathF.Round(middle.Y, 2)));
    }

    [Fact]
    public void Images_are_loaded_once_and_a_missing_one_is_reported()
    {
        using var game = new FrameworkWorld(hasWindows: false);
        var calls = new List<string>();
        var loader = new SceneObject("Picture").Add<TextureLoader>();
        loader.OnLoadDone = () => calls.Add("done");
        loader.OnLoadFailed = () => calls.Add("failed");
        loader.SetPath("UI/Loading/loading1");
        game.Run();
        // The same path again reports "done" at once, with no frame run in between.
        loader.SetPath("UI/Loading/loading1");
        Assert.Equal(["done", "done"], calls);
        Assert.Equal(1, loader.GraphicComp.Color.A);
        loader.SetPath("UI/Loading/none");
        // The old picture goes as soon as the path changes, before the failure is known.
        Assert.Null(loader.GraphicComp.Texture);
        game.Run();
        Assert.Equal("failed", calls[^1]);
        loader.Object.Destroy();
        game.Run();
        // Destroying the loader must give back its references, or the cached images could never be
        // counted as unused.
        Assert.All(ResourceLoaderMgr.Instance.GetCaches().Values.SelectMany(c => c.Values), c => Assert.Equal(0, c.RefCount));
    }
}
