/*
 * Passes banner and tooltip requests on to two tip templates; creation hides the tooltip's box,
 * and allHide leaves a skill banner that is running untouched.
 */
namespace Banners;

/// <summary>Skill banners and skill tooltips.</summary>
public sealed class BattleUITipsMgr : UiComponent
{
    public BattleUITips tips_HeroSkill = null!, tips_SkillDesc = null!;

    protected override void Created() => allHide();

    public void allHide() => tips_SkillDesc.setSkillDesc(false, "", null);

    public void initTipsHeroSkill(bool isLocal, Sprite? sprite, string skillName, string heroName) =>
        tips_HeroSkill.init_HeroSkill(isLocal, sprite, skillName, heroName);
}
