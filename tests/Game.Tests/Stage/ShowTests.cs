/*
 * Runs scripted cutscenes inside a headless battle and checks what they do to the battle, the
 * camera, the soldiers and the screen. A test usually calls Begin, which returns once the player
 * controls the camera, then Play, which turns short text commands into a started cutscene, and
 * then steps the world while it looks at the display. A cutscene's end and the camera's return are
 * separate moments: isExec falls first, and playerCtrl rises once the view is handed back. Tests
 * therefore wait for the one they need. The stage is shared by a test's helpers and released in
 * Dispose.
 */
namespace Banners.Stage;

/// <summary>Scripted cutscenes during a battle.</summary>
public sealed class ShowTests : IDisposable
{
    readonly StageWorld stage_ = new();

    public void Dispose() => stage_.Dispose();

    /// <summary>
    /// Waits past frame 60 and for the player's control of the camera, so that positions read by
    /// the caller come from a running battle and not from its opening.
    /// </summary>
    BattleField Begin(cs_battle_field_info? setup = null)
    {
        stage_.Begin(setup ?? stage_.Setup());
        stage_.RunUntil(() => stage_.Battle.camera!.playerCtrl && stage_.Battle.frameId > 60);
        return stage_.Battle;
    }

    /// <summary>Starts a cutscene from actions as scripts write them: a name and its arguments.</summary>
    void Play(string endWait, params ReadOnlySpan<string> actions)
    {
        var shows = stage_.Display.shows;
        // The cutscenes started here share the name "s", so a test can append to the running one
        // by calling addDialogAction with that name.
        shows.createDialog("s", endWait, "0.25");
        foreach (string action in actions)
        {
            // The first word is the action and the rest are its arguments: "wait 1" becomes "wait"
            // with ["1"], and "wait_input" gets an empty list. An argument therefore can't contain
            // a space.
            var words = action.Split(' ');
            shows.addDialogAction("s", words[0], words[1..]);
        }
        shows.startDialog("s");
    }

    /// <summary>
    /// Three cutscenes run in one battle: a long one that stops for a tap, one that starts before
    /// the camera is back from the first, and one that takes the camera only later. The view has to
    /// return to where it was each time.
    /// </summary>
    [Fact]
    public void The_battle_waits_for_a_cutscene_and_the_camera_returns()
    {
        var battle = Begin();
        var shows = stage_.Display.shows;
        var camera = battle.camera!;
        var own = battle.offensive.legions[0];
        var foe = battle.defensive.legions[0];
        battle.display.effects.load("proj_fangshi");
        var soldiers = ((BattleLegionShow)foe.showLayer!).soldierClusters.Count;
        Vector2 before = camera.pos;
        float dist = camera.dist;
        Vector3 axis = camera.axis;
        // No step lies between this reading and the start of the cutscene, so the later comparison
        // proves that the battle stood still from its first moment.
        uint frame = battle.frameId;

        Play("0.5", "card_show true 12002 hero_name_12002", "text_show false battle_scene_reserve_arrives", "wait_input", "text_hide", "card_hide true",
            $"cam_set_axis 20 0 0 0.2 Fast", $"create_proj_to_bl proj_fangshi {own.guid} {foe.guid} 1 20 true shot", "cam_follow_lable shot", "wait 1",
            $"bl_radius_clusters_die {foe.guid} 30 1 true 0.3", "cam_fade_in 0.5 0.1", "wait 0.6");
        // Three seconds are far more than the actions before wait_input need, so the card and the
        // text are still there only because the script is waiting for a tap.
        stage_.Run(3);
        Assert.True(shows.leftCard.Object.IsActive && shows.dlgBackgroud.IsActive && shows.Arraw.Object.IsActive && shows.isExec);

        // A drag only moves the view.
        stage_.World.Input.Down(new Vector2(568, 330));
        stage_.World.Input.Move(new Vector2(668, 330));
        stage_.Run(0.05);
        stage_.World.Input.Up(new Vector2(668, 330));
        stage_.Run(0.05);
        Assert.True(shows.dlgBackgroud.IsActive);

        // A press and release in one place counts as the tap that wait_input needs. The script
        // then goes on to hide the text and the card.
        stage_.Click(new Vector2(568, 330));
        Assert.False(shows.leftCard.Object.IsActive || shows.dlgBackgroud.IsActive);
        // Called directly while the script isn't waiting for input, the text appears without the
        // arrow that invites a tap. It is hidden again so that it doesn't stay over the rest of
        // the cutscene.
        shows.text_show(false, "battle_scene_reserve_arrives");
        Assert.False(shows.Arraw.Object.IsActive);
        shows.text_hide();
        stage_.Run(0.5);
        Assert.NotEqual(before, camera.pos);
        stage_.Run(0.8);
        Assert.True(((BattleLegionShow)foe.showLayer!).soldierClusters.Count < soldiers);
        // The script is still running here, so the unchanged frame number below covers the tap,
        // the projectile and the deaths of the soldiers.
        Assert.True(shows.isExec && !camera.playerCtrl);
        Assert.Equal(frame, battle.frameId);

        stage_.RunUntil(() => !shows.isExec, 2);
        // A second cutscene starts before the camera is back, and so before the nameplates are: it returns to the position from before the first.
        stage_.Run(0.2);
        Assert.Equal(0, stage_.Screen.hudMgr.plates.Alpha);
        Play("0", "cam_fade_in 0.5 0.1", "cam_move_to 50 50 60 0.1", "wait 0.2");
        stage_.Run(0.1);
        Assert.Equal(stage_.World.Layers[BattleCamera.highlightLayerName], stage_.Display.crowds.meshes.layer);
        // Waits for the camera and not for isExec, since the way back begins only after the last
        // action. The position, distance and axis compared below are those read before the first
        // cutscene.
        stage_.RunUntil(() => camera.playerCtrl, 3);
        Assert.True(battle.frameId > frame);
        Assert.True(Vector2.Distance(before, camera.pos) < 0.01f, $"{before} {camera.pos}");
        Assert.Equal(1, stage_.Screen.hudMgr.plates.Alpha);
        Assert.Equal(dist, camera.dist, 0.01f);
        Assert.True(Vector3.Distance(axis, camera.axis) < 0.01f, $"{axis} {camera.axis}");
        stage_.Run(0.5);
        Assert.Equal(Layers.Default, stage_.Display.crowds.vfx.layer);

        // A third has no camera action until the script adds one.
        before = camera.pos;
        Play("0", "wait 0.2");
        Assert.True(shows.isExec && camera.playerCtrl);
        // Appended before the world is stepped again, so the first wait of 0.2 is still running
        // and the cutscene can't have ended yet.
        shows.addDialogAction("s", "cam_move_to", ["50", "50", "60", "0.1"]);
        shows.addDialogAction("s", "wait", ["0.2"]);
        stage_.RunUntil(() => !camera.playerCtrl, 1);
        stage_.RunUntil(() => !shows.isExec && camera.playerCtrl, 3);
        Assert.True(Vector2.Distance(before, camera.pos) < 0.01f, $"{before} {camera.pos}");
        stage_.AssertClean();
    }

    /// <summary>
    /// The two windows have ratios of about 1.78 and 1.33. The narrower one shows less at the
    /// sides, so it is the harder case.
    /// </summary>
    [Theory]
    [InlineData(1136, 640)]
    [InlineData(800, 600)]
    public void A_cutscene_shows_the_armies_at_the_sides_in_any_common_window(int width, int height)
    {
        Begin();
        stage_.World.Device = new NoGraphicsDevice(width, height);
        Play("5", "cam_move_to 0 0 300 0.1", "cam_set_axis 30 0 0 0.1 Fast", "wait 0.5");
        // At 0.45 seconds the camera actions of 0.1 are over, but the wait of 0.5 is not, so the
        // points are measured in the cutscene's own view.
        stage_.Run(0.45);
        // The points lie 165 to the left and right of the centre on the ground. Only their
        // horizontal place on the screen is checked.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            Assert.InRange(stage_.Battle.camera!.cam.WorldToScreen(new(side * 165, 0, 0)).X, 0, width);
    }

    /// <summary>
    /// Covers both ways out of a projectile's view, the strategy view and another cutscene. The
    /// strategy view is also tried with the player as the defender, whose camera may look the other
    /// way, which is why the direction is read from the battle and not written as a constant.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void After_following_a_projectile_the_camera_looks_ahead_again(bool isTargeting, bool isAttacker)
    {
        var setup = stage_.Setup();
        setup.isPlayerOff = isAttacker;
        var battle = Begin(setup);
        var camera = battle.camera!;
        var ahead = camera.focusT.Forward;
        int from = battle.offensive.legions[0].guid, to = battle.defensive.legions[^1].guid;
        Play("2", $"create_proj_to_bl proj_fangshi {from} {to} 0.3 20 true shot", "cam_follow_lable_new shot 20 0 60", "wait 0.5");
        stage_.RunUntil(() => !stage_.Display.shows.isExec, 3);
        // Confirms that the camera is still turned away when the script ends. Without this, the
        // final comparison would also pass if the projectile had never been followed.
        Assert.True(Vector3.Distance(ahead, camera.focusT.Forward) > 0.1f);

        if (isTargeting) stage_.Display.shows.strategyView();
        else Play("2", "cam_move_to 0 0 60 0.1", "wait 1");
        stage_.Run(0.5);
        Assert.True(Vector3.Distance(ahead, camera.focusT.Forward) < 0.01f, $"{ahead} {camera.focusT.Forward}");
    }

    /// <summary>
    /// Each entry is one cutscene, the first of them without actions. {0} and {1} are filled in by
    /// Every_cutscene_ends with the guids of the first attacker and the first defender, so a new
    /// entry must not use braces for anything else.
    /// </summary>
    static readonly string[][] wrong_ =
    [
        [],
        ["nonsense 1 2"], ["wait soon"], ["wait"],
        ["play_CG nowhere"], ["play_card_anim nothing nobody"], ["play_card_anim zhansha nobody"], ["card_show false nobody no_such_key"],
        ["create_proj_to_bl nothing {0} {1} 0.2 20 true x", "cam_follow_lable_new x 10 0 20", "wait 0.1"],
        ["create_proj_to_bl nothing 99999 {1} 0.2 20 true x", "cam_look_at_lable x"],
        ["bl_add_vfx {0} nothing 1 0 false all nobody"],
        ["bl_hero_play_action {0} nothing false", "bl_hero_play_action 99999 attack false"],
        ["bp_radius_clusters_die true 0 0 0 1 0.1", "bp_move_collision_die true 5 5 5 5 1 3 start", "move_collision_die {0} {0} 0 3 x"],
        ["bl_show_ui_skill_tips {0} 99", "playOneCache", "cam_setting Moon Position 1 2 3 0.1"],
    ];

    /// <summary>A cutscene with faulty actions still ends, and the battle goes on.</summary>
    [Fact]
    public void Every_cutscene_ends()
    {
        var battle = Begin();
        // The scripts run one after another in the same battle, so each must also leave it fit for
        // the next one.
        foreach (string[] actions in wrong_)
        {
            int ends = 0;
            uint frame = battle.frameId;
            // The callback has to run exactly once: a count of 0 means that whoever cast the skill
            // is never told of its end, and 2 that he is told twice.
            stage_.Display.shows.setActiveSkillEndFunc(() => ends++);
            Play("0", [.. actions.Select(a => string.Format(a, battle.offensive.legions[0].guid, battle.defensive.legions[0].guid))]);
            // Meanwhile an enemy may cast a skill of his own.
            for (int i = 0; i < 240 && !(battle.frameId > frame && battle.camera!.playerCtrl); i++) stage_.World.Step(1 / 30.0);
            Assert.True(ends == 1 && battle.frameId > frame && battle.camera!.playerCtrl, string.Join("; ", actions));
        }
    }

    /// <summary>
    /// The soldiers' flight outlasts the short cutscene that throws them. The test follows one of
    /// them through the pause for choosing a skill and into another cutscene.
    /// </summary>
    [Fact]
    public void Soldiers_thrown_by_a_cutscene_hold_still_while_the_next_skill_is_chosen_and_fall_on_in_its_cutscene()
    {
        var battle = Begin();
        var skills = stage_.Screen.panel_bottom.legionSkill;
        stage_.RunUntil(() => skills.cells.Any(c => c != null && c.isCanCast) && battle.camera!.playerCtrl);
        var foe = battle.defensive.legions.First(legion => !legion.isDead);
        var soldiers = ((BattleLegionShow)foe.showLayer!).soldierClusters.ToArray();
        Play("0", $"bl_clusters_die {battle.offensive.legions[0].guid} {foe.guid} 0.5 false");
        // The battle runs again while the thrown soldiers are still in the air, which lets the
        // next tap choose a skill and pause them in flight.
        stage_.RunUntil(() => !battle.isPause);
        stage_.Click(skills.cells.First(c => c != null && c.isCanCast));
        // A group that is still pushed is picked, because one that has already landed would hold
        // still in any case and prove nothing.
        var thrown = soldiers.First(group => group.isPushed).instances[0];
        var place = thrown.position;
        stage_.Run(0.3);
        Assert.Equal((true, place), (battle.isPause, thrown.position));
        // A tap on open ground cancels the choice, so the cutscene started next doesn't compete
        // with a skill preview.
        stage_.Click(new Vector2(568, 400));
        // In another cutscene they fall on.
        Play("0", "wait 1");
        float pose = thrown.animTime;
        stage_.Run(0.3);
        Assert.True(battle.display.dialog.isExec && thrown.animTime > pose);
        Assert.NotEqual(place, thrown.position);
    }

    /// <summary>
    /// The hero dies during the cutscene that has felled his soldiers. His death is delayed until
    /// it ends, and until then the bodies must stay in the drawn crowd.
    /// </summary>
    [Fact]
    public void Fallen_soldiers_lie_in_the_cutscene_that_kills_their_hero_until_he_falls_too()
    {
        var battle = Begin();
        var foe = battle.defensive.legions.First(legion => !legion.isDead);
        int fallen = ((BattleLegionShow)foe.showLayer!).soldierClusters.Sum(group => group.instances.Count);
        Play("0", $"bl_clusters_die {battle.offensive.legions[0].guid} {foe.guid} 1 false", "wait 4");
        // Damage equal to his remaining hp kills him while the cutscene's wait of 4 is running.
        foe.takeDamage(null, foe.hp, false, 0);
        stage_.Run(0.1);
        var meshes = stage_.Display.crowds.meshes;
        int figures = meshes.instCnt;
        stage_.Run(3.5);
        // About 3.6 seconds have passed, still within the wait of 4, so the number of drawn
        // figures must be the same as right after his death.
        Assert.Equal((true, figures), (foe.dieDelaying, meshes.instCnt));
        stage_.RunUntil(() => !foe.dieDelaying, 2);
        // Now they disappear one group after another.
        stage_.Run(1);
        // With 200 figures drawn and 60 of them fallen, this allows 141 to 199: at least one body
        // is gone and at least one is left. The next wait ends at 140 or fewer.
        Assert.InRange(meshes.instCnt, figures - fallen + 1, figures - 1);
        stage_.RunUntil(() => meshes.instCnt <= figures - fallen, 4);
    }

    [Fact]
    public void A_cutscene_can_be_skipped()
    {
        var battle = Begin();
        Play("0", "play_CG CG_Oath");
        stage_.Run(1);
        Assert.True(stage_.Display.shows.isExec);
        UI_GameCG.Inst!.OnClickSkipTips();
        // The limit of one second is what shows the skip: the film must stop at once and not play
        // on to its end.
        stage_.RunUntil(() => battle.camera!.playerCtrl, 1);
        Assert.False(stage_.Display.shows.isExec);
        stage_.AssertClean();
    }

    /// <summary>His card belongs to the player's victory. A player who loses may have beaten him too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_enemy_general_is_shown_slain_only_after_a_victory(bool isWon)
    {
        const ushort WallsOfWan = 10008, ZhangMancheng = 50012;
        stage_.Begin(stage_.Setup(WallsOfWan));
        var battle = stage_.Battle;
        var shows = stage_.Display.shows;
        // The condition does work of its own: each check taps to advance the opening dialogue, and
        // a tap steps the world four times. More time passes than the limit of RunUntil counts.
        stage_.RunUntil(() =>
        {
            stage_.Click(new Vector2(568, 330));
            return battle.frameId > 8;
        });
        var general = battle.defensive.legions.Find(l => l.info.template_id == ZhangMancheng)!;
        // In the lost battle the general dies first and the player's own legions after him, so he
        // is beaten although the player doesn't win.
        BattleLegion[] fallen = isWon ? [.. battle.defensive.legions] : [general, .. battle.offensive.legions];
        foreach (var legion in fallen) legion.takeDamage(null, legion.hp, false, 0);
        stage_.RunUntil(() => battle.isDecided);
        Assert.Equal(isWon, shows.isExec);
    }

    /// <summary>Each active skill's cutscene plays without errors, is short enough, and leaves no effect behind.</summary>
    [Fact]
    public void Every_active_skill_has_a_cutscene()
    {
        var game = GameMgr.inst;
        // Leaves out skills that have no kind of target to select and those marked as lead-in
        // skills.
        var skills = game.g_hero_skill_k.Values.Where(s => s is { select_target_type: not 0, is_lead_in_skill: 0 }).Select(s => s.id).ToArray();
        Assert.NotEmpty(skills);
        // Each skill needs a legion of its own, led by a hero who has it. A battle takes as many
        // as there are boxes, and the remaining skills go into further battles.
        foreach (var some in skills.Chunk(BattleSetup.Boxes))
        {
            var setup = stage_.Setup();
            setup.off_player.legions = [.. some.Select((skill, box) => new NpcHero(new g_battle_legions
            {
                hero_id = game.g_hero_k.Values.First(h => h.actively_skill == skill).id, pos = (byte)box,
                quality_id = 24, hero_actively_skill_level = 1, from_hero_stat = 1,
            }).csBattleLegionInfo)];
            var battle = Begin(setup);
            // The list is copied because the casts may kill legions and change it while the loop
            // runs.
            foreach (var caster in battle.offensive.legions.Where(l => l.activeSkill is not null).ToArray())
            {
                var enemies = battle.defensive.legions.Where(l => !l.isDead).Take(3).ToList();
                if (caster.isDead || enemies.Count == 0) continue;
                Assert.True(caster.castActiveSkill(enemies));
                Assert.True(battle.display.dialog.isExec);
                // Forty steps of 0.1 give the cutscene four seconds, the longest that counts as
                // short enough.
                for (int i = 0; i < 40 && battle.display.dialog.isExec; i++) stage_.World.Step(0.1);
                Assert.False(battle.display.dialog.isExec);
            }
            // Effects may outlive their cutscene, but the count has to reach zero within 20
            // seconds, before the next battle gets a new display.
            stage_.RunUntil(() => stage_.Display.shows.effectCount == 0, 20);
            stage_.End();
        }
        // Some skills are cast before the legion has a target to sort its candidates by.
        stage_.Errors.RemoveAll(e => e.StartsWith("选敌人", StringComparison.Ordinal));
        stage_.AssertClean();
    }
}
