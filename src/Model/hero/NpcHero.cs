/*
 * Builds the battle data of one legion from its table row. The row's ids pick a quality row and a
 * hero row when the object is constructed. Properties combines those two with the hero's aptitude
 * and profession rows into one property table. Both power and csBattleLegionInfo read that table,
 * and csBattleLegionInfo passes it to LegionBuilder before filling in position, animation flag and
 * power.
 */
namespace Banners;

/// <summary>An enemy's legion, made from its table row.</summary>
public sealed class NpcHero(g_battle_legions stat)
{
    readonly g_npc_quality qualityStat = GameMgr.inst.g_npc_quality_k[stat.quality_id];
    readonly g_hero hero_ = GameMgr.inst.g_hero_k[stat.hero_id];

    /// <summary>
    /// Built on the first read and then kept, so each reader gets the same dictionary and a change
    /// made to it would show up in later results.
    /// </summary>
    public OrderedDictionary<E_g_battle_prop, float> heroPropDict => field ??= Properties();

    /// <summary>
    /// Worked out again on each read. The passive skill counts at level 1, the level that
    /// csBattleLegionInfo also gives it.
    /// </summary>
    public uint power => HeroUtil.calcHeroPower(heroPropDict, [new cs_hero_passively_skill { skill_id = hero_.passively_skill, skill_level = 1 }]);

    public cs_battle_legion_info csBattleLegionInfo
    {
        get
        {
            var passive = LegionBuilder.Skill(hero_.passively_skill, 1);
            float passiveFury = passive is null ? 0 : GameMgr.inst.g_hero_skill_k[passive.id].fury_up_per_atk;
            // OfType drops a null skill, so the list holds zero to two entries, with the active
            // skill first.
            var skills = new[] { LegionBuilder.Skill(hero_.actively_skill, stat.hero_actively_skill_level), passive }.OfType<cs_battle_skill>().ToList();
            string soldierModel = stat.soldier_model != "" ? stat.soldier_model : StringUtil.GetSoldierModel(stat.hero_id);

            var info = LegionBuilder.Make(hero_, soldierModel, heroPropDict, skills, passiveFury);
            info.line = (sbyte)(stat.pos % 5);
            info.line_row = (sbyte)(stat.pos / 5);
            info.hero_isShowkilledAnim = stat.hero_isShowkilledAnim == 1;
            info.power = power;
            return info;
        }
    }

    OrderedDictionary<E_g_battle_prop, float> Properties()
    {
        OrderedDictionary<E_g_battle_prop, float> props = [];
        // Each property in the table starts at 0, so one that is not assigned below is present
        // with 0 instead of missing.
        foreach (byte id in GameMgr.inst.g_battle_prop_k.Keys) props.Add((E_g_battle_prop)id, 0);

        var q = qualityStat;
        var aptitude = GameMgr.inst.g_hero_aptitude_k[hero_.aptitude_id];
        // The quality row gives the base and the aptitude scales it: 1000 hp at a ratio of 1.2
        // becomes 1200.
        props[E_g_battle_prop.hp_max] = q.hp * aptitude.hp_ratio;
        props[E_g_battle_prop.atk] = aptitude.atk_ratio * q.atk;
        props[E_g_battle_prop.dfn] = aptitude.dfn_ratio * q.dfn;
        props[E_g_battle_prop.s_dfn] = aptitude.s_dfn_ratio * q.s_dfn;

        var prof = GameMgr.inst.g_profession_k[hero_.prof];
        props[E_g_battle_prop.motion] = prof.motion * q.motion_ratio;
        props[E_g_battle_prop.atk_speed] = prof.atk_speed * q.atk_speed_ratio;
        props[E_g_battle_prop.atk_dist] = prof.atk_dist * q.atk_dist_ratio;

        props[E_g_battle_prop.tread] = q.tread_resist;
        props[E_g_battle_prop.punct] = q.punct_resist;
        props[E_g_battle_prop.bleed] = q.bleed_resist;
        props[E_g_battle_prop.fire] = q.fire_resist;
        props[E_g_battle_prop.electric] = q.electric_resist;
        props[E_g_battle_prop.poison] = q.poison_resist;
        props[E_g_battle_prop.evade] = q.evade;
        props[E_g_battle_prop.critical_resist] = q.critical_resist;
        props[E_g_battle_prop.damage_reduce] = q.damage_reduce;
        props[E_g_battle_prop.recover] = q.recover;
        props[E_g_battle_prop.critical] = q.critical;
        props[E_g_battle_prop.evade_resist] = q.evade_resist;
        props[E_g_battle_prop.damage] = q.damage;
        props[E_g_battle_prop.cure_promote] = q.cure_promote;
        props[E_g_battle_prop.prof_damage] = q.prof_damage;
        props[E_g_battle_prop.prof_damage_reduce] = q.prof_damage_reduce;

        // The flag switches just these five attributes; the values above come from the same rows
        // either way.
        bool isHeros = stat.from_hero_stat == 1;
        props[E_g_battle_prop.force] = isHeros ? hero_.force : q.force;
        props[E_g_battle_prop.intelligence] = isHeros ? hero_.intelligence : q.intelligence;
        props[E_g_battle_prop.morality] = isHeros ? hero_.morality : q.morality;
        props[E_g_battle_prop.lead] = isHeros ? hero_.lead : q.lead;
        props[E_g_battle_prop.luck] = isHeros ? hero_.luck : q.luck;
        return props;
    }
}
