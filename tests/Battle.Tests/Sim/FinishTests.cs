/*
 * Checks how a battle ends: who wins under the win conditions, which stars are earned and what
 * data is collected. AfterOneFrame builds both sides, runs the battle and returns its result; the
 * two theories about conditions feed it rows of condition, attackers, defenders and time up.
 * Settings go into battle_.Setup before Start, because the battle is started from them.
 */
using static Banners.cs_battle_result_type;
using static Banners.E_g_profession;
using Condition = Banners.E_g_battle_win_condition_type;

namespace Banners.Tests;

public sealed class FinishTests : IDisposable
{
    readonly TestBattle battle_ = new();

    public void Dispose() => battle_.Dispose();

    /// <summary>The result after the first logic frame, or null while the battle goes on.</summary>
    cs_battle_result? AfterOneFrame(Condition condition, int off, int def, bool isTimeUp, int value = 0)
    {
        battle_.Setup.win_condition = new() { type = (byte)condition, value = value };
        if (isTimeUp) battle_.Setup.duration = 0;
        for (int i = 0; i < off; i++) battle_.Off(TestBattle.Hero(archer, i, 3, id: 1 + i, hp: 50));
        for (int i = 0; i < def; i++) battle_.Def(TestBattle.Hero(archer, i, 3, id: 11 + i, hp: 40));
        var bf = battle_.Start().Frames(1);
        // Another 20 updates of 0.125 seconds, 2.5 in all, give the result time to appear. For a
        // battle decided in the first frame, frame_count still has to be 1.
        for (int i = 0; i < 20; i++) bf.update(0.125f);
        return bf.result;
    }

    /// <summary>
    /// For kill_target_hero the last value is a hero id: 11 is the first defender, still alive when
    /// time is up, and 99 matches nobody, so the side that is left wins. In the rich rows with time
    /// up the sides hold 50 to 40 and 50 to 80 hit points, and the larger sum wins. The unnamed
    /// condition 6 ends its row as kill_all does.
    /// </summary>
    [Theory]
    [InlineData(Condition.kill_all, 0, 0, false, draw)]
    [InlineData(Condition.kill_all, 0, 1, false, def_win)]
    [InlineData(Condition.kill_all, 1, 0, false, off_win)]
    [InlineData(Condition.kill_all, 1, 1, true, draw)]
    [InlineData((Condition)6, 0, 1, false, def_win)]
    [InlineData(Condition.survive, 0, 0, false, def_win)]
    [InlineData(Condition.survive, 1, 1, true, off_win)]
    [InlineData(Condition.kill_target_hero, 1, 1, true, def_win, 11)]
    [InlineData(Condition.kill_target_hero, 1, 0, false, off_win, 99)]
    [InlineData(Condition.kill_target_hero, 0, 1, false, def_win, 99)]
    [InlineData(Condition.cannot_win, 0, 1, false, draw)]
    [InlineData(Condition.cannot_win, 1, 1, true, draw)]
    [InlineData(Condition.juezhan, 0, 0, false, defeated)]
    [InlineData(Condition.juezhan, 0, 1, false, def_win)]
    [InlineData(Condition.juezhan, 1, 1, true, draw)]
    [InlineData(Condition.rich, 1, 0, false, off_win)]
    [InlineData(Condition.rich, 1, 1, true, off_win)]
    [InlineData(Condition.rich, 1, 2, true, def_win)]
    public void A_condition_ends_the_battle(Condition condition, int off, int def, bool isTimeUp, cs_battle_result_type type, int value = 0)
    {
        var result = AfterOneFrame(condition, off, def, isTimeUp, value);
        Assert.Equal((type, 1), (result!.type, result.frame_count));
        Assert.Empty(battle_.Errors);
    }

    /// <summary>
    /// Running out of time does not end an ultra battle, and a lack of defenders does not end a
    /// cannot_win battle.
    /// </summary>
    [Theory]
    [InlineData(Condition.kill_all, 1, 1, false)]
    [InlineData(Condition.kill_target_hero, 1, 1, false)]
    [InlineData(Condition.ultra, 1, 1, true)]
    [InlineData(Condition.cannot_win, 1, 0, false)]
    [InlineData(Condition.rich, 1, 1, false)]
    public void An_unmet_condition_lets_the_battle_continue(Condition condition, int off, int def, bool isTimeUp) =>
        Assert.Null(AfterOneFrame(condition, off, def, isTimeUp));

    [Fact]
    public void A_tie_in_the_rich_mode_is_decided_by_the_random_pool()
    {
        // Two empty sides make the tie, and a fixed pool makes its outcome repeatable.
        battle_.Setup.randoms = [70, 0, 0];
        Assert.Equal(def_win, AfterOneFrame(Condition.rich, 0, 0, true)!.type);
    }

    /// <summary>Star 2 needs all legions alive in a story battle and half of them elsewhere; star 3 needs a win within half of the time.</summary>
    [Theory]
    [InlineData(E_g_battle_type.story_battle, 4, 4, 40, new byte[] { 1, 2, 3 })]
    [InlineData(E_g_battle_type.story_battle, 3, 4, 40, new byte[] { 1, 3 })]
    [InlineData(E_g_battle_type.trial_exp, 2, 4, 40, new byte[] { 1, 2, 3 })]
    [InlineData(E_g_battle_type.trial_exp, 1, 4, 40, new byte[] { 1, 3 })]
    [InlineData(E_g_battle_type.trial_exp, 0, 0, 40, new byte[0])]
    [InlineData(E_g_battle_type.trial_exp, 4, 4, 0, new byte[] { 1, 2 })]
    public void Stars(E_g_battle_type type, int alive, int total, int duration, byte[] expected)
    {
        battle_.Setup.battle_type = (byte)type;
        battle_.Setup.duration = duration;
        // Without defenders, living attackers win at once; with no legions at all there is no
        // star. In the trial 2 of 4 alive is half and earns star 2, while 1 of 4 is not. A
        // duration of 0 has no first half to win in, so star 3 is lost.
        for (int i = 0; i < total; i++) battle_.Off(TestBattle.Hero(archer, i, 3, hp: i < alive ? 50 : 0));
        var bf = battle_.Start().Frames(1);
        for (int i = 0; i < 20; i++) bf.update(0.125f);
        Assert.Equal(expected, bf.starIds);
        Assert.Equal(expected.Length, bf.result!.star);
    }

    [Fact]
    public void Collected_data()
    {
        battle_.Setup.data_collection_type = (byte)E_g_battle_data_collect_type.kill_hero_hp_percent;
        // Time is up at once, so the percentages are the starting ones: 20 of 80 is 0.25, 0 of 80
        // is 0, and the untouched third defender has 1.
        battle_.Setup.duration = 0;
        battle_.Off(TestBattle.Hero(archer, 0, 3))
            .Def(TestBattle.Hero(archer, 1, 3, hp: 80), TestBattle.Hero(archer, 2, 3, hp: 80), TestBattle.Hero(archer, 3, 3));
        battle_.Setup.def_player.legions[0].fp_currentHeroHP = TestBattle.Raw(20);
        battle_.Setup.def_player.legions[1].fp_currentHeroHP = 0;
        Assert.Equal([0.25f, 0, 1], HeadlessBattle.run(battle_.Start())!.data2.heros_hp_percent);
    }

    [Fact]
    public void A_boss_who_wipes_out_the_attackers_has_won()
    {
        battle_.Setup.data_collection_type = (byte)E_g_battle_data_collect_type.worldBoss;
        // The same sides under cannot_win are a draw in the table above; the worldBoss collection
        // type makes the defender the winner.
        Assert.Equal(def_win, AfterOneFrame(Condition.cannot_win, 0, 1, false)!.type);
    }
}
