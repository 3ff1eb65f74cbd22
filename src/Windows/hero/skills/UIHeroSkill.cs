/*
 * Shows a hero skill as an icon and, on a tap, opens a window that explains it. Init keeps the
 * skill and level, OnClick hands both over in SkillDescData, and the window's OnOpen gets the text
 * from Describe. A null skill stands for an empty slot, which shows m_SkillNone and ignores taps.
 */
namespace Banners;

/// <summary>A skill's icon. A tap shows its description.</summary>
public sealed class UIHeroSkill : UiComponent
{
    public SpriteSet m_DB = null!;
    public Image m_Ground = null!, m_Border = null!, m_SkillIcon = null!, m_SkillType = null!;
    public SceneObject m_SkillInfo = null!, m_SkillNone = null!;

    g_hero_skill? _skillSta;
    byte _level;

    /// <summary>The id 0 is an empty slot.</summary>
    public void Init(uint skillId, bool isActive, byte level) => Init(GameMgr.inst.g_hero_skill_k.GetValueOrDefault(skillId), isActive, level);

    public void Init(g_hero_skill? skillSta, bool isActive, byte level)
    {
        _skillSta = skillSta;
        _level = level;
        m_SkillNone.IsActive = skillSta is null;
        m_SkillInfo.IsActive = skillSta is not null;
        // Everything below reads the skill's row. An empty slot keeps the sprites of the skill
        // shown before.
        if (skillSta is null) return;
        m_Ground.Show(m_DB, "ground_" + skillSta.rarity);
        m_Border.Show(m_DB, "border_" + skillSta.rarity);
        m_SkillIcon.Show(m_DB, skillSta.icon);
        // The name joins kind and rarity: an active skill of rarity 3 uses
        // "general_icon_active_3", a passive one "general_icon_passivity_3".
        m_SkillType.Show(m_DB, (isActive ? "general_icon_active_" : "general_icon_passivity_") + skillSta.rarity);
    }

    public void OnClick()
    {
        if (_skillSta is not null) UIWindowMgr.open("UI_HeroPassivelySkillDesc", new UI_HeroPassivelySkillDesc.SkillDescData(_skillSta, _level));
    }

    /// <summary>Empty if the tables don't know the level.</summary>
    public static string Describe(g_hero_skill skill, byte level) =>
        HeroState.heroSkillLevelStat(skill.id, level) is { } row ? HeroUtil.GetSkillDesc(0, skill, row, false) : "";
}

/// <summary>What a skill does at one level, and who may learn it.</summary>
public sealed class UI_HeroPassivelySkillDesc : UI_HalfScreenWindow
{
    public sealed class SkillDescData(g_hero_skill skill, byte level) : OpenData
    {
        public readonly g_hero_skill Hero_Skill = skill;
        public readonly byte Level = level;
    }

    public UIText SkillName = null!, SkillLimt = null!, SkillDesc = null!;

    void OnOpen(SkillDescData data)
    {
        SkillName.WriteInRarity(StringUtil.ToLocal(data.Hero_Skill.name), data.Hero_Skill.rarity);
        SkillDesc.PlainText = UIHeroSkill.Describe(data.Hero_Skill, data.Level);
        // The pattern fails for null as well as for an empty text, so Write gets null whenever
        // there is no limit.
        SkillLimt.Write(HeroUtil.skillLimint(data.Hero_Skill) is { Length: > 0 } limit ? limit : null);
    }
}
