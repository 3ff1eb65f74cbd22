/*
 * Checks the skill tables against the code that carries them out. For active skills, Cast stages a
 * battle and records who was hurt or helped, and Faults compares that outcome with phrases in the
 * English description. The other tests compare the descriptions of neighboring levels of passive
 * skills and ask which hero may learn which skill. Each test builds a BattleWorld of its own,
 * whose tables the static helpers of the game rely on. Complaints are collected over all skills,
 * so that one run reports them together.
 */
using System.Text.RegularExpressions;
using Banners.FP;

namespace Banners.Tools;

/// <summary>Casts every active skill with its real table row in real battles, and compares the effect with its English description.</summary>
public sealed class SkillTextTests
{
    const int Battles = 6, FramesBeforeCast = 60;

    [Fact]
    public void Every_active_skill_hits_exactly_the_targets_in_its_description()
    {
        using var world = new BattleWorld();
        Localization.lang = Localization.Lang.English;
        List<string> faults = [];
        // Heroes may share a skill, so only the first hero with each one is tried; 0 means that a
        // hero has none.
        foreach (var hero in world.g_hero_k.Values.Where(h => h.actively_skill != 0).DistinctBy(h => h.actively_skill))
        {
            var skill = world.g_hero_skill_k[hero.actively_skill];
            if (skill.is_lead_in_skill != 0) continue;
            // The seeds 0 to 5 make every run repeatable. OfType drops the null outcomes, in which
            // the skill found no target.
            var casts = Enumerable.Range(0, Battles).Select(seed => Cast(world, hero, new Random(seed))).OfType<Outcome>().ToList();
            if (casts.Count == 0) faults.Add($"{skill.id} never found a target");
            faults.AddRange(casts.SelectMany(cast => Faults(skill, cast)).Distinct().Select(fault => $"{skill.id} {fault}"));
        }
        // Errors logged by the world fail the test too, even if every effect fits its text.
        Assert.True(faults.Count + world.Errors.Count == 0, string.Join('\n', faults.Concat(world.Errors.Distinct())));
    }

    /// <summary>Each level costs the player a hero.</summary>
    [Fact]
    public void Every_level_of_a_passive_skill_changes_its_description()
    {
        using var world = new BattleWorld();
        var skills = world.g_hero_k.Values.Select(h => h.passively_skill).ToHashSet();
        // Level 1 has nothing below it. A row of level 3 is described once as level 3 and once as
        // level 2, and equal texts make it a fault.
        Assert.Empty(world.g_hero_skill_level_k.Values.Where(row => skills.Contains(row.id) && row.level > 1 && Describe(row, 0) == Describe(row, 1))
            .Select(row => $"{row.id} at level {row.level}"));

        static string Describe(g_hero_skill_level row, int below) => UIHeroSkill.Describe(HeroState.heroSkillStat(row.id), (byte)(row.level - below));
    }

    [Fact]
    public void Nobody_learns_a_passive_skill_that_never_works_for_him()
    {
        const uint HeavyBlow = 1002, GentleHands = 1011, Foresight = 1012;
        const ushort JiPing = 12004, XuShu = 13002;
        using var world = new BattleWorld();
        Assert.Equal([false, true, true], ((uint[])[HeavyBlow, GentleHands, Foresight]).Select(skill => CanLearn(skill, JiPing)));
        Assert.Equal([true, false, false], ((uint[])[HeavyBlow, GentleHands, Foresight]).Select(skill => CanLearn(skill, XuShu)));

        static bool CanLearn(uint skill, ushort hero) => HeroState.conformSkillReplaceCondition(skill, hero, new Dictionary<E_g_battle_prop, float>());
    }

    sealed record Outcome(BattleLegion Caster, BattleLegion? Target, List<BattleLegion> Hurt, List<BattleLegion> Helped);

    static IEnumerable<string> Faults(g_hero_skill skill, Outcome cast)
    {
        // The text still has its placeholders, so the patterns below look for a literal {5} or
        // {8}. The count or distance written as {8} is compared with select_target_value0.
        string text = Localization.findLocText(skill.desc);
        bool Says(string pattern) => Regex.IsMatch(text, pattern);
        bool isForFriends = Says("friend|whole army");
        // A skill whose text mentions friends or the whole army is measured by those it helped,
        // any other by those it hurt.
        var reached = isForFriends ? cast.Helped : cast.Hurt;
        int value = (int)skill.select_target_value0;

        if (cast.Hurt.Exists(l => l.player == cast.Caster.player)) yield return "hurts its own side";
        if (cast.Helped.Exists(l => l.player != cast.Caster.player)) yield return "helps the enemy";
        // An attacking skill may still strengthen its caster without saying so.
        if (!isForFriends && cast.Helped.Exists(l => l != cast.Caster)) yield return "helps friends whom it does not mention";
        // The comparison with 0 binds first: it is a fault if the text promises damage and nobody
        // was hurt, or the other way round.
        if (Says(@"for \{5\}") != cast.Hurt.Count > 0) yield return "deals damage exactly when its text does not say so";
        if (reached.Count == 0) yield return "reaches nobody";
        // Repeated hits may fall on the same legion, so fewer legions than hits are fine, but
        // never more.
        if (Says(@"\{8\} times") && reached.Count > value) yield return "reaches too many";
        if (Says(@"\{8\} (random|nearest|most|ranged|enemies)") && reached.Count != value) yield return $"reaches {reached.Count} legions, not {value}";
        // The lookbehind leaves out phrases such as "of the target for", where the target only
        // marks a place. Otherwise exactly one legion may be reached, the target itself.
        if (Says(@"(?<!of )(his|the) target for") && !reached.SequenceEqual([cast.Target])) yield return "reaches others than the target";
        if (Says("whole army") && reached.Count != cast.Caster.player.aliveLegions.Count) yield return "leaves out a part of the army";
        var center = Says(@"within \{8\} of") ? cast.Target : cast.Caster;
        // One unit of tolerance is allowed: with a value of 5, a legion at 5.8 passes and one at
        // 6.2 does not. Positions are those after the cast.
        if (Says(@"within \{8\}") && reached.Exists(l => (float)Vector2.distance(l.pos2D, center!.pos2D) > value + 1)) yield return "reaches too far";
    }

    /// <summary>Null if the skill finds no target at that moment.</summary>
    static Outcome? Cast(BattleWorld world, g_hero hero, Random random)
    {
        var own = world.Army(BattleSetup.Boxes, 30, random);
        // The hero under test replaces whoever was drawn for index 2, so pos has to be 2 as well.
        own[2] = new NpcHero(new() { hero_id = hero.id, pos = 2, quality_id = 230, hero_actively_skill_level = 1 }).csBattleLegionInfo;
        var enemies = world.Army(BattleSetup.Boxes, 30, random);
        foreach (var legion in own.Concat(enemies))
        {
            // Passive skills would react to the cast, and only wounded legions can be healed.
            legion.skills.RemoveAll(s => legion != own[2] || s.id != hero.actively_skill);
            // Three quarters of the health leaves room to see healing as well as damage.
            legion.fp_currentHeroHP = legion.fp_hp_max / 4 * 3;
        }
        var battle = new BattleField(world, world.Script);
        battle.Initialize(world.Battle(own, enemies, random).bf_info);
        while (battle.frameId < FramesBeforeCast) battle.update(0.125f);

        var caster = battle.offensive.legions.Single(l => l.isOwnActiveSkill);
        var targets = caster.getActiveSkillTargets();
        if (targets.Count == 0) return null;
        // Read before the cast, which may change the caster's target.
        var target = caster.attackTarget;
        // The values must be copied before the cast, because the legions themselves change.
        // Legions that are already dead cannot count as reached.
        var before = battle.legions.Where(l => !l.isDead).ToDictionary(l => l, l => (l.hp, Stats: Stats(l)));
        caster.castActiveSkill(targets);
        // These queries run only when the result below is built, after the cast. A legion that
        // loses health but gains attack or defense is in both lists.
        var hurt = before.Keys.Where(l => l.hp < before[l].hp);
        var helped = before.Keys.Where(l => l.hp > before[l].hp || Stats(l) > before[l].Stats);
        return new(caster, target, [.. hurt], [.. helped]);

        // The sum hides a gain in one value that is offset by an equal loss in the other.
        static Number Stats(BattleLegion l) => l.getStat(BattleLegion.StatID.atk) + l.getStat(BattleLegion.StatID.dfn);
    }
}
