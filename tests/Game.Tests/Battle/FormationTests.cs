/*
 * Plays the formation screen as a user would, from arranging heroes to the battle, its result and
 * the way back to town. Each test builds a FormationWorld from a saved line-up, where the index is
 * the box and the number the hero, and drives it by drags, clicks and the back key. World.Shown
 * tells what the cards display and World.Requests what reached the server, so comparing them shows
 * that both agree. The server's verdict is chosen through Answer, and most tests end with
 * AssertClean to catch logged errors.
 */
namespace Banners;

public sealed class FormationTests
{
    const string StartButton = "<ForceGuide>UI_Battle_Start";

    [Fact]
    public void Formation_arranged_by_pointer_is_sent_to_the_server_and_the_battle_finishes()
    {
        using var world = new FormationWorld([0, 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        world.Drag(1, 7);
        // Box 3 is taken, so heroes 2 and 3 change places.
        world.Drag(2, 3);
        ulong[] arranged = [0, 0, 3, 2, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0];
        Assert.Equal(arranged, world.Shown);

        // A drop outside the boxes must put the hero back.
        world.Drag(world.Pixel(7), new(5, 400));
        Assert.Equal(arranged, world.Shown);

        // Losing focus cancels the drag, so the later release over box 3 must do nothing.
        world.Drag(world.Pixel(2), world.Pixel(3), losesFocus: true);
        Assert.Equal(arranged, world.Shown);

        Start(world);
        // Single also shows that arranging alone sent nothing to the server.
        var order = Assert.IsType<cs_story_battle_start>(Assert.Single(world.Requests).Param);
        Assert.Equal(arranged, order.battleArray.heros);
        Assert.NotNull(BattleField.inst);
        // Runs until the battle reports its result, at most 3000 * 0.125 = 375 seconds of game
        // time; without a report the next line fails on the missing entry.
        for (int i = 0; i < 3000 && world.Requests.Count == 1; i++) world.World.Step(0.125);
        var report = Assert.IsType<cs_battle_result>(world.Requests[1].Param);
        Assert.Equal((cs_request_type.story_battle_result, cs_battle_result_type.off_win), (world.Requests[1].Type, report.type));
        // The callback has to wait until the player has left the battle, and then gets the very
        // object that was sent.
        Assert.Empty(world.Results);
        world.LeaveByClicks();
        world.Run(1);
        Assert.Same(report, Assert.Single(world.Results));
        world.AssertClean();
    }

    [Fact]
    public void Heroes_fill_free_slots_within_the_cost_limit()
    {
        using var world = new FormationWorld([0, 0, 5, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], level: 1);
        Assert.Equal((3, 1), (world.Screen.maxHeroNum, world.Screen.currentHeroNum));
        // 14 pixels are still a click and not a drag.
        world.Drag(world.Pixel(7), world.Pixel(7) + new Vector2(14, 0));
        Assert.True(world.OpenWindows == "UI_HeroSelect", "A click that slips a little on an empty slot opens the selection.");
        world.World.Scenes.FindAll<UI_HeroSelect>()[0].closeWindow();
        world.Run(0.5);

        // Hero 6 is refused: slot 7 stays empty and the window stays open, which is why the test
        // closes it.
        world.Choose(box: 7, hero: 6);
        Assert.Equal((5ul, 0ul), (world.Shown[2], world.Shown[7]));
        world.World.Scenes.FindAll<UI_HeroSelect>()[0].closeWindow();
        world.Run(0.5);

        // Heroes 3 and 4 fit beside hero 5 and bring the number to the maximum of 3, so the click
        // on empty slot 8 must open nothing.
        world.Choose(box: 7, hero: 3);
        world.Choose(box: 1, hero: 4);
        Assert.Equal((5ul, 3ul, 4ul), (world.Shown[2], world.Shown[7], world.Shown[1]));
        world.Click(world.Pixel(8));
        Assert.Equal("", world.OpenWindows);
    }

    [Theory]
    [InlineData(1, new ulong[] { 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 }, "beginners use three lanes")]
    [InlineData(2, new ulong[] { 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 }, "later there are five")]
    public void Outer_lanes_are_closed_to_beginners(byte guideStage, ulong[] shown, string why)
    {
        using var world = new FormationWorld([1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], guideStage: guideStage);
        // At stage 1 the hero saved in box 0 has already been moved to box 1 and the drag to lane
        // 4 is refused; at stage 2 he stays in box 0 and the drag succeeds.
        world.Drag(guideStage == 1 ? 1 : 0, 4);
        Assert.True(shown.SequenceEqual(world.Shown), $"{why}: {string.Join(' ', world.Shown)}");
        Assert.Equal(world.Shown, world.Info.battleArray.heros);
    }

    [Theory]
    [InlineData("<ForceGuide>Embattle_Explain", "UI_Explain")]
    [InlineData("Buffs", "UI_BuffDescription")]
    public void New_mechanics_are_explained(string button, string window)
    {
        using var world = new FormationWorld([0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        world.Click(button);
        world.Run(0.5);
        Assert.Equal(window, world.OpenWindows);
        // With a window open, the back key has to close that window.
        GameMgr.inst.OnBackKey();
        world.Run(0.5);
        Assert.Equal("", world.OpenWindows);
        world.AssertClean();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_back_key_leaves_the_field_and_asks_first_where_a_battle_runs(bool hasBegun)
    {
        using var world = new FormationWorld([0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        if (hasBegun) Start(world);
        // Gives the scene change time to finish, in coarse frames of 0.1 seconds.
        world.Run(4, 0.1);
        GameMgr.inst.OnBackKey();
        world.Run(0.3);
        // One flag decides both values: without a battle the way to town starts at once, with one
        // a question comes first and the player is still in the battle.
        Assert.Equal((hasBegun, hasBegun ? "battle" : "town"), (UIDlgMgr.isOpenMessageBox, world.Place));
        if (hasBegun) world.Agree();
        Assert.Equal("town", world.Place);
        world.AssertClean();
    }

    [Fact]
    public void A_refused_start_leads_back_to_the_town()
    {
        // The initializer runs after the constructor, so only requests made from here on are
        // refused.
        using var world = new FormationWorld([0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]) { Answer = cs_error.invalid_xxx };
        Start(world);
        Assert.Equal(EnterSceneTask.enterHomeTown, GameMgr.inst.task);
        Assert.True(UIDlgMgr.isOpenMessageBox);
        Assert.Null(BattleField.inst);
    }

    [Fact]
    public void A_defence_that_could_not_be_saved_can_be_saved_again()
    {
        // Without a story battle and with isArenaChangeBA set, the same screen edits the arena
        // defence. The player's only saved line-up is the offensive one, yet it must be sent as
        // defensive.
        using var world = new FormationWorld([0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], edit: info => (info.sbs, info.isArenaChangeBA) = (null, true))
        {
            Answer = cs_error.invalid_xxx,
        };
        Start(world);
        Assert.Equal(1ul, world.Shown[2]);
        world.Drag(2, 6);
        world.Answer = cs_error.ok;
        Start(world);
        // Index 1 is the second attempt; the first was refused and must have left the screen
        // usable.
        var saved = (cs_ba)world.Requests.FindAll(r => r.Type is cs_request_type.change_battleArray)[1].Param;
        Assert.Equal((cs_ba_type.defensive, 6), (saved.type, saved.heros.IndexOf(1)));
        Assert.Equal(EnterSceneTask.enterHomeTown, GameMgr.inst.task);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_lesson_started_by_the_button_has_all_its_heroes_where_the_player_put_them(int lesson)
    {
        using var world = new FormationWorld(new ulong[BattleSetup.Boxes], edit: info =>
        {
            info.type = E_g_battle_type.study;
            // The lesson number is a position in the table, not an id.
            info.battleId = GameMgr.inst.g_battle_study_k.Values.ElementAt(lesson).id;
        });
        var lineUp = world.Info.localHeros;
        // Looks for an empty box in the middle lanes of the last row, 11 to 13, and throws if a
        // lesson fills them all.
        int free = Enumerable.Range(11, 3).First(box => lineUp[box] is null);
        world.Drag(lineUp.FindIndex(h => h is not null), free);
        Start(world);
        // Turns lane and row back into a box number: lane 1 in row 2 gives 1 + 2 * 5 = 11.
        var boxes = BattleField.inst!.offensive.legions.Select(l => l.info.line + l.info.line_row * 5).ToList();
        Assert.Contains(free, boxes);
        Assert.Equal(lineUp.Count(h => h is not null), boxes.Count);
    }

    /// <summary>There are free slots and heroes to fill them, so the game asks for confirmation first.</summary>
    static void Start(FormationWorld world)
    {
        world.Click(StartButton);
        // Only the question is answered here. A message that the server's refusal brings up
        // afterwards stays open for the test to see.
        if (UIDlgMgr.isOpenMessageBox) world.Agree();
        world.Run(0.2);
    }
}
