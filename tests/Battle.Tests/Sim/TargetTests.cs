/*
 * Checks which legions a skill selects, in which order, and how many random numbers that takes.
 * The constructor starts a battle and places a fixed set of legions around the caster at (0, 0).
 * Check then changes the skill, asks the caster for its targets and compares their ids. xUnit
 * creates a new instance for each case, so each starts with unused random numbers.
 */
using static Banners.E_g_profession;
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners.Tests;

/// <summary>Skill targeting: hand-computed targets for every target type, and the random numbers that each consumes.</summary>
public sealed class TargetTests : IDisposable
{
    readonly TestBattle battle_ = new();
    readonly BattleField bf_;
    readonly BattleLegion caster_;
    readonly cs_battle_skill skill_ = new() { script = "skill" };

    /// <summary>
    /// 29 and 100 have no common factor, so the 100 bytes are all different: 0, 29, 58, 87, 16 and
    /// so on. The next byte therefore tells how many were taken before it.
    /// </summary>
    public TargetTests() : this([.. Enumerable.Range(0, 100).Select(i => (byte)(i * 29 % 100))]) { }

    /// <summary>
    /// Private, because xUnit accepts only one public constructor.
    /// Random_picks_stay_within_the_list uses it to supply other bytes.
    /// </summary>
    TargetTests(byte[] randoms)
    {
        battle_.Setup.randoms = [.. randoms];
        bf_ = battle_.Start();

        // Own side, advancing toward larger y.
        caster_ = Add(true, 1, infantry, 0, 0, fury: 100);
        Add(true, 2, rider, 0, 10, hp: 50, fury: 30, faction: 2);
        Add(true, 3, archer, 0, -5, fury: 10, faction: 2);
        Add(true, 4, medic, 20, -20, hp: 20, fury: 100);
        // The enemy side; 15 is already dead.
        Add(false, 11, infantry, 0, 30, hp: 90);
        Add(false, 12, archer, 0, 50, fury: 60);
        Add(false, 13, lancer, 10, 20, fury: 60);
        Add(false, 14, trebuchet, -40, 40, fury: 5, atk: 99);
        // Only 5 away from the caster, this would be the nearest enemy if it were alive. Rows that
        // expect 13 as the nearest, about 22 away, thus also show that the dead are skipped.
        Add(false, 15, infantry, 0, 5, hp: 0);
    }

    public void Dispose() => battle_.Dispose();

    BattleLegion Add(bool isOff, int id, E_g_profession prof, int x, int y, int hp = 100, int fury = 0, int atk = 10, byte faction = 1)
    {
        var info = TestBattle.Hero(prof, id: id, hp: 100);
        // The hero is created with 100 HP and only the current value is lowered, so that hp: 20 is
        // a loss of 80 percent for the rows that compare losses.
        info.fp_currentHeroHP = TestBattle.Raw(hp);
        info.fp_currentFury = TestBattle.Raw(fury);
        info.fp_atk = TestBattle.Raw(atk);
        info.faction = faction;
        // The caster gets the very object in skill_, not a copy, because Check changes its target
        // type and values after the legion has been created.
        if (id == 1) info.skills.Add(skill_);
        skill_.targetType = 1;
        var player = bf_.getOffPlayer(isOff);
        player.sendScriptReinforcement(new BattleLegionData(bf_, info), null, Point(x, y));
        // Relies on the new legion being appended to the player's list.
        return player.legions[^1];
    }

    static FP.Vector2 Point(int x, int y) => new(FP.Number.fromInt(x), FP.Number.fromInt(y));

    void Check(Target type, int value1, int value2, int[] expected, int draws)
    {
        skill_.targetType = (byte)type;
        skill_.fp_targetValue1 = TestBattle.Raw(value1);
        skill_.fp_targetValue2 = TestBattle.Raw(value2);
        Assert.Equal(expected, caster_.getActiveSkillTargets().Select(l => (int)l.info.template_id));
        // Reads the next random byte to count the draws. After 6 draws it must be 6 * 29 % 100 =
        // 74, and after none it must be 0.
        Assert.Equal(draws * 29 % 100, (int)bf_.rnPool.rand);
    }

    /// <summary>
    /// The expected lists are ordered and may name a legion twice, as in 1, 2, 1, where the caster
    /// is both among the nearest and added as itself. Types that need a current target give an
    /// empty list here. The rectangle of 10 by 60 hits 11 and 12 straight ahead but not 13, which
    /// stands 10 to the side.
    /// </summary>
    [Theory]
    [InlineData(Target.legion_current_target, 0, 0, new int[0])]
    [InlineData(Target.enemy_legion_fury_maximum, 2, 0, new[] { 13, 12 })]
    [InlineData(Target.distance_army_recently_enemy, 1, 0, new[] { 13 })]
    [InlineData(Target.enemy_all, 0, 0, new[] { 11, 12, 13, 14 })]
    [InlineData(Target.army_all, 0, 0, new[] { 1, 2, 3, 4 })]
    [InlineData(Target.self_range_enemy, 25, 0, new[] { 13 })]
    [InlineData(Target.target_range_enemy, 99, 0, new int[0])]
    [InlineData(Target.repet_random_enemy, 3, 0, new[] { 12, 14, 12 }, 6)]
    [InlineData(Target.self, 0, 0, new[] { 1 })]
    [InlineData(Target.self_and_nearest_army, 2, 0, new[] { 1, 2, 1 })]
    [InlineData(Target.distance_enemy_recently_army, 1, 0, new[] { 2 })]
    [InlineData(Target.army_most_loss_hp_percent, 1, 0, new[] { 4 })]
    [InlineData(Target.enemy_most_loss_hp_percent, 1, 0, new[] { 11 })]
    [InlineData(Target.nearest_enemy, 1, 0, new[] { 13 })]
    [InlineData(Target.nearest_enemy, 0, 0, new int[0])]
    [InlineData(Target.self_and_range_enemy, 12, 0, new[] { 2, 3, 1 })]
    [InlineData(Target.from_self_recent, 2, 0, new[] { 2, 3 })]
    [InlineData(Target.army_all_enemy, 0, 0, new[] { 3, 4 })]
    [InlineData(Target.unrepet_random_enemy_remote, 2, 0, new[] { 12, 14 }, 4)]
    [InlineData(Target.enemy_all_remote, 0, 0, new[] { 12, 14 })]
    [InlineData(Target.unrepet_random_enemy, 3, 0, new[] { 11, 13, 12 }, 6)]
    [InlineData(Target.army_all_melee, 0, 0, new[] { 1, 2 })]
    [InlineData(Target.army_fury_minimum, 1, 0, new[] { 3 })]
    [InlineData(Target.enemy_atk_highest_remote, 1, 0, new[] { 14 })]
    [InlineData(Target.self_and_range_discontinuous_enemy, 12, 3, new[] { 2, 1, 3 }, 6)]
    [InlineData(Target.self_and_range_discontinuous_enemy, 1, 3, new int[0])]
    [InlineData(Target.self_and_distance_enemy_recently_army, 1, 0, new[] { 2, 1 })]
    [InlineData(Target.enemy_buff_maximum_and_nearest_self_army_melee, 0, 0, new[] { 11, 3 })]
    [InlineData(Target.army_faction, 2, 0, new[] { 2, 3 })]
    [InlineData(Target.rect_enemy, 10, 60, new[] { 11, 12 })]
    [InlineData(Target.forward_target_rect_enemy, 99, 99, new int[0])]
    [InlineData(Target.self_nearest_enemy, 1, 0, new[] { 13 })]
    [InlineData(Target.unrepet_random_army, 2, 0, new[] { 1, 2 }, 4)]
    [InlineData(Target.distance_army_recently_enemy_not_engage_self, 1, 0, new[] { 13 })]
    [InlineData(Target.rect_army, 10, 60, new[] { 1, 2 })]
    [InlineData(Target.distance_enemy_furthest_enemy, 1, 0, new[] { 12 })]
    [InlineData(Target.distance_enemy_furthest_army, 1, 0, new[] { 4 })]
    [InlineData(Target.distance_enemy_recently_army_except_self, 1, 0, new[] { 2 })]
    [InlineData(Target.army_most_loss_hp_percent_except_self, 1, 0, new[] { 4 })]
    [InlineData(Target.army_profession, (int)rider, 0, new[] { 2 })]
    [InlineData(Target.enemy_profession, (int)lancer, 0, new[] { 13 })]
    [InlineData(Target.lead_all_enemy, 9, 9, new int[0])]
    public void Without_a_target(Target type, int value1, int value2, int[] expected, int draws = 0) => Check(type, value1, value2, expected, draws);

    /// <summary>
    /// Distances around the target count from 11 at (0, 30). Legion 13 is about 14.1 away and
    /// inside 15, while 2 and 12 are exactly 20 away and count as inside 20. With a range of 5 only
    /// the target itself remains, so it is chosen three times and no random number is drawn.
    /// </summary>
    [Theory]
    [InlineData(Target.legion_current_target, 0, 0, new[] { 11 })]
    [InlineData(Target.target_range_enemy, 15, 0, new[] { 11, 13 })]
    [InlineData(Target.target_range_army, 25, 0, new[] { 2 })]
    [InlineData(Target.target_range_army_enemy, 20, 0, new[] { 2, 11, 12, 13 })]
    [InlineData(Target.forward_target_rect_enemy, 10, 30, new[] { 11, 12 })]
    [InlineData(Target.forward_target_rect_army, 10, 30, new int[0])]
    [InlineData(Target.target_and_range_discontinuous_enemy, 15, 2, new[] { 11, 13 }, 4)]
    [InlineData(Target.target_and_range_discontinuous_enemy, 5, 3, new[] { 11, 11, 11 })]
    [InlineData(Target.self_nearest_enemy, 1, 0, new[] { 13 })]
    [InlineData(Target.distance_army_recently_enemy_not_engage_self, 9, 0, new[] { 12, 13, 14 })]
    public void While_attacking(Target type, int value1, int value2, int[] expected, int draws = 0)
    {
        var target = bf_.defensive.findLegion(11)!;
        // Sets the target directly, without waiting for the legions to meet, so the positions
        // remain those of the constructor.
        caster_.switchState(BattleLegion.State.Attack, new BattleLegion.SwitchState_Attack(target, false), false);
        Check(type, value1, value2, expected, draws);
    }

    /// <summary>Bytes above 100 would index past the list, and a setup may have no random bytes at all.</summary>
    [Theory]
    [InlineData(new byte[] { 255 }, 14)]
    [InlineData(new byte[0], 11)]
    public void Random_picks_stay_within_the_list(byte[] randoms, int expected)
    {
        using var other = new TargetTests(randoms);
        other.skill_.targetType = (byte)Target.repet_random_enemy;
        other.skill_.fp_targetValue1 = TestBattle.Raw(1);
        Assert.Equal(expected, Assert.Single(other.caster_.getActiveSkillTargets()).info.template_id);
    }
}
