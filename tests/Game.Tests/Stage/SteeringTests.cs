/*
 * Steers a running battle through taps, drags and the wheel, and checks skill choice, camera,
 * pause, exit and speed. The constructor starts a story battle and waits until the player has
 * control, so each test begins at that point; some end that battle and begin one of another kind
 * or formation. ChooseDuringCutscene and Drag hold the input sequences that several checks need.
 * Dispose asserts that no errors were logged, which makes that check part of every test here.
 */
namespace Banners.Stage;

/// <summary>The player's controls in a running battle, by pointer only.</summary>
public sealed class SteeringTests : IDisposable
{
    readonly StageWorld stage_ = new();

    public SteeringTests()
    {
        stage_.Begin(stage_.Setup());
        stage_.RunUntil(() => stage_.Battle.camera!.playerCtrl && stage_.Screen.panel_bottom.isStringFinished);
    }

    public void Dispose()
    {
        stage_.AssertClean();
        stage_.Dispose();
    }

    [Fact]
    public void A_skill_is_previewed_cancelled_and_cast_by_taps()
    {
        var battle = stage_.Battle;
        var skills = stage_.Screen.panel_bottom.legionSkill;
        // A cell that can't be cast yet must ignore the tap: no preview opens and the battle
        // doesn't pause.
        var waiting = skills.cells.First(c => !c.isCanCast);
        stage_.Click(waiting);
        Assert.False(battle.isPause);

        // Two castable skills are needed, one to preview and another to switch to.
        stage_.RunUntil(() => skills.cells.Count(c => c != null && c.isCanCast) > 1 && battle.camera!.playerCtrl);
        var ready = skills.cells.Where(c => c != null && c.isCanCast).ToArray();
        stage_.Click(ready[0]);
        stage_.Run(0.5);
        uint frame = battle.frameId;
        Assert.True(battle.isPause && ready[0].isSelect);
        // The preview pulls the camera back to one and a half times the usual greatest distance,
        // so that the possible targets come into view.
        Assert.Equal(1.5f * battle.camera!.DistMax, battle.camera!.zoom, 0.1f);
        Assert.Contains(battle.legions, l => l.plate is { } p && (p.m_SelectTarget.IsActive || p.m_SelectSelf.IsActive));
        float[] poses = Poses();
        stage_.Run(0.3);
        // The heroes' animation times must not move either, since a pause that only stopped the
        // battle's frames would leave them marching on the spot.
        Assert.Equal(poses, Poses());

        // Tapping another skill moves the preview to it, and tapping open ground then cancels it.
        // Neither leaves an order in the input log, as the empty log below shows.
        stage_.Click(ready[1]);
        Assert.Equal((false, true), (ready[0].isSelect, ready[1].isSelect));
        stage_.Click(new Vector2(568, 400));
        stage_.Run(0.5);
        Assert.False(battle.isPause || ready[1].isSelect);
        Assert.True(battle.camera!.zoom < 1.4f * battle.camera!.DistMax);
        Assert.DoesNotContain(battle.legions, l => l.plate is { } p && (p.m_SelectTarget.IsActive || p.m_SelectSelf.IsActive));
        Assert.Empty(battle.offensive.inputLogs.logs);

        stage_.RunUntil(() => ready[0].isCanCast && battle.camera!.playerCtrl);
        stage_.Click(ready[0]);
        // The first tap previews the skill and the second on the same cell casts it.
        stage_.Click(ready[0]);
        stage_.RunUntil(() => battle.display.dialog.isExec, 1);
        stage_.RunUntil(() => battle.camera!.playerCtrl, 5);
        Assert.False(battle.isPause);
        Assert.True(battle.frameId > frame);
        // The log holds exactly one order, that of the tapped cell's legion, so the earlier
        // previews left no trace.
        Assert.Equal(ready[0].bl.guid, Assert.Single(battle.offensive.inputLogs.logs).input.legionGuid);
        Assert.True(battle.camera!.zoom > 2 * battle.camera!.DistMin);
        poses = Poses();
        stage_.Run(0.3);
        Assert.NotEqual(poses, Poses());

        // Reads the animation time of each legion's hero. Two readings are equal only if none of
        // the heroes has moved on between them.
        float[] Poses() => [.. battle.legions.Select(l => ((BattleLegionShow)l.showLayer!).heroCluster!.instances[0].animTime)];
    }

    [Fact]
    public void A_skill_chosen_during_a_cutscene_can_be_cancelled()
    {
        var battle = stage_.Battle;
        var chosen = ChooseDuringCutscene(1)[0];
        Assert.True(chosen.isSelect);
        stage_.Click(new Vector2(568, 400));
        stage_.RunUntil(() => !battle.display.dialog.isExec);
        stage_.Run(0.1);
        Assert.False(battle.isPause || chosen.isSelect);
    }

    /// <summary>
    /// Starts a cutscene of one second and taps the given number of castable skills in it. A tap
    /// takes four steps, about 0.13 seconds, so two taps end well before the cutscene does and the
    /// caller gets its cells back while it is still running.
    /// </summary>
    BattleInputPanel_LegionsSkill_Cell[] ChooseDuringCutscene(int count)
    {
        var battle = stage_.Battle;
        var skills = stage_.Screen.panel_bottom.legionSkill;
        stage_.RunUntil(() => skills.cells.Count(c => c != null && c.isCanCast) >= count && battle.camera!.playerCtrl);
        var ready = skills.cells.Where(c => c != null && c.isCanCast).Take(count).ToArray();
        var show = battle.display.dialog;
        show.createDialog("test", "0", "0");
        show.addDialogAction("test", "wait", ["1"]);
        show.startDialog("test");
        foreach (var cell in ready) stage_.Click(cell);
        return ready;
    }

    [Fact]
    public void A_skill_chosen_during_the_cutscene_that_wins_the_battle_does_not_pause_it()
    {
        var battle = stage_.Battle;
        var chosen = ChooseDuringCutscene(1)[0];
        Assert.True(chosen.isSelect);
        // The enemies die while the skill is still selected, so the battle is decided when the
        // cutscene would hand over to the preview. The list is copied in case a death changes it.
        foreach (var enemy in battle.defensive.legions.ToArray()) enemy.takeDamage(null, enemy.hp, false, 0);
        stage_.RunUntil(() => battle.isDecided, 3);
        Assert.False(battle.isPause || chosen.isSelect);
    }

    [Fact]
    public void All_skills_chosen_during_a_cutscene_of_a_live_duel_are_cast()
    {
        // The constructor's story battle has to be ended before the duel can begin.
        stage_.End();
        stage_.Run(0.1);
        stage_.Begin(stage_.Setup(type: E_g_battle_type.pvp));
        List<int> ordered = [];
        // Takes the place of the connection: each order the battle sends is noted by its legion's
        // guid, and nothing answers it until the test does.
        stage_.Battle.netPush = (_, record) => ordered.Add(((cs_battle_input_log)record!).input.legionGuid);
        var chosen = ChooseDuringCutscene(2);
        // Only one order is out at first. The second follows once the first has been accepted, and
        // the order of the taps is kept.
        stage_.RunUntil(() => ordered.Count == 1, 2);
        // The other device accepts it.
        stage_.Battle.netWork!.pvp_inputAccept();
        stage_.RunUntil(() => ordered.Count == 2, 1);
        Assert.Equal(chosen.Select(cell => cell.bl.guid), ordered);
    }

    /// <summary>
    /// The button stays down from before the cutscene until after it. The 290 pixels moved
    /// meanwhile must be lost, while the 10 pixels after it must drag the view again.
    /// </summary>
    [Fact]
    public void Moving_the_pointer_during_a_cutscene_does_not_drag_the_view_afterwards()
    {
        var camera = stage_.Battle.camera!;
        var input = stage_.World.Input;
        input.Down(new(600, 300));
        stage_.Run(0.05);
        input.Move(new(590, 300));
        stage_.Run(0.05);
        // Read after the small first drag, since that is the place to which the camera returns.
        var before = camera.pos;
        var show = stage_.Display.shows;
        show.createDialog("test", "0", "0");
        show.addDialogAction("test", "cam_fade_in", ["0.5", "0.1"]);
        show.addDialogAction("test", "wait", ["0.5"]);
        show.startDialog("test");
        stage_.Run(0.2);
        Assert.False(camera.playerCtrl);
        input.Move(new(300, 300));
        // Once control is back, the drag has to continue from where the pointer is now. Measured
        // from its old place, the view would jump by the whole distance.
        stage_.RunUntil(() => camera.playerCtrl);
        stage_.Run(0.1);
        Assert.Equal(before.X, camera.pos.X, 0.1f);
        input.Move(new(290, 300));
        stage_.Run(0.1);
        Assert.NotEqual(before.X, camera.pos.X, 0.1f);
        input.Up(new(290, 300));
    }

    [Fact]
    public void The_camera_follows_the_pointer_the_wheel_and_its_button()
    {
        var camera = stage_.Battle.camera!;
        var button = stage_.Screen.panel_top.m_DoubleClickCameraBtn.Get<Button>()!;
        stage_.World.Input.Wheel(new(500, 300), new(1, 0));
        stage_.Run(0.1);
        Assert.True(camera.isFollowing);

        List<float> zooms = [];
        // With the clock stopped the battle stands still, so the changes in the view come from the
        // input alone. The camera must move nevertheless.
        stage_.World.Clock.Scale = 0;
        for (int i = 0; i < 3; i++)
        {
            stage_.Click(button);
            stage_.Run(0.4);
            zooms.Add(camera.zoom);
        }
        // The button goes through three distances: first the farthest, then the nearest, then one
        // in between.
        Assert.True(zooms[0] > zooms[2] && zooms[2] > zooms[1], string.Join(' ', zooms));
        Assert.Equal(camera.DistMin, zooms[1], 0.1f);

        var before = camera.pos;
        Drag(new(600, 300), new(500, 350));
        // The ground goes with the pointer: a drag to the left and up moves the camera to the
        // right and down.
        Assert.True(camera.pos.X > before.X && camera.pos.Y < before.Y);
        for (int i = 0; i < 40; i++) Drag(new(700, 300), new(400, 300));
        // Forty drags of 300 pixels go far beyond the edge. The exact value holds because the
        // position is cut off at the limit.
        Assert.Equal(162, camera.pos.X);

        stage_.World.Clock.Scale = 1;
        stage_.World.Input.Wheel(new(500, 300), new(0, 2));
        stage_.Run(0.1);
        // Zooming by the wheel aims at the pointer, so the ground beneath it may shift by less
        // than 12 while the distance shrinks to 0.72 of its value.
        var under = camera.raycast(new(500, 300));
        stage_.Run(1);
        Assert.Equal(zooms[2] * 0.72f, camera.zoom, 0.3f);
        Assert.True(Vector3.Distance(under, camera.raycast(new(500, 300))) < 12);
    }

    [Fact]
    public void Without_input_the_camera_keeps_every_legion_on_screen_and_zooms_in_on_the_fight()
    {
        var battle = stage_.Battle;
        var camera = stage_.Battle.camera!;
        float atStart = camera.dist, closest = atStart;
        for (int second = 0; second < 12; second++)
        {
            // Cutscenes move the camera as they like, so the positions are checked only while the
            // player has control.
            stage_.RunUntil(() => camera.playerCtrl);
            closest = Math.Min(closest, camera.dist);
            foreach (var legion in battle.legions.Where(l => !l.isDead))
            {
                var at = camera.cam.WorldToScreen(legion.lerpPos);
                // The wider margin above and below keeps the legions out of the strips at the top
                // and bottom of the screen.
                Assert.InRange(at.X, 20, stage_.World.Device.Width - 20);
                Assert.InRange(at.Y, 100, stage_.World.Device.Height - 100);
            }
            stage_.Run(1);
        }
        Assert.True(closest < atStart, $"{closest} of {atStart}");
    }

    [Fact]
    public void The_near_view_follows_the_armies_into_the_fight()
    {
        var battle = stage_.Battle;
        var camera = battle.camera!;
        stage_.RunUntil(() => camera.playerCtrl);
        // Two presses of the camera button lead to the nearest distance, the second of its three.
        for (int i = 0; i < 2; i++)
        {
            stage_.Click(stage_.Screen.panel_top.m_DoubleClickCameraBtn.Get<Button>()!);
            stage_.Run(0.4);
        }
        // The query is evaluated anew at each use, so it gives the legions fighting at that
        // moment. A stored list would go stale while the test waits.
        var fighters = battle.legions.Where(legion => legion.isMelee() && legion.isAttacking());
        stage_.RunUntil(() => fighters.Any());
        stage_.Run(3);
        stage_.RunUntil(() => camera.playerCtrl && fighters.Any());
        Assert.Equal(camera.DistMin, camera.zoom, 1f);
        Assert.InRange(fighters.Min(legion => Vector2.Distance(legion.pos2D, camera.pos)), 0, 15);

        // It glides from fight to fight, and stops only for cutscenes.
        Vector2 place = camera.pos;
        Vector2? speed = null;
        float jerk = 0;
        stage_.RunUntil(() =>
        {
            // The shift since the last step, or null during cutscenes and pauses, when jumps are
            // allowed. Only two known shifts in a row are compared: 0.5 and then 0.7 in the same
            // direction give a jerk of 0.2.
            Vector2? now = camera.playerCtrl && !battle.isPause ? camera.pos - place : null;
            place = camera.pos;
            if (speed is { } before && now is { } after) jerk = Math.Max(jerk, Vector2.Distance(before, after));
            speed = now;
            return battle.isDecided;
        });
        Assert.InRange(jerk, 0, 0.3f);
    }

    /// <summary>In any formation, also the fullest, and clear of the portraits and the health bars.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(0, 4, 10, 14)]
    [InlineData(0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14)]
    public void The_high_view_shows_every_legion(params int[] boxes)
    {
        // The constructor's battle is left first, because the formation can only be chosen in the
        // setup of a new one.
        stage_.End();
        var setup = stage_.Setup();
        // Both sides get the same hero in the same boxes, so the fullest case puts 30 legions on
        // the screen.
        foreach (var side in (cs_battle_player_info[])[setup.off_player, setup.def_player])
            side.legions = [.. boxes.Select(box => LegionBuilder.Make(new HeroState(GameMgr.inst.g_hero_k[13052]), box))];
        stage_.Begin(setup);
        stage_.RunUntil(() => stage_.Battle.camera!.playerCtrl);
        // One press leads to the farthest distance, the first of the button's three.
        stage_.Click(stage_.Screen.panel_top.m_DoubleClickCameraBtn.Get<Button>()!);
        stage_.Run(0.4);
        foreach (var legion in stage_.Battle.legions)
        {
            var at = stage_.Battle.camera!.cam.WorldToScreen(legion.lerpPos);
            // The margins are fixed for a window of 1136 by 640: x from 40 to 1096 and y from 115
            // to 550.
            Assert.InRange(at.X, 40, 1136 - 40);
            Assert.InRange(at.Y, 115, 640 - 90);
        }
    }

    /// <summary>
    /// The pointer is held for two steps at each place, so the press, the move and the release are
    /// seen in separate steps.
    /// </summary>
    void Drag(Vector2 from, Vector2 to)
    {
        stage_.World.Input.Down(from);
        stage_.Run(0.05);
        stage_.World.Input.Move(to);
        stage_.Run(0.05);
        stage_.World.Input.Up(to);
        stage_.Run(0.05);
    }

    [Fact]
    public void The_exit_button_asks_first_and_pauses_the_battle()
    {
        var battle = stage_.Battle;
        var menu = stage_.Screen.panel_bottom.menu;
        stage_.Click(menu.ExitBtn.Get<Button>()!);
        stage_.Run(0.3);
        Assert.True(UIDlgMgr.isOpenMessageBox);
        uint frame = battle.frameId;
        // Asking to leave once more while the question is open must not resume the battle or put a
        // second box beside the first, which OpenBox would reject.
        menu.exit();
        stage_.Run(1);
        Assert.Equal(frame, battle.frameId);
        stage_.Click(OpenBox.ButtonNo);
        stage_.Run(1);
        Assert.True(battle.frameId > frame);

        // Another message takes the question's place, and its answer with it.
        menu.exit();
        UIDlgMgr.messageBox(null, "?", false);
        stage_.Run(1);
        frame = battle.frameId;
        // This OK answers the message that took the question's place. The battle must go on and
        // not be left, and the pause that came with the question must be lifted.
        stage_.Click(OpenBox.ButtonOK);
        stage_.Run(1);
        Assert.True(battle.frameId > frame);
    }

    /// <summary>
    /// Fails unless exactly one message box is active, so each use also checks that boxes don't
    /// pile up.
    /// </summary>
    UIDlgMgr_MessageBoxInfo OpenBox => stage_.World.Scenes.FindAll<UIDlgMgr_MessageBoxInfo>().Single(b => b.Object.IsActiveInHierarchy);

    [Fact]
    public void A_decided_battle_can_be_neither_left_nor_paused_by_a_skill()
    {
        var battle = stage_.Battle;
        var bottom = stage_.Screen.panel_bottom;
        stage_.RunUntil(() => bottom.legionSkill.cells.Any(c => c != null && c.isCanCast) && battle.camera!.playerCtrl);
        foreach (var enemy in battle.defensive.legions.ToArray()) enemy.takeDamage(null, enemy.hp, false, 0);
        stage_.RunUntil(() => battle.isDecided, 2);
        // The battle is decided but the result isn't shown yet. In this gap neither the skill nor
        // the exit button may have an effect.
        stage_.Click(bottom.legionSkill.cells.First(c => c != null && c.isCanCast));
        stage_.Click(bottom.menu.ExitBtn.Get<Button>()!);
        Assert.Null(stage_.Result);
        Assert.False(battle.isPause || UIDlgMgr.isOpenMessageBox);
    }

    [Fact]
    public void Speed_and_automation_are_kept_for_the_next_battle()
    {
        var menu = stage_.Screen.panel_bottom.menu;
        var skills = stage_.Screen.panel_bottom.legionSkill;
        Assert.False(menu.speedLock.IsActive);
        stage_.Click(menu.SpeedBtn.Get<Button>()!);
        Assert.Equal(1.5f, stage_.World.Clock.Scale);
        stage_.Click(skills.m_Auto);
        // More than two logged orders without a tap on a skill show that automation is really
        // casting.
        stage_.RunUntil(() => stage_.Battle.offensive.inputLogs.logs.Count > 2);

        stage_.End();
        stage_.Run(0.1);
        // Ending the battle puts the clock back to normal speed. The chosen 1.5 is remembered
        // apart from it and applied when the next battle begins.
        Assert.Equal(1, stage_.World.Clock.Scale);
        stage_.Begin(stage_.Setup());
        Assert.Equal((1.5f, true), (stage_.World.Clock.Scale, stage_.Screen.panel_bottom.legionSkill.isAutomation));

        stage_.End();
        stage_.Run(0.1);
        // A battle of this type starts at normal speed even though 1.5 is remembered.
        stage_.Begin(stage_.Setup(type: E_g_battle_type.juezhan));
        Assert.Equal(1, stage_.World.Clock.Scale);
    }
}
