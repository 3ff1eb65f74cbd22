/*
 * Computes a battle legion from the hero that the editor describes. HeroModel first assembles the
 * records a player's hero would have, and HeroState derives his properties from them.
 * getCSBattleLegionInfo applies the percentage bonuses, collects the skills and lets LegionBuilder
 * make the legion, then overwrites the fields that depend on the editor: place, script, current
 * HP, fury and, unless the soldiers come from the tables, speed and sprite. These assignments must
 * follow Make, which creates the legion.
 */
namespace Banners.Tools;

/// <summary>From an editor hero to a legion, by way of the records and the model that a player's hero has.</summary>
public sealed partial class BattleED
{
    /// <summary>A lower bound, because soldiers' movement divides by the speed.</summary>
    const float SlowestSoldier = 0.000001f;

    /// <summary>
    /// The fixed-point form of a float, as the fields with the prefix fp_ hold it.
    /// </summary>
    static long Raw(float value) => FP.Number.fromFloat(value).raw;

    static g_hero HeroRow(int id) => Found(Game.g_hero_k.Values.FirstOrDefault(row => row.id == id), id);

    /// <exception cref="KeyNotFoundException">The hero, or a row that he needs, does not exist.</exception>
    public static cs_battle_legion_info getCSBattleLegionInfo(BattleEDHero hero, sbyte line, sbyte row)
    {
        var stat = HeroRow(hero.id);
        var own = HeroModel(hero).heroPropertyDict;
        var raised = PropertyDict.Sum(own);
        // The bonuses are fractions: hp_max 1000 with hp_max_percent 0.2 gives 1200.
        raised[E_g_battle_prop.hp_max] *= 1 + own[E_g_battle_prop.hp_max_percent];
        raised[E_g_battle_prop.atk] *= 1 + own[E_g_battle_prop.atk_percent];
        raised[E_g_battle_prop.dfn] *= 1 + own[E_g_battle_prop.dfn_percent];
        raised[E_g_battle_prop.s_dfn] *= 1 + own[E_g_battle_prop.s_dfn_percent];

        var passive = PassiveSkills(hero, stat);
        // Only passive skills count towards this sum; the active one joins the list afterwards.
        float passiveFury = passive.Sum(skill => Game.g_hero_skill_k[skill.id].fury_up_per_atk);
        // The active skill comes from the hero's row and only its level from the editor. It leads
        // the list, or is left out if there is none.
        List<cs_battle_skill> skills = getCSBattleSkillInfo(stat.actively_skill, hero.actively_level) is { } active ? [active, .. passive] : passive;
        string soldiers = StringUtil.GetSoldierModel(stat.id);

        var legion = LegionBuilder.Make(stat, SoldierRow(soldiers), raised, skills, passiveFury);
        legion.line = line;
        legion.line_row = row;
        legion.script = StringUtil.GetLegionScript(stat.id);
        legion.hero_isShowkilledAnim = hero.hero_isShowkilledAnim;
        legion.fp_currentHeroHP = Raw(own[E_g_battle_prop.hp_max]);
        // A luck of 30 gives 5 * 5.477 = 27.39, so the hero starts with a fury of 27.
        legion.fp_currentFury = Raw(MathF.Round(5 * MathF.Sqrt(own[E_g_battle_prop.luck]), MidpointRounding.ToEven));
        legion.soldier_info.model = soldiers;
        // Past this point the editor's values replace those that Make has set. A speed of 0 stays
        // 0 for the hero, while his soldiers get SlowestSoldier.
        if (hero.soldier_loadDB) return legion;
        legion.hero_info.move_speed = hero.move_speed;
        legion.soldier_info.move_speed = Math.Max(hero.move_speed, SlowestSoldier);
        legion.soldier_info.use_sprite = hero.use_sprite;
        return legion;
    }

    /// <summary>
    /// Takes the first name that has a row: the plain one, then _Male, then _Female. The name found
    /// only serves Make; the legion itself is given the plain one.
    /// </summary>
    static string SoldierRow(string model) => Array.Find([model, model + "_Male", model + "_Female"], Game.g_battle_unit_model_k.ContainsKey)
        ?? throw new KeyNotFoundException("数据有问题 " + model);

    /// <summary>
    /// Only the first slot has a fallback, the hero's own passive skill; the others fall back to 0.
    /// </summary>
    static List<cs_battle_skill> PassiveSkills(BattleEDHero hero, g_hero stat)
    {
        cs_battle_skill?[] slots =
        [
            Skill(hero.passively_skill0, stat.passively_skill, hero.passively_skill0_level),
            Skill(hero.passively_skill1, 0, hero.passively_skill1_level),
            Skill(hero.passively_skill2, 0, hero.passively_skill2_level),
        ];
        // Drops the slots without a skill and keeps the order of the rest.
        return [.. slots.OfType<cs_battle_skill>()];

        static cs_battle_skill? Skill(uint given, uint fallback, byte level) =>
            getCSBattleSkillInfo(given == BattleEDHero.NoSkillGiven ? fallback : given, level);
    }

    public static cs_battle_skill? getCSBattleSkillInfo(uint skillId, byte skillLevel) => LegionBuilder.Skill(skillId, skillLevel);

    static HeroState HeroModel(BattleEDHero hero)
    {
        Dictionary<E_g_hero_equip_type, BattleEDHeroEquip> equips = new()
        {
            [E_g_hero_equip_type.weapon] = hero.equip1,
            [E_g_hero_equip_type.armet] = hero.equip2,
            [E_g_hero_equip_type.armour] = hero.equip3,
            [E_g_hero_equip_type.shoes] = hero.equip4,
        };
        Dictionary<E_g_hero_magic_weapon_slot, BattleEdHeroTreasure> treasures = new()
        {
            [E_g_hero_magic_weapon_slot.slot1] = hero.treasure1,
            [E_g_hero_magic_weapon_slot.slot2] = hero.treasure2,
        };
        // Equipment and treasures whose id has no row are left out, so an unequipped slot adds
        // nothing and raises no error.
        return new(getCSHero(hero),
            equips.Where(e => Game.g_hero_equip_k.ContainsKey(e.Value.id)).ToDictionary(e => e.Key, e => getCSHeroEquip(e.Value)),
            treasures.Where(t => Game.g_hero_magic_weapon_k.ContainsKey(t.Value.id)).ToDictionary(t => t.Key, t => getCSHeroTreasure(t.Value)),
            getCSProf(hero.id, hero.profession_level));
    }

    /// <summary>
    /// The level must have a row in the level table, or this throws. The record names just the
    /// hero's own passive skill; those chosen in the editor reach the legion through PassiveSkills
    /// instead.
    /// </summary>
    public static cs_hero getCSHero(BattleEDHero EDHero)
    {
        var stat = HeroRow(EDHero.id);
        return new()
        {
            id = stat.id,
            level = Found(Game.g_hero_level_k.GetValueOrDefault(EDHero.level), EDHero.level).level,
            stage = EDHero.stage,
            passively_skill_l = stat.passively_skill == 0 ? [] : [new() { skill_id = stat.passively_skill }],
        };
    }

    public static cs_hero_equip getCSHeroEquip(BattleEDHeroEquip e) => new()
    {
        id = e.id,
        level = e.level,
        inlay_level = e.inlay,
        cultivate = new()
        {
            critical = e.cultivate_critical, critical_resist = e.cultivate_critical_resist, evade = e.cultivate_evade, evade_resist = e.cultivate_evade_resist,
        },
    };

    public static cs_hero_magic_weapon getCSHeroTreasure(BattleEdHeroTreasure e) => new() { id = e.id, level = e.level, stage = e.stage };

    /// <summary>
    /// The profession is fixed by the hero's row; the editor sets only how far it is promoted.
    /// </summary>
    public static cs_profession getCSProf(int heroId, byte profLevel) => new() { profession = HeroRow(heroId).prof, promotion_level = profLevel };

    public static cs_battle_unit_info getCSBattleUnitInfo(string model, float height, float radius, float moveSpeed, bool dieParabole, bool useSprite) => new()
    {
        model = model, fp_height = Raw(height), fp_radius = Raw(radius), move_speed = moveSpeed, die_parabola = dieParabole, use_sprite = useSprite,
    };
}
