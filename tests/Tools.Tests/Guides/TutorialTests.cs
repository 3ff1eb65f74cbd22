/*
 * Plays the battle tutorials at the formation, during the fight and after a poor result, and
 * checks the step counts, line-ups and game speed they lead to. AtFormation places a line-up,
 * opens a story battle and skips its intro; InBattle goes on into the running fight and raises a
 * tutorial event. Battle_Embattle.inst and BattleMgr.inst are global, so tests read them only
 * after the game has been led that far. Place takes the same "box:hero" notation that LineUp
 * returns, which lets plain strings serve as both input and expectation.
 */
using System.Numerics;
using Banners.Server;

namespace Banners.Tools;

public sealed class TutorialTests
{
    /// <summary>A battle without a tutorial, a script or a lent hero.</summary>
    const ushort Plain = 10005;

    /// <summary>The line-up as "box:hero box:hero", in the order of the slots.</summary>
    static string LineUp() =>
        string.Join(' ', Battle_Embattle.inst!.local_BoxsInfo.Where(b => b.hero is { isMineNpcHero: false })
            .OrderBy(b => b.id).Select(b => $"{b.id}:{b.hero!.hero_id}"));

    /// <summary>
    /// The battle must be among the model's story battles, or First throws. The caller owns the
    /// returned game and disposes of it.
    /// </summary>
    static Playtest AtFormation(ushort battle, string lineUp)
    {
        var game = Playtest.InTown(player => Place(player, lineUp), new() { HasBots = false });
        game.Open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(game.Model.storyBattleStates.Values.First(b => b.battle_id == battle)));
        game.Tap("<ForceGuide>StoryBattleStart");
        SkipIntro(game);
        return game;
    }

    /// <summary>
    /// Each poll makes one tap at most, because a successful tap ends the condition. The formation
    /// is asked only when there is neither an intro nor a talk left to tap away, so it need not
    /// exist before.
    /// </summary>
    static void SkipIntro(Playtest game) =>
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Intro/Skip") && !game.Robot.TryTap("UI_Talk") && !Battle_Embattle.inst!.isInIntro, "formation");

    static void Place(Player player, string lineUp)
    {
        var places = new ulong[BattleSetup.Boxes];
        // For "2:13052 8:12055" the new guids go to indexes 2 and 8 and the other entries stay 0.
        // A box outside the array or a malformed pair throws.
        foreach (string[] place in lineUp.Split(' ').Select(p => p.Split(':'))) places[int.Parse(place[0])] = player.ReceiveHero(ushort.Parse(place[1])).guid;
        player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros = [.. places];
        // The spares are owned but not placed, so a tutorial can ask for them, as battle 10003
        // does when it adds 12055 in box 3.
        foreach (ushort spare in (ushort[])[13052, 12055, 13045]) player.ReceiveHero(spare);
    }

    [Theory]
    [InlineData(10000, "3:13052", 0, "3:13052")]
    [InlineData(10003, "2:13052", 3, "2:13052 3:12055")]
    [InlineData(10003, "2:13052 8:12055", 0, "2:13052 8:12055")]
    [InlineData(10007, "2:13052", 3, "0:13052 2:13045")]
    [InlineData(10007, "11:13045", 1, "2:13045")]
    public void A_formation_tutorial_leaves_the_planned_line_up(ushort battle, string before, int steps, string after)
    {
        using var game = AtFormation(battle, before);
        // Zero steps means that the line-up is accepted as it stands: battle 10003 asks for
        // nothing if 12055 is already in box 8.
        Assert.Equal(steps, game.FollowGuide());
        Assert.Equal(after, LineUp());
    }

    /// <summary>12055 and 13004 are lancers, 12003 is a rider.</summary>
    [Theory]
    [InlineData("Battle_Guide_1_5", "7:13052", 2, "6:13052")]
    [InlineData("Battle_Guide_5_4", "2:12003 8:12055", 2, "2:12055 7:12003")]
    [InlineData("Battle_Guide_5_4", "2:12055 3:13004 11:12003", 1, "2:12055 3:13004 7:12003")]
    [InlineData("Battle_Guide_5_4", "2:12055", 0, "2:12055")]
    [InlineData("Battle_Guide_6_4", "3:12003 8:12055 9:13004", 3, "3:12055 8:13004 13:12003")]
    [InlineData("Battle_Guide_6_4", "1:13004 3:12055 8:12003", 2, "3:12055 8:13004 13:12003")]
    [InlineData("Battle_Guide_6_4", "1:13004 2:12055 3:13052 13:12003", 2, "1:13052 3:13004 8:12055 13:12003")]
    public void A_rearrangement_allows_for_the_swaps_of_its_earlier_moves(string script, string before, int steps, string after)
    {
        using var game = AtFormation(Plain, before);
        // The last case shows a swap: 13004 and 13052 trade boxes 1 and 3 and 12055 goes from 2 to
        // 8. Three heroes move in two steps, so a script that planned each move from the first
        // line-up would count wrongly.
        BattleMgr.inst!.battleGuideMgr.startGuideBattle(script);
        Assert.Equal(steps, game.FollowGuide());
        Assert.Equal(after, LineUp());
    }

    [Fact]
    public void The_spear_tutorial_clears_the_leaders_lane_once()
    {
        using var game = AtFormation(10014, "1:12003 2:13052 3:12002 7:12004 10:12055");
        Assert.Equal(0, game.FollowGuide());

        var screen = Battle_Embattle.inst!;
        var tutorial = BattleMgr.inst!.battleGuideMgr;
        // Entering the formation brought no steps. The tutorial is played only now, with the
        // preference set before the script starts.
        new BattlePreference("~Battle10014Guide").set(1);
        tutorial.startGuideBattle("Battle_Guide_3_4");
        game.FollowGuide();
        var leader = screen.remote_BoxsInfo.Single(b => b.hero?.hero_id == 54073);
        var front = screen.local_BoxsInfo.First(b => b.line.lineId == leader.line.lineId && b.hero is not null);
        Assert.Equal((12055, leader.row + 1), (front.hero!.hero_id, front.row));
        // Asking for the script again yields no steps, which is the "once" in the test's name.
        Assert.Empty(tutorial.info.init("Battle_Guide_3_4"));
    }

    /// <summary>A lone lancer of level 1 loses. The advice counts on the chapter's window being on top again when the map returns.</summary>
    [Theory]
    [InlineData(12500, "Guide_3_8_ok", 3 + 2, "Battle_Guide_3_4")]
    [InlineData(12499, "Guide_3_8_error", 1, null)]
    public void A_poor_result_in_the_spear_battle_leads_a_strong_player_back_into_its_tutorial(uint power, string advice, int steps, string? tutorial)
    {
        using var game = Playtest.InTown(player => Place(player, "10:12055"), new() { HasBots = false, Timeout = 300 });
        game.Tap("<ForceGuide>worldMap");
        game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(3, false, 0));
        game.Tap("<ForceGuide>StoryStageIndex4", "<ForceGuide>StoryBattleStart");
        SkipIntro(game);
        game.Tap("<ForceGuide>UI_Battle_Start");
        if (game.Sees("Yes")) game.Tap("Yes");
        game.Robot.WaitUntil(() => !game.Robot.TryTap("UI_Talk") && BattleMgr.inst!.bf.stopping is { isStart: true }, "result");

        // Set after the battle is decided, so it affects the advice and not the fight. The two
        // cases lie on either side of the limit: 12500 is enough, 12499 is not.
        game.Model.playerInfo.raw.power = power;
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Continue") && game.Guide != null, "advice");
        Assert.Equal(advice, game.GuideName);
        Assert.Equal(steps, game.FollowGuide());
        // The weaker advice does not lead into a tutorial, so there may be no BattleMgr, and the
        // null this gives is what that case expects.
        Assert.Equal(tutorial, BattleMgr.inst?.battleGuideMgr.info.scriptName);
    }

    [Fact]
    public void A_drag_step_takes_only_the_guided_move()
    {
        using var game = AtFormation(10007, "3:13052 11:13045");
        game.WaitForGuideStep();
        // The guided move is 11 to 2. This drag has the right start and a wrong end, the next one
        // a wrong start and the right end, so both ends must be checked.
        game.Robot.Drag(PointOn(11), PointOn(7));
        game.Robot.Drag(PointOn(3), PointOn(2));
        game.Back();
        Assert.Equal("3:13052 11:13045", LineUp());
        Assert.Equal(1, game.FollowGuide());
    }

    /// <summary>
    /// Projects the box's place in the world onto the screen, so it needs an open formation that
    /// has this box.
    /// </summary>
    static Vector2 PointOn(int box) =>
        Battle_Embattle.inst!.camera_.WorldToScreen(Battle_Embattle.inst.getBoxInfo(true, box)!.Object.Position).AsVector4().AsVector2();

    [Fact]
    public void A_click_step_lets_no_hero_be_picked_up()
    {
        using var game = AtFormation(10003, "2:13052");
        game.WaitForGuideStep();
        var box = Battle_Embattle.inst!.getBoxInfo(true, 2)!;
        // Raw input keeps the button down. After a release a refused hero might already be back in
        // its box, and the comparison would miss that it had been picked up.
        game.World.Input.Down(PointOn(2));
        game.Wait(0.1);
        game.World.Input.Move(PointOn(7));
        game.Wait(0.1);
        Assert.Equal(box.pos, box.armyPosition);
    }

    [Fact]
    public void A_step_with_two_lines_draws_both_until_a_click()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        GuideShots.StartTwoLinesTutorial(game);
        game.WaitForGuideStep();
        Assert.Single(game.World.Scenes.FindAll<BattleHUDLine2>());
        Assert.Single(game.World.Scenes.FindAll<BattleHUDLine3>());

        Assert.Equal(1, game.FollowGuide());
        Assert.Empty(game.World.Scenes.FindAll<BattleGroundLine>());
    }

    [Theory]
    [InlineData(1, 4)]
    [InlineData(2, 5)]
    [InlineData(3, 4)]
    [InlineData(4, 4)]
    [InlineData(5, 1)]
    public void A_lesson_can_be_followed_and_is_then_won(ushort lesson, int steps)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false, Timeout = 300 });
        GuideShots.EnterLesson(game, lesson);
        Assert.Equal(steps, game.FollowGuide());
        // Following the guide of lesson 5 ends before the battle has begun, so the test starts it
        // itself.
        if (lesson == 5) game.Tap("<ForceGuide>UI_Battle_Start");

        int interruptions = 0;
        var battle = BattleMgr.inst!.bf;
        // Follows guides that appear during the fight and adds up their steps. Lesson 3 must have
        // exactly one; a second ends the wait at once and fails the next check instead of playing
        // on.
        game.Robot.WaitUntil(() => (interruptions += game.FollowGuide()) > 1 || battle.stopping is { isStart: true }, "result");
        Assert.Equal(lesson == 3 ? 1 : 0, interruptions);
        Assert.True(battle.stopping!.isWin);
    }

    /// <summary>Starts the tutorial as a battle script would.</summary>
    static Playtest InBattle(int guide)
    {
        var game = AtFormation(Plain, "2:13052 12:14001");
        game.Robot.Timeout = 300;
        game.Tap("<ForceGuide>UI_Battle_Start");
        if (game.Sees("Yes")) game.Tap("Yes");
        // The event must reach a running battle, so wait for its first frame.
        game.Robot.WaitUntil(() => BattleMgr.inst!.bf.frameId > 0, "battle");
        BattleMgr.inst!.battleGuideMgr.info.analyzeEvent(guide);
        return game;
    }

    [Fact]
    public void The_camera_and_skill_lessons_end_with_a_cast_and_the_former_speed()
    {
        using var game = InBattle(2);
        var battle = BattleMgr.inst!.bf;
        game.Robot.WaitUntil(() => game.Guide != null, "camera lesson");
        Assert.Equal(3, game.FollowGuide());

        // Stands for a speed chosen by the player. The lesson has to bring it down to 1 and pause,
        // then restore 2 after the cast.
        game.World.Clock.Scale = 2;
        battle.offensive.aliveLegions.First(l => l.info.template_id == 14001).addFury(BattleLegion.maxFury);
        game.Robot.WaitUntil(() => game.Guide != null, "skill lesson");
        Assert.Equal((1f, true), (game.World.Clock.Scale, battle.isPause));
        Assert.Equal(2, game.FollowGuide());
        game.Robot.WaitUntil(() => battle.offensive.inputLogs.logs.Count == 1 && !battle.isPause && !battle.display.dialog.isExec, "cast");
        Assert.Equal(2, game.World.Clock.Scale);
    }

    [Fact]
    public void A_skill_lesson_whose_legion_has_fallen_never_pauses_the_battle()
    {
        using var game = InBattle(1);
        var battle = BattleMgr.inst!.bf;
        game.Wait(3);
        var legion = battle.offensive.aliveLegions.First(l => l.info.template_id == 14001);
        legion.addFury(BattleLegion.maxFury);
        // No step runs between the fury and the deadly damage, so the legion is gone before the
        // lesson it called for can begin.
        legion.takeDamage(null, new FP.Number(long.MaxValue >> 20), false, 0);
        game.Wait(5);
        Assert.False(battle.isPause);
        Assert.Null(game.Guide);
    }

    [Fact]
    public void A_replay_does_not_wait_for_the_lesson_of_its_battle()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false, Timeout = 300 });
        var lesson = GameMgr.inst.g_battle_k[10001];
        var setup = BattleSetup.Make(lesson, E_g_battle_type.story_battle, new(1));
        setup.off_player = BattleSetup.NpcSide(lesson.hero_legions_id, "", "");
        game.Model.playVideo(null, null, new() { bf_info = setup }, lesson.id);
        // This is the check itself: a replay that waited for a lesson step would never get to this
        // control, and the search would fail.
        game.Robot.Find("Watched");
    }
}
