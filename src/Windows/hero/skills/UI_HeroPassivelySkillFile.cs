/*
 * Lists the passive skills that non-NPC heroes have by default, filtered by rarity, with details
 * of the chosen one. The combo box calls Select, which fills shown_ and chooses its first skill.
 * Choose redraws the cells and the details, and a tap on a cell calls Choose again with that
 * cell's skill.
 */
namespace Banners;

/// <summary>The archive of all passive skills that heroes have by default, and who has each.</summary>
public sealed class UI_HeroPassivelySkillFile : UI_HalfScreenWindow
{
    public UIComboBox Filter = null!;
    public UI_HeroPassivelySkillFileCell Cell = null!;
    public UIItem Hero = null!;
    public SceneObject Place = null!, HeroLocation = null!, Details = null!;
    public UIText SkillName = null!, SkillDesc = null!, SkillLimit = null!;

    List<g_hero_skill> shown_ = [];

    void OnOpen()
    {
        Filter.Initialize(Select, firstTriggerEvent: true);
        Filter.AddItem("ui_sKillFilefull", null);
        // The tag must be boxed as a byte, because Select unboxes it as one and a boxed int would
        // throw there. The null tag above stands for all rarities.
        foreach (var rarity in Enum.GetValues<E_g_hero_skill_rarity>()) Filter.AddItem($"skill_rarity_{rarity}_name", (byte)rarity);
        Filter.ApplayState();
    }

    void Select(object? rarity)
    {
        // Several heroes can share a default skill, so Distinct keeps it from being listed twice.
        var ids = GameMgr.inst.g_hero_k.Values.Where(h => h is { passively_skill: not 0, isNPC: 0 }).Select(h => h.passively_skill).Distinct();
        shown_ = [.. ids.Select(HeroState.heroSkillStat).Where(s => rarity is null || s.rarity == (byte)rarity).OrderByDescending(s => s.rarity)];
        Choose(shown_.FirstOrDefault());
    }

    void Choose(g_hero_skill? chosen)
    {
        // All cells are filled again at each choice, which is how the highlight leaves the old
        // cell.
        Place.ShowCells(Cell, shown_, (cell, skill) => cell.Init(skill, skill == chosen, () => Choose(skill)));
        Details.IsActive = chosen is not null;
        // An empty filter result arrives as null and leaves the details hidden.
        if (chosen is null) return;
        SkillName.WriteInRarity(StringUtil.ToLocal(chosen.name), chosen.rarity);
        SkillDesc.PlainText = UIHeroSkill.Describe(chosen, 1);
        SkillLimit.PlainText = HeroUtil.skillLimint(chosen);
        HeroLocation.ShowCells(Hero, HeroUtil.HeroesWithInnateSkill(chosen.id), static (cell, hero) =>
        {
            cell.Setting.TipsShowTrace = cell.Setting.ShowBottomName = true;
            cell.InitByHero(hero.id);
        });
    }
}

public sealed class UI_HeroPassivelySkillFileCell : UiComponent
{
    public UIHeroSkill HeroSkill = null!;
    public UIText SkillName = null!;
    public SceneObject HighLight = null!;

    Action? _p;

    public void Init(g_hero_skill skill, bool isChosen, Action tapped)
    {
        _p = tapped;
        HeroSkill.Init(skill, false, 1);
        SkillName.TranslateText = skill.name;
        HighLight.IsActive = isChosen;
    }

    public void OnClick() => _p?.Invoke();
}
