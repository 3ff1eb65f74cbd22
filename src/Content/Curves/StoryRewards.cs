/*
 * Turns the story's battles and chapters into reward rows. FirstVictories and StoryDrops both take
 * a battle's level from StoryPace and its experience from Story.Experience, so the one-off reward
 * can leave out what the victory's drops already pay. Their equipment follows the battle's
 * position in g_story_battle, which makes the order of that table matter. StoryChests works from
 * the chapter's number instead.
 */
namespace Banners.Content;

/// <summary>Rewards of a story battle: a first-clear reward, and random drops for each victory.</summary>
static class Story
{
    /// <summary>
    /// The casts cut off fractions, so callers that must not pay too little round up before the
    /// call. A negative amount has no valid uint and must be prevented by the caller.
    /// </summary>
    public static g_rewards Reward(uint id, int index, E_g_reward_type type, uint rewardId, double amount) =>
        new() { id = id, index = (byte)index, reward_type = (byte)type, reward_id = rewardId, reward_num = (uint)amount };

    /// <summary>The experience of every victory.</summary>
    public static uint Experience(g_story_battle battle, int level) => (uint)(battle.need_energy * (2 + level / 3.0));

    /// <summary>The n-th item of an endless series in which most weapons are blades, because most heroes use them.</summary>
    public static g_hero_equip Equipment(TableSources sources, int rarity, int n)
    {
        // Pieces with atk_type atk stand in the series twice, once in common and once in all. With
        // 2 such pieces among 6, the series has 8 entries and 4 of them are atk. A rarity without
        // equipment leaves the series empty, and the remainder below then throws.
        var all = sources.Rows<g_hero_equip>().Where(e => e.rarity == rarity).ToList();
        var common = all.FindAll(e => e.atk_type == (byte)E_g_hero_atk_type.atk);
        List<g_hero_equip> series = [.. common, .. all];
        return series[n % series.Count];
    }
}

/// <summary>A first victory pays for reaching the next battle: player experience, training for the line-up, and a piece of equipment.</summary>
sealed class FirstVictories : Curve<g_rewards>
{
    /// <summary>The fraction of the line-up's training that first victories pay; drops and other modes provide the rest.</summary>
    const double TrainingShare = 0.85;

    /// <summary>
    /// Money paid for each point of training, on top of the part that grows with the level.
    /// </summary>
    const double CoinsPerHeroExperience = 1.8;
    /// <summary>
    /// The limit that decides when the reward moves on to a card worth more experience.
    /// </summary>
    const int MaxCards = 8;

    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        // The list is kept whole because Span counts the battles of the same chapter and kind in
        // it.
        var battles = sources.Rows<g_story_battle>().ToList();
        var playerLevels = sources.Rows<g_player_level>().ToDictionary(l => (int)l.level);
        var heroLevels = sources.Rows<g_hero_level>().ToDictionary(l => (int)l.level);
        var worth = sources.Rows<g_hero_rarity>().ToDictionary(r => r.rarity, r => r.exp_afford_exp);
        // Sorted from the lowest rarity, since the search for a card below takes the first that
        // fits and falls back on the last.
        var cards = sources.Rows<g_hero>().Where(h => h.type == (byte)E_g_hero_type.exp).OrderBy(h => h.init_rarity).ToList();
        double PlayerExperience(double level) => StoryPace.Experience(level, l => playerLevels[l].need_exp);
        // The number of heroes is read at the level reached. When it grows between two levels, the
        // difference also covers bringing the added heroes up from level 1.
        double LineUpExperience(double level) => playerLevels[(int)level].hero_cnt * StoryPace.Experience(level, l => heroLevels[l].need_exp);

        foreach (var (number, battle) in battles.Index())
        {
            uint id = battle.rewards_id_first;
            var (before, after) = StoryPace.Span(battle, battles);
            int level = (int)before;
            // Subtracts what StoryDrops pays for the same victory with a chance of 1, so both
            // together reach the level after the battle. Both must use the same formula and the
            // same whole level.
            double experience = Math.Ceiling(PlayerExperience(after) - PlayerExperience(before)) - Story.Experience(battle, level);
            double training = TrainingShare * (LineUpExperience(after) - LineUpExperience(before));
            // With cards worth 100 and 500 and a training of 3000, eight of the first give 800, so
            // the second is chosen and 3000 / 500 makes 6 cards. If no card suffices, the last one
            // is used and the count may exceed MaxCards.
            var card = cards.Find(c => training <= MaxCards * worth[c.init_rarity]) ?? cards[^1];
            // The victory's own experience can exceed what the step needs; the minimum of 1 keeps
            // a negative number out of the uint cast.
            yield return Story.Reward(id, 1, E_g_reward_type.player_exp, 0, Math.Max(experience, 1));
            // At level 10 with a training of 1000 this is 500 + 3000 + 1800 = 5300 before
            // rounding.
            yield return Story.Reward(id, 2, E_g_reward_type.resource, (uint)E_g_res_type.money,
                RoundNicely(500 + 300 * level + CoinsPerHeroExperience * training));
            yield return Story.Reward(id, 3, E_g_reward_type.resource, (uint)E_g_res_type.diamond_real, battle.isElite == 1 ? 20 : 10);
            yield return Story.Reward(id, 4, E_g_reward_type.hero, card.id, Math.Ceiling(training / worth[card.init_rarity]));

            // The first piece comes from the smith, whose guide needs a hero without a weapon.
            if (battle is { stage_id: 1, isElite: 0 }) continue;
            // Levels up to 15 give rarity 2, levels 16 to 26 rarity 3, and later ones rarity 4.
            int rarity = level < 16 ? 2 : level < 27 ? 3 : 4;
            yield return Story.Reward(id, 5, E_g_reward_type.hero_equip, Story.Equipment(sources, rarity, number).id, 1);
        }
    }
}

/// <summary>The chests for a chapter's stars.</summary>
sealed class StoryChests : Curve<g_rewards>
{
    /// <summary>
    /// The amounts grow with the chest, and elite chests pay double. In chapter 3 the second normal
    /// chest (i = 1) holds 40 diamonds, 5 × 4 = 20 pills and 2000 × 4 = 8000 money. The diamonds
    /// don't depend on the chapter.
    /// </summary>
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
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

/// <summary>Normal battles drop training materials; elite battles drop hero souls and fragments of better equipment.</summary>
sealed class StoryDrops : Curve<g_rewards_separateRandom>
{
    /// <summary>
    /// The first two are hero ids and the other two item ids, so they need different reward types
    /// in Drop.
    /// </summary>
    const uint Veteran = 18002, Drillmaster = 18003, SmallestGem = 411, Banner = 604;

    /// <summary>The first chapter with material for promoting troops, shortly before that unlocks.</summary>
    const int FirstSupplies = 4;

    /// <summary>
    /// Normal battles take turns with these by their position in the table.
    /// </summary>
    static readonly uint[] troopSupplies_ = [601, 602, 603];

    protected override IEnumerable<g_rewards_separateRandom> Rows(TableSources sources, IReadOnlyList<g_rewards_separateRandom> written)
    {
        var battles = sources.Rows<g_story_battle>().ToList();
        // Same order as battles; ShareOf hands out its lists along this order.
        var elites = battles.FindAll(b => b.isElite == 1);
        // Sorted by rarity, so that ShareOf puts the lower rarities into the earlier elite
        // battles.
        var heroes = sources.Rows<g_hero>().Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal }).OrderBy(h => h.init_rarity).ToList();
        // Normal battles drop the green equipment that most heroes use.
        var shards = sources.Rows<g_hero_equip>().Where(e => e.rarity >= 3 || e.atk_type != (byte)E_g_hero_atk_type.atk).OrderBy(e => e.rarity).ToList();
        var otherActions = sources.Rows<g_item>().Where(i => i.type == (byte)E_g_item_type.alliance_task_item).ToList();
        foreach (var (number, battle) in battles.Index())
        {
            bool isElite = battle.isElite == 1;
            int level = StoryPace.Level(battle, battles);
            // Drop raises this captured counter, so the rows of a battle are numbered from 1 in
            // the order they are yielded, without gaps where a condition skips one.
            byte index = 0;
            g_rewards_separateRandom Drop(E_g_reward_type type, uint rewardId, double amount, float chance) => new()
            {
                id = battle.separateRandom_id, index = ++index, reward_type = (byte)type, reward_id = rewardId,
                reward_num = (uint)amount, reward_prob = chance, reward_hero_level = 1,
            };

            // The list is split among the elite battles, so that everything on it drops somewhere.
            IEnumerable<T> ShareOf<T>(List<T> all) => all.Where((_, i) => elites[i * elites.Count / all.Count] == battle);

            yield return Drop(E_g_reward_type.player_exp, 0, Story.Experience(battle, level), 1);
            yield return Drop(E_g_reward_type.resource, (uint)E_g_res_type.money, battle.need_energy * (20 + 10 * level), 1);
            yield return Drop(E_g_reward_type.hero, isElite || level >= 16 ? Drillmaster : Veteran, 1, isElite ? 0.5f : 0.35f);
            // Whole-number division: one pill up to level 7, two from level 8, three from level
            // 16.
            yield return Drop(E_g_reward_type.item, Ids.BreakthroughPill, 1 + level / 8, 0.6f);
            // The gem's id rises by one every 12 levels: 411 up to level 11, 412 from level 12,
            // 413 from level 24. The ids of successive gems must therefore be consecutive.
            yield return Drop(E_g_reward_type.item, SmallestGem + (uint)level / 12, 1, 0.4f);
            if (battle.stage_id >= FirstSupplies)
                yield return Drop(E_g_reward_type.item, isElite ? Banner : troopSupplies_[number % troopSupplies_.Length], isElite ? 1 : 2, 0.6f);
            if (isElite)
            {
                // A hero's soul is the item with the hero's own id. With 40 heroes and 18 elite
                // battles, heroes 0 to 2 fall to the first battle, since 2 × 18 / 40 is 0, and
                // hero 3 starts the second. A list shorter than the elites leaves some battles
                // without a share.
                foreach (var hero in ShareOf(heroes)) yield return Drop(E_g_reward_type.item, hero.id, 1, 0.6f);
                foreach (var equip in ShareOf(shards)) yield return Drop(E_g_reward_type.item, equip.piece_item_id, 2, 0.6f);
            }
            else if (battle.stage_id > 1)
            {
                // Uses the same number as FirstVictories, so below level 27 these are fragments of
                // the very piece that the first victory gives.
                yield return Drop(E_g_reward_type.item, Story.Equipment(sources, level < 16 ? 2 : 3, number).piece_item_id, 2, 0.5f);
                if (battle.stage_id > 2) yield return Drop(E_g_reward_type.item, otherActions[number % otherActions.Count].id, 1, 0.3f);
            }
        }
    }
}
