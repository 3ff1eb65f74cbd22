using System.Text.RegularExpressions;

namespace Banners;

/// <summary>Skill descriptions.</summary>
public static partial class HeroUtil
{
    [GeneratedRegex(@"\[([a-zA-Z_]*)\]")]
    static partial Regex PropertyName { get; }

    public static g_hero_skill_level GetSkillState(g_hero_skill skillStat, byte skillLevel) =>
        GameMgr.inst.g_hero_skill_level_k[GameMgr.combineIndex(skillStat.id, skillLevel)];

    /// <summary>The skill's text with its property names and numbers filled in.</summary>
    public static string GetSkillDesc(ushort heroId, g_hero_skill skill, g_hero_skill_level skillLevelStat, bool applyActively)
    {
        string text = PropertyName.Replace(StringUtil.ToLocal(skill.desc), m => StringUtil.ToLocal("ui_battle_prop_" + m.Groups[1].Value));
        return StringUtil.Fmt(text,
            GetProperty(skill.c1, skill.c1_percent), GetProperty(skill.c2, skill.c2_percent), GetProperty(skill.c3, skill.c3_percent),
            GetProperty(skill.c4, skill.c4_percent), GetProperty(skill.c5, skill.c5_percent),
            GetProperty(skillLevelStat.n1, skill.n1_percent), GetProperty(skillLevelStat.n2, skill.n2_percent),
            GetProperty(skillLevelStat.n3, skill.n3_percent),
            skill.select_target_value0, skill.select_target_value1, applyActively ? StringUtil.GetHeroFullName(heroId) : "");
    }

    public static string GetHeroActivelySkillDesc(ushort heroId, byte skillLevel) => Describe(heroId, GameMgr.inst.g_hero_k[heroId].actively_skill, skillLevel);

    public static string GetHeroPassivelySkillDesc(ushort heroId, byte skillLevel) =>
        Describe(heroId, GameMgr.inst.g_hero_k[heroId].passively_skill, skillLevel);

    static string Describe(ushort heroId, uint skillId, byte level)
    {
        var skill = GameMgr.inst.g_hero_skill_k[skillId];
        return GetSkillDesc(heroId, skill, GetSkillState(skill, level), true);
    }

    /// <summary>Decimal, because the float product of 2.1 and 100 is less than 210.</summary>
    public static string GetProperty(float v, byte percent) => percent == 1 ? decimal.Floor((decimal)v * 100) + "%" : v.ToString("G7");

    /// <summary>Who may learn the skill.</summary>
    public static string skillLimint(g_hero_skill skillStat)
    {
        uint value = skillStat.replace_condition_value0;
        return (E_g_hero_skill_replace_condition_type)skillStat.replace_condition_type switch
        {
            E_g_hero_skill_replace_condition_type.faction => ExclusiveLabel(StringUtil.ToLocal(GameMgr.inst.g_faction_k[(byte)value].local_text)),
            E_g_hero_skill_replace_condition_type.profession => Professions(skillStat),
            E_g_hero_skill_replace_condition_type.gender => ExclusiveLabel(StringUtil.ToLocal(value != 0 ? "ui_skill_woman" : "ui_skill_man")),
            E_g_hero_skill_replace_condition_type.property =>
                ExclusiveLabel(StringUtil.ToLocal("ui_skill_prop", StringUtil.ToLocal(GameMgr.inst.g_battle_prop_k[(byte)value].local_text),
                    skillStat.replace_condition_value1)),
            E_g_hero_skill_replace_condition_type.hero => ExclusiveLabel(StringUtil.GetHeroFullName((ushort)value)),
            E_g_hero_skill_replace_condition_type.not => ExclusiveLabel(StringUtil.ToLocal("ui_skill_not")),
            _ => "",
        };
    }

    static string ExclusiveLabel(string target) => $"{StringUtil.ToLocal("ui_skill_exclusive")} {target}";

    static string Professions(g_hero_skill skill)
    {
        uint[] profs = [skill.replace_condition_value0, skill.replace_condition_value1, skill.replace_condition_value2, skill.replace_condition_value3];
        string names = string.Join(" / ", profs.Where(p => p != 0).Select(p => StringUtil.ToLocal(StringUtil.GetSoldierName((byte)p))));
        return names == "" ? "" : ExclusiveLabel(names);
    }

    /// <summary>The obtainable heroes who have this passive skill from the start.</summary>
    public static IEnumerable<g_hero> HeroesWithInnateSkill(uint skillId) =>
        GameMgr.inst.g_hero_k.Values.Where(h => h.passively_skill == skillId && h.isNPC == 0);
}
