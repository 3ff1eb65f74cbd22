/*
 * Derives what the hero tables need from each hero's rarity and aptitude kind. HeroCompletion
 * fills the empty columns of a hero's row and turns the kind into an aptitude id, which Aptitudes
 * generates by the same formula. HeroStages looks the growth ratios up by that id, and HeroPieces
 * makes the soul items from the hero's name, icon and rarity. HeroLevels and HeroStageConditions
 * are the same for all heroes.
 */
namespace Banners.Content;

/// <summary>
/// A hero's row gives his identity; the rest is derived from his rarity and profession. The column aptitude_id holds his aptitude kind (see Aptitudes), his
/// active skill has his own id, and his name is the text hero_name_ID. What he says in battle are texts such as hero_kill_ID; without one, he says any of
/// g_hero_battle_buble, and a common enemy says nothing.
/// </summary>
sealed class HeroCompletion : Completion<g_hero>
{
    /// <summary>
    /// Stands in the bubble columns of a playable hero who has no line of his own.
    /// </summary>
    public const string AnyLine = "random";

    /// <summary>From this kind of aptitude on, heroes are calm.</summary>
    const int Sage = 5;

    /// <summary>By rarity. Bots pay these, so a draw must cost more than its hero sells for on average.</summary>
    static readonly uint[] auctionPrices_ = [0, 2, 6, 16, 45, 150];

    /// <summary>
    /// Mostly fills columns that are still empty, so a source can override them. The auction
    /// prices, voices and battle lines are set regardless.
    /// </summary>
    protected override void Complete(TableSources sources, g_hero hero)
    {
        // Kind 3 at rarity 4 becomes 43. An id of 10 or more is taken as complete and left alone.
        if (hero.aptitude_id < 10) hero.aptitude_id += (ushort)(hero.init_rarity * 10);
        if (hero.unique_id == 0) hero.unique_id = hero.id;
        if (hero.name1 == "") hero.name1 = $"hero_name_{hero.id}";
        if (hero.icon == "") hero.icon = $"{hero.id}";
        if (hero.model == "") hero.model = $"Hero_{hero.id}";
        // Must precede the next line, which gives an active skill to normal heroes alone.
        if (hero.type == 0) hero.type = (byte)E_g_hero_type.normal;
        if (hero.actively_skill == 0 && hero.type == (byte)E_g_hero_type.normal) hero.actively_skill = hero.id;
        if (hero.icon_lineup_cutrect == "") hero.icon_lineup_cutrect = "0.2|0.25|0.76|0.547";
        // Costs 1, 3, 5, 7 and 9 for rarities 1 to 5.
        if (hero.hero_cost == 0) hero.hero_cost = (byte)(hero.init_rarity * 2 - 1);
        hero.auction_recommend_price = auctionPrices_[hero.init_rarity];
        // Integer division: 45 gives 22.
        hero.auction_lockHero_extra = hero.auction_recommend_price / 2;
        // The last digit of the aptitude id is the kind, so 43 is bold and 45 calm.
        hero.voice_desc = hero.voice_lineup = $"voice_{(hero.gender == 0 ? "man" : "woman")}_{(hero.aptitude_id % 10 >= Sage ? "calm" : "bold")}";
        hero.battle_kill_bubble = BattleLine("kill");
        hero.battle_killed_bubble = BattleLine("killed");
        hero.battle_active_skill_bubble = BattleLine("cast");
        hero.battle_prepare_skill_bubble = BattleLine("prepare");

        // Looks for the hero's own text first, then falls back by isNPC.
        string BattleLine(string moment) => sources.Texts.Has($"hero_{moment}_{hero.id}") ? $"hero_{moment}_{hero.id}" : hero.isNPC == 0 ? AnyLine : "";
    }
}

/// <summary>A hero's stat growth, for each rarity and kind: id = rarity × 10 + kind.</summary>
sealed class Aptitudes : Curve<g_hero_aptitude>
{
    /// <summary>
    /// The position plus one is the kind that hero rows refer to, and Sage in HeroCompletion counts
    /// on this order. Add new kinds at the end, and at most nine, or the ids run into the next
    /// rarity.
    /// </summary>
    static readonly (string Name, float Hp, float Atk, float Dfn, float SDfn)[] kinds_ =
    [
        ("guardian", 1.35f, 0.80f, 1.35f, 1.10f),
        ("warrior", 1.10f, 1.05f, 1.05f, 0.95f),
        ("striker", 0.95f, 1.25f, 0.85f, 0.90f),
        ("marksman", 0.80f, 1.30f, 0.75f, 0.85f),
        ("sage", 0.80f, 1.25f, 0.75f, 1.25f),
        ("healer", 0.90f, 1.00f, 0.85f, 1.20f),
    ];

    /// <summary>
    /// Souls that make up one hero, by rarity. StoreGoodsGroups prices whole heroes with it.
    /// </summary>
    static readonly byte[] pieces_ = [0, 5, 10, 20, 40, 80];

    protected override IEnumerable<g_hero_aptitude> Rows(TableSources sources, IReadOnlyList<g_hero_aptitude> written)
    {
        for (byte rarity = 1; rarity <= 5; rarity++)
            for (int kind = 1; kind <= kinds_.Length; kind++)
            {
                var (name, hp, atk, dfn, sDfn) = kinds_[kind - 1];
                // Rarity weighs more on growth than on the starting stats: from 0.85 and 0.8 at
                // rarity 1 to 1.45 and 1.6 at rarity 5.
                float born = 0.7f + 0.15f * rarity, grown = 0.6f + 0.2f * rarity;
                yield return new g_hero_aptitude
                {
                    id = (ushort)(rarity * 10 + kind),
                    hp_ratio = hp * born, atk_ratio = atk * born, dfn_ratio = dfn * born, s_dfn_ratio = sDfn * born,
                    hp_level_ratio = hp * grown, atk_level_ratio = atk * grown, dfn_level_ratio = dfn * grown, s_dfn_level_ratio = sDfn * grown,
                    fury_up_per_atk = 6, fury_up_per_damaged = 2, fury_up_per_timer = 1.5f,
                    hero_piece_cnt = pieces_[rarity],
                    character_desc = $"hero_character_{name}",
                };
            }
    }
}

/// <summary>Hero levels; a hero is capped at the player's level.</summary>
sealed class HeroLevels : Curve<g_hero_level>
{
    /// <summary>
    /// Also caps the hero level that a breakthrough can demand.
    /// </summary>
    public const int MaxLevel = 60;

    protected override IEnumerable<g_hero_level> Rows(TableSources sources, IReadOnlyList<g_hero_level> written)
    {
        for (int level = 0; level <= MaxLevel; level++)
        {
            // Zero at levels 0 and 1, so a new hero has his base stats alone. Level 11 gives 10 ×
            // 1.22 = 12.2 steps, or 854 health before rounding.
            double steps = Math.Max(0, level - 1) * (1 + 0.02 * level);
            yield return new g_hero_level
            {
                level = (byte)level,
                need_exp = level == 0 ? 0 : RoundNicely(40 * Math.Pow(level, 1.5) + 60),
                need_player_level = (byte)Math.Min(level + 1, MaxLevel),
                hp_value = RoundNicely(70 * steps), atk_value = RoundNicely(7 * steps),
                dfn_value = RoundNicely(4 * steps), s_dfn_value = RoundNicely(3.5 * steps),
                destiny_count = (byte)(level < 30 ? 1 : level < 40 ? 2 : level < 50 ? 3 : level < 60 ? 4 : 5),
            };
        }
    }
}

/// <summary>Ten breakthroughs, each stronger and more expensive than the last.</summary>
sealed class HeroStageConditions : Curve<g_hero_stage_condition>
{
    public const int MaxStage = 10;

    /// <summary>
    /// Stage 0 is the hero before his first breakthrough: it needs hero level 2, five pills before
    /// rounding and no experience. From then on the level rises by six per stage, reaching 60 at
    /// stage 10.
    /// </summary>
    protected override IEnumerable<g_hero_stage_condition> Rows(TableSources sources, IReadOnlyList<g_hero_stage_condition> written)
    {
        for (int stage = 0; stage <= MaxStage; stage++)
            yield return new g_hero_stage_condition
            {
                stage = (byte)stage,
                need_hero_level = (byte)(stage == 0 ? 2 : Math.Min(stage * 6, HeroLevels.MaxLevel)),
                need_exp = stage == 0 ? 0 : RoundNicely(40 * Math.Pow(stage, 1.6)),
                need_item0 = Ids.BreakthroughPill,
                need_item0_num = RoundNicely(5 * Math.Pow(stage + 1, 1.4)),
            };
    }
}

sealed class HeroStages : Curve<g_hero_stage>
{
    /// <summary>
    /// Starts at stage 1, since stage 0 adds nothing. The values are totals, not steps.
    /// </summary>
    protected override IEnumerable<g_hero_stage> Rows(TableSources sources, IReadOnlyList<g_hero_stage> written)
    {
        var aptitudes = sources.Rows<g_hero_aptitude>().ToDictionary(a => a.id);
        foreach (var hero in sources.Rows<g_hero>().Where(h => h.type == (byte)E_g_hero_type.normal))
            for (int stage = 1; stage <= HeroStageConditions.MaxStage; stage++)
            {
                // Needs the completed aptitude id; a bare kind such as 3 is not in the dictionary
                // and would throw.
                var aptitude = aptitudes[hero.aptitude_id];
                // Grows faster than the stage: 1.25 at stage 1, 8 at stage 4, 35 at stage 10.
                double steps = stage * (1 + 0.25 * stage);
                yield return new g_hero_stage
                {
                    hero_id = hero.id, stage = (byte)stage,
                    hero_hp = RoundNicely(180 * steps * aptitude.hp_level_ratio), hero_atk = RoundNicely(18 * steps * aptitude.atk_level_ratio),
                    hero_dfn = RoundNicely(10 * steps * aptitude.dfn_level_ratio), hero_s_dfn = RoundNicely(9 * steps * aptitude.s_dfn_level_ratio),
                };
            }
    }
}

/// <summary>Every hero has a fragment item with the hero's own id.</summary>
sealed class HeroPieces : Curve<g_item>
{
    /// <summary>
    /// Leaves out NPCs and heroes of other types, such as experience cards.
    /// </summary>
    protected override IEnumerable<g_item> Rows(TableSources sources, IReadOnlyList<g_item> written)
    {
        foreach (var hero in sources.Rows<g_hero>().Where(h => h.isNPC == 0 && h.type == (byte)E_g_hero_type.normal))
        {
            var (zh, en) = sources.Texts[hero.name1];
            // The sell value grows with the square of the rarity, the auction prices double with
            // each. At rarity 3 a soul sells for 45, and auctions recommend 16 and allow up to
            // 160.
            yield return new g_item
            {
                id = hero.id, type = (byte)E_g_item_type.hero_piece, icon = hero.icon, rarity = hero.init_rarity,
                name = sources.Texts.Add($"g_item_name_{hero.id}", $"{zh}将魂", $"{en} soul"),
                desc = sources.Texts.Add($"g_item_desc_{hero.id}", $"集齐将魂，可召来{zh}。", $"Gather enough souls to call {en} to your side."),
                can_sell = 1, cansell_backpack = 1, sell_res_value = (uint)(5 * hero.init_rarity * hero.init_rarity),
                auction_can_sell = 1, auction_price_recommend = (uint)(2 << hero.init_rarity),
                auction_price_min = 1, auction_price_max = (uint)(20 << hero.init_rarity),
            };
        }
    }
}
