namespace Banners.Tools;

/// <summary>What a story battle gives: once for the first victory, and each time something by chance.</summary>
static class Story
{
    /// <summary>How strong the enemy is, which is what the rewards go by.</summary>
    public static int Level(TableSources sources, g_story_battle battle) =>
        sources.Rows<g_battle_legions>().Where(l => l.id == battle.battle_id).Max(l => l.quality_id % 100);

    public static g_rewards Reward(uint id, int index, E_g_reward_type type, uint thing, double amount) =>
        new() { id = id, index = (byte)index, reward_type = (byte)type, reward_id = thing, reward_num = (uint)amount };
}

sealed class FirstVictories : Curve<g_rewards>
{
    /// <summary>The part of a level that a new battle is worth, so that players keep up with the story.</summary>
    const double Step = 0.8, EliteStep = 0.3;

    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        var levels = sources.Rows<g_player_level>().ToDictionary(l => l.level);
        foreach (var battle in sources.Rows<g_story_battle>().Where(b => b.rewards_id_first != 0))
        {
            int level = Story.Level(sources, battle);
            uint id = battle.rewards_id_first;
            yield return Story.Reward(id, 1, E_g_reward_type.player_exp, 0, Tidy(levels[(byte)level].need_exp * (battle.isElite == 1 ? EliteStep : Step)));
            yield return Story.Reward(id, 2, E_g_reward_type.resource, (uint)E_g_res_type.money, 500 + 300 * level);
            yield return Story.Reward(id, 3, E_g_reward_type.resource, (uint)E_g_res_type.diamond_real, battle.isElite == 1 ? 20 : 10);
            yield return Story.Reward(id, 4, E_g_reward_type.hero, level < 8 ? 18002u : 18003u, 1);
        }
    }
}

/// <summary>The chests on a chapter's road and for its stars.</summary>
sealed class StoryChests : Curve<g_rewards>
{
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        foreach (var chest in sources.Rows<g_story_battle>().Where(b => b.box_reward_id != 0))
        {
            yield return Story.Reward(chest.box_reward_id, 1, E_g_reward_type.resource, (uint)E_g_res_type.diamond_real, 50);
            yield return Story.Reward(chest.box_reward_id, 2, E_g_reward_type.item, 805, 1);
        }
        foreach (var stage in sources.Rows<g_story_stage>())
        {
            uint[] normal = [stage.rewards1_id, stage.rewards2_id, stage.rewards3_id];
            uint[] elite = [stage.elite_rewards1_id, stage.elite_rewards2_id, stage.elite_rewards3_id];
            for (int i = 0; i < 3; i++)
                foreach (var (id, worth) in ((uint, int)[])[(normal[i], 1), (elite[i], 2)])
                {
                    yield return Story.Reward(id, 1, E_g_reward_type.resource, (uint)E_g_res_type.diamond_real, 20 * (i + 1) * worth);
                    yield return Story.Reward(id, 2, E_g_reward_type.item, Ids.BreakthroughPill, 5 * (stage.id + i) * worth);
                    yield return Story.Reward(id, 3, E_g_reward_type.resource, (uint)E_g_res_type.money, 2000 * (stage.id + i) * worth);
                }
        }
    }
}

sealed class StoryDrops : Curve<g_rewards_separateRandom>
{
    protected override IEnumerable<g_rewards_separateRandom> Rows(TableSources sources, IReadOnlyList<g_rewards_separateRandom> written)
    {
        var heroes = sources.Rows<g_hero>().Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal, init_rarity: < 5 }).ToList();
        int number = 0;
        foreach (var battle in sources.Rows<g_story_battle>())
        {
            bool isElite = battle.isElite == 1;
            int level = Story.Level(sources, battle), energy = battle.need_energy;
            byte index = 0;
            g_rewards_separateRandom drop(E_g_reward_type type, uint thing, double amount, float chance) => new()
            {
                id = battle.separateRandom_id, index = ++index, reward_type = (byte)type, reward_id = thing,
                reward_num = (uint)amount, reward_prob = chance, reward_hero_level = 1,
            };
            yield return drop(E_g_reward_type.player_exp, 0, energy * (2 + level / 3.0), 1);
            yield return drop(E_g_reward_type.resource, (uint)E_g_res_type.money, energy * (20 + 6 * level), 1);
            yield return drop(E_g_reward_type.hero, isElite ? 18003u : 18002u, 1, isElite ? 0.5f : 0.35f);
            yield return drop(E_g_reward_type.item, Ids.BreakthroughPill, 1 + level / 8, 0.6f);
            yield return drop(E_g_reward_type.item, (uint)(411 + level / 12), 1, 0.4f);
            yield return drop(E_g_reward_type.item, (uint)(601 + number % 3), 1, 0.4f);
            if (isElite) yield return drop(E_g_reward_type.item, heroes[number * 5 % heroes.Count].id, 1, 0.6f);
            number++;
        }
    }
}
