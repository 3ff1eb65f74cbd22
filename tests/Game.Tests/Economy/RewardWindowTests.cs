/*
 * Plays the reward window through a Robot that taps and waits like a player, and checks the order
 * of pages, how long each stays, what a click hits and when the closing callback runs. Game must
 * be called first, since it builds the world and gives wine_ a valid item. Timing tests use
 * TimeOfPages, which adds up frame by frame how long each page was complete; the others use Tap or
 * single robot calls. Chest previews and the chest window are checked at the end.
 */
namespace Banners;

public class RewardWindowTests
{
    /// <summary>
    /// Shared by the tests and changed by Game; the id 1 is only there until an item table is
    /// loaded.
    /// </summary>
    static readonly cs_rewards wine_ = new() { items = [new() { id = 1, count = 3 }] };

    static WidgetGame Game(out List<string> ended)
    {
        var game = new WidgetGame(new() { player_info = new() { level = 12 } });
        // The item table exists only once the game has been built, so the id is taken from it
        // here.
        wine_.items[0].id = GameMgr.inst.g_item_k.Keys.First();
        ended = [];
        return game;
    }

    /// <summary>
    /// True only while the loot window is on top; a window opened over it also makes this false.
    /// </summary>
    static bool IsOpen => UIWindowMgr.inst!.getTopWindow() is { Name: "UI_Loot" };

    [Fact]
    public void All_rewards_are_shown_in_turn_and_the_callback_runs_once()
    {
        using var game = Game(out var ended);
        // Pages are added as items, level, hero but shown as hero, items, level, so the window
        // orders them by itself.
        var loots = new Loots(() => ended.Add("loot"));
        loots.InitBy_Rewards(wine_, true, false);
        loots.AddShowType(new Rewards_Loot(LootType.playerLvUp) { playerLvUp = { 11, 12 } });
        loots.AddShowType(new Rewards_Loot(LootType.heroCard) { heros = { new HeroState(GameMgr.inst.g_hero_k[15005]) } });
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        var robot = Robot.For(game.World);
        robot.WaitUntil(() => IsOpen, "the window");

        robot.WaitUntil(() => Shown(UI_Loot.inst!.loot_heroCard), "the hero's card");
        // The scene behind is hidden during the hero's card and visible again from the items on.
        Assert.Equal(0, Opacity(UIWindowMgr.inst!.getTopScene()!));
        Tap(robot, () => Shown(UI_Loot.inst!.loot_reward));
        Assert.Equal(1, Opacity(UIWindowMgr.inst.getTopScene()!));
        Tap(robot, () => Shown(UI_Loot.inst!.loot_playerLvUp));
        Tap(robot, () => UI_Loot.inst!.loot_playerLvUp.level_.Value == "12");
        // The last page is up, but the callback must wait until the window has closed.
        Assert.Empty(ended);
        Tap(robot, () => !IsOpen);

        // Another second gives a wrong second call of the callback time to show up.
        game.Run(1);
        Assert.Equal(["loot"], ended);
        Assert.Empty(game.Errors);
    }

    /// <param name="y">At the foot of the window, or on the item in its middle.</param>
    [Theory]
    [InlineData(60, 1.1)]
    [InlineData(262, 1.3)]
    public void Quick_clicks_leave_each_page_on_the_screen_for_a_moment(float y, double longest)
    {
        using var game = Game(out _);
        var seen = TimeOfPages(game, AllPages(), y);
        // The keys stand in the order in which pages were first complete, so this checks the
        // sequence as well.
        Assert.Equal(["hero 1", "rewards", "level 11", "level 12"], seen.Keys);
        Assert.All(seen.Values, seconds => Assert.InRange(seconds, 0.75, longest));
    }

    /// <summary>It comes while the page still has to stay.</summary>
    [Fact]
    public void One_calm_click_on_each_complete_page_is_enough()
    {
        using var game = Game(out _);
        var seen = TimeOfPages(game, AllPages(), 60, isCalm: true);
        Assert.Equal(4, seen.Count);
        Assert.All(seen.Values, seconds => Assert.InRange(seconds, 0.75, 1.1));
    }

    [Fact]
    public void A_slow_frame_is_no_time_in_which_a_page_was_seen()
    {
        using var game = Game(out _);
        UI_Loot.Show(wine_);
        var robot = Robot.For(game.World);
        robot.WaitUntil(() => IsOpen && UI_Loot.inst!.loot_reward.ItemsContainer.Object.Children is [var item, ..] && IsWhole(item), "the complete page");
        // One frame of 1.5 s is longer than the 0.75 s a page has to stay, but the player saw only
        // a single picture. The tap after it must therefore not close the window within 0.4 s.
        game.World.Step(1.5);
        robot.Tap(new Vector2(300, 60));
        robot.Wait(0.4);
        Assert.True(IsOpen);
    }

    /// <summary>The first click seems to do nothing, and closes the window just before the second.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    public void An_impatient_second_click_does_not_fall_on_what_is_behind_the_rewards(double later)
    {
        using var game = Game(out _);
        int clicks = 0;
        var behind = new SceneObject("Behind", game.Root);
        behind.MakeRect().Stretch();
        behind.Add<Image>();
        // A button over the whole area behind the window counts the clicks that get through.
        behind.Add<Button>().Click.Add(() => clicks++);
        UI_Loot.Show(wine_);
        var robot = Robot.For(game.World);
        robot.WaitUntil(() => IsOpen && UI_Loot.inst!.loot_reward.ItemsContainer.Object.Children is [var item, ..] && IsWhole(item), "the complete page");
        robot.Tap(new Vector2(300, 60));
        robot.WaitUntil(() => !IsOpen, "end of the rewards");
        // Taps 0.1 s and 0.4 s after closing are still swallowed; the one at least a second later
        // must arrive, or the game would stay blocked.
        robot.Wait(later);
        robot.Tap(new Vector2(300, 60));
        Assert.Equal(0, clicks);
        robot.Wait(1);
        robot.Tap(new Vector2(300, 60));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Several_heroes_can_be_clicked_through()
    {
        using var game = Game(out _);
        var loots = new Loots();
        loots.AddShowType(Heroes(10));
        var seen = TimeOfPages(game, loots, 60);
        Assert.Equal(10, seen.Count);
        // With more heroes waiting, a card may be skipped within 0.4 s. The last card has none
        // after it and is left out of this limit.
        Assert.All(seen.Values.SkipLast(1), seconds => Assert.InRange(seconds, 0.01, 0.4));
    }

    static Loots AllPages()
    {
        var loots = new Loots();
        loots.InitBy_Rewards(wine_, true, false);
        loots.AddShowType(new Rewards_Loot(LootType.playerLvUp) { playerLvUp = { 11, 12 } });
        loots.AddShowType(Heroes(1));
        return loots;
    }

    static Rewards_Loot Heroes(int count)
    {
        var heroes = new Rewards_Loot(LootType.heroCard);
        // Take returns fewer heroes if the table has too few that match, and the test with ten
        // would then fail on its count.
        heroes.heros.AddRange(GameMgr.inst.g_hero_k.Values.Where(h => h is { init_rarity: 4, type: 1 }).Take(count).Select(h => new HeroState(h)));
        return heroes;
    }

    /// <summary>Goes through the rewards with five clicks a second, or one for each page, and returns for how long each was complete.</summary>
    static OrderedDictionary<string, double> TimeOfPages(WidgetGame game, Loots loots, float y, bool isCalm = false)
    {
        // Maps the name of a page to its seconds on the screen, in order of first appearance.
        OrderedDictionary<string, double> seen = [];
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        // The robot advances time only through Step, so no frame passes without being measured.
        var robot = new Robot(game.World, Step);
        robot.WaitUntil(() => IsOpen, "the window");
        // The limit of 200 clicks ends the loop if the window never closes.
        for (int clicks = 0; IsOpen && clicks < 200; clicks++)
        {
            // Waits until one more page than the clicks so far has been complete, so each page
            // gets one click. After the last page only the closing ends the wait.
            if (isCalm) robot.WaitUntil(() => seen.Count > clicks || !IsOpen, "the next page");
            robot.Tap(new Vector2(game.World.Device.Width / 2, y));
            robot.Wait(0.1);
        }
        return seen;

        void Step()
        {
            game.World.Step(1 / 30.0);
            // Frames between pages, when nothing is complete, count for no page.
            if (IsOpen && CompletePage(UI_Loot.inst!) is { } page) seen[page] = seen.GetValueOrDefault(page) + 1 / 30.0;
        }

        string? CompletePage(UI_Loot window)
        {
            var level = window.loot_playerLvUp;
            // While the level animation is active its label must already have a text, even before
            // the page is complete.
            if (level.loot_animation.Object.IsActiveInHierarchy) Assert.NotEqual("", level.level_.Value);
            if (IsWhole(level.obj_rewards) && IsWhole(level.m_MaxLevel.Object)) return "level " + level.level_.Value;
            if (window.loot_reward.ItemsContainer.Object.Children is [var item, ..] && IsWhole(item)) return "rewards";
            // The hero list shrinks as cards are shown, so the number left tells cards apart: ten
            // heroes give "hero 10" down to "hero 1". Null means that a page is still changing.
            return IsWhole(window.loot_heroCard.heroAnimator.Object) ? "hero " + loots.Find(LootType.heroCard)!.heros.Count : null;
        }
    }

    /// <summary>
    /// Parts grow to their full size when they appear, so a scale of exactly one marks the end of
    /// that animation.
    /// </summary>
    static bool IsWhole(SceneObject part) => part.IsActiveInHierarchy && part.LocalScale == Vector3.One;

    static bool Shown(LootTypeBase panel) => panel.Object.IsActiveInHierarchy;

    static float Opacity(SceneObject o)
    {
        float all = 1;
        // Groups multiply up to the root, so one parent with Alpha 0 hides everything below it.
        for (SceneObject? at = o; at is not null; at = at.Parent)
            if (at.Get<OpacityGroup>() is { } group) all *= group.Alpha;
        return all;
    }

    /// <summary>Keeps tapping until the condition holds.</summary>
    static void Tap(Robot robot, Func<bool> isReached)
    {
        // The condition is checked before each tap, so no tap follows once it holds. After 30
        // taps, about 7.5 s, the assertion below fails.
        for (int i = 0; i < 30 && !isReached(); i++)
        {
            robot.Tap(new Vector2(300, 60));
            robot.Wait(0.25);
        }
        Assert.True(isReached());
    }

    [Fact]
    public void A_click_between_the_items_continues_but_not_one_on_an_item_or_at_the_end_of_a_drag()
    {
        using var game = Game(out _);
        var loots = new Loots();
        loots.InitBy_Rewards(new() { items = [.. GameMgr.inst.g_item_k.Keys.Take(30).Select(id => new cs_item { id = id, count = 1 })] }, true, false);
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        var robot = Robot.For(game.World);
        robot.Find(UIForceGuide.getName_Loot_OKBtn());
        var list = UI_Loot.inst!.loot_reward.ItemsScroller;
        var items = list.Content!.Object.Children;
        // The point midway between the first two items belongs to neither of them.
        var gap = (robot.Screen.Place(items[0]).Center + robot.Screen.Place(items[1]).Center) / 2;

        robot.Tap(items[0]);
        robot.WaitUntil(() => UIWindowMgr.inst!.UITips.Children.Count == 1, "the item's description");
        // This tap only closes the description; the reward window must stay.
        robot.Tap(new Vector2(8));
        robot.WaitUntil(() => UIWindowMgr.inst!.UITips.Children.Count == 0, "end of the description");
        robot.Drag(gap, gap + new Vector2(0, 100));
        robot.Wait(1);
        Assert.True(IsOpen);
        // A position of at most 0.95 shows that the list has scrolled, so the release really ended
        // a drag and not a click.
        Assert.InRange(list.PositionY, 0, 0.95f);

        robot.Tap(gap);
        robot.WaitUntil(() => !IsOpen, "end of the rewards");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void An_empty_reward_window_closes_only_itself()
    {
        using var game = Game(out var ended);
        UIWindowMgr.openWithoutFade("UI_Loot", new Loots(() => ended.Add("empty")));
        // Opened while the empty window is still about to close, so a close aimed at the top
        // window would hit this one instead.
        UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        game.Run(1);

        Assert.Equal(["empty"], ended);
        Assert.Equal("UI_Rule", UIWindowMgr.inst!.getTopWindow()!.Name);
    }

    [Theory]
    [InlineData(0, 6)]
    [InlineData(1, 5)]
    [InlineData(3, 3)]
    [InlineData(4, 2)]
    [InlineData(6, 0)]
    [InlineData(7, 2)]
    public void Chest_previews_have_at_least_two_full_rows(int count, int empty) => Assert.Equal(empty, UI_RewardBox.CalcEmptyCellNum(count, 2, 3));

    [Fact]
    public void Only_a_ready_chest_is_claimed()
    {
        using var game = Game(out var ended);
        // The click closes the window in each state, but only Open may run the claim callback.
        foreach (var state in Enum.GetValues<RewardBoxState>())
        {
            UIWindowMgr.open("UI_Reward_Box",
                new UI_RewardBox_OpenParam(wine_, state, () => ended.Add(state.ToString()), false, "", "ui_reward_box_title", false));
            game.Run(1);
            UIWindowMgr.inst!.getTopWindow()!.Get<UI_RewardBox>()!.OnClick();
            game.Run(0.5);
            Assert.Null(UIWindowMgr.inst.getTopWindow());
        }
        Assert.Equal(["Open"], ended);
    }
}
