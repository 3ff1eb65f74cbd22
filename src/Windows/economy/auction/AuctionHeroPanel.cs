namespace Banners;

/// <summary>
/// The hero of a sale or a purchase: his card, which opens his details, his numbers and his passive skills. A material card has only its use.
/// </summary>
public sealed class AuctionHeroPanel : UiComponent
{
    public UI_HeroCard HeroCard = null!;
    public UI_HeroInfo HeroInfo = null!;
    public UI_Hero_PassivelySkills Skills = null!;
    public UIText Use = null!;

    /// <summary>What only a hero who fights has.</summary>
    public List<SceneObject> OfFighters = [];

    HeroState hero_ = null!;

    public void Show(HeroState hero)
    {
        hero_ = hero;
        HeroCard.Initialize(hero, false, true);
        HeroInfo.Initialize(hero, false);
        Skills.Initialize(hero);
        Use.Write(hero.isNormal ? null : StringUtil.ToLocal(StringUtil.GetHeroTipsDesc(hero.hero_id)));
        OfFighters.ForEach(part => part.IsActive = hero.isNormal);
    }

    public void OnHeroCardClick()
    {
        if (hero_.isNormal) UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero_, UI_HeroDetails_Data.HeroDetailsTab.Stat, false));
    }
}
