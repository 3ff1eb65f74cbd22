/*
 * Generates the tables for developing heroes, troops and mounts: talents, destiny values,
 * promotions, riding and mount fragments. Most rows come from plain formulas over level, stage or
 * rarity. Two pairs belong together: DestinyPools reads the pools that DestinyConditions numbers,
 * and Promotions adds the bonuses of PromotionAdvantages to its own totals.
 */
namespace Banners.Content;

/// <summary>Every second breakthrough unlocks a talent, chosen by the hero's aptitude.</summary>
sealed class Geniuses : Curve<g_hero_genius>
{
    /// <summary>
    /// One row for each aptitude, with its talents in the order they unlock.
    /// </summary>
    static readonly ushort[][] gifts_ = [[2, 3, 8], [1, 2, 7], [1, 4, 7], [4, 1, 7], [1, 6, 7], [5, 2, 8]];

    /// <summary>
    /// The last digit of aptitude_id picks the row and must lie between 1 and 6, or the index
    /// fails: an id ending in 3 gives talents 1, 4 and 7. They belong to stages 2, 5 and 8.
    /// </summary>
    protected override IEnumerable<g_hero_genius> Rows(TableSources sources, IReadOnlyList<g_hero_genius> written) =>
        from hero in sources.Rows<g_hero>()
        where hero.isNPC == 0 && hero.type == (byte)E_g_hero_type.normal
        from number in Enumerable.Range(0, 3)
        select new g_hero_genius { hero_id = hero.id, stage = (byte)(2 + 3 * number), genius_id = gifts_[hero.aptitude_id % 10 - 1][number] };
}

sealed class DestinyPrices : Curve<g_hero_destiny_consume>
{
    /// <summary>
    /// Prices grow with the square of the times: locking costs 0, 2, 8, 18, 32 and 50, choosing
    /// twice that. At 100 the last price still fits a byte; from times = 8 on, choosing would not.
    /// </summary>
    protected override IEnumerable<g_hero_destiny_consume> Rows(TableSources sources, IReadOnlyList<g_hero_destiny_consume> written) =>
        from times in Enumerable.Range(0, 6)
        select new g_hero_destiny_consume { times = (byte)times, lock_need_count = (byte)(2 * times * times), choose_need_count = (byte)(4 * times * times) };
}

/// <summary>Which values a hero may roll: five grades for each stage and rarity. A pool's number is stage × 100 + rarity × 10 + grade.</summary>
sealed class DestinyConditions : Curve<g_hero_destiny_condition>
{
    /// <summary>
    /// Rarity runs from 2 to 5, because the second argument of Range is a count. Stage 3, rarity 4
    /// and grade 2 make pool 342. Rarity and grade stay below 100 together, so no two combinations
    /// share a number.
    /// </summary>
    protected override IEnumerable<g_hero_destiny_condition> Rows(TableSources sources, IReadOnlyList<g_hero_destiny_condition> written) =>
        from stage in Enumerable.Range(0, HeroStageConditions.MaxStage + 1)
        from rarity in Enumerable.Range(2, 4)
        from grade in Enumerable.Range(1, 5)
        let pool = stage * 100 + rarity * 10 + grade
        select new g_hero_destiny_condition { id = (uint)pool, pool_type = (byte)grade, stage = (byte)stage, rarity = (byte)rarity, pool_group = (ushort)pool };
}

sealed class DestinyPools : Curve<g_hero_destiny_pool>
{
    protected override IEnumerable<g_hero_destiny_pool> Rows(TableSources sources, IReadOnlyList<g_hero_destiny_pool> written)
    {
        // A property takes part in destiny through its is_destiny flag; one without a case of its
        // own below gets the worth of 2.
        var properties = sources.Rows<g_battle_prop>().Where(p => p.is_destiny != 0).ToList();
        foreach (var pool in sources.Rows<g_hero_destiny_condition>())
            foreach (var property in properties)
            {
                double worth = (E_g_battle_prop)property.id switch
                {
                    E_g_battle_prop.hp_max => 60,
                    E_g_battle_prop.atk => 6,
                    E_g_battle_prop.dfn or E_g_battle_prop.s_dfn => 4,
                    _ => 2,
                };
                // The top of the best grade, which the five grades divide evenly. For atk at stage
                // 2 and rarity 4 it is 6 × 2 × 4 = 48, so grade 3 runs from 19 + 1 = 20 to 28 and
                // grade 4 starts at 29. The added 1 keeps neighbouring grades from sharing a
                // value.
                double best = worth * (1 + 0.5 * pool.stage) * pool.rarity;
                yield return new g_hero_destiny_pool
                {
                    group = pool.pool_group, prop = property.id,
                    lower_limit = (uint)(best * (pool.pool_type - 1) / 5) + 1, upper_limit = (uint)(best * pool.pool_type / 5),
                };
            }
    }
}

/// <summary>A promotion takes one item for each slot and then more of them. The war banner comes with the second rank.</summary>
sealed class Promotions : Curve<g_profession_promotion>
{
    public const int MaxLevel = 10;

    /// <summary>
    /// Matches the level of the first entry in advantages_, so the banner is asked for from the
    /// promotion that brings the first advantage.
    /// </summary>
    const int FirstBanner = 4;
    /// <summary>
    /// The same item ids that StoryDrops hands out as troop supplies and banners; they must change
    /// together.
    /// </summary>
    const ushort Scales = 601, Hide = 602, Oil = 603, Banner = 604;

    /// <summary>
    /// The hero values are totals for the level, not steps. Level 1 gives nothing, as steps is 0.
    /// At level 4 steps is 3 × 1.8 = 5.4, so hero_atk is 32 plus the bonus of 20. A property gains
    /// from an advantage only where Bonus is added, which hero_s_dfn doesn't do.
    /// </summary>
    protected override IEnumerable<g_profession_promotion> Rows(TableSources sources, IReadOnlyList<g_profession_promotion> written) =>
        from profession in Enum.GetValues<E_g_profession>()
        from level in Enumerable.Range(1, MaxLevel)
        let steps = (level - 1) * (1 + 0.2f * level)
        let needsBanner = level >= FirstBanner
        select new g_profession_promotion
        {
            // Player levels run from 21 to 57. Below FirstBanner the fourth slot is written as
            // zeros.
            prof = (byte)profession, level = (byte)level, need_player_level = (byte)(17 + 4 * level),
            hero_hp = MathF.Round(60 * steps) + PromotionAdvantages.Bonus(level, E_g_battle_prop.hp_max),
            hero_atk = MathF.Round(6 * steps) + PromotionAdvantages.Bonus(level, E_g_battle_prop.atk),
            hero_dfn = MathF.Round(4 * steps) + PromotionAdvantages.Bonus(level, E_g_battle_prop.dfn),
            hero_s_dfn = MathF.Round(4 * steps),
            before_need_item1_id = Scales, before_need_item1_prop_type = (byte)E_g_battle_prop.hp_max, before_need_item1_prop_value = (uint)(20 * level),
            before_need_item2_id = Hide, before_need_item2_prop_type = (byte)E_g_battle_prop.dfn, before_need_item2_prop_value = (uint)(2 * level),
            before_need_item3_id = Oil, before_need_item3_prop_type = (byte)E_g_battle_prop.atk, before_need_item3_prop_value = (uint)(2 * level),
            before_need_item4_id = needsBanner ? Banner : (ushort)0, before_need_item4_prop_type = (byte)(needsBanner ? E_g_battle_prop.s_dfn : 0),
            before_need_item4_prop_value = (uint)(needsBanner ? 2 * level : 0),
            need_item1_id = Scales, need_item1_cnt = (uint)(2 * level), need_item2_id = Hide, need_item2_cnt = (uint)(2 * level),
            need_item3_id = Oil, need_item3_cnt = (uint)level,
            need_res_type = (byte)E_g_res_type.money, need_res_value = (uint)(2000 * level * level),
        };
}

/// <summary>Each new rank brings an advantage. Its bonus is part of the promotion's.</summary>
sealed class PromotionAdvantages : Curve<g_profession_promotion_advantage>
{
    static readonly (int Level, string Key, E_g_battle_prop Property, uint Value)[] advantages_ =
        [(4, "spirit", E_g_battle_prop.atk, 20), (7, "endurance", E_g_battle_prop.hp_max, 300), (10, "discipline", E_g_battle_prop.dfn, 30)];

    /// <summary>
    /// Sums the advantages reached so far, since a promotion row holds totals: hp_max gives 0 at
    /// level 6 and 300 from level 7 on.
    /// </summary>
    public static uint Bonus(int level, E_g_battle_prop property) =>
        (uint)advantages_.Where(a => a.Level <= level && a.Property == property).Sum(a => a.Value);

    protected override IEnumerable<g_profession_promotion_advantage> Rows(TableSources sources, IReadOnlyList<g_profession_promotion_advantage> written) =>
        from profession in Enum.GetValues<E_g_profession>()
        from advantage in advantages_
        select new g_profession_promotion_advantage
        {
            // Unique while advantage levels stay below 100.
            id = (ushort)((int)profession * 100 + advantage.Level), prof = (byte)profession, level = (byte)advantage.Level,
            name = $"promotion_{advantage.Key}", desc = $"promotion_{advantage.Key}_desc", prop_type = (byte)advantage.Property, prop_value = advantage.Value,
        };
}

sealed class RidingLevels : Curve<g_riding_levelup>
{
    protected override IEnumerable<g_riding_levelup> Rows(TableSources sources, IReadOnlyList<g_riding_levelup> written) =>
        from level in Enumerable.Range(1, PlayerLevels.MaxLevel)
        select new g_riding_levelup
        {
            // The cap lets the last riding levels share the highest player level instead of asking
            // for one that can't be reached. The bonuses start from 0 at level 1; level 10 gives
            // 270 hp and 27 atk.
            level = (byte)level, need_exp = RoundNicely(50 * Math.Pow(level, 1.4)), need_player_level = (byte)Math.Min(17 + level, PlayerLevels.MaxLevel),
            hp_value = (uint)(30 * (level - 1)), atk_value = (uint)(3 * (level - 1)),
            dfn_value = (uint)(2 * (level - 1)), s_dfn_value = (uint)(2 * (level - 1)),
        };
}

sealed class MountShards : Curve<g_item>
{
    protected override IEnumerable<g_item> Rows(TableSources sources, IReadOnlyList<g_item> written)
    {
        foreach (var mount in sources.Rows<g_mount>())
        {
            // Fragments take their names from the mount's own texts in both languages.
            var (zh, en) = sources.Texts[mount.name];
            yield return Shards.Item(sources, mount.piece_item_id, E_g_item_type.mount_piece, $"mount_{mount.id}", mount.rarity, zh, en);
        }
    }
}
