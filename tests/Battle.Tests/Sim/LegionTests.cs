/*
 * Checks single legions in a running battle: stats, states, damage and death, changes of state,
 * ambushes, targets and movement. Most tests start from Duel, which puts one legion on each side;
 * the others place their own heroes and edit battle_.Setup before Start. Time moves only through
 * Frames, 8 to the second, so an effect of 1 second is still there after 7 frames and gone after
 * the 8th. Logged errors collect in battle_.Errors, which many tests compare at the end.
 */
using static Banners.BattleLegion;
using static Banners.E_g_profession;

namespace Banners.Tests;

public sealed class LegionTests : IDisposable
{
    readonly TestBattle battle_ = new();

    public void Dispose() => battle_.Dispose();

    static FP.Number N(double n) => FP.Number.fromFloat((float)n);

    /// <summary>Two legions face to face, near enough to strike each other after the first steps.</summary>
    (BattleField bf, BattleLegion off, BattleLegion def) Duel(E_g_profession off = infantry, E_g_profession def = infantry, IBattleDisplay? display = null)
    {
        battle_.Off(TestBattle.Hero(off)).Def(TestBattle.Hero(def, id: 2));
        var bf = battle_.Start(display);
        return (bf, bf.offensive.legions[0], bf.defensive.legions[0]);
    }

    [Fact]
    public void Stats_stay_within_their_ranges_and_modifiers_end()
    {
        var (bf, legion, _) = Duel();
        legion.setStatMod(StatID.hp_max, N(100), N(1), "a");
        // Raising the maximum by 100 lifts the current hit points as well.
        Assert.Equal((N(1100), N(1100)), (legion.hp, legion.getStat(StatID.hp_max)));
        legion.setStatMod(StatID.hp_max, N(-5000), N(100), "b");
        // 1000 + 100 - 5000 lies below the lower bound, so the maximum stops at 1.
        Assert.Equal(N(1), legion.getStat(StatID.hp_max));
        legion.resetStatMod("b", StatID.hp_max, N(0), N(0));
        legion.setStatMod(StatID.fire_resist, N(1.7), N(100), "");
        legion.setStatMod(StatID.recover, N(-30000), N(100), "");
        legion.setStatMod(StatID.s_dfn, N(-7), N(100), "");
        // The upper bound of fire_resist is 1 and the lower bound of recover is -20000, while
        // s_dfn may fall below 0.
        Assert.Equal([N(1), N(-20000), N(-7)], [legion.getStat(StatID.fire_resist), legion.getStat(StatID.recover), legion.getStat(StatID.s_dfn)]);
        bf.Frames(8);
        // Modifier "a" has ended and the maximum is back at 1000, but the hit points keep their
        // 1100, so hp can exceed hp_max.
        Assert.Equal((N(1100), N(1000)), (legion.hp, legion.getStat(StatID.hp_max)));
        Assert.Empty(battle_.Errors);

        // A refused change is logged and leaves the stat as it was. Reading an unknown stat is
        // logged too and yields 0.
        legion.setStatMod(StatID.atk_dist, N(5), N(1), "");
        legion.setStatMod((StatID)40, N(5), N(1), "");
        Assert.Equal((N(2), N(0)), (legion.getStat(StatID.atk_dist), legion.getStat((StatID)(-1))));
        Assert.Equal(["Cannot change melee legion atk_dist!!!", "There is no stat 40.", "There is no stat -1."], battle_.Errors);
    }

    [Fact]
    public void A_state_is_replaced_only_by_equal_or_higher_rarity_or_by_the_opposite_kind()
    {
        var (bf, legion, _) = Duel();
        BattleState state(byte rarity, bool isBenefic, double time = 1) =>
            new() { battleStateId = BattleStateID.wu, rarity = rarity, isBenefic = isBenefic, name = "s" + rarity,
                tag = "t" + rarity, lifeTime = N(time), statId = StatID.atk, statMod = N(rarity) };
        Assert.True(legion.addBattleState(state(5, true)));
        Assert.False(legion.addBattleState(state(3, true)));
        Assert.Equal(N(5), legion.getStat(StatID.atk));
        // Rarity 6 replaces the running 5, which 3 could not. The next state gets in with rarity 1
        // because its isBenefic differs. The replaced state takes its modifier with it, so atk
        // ends at 1, not at 5 + 6 + 1.
        Assert.True(legion.addBattleState(state(6, true)));
        Assert.True(legion.addBattleState(state(1, false)));
        Assert.Equal((N(1), true, false), (legion.getStat(StatID.atk), legion.getBattleStateTag("t1"), legion.getBattleStateTag("t6")));
        // Moves the modifier of the state from atk to dfn. The lifetime is not restarted, so state
        // and modifier both end with the 8th frame.
        legion.setBattleStateStatMod("s1", false, StatID.dfn, N(9));
        Assert.Equal((N(0), N(9)), (legion.getStat(StatID.atk), legion.getStat(StatID.dfn)));
        bf.Frames(7);
        Assert.True(legion.getBattleStateTag("t1"));
        bf.Frames(1);
        Assert.Equal((false, N(0)), (legion.getBattleStateTag("t1"), legion.getStat(StatID.dfn)));
    }

    /// <summary>A legion with 0 hit points or less counts as dead immediately; its death is processed at the end of that frame.</summary>
    [Fact]
    public void Damage_healing_and_death()
    {
        var (display, calls) = RecordingDisplay.Create();
        var (bf, off, def) = Duel(display: display);
        calls.Clear();
        // def is unhurt, so this heal shows no text.
        def.takeHeal(off, N(50), 2, false);
        off.takeDamage(def, N(0.5), false, 0);
        off.takeDamage(def, N(37.9), true, 1);
        off.takeHeal(off, N(5000), 2, false);
        // Shown damage drops the fraction but is at least 1: 0.5 shows 1 and 37.9 shows 37. The
        // totals keep the exact amounts, 0.5 + 37.9 = 38.4, and the heal counts as 5000 although
        // hp stops at 1000.
        Assert.Equal(["createText 0 1 #1 False", "createText 1 37 #1 True", "createText 2 5000 #1 False"], calls.Where(c => c.StartsWith("createText")));
        Assert.Equal((N(1000), N(5000), N(38.4)), (off.hp, bf.getLegionInfo(off, true).heal, bf.getLegionInfo(off, true).hurt));

        calls.Clear();
        off.takeDamage(def, N(1000), false, 0);
        // off already has 0 hit points, so this hit and the heal after it change nothing: no text,
        // no second kill, no revival.
        off.takeDamage(def, N(10), false, 0);
        off.takeHeal(off, N(10), 2, false);
        Assert.Equal((true, true, false, N(0)), (off.isDead, off.dieDelaying, off.isDestroyed, off.hp));
        Assert.Equal((1, 0, 1), (bf.getLegionInfo(def, false).killNum, bf.getPlayerBSAllKillNum(true), bf.getPlayerBSAllKillNum(false)));
        // A higher maximum lifts the hit points of a living legion, but must not revive a dead
        // one.
        off.setStatMod(StatID.hp_max, N(900), N(1), "");
        Assert.True(off.isDead);
        bf.Frames(1);
        Assert.Equal((true, null, null), (off.isDestroyed, off.hudLayer, off.showLayer));
        Assert.Equal(["legionDie #1", "createText 0 1000 #1 False", "updateHP 0", "play2D battle_die_Mine", "startDie"],
            calls.Where(c => c.Split(' ')[0] is "legionDie" or "createText" or "play2D" or "startDie" || c == "updateHP 0"));
        // The layers are null by now, and a late change of fury must still log no error.
        off.addFury(N(1));
        Assert.Empty(battle_.Errors);
    }

    [Fact]
    public void An_engaged_legion_turns_on_its_attacker_and_both_strike_at_once()
    {
        var (bf, off, def) = Duel();
        while (off.attackTarget is null) bf.Frames(1);
        Assert.Equal((def, off, State.Attack), (off.attackTarget, def.attackTarget, def.state));
        // The first blows land 8 frames after the target is found. Both legions lose 10 in the
        // same frame, so neither gains from being updated first.
        bf.Frames(7);
        Assert.Equal((N(1000), N(1000)), (off.hp, def.hp));
        bf.Frames(1);
        Assert.Equal((N(990), N(990)), (off.hp, def.hp));
    }

    [Fact]
    public void Stun_provocation_and_dance()
    {
        var (bf, off, def) = Duel(def: archer);
        Assert.True(off.switchState(State.Stun, new SwitchState_Stun(N(3)), true));
        // A stun of 2 seconds is refused while the one of 3 seconds runs.
        Assert.False(off.switchState(State.Stun, new SwitchState_Stun(N(2)), true));
        // Accepted but held back, as the stun goes on. The 4 seconds count from here, so Provoked
        // appears after 24 frames and ends only 8 frames later, at 32.
        Assert.True(off.switchState(State.Provoked, new SwitchState_Provoked(def, N(4)), false));
        Assert.Equal(State.Stun, off.state);
        Assert.False(off.switchState(State.Dance, new SwitchState_Dance(N(1), null), false));
        bf.Frames(24);
        Assert.Equal((State.Provoked, def, null), (off.state, off.provoker, off.line));
        bf.Frames(8);
        Assert.Equal((State.Seek, null), (off.state, off.provoker));
        Assert.True(off.switchState(State.Dance, new SwitchState_Dance(N(1), null), false));
        Assert.False(off.canMove());
        bf.Frames(8);
        Assert.Equal(State.Seek, off.state);
        Assert.True(off.switchState(State.Stun, new SwitchState_Stun(N(3)), true));
        off.recoverFromStun();
        // Recovery also clears what was left of the 3 seconds, or this shorter stun would be
        // refused like the one above.
        Assert.True(off.switchState(State.Stun, new SwitchState_Stun(N(1)), true));
        Assert.Empty(battle_.Errors);
    }

    [Fact]
    public void A_legion_in_ambush_is_never_targeted()
    {
        var (bf, off, def) = Duel(archer, archer);
        Assert.True(def.ambush_enter(N(100), null));
        Assert.False(def.ambush_enter(N(100), null));
        off.findNearestEnemy(bf.legions, out var seen);
        Assert.Null(seen);
        // With true the defender stays hidden and with false it is revealed, so the argument picks
        // the side concerned.
        bf.lines[2].seeThrough(true);
        Assert.True(def.ambushing);
        bf.lines[2].seeThrough(false);
        Assert.False(def.ambushing);

        // Before the battle begins, an ambush on a revealed lane fails.
        Assert.False(def.ambush_enter(N(0.25), null));
        bf.Frames(1);
        Assert.True(def.ambush_enter(N(0.25), null));
        // 0.25 seconds are 2 frames.
        bf.Frames(2);
        Assert.False(def.ambushing);
        def.switchState(State.Attack, new SwitchState_Attack(off, false), false);
        Assert.False(def.ambush_enter(N(1), null));
        Assert.Equal(["Can not start ambush. Current state is:Attack"], battle_.Errors);
    }

    /// <summary>
    /// Each row holds the taken sides, the preferred side and the expected one. With 1, 2 and 3
    /// taken, sides 0 and 4 are equally far from 2, and 4 is chosen. With all eight taken the
    /// answer is 0.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 2, 2)]
    [InlineData(new[] { 2, 3, 1 }, 2, 4)]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 6, 7 }, 2, 0)]
    public void A_legion_is_approached_by_its_nearest_free_side(int[] taken, int prefered, int expected)
    {
        var (bf, off, def) = Duel();
        foreach (int slot in taken)
        {
            // Slot s lies at (s + 1) * 45 degrees, so slot 1 is at 90 and slot 7 at 360. An
            // attacker placed 5 units away at that angle must map back to the same slot.
            double angle = (slot + 1) * Math.PI / 4;
            bf.defensive.sendScriptReinforcement(def.data, null, off.pos2D + new FP.Vector2(N(5 * Math.Cos(angle)), N(5 * Math.Sin(angle))));
            var attacker = bf.defensive.legions[^1];
            Assert.Equal(slot, getSlotId(getRadian(attacker, off)));
            attacker.switchState(State.Attack, new SwitchState_Attack(off, false), false);
        }
        Assert.Equal(expected, off.findEmptySlotId(prefered));
        // Melee attackers are let in when nobody is there and refused with 3 or 8 around, even
        // though 3 leave sides free.
        Assert.Equal(taken.Length < 2, off.canBeAttackedByMeleeLegion());
    }

    [Fact]
    public void Archers_walk_level_with_their_target_before_they_turn_to_it()
    {
        battle_.Off(TestBattle.Hero(archer, 1, 2), TestBattle.Hero(infantry, 2, 3, id: 3)).Def(TestBattle.Hero(infantry, 2, 2, id: 2));
        battle_.Setup.off_player.legions[1].fp_motion = battle_.Setup.def_player.legions[0].fp_motion = 0;
        var bf = battle_.Start();
        var shooter = bf.offensive.legions[0];
        var x = shooter.pos2D.x;
        // The shooter may move only along y until it has a target or its y is within 17 of 145.
        // After that it gets 8 frames to find a target or advance along x.
        while (shooter.attackTarget is null && FP.Math.abs(shooter.pos2D.y - N(145)) > N(17))
        {
            Assert.Equal(x, shooter.pos2D.x);
            bf.Frames(1);
        }
        bf.Frames(8);
        Assert.True(shooter.attackTarget is not null || shooter.pos2D.x > x);
    }

    [Fact]
    public void Medics_follow_and_heal()
    {
        battle_.Off(TestBattle.Hero(infantry), TestBattle.Hero(medic, 2, 1, id: 3)).Def(TestBattle.Hero(infantry, 2, 3, id: 2));
        battle_.Setup.off_player.legions[0].fp_motion = 0;
        var bf = battle_.Start();
        var fighter = bf.offensive.legions[0];
        var healer = bf.offensive.legions[1];
        Assert.Equal(State.Seek, healer.state);
        // The hit has no attacker and leaves 900 hit points, so the range below means that 10 to
        // 30 were healed within 16 frames.
        fighter.takeDamage(null, N(100), false, 0);
        bf.Frames(16);
        Assert.Equal((State.Heal, fighter), (healer.state, healer.healTarget));
        Assert.InRange((int)fighter.hp, 910, 930);
    }

    [Fact]
    public void A_medic_stands_while_he_is_fought_hand_to_hand()
    {
        battle_.Off(TestBattle.Hero(rider, 0), TestBattle.Hero(infantry, 4, id: 4));
        battle_.Def(TestBattle.Hero(medic, 0, id: 2), TestBattle.Hero(infantry, 4, 2, id: 3));
        battle_.Setup.off_player.legions[0].fp_motion = TestBattle.Raw(18);
        battle_.Setup.off_player.legions[1].fp_motion = battle_.Setup.def_player.legions[1].fp_motion = 0;
        var bf = battle_.Start();
        var (hunter, healer) = (bf.offensive.legions[0], bf.defensive.legions[0]);
        while (hunter.attackTarget is null) bf.Frames(1);
        var place = healer.pos2D;
        // C# evaluates from left to right, so Frames runs before healer.pos2D is read and each
        // pass compares the place after the new frame.
        for (int i = 0; i < 8; i++) Assert.Equal((healer, place), (bf.Frames(1).offensive.legions[0].attackTarget, healer.pos2D));
        Assert.Equal(N(990), healer.hp);
        // With the hunter dead, the medic has to leave his place within 3 seconds.
        hunter.takeDamage(null, N(1000), false, 0);
        bf.Frames(24);
        Assert.NotEqual(place, healer.pos2D);
    }

    [Fact]
    public void Out_of_range_setups_log_one_error_and_the_battle_continues()
    {
        battle_.Off(TestBattle.Hero(infantry, 9, 7)).Def(TestBattle.Hero(infantry, 4, 3, id: 2), TestBattle.Hero((E_g_profession)13, 0, id: 3));
        battle_.Setup.off_player.legions[0].fp_atk_interval = 0;
        var bf = battle_.Start();
        Assert.Equal(["Legion 1 stands outside the field: line 9, row 7.", "Invalid prof:13", "Failed to load file legion/INVALID.lua",
            "Profession Error!!! Info: hero id is 3, profession is 13."], battle_.Errors);
        // Drops the errors of the setup, so that the last check sees only those of the fight.
        battle_.Errors.Clear();
        // In 50 seconds of battle the interval of 0 is reported once, not at each attempt to
        // strike.
        bf.Frames(400);
        Assert.Equal(["Legion 1 cannot attack: its attack interval is 0."], battle_.Errors);
    }
}
