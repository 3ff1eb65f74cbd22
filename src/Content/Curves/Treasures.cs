/*
 * Fills in the treasures' values and derives their fragments, levels and upgrades.
 * TreasureCompletion writes icon, properties and worth into the weapon itself, and the later
 * curves scale those values, so it has to run before they read the weapons. TreasurePieces decides
 * which fragments exist, and TreasureShards makes an item for each piece row.
 */
namespace Banners.Content;

sealed class TreasureCompletion : Completion<g_hero_magic_weapon>
{
    protected override void Complete(TableSources sources, g_hero_magic_weapon weapon)
    {
        float strength = (float)Rarity.Strength(weapon.rarity);
        weapon.icon = $"treasure_{weapon.id}";
        // With a strength of 2 this is 100 × 4 / 4 = 100, or 500 for a treasure of type exp, which
        // is meant as material.
        weapon.afford_exp = (uint)(100 * strength * strength / 4 * (weapon.type == (byte)E_g_hero_magic_weapon_type.exp ? 5 : 1));
        // Rarity 3 maps to box 811, and each higher rarity to the next id.
        weapon.disintegrate_itembox_id = (ushort)(811 + weapon.rarity - 3);
        // Treasures of type exp keep their property fields untouched.
        if (weapon.type == (byte)E_g_hero_magic_weapon_type.exp) return;
        // Any other type than atk is treated as defensive. With a strength of 2, an attack
        // treasure gets 40 atk, a defensive one 400 hp, and both get 10 for the second property.
        bool isAttack = weapon.type == (byte)E_g_hero_magic_weapon_type.atk;
        weapon.prop0_type = (byte)(isAttack ? E_g_battle_prop.atk : E_g_battle_prop.hp_max);
        weapon.prop0_value = (isAttack ? 20 : 200) * strength;
        weapon.prop1_type = (byte)(isAttack ? E_g_battle_prop.damage : E_g_battle_prop.damage_reduce);
        weapon.prop1_value = 5 * strength;
    }
}

sealed class TreasureShards : Curve<g_item>
{
    protected override IEnumerable<g_item> Rows(TableSources sources, IReadOnlyList<g_item> written)
    {
        var treasures = sources.Rows<g_hero_magic_weapon>().ToDictionary(w => w.id);
        foreach (var piece in sources.Rows<g_hero_magic_weapon_piece>())
        {
            // A piece whose weapon_id has no treasure makes this lookup throw.
            var weapon = treasures[piece.weapon_id];
            var (zh, en) = sources.Texts[weapon.name];
            yield return Shards.Item(sources, piece.piece_item_id, E_g_item_type.hero_magic_weapon_piece, weapon.icon,
                weapon.rarity, zh, en, piece.index);
        }
    }
}

/// <summary>Three, four or five fragments by rarity, each a separate item, since raids steal them one by one.</summary>
sealed class TreasurePieces : Curve<g_hero_magic_weapon_piece>
{
    /// <summary>
    /// The rarity is also the number of fragments. Weapon 1203 with rarity 3 gets items 1303, 1403
    /// and 1503, so the ids of two treasures must not differ by a small multiple of 100.
    /// </summary>
    protected override IEnumerable<g_hero_magic_weapon_piece> Rows(TableSources sources, IReadOnlyList<g_hero_magic_weapon_piece> written) =>
        from weapon in sources.Rows<g_hero_magic_weapon>()
        where weapon.type != (byte)E_g_hero_magic_weapon_type.exp
        from index in Enumerable.Range(1, weapon.rarity)
        select new g_hero_magic_weapon_piece { weapon_id = weapon.id, index = (byte)index, piece_item_id = (ushort)(weapon.id + 100 * index) };
}

sealed class TreasureLevels : Curve<g_hero_magic_weapon_levelup>
{
    /// <summary>
    /// Shared with TreasureLevelConditions, so that every level has both its values and its price.
    /// </summary>
    public const int MaxLevel = 40;

    protected override IEnumerable<g_hero_magic_weapon_levelup> Rows(TableSources sources, IReadOnlyList<g_hero_magic_weapon_levelup> written) =>
        from weapon in sources.Rows<g_hero_magic_weapon>()
        from level in Enumerable.Range(1, MaxLevel)
        select new g_hero_magic_weapon_levelup
        {
            // Additions to the base value, 0 at level 1. A base of 40 for the first property gives
            // 40 × 10 × 0.15 = 60 at level 11.
            weapon_id = weapon.id, level = (byte)level,
            prop0_value = MathF.Round(weapon.prop0_value * (level - 1) * 0.15f), prop1_value = MathF.Round(weapon.prop1_value * (level - 1) * 0.1f),
        };
}

sealed class TreasureLevelConditions : Curve<g_hero_magic_weapon_levelup_condition>
{
    protected override IEnumerable<g_hero_magic_weapon_levelup_condition> Rows(TableSources sources,
        IReadOnlyList<g_hero_magic_weapon_levelup_condition> written) =>
        from weapon in sources.Rows<g_hero_magic_weapon>()
        from level in Enumerable.Range(1, TreasureLevels.MaxLevel)
        select new g_hero_magic_weapon_levelup_condition
        {
            // Level 40 asks for player level 53 unless the cap is lower. The square root softens
            // the effect of rarity: four times the strength costs twice the experience.
            weapon_id = weapon.id, level = (byte)level, need_player_level = (byte)Math.Min(13 + level, PlayerLevels.MaxLevel),
            need_exp = RoundNicely(100 * Math.Pow(level, 1.6) * Math.Sqrt(Rarity.Strength(weapon.rarity))),
        };
}

sealed class TreasureUpgrades : Curve<g_hero_magic_weapon_upgrade>
{
    protected override IEnumerable<g_hero_magic_weapon_upgrade> Rows(TableSources sources, IReadOnlyList<g_hero_magic_weapon_upgrade> written) =>
        from weapon in sources.Rows<g_hero_magic_weapon>()
        from stage in Enumerable.Range(0, 6)
        select new g_hero_magic_weapon_upgrade
        {
            // The six stages need 0, 0, 1, 1, 2 and 2 copies of the same treasure, as stage / 2
            // drops the fraction. Stage 0 has no bonus, so its property types are cleared too;
            // stage 2 adds the full base value once more.
            weapon_id = weapon.id, stage = (byte)stage, need_player_level = (byte)Math.Min(18 + 7 * stage, PlayerLevels.MaxLevel),
            need_item_id = 501, need_item_cnt = (uint)(10 * (stage + 1)), need_same_cnt = (uint)(stage / 2),
            need_money = (uint)(5000 * (stage + 1) * (stage + 1)),
            prop0_type = stage == 0 ? (byte)0 : weapon.prop0_type, prop0_value = weapon.prop0_value * stage * 0.5f,
            prop1_type = stage == 0 ? (byte)0 : weapon.prop1_type, prop1_value = weapon.prop1_value * stage * 0.5f,
        };
}
