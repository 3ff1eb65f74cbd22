/*
 * Replays each story battle of the tables twenty times with a simulated player as the attacker,
 * and prints wins, stars and length. Run derives the level from the enemy's legions, LineUp picks
 * the heroes for it, and Legion works out their values from the tables. The first logged error
 * ends the run, while battles lost too often are collected and reported together at the end.
 */
namespace Banners.Tools;

/// <summary>
/// Plays the story as someone would who keeps up: with the heroes who have joined by then, at the level that each
/// battle is made for. What everybody must pass should be won most of the time, and never be lost at once.
/// </summary>
sealed class StorySoak : ISoak
{
    const int Times = 20;

    /// <summary>Heroes by the battle after which they join, with the boxes in which they fight best.</summary>
    static readonly (int After, ushort Hero, byte Box)[] joining_ =
        [(0, 12005, 7), (0, 13052, 2), (10002, 12055, 1), (10002, 12004, 7), (10006, 13045, 3), (10007, 13004, 6),
            (10008, 12002, 8), (10010, 13005, 0), (10013, 14010, 2), (10014, 14073, 4)];

    public string Name => "story";
    public string About => "every story battle with the heroes and levels a player has by then";
    public int Runs => 1;

    public string? Run(int seed)
    {
        using var world = new BattleWorld();
        List<string> tooHard = [];
        foreach (var battle in world.g_story_battle_k.Values)
        {
            // The highest level among the battle's legions, from the last two digits of
            // quality_id: 312 would count as 12. Max throws if the battle has no legions.
            int level = world.g_battle_legions_k.Values.Where(l => l.id == battle.battle_id).Max(l => l.quality_id % 100), won = 0, stars = 0;
            double seconds = 0;
            for (int i = 0; i < Times; i++)
            {
                // Each battle gets the same twenty seeds. With a factor above Times, neighbouring
                // runs share none: seed 1 uses 31 to 50, seed 2 uses 62 to 81.
                var setup = BattleSetup.Make(world.g_battle_k[battle.battle_id], E_g_battle_type.story_battle, new Random(unchecked(seed * 31 + i)));
                setup.off_player = BattleSetup.Side("", "");
                setup.off_player.legions = LineUp(world, battle, level);
                BattleTrace trace = new();
                var result = HeadlessBattle.replay(world, world.Script, new cs_battle_replay_info { bf_info = setup }, trace);
                if (world.Errors.Count > 0) return $"battle {battle.battle_id} writes {world.Errors[0]}";
                // A replay without a result counts as not won and adds no stars.
                won += result?.type is cs_battle_result_type.off_win ? 1 : 0;
                stars += result?.star ?? 0;
                // Eight frames of the trace make a second, so 480 frames are 60 s.
                seconds += trace.frames.Count / 8.0;
            }
            Console
                .WriteLine(
                    $"  {battle.stage_id}-{battle.index,-2} level {level,2}, {LineUp(world, battle, level).Count} heroes: {won * 100 / Times,3} % won, "
                    + $"{stars / (double)Times:0.0} stars, {seconds / Times:0} s  {Localization.findLocText(world.g_battle_k[battle.battle_id].name)}");
            // Ten wins of twenty pass and nine do not. Elite battles are printed but cannot fail
            // the run.
            if (won < Times / 2 && battle.isElite != 1) tooHard.Add($"{battle.stage_id}-{battle.index}");
        }
        return tooHard.Count == 0 ? null : "too hard: " + string.Join(", ", tooHard);
    }

    /// <summary>
    /// Takes the newest hero_cnt heroes who have joined, then drops whoever shares a box with an
    /// earlier one of them, so fewer may fight. This needs joining_ in order of After. With
    /// hero_cnt 4, battle 10003 finds 12005, 13052, 12055 and 12004; the last also wants box 7 and
    /// stays out. An elite battle of stage 1 also admits those who join after battles up to 10007.
    /// </summary>
    static List<cs_battle_legion_info> LineUp(BattleWorld world, g_story_battle battle, int level)
    {
        var stat = world.g_player_level_k[(byte)level];
        var heroes = joining_.Where(j => j.After < battle.battle_id || battle.isElite == 1 && j.After < 10000 + 8 * battle.stage_id)
            .TakeLast(stat.hero_cnt).DistinctBy(j => j.Box);
        List<cs_battle_legion_info> legions = [.. heroes.Select(h => Legion(world, h.Hero, h.Box, level))];
        // A lent hero comes on top of hero_cnt, with a level of his own.
        if (world.g_npc_hero_k.TryGetValue(battle.npc_hero_id, out var lent)) legions.Add(Legion(world, lent.hero_id, 12, lent.hero_lvl));
        return [.. legions.OrderBy(l => l.line + 5 * l.line_row)];
    }

    /// <summary>His level, the breakthroughs that it allows, and equipment kept at half of it.</summary>
    static cs_battle_legion_info Legion(BattleWorld world, ushort id, byte box, int level)
    {
        var hero = world.g_hero_k[id];
        // NpcHero only supplies the frame; health, attack and both defences are replaced below.
        var legion = new NpcHero(new g_battle_legions { hero_id = id, pos = box, quality_id = 1,
            hero_actively_skill_level = 1, from_hero_stat = 1 }).csBattleLegionInfo;
        var (aptitude, grown) = (world.g_hero_aptitude_k[hero.aptitude_id], world.g_hero_level_k[(byte)level]);
        // One breakthrough for every six levels: level 17 looks up stage 2. Without such a row a
        // blank one stands in.
        var stage = world.g_hero_stage_k.GetValueOrDefault(GameMgr.combineIndex(id, (uint)(level / 6))) ?? new g_hero_stage();
        // At level 10 this is 1.5, which adds 1.5 * (120 + 110) = 345 health below.
        float equipment = level < 4 ? 0 : 1 + level / 20f;
        float origin(E_g_global_var setting) => world.g_global_var_k[(ushort)setting].val_float;
        legion.fp_hp_max = legion.fp_currentHeroHP = Raw(origin(E_g_global_var.hero_origin_hp) * aptitude.hp_ratio
            + grown.hp_value * aptitude.hp_level_ratio + stage.hero_hp + equipment * (120 + 11 * level));
        legion.fp_atk = Raw(origin(E_g_global_var.hero_origin_atk) * aptitude.atk_ratio + grown.atk_value * aptitude.atk_level_ratio
            + stage.hero_atk + equipment * (15 + 1.4f * level));
        legion.fp_dfn = Raw(origin(E_g_global_var.hero_origin_dfn) * aptitude.dfn_ratio
            + grown.dfn_value * aptitude.dfn_level_ratio + stage.hero_dfn + equipment * (10 + level));
        legion.fp_s_dfn = Raw(origin(E_g_global_var.hero_origin_s_dfn) * aptitude.s_dfn_ratio
            + grown.s_dfn_value * aptitude.s_dfn_level_ratio + stage.hero_s_dfn + equipment * (10 + level));
        return legion;
    }

    /// <summary>
    /// The legion's fp_ fields hold the raw integer of a fixed-point number, not the float itself.
    /// </summary>
    static long Raw(float value) => FP.Number.fromFloat(value).raw;
}
