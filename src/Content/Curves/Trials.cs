using static Banners.E_g_battle_data_collect_type;

namespace Banners.Content;

/// <summary>
/// The three trials. Coins: rout a convoy's nearly defenceless escort in time. Experience: endless weak recruits. Heroes: one champion whose attack grows.
/// </summary>
static class Trials
{
    public const int Difficulties = 5, Chests = 5;

    /// <summary>Added to a level, these give the rows of g_npc_quality that only score battles use.</summary>
    public const int Convoy = 300, Recruit = 400, Champion = 500, RiderChampion = 600;

    static readonly byte[] playerLevels_ = [10, 18, 26, 34, 44];
    static readonly ushort[] champions_ = [50012, 51013, 54073, 55010, 55002];

    /// <summary>Their champion is a rider, who without more health would fall nearly twice as fast as the others.</summary>
    static readonly int[] riderDifficulties_ = [3, 5];

    public static IEnumerable<(E_g_trial_type Type, int Difficulty)> All() =>
        from type in Enum.GetValues<E_g_trial_type>() from difficulty in Enumerable.Range(1, Difficulties) select (type, difficulty);

    public static byte PlayerLevel(int difficulty) => playerLevels_[difficulty - 1];

    /// <summary>The id of the battle and of its score chest row.</summary>
    public static ushort Id(E_g_trial_type type, int difficulty) => (ushort)(21000 + 100 * (int)type + 10 * difficulty);

    /// <summary>Chest 0 is the reward for every attempt.</summary>
    public static uint RewardId(E_g_trial_type type, int difficulty, int chest) => (uint)(Id(type, difficulty) + chest);

    public static IEnumerable<GeneratedBattles.Battle> Battles() => All().Select(trial => Battle(trial.Type, trial.Difficulty));

    static GeneratedBattles.Battle Battle(E_g_trial_type type, int difficulty)
    {
        ushort id = Id(type, difficulty);
        int level = PlayerLevel(difficulty) + difficulty - 1;
        return type switch
        {
            E_g_trial_type.money => new(id, E_g_battle_type.trial_money, level, 5 + difficulty, 51012, "river")
            {
                CollectType = kill_hero_hp_percent, CollectValue = 1, Boxes = id, LeaderQuality = Convoy, TroopQuality = Convoy,
            },
            E_g_trial_type.exp => new(id, E_g_battle_type.trial_exp, level, 5, 50013, "camp")
            {
                CollectType = kill_legion_score, CollectValue = 10, Boxes = id, LeaderQuality = Recruit, TroopQuality = Recruit,
                WinCondition = E_g_battle_win_condition_type.cannot_win, Script = "waves.lua", Reserves = [50001, 50002, 50003, 50007],
            },
            _ => new(id, E_g_battle_type.trial_hero, level, 1, champions_[difficulty - 1], "arena")
            {
                CollectType = kill_hero_hp_percent, CollectValue = 1, Boxes = id, Script = "champion.lua",
                LeaderQuality = riderDifficulties_.Contains(difficulty) ? RiderChampion : Champion,
            },
        };
    }
}

sealed class TrialLevels : Curve<g_trial>
{
    protected override IEnumerable<g_trial> Rows(TableSources sources, IReadOnlyList<g_trial> written) =>
        from trial in Trials.All()
        select new g_trial
        {
            type = (byte)trial.Type, diff = (byte)trial.Difficulty, battle_id = Trials.Id(trial.Type, trial.Difficulty),
            need_player_level = Trials.PlayerLevel(trial.Difficulty), base_rewards_id = Trials.RewardId(trial.Type, trial.Difficulty, 0),
        };
}

/// <summary>The chests are evenly spaced: by the enemy's lost health in percent, or by points for recruits.</summary>
sealed class TrialBoxes : Curve<g_battle_score_box>
{
    protected override IEnumerable<g_battle_score_box> Rows(TableSources sources, IReadOnlyList<g_battle_score_box> written) =>
        from trial in Trials.All()
        let first = Trials.RewardId(trial.Type, trial.Difficulty, 1)
        let step = trial.Type is E_g_trial_type.exp ? 75u + 25 * (uint)trial.Difficulty : 20u
        select new g_battle_score_box
        {
            id = Trials.Id(trial.Type, trial.Difficulty),
            rewards1_id = first, rwd_item1_need_score = step,
            rewards2_id = first + 1, rwd_item2_need_score = 2 * step,
            rewards3_id = first + 2, rwd_item3_need_score = 3 * step,
            rewards4_id = first + 3, rwd_item4_need_score = 4 * step,
            rewards5_id = first + 4, rwd_item5_need_score = 5 * step,
        };
}

sealed class TrialRewards : Curve<g_rewards>
{
    /// <summary>By difficulty: the experience card, and the card in the hero trial's last chest.</summary>
    static readonly uint[] experienceCards_ = [18001, 18002, 18003, 18003, 18004], trainingCards_ = [18011, 18021, 18022, 18012, 18023];

    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        foreach (var (type, difficulty) in Trials.All())
            for (int chest = 0; chest <= Trials.Chests; chest++)
            {
                uint id = Trials.RewardId(type, difficulty, chest);
                yield return type switch
                {
                    E_g_trial_type.money => Story.Reward(id, 1, E_g_reward_type.resource, (uint)E_g_res_type.money, 1000 * difficulty * (2 + chest)),
                    E_g_trial_type.exp => Story.Reward(id, 1, E_g_reward_type.hero, experienceCards_[difficulty - 1], difficulty != 3 && chest > 1 ? 2 : 1),
                    _ => Story.Reward(id, 1, E_g_reward_type.item, Ids.BreakthroughPill, (1 + difficulty) * (1 + chest / 3)),
                };
                if (type is E_g_trial_type.hero && chest == Trials.Chests)
                    yield return Story.Reward(id, 2, E_g_reward_type.hero, trainingCards_[difficulty - 1], 1);
            }
    }
}
