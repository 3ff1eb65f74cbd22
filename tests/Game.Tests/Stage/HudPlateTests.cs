/*
 * Plays battles in a StageWorld and inspects what BattleHUDMgr shows above the legions. Most tests
 * start with Stand, which puts seven equal, motionless legions on either side, and then call the
 * manager directly in place of the battle. Running the stage lets plates move, announcements queue
 * and numbers expire, so the lengths of the runs are part of the checks. Legions, plates and
 * speech bubbles are tied together: a plate goes with its legion, while a bubble hangs on the
 * plate of its speaker and may outlive it. Dispose ends each test with the stage's check for
 * errors.
 */
namespace Banners.Stage;

/// <summary>The HUD above the legions: stacked nameplates, states, floating numbers and effects.</summary>
public sealed class HudPlateTests : IDisposable
{
    readonly StageWorld stage_ = new();

    public void Dispose()
    {
        stage_.AssertClean();
        stage_.Dispose();
    }

    /// <summary>Seven legions of infantry on either side, which stand still.</summary>
    (BattleHUDMgr Mgr, List<BattleLegion> Off, List<BattleLegion> Def) Stand(ushort battle = 10014, E_g_battle_type type = E_g_battle_type.story_battle)
    {
        var setup = stage_.Setup(battle, type);
        // Both sides get the same hero, so a change to the row of hero 13052 affects all fourteen
        // legions.
        foreach (var side in (cs_battle_player_info[])[setup.off_player, setup.def_player])
            side.legions = [.. Enumerable.Range(0, 7).Select(i => new NpcHero(new g_battle_legions
            {
                hero_id = 13052, pos = (byte)i, quality_id = 10, hero_actively_skill_level = 1, from_hero_stat = 1,
            }).csBattleLegionInfo)];
        stage_.Begin(setup);
        // The melee tests rely on this; a change to the hero's data should fail here and not in
        // their results.
        Assert.All(stage_.Battle.legions, l => Assert.True(l.isMelee()));
        return (stage_.Screen.hudMgr, stage_.Battle.offensive.legions, stage_.Battle.defensive.legions);
    }

    [Fact]
    public void A_melee_group_splits_when_the_legion_that_connects_it_dies()
    {
        var (mgr, off, def) = Stand();
        var (w, b, v, u) = (off[0], off[1], off[2], off[3]);
        var (x, y, z) = (def[0], def[1], def[2]);
        // Links the seven legions through b: z and u on one arm, x and w on another, y and v on
        // the third.
        foreach (var (attacker, attackee) in ((BattleLegion, BattleLegion)[])[(z, u), (b, z), (x, b), (w, x), (y, b), (v, y)]) mgr.attack(attacker, attackee);
        var all = mgr.getLegionJoin(b)!;
        Assert.Equal(1, mgr.joinCount);
        // The list keeps the order in which the legions joined, not the sides they belong to.
        Assert.Equal([z, u, b, x, w, y, v], all.legionList);

        mgr.legionDie(b);
        // Without b the three arms have no link left and become groups of two.
        Assert.Equal(3, mgr.joinCount);
        Assert.False(mgr.isLegionInJoin(b));
        Assert.Equal([z, u], mgr.getLegionJoin(z)!.legionList);
        Assert.Equal([x, w], mgr.getLegionJoin(w)!.legionList);
        // The old group object lives on with one of the arms; the others get new ones.
        Assert.Same(all, mgr.getLegionJoin(v));

        // This was the only link between v and y, so their group ends.
        mgr.cancelAttack(v, y);
        Assert.Equal(2, mgr.joinCount);
        // The link from z to u still stands, so taking back the counterattack does not part them.
        mgr.attack(u, z);
        mgr.cancelAttack(u, z);
        Assert.Equal([z, u], mgr.getLegionJoin(z)!.legionList);
        // Both already belong to groups. An attack from one to the other does not merge them.
        mgr.attack(w, z);
        Assert.NotSame(mgr.getLegionJoin(w), mgr.getLegionJoin(z));
    }

    [Fact]
    public void Nameplates_of_a_melee_are_stacked_side_by_side()
    {
        var (mgr, off, def) = Stand();
        mgr.attack(off[0], def[0]);
        mgr.attack(off[1], def[0]);
        // Gives the plates time to reach their places in the stack.
        stage_.Run(1);
        float scale = mgr.uiScale;
        Vector3 first = off[0].plate!.Object.Position, second = off[1].plate!.Object.Position, enemy = def[0].plate!.Object.Position;
        // Distances grow with uiScale: the enemy's column is 110 to the right, and the second
        // plate of a side is 55 above the first.
        Assert.Equal(110 * scale, enemy.X - first.X, 0.1f);
        Assert.Equal(new(first.X, first.Y + 55 * scale), new Vector2(second.X, second.Y));
        Assert.Equal(first.Y, enemy.Y, 0.1f);
    }

    [Fact]
    public void The_highest_nameplate_of_a_trial_stays_below_its_chests()
    {
        var trial = GameMgr.inst.g_battle_k.Values.First(row => row.type == (byte)E_g_battle_type.trial_hero);
        var (mgr, off, def) = Stand(trial.id, E_g_battle_type.trial_hero);
        // Seven legions against a single enemy make the highest stack this line-up allows.
        foreach (var legion in off) mgr.attack(legion, def[0]);
        stage_.Run(5);
        float names = off.Max(legion => legion.plate!.m_Hero_Name.Rect.Corners.TopLeft.Y);
        var scores = stage_.Screen.panel_top.battleCollectionMgr.collection1.Object.GetAllInChildren<BattleCollection_Calibration>();
        // Assert.All accepts an empty list, so this makes sure that there are scores to compare
        // with.
        Assert.NotEmpty(scores);
        Assert.All(scores, score => Assert.InRange(names, 0, score.m_ScoreText.Rect.Corners.BottomLeft.Y + 1));
    }

    [Fact]
    public void States_get_icons_and_are_announced_one_after_the_other()
    {
        var (_, off, _) = Stand();
        var strip = off[0].plate!.m_Buff;
        strip.change(true, BattleLegion.BattleStateID.wu, true, "battle_state_atk_up");
        strip.change(true, BattleLegion.BattleStateID.zhi, false, "battle_state_s_dfn_down");
        strip.addIcon("xy");
        strip.addIcon("xy");
        // Two states fill two of the five places. The icon added by name is kept apart, in
        // new_buffs.
        Assert.Equal([true, true, false, false, false], strip.m_BuffImages.Select(i => i.Object.IsActive));
        // Adding the same icon twice shows it once.
        Assert.Equal("xy", Assert.Single(strip.new_buffs, b => b.Object.IsActive).Name);
        // Counts the announcements that exist at the moment, whether they wait for their end or
        // have just begun.
        int Lines() => strip.Object.GetAllInChildren<BattleHUDLegion_Buff_Effect>().Count();
        stage_.Run(0.4);
        // Both states were set in the same moment, but the second is announced about half a second
        // after the first: one line at 0.4 seconds, two at 0.9.
        Assert.Equal(1, Lines());
        stage_.Run(0.5);
        Assert.Equal(2, Lines());
        stage_.Run(4);
        Assert.Equal(0, Lines());
        strip.change(true, BattleLegion.BattleStateID.wu, true, "");
        stage_.Run(0.1);
        Assert.Equal(0, Lines());
        // One removal is enough, although the icon was added twice.
        strip.removeIcon("xy");
        strip.change(false, BattleLegion.BattleStateID.wu, true, null);
        Assert.DoesNotContain(strip.new_buffs, b => b.Object.IsActive);
        // The first state was also set twice and goes with one removal. The second, never removed,
        // does not move up into its place.
        Assert.False(strip.m_BuffImages[0].Object.IsActive);
    }

    [Fact]
    public void Numbers_and_effects_are_removed_when_they_expire_or_their_legion_dies()
    {
        var (mgr, off, def) = Stand();
        var effects = stage_.Screen.effects;
        IBattleEffects scripts = stage_.Display.effects;
        // Effects are loaded by name before they can be created.
        scripts.load2D("dizzy");
        scripts.create2D("dizzy", 0.5f, off[0]);
        mgr.createText((int)BattleHUD_Text.DamageType.Skill, "120", off[0], true);
        mgr.createText((int)BattleHUD_Text.DamageType.Normal, "30", def[0], false);
        mgr.CreateText(3, def[0]);
        mgr.createLine(def[1].pos2D, off[1]);
        // One effect, two numbers, one image text and one line, each counted by its own owner.
        Assert.Equal((1, 2, 1, 1), (effects.effects.Count, mgr.hudText.activeCount, mgr.hudImageText.activeCount, mgr.line.activeCount));

        // Removes the plate while a number and an image text still belong to it; their removal
        // must not depend on the plate.
        def[0].plate!.destroyedHero();
        stage_.Run(0.4);
        // The effect was given 0.5 seconds and 0.4 have passed.
        Assert.Single(effects.effects);
        stage_.Run(1.3);
        // After 1.7 seconds everything has expired, including what belonged to the removed plate.
        Assert.Equal((0, 0, 0, 0), (effects.effects.Count, mgr.hudText.activeCount, mgr.hudImageText.activeCount, mgr.line.activeCount));
        Assert.True(def[0].plate == null);
    }

    [Fact]
    public void A_legion_that_wavers_between_two_targets_draws_one_line_at_a_time()
    {
        var (mgr, off, def) = Stand();
        int Drawn() => mgr.line.Object.GetAllInChildren<BattleGroundLine>().Count();
        for (int i = 0; i < 6; i++)
        {
            // Six lines start 0.1 seconds apart, less than one line lasts, so without replacement
            // several would be visible together.
            if (i % 2 == 0) mgr.createLine(def[0].pos2D, off[0]);
            else mgr.createTurnLine(def[1].pos2D, off[0]);
            stage_.Run(0.1);
        }
        Assert.Equal(1, Drawn());
        stage_.Run(0.6);
        Assert.Equal(0, Drawn());
        mgr.createLine(def[1].pos2D, off[0]);
        // A new line appears at once, without a run of the stage: the earlier ones leave nothing
        // behind that blocks it.
        Assert.Equal(1, Drawn());
    }

    [Fact]
    public void One_hero_of_each_side_speaks_at_a_time()
    {
        var (mgr, off, def) = Stand();
        var hero = GameMgr.inst.g_hero_k[13052];
        hero.battle_active_skill_bubble = "hero_cast_15001";
        // There is one bubble for each side, true for the offensive one. Whoever speaks next on
        // that side takes it over.
        var (ours, theirs) = (mgr.getTalk(true), mgr.getTalk(false));

        var slain = def[0];
        // Damage equal to the remaining hp kills. checkDie then carries out the death, which makes
        // the killer and the fallen speak.
        slain.takeDamage(off[0], slain.hp, false, 0);
        slain.checkDie();
        stage_.Run(0.3);
        // Groups the translated lines by moment, since a hero may say any of those that fit.
        var lines = GameMgr.inst.g_hero_battle_buble_k.Values.ToLookup(row => (TalkMoment)row.id, row => Localization.findLocText(row.desc));
        Assert.Contains(ours.m_Text.Value, lines[TalkMoment.Kill]);
        Assert.Contains(theirs.m_Text.Value, lines[TalkMoment.Killed]);
        // The bubble hangs on the speaker's plate and so follows it.
        Assert.Same(off[0].plate!.m_TextNode, ours.Object.Parent);

        off[1].hudLayer!.talk(TalkMoment.Prepare);
        // Prepare does not interrupt the words of a kill, but the Cast that follows does: moments
        // differ in rank.
        Assert.Equal(TalkMoment.Kill, ours.moment);
        off[1].hudLayer!.talk(TalkMoment.Cast);
        Assert.Equal(Localization.findLocText("hero_cast_15001"), ours.m_Text.Value);

        // The last words stay after the nameplate.
        stage_.Run(1.4);
        Assert.True(slain.plate == null);
        Assert.Equal(TalkMoment.Killed, theirs.moment);
        stage_.Run(5);
        // Both bubbles must close by themselves, also the one whose speaker is gone.
        Assert.False(ours.Object.IsActive || theirs.Object.IsActive);

        off[1].setDisplaySettings("DisplayTalkBubble", false);
        hero.battle_kill_bubble = "";
        off[1].hudLayer!.talk(TalkMoment.Cast);
        off[2].hudLayer!.talk(TalkMoment.Kill);
        Assert.False(ours.Object.IsActive);

        // The last speaker dies without a word; the others still speak.
        off[1].plate!.destroyedHero();
        stage_.Run(2);
        // Empties the fury first, so that the next line is a real rise to 90 percent, which makes
        // the hero announce his skill.
        off[2].addFury(-BattleLegion.maxFury);
        off[2].addFury(BattleLegion.maxFury * FP.Number.fromFloat(0.9f));
        // Asks for the whole hierarchy, because a bubble left on the dead speaker's plate could be
        // active itself and still not be seen.
        Assert.Equal((TalkMoment.Prepare, true), (ours.moment, ours.Object.IsActiveInHierarchy));
    }

    /// <summary>His nameplate may be anywhere: hidden by the cutscene, it still stands in its melee's stack.</summary>
    [Fact]
    public void In_a_cutscene_the_caster_speaks_above_the_sign_of_his_skill()
    {
        var (mgr, off, def) = Stand();
        stage_.Run(2);
        mgr.attack(off[0], def[0]);
        // Makes the caster second in the stack, so his plate stands away from his own head.
        mgr.attack(off[1], def[0]);
        GameMgr.inst.g_hero_k[13052].battle_active_skill_bubble = "hero_cast_15001";
        off[1].hudLayer!.talk(TalkMoment.Cast);
        // Hides the plates as a cutscene does, without playing one.
        mgr.plates.Alpha = 0;
        stage_.Run(0.3);
        var bubble = mgr.getTalk(true).m_Paper.Rect.Corners;
        var head = mgr.hudCamera.WorldToScreen(off[1].lerpPos);
        // A point 13 units above the legion stands for the upper edge of the skill's sign.
        var signTop = mgr.hudCamera.WorldToScreen(off[1].lerpPos + new Vector3(0, 13, 0));
        Assert.True(bubble.BottomLeft.Y > signTop.Y, $"{bubble} {signTop}");
        // The bubble must be over the caster himself, not over his plate in the stack.
        Assert.InRange(head.X, bubble.BottomLeft.X, bubble.BottomRight.X);

        // The view moves on to his targets.
        var away = new Vector3(1000, 0, 0);
        mgr.hudCamera.Object.Position += away;
        stage_.Run(0.1);
        // With the caster out of view the bubble is kept wholly below the screen; its top edge is
        // under 0.
        Assert.True(mgr.getTalk(true).m_Paper.Rect.Corners.TopRight.Y < 0);
        mgr.hudCamera.Object.Position -= away;

        // Seen from afar, the sign is lower than his nameplate and the name of his skill, which would cover his words.
        off[1].hudLayer!.showSkillName(GameMgr.inst.g_hero_skill_k[15001]);
        stage_.Run(0.1);
        var name = mgr.m_Legion_Text.GetAllInChildren<BattleHUDLegionShowSkill>().Single();
        // The name of the skill is hidden together with the plates, although it has another
        // parent.
        Assert.Equal(0, name.Object.Get<OpacityGroup>()!.Alpha);
        mgr.plates.Alpha = 1;
        stage_.Run(0.1);
        Assert.Equal(1, name.Object.Get<OpacityGroup>()!.Alpha);
        // Now that the name is visible again, the bubble has to make room and start no lower than
        // its top.
        Assert.True(mgr.getTalk(true).m_Paper.Rect.Corners.BottomLeft.Y >= name.m_Bg.Rect.Corners.TopRight.Y);
    }

    [Fact]
    public void A_cutscene_hides_the_target_lines_and_the_nameplates_of_the_fallen()
    {
        var (mgr, off, def) = Stand();
        // Held in a variable, because the legion may drop its plate after death.
        var plate = def[0].plate!;
        def[0].takeDamage(off[0], def[0].hp, false, 0);
        def[0].checkDie();
        // A fallen legion's plate moves to another parent. From then on the opacity of the common
        // parent no longer reaches it by itself.
        stage_.RunUntil(() => plate.Object.Parent != mgr.m_Legions_Image);
        foreach (int shown in (int[])[0, 1])
        {
            mgr.plates.Alpha = shown;
            stage_.Run(0.1);
            // The plate of the fallen and the target lines each have an opacity of their own,
            // which must follow that of the plates, both down to 0 and back to 1.
            Assert.Equal((shown, shown), (plate.m_cg.Alpha, mgr.line.Object.Get<OpacityGroup>()!.Alpha));
        }

        // It stays with the fallen when the camera returns from a cutscene.
        float Distance() => (plate.Object.Position - mgr.hudCamera.WorldToScreen(plate.bl.topPos)).AsVector4().AsVector2().Length();
        // The distance on the screen between the plate and the top of its legion, before the
        // camera moves.
        float before = Distance();
        stage_.Battle.camera!.focusT.Position += new Vector3(100, 0, 0);
        stage_.Run(0.2);
        // The camera shifts by 100. A plate that stayed where it was on the screen would drift
        // away from its legion; 10 is the slack for its own motion.
        Assert.InRange(Distance(), 0, before + 10);
    }

    [Fact]
    public void A_cutscene_ends_the_callouts_from_before_but_not_those_that_follow_it()
    {
        var (mgr, off, _) = Stand();
        var shows = stage_.Battle.display.dialog;
        // A callout from before the cutscene, which its start must remove.
        mgr.CreateText(4, off[0]);
        shows.createDialog("skill", "0.5", "0.25");
        shows.addDialogAction("skill", "text_show", ["false", "battle_scene_reserve_arrives"]);
        // Keeps the dialog running long enough to look at the HUD in the middle of it.
        shows.addDialogAction("skill", "wait", ["0.3"]);
        shows.startDialog("skill");
        stage_.Run(0.15);
        Assert.Equal((true, 0), (shows.isExec, mgr.hudImageText.activeCount));

        stage_.RunUntil(() => !shows.isExec);
        mgr.CreateText(5, off[0]);
        stage_.Run(0.3);
        // The end of the cutscene must not clear again, or it would take this new callout with it.
        Assert.Equal(1, mgr.hudImageText.activeCount);
    }

    /// <summary>From afar the nameplates are close together.</summary>
    [Fact]
    public void A_hero_speaks_above_the_names_of_other_heroes_skills()
    {
        var (mgr, off, _) = Stand();
        // Moving the camera makes sense once the player controls it; before that the opening still
        // does.
        stage_.RunUntil(() => stage_.Battle.camera!.playerCtrl);
        // Stops the battle, so the plates stay close together while the heroes speak one by one.
        stage_.World.Clock.Scale = 0;
        stage_.Battle.camera!.offsetT.LocalPosition = new(0, 0, -3000);
        off[0].hudLayer!.showSkillName(GameMgr.inst.g_hero_skill_k[15001]);
        stage_.Run(1);
        var name = mgr.m_Legion_Text.GetAllInChildren<BattleHUDLegionShowSkill>().Single().m_Bg.Rect.Corners;
        // Each of the seven takes over the side's bubble in turn, so it is tested at seven places
        // around the one skill name.
        foreach (var speaker in off)
        {
            speaker.hudLayer!.talk(TalkMoment.Cast);
            stage_.Run(0.5);
            var words = mgr.getTalk(true).m_Paper.Rect.Corners;
            // Wholly above or wholly below the name will do; half a pixel of overlap is allowed
            // for rounding.
            Assert.True(words.BottomLeft.Y >= name.TopRight.Y - 0.5f || words.TopRight.Y <= name.BottomLeft.Y + 0.5f, $"{words} {name}");
        }
    }

    /// <summary>Their dark bands end at the screen's edge, where nobody sees how they are cut off.</summary>
    [Fact]
    public void In_a_wide_window_too_the_announcements_reach_to_the_edge_of_the_screen()
    {
        const int Width = 2000;
        var (_, off, def) = Stand();
        // Much wider than the 1136 by 640 the camera test uses, so bands made for that width would
        // end in view.
        stage_.World.Device = new NoGraphicsDevice(Width, 640);
        // Shows the announcement directly, once for each side, without waiting for a cast.
        foreach (var caster in (BattleLegion[])[off[0], def[0]]) ((BattleHUD)caster.hudLayer!).skillTipsEffect(caster.info.skills[0].script);
        stage_.Run(0.8);
        var (left, right) = Ends(stage_.Screen.uiTipsMgr.tips_HeroSkill.m_HeroSkill_Local!.Object);
        // The offensive band starts at the left edge or up to 100 beyond it and ends in the left
        // half; the other side's mirrors this.
        Assert.InRange(left, -100, 0);
        Assert.InRange(right, 0, Width / 2);
        (left, right) = Ends(stage_.Screen.uiTipsMgr.tips_HeroSkill.m_HeroSkill_Relation!.Object);
        Assert.InRange(left, Width / 2, Width);
        Assert.InRange(right, Width, Width + 100);
        (left, right) = Ends(stage_.Screen.starting.startingObj.Object);
        Assert.True(left <= 0 && right >= Width, $"{left} {right}");

        // Takes the outermost edges of all images below the object, hidden ones too. Without any
        // image Min throws, so a missing band cannot pass.
        static (float Left, float Right) Ends(SceneObject shown)
        {
            var parts = shown.GetAllInChildren<Image>(hidden: true).Select(i => i.Rect.Corners).ToList();
            return (parts.Min(p => p.BottomLeft.X), parts.Max(p => p.BottomRight.X));
        }
    }
}
