/*
 * Tests how armies of soldier groups are displayed in a battle: casualties, groups thrown away and
 * returning, marching, shooting, melee, dances and formations. A CrowdsWorld supplies setups and
 * battles, and a CrowdDisplay gives each legion a showLayer, which the tests cast to
 * BattleLegionShow to move groups or change states directly. Time passes by advancing the client's
 * clock and then calling battle.update(), mostly through Run, which waits for a condition within a
 * limited number of frames. Attackers march towards larger Y, so a smaller Y is behind them. The
 * simulation must come out the same with or without the display.
 */
using System.Runtime.CompilerServices;
using System.Text;
using Banners.Content;

namespace Banners.Crowds;

public sealed class ArmyTests : IDisposable
{
    static readonly E_g_profession[] attackers_ = [E_g_profession.infantry, E_g_profession.archer, E_g_profession.rider, E_g_profession.medic];
    static readonly E_g_profession[] defenders_ = [E_g_profession.lancer, E_g_profession.infantry, E_g_profession.alchemist, E_g_profession.cavalry];

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no battle, clock or error
    /// list is shared between tests.
    /// </summary>
    readonly CrowdsWorld game_ = new();

    public void Dispose() => game_.Dispose();

    [Fact]
    public void Soldiers_die_with_the_hit_points_without_affecting_the_simulation()
    {
        var setup = game_.Setup(attackers_, defenders_);
        var alone = new BattleTrace();
        // The reference run has no display. The same setup is fought again below with one, and the
        // two traces must agree.
        HeadlessBattle.run(game_.Battle(setup, null), alone);

        var display = new CrowdDisplay();
        var battle = game_.Battle(setup, display);
        // One cluster is left out of the count, here and in the comparison below, so the share of
        // casualties is taken from the rest.
        var first = battle.legions.ToDictionary(l => l, l => l.showLayer!.clusters.Count - 1);
        var shown = new BattleTrace();
        int checks = 0;
        uint last = 0;
        while (battle.result is null)
        {
            game_.World.Client.Clock.Advance(0.1);
            battle.update();
            // An update may execute no new frame. Recording the state again would make this trace
            // differ from the headless one.
            if (battle.frameId_lastExecuted == last) continue;
            last = battle.frameId_lastExecuted;
            shown.add(battle);
            foreach (var legion in battle.legions.Where(l => !l.isDead && l.showLayer is not null))
            {
                // Skills are cast after the battle has counted.
                legion.showLayer!.checkPushedSoldierClusters();
                // Casualties grow with the lost health but reach at most 66 percent, rounded down.
                // With 30 groups at half health, (int)(30 * 0.33) = 9 have fallen and 21 are
                // expected; just before the hero dies, 19 have fallen and 11 are still there.
                int expected = first[legion] - (int)(first[legion] * ((1 - legion.getCurrentHpPercent()) * 0.66f)), there = legion.showLayer.clusters.Count - 1;
                // Some may be in the air or on their way back.
                Assert.True(there <= expected, $"{legion.info.prof}: {there} of {first[legion]}, expected {expected}");
                // Groups in the air make the count too low for a while, so only exact matches are
                // counted here.
                if (there == expected) checks++;
            }
        }
        Assert.Equal(0, alone.firstDifference(shown));
        // The upper bound alone would also hold if the soldiers vanished altogether. More exact
        // matches than frames means that, on average, more than one legion per frame had exactly
        // the expected number.
        Assert.True(checks > shown.frames.Count);
        Assert.Empty(game_.Errors);
    }

    [Fact]
    public void A_finished_battle_is_garbage_collected()
    {
        // Only the weak reference leaves Play, so nothing in this method keeps the battle or its
        // display alive.
        var crowds = Play();
        // A few more steps let the world drop what it still holds from the last frame before the
        // collection.
        for (int i = 0; i < 3; i++) game_.World.Step(0.03);
        GC.Collect();
        Assert.False(crowds.IsAlive);
        Assert.DoesNotContain(game_.World.Scenes.Current.Roots, o => o.Name != "Camera");

        // If Play were inlined, its locals could live on in the caller's frame, and the collector
        // would still find the battle reachable.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Play()
        {
            var display = new CrowdDisplay();
            var battle = game_.Battle(game_.Setup(attackers_, defenders_), display);
            game_.Camera(140, 25);
            for (int i = 0; i < 400; i++)
            {
                battle.update(0.1f);
                game_.World.Step(0.1);
            }
            battle.destroy();
            // Destroying the battle must remove the mesh instances at once, without waiting for
            // another step.
            Assert.Equal(0, display.crowds.meshes.instCnt);
            return new(display.crowds);
        }
    }

    /// <summary>A script may remove clusters while it iterates over them.</summary>
    [Fact]
    public void Scripts_iterate_over_all_clusters()
    {
        // The callback calls bl_riderRush during the iteration, which may take clusters out of the
        // list being walked. The count goes into a property because that is how the test reads it
        // back.
        const string Scene = """
            return function()
              local count = 0
              bl_clustersForeach(1, function()
                count = count + 1
                bl_riderRush(1, 2)
              end)
              bo_setProp(1, 'groups', count)
            end
            """;
        var setup = game_.Setup([E_g_profession.rider], [E_g_profession.infantry]);
        var scripts = CompiledContent.Scripts();
        // The name selects scene/test.lua, which the loader below answers with the text above;
        // other names go to the compiled scripts. It must be set before Initialize.
        setup.script = "test";
        var battle = new BattleField(game_, name => name == "scene/test.lua" ? Encoding.UTF8.GetBytes(Scene) : scripts(name), new CrowdDisplay());
        battle.Initialize(setup);
        var army = (BattleLegion)battle.findObject(1)!;
        // Taken before the update, because the rush may remove groups. The script has to visit as
        // many as stood here at the start.
        int groups = army.showLayer!.clusters.Count;
        battle.update(0);
        Assert.Equal(groups, (int)army.getProp("groups"));
        Assert.Empty(game_.Errors);
    }

    [Fact]
    public void Soldiers_thrown_out_of_an_ambush_are_seen_when_it_is_over()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        var thrown = army.soldierClusters[0];
        army.ambush_enter();
        // Thrown while the ambush lasts, the group is away from soldierClusters when ambush_end is
        // called, yet it has to be visible once it is back.
        army.soldierClusterDie(default, thrown, battle.clusterDie);
        army.ambush_end();
        // Waits up to 100 updates for the group to rejoin the list. If it never does, the
        // assertion below fails.
        for (int i = 0; i < 100 && !army.soldierClusters.Contains(thrown); i++)
        {
            game_.World.Client.Clock.Advance(0.1);
            battle.update();
        }
        Assert.Contains(thrown, army.soldierClusters);
        Assert.All(thrown.instances, soldier => Assert.True(soldier.show));
    }

    [Fact]
    public void The_casualties_of_a_blow_are_first_those_whom_it_knocks_away()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var legion = battle.legions[0];
        var army = (BattleLegionShow)legion.showLayer!;
        BattleLegionShow.Cluster[] all = [.. army.soldierClusters], thrown = all[..2];
        // Two groups are already in the air before the damage is dealt, so they are the first
        // candidates for the casualties.
        foreach (var group in thrown) army.soldierClusterDie(default, group, battle.clusterDie);
        legion.takeDamage(null, legion.hp * FP.Number.fromFloat(0.5f), false, 0);
        // No update runs in this test, so the count of the fallen has to be brought up to date by
        // hand.
        army.checkPushedSoldierClusters();
        // The thrown groups are part of the casualties and do not come on top of them. With 30
        // groups, 9 fall: the two in the air and seven more, which leaves 21. Counted separately,
        // they would leave 19.
        Assert.Equal(all.Length - (int)(all.Length * 0.33f), army.soldierClusters.Count);
        Assert.All(thrown, group => Assert.True(group.pushed_needDie));
        // The others fall where they stand.
        Assert.All(all.Except(army.soldierClusters), group => Assert.Equal("die", group.instances[0].animName));
    }

    [Fact]
    public void Riders_thrown_back_by_lancers_return_unless_they_are_casualties()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.rider], [E_g_profession.lancer]), new CrowdDisplay());
        var legion = battle.legions[0];
        var army = (BattleLegionShow)legion.showLayer!;
        int all = army.soldierClusters.Count;
        // The charge has to scatter more than half of the groups at the same time, otherwise there
        // would be no return to observe.
        Run(battle, 200, () => army.soldierClusters.Count < all / 2);
        // The health may still be falling, so the target is computed anew at each check. With 20
        // groups and 40 percent health left, (int)(20 * 0.396) = 7 stay away and 13 must be back.
        Run(battle, 60, () => army.soldierClusters.Count == all - (int)(all * ((1 - legion.getCurrentHpPercent()) * 0.66f)));
        Assert.False(legion.isDead);
    }

    [Fact]
    public void Soldiers_on_their_way_back_flee_when_their_hero_falls()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var legion = battle.legions[0];
        var army = (BattleLegionShow)legion.showLayer!;
        var thrown = army.soldierClusters[0];
        army.soldierClusterDie(default, thrown, battle.clusterDie);
        // The move animation marks the point at which the group has landed and is walking back.
        Run(battle, 100, () => thrown.instances[0].animName is "move");
        // Damage equal to the whole health kills the hero while the group is still on its way.
        legion.takeDamage(null, legion.hp, false, 0);
        Run(battle, 100, () => legion.showLayer is null);
        // The legion has let go of its showLayer by now, so any further movement shows that the
        // group is still being updated without it.
        var place = thrown.instances[0].position;
        game_.World.Client.Clock.Advance(0.1);
        battle.update();
        Assert.False(thrown.isPushed);
        Assert.NotEqual(place, thrown.instances[0].position);
    }

    [Fact]
    public void Every_army_stands_until_the_battle_begins()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry, E_g_profession.medic], [E_g_profession.archer]), new CrowdDisplay());
        var armies = battle.legions.Select(legion => (BattleLegionShow)legion.showLayer!).ToArray();
        Assert.All(armies, army => Assert.Equal(BattleLegionShow.State.idle, army.state));
        // An update of zero length is enough to set the armies marching; no time has to pass.
        battle.update(0);
        Assert.All(armies, army => Assert.Equal(BattleLegionShow.State.move, army.state));
    }

    [Fact]
    public void Archers_left_far_behind_come_to_their_hero_before_they_shoot()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.archer], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 100, () => army.state is BattleLegionShow.State.attack);
        var late = army.soldierClusters[0];
        Vector2 place = late.pos2D;
        // Puts one group 60 behind its place while the others stay where they are.
        late.setAgentPos(place - new Vector2(0, 60));
        army.startAttack();
        // The decision is made per group: the first has to walk, while its neighbour shoots at
        // once.
        Assert.Equal(["move", "attack"], army.soldierClusters.Take(2).Select(group => group.instances[0].animName));
        Run(battle, 50, () => late.instances[0].animName == "attack");
        // The group has to return close to its old place, but not exactly, as steering and the
        // hero may have shifted it.
        Assert.InRange(Vector2.Distance(place, late.pos2D), 0, 15);
    }

    /// <summary>From the very same point, steering would push them away together.</summary>
    [Fact]
    public void Groups_that_share_a_place_in_a_dance_stand_apart()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 20, () => army.state is BattleLegionShow.State.move);
        // The test switches to the dance directly, since no script in this setup is relied on to
        // start one.
        battle.legions[0].switchState(BattleLegion.State.Dance, new BattleLegion.SwitchState_Dance(FP.Number.N50, null), false);
        Run(battle, 50, () => army.soldierClusters.All(group => group.instances[0].animName == "idle"));
        // Compares exact points, so even a small distance between two groups is enough.
        Assert.Distinct(army.soldierClusters.Select(group => group.pos2D));
    }

    /// <summary>Otherwise they would turn aside and back at every step in a bend.</summary>
    [Fact]
    public void Marching_soldiers_look_ahead_while_they_correct_their_place()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 20, () => army.state is BattleLegionShow.State.move);
        var soldiers = army.soldierClusters[0];
        // An error of 2 to the side is small enough to be corrected without turning: the direction
        // keeps an X of 0.
        soldiers.setAgentPos(soldiers.pos2D + new Vector2(2, 0));
        Run(battle, 1, () => soldiers.dir.X == 0);
        soldiers.setAgentPos(soldiers.pos2D + new Vector2(20, 0));
        // At 20 to the right the group has to turn left towards its place. The value below -10
        // shows that dir is not a unit vector.
        Run(battle, 1, () => soldiers.dir.X < -10);
    }

    [Fact]
    public void Soldiers_ahead_of_their_place_look_ahead_and_stand_until_the_others_have_come()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 20, () => army.state is BattleLegionShow.State.move);
        var soldiers = army.soldierClusters[0];
        // Puts the group 25 ahead of its place in the marching direction.
        soldiers.setAgentPos(soldiers.pos2D + new Vector2(0, 25));
        Run(battle, 20, () => soldiers.instances[0].animName == "idle");
        // In dir, Z is the axis that pos2D calls Y. A positive value means that the group still
        // looks forward and has not turned back to its place.
        Assert.True(soldiers.dir.Z > 0);
        Run(battle, 100, () => soldiers.instances[0].animName == "move");
    }

    [Fact]
    public void Archers_march_on_while_their_hero_follows_a_target_that_walks_away()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.archer], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 100, () => army.state is BattleLegionShow.State.attack);
        Assert.All(army.soldierClusters, group => Assert.Equal("attack", group.instances[0].animName));
        // Both calls come without an update between them, as when a hero sets off after his target
        // and attacks again at once. Groups that were shooting have to walk first, and shoot again
        // within 20 frames.
        army.startMove();
        army.startAttack();
        Assert.All(army.soldierClusters, group => Assert.Equal("move", group.instances[0].animName));
        Run(battle, 20, () => army.soldierClusters.All(group => group.instances[0].animName == "attack"));
    }

    [Fact]
    public void Archers_return_to_their_places_after_a_dance()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.archer], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 100, () => army.state is BattleLegionShow.State.attack);
        float width = Width();
        battle.legions[0].switchState(BattleLegion.State.Dance, new BattleLegion.SwitchState_Dance(FP.Number.N3, null), false);
        // The width of the formation tells the phases apart. From a width of 40 it has to shrink
        // below 28 in the dance, then grow beyond 36 with every group shooting again. Nothing here
        // ends the dance, so it has to end by itself.
        Run(battle, 40, () => Width() < width * 0.7f);
        Run(battle, 80, () => Width() > width * 0.9f && army.soldierClusters.All(group => group.instances[0].animName == "attack"));

        float Width() => army.soldierClusters.Max(group => group.pos2D.X) - army.soldierClusters.Min(group => group.pos2D.X);
    }

    [Fact]
    public void Archers_turn_with_their_target()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.archer], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 100, () => army.state is BattleLegionShow.State.attack);
        var archers = army.soldierClusters[0];
        // Turns the group away from the enemy, who stands towards larger Y. It has to turn back
        // without being told to.
        archers.faceTo(archers.pos2D - Vector2.UnitY);
        Run(battle, 50, () => archers.instances[0].dir.Y > 0);
        Assert.Equal(BattleLegionShow.State.attack, army.state);
    }

    [Fact]
    public void Soldiers_who_cannot_advance_in_a_melee_do_not_march_on_the_spot()
    {
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), new CrowdDisplay());
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 200, () => army.state is BattleLegionShow.State.attack);
        var late = army.soldierClusters[0];
        late.setAgentPos(late.pos2D - new Vector2(0, 60));
        Run(battle, 20, () => late.instances[0].animName == "move");
        // A modifier of minus the current speed brings the speed to zero, so the group cannot
        // close the gap of 60. It should then stand idle instead of walking on the spot.
        battle.legions[0].setStatMod(BattleLegion.StatID.move_speed, -battle.legions[0].getStat(BattleLegion.StatID.move_speed), FP.Number.N50, "root");
        Run(battle, 20, () => late.instances[0].animName == "idle");
    }

    [Fact]
    public void Soldiers_pushed_far_from_a_melee_come_back_although_a_hero_marches_against_them()
    {
        var display = new CrowdDisplay();
        var battle = game_.Battle(game_.Setup([E_g_profession.infantry], [E_g_profession.infantry]), display);
        var army = (BattleLegionShow)battle.legions[0].showLayer!;
        Run(battle, 200, () => army.state is BattleLegionShow.State.attack);
        var pushed = army.soldierClusters[0];
        float start = pushed.pos2D.Y - 60;
        pushed.setAgentPos(pushed.pos2D with { Y = start });
        // A locked agent in the same simulator stands in for a hero in the way. Its radius of 10
        // is larger than the 5 at which it is held in front of the group, so it always presses
        // against it.
        var hero = new Steering.Agent(display.crowds.simulator) { radius = 10, locked = true };
        Run(battle, 30, () =>
        {
            // The condition also moves the obstacle: Run evaluates it before each update, so the
            // hero keeps ahead of the group. The group still has to gain more than 5 within 30
            // frames.
            hero.position = pushed.pos2D + new Vector2(0, 5);
            return pushed.pos2D.Y > start + 5;
        });
    }

    /// <summary>
    /// Updates the battle in steps of 0.1 until the condition holds, at most the given number of
    /// times, and fails if it still does not. The condition is checked before the first update, so
    /// one that already holds costs no frame. It is evaluated once more at the end and must bear
    /// being repeated.
    /// </summary>
    void Run(BattleField battle, int frames, Func<bool> isDone)
    {
        for (int i = 0; i < frames && !isDone(); i++)
        {
            game_.World.Client.Clock.Advance(0.1);
            battle.update();
        }
        Assert.True(isDone());
    }

    /// <summary>The soldiers stand behind their hero on both sides, and turn with him.</summary>
    [Fact]
    public void Both_sides_have_mirrored_formations()
    {
        List<int> flags = [];
        var off = BattleLegionShow.getSoldiersClusterPos(2.5f, new(10, 20), true, flags, 8, E_g_battle_type.story_battle);
        var def = BattleLegionShow.getSoldiersClusterPos(2.5f, new(10, 20), false, null, 8, E_g_battle_type.trial_exp);
        Assert.Equal(off.Count, def.Count);
        Assert.Single(flags);
        for (int i = 0; i < off.Count; i++)
        {
            // The hero stands at Y = 20, so attackers are behind him except for an offset of less
            // than 1.
            Assert.True(off[i].Y < 21);
            // Mirrored through the hero, except for each soldier's small offset.
            Assert.True((off[i] + def[i] - new Vector2(20, 40)).Length() <= 2.001f);
        }
        // In this mode the defenders have no soldiers, while the attackers keep theirs.
        Assert.Empty(BattleLegionShow.getSoldiersClusterPos(2.5f, default, false, null, 8, E_g_battle_type.trial_money));
        Assert.NotEmpty(BattleLegionShow.getSoldiersClusterPos(2.5f, default, true, null, 8, E_g_battle_type.trial_money));
        // A centre and its ring of 6 make 7 points; the next ring of 12 makes 19. Distinct shows
        // that no point comes twice.
        Assert.Equal(7, Hexagon.sample(1).Count);
        Assert.Equal(19, Hexagon.sample(2).Distinct().Count());
    }
}
