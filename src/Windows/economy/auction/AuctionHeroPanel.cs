namespace Banners;

/// <summary>The hero of a sale or a purchase: his card, which opens his details, his numbers and his passive skills.</summary>
public sealed class AuctionHeroPanel : UiComponent
{
    public UI_HeroCard HeroCard = null!;
    public UI_HeroInfo HeroInfo = null!;
    public UI_Hero_PassivelySkills Skills = null!;

    HeroState hero_ = null!;

    public void Show(HeroState hero)
    {
        hero_ = hero;
        HeroCard.Initialize(hero, false, true);
        HeroInfo.Initialize(hero, false);
        Skills.Initialize(hero);
    }

    public void OnHeroCardClick() => UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero_, UI_HeroDetails_Data.HeroDetailsTab.Stat, false));
}
