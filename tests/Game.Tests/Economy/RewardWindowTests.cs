namespace Banners;

public class RewardWindowTests
{
    static readonly cs_rewards wine_ = new() { items = [new() { id = 1, count = 3 }] };

    static WidgetGame Game(out List<string> ended)
    {
        var game = new WidgetGame(new() { player_info = new() { level = 12 } });
        wine_.items[0].id = GameMgr.inst.g_item_k.Keys.First();
        ended = [];
        return game;
    }

    static bool IsOpen => UIWindowMgr.inst!.getTopWindow() is { Name: "UI_Loot" };

    [Fact]
    public void All_rewards_are_shown_in_turn_and_the_callback_runs_once()
    {
        using var game = Game(out var ended);
        var loots = new Loots(() => ended.Add("loot"));
        loots.InitBy_Rewards(wine_, true, false);
        loots.AddShowType(new Rewards_Loot(LootType.playerLvUp) { playerLvUp = { 11, 12 } });
        loots.AddShowType(new Rewards_Loot(LootType.heroCard) { heros = { new HeroState(GameMgr.inst.g_hero_k[15005]) } });
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        var robot = Robot.For(game.World);
        robot.WaitUntil(() => IsOpen, "the window");

        robot.WaitUntil(() => Shown(UI_Loot.inst!.loot_heroCard), "the hero's card");
        Assert.Equal(0, Opacity(UIWindowMgr.inst!.getTopScene()!));
        Tap(robot, () => Shown(UI_Loot.inst!.loot_reward));
        Assert.Equal(1, Opacity(UIWindowMgr.inst.getTopScene()!));
        Tap(robot, () => Shown(UI_Loot.inst!.loot_playerLvUp));
        Tap(robot, () => UI_Loot.inst!.loot_playerLvUp.level_.Value == "12");
        Assert.Empty(ended);
        Tap(robot, () => !IsOpen);

        game.Run(1);
        Assert.Equal(["loot"], ended);
        Assert.Empty(game.Errors);
    }

    static bool Shown(LootTypeBase panel) => panel.Object.IsActiveInHierarchy;

    static float Opacity(SceneObject o)
    {
        float all = 1;
        for (SceneObject? at = o; at is not null; at = at.Parent)
            if (at.Get<OpacityGroup>() is { } group) all *= group.Alpha;
        return all;
    }

    /// <summary>Keeps tapping until the condition holds.</summary>
    static void Tap(Robot robot, Func<bool> isReached)
    {
        for (int i = 0; i < 30 && !isReached(); i++)
        {
            robot.Tap(new Vector2(300, 60));
            robot.Wait(0.25);
        }
        Assert.True(isReached());
    }

    [Fact]
    public void An_empty_reward_window_closes_only_itself()
    {
        using var game = Game(out var ended);
        UIWindowMgr.openWithoutFade("UI_Loot", new Loots(() => ended.Add("empty")));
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
