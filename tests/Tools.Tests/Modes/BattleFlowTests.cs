/*
 * Plays story battles in the full game and checks how camera, skills, cutscenes, pausing and
 * leaving work together. Most tests call StartBattle, which goes from the town through the stage
 * window to the marching armies, and many then call ChooseSkill to fill the heroes with fury and
 * select a skill. Input goes through the robot or the simulated device, and the results are read
 * from BattleField, its camera and its panels. Time moves only while the game waits or steps, so
 * calls without a wait between them fall into the same moment.
 */
using System.Numerics;
using Banners.Engine;
using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

public sealed class BattleFlowTests
{
    [Fact]
    public void A_shared_battle_goes_on_as_it_was()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        var shows = battle.display.dialog;
        shows.createDialog("test", "0", "0");
        // The show moves the camera and then waits, so it is still running when the share begins
        // and ends.
        shows.addDialogAction("test", "cam_move_to", ["0", "0", "100", "1"]);
        shows.addDialogAction("test", "wait", ["5"]);
        shows.startDialog("test");

        game.Tap("Top/Share");
        Assert.True(ShareMgr.inst!.isProgress);
        game.Tap("ShareMgr/Battle/Back");
        game.Robot.WaitUntil(() => !ShareMgr.inst!.isProgress, "the end of the share");
        // The share must give back the state it found: the show running, the battle paused and the
        // bottom panel hidden.
        Assert.Equal((true, true, false), (shows.isExec, battle.isPause, battle.panel_bottom!.isShown));
        game.Robot.WaitUntil(() => !shows.isExec, "the end of the show");
        Assert.Equal((false, true), (battle.isPause, battle.panel_bottom!.isShown));

        // A folder in the picture's place, like a full disk, makes it impossible to write.
        Directory.CreateDirectory(Path.Combine(ClientSettings.Current.DataFolder, "Share.png"));
        // The picture cannot be written now, yet the share has to end and the battle has to run
        // on.
        game.Tap("Top/Share", "ShareMgr/Battle/Share");
        game.Robot.WaitUntil(() => !ShareMgr.inst!.isProgress, "the end of the share");
        uint frame = battle.frameId;
        game.Robot.WaitUntil(() => battle.frameId > frame && game.Sees("Top/Share") && battle.panel_bottom!.isShown, "the battle");
    }

    /// <summary>
    /// With mayAsk false, a question about further heroes is not answered. It would then keep the
    /// battle from starting, and the test fails.
    /// </summary>
    static BattleField StartBattle(Playtest game, bool mayAsk = true)
    {
        game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        game.Tap("<ForceGuide>StoryStageIndex1", "<ForceGuide>StoryBattleStart", StartButton);
        if (mayAsk && game.Sees("Yes")) game.Tap("Yes");
        var battle = BattleField.inst!;
        // Frames count only while the battle runs, so this makes sure that the armies are on their
        // way.
        game.Robot.WaitUntil(() => battle.frameId > 8, "the march");
        return battle;
    }

    [Fact]
    public void Looking_around_leaves_a_skill_chosen_and_the_camera_follows_the_battle_again()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        var skill = ChooseSkill(game);
        var field = new Vector2(300);
        var camera = battle.camera!;
        var before = camera.pos;

        game.Robot.Drag(field, field + new Vector2(150, 0));
        Assert.NotEqual(before, camera.pos);
        // A drag looks around and must not be taken for the tap that picks a target.
        Assert.True(skill.isSelect);

        game.Robot.Tap(field);
        TurnWheel(game, 1);
        Assert.False(skill.isSelect);
        Assert.True(camera.isFollowing);
    }

    /// <summary>
    /// Turns the wheel at the point (300, 300) and gives the camera half a second to get there.
    /// Positive notches bring the view closer, negative ones take it away.
    /// </summary>
    static void TurnWheel(Playtest game, float notches)
    {
        game.World.Input.Wheel(new(300), new(0, notches));
        game.Wait(0.5);
    }

    [Fact]
    public void The_wheel_leads_the_right_way_from_the_farthest_views()
    {
        using var game = Playtest.InTown();
        var camera = StartBattle(game).camera!;
        game.Tap("View");
        Check();
        ChooseSkill(game);
        Check();

        // Turning outwards may not bring the view closer by more than 1, and one notch back must
        // take off 10 to 20 percent: from a farthest zoom of 50 it has to reach 40 to 45.
        void Check()
        {
            float before = camera.zoom;
            TurnWheel(game, -1);
            float farthest = camera.zoom;
            Assert.True(farthest >= before - 1);
            TurnWheel(game, 1);
            Assert.InRange(camera.zoom, farthest * 0.8f, farthest * 0.9f);
        }
    }

    [Fact]
    public void A_notch_of_the_wheel_hardly_tilts_the_view()
    {
        using var game = Playtest.InTown();
        var camera = StartBattle(game).camera!;
        float before = camera.axis.X;
        TurnWheel(game, 1);
        // The tilt may change by at most 10 in either direction.
        Assert.InRange(camera.axis.X, before - 10, before + 10);
    }

    [Fact]
    public void The_wheel_leads_back_to_the_armies_from_anywhere()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        ChooseSkill(game);
        TurnWheel(game, 3);
        // Puts the camera where no legion is visible. The check after the step makes sure that the
        // way back really starts from nowhere.
        battle.camera!.pos = new(162, 190);
        game.Step();
        Assert.DoesNotContain(battle.legions, IsInView);
        for (int i = 0; i < 5; i++) TurnWheel(game, -3);
        // The fight may go on meanwhile, so only the living legions have to be in view again.
        Assert.All(battle.legions.Where(legion => !legion.isDead), legion => Assert.True(IsInView(legion)));

        bool IsInView(BattleLegion legion)
        {
            var at = battle.camera!.cam.WorldToScreen(legion.lerpPos);
            // A point behind the camera can also fall within the screen's bounds, so its depth
            // must be positive too.
            return at.Z > 0 && at.X > 0 && at.X < game.World.Device.Width && at.Y > 0 && at.Y < game.World.Device.Height;
        }
    }

    [Fact]
    public void The_wheel_keeps_the_fight_in_view_even_with_the_pointer_at_the_horizon()
    {
        using var game = Playtest.InTown();
        var camera = StartBattle(game).camera!;
        game.Tap("View", "View");
        var before = camera.pos;
        game.World.Input.Wheel(new(300, 515), new(0, -1));
        game.Wait(0.5);
        // The camera has to move, but not far: a point near the horizon lies a long way off, and
        // zooming around it could carry the view away from the fight.
        Assert.InRange(Vector2.Distance(before, camera.pos), 1, 20);
    }

    /// <summary>Chooses the first ready skill, of heroes who are all full of fury.</summary>
    static BattleInputPanel_LegionsSkill_Cell ChooseSkill(Playtest game)
    {
        var skills = BattleField.inst!.panel_bottom!.legionSkill.cells;
        // Full fury alone may not make a skill ready at once, so the first that can be cast is
        // awaited before it is tapped.
        foreach (var one in skills) one.bl.addFury(BattleLegion.maxFury);
        game.Robot.WaitUntil(() => skills.Any(one => one.isCanCast), "a skill that can be cast");
        var skill = skills.First(one => one.isCanCast);
        game.Robot.Tap(skill.Object);
        game.Wait(0.5);
        return skill;
    }

    [Fact]
    public void A_right_click_on_a_chosen_skill_gives_it_up()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        var skill = ChooseSkill(game);
        var input = game.World.Input;
        // The pointer still rests on the skill that was just tapped, so the right click lands
        // there.
        input.Down(input.Position, PointerButton.Right);
        input.Up(input.Position, PointerButton.Right);
        game.Wait(0.5);
        // Giving up must let the battle go on and cost nothing, so the fury is still full.
        Assert.Equal((false, false, true), (skill.isSelect, battle.isPause, skill.bl.furyIsMax));
    }

    [Fact]
    public void A_hero_silenced_in_the_same_moment_cannot_be_chosen()
    {
        using var game = Playtest.InTown();
        StartBattle(game);
        var skill = ChooseSkill(game);
        // Ends the first choice with a tap on the field, so that the skill is free to be chosen
        // again.
        game.Robot.Tap(new Vector2(300));
        game.Robot.WaitUntil(() => skill.isCanCast, "the running battle");
        skill.bl.setActiveSkillClosedTimer(FP.Number.fromFloat(2));
        // Called directly after the silence with no frame between, when the skill's cell has had
        // no chance to refresh. The choice itself has to check the hero.
        skill.select();
        Assert.False(skill.isSelect);
    }

    [Fact]
    public void The_player_can_look_around_for_a_skill_chosen_as_a_cutscene_ends()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        game.Robot.Tap(ChooseSkill(game).Object);
        game.Robot.WaitUntil(() => battle.display.dialog.isExec, "the cutscene");
        game.Robot.WaitUntil(() => !battle.display.dialog.isExec, "its end");
        // No wait comes before this choice, so it falls right at the end of the cutscene, when the
        // camera is being handed back.
        ChooseSkill(game);
        var camera = battle.camera!;
        var before = camera.pos;
        game.Robot.Drag(new(300), new(450, 300));
        Assert.NotEqual(before, camera.pos);
    }

    [Fact]
    public void A_cutscene_hides_the_nameplates_even_if_it_follows_a_choice_at_once()
    {
        using var game = Playtest.InTown();
        var battle = StartBattle(game);
        ChooseSkill(game);
        game.Robot.Tap("Auto");
        game.Robot.WaitUntil(() => !battle.panel_bottom!.isShown, "a cutscene");
        // Leaves time for a late change from the choice to show the nameplates again before they
        // are checked.
        game.Wait(0.3);
        Assert.Equal(0, battle.hudMgr!.plates.Alpha);
    }

    [Fact]
    public void Minimizing_the_window_pauses_the_battle_but_losing_the_focus_does_not()
    {
        using var game = Playtest.InTown();
        StartBattle(game);
        // Losing the focus comes alone first. Below it comes together with minimizing, and only
        // that may bring up the question.
        game.World.Input.LoseFocus();
        game.Wait(1);
        Assert.False(UIDlgMgr.isOpenMessageBox);

        game.World.Input.LoseFocus();
        game.World.Input.Minimize();
        game.Wait(1);
        Assert.True(game.Sees(game.Text("ui_BattleUI_ReplayPanel_exit_tips")));
        // The clock stands still while the question is open, and "No" has to set it going again.
        Assert.Equal(0, game.World.Clock.Scale);
        game.Tap("No");
        Assert.NotEqual(0, game.World.Clock.Scale);
    }

    [Fact]
    public void Leaving_a_battle_ends_its_full_screen_cutscene()
    {
        using var game = Playtest.InTown();
        var shows = StartBattle(game).display.dialog;
        shows.createDialog("test", "0", "0");
        shows.addDialogAction("test", "play_CG", ["CG_Oath"]);
        shows.startDialog("test");
        game.Wait(1);
        // Kept before leaving, because the movie's state is checked after the battle itself is
        // gone.
        var movie = UI_GameCG.Inst!;
        Assert.True(movie.MainContent.IsActive);
        // Minimizing brings up the question whether to leave, which can be answered even while the
        // movie covers the screen.
        game.World.Input.Minimize();
        game.Wait(1);
        game.Robot.Tap("Yes");
        game.Robot.WaitUntil(() => BattleMgr.inst == null && !UIDlgMgr.isLoading, "the town");
        Assert.False(movie.MainContent.IsActive);
    }

    [Fact]
    public void No_further_hero_is_asked_for_when_only_the_own_copy_of_a_lent_one_is_free()
    {
        using var game = Playtest.InTown();
        // Finds which hero the first story battle lends, by way of its row in the table of such
        // heroes.
        ushort lent = GameMgr.inst.g_npc_hero_k[game.Model.storyBattleStates[GameMgr.combineIndex(1, 1)].battle.npc_hero_id].hero_id;
        game.OnServer(player =>
        {
            ulong other = player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros.First(guid => guid != 0);
            // Leaves the player two heroes: his own copy of the lent one and another from his
            // line-up. The lent one already fights, so his copy cannot fill a further place.
            player.State.heros.RemoveAll(hero => hero.id != lent && hero.guid != other);
            // Only the second of the 15 places is taken, so no line-up refers to a hero who was
            // removed.
            foreach (var lineUp in player.State.bas) lineUp.heros = [0, other, .. new ulong[13]];
        });
        game.Wait(1);
        // Makes sure that the client has heard of the removal before the battle is prepared.
        Assert.Equal(2, game.Model.heroStates.Count);
        StartBattle(game, mayAsk: false);
    }

    [Fact]
    public void The_back_key_skips_the_march_and_leaves_the_formation_only_when_nothing_else_is_under_way()
    {
        using var game = Playtest.InTown();
        FormationShots.EnterStoryBattle(game, chapter: 2, index: 6);
        game.Robot.Find("Intro/Skip");
        game.Back();
        Newcomer.Talk(game);
        SkipIntro(game);
        var screen = Battle_Embattle.inst!;
        TapBox(game, screen.remote_BoxsInfo.First(box => box.hero is not null));
        Assert.True(screen.m_Tips.Object.IsActive);
        // The tips are open, so this press may only close them. The formation has to stay.
        game.Back();
        Assert.False(screen.m_Tips.Object.IsActive);

        var from = screen.local_BoxsInfo.First(box => box.hero is not null);
        var hero = from.hero;
        game.Robot.Press(PointOn(from));
        game.Robot.MoveTo(PointOn(screen.local_BoxsInfo.First(box => box.hero is null)));
        // Pressed while the hero is held over an empty box. The drag is given up, so the release
        // must not move him there.
        game.Back();
        game.Robot.Release();
        Assert.Same(hero, from.hero);

        // Nothing is open or held any more, so the same key now leaves the formation.
        game.Back();
        game.Robot.WaitUntil(() => Battle_Embattle.inst == null, "the town");
    }

    [Theory]
    [InlineData("UI_Sweep/OK")]
    [InlineData("UI_Sweep/<ForceGuide>CloseBtn")]
    [InlineData(null)]
    public void Every_exit_from_a_sweep_shows_its_level_up(string? button)
    {
        using var game = Playtest.InTown();
        // So much experience is certain to bring a level-up, which each exit then has to show.
        var sweep = new cs_rewards_sweep { rewards_l = [new() { player_exp = 100_000 }] };
        game.Open("UI_Sweep", new UI_Sweep_Sweepdata { sweepData = sweep });
        // Null stands for the back key, the one exit without a button.
        if (button is null) game.Back();
        else game.Tap(button);
        game.Settle();
        Assert.Equal("UI_Loot", game.TopWindow);
    }
}
