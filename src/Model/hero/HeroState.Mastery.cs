/*
 * Finds the mastery level of the hero's equipment or treasures and turns it into properties.
 * getMasteryStatOfType picks the row, GetMasteryLevel lets it count only for a full set, and
 * getHeroMasteryPropertyOfType looks the bonuses up by type and level. GetCurMasteryStat goes its
 * own way for display: it reads the slots, empty ones included, in place of the worn pieces.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>Mastery bonuses for a full set, based on its lowest piece.</summary>
public sealed partial class HeroState
{
    const int AllEquips = 4, AllTreasures = 2;

    /// <summary>The level reached; 0 without a full set.</summary>
    public uint GetMasteryLevel(E_g_hero_mastery_type type) => HasFullSet(type) ? getMasteryStatOfType(type).level : 0u;

    /// <summary>
    /// Must be asked before a row counts: with nothing worn, Array.TrueForAll is true for the empty
    /// array and sets no limit.
    /// </summary>
    bool HasFullSet(E_g_hero_mastery_type type) => type switch
    {
        E_g_hero_mastery_type.equip_levelup or E_g_hero_mastery_type.equip_inlay => equipStateL.Count == AllEquips,
        E_g_hero_mastery_type.magic_weapon_levelup or E_g_hero_mastery_type.magic_weapon_upgrade => magicWeaponStateL.Count == AllTreasures,
        _ => true,
    };

    /// <summary>The best row reached by the worn pieces, even without a full set; an empty row if there is none.</summary>
    public g_hero_mastery getMasteryStatOfType(E_g_hero_mastery_type type)
    {
        byte[] worn = type switch
        {
            E_g_hero_mastery_type.equip_levelup => [.. equipStateL.Select(e => e.level)],
            E_g_hero_mastery_type.equip_inlay => [.. equipStateL.Select(e => e.inlayLevel)],
            E_g_hero_mastery_type.magic_weapon_levelup => [.. magicWeaponStateL.Select(w => w.level)],
            E_g_hero_mastery_type.magic_weapon_upgrade => [.. magicWeaponStateL.Select(w => w.stage)],
            _ => [],
        };
        var best = new g_hero_mastery();
        // The weakest piece decides, since each must reach need_level: with pieces at 10, 10, 10
        // and 7, a row that needs 5 is reached and one that needs 10 is not. Comparing levels
        // keeps the highest such row whatever the table's order.
        foreach (var row in GameMgr.inst.g_hero_mastery_k.Values)
            if (row.type == (byte)type && row.level >= best.level && Array.TrueForAll(worn, v => v >= row.need_level)) best = row;
        return best;
    }

    public Properties getHeroMasteryPropertyOfType(E_g_hero_mastery_type type)
    {
        uint level = GetMasteryLevel(type);
        // Level 0 means no full set or no row reached, so there is nothing to look up.
        return level == 0 ? [] : MasteryBonuses(GameMgr.inst.g_hero_mastery_k[GameMgr.combineIndex((uint)type, level)]);
    }

    public static Properties MasteryBonuses(g_hero_mastery row)
    {
        var props = GameMgr.inst.g_hero_mastery_type_k[row.type];
        return PropertyDict.Of((props.prop0_type, row.prop0_value), (props.prop1_type, row.prop1_value),
            (props.prop2_type, row.prop2_value), (props.prop3_type, row.prop3_value));
    }

    /// <summary>The row that the mastery window shows; an empty slot counts as 0.</summary>
    public g_hero_mastery? GetCurMasteryStat(E_g_hero_mastery_type t)
    {
        byte[]? lvs = t switch
        {
            E_g_hero_mastery_type.equip_levelup => [.. equipStates.Values.Select(e => e?.level ?? 0)],
            E_g_hero_mastery_type.equip_inlay => [.. equipStates.Values.Select(e => e?.inlayLevel ?? 0)],
            E_g_hero_mastery_type.magic_weapon_levelup => [.. weaponStates.Values.Select(w => w?.level ?? 0)],
            E_g_hero_mastery_type.magic_weapon_upgrade => [.. weaponStates.Values.Select(w => w?.stage ?? 0)],
            _ => null,
        };
        return lvs is null ? null : GetActiveMastery([.. GameMgr.inst.g_hero_mastery_k.Values.Where(m => m.type == (byte)t)], lvs);
    }

    /// <summary>
    /// Takes the last matching row, so the rows must come in ascending order of need_level; null if
    /// none is reached.
    /// </summary>
    static g_hero_mastery? GetActiveMastery(List<g_hero_mastery> ms, byte[] lvs) => ms.FindLast(m => Array.TrueForAll(lvs, v => v >= m.need_level));
}
