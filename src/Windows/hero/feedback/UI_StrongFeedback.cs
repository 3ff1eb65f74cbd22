namespace Banners;

/// <summary>Celebrates a training step: the title springs up, the numbers count from before to after, and then it can be closed.</summary>
public sealed class UI_StrongFeedback : BackKeyEvent
{
    /// <summary>The state before a step and after it, as copies that later updates don't change. The class name picks the title.</summary>
    public abstract class Change<T>(T before, T after) : OpenData
    {
        public readonly T hisData = before, curData = after;
    }

    public sealed class HeroUpgrade(HeroState before, HeroState after) : Change<HeroState>(before, after);

    public sealed class HeroBreak(HeroState before, HeroState after) : Change<HeroState>(before, after);

    public sealed class InlayUpgrade(HeroEquipState before, HeroEquipState after) : Change<HeroEquipState>(before, after);

    public sealed class TreasureUpgrade(HeroMagicWeaponState before, HeroMagicWeaponState after) : Change<HeroMagicWeaponState>(before, after);

    public sealed class TreasureBreak(HeroMagicWeaponState before, HeroMagicWeaponState after) : Change<HeroMagicWeaponState>(before, after);

    public sealed class HeroSkillLvUp(HeroState before, HeroState after, byte slot) : Change<HeroState>(before, after)
    {
        public readonly byte slot = slot;
    }

    public UIText Title = null!;
    public UI_StrongFeedback_Growth Growth = null!;
    public UI_StrongFeedback_Skill hisSkill = null!, curSkill = null!;
    public SceneObject Skills = null!, m_Close = null!;

    /// <summary>Cache the player's power before the request: its change flies in when this window closes.</summary>
    public static void Show(OpenData change, string? sound = null)
    {
        if (sound is not null) HeroUi.PlaySound(sound);
        UIWindowMgr.openWithoutFade("UI_StrongFeedback", change);
    }

    void OnOpen(HeroUpgrade data) => Begin(data).ShowHero(data, "ui_hero_attr_level", static h => h.level);

    void OnOpen(HeroBreak data)
    {
        Begin(data).ShowHero(data, "ui_hero_attr_breach", static h => h.stage, "+");
        Growth.ShowUnlock(data.curData);
    }

    void OnOpen(InlayUpgrade data) => Begin(data).ShowInlay(data);

    void OnOpen(TreasureUpgrade data) => Begin(data).ShowTreasure(data, "ui_herotreasure_leveldesc", static t => t.level);

    void OnOpen(TreasureBreak data) => Begin(data).ShowTreasure(data, "ui_herotreasure_breakdesc", static t => t.stage);

    void OnOpen(HeroSkillLvUp data)
    {
        Begin(data);
        hisSkill.Show(data.hisData.getHeroPassivelySkill(data.slot));
        curSkill.Show(data.curData.getHeroPassivelySkill(data.slot));
    }

    UI_StrongFeedback_Growth Begin(OpenData data)
    {
        Title.TranslateText = "ui_strongFeedback_title_" + data.GetType().Name;
        Skills.IsActive = data is HeroSkillLvUp;
        Growth.Object.IsActive = data is not HeroSkillLvUp;
        return Growth;
    }

    public void CountUp()
    {
        foreach (var row in Growth.m_Attr.Rows) row.CountUp();
    }

    /// <summary>The guide looks for the name, so the control gets it only when it can be used.</summary>
    [AtAnimationEnd]
    public void AnimationShowEnd()
    {
        m_Close.Name = UIForceGuide.getName_Loot_OKBtn();
        m_Close.IsActive = true;
    }

    public override void OnBackKeyEvent() => OnButtonClose();

    public void OnButtonClose()
    {
        if (!m_Close.IsActive) return;
        m_Close.IsActive = false;
        this.closeWindow();
        PowerCacher.Show();
    }
}
