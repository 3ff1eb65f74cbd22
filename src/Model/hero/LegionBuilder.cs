/*
 * Builds the records with which a battle starts, in three layers. The overload for a line-up finds
 * the heroes by guid and calls the one for a single hero, which computes properties, power and
 * skills and then calls the one that fills the record from plain values. That last one can also be
 * used without a HeroState, provided that the percentages are already applied. Skill and Unit turn
 * table rows into the nested records, and Raw converts the fractional values to the fixed-point
 * form that the fp_ fields hold.
 */
using Number = Banners.FP.Number;

namespace Banners;

/// <summary>Turns a hero's properties and skills into the record with which a battle starts.</summary>
public static class LegionBuilder
{
    /// <summary>A hero in this formation slot, with percentages applied and only unlocked skills.</summary>
    /// <param name="lineUp">The ids of all heroes who fight on his side: only they count for his bonds.</param>
    public static cs_battle_legion_info Make(HeroState hero, int box, params List<ushort> lineUp)
    {
        // The raises below write into this dictionary, so everything that reads it later sees the
        // raised values.
        var props = hero.getHeroPropertyDict(lineUp);
        // Must be computed before the raises: afterwards the base values would already contain the
        // percentages, and the power would come out differently.
        uint power = hero.calcHeroPower_(props);
        // The percentage is a fraction, and the product is cut to a whole number: 1001 with 0.25
        // gives 1251.25 and so 1251. Each of these lines may run only once, or the bonus would be
        // applied twice.
        Raise(E_g_battle_prop.hp_max, E_g_battle_prop.hp_max_percent);
        Raise(E_g_battle_prop.atk, E_g_battle_prop.atk_percent);
        Raise(E_g_battle_prop.dfn, E_g_battle_prop.dfn_percent);
        Raise(E_g_battle_prop.s_dfn, E_g_battle_prop.s_dfn_percent);

        // Skill returns null for a slot that is open but empty, and OfType drops it.
        var passive = hero.UnlockedSkills.Select(s => Skill(s.skill_id, s.skill_level)).OfType<cs_battle_skill>().ToList();
        // Only the passive skills add to the fury per attack. The sum is passed on separately
        // because it goes into the hero's own value, not into the skill records.
        float passiveFury = passive.Sum(s => GameMgr.inst.g_hero_skill_k[s.id].fury_up_per_atk);
        var active = Skill(hero.activelySkillId, HeroState.activelySkillLevel);
        // The active skill, if there is one, comes first in the list, before the passive ones in
        // slot order.
        var info = Make(hero.heroStat, hero.npcSoldierModel, props, active is null ? passive : [active, .. passive], passiveFury);
        info.line = (sbyte)(box % 5);
        info.line_row = (sbyte)(box / 5);
        info.power = power;
        return info;

        void Raise(E_g_battle_prop value, E_g_battle_prop percent) => props[value] = MathF.Truncate(props[value] * (1 + props[percent]));
    }

    /// <summary>The legions of a player's line-up, in slot order.</summary>
    /// <param name="guest">The id of a hero who is lent for the battle.</param>
    public static List<cs_battle_legion_info> Make(PlayerState ps, cs_ba ba, ushort guest = 0)
    {
        // A guid without a hero becomes null and keeps its place, so that the index is still the
        // formation slot.
        var heroes = ba.heros.ConvertAll(guid => ps.heroStates.GetValueOrDefault(guid));
        // The guest only counts for the bonds of the others; no legion is made for him here.
        // Without a guest the list ends with the id 0.
        List<ushort> lineUp = [.. heroes.OfType<HeroState>().Select(hero => hero.hero_id), guest];
        // Index must come before Where. With heroes in slots 0 and 2 and none in 1, they get boxes
        // 0 and 2; numbering after the filter would move the second one to box 1.
        return [.. heroes.Index().Where(h => h.Item is not null).Select(h => Make(h.Item!, h.Index, lineUp))];
    }

    /// <summary>
    /// Expects final values in props, which must contain each property read below. The percentage
    /// properties are not read here, so a caller who leaves them unapplied loses them.
    /// </summary>
    public static cs_battle_legion_info Make(g_hero hero, string soldierModel, IReadOnlyDictionary<E_g_battle_prop, float> props,
        List<cs_battle_skill> skills, float passiveFury)
    {
        var aptitude = GameMgr.inst.g_hero_aptitude_k[hero.aptitude_id];
        // The legion starts with full HP and with fury that depends on luck: five times its square
        // root, rounded. Luck 100 gives 50, and luck 50 gives 35.36 and so 35. The whole-number
        // attributes lose their fraction in the casts.
        return new cs_battle_legion_info
        {
            template_id = hero.id,
            script = StringUtil.GetLegionScript(soldierModel),
            skills = skills,
            faction = hero.faction,
            gender = hero.gender,
            prof = hero.prof,
            fp_hero_fury_up_per_atk = Raw(OwnOrDerived(hero.fury_up_per_atk, aptitude.fury_up_per_atk) + passiveFury),
            fp_hero_fury_up_per_damaged = Raw(OwnOrDerived(hero.fury_up_per_damaged, aptitude.fury_up_per_damaged)),
            fp_hero_fury_up_per_timer = Raw(OwnOrDerived(hero.fury_up_per_timer, aptitude.fury_up_per_timer)),
            hero_info = Unit(hero.model),
            soldier_info = Unit(soldierModel),
            atk_type = hero.atk_type,
            fp_atk_interval = Raw(hero.atk_interval),
            fp_hp_max = Raw(props[E_g_battle_prop.hp_max]),
            fp_atk = Raw(props[E_g_battle_prop.atk]),
            fp_dfn = Raw(props[E_g_battle_prop.dfn]),
            fp_s_dfn = Raw(props[E_g_battle_prop.s_dfn]),
            fp_motion = Raw(props[E_g_battle_prop.motion]),
            fp_atk_speed = Raw(props[E_g_battle_prop.atk_speed]),
            fp_atk_dist = Raw(props[E_g_battle_prop.atk_dist]),
            fp_tread_resist = Raw(props[E_g_battle_prop.tread]),
            fp_punct_resist = Raw(props[E_g_battle_prop.punct]),
            fp_bleed_resist = Raw(props[E_g_battle_prop.bleed]),
            fp_fire_resist = Raw(props[E_g_battle_prop.fire]),
            fp_electric_resist = Raw(props[E_g_battle_prop.electric]),
            fp_poison_resist = Raw(props[E_g_battle_prop.poison]),
            fp_prof_damage = Raw(props[E_g_battle_prop.prof_damage]),
            fp_prof_damage_reduce = Raw(props[E_g_battle_prop.prof_damage_reduce]),
            critical = HeroUtil.ToUInt(props[E_g_battle_prop.critical]),
            evade = HeroUtil.ToUInt(props[E_g_battle_prop.evade]),
            critical_resist = HeroUtil.ToUInt(props[E_g_battle_prop.critical_resist]),
            evade_resist = HeroUtil.ToUInt(props[E_g_battle_prop.evade_resist]),
            damage_reduce = HeroUtil.ToUInt(props[E_g_battle_prop.damage_reduce]),
            damage = HeroUtil.ToUInt(props[E_g_battle_prop.damage]),
            recover = HeroUtil.ToUInt(props[E_g_battle_prop.recover]),
            cure_promote = HeroUtil.ToUInt(props[E_g_battle_prop.cure_promote]),
            force = (ushort)(int)props[E_g_battle_prop.force],
            intelligence = (ushort)(int)props[E_g_battle_prop.intelligence],
            morality = (ushort)(int)props[E_g_battle_prop.morality],
            lead = (ushort)(int)props[E_g_battle_prop.lead],
            luck = (ushort)(int)props[E_g_battle_prop.luck],
            fp_currentHeroHP = Raw(props[E_g_battle_prop.hp_max]),
            fp_currentFury = Raw(MathF.Round(5f * MathF.Sqrt((int)props[E_g_battle_prop.luck]))),
        };
    }

    /// <summary>A skill as it goes into battle; null without an id or a level.</summary>
    public static cs_battle_skill? Skill(uint skillId, byte skillLevel)
    {
        // Comes before the table lookups, because an empty slot has no rows to find.
        if (skillId == 0 || skillLevel == 0) return null;
        var skill = GameMgr.inst.g_hero_skill_k[skillId];
        // A level without a row throws here, unlike in HeroState.heroSkillLevelStat, so the caller
        // must pass a combination that exists.
        var level = GameMgr.inst.g_hero_skill_level_k[GameMgr.combineIndex(skillId, skillLevel)];
        return new cs_battle_skill
        {
            id = skillId,
            rarity = skill.rarity,
            level = skillLevel,
            script = skill.script,
            fp_c1 = Raw(skill.c1),
            fp_c2 = Raw(skill.c2),
            fp_c3 = Raw(skill.c3),
            fp_c4 = Raw(skill.c4),
            fp_c5 = Raw(skill.c5),
            fp_n1 = Raw(level.n1),
            fp_n2 = Raw(level.n2),
            fp_n3 = Raw(level.n3),
            targetType = skill.select_target_type,
            fp_targetValue1 = Raw(skill.select_target_value0),
            fp_targetValue2 = Raw(skill.select_target_value1),
            isSort = GameMgr.inst.g_hero_skill_select_target_type_k[skill.select_target_type].isSort,
        };
    }

    /// <summary>
    /// Serves hero and soldier models alike, as both are looked up by name in the same table. A
    /// name without a row throws.
    /// </summary>
    public static cs_battle_unit_info Unit(string model)
    {
        var row = GameMgr.inst.g_battle_unit_model_k[model];
        return new cs_battle_unit_info
        {
            model = model,
            fp_height = Raw(row.height),
            fp_radius = Raw(row.col_radius),
            move_speed = row.run_speed,
            die_parabola = row.die_parabola == 1,
            use_sprite = row.use_sprite == 1,
        };
    }

    /// <summary>
    /// 0 in the hero's row means that he has no value of his own: 0 with an aptitude value of 12
    /// gives 12, while 8 stays 8. A hero therefore cannot be given a value of 0 while his aptitude
    /// has another.
    /// </summary>
    static float OwnOrDerived(float own, float ofAptitude) => own == 0 ? ofAptitude : own;

    /// <summary>
    /// Returns the raw number behind the fixed-point value, not a rounded float. A plain cast in
    /// its place would store a number on the wrong scale.
    /// </summary>
    static long Raw(float value) => Number.fromFloat(value).raw;
}
