/*
 * Adds up what base values, training, talents, equipment, treasures, promotion, global buffs,
 * bonds, riding and mount give the hero. The sources each supply a dictionary, and
 * getHeroPropertyDict sums them for a given list of companions. calcHeroProperty does so for the
 * offensive line-up and stores the result in heroPropertyDict, which is not replaced until the
 * next call, so a change of level, stage or equipment shows there only after a recalculation.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>The hero's battle properties, summed over all sources. Percentages are summed too, and applied for the power rating and in battle.</summary>
public sealed partial class HeroState
{
    public Properties heroPropertyDict { get; private set; } = [];

    /// <summary>Recomputes the sum; the caller may supply the equipment and treasure properties.</summary>
    public void calcHeroProperty(Properties? heProp = null, Properties? hwProp = null) =>
        heroPropertyDict = getHeroPropertyDict(patron_?.BAHeroIds(cs_ba_type.offensive) ?? [], heProp, hwProp);

    /// <summary>The sum if he fought alongside these heroes.</summary>
    public Properties getHeroPropertyDict(List<ushort> heroIdL, Properties? heProp = null, Properties? hwProp = null) =>
        PropertyDict.Sum(heroPropertyBase, HeroEducatePropertyDict, heroPropertyGenius, heProp ?? heroPropertyHeroEquip,
            hwProp ?? heroPropertyHeroMagicWeapon, heroPropertyPromotion, heroPropertyGlobalBuff(), heroPropertyRelation(heroIdL),
            patron_?.ridingState.Property ?? [], patron_?.curMount?.Property ?? []);

    /// <summary>
    /// Kept after the first read, so only values that do not depend on level, stage or equipment
    /// belong here. The zeros name each property in g_battle_prop_k, and the second dictionary adds
    /// the hero's own values to them. Callers must not change the returned dictionary, since later
    /// sums start from it.
    /// </summary>
    public Properties heroPropertyBase => field ??= PropertyDict.Sum(
        GameMgr.inst.g_battle_prop_k.Keys.Select(id => KeyValuePair.Create((E_g_battle_prop)id, 0f)),
        new Dictionary<E_g_battle_prop, float>
        {
            [E_g_battle_prop.hp_max] = hpBase,
            [E_g_battle_prop.atk] = atkBase,
            [E_g_battle_prop.dfn] = dfnBase,
            [E_g_battle_prop.s_dfn] = s_dfnBase,
            [E_g_battle_prop.motion] = professionStat.motion,
            [E_g_battle_prop.atk_dist] = professionStat.atk_dist,
            [E_g_battle_prop.atk_speed] = professionStat.atk_speed,
            [E_g_battle_prop.force] = heroStat.force,
            [E_g_battle_prop.intelligence] = heroStat.intelligence,
            [E_g_battle_prop.morality] = heroStat.morality,
            [E_g_battle_prop.lead] = heroStat.lead,
            [E_g_battle_prop.luck] = heroStat.luck,
        });

    public float hpBase => OwnOrDerived(heroStat.hp, GetHeroOriginHp, aptitudeStat.hp_ratio);
    public float atkBase => OwnOrDerived(heroStat.atk, GetHeroOriginAtk, aptitudeStat.atk_ratio);
    public float dfnBase => OwnOrDerived(heroStat.dfn, GetHeroOriginDfn, aptitudeStat.dfn_ratio);
    public float s_dfnBase => OwnOrDerived(heroStat.s_dfn, GetHeroOriginSDfn, aptitudeStat.s_dfn_ratio);

    public static float GetHeroOriginHp => TableUtil.GetGlobalVarFloat(E_g_global_var.hero_origin_hp);
    public static float GetHeroOriginAtk => TableUtil.GetGlobalVarFloat(E_g_global_var.hero_origin_atk);
    public static float GetHeroOriginDfn => TableUtil.GetGlobalVarFloat(E_g_global_var.hero_origin_dfn);
    public static float GetHeroOriginSDfn => TableUtil.GetGlobalVarFloat(E_g_global_var.hero_origin_s_dfn);

    /// <summary>
    /// A value in the hero's row wins; 0 there means that it is derived. With own 0, origin 200 and
    /// ratio 1.2 the result is 240; with own 150 it is 150.
    /// </summary>
    static float OwnOrDerived(uint own, float origin, float ratio) => own != 0 ? own : origin * ratio;

    /// <summary>Properties gained from training.</summary>
    public Properties HeroEducatePropertyDict => PropertyDict.Sum(heroPropertyLevelUp, heroPropertyStage(stage), heroPropertyDestiny);

    public Properties heroPropertyLevelUp => heroPropertyLevel(level);

    /// <summary>
    /// Reads one row only and does not add up the lower levels. The gain is scaled by aptitude:
    /// hp_value 100 with hp_level_ratio 1.5 gives 150. A level without a row gives nothing.
    /// </summary>
    public Properties heroPropertyLevel(byte targetLevel) => getLvlStat(targetLevel) is not { } row ? [] : new()
    {
        [E_g_battle_prop.hp_max] = row.hp_value * aptitudeStat.hp_level_ratio,
        [E_g_battle_prop.atk] = row.atk_value * aptitudeStat.atk_level_ratio,
        [E_g_battle_prop.dfn] = row.dfn_value * aptitudeStat.dfn_level_ratio,
        [E_g_battle_prop.s_dfn] = row.s_dfn_value * aptitudeStat.s_dfn_level_ratio,
    };

    /// <summary>
    /// As with levels, only the row for the given stage counts, without the earlier stages; here
    /// aptitude plays no part.
    /// </summary>
    public Properties heroPropertyStage(byte targetHeroStage) => getStageStat(targetHeroStage) is not { } row ? [] : new()
    {
        [E_g_battle_prop.hp_max] = row.hero_hp,
        [E_g_battle_prop.atk] = row.hero_atk,
        [E_g_battle_prop.dfn] = row.hero_dfn,
        [E_g_battle_prop.s_dfn] = row.hero_s_dfn,
    };

    public Properties heroPropertyDestiny => PropertyDict.Of([.. destinyList.Select(d => (d.prop, (float)d.value))]);

    /// <summary>
    /// Each unlocked talent brings three pairs of type and value. The current stage is read each
    /// time, so a higher stage adds talents without a new talent list.
    /// </summary>
    public Properties heroPropertyGenius => PropertyDict.Of(
        [.. heroHaveGenius(stage).SelectMany(g => new[] { (g.prop_type1, g.prop_value1), (g.prop_type2, g.prop_value2), (g.prop_type3, g.prop_value3) })]);

    public Properties heroPropertyHeroEquip => PropertyDict.Sum(
    [
        .. equipStateL.Select(e => e.propertyDict),
        heroPropertyHeroEquipSuits,
        getPropertyDictOfRelationType(E_g_hero_relation_type.hero_equip, equipIdL),
        getHeroMasteryPropertyOfType(E_g_hero_mastery_type.equip_levelup),
        getHeroMasteryPropertyOfType(E_g_hero_mastery_type.equip_inlay),
    ]);

    /// <summary>Set bonuses for two, three and four pieces; they stack.</summary>
    public Properties heroPropertyHeroEquipSuits => PropertyDict.Of(
        [.. conformSuitsL.SelectMany(s => HeroEquipState.Tiers(s.suits).Where(t => s.cnt >= t.Count).SelectMany(t => t.Props).Select(p => (p.Type, p.Value)))]);

    public Properties heroPropertyHeroMagicWeapon => PropertyDict.Sum(
    [
        .. Treasures.Select(w => w.propertyDict),
        getPropertyDictOfRelationType(E_g_hero_relation_type.hero_magic_weapon, magicWeaponIdL),
        getHeroMasteryPropertyOfType(E_g_hero_mastery_type.magic_weapon_levelup),
        getHeroMasteryPropertyOfType(E_g_hero_mastery_type.magic_weapon_upgrade),
    ]);

    /// <summary>
    /// Without a patron the profession state comes from _edProfession; with one it is looked up by
    /// the hero's own profession, and a missing entry gives an empty result.
    /// </summary>
    public Properties heroPropertyPromotion =>
        (patron_ is null ? _edProfession : patron_.professionStates.GetValueOrDefault((E_g_profession)heroStat.prof))?.propertyDict ?? [];

    /// <summary>Global buffs from the main quest, hero collection and titles, for this faction and profession.</summary>
    public Properties heroPropertyGlobalBuff()
    {
        Properties sum = [];
        foreach (uint id in patron_?.PlayerGlobalBuffIdL ?? [])
        {
            if (!GameMgr.inst.g_battle_global_buff_k.TryGetValue(id, out var buff)) continue;
            // A 0 in the buff means no limit. A buff with faction 2 and profession 0 reaches
            // heroes of faction 2 whatever their profession; when both are set, both must match.
            if (buff.faction != 0 && buff.faction != heroStat.faction || buff.profession != 0 && buff.profession != heroStat.prof) continue;
            // A buff can have several property rows, which are found by their id column, so the
            // whole table is searched for each buff.
            foreach (var prop in GameMgr.inst.g_battle_global_buff_property_k.Values)
                if (prop.id == id) sum.AddProp(prop.prop_type, prop.prop_value);
        }
        return sum;
    }

    /// <summary>Nothing calls it.</summary>
    public void multiplyCoeffOfAll(float coeff, Properties dict)
    {
        // Changes the dictionary in place, by position. A key whose number is not below the row
        // count of g_battle_prop_k keeps its value.
        for (int i = 0; i < dict.Count; i++)
            if ((int)dict.GetAt(i).Key < GameMgr.inst.g_battle_prop_k.Count) dict.SetAt(i, dict.GetAt(i).Value * coeff);
    }
}
