/*
 * Derives the equipment tables from a few hand-written columns, mainly type and rarity.
 * EquipCompletion fills in the stats and fragment columns of each piece, and EquipShards turns
 * those pieces into fragment items. The remaining curves give upgrade values, costs, inlays,
 * cultivation limits and mastery bonuses by level. Rarity.Strength is the common scale; level
 * curves mostly take its square root, so that rarities lie closer together there than in the base
 * stats.
 */
namespace Banners.Content;

/// <summary>Stat scaling by rarity, from green (1) to gold.</summary>
static class Rarity
{
    /// <summary>
    /// Indexed by rarity from 0 to 5; a higher one throws.
    /// </summary>
    static readonly double[] strength_ = [0.5, 0.7, 1, 2, 4, 8];

    public static double Strength(byte rarity) => strength_[rarity];
}

/// <summary>
/// Assigns its columns unconditionally, so values for them in the source are overwritten.
/// </summary>
sealed class EquipCompletion : Completion<g_hero_equip>
{
    protected override void Complete(TableSources sources, g_hero_equip equip)
    {
        double strength = Rarity.Strength(equip.rarity);
        // The main stat and its worth at strength 1, then the same for the extra stat. A weapon of
        // rarity 4 has strength 4 and so gets 60 attack and 12 critical.
        var (own, worth, extra, extraWorth) = (E_g_hero_equip_type)equip.type switch
        {
            E_g_hero_equip_type.weapon => (E_g_battle_prop.atk, 15, E_g_battle_prop.critical, 3),
            E_g_hero_equip_type.armet => (E_g_battle_prop.hp_max, 120, E_g_battle_prop.critical_resist, 3),
            E_g_hero_equip_type.armour => (E_g_battle_prop.dfn, 10, E_g_battle_prop.hp_max, 30),
            _ => (E_g_battle_prop.s_dfn, 10, E_g_battle_prop.evade, 2),
        };
        equip.icon = $"equip_{equip.id}";
        // The cast drops the fraction: a weapon of rarity 1 gets 10 from 10.5.
        equip.type_prop_value = (uint)(worth * strength);
        equip.prop_type = (byte)extra;
        equip.prop_value = (uint)(extraWorth * strength);
        equip.intensify_prop0_type = equip.inlay_prop0_type = (byte)own;
        equip.inlay_prop1_type = (byte)E_g_battle_prop.hp_max;
        // The fragment item shares the id of its equipment, and EquipShards creates it under that
        // id.
        equip.piece_item_id = equip.id;
        // Ten fragments at rarity 2, forty at rarity 5, none at rarity 1.
        equip.piece_item_cnt = (uint)(10 * (equip.rarity - 1));
        equip.piece_disintegrate_res_type = (byte)E_g_res_type.piece_coin;
        // Truncated to 0 at rarity 1. StoreGoodsGroups multiplies this value into its prices and
        // therefore starts at rarity 2.
        equip.piece_disintegrate_res_value = (uint)strength;
    }
}

sealed class EquipShards : Curve<g_item>
{
    /// <summary>
    /// Takes over the icon that EquipCompletion sets, so it needs the completed rows.
    /// </summary>
    protected override IEnumerable<g_item> Rows(TableSources sources, IReadOnlyList<g_item> written)
    {
        foreach (var equip in sources.Rows<g_hero_equip>())
        {
            var (zh, en) = sources.Texts[equip.name];
            yield return Shards.Item(sources, equip.id, E_g_item_type.hero_equip_piece, equip.icon, equip.rarity, zh, en);
        }
    }
}

/// <summary>Fragments: items that are compounded into something else once there are enough.</summary>
static class Shards
{
    /// <param name="number">Tells a treasure's fragments apart; 0 where all fragments are alike.</param>
    public static g_item Item(TableSources sources, ushort id, E_g_item_type type, string icon, byte rarity, string zh, string en, int number = 0) => new()
    {
        id = id, type = (byte)type, icon = icon, rarity = rarity, can_sell = 1, cansell_backpack = 1, sell_res_value = (uint)(10 * rarity),
        name = number == 0
            ? sources.Texts.Add($"g_item_name_{id}", $"{zh}碎片", $"{en} fragment")
            : sources.Texts.Add($"g_item_name_{id}", $"{zh}碎片·{"一二三四五"[number - 1]}", $"{en} fragment {number}"),
        desc = sources.Texts.Add($"g_item_desc_{id}", $"集齐碎片，可合成{zh}。", $"Collect enough fragments to combine them into {en}."),
    };
}

/// <summary>What a level adds, for each kind and rarity.</summary>
sealed class EquipLevels : Curve<g_hero_equip_levelup>
{
    /// <summary>
    /// Ids are numbered through type, rarity and level in this order; changing the loops or the
    /// highest level renumbers the rows. Values are totals for a level, not steps: a helmet of
    /// rarity 4 at level 10 has 10 × 22 × 2 = 440.
    /// </summary>
    protected override IEnumerable<g_hero_equip_levelup> Rows(TableSources sources, IReadOnlyList<g_hero_equip_levelup> written)
    {
        ushort id = 0;
        foreach (var type in Enum.GetValues<E_g_hero_equip_type>())
            for (byte rarity = 2; rarity <= 5; rarity++)
                for (byte level = 0; level <= PlayerLevels.MaxLevel; level++)
                    yield return new g_hero_equip_levelup
                    {
                        id = ++id, type = (byte)type, rarity = rarity, level = level,
                        prop_value = (uint)(level * (type == E_g_hero_equip_type.armet ? 22
                            : type == E_g_hero_equip_type.weapon ? 2.8 : 1.8) * Math.Sqrt(Rarity.Strength(rarity))),
                    };
    }
}

sealed class EquipLevelConditions : Curve<g_hero_equip_levelup_condition>
{
    /// <summary>
    /// The row of a level holds the price of the next one, hence the start at 0 and the player
    /// level one higher. At level 4 and rarity 4 the price before rounding is (100 + 30 × 8) × 2 =
    /// 680.
    /// </summary>
    protected override IEnumerable<g_hero_equip_levelup_condition> Rows(TableSources sources, IReadOnlyList<g_hero_equip_levelup_condition> written) =>
        from equip in sources.Rows<g_hero_equip>()
        from level in Enumerable.Range(0, PlayerLevels.MaxLevel + 1)
        select new g_hero_equip_levelup_condition
        {
            equip_id = equip.id, level = (byte)level, need_player_level = (byte)(level + 1),
            need_money = RoundNicely((100 + 30 * Math.Pow(level, 1.5)) * Math.Sqrt(Rarity.Strength(equip.rarity))),
        };
}

sealed class EquipInlays : Curve<g_hero_equip_inlay>
{
    /// <summary>
    /// EquipInlayConditions takes its range from this too, and the inlay masteries below end at
    /// this level.
    /// </summary>
    public const int MaxLevel = 10;

    protected override IEnumerable<g_hero_equip_inlay> Rows(TableSources sources, IReadOnlyList<g_hero_equip_inlay> written) =>
        from equip in sources.Rows<g_hero_equip>()
        from level in Enumerable.Range(1, MaxLevel)
        select new g_hero_equip_inlay
        {
            // Level 1 adds nothing. At level 3 a rarity 4 weapon with 60 attack gains 48 attack
            // and 80 health.
            equip_id = equip.id, level = (byte)level,
            prop0_value = MathF.Round(equip.type_prop_value * (level - 1) * 0.4f),
            prop1_value = MathF.Round(20 * (level - 1) * (float)Math.Sqrt(Rarity.Strength(equip.rarity))),
        };
}

sealed class EquipInlayConditions : Curve<g_hero_equip_inlay_condition>
{
    protected override IEnumerable<g_hero_equip_inlay_condition> Rows(TableSources sources, IReadOnlyList<g_hero_equip_inlay_condition> written) =>
        from level in Enumerable.Range(0, EquipInlays.MaxLevel + 1)
        select new g_hero_equip_inlay_condition
        {
            // Level 3 needs player level 19 and a value of 90. The player level is capped, so that
            // high inlays stay reachable.
            level = (byte)level, need_player_level = (byte)Math.Min(4 + 5 * level, PlayerLevels.MaxLevel),
            need_value = (uint)(level == 0 ? 0 : 10 * level * level),
        };
}

sealed class EquipCeilings : Curve<g_hero_equip_cultivate_ceiling>
{
    protected override IEnumerable<g_hero_equip_cultivate_ceiling> Rows(TableSources sources, IReadOnlyList<g_hero_equip_cultivate_ceiling> written)
    {
        ushort id = 0;
        for (byte rarity = 2; rarity <= 5; rarity++)
            for (int from = 0; from <= PlayerLevels.MaxLevel; from += 10)
            {
                // The division is between integers, so the limit rises once per band of ten
                // levels. Rarity 3 from level 20 allows 4 × 2 × 3 = 24 critical and half of that,
                // 12, evasion.
                float max = 4 * (rarity - 1) * (1 + from / 10);
                yield return new g_hero_equip_cultivate_ceiling
                {
                    id = ++id, hero_equip_rarity = rarity, hero_equip_level_min = (byte)from, hero_equip_level_max = (byte)(from + 9),
                    critical = max, critical_resist = max, evade = max / 2, evade_resist = max / 2,
                };
            }
    }
}

/// <summary>Mastery bonuses for a full set of upgraded gear.</summary>
sealed class Masteries : Curve<g_hero_mastery>
{
    protected override IEnumerable<g_hero_mastery> Rows(TableSources sources, IReadOnlyList<g_hero_mastery> written)
    {
        // Each entry gives the equipment levels per mastery level, the number of mastery levels,
        // and the bonuses for one level. Upgrade mastery 3 needs level 15 and gives 36, 360, 24
        // and 24. Inlay mastery is shifted by one because inlay level 1 adds nothing, so its nine
        // levels need 2 to 10.
        foreach (var (type, step, count, values) in ((E_g_hero_mastery_type, int, int, float[])[])
            [
                (E_g_hero_mastery_type.equip_levelup, 5, 12, [12, 120, 8, 8]), (E_g_hero_mastery_type.equip_inlay, 1, 9, [15, 150, 10, 10]),
                (E_g_hero_mastery_type.magic_weapon_levelup, 5, 8, [8, 8, 0, 0]), (E_g_hero_mastery_type.magic_weapon_upgrade, 1, 5, [10, 10, 0, 0]),
            ])
            for (int level = 1; level <= count; level++)
                yield return new g_hero_mastery
                {
                    type = (byte)type, level = (byte)level, need_level = (byte)(step * level + (type == E_g_hero_mastery_type.equip_inlay ? 1 : 0)),
                    prop0_value = values[0] * level, prop1_value = values[1] * level, prop2_value = values[2] * level, prop3_value = values[3] * level,
                };
    }
}
