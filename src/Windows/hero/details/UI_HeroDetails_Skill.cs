/*
 * Shows the active skill, the passive slots and a notice while an event raises the skill chances.
 * Appear draws everything for the current hero, and the active skill sits in a UI_HeroSkillCell
 * that draws itself once it is initialised and visible. Only the notice is checked again
 * afterwards: Update compares the current Boost with shownBoost_, the value last drawn.
 */
namespace Banners;

/// <summary>The hero's active skill and his passive skill slots.</summary>
public sealed class UI_HeroDetails_Skill : UI_HeroDetails_Base
{
    /// <summary>
    /// Heroes of a lower rarity get no event notice, even when the player owns them.
    /// </summary>
    const byte LowestBoostedRarity = 3;

    public UI_HeroSkillCell SkillCell = null!;
    public UI_HeroPassivelyCell PassivelySkillCell = null!;
    public SceneObject PassivelySkillContainer = null!, SkillInherit = null!, NoSlots = null!;
    public UIText Multiple = null!;

    byte? shownBoost_;

    /// <summary>Null without an event, and for the heroes on whom it is not announced.</summary>
    byte? Boost => heroState is { haveOwned: true, rarity: >= LowestBoostedRarity } ? heroState.SkillActivity?.multiple : null;

    protected override void Appear()
    {
        base.Appear();
        SkillCell.Initialize(heroState);
        ShowBoost();

        // The slots are filled here and not in OnUpdate, so an update of the same hero doesn't
        // rebuild this list.
        var cells = PassivelySkillContainer.ShowCells(PassivelySkillCell, heroState.PassiveSlots,
            (cell, slot) => cell.Initialize(heroState, slot, null, isUpDateBtn: true));
        if (cells.Count > 0) cells[0].Object.Name = UIForceGuide.getName_HeroPassivelyCell1();
        NoSlots.IsActive = cells.Count == 0;
        SkillInherit.Name = UIForceGuide.getName_HeroSkillAttend();
        // Needs both a slot and an owned hero.
        SkillInherit.IsActive = cells.Count > 0 && heroState.haveOwned;
    }

    /// <summary>The event that raises the chances may begin or end while the hero is shown.</summary>
    protected override void Update()
    {
        // When an event with multiple 2 begins, null differs from 2 and the notice is drawn once;
        // ShowBoost stores the 2, so later calls do nothing until the value changes.
        if (shownBoost_ != Boost) ShowBoost();
    }

    void ShowBoost()
    {
        shownBoost_ = Boost;
        Multiple.Write(shownBoost_ is { } boost ? StringUtil.ToLocal("ui_skill_win", boost) : null);
    }

    public void OnButtonReplace()
    {
        // While the feature is closed, a tap explains why instead of opening the window.
        if (!HeroUi.Player.FuncIsOpen(E_g_function.hero_skill_passively_replace)) FuncUtil.FunctionIsCloseTip(E_g_function.hero_skill_passively_replace, true);
        else UIWindowMgr.open("UI_HeroPassivelySkill", new UI_HeroPassivelySkill_skilldata(heroState, 0));
    }
}

/// <summary>A hero's active skill with its description.</summary>
public sealed class UI_HeroSkillCell : UI_HeroDetails_BaseWithoutEvent
{
    public UIHeroSkill SkillIcon = null!;
    public UIText SkillName = null!, SkillDescription = null!;
    public SceneObject WuDesc = null!;

    protected override void Appear()
    {
        base.Appear();
        // An id without a table entry gives null; the cell then shows WuDesc in place of a name
        // and description.
        var skill = GameMgr.inst.g_hero_skill_k.GetValueOrDefault(heroState.activelySkillId);
        SkillIcon.Init(skill, true, HeroState.activelySkillLevel);
        WuDesc.IsActive = skill is null;
        SkillName.Write(skill is null ? null : StringUtil.ToLocal(skill.name));
        SkillDescription.Write(skill is null ? null : HeroUtil.GetHeroActivelySkillDesc(heroState.hero_id, HeroState.activelySkillLevel));
    }
}
