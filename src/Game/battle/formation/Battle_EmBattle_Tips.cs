/*
 * Fills a tooltip with a hero's name, power and skills, then shows it at the pointer. Digits and
 * skill rows come from two pools that Shown enlarges by copying a template and that are kept
 * between calls, so init must set whatever may differ on a reused item. Hide only deactivates the
 * object and leaves the pools for the next init.
 */
namespace Banners;

/// <summary>Tooltip for an enemy hero. The next touch closes it.</summary>
public sealed class Battle_EmBattle_Tips : UiComponent
{
    const int MaxSkills = 4;

    /// <summary>Power values from this size up are shown in this unit.</summary>
    const long Large = 100000;

    public SpriteSet m_PowerNumberDB = null!, m_SkillIconDB = null!;
    public UIText m_HeroName = null!;
    public Battle_EmBattle_Tips_Power m_Power = null!;
    public Battle_EmBattle_Tips_Skill m_Skill = null!;
    public SceneObject m_PowerParent = null!, m_SkillParent = null!;

    readonly List<Battle_EmBattle_Tips_Power> powers_ = [];
    readonly List<Battle_EmBattle_Tips_Skill> skills_ = [];

    public void init(SkillTipsInfo info)
    {
        m_HeroName.format(info.heroName, info.heroNameIsLocalTextKey);
        bool isLarge = info.power >= Large;
        string digits = (isLarge ? info.power / Large : info.power).ToString();
        foreach (var (i, digit) in Shown(powers_, m_Power, m_PowerParent, digits.Length))
        {
            digit.m_Icon.Show(m_PowerNumberDB, digits[i].ToString());
            // Both flags are set on every digit, since a reused one may have been first or last in
            // an earlier number.
            digit.m_Zhan.IsActive = i == 0;
            digit.m_Myriad.IsActive = isLarge && i == digits.Length - 1;
        }
        // The active skill goes first, so the limit cuts passive ones from the end: one active and
        // four passive skills lose the last passive.
        List<SkillTipsInfo.SkillInfo> skills = [.. (info.active is { } active ? [active, .. info.passivity] : info.passivity).Take(MaxSkills)];
        foreach (var (i, row) in Shown(skills_, m_Skill, m_SkillParent, skills.Count))
        {
            if (GameMgr.inst.g_hero_skill_k.TryGetValue(skills[i].id, out var stat)) row.m_Icon.Show(m_SkillIconDB, stat.icon);
            else DebugMgr.LogError("没有找到技能id:" + skills[i].id, "");
            row.m_HeroName.format(skills[i].name, skills[i].isLocalTextKey);
        }
        Object.IsActive = true;
        var at = World.Input.Position;
        // The pivot is the corner nearest the screen's edge, so the tooltip opens towards the
        // middle: at x 1500 of 1920 it is 1 and the box extends to the left.
        Rect.Pivot = new(at.X > World.Device.Width / 2f ? 1 : 0, at.Y > World.Device.Height / 2f ? 1 : 0);
        Object.Position = new(at, 0);
    }

    /// <summary>Activates as many pooled items as needed and hides the rest.</summary>
    static IEnumerable<(int Index, T Item)> Shown<T>(List<T> pool, T template, SceneObject parent, int count) where T : Component
    {
        while (pool.Count < count) pool.Add(template.Copy(parent));
        // Runs over the whole pool, so items left from a longer earlier list are hidden. This
        // happens during the call itself; only the returned pairs are read lazily.
        for (int i = 0; i < pool.Count; i++) pool[i].Object.IsActive = i < count;
        return pool.Take(count).Index();
    }

    public void Hide() => Object.IsActive = false;
}

public sealed class Battle_EmBattle_Tips_Power : UiComponent
{
    public Image m_Icon = null!;

    /// <summary>Prefix before the first digit, and the ten-thousands suffix of a large number.</summary>
    public SceneObject m_Zhan = null!, m_Myriad = null!;
}

public sealed class Battle_EmBattle_Tips_Skill : UiComponent
{
    public Image m_Icon = null!;
    /// <summary>
    /// Holds the skill's name in this row.
    /// </summary>
    public UIText m_HeroName = null!;
}
