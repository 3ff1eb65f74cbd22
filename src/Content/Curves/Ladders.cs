/*
 * Generates rule-based battles and the table rows that hang on them. Ladders.All yields a Battle
 * record for each tower floor, garrison, trial level and boss; LadderBattles and LadderLegions
 * turn these into battle rows and armies, and TowerFloors picks out the climb battles. TrialLevels
 * does not read the records but rebuilds the same ids from trial and level, and TrialBoxes and
 * LadderRewards then read g_trial. Battle, score box and reward ids are thus computed in several
 * places and must change together.
 */
namespace Banners.Tools;

/// <summary>
/// Battles that follow a rule: the tower, the trials, the bosses. A floor's army grows with its level, changes its
/// professions from floor to floor, and is led by someone the player has heard of.
/// </summary>
static class Ladders
{
    /// <summary>
    /// Size may be at most 12, because Legions takes one entry of boxes_ for each legion. Level
    /// also selects g_npc_quality rows, so it needs a row there both alone and with the leader's
    /// offset added.
    /// </summary>
    public sealed record Battle(ushort Id, E_g_battle_type Type, int Level, int Size, ushort Leader, string Map)
    {
        public E_g_battle_win_condition_type Win { get; init; } = E_g_battle_win_condition_type.kill_all;
        public E_g_battle_data_collect_type Collects { get; init; }
        public uint Worth { get; init; }
        /// <summary>
        /// Must equal the id that TrialBoxes computes as battle_id - FirstTrial. It stays 0 for
        /// battles other than trials.
        /// </summary>
        public ushort Boxes { get; init; }
    }

    /// <summary>
    /// Garrison ids are this plus the level: 27006, 27008 and so on up to 27050.
    /// </summary>
    const ushort FirstGarrison = 27000;
    public const int Floors = 30, Trials = 6;
    public const ushort FirstFloor = 20001, FirstTrial = 21000, FirstWorldBoss = 22001, FirstAllianceBoss = 23001;

    /// <summary>From the front lanes outwards, then the rows behind.</summary>
    static readonly byte[] boxes_ = [2, 1, 3, 7, 6, 8, 0, 4, 12, 11, 13, 5];

    static readonly ushort[] front_ = [50001, 50002, 50007, 51001, 51002, 50003, 51003, 51006];
    static readonly ushort[] back_ = [50004, 50009, 51004, 50008, 51007, 51005];
    static readonly ushort[] leaders_ = [50011, 50012, 51011, 50013, 51012, 54073, 50014, 51013, 51014, 50015, 55002, 55010];

    static readonly (ushort Leader, int Level, int Size)[] allianceBosses_ = [(54073, 11, 5), (51013, 16, 6), (50015, 22, 6), (55010, 28, 7), (55002, 35, 8)];

    public static IEnumerable<Battle> All()
    {
        foreach (var (number, boss) in allianceBosses_.Index())
            yield return new Battle((ushort)(FirstAllianceBoss + number), E_g_battle_type.alliance_boss, boss.Level, boss.Size, boss.Leader, "pass");

        // Integer division raises the level by 1 and 2 in turn: floors 0, 1 and 2 have levels 16,
        // 17 and 19, and floor 29 has 59. The army gains a legion every five floors, from 4 up to
        // 9. Steps of 5 through 12 leaders visit them all before one returns, as 5 and 12 share no
        // factor.
        for (int floor = 0; floor < Floors; floor++)
            yield return new Battle((ushort)(FirstFloor + floor), E_g_battle_type.climb, 16 + floor * 3 / 2,
                Math.Min(9, 4 + floor / 5), leaders_[floor * 5 % leaders_.Length], "tower");

        // The camp war's garrisons: the server picks one by its power.
        for (int level = 6; level <= 50; level += 2)
            yield return new Battle((ushort)(FirstGarrison + level), E_g_battle_type.juezhan, level,
                3 + level / 8, leaders_[level / 2 % leaders_.Length], "plain");

        foreach (var trial in Enum.GetValues<E_g_trial_type>())
            for (int level = 1; level <= Trials; level++)
            {
                bool isCount = trial == E_g_trial_type.hero;
                // The battle type is found by offset, which works only while both enums number the
                // trials in the same order and trial value 2 matches trial_hero. The id packs
                // trial and level: trial 2 at level 3 is battle 21023, with an army of level 28.
                yield return new Battle((ushort)(FirstTrial + 10 * (int)trial + level),
                    E_g_battle_type.trial_hero + ((int)trial - 2), 4 + 8 * level, 12, leaders_[level], "plain")
                {
                    Collects = isCount ? E_g_battle_data_collect_type.kill_legion_score : E_g_battle_data_collect_type.kill_hero_hp_percent,
                    Worth = isCount ? 50u : 6u, Boxes = (ushort)(10 * (int)trial + level),
                };
            }

        // Leaders are taken from the end of the list: 55010, 55002 and 50015 lead the three
        // bosses, at levels 25, 33 and 41.
        foreach (var (first, type, count) in ((ushort, E_g_battle_type, int)[])[(FirstWorldBoss, E_g_battle_type.worldBoss, 3)])
            for (int number = 0; number < count; number++)
                yield return new Battle((ushort)(first + number), type, 25 + 8 * number, 7, leaders_[^(1 + number)], "pass")
                {
                    Win = type == E_g_battle_type.worldBoss ? E_g_battle_win_condition_type.cannot_win : E_g_battle_win_condition_type.kill_all,
                    Collects = type == E_g_battle_type.worldBoss ? E_g_battle_data_collect_type.worldBoss : E_g_battle_data_collect_type.none,
                    Worth = 10,
                };
    }

    public static IEnumerable<g_battle_legions> Legions(Battle battle)
    {
        for (int i = 0; i < battle.Size; i++)
        {
            // Boxes below 5 are filled from front_, the others from back_. The leader has i = 0
            // and so stands in box 2, whatever his profession.
            bool isFront = boxes_[i] < 5;
            var troops = isFront ? front_ : back_;
            // The battle id shifts the choice by 3, so consecutive battles differ in the same
            // place: for i = 1, battle 20001 gives (60003 + 5) % 8 = 0, hero 50001, and battle
            // 20002 gives 3, hero 51001. The quality follows the id scheme of NpcQualities: at
            // level 16 an ordinary legion gets 16, a leader 116, and a world or alliance boss 216.
            yield return new g_battle_legions
            {
                id = battle.Id, index = (byte)(i + 1), pos = boxes_[i],
                hero_id = i == 0 ? battle.Leader : troops[(battle.Id * 3 + i * 5) % troops.Length],
                hero_isShowkilledAnim = (byte)(i == 0 ? 1 : 0),
                quality_id = (ushort)(battle.Level + (i > 0 ? 0 : battle.Type is E_g_battle_type.worldBoss or E_g_battle_type.alliance_boss ? 200 : 100)),
                hero_actively_skill_level = (byte)(1 + battle.Level / 7),
            };
        }
    }
}

sealed class LadderBattles : Curve<g_battle>
{
    /// <summary>
    /// The battle id doubles as hero_legions_id, which ties the row to the legions that
    /// LadderLegions writes under the same id.
    /// </summary>
    protected override IEnumerable<g_battle> Rows(TableSources sources, IReadOnlyList<g_battle> written) =>
        from battle in Ladders.All()
        let leader = $"hero_name_{battle.Leader}"
        select new g_battle
        {
            id = battle.Id, type = (byte)battle.Type, name = leader, boss_name = leader, map = battle.Map, hero_legions_id = battle.Id,
            power = RobotLevels.Power(battle.Level), win_condition_type = (byte)battle.Win, data_collect_type = (byte)battle.Collects,
            data_collect_value0 = battle.Worth, score_box_id = battle.Boxes, faction_icon = "qun", skip_embattle_anim = 1,
        };
}

sealed class LadderLegions : Curve<g_battle_legions>
{
    protected override IEnumerable<g_battle_legions> Rows(TableSources sources, IReadOnlyList<g_battle_legions> written) =>
        Ladders.All().SelectMany(Ladders.Legions);
}

sealed class TowerFloors : Curve<g_climb>
{
    protected override IEnumerable<g_climb> Rows(TableSources sources, IReadOnlyList<g_climb> written)
    {
        // The lookups below throw if a leader has no g_hero row.
        var heroes = sources.Rows<g_hero>().ToDictionary(h => h.id);
        foreach (var battle in Ladders.All().Where(b => b.Type == E_g_battle_type.climb))
        {
            // Floors count from 1 here: battle 20001 is floor 1 with rewards 5001, which
            // LadderRewards fills.
            int floor = battle.Id - Ladders.FirstFloor + 1;
            yield return new g_climb
            {
                id = (byte)floor, name = heroes[battle.Leader].name1, icon = heroes[battle.Leader].icon, battle_id = battle.Id,
                rewards_id = (uint)(5000 + floor), is_show_box = (byte)(floor % 5 == 0 ? 1 : 0), event_weight = 0.2f,
            };
        }
    }
}

sealed class TrialLevels : Curve<g_trial>
{
    /// <summary>
    /// Trial 2 at level 3 has id 23, hence battle 21023, base rewards 6230 and player level 26.
    /// Trials lie only 10 ids apart, so an eleventh level would collide with the first level of the
    /// next trial.
    /// </summary>
    protected override IEnumerable<g_trial> Rows(TableSources sources, IReadOnlyList<g_trial> written) =>
        from trial in Enum.GetValues<E_g_trial_type>()
        from level in Enumerable.Range(1, Ladders.Trials)
        let id = 10 * (int)trial + level
        select new g_trial
        {
            type = (byte)trial, diff = (byte)level, battle_id = (ushort)(Ladders.FirstTrial + id),
            need_player_level = (byte)(2 + 8 * level), base_rewards_id = (uint)(6000 + 10 * id),
        };
}

/// <summary>Five chests a trial level, for ever better scores.</summary>
sealed class TrialBoxes : Curve<g_battle_score_box>
{
    /// <summary>
    /// The chests use the five reward ids after the base one: base 6230 gives 6231 to 6235, which
    /// LadderRewards must fill.
    /// </summary>
    protected override IEnumerable<g_battle_score_box> Rows(TableSources sources, IReadOnlyList<g_battle_score_box> written) =>
        from trial in sources.Rows<g_trial>()
        let id = trial.battle_id - Ladders.FirstTrial
        let first = trial.base_rewards_id + 1
        select new g_battle_score_box
        {
            id = (ushort)id,
            rewards1_id = first, rwd_item1_need_score = 100, rewards2_id = first + 1, rwd_item2_need_score = 200,
            rewards3_id = first + 2, rwd_item3_need_score = 300,
            rewards4_id = first + 3, rwd_item4_need_score = 450, rewards5_id = first + 4, rwd_item5_need_score = 600,
        };
}

sealed class LadderRewards : Curve<g_rewards>
{
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        for (int floor = 1; floor <= Ladders.Floors; floor++)
        {
            yield return Story.Reward((uint)(5000 + floor), 1, E_g_reward_type.resource, (uint)E_g_res_type.climb_coin, 20 + 5 * floor);
            yield return Story.Reward((uint)(5000 + floor), 2, E_g_reward_type.item, 501, 1 + floor / 5);
        }
        // Box 0 is the base reward, 1 to 5 are the chests of TrialBoxes. box / 2 rounds down, so
        // pills and heroes increase only at boxes 2 and 4: at difficulty 1 the pills are 5, 5, 10,
        // 10, 15, 15. Money grows with each box.
        foreach (var trial in sources.Rows<g_trial>())
            for (uint box = 0; box <= 5; box++)
                yield return (E_g_trial_type)trial.type switch
                {
                    E_g_trial_type.money =>
                        Story.Reward(trial.base_rewards_id + box, 1, E_g_reward_type.resource, (uint)E_g_res_type.money, 3000 * trial.diff * (1 + box)),
                    E_g_trial_type.exp => Story.Reward(trial.base_rewards_id + box, 1, E_g_reward_type.hero, trial.diff < 3 ? 18002u : 18003u, 1 + box / 2),
                    _ => Story.Reward(trial.base_rewards_id + box, 1, E_g_reward_type.item, Ids.BreakthroughPill, (3 + 2 * trial.diff) * (1 + box / 2)),
                };
    }
}
