namespace Banners;

/// <summary>The window "UI_DrawCardShow": the orange and purple heroes that a card set can give.</summary>
public sealed class UI_CardBag_ShowCards : UI_FullScreenWindow
{
    const byte Purple = 4;

    public UI_DrawCard_Card_Cell CardModel = null!;
    public SceneObject CardGroup = null!;

    void OnOpen(UI_CardBag_ShowCards_OpenParam data)
    {
        var (feature, help) = !data.isDiamondReal ? (E_g_function.drawCard_show, "ui_drawCardShow")
            : data.type is E_g_card_set.diamond_real ? (E_g_function.drawCardReal_Show, "ui_drawCardShowReal")
            : (E_g_function.drawCardReal_activity_Show, "ui_drawCardShowReal_activity");
        SetTitle(feature);
        InitHelpButton(true, help + "_help_title", help + "_help_content", true, false);
        var heroes = data.heroList.Where(h => h.type is not E_g_hero_type.exp && h.rarity >= Purple)
            .DistinctBy(h => h.hero_id).OrderByDescending(h => h.rarity);
        foreach (var hero in heroes) CardModel.Copy(CardGroup, isActive: true).InitCard(hero);
    }
}

public sealed class UI_DrawCard_Card_Cell : UiComponent
{
    public UI_HeroCard HeroCard = null!;

    HeroState hs_ = null!;

    /// <summary>The set's own states have no level, so the card shows a new hero of the kind.</summary>
    public void InitCard(HeroState hero)
    {
        hs_ = new HeroState(hero.heroStat, GameMgr.inst.playerState);
        Object.Name = $"Hero{hero.hero_id}";
        HeroCard.Initialize(hs_, true, true);
    }

    public void OnClickCard() => UIWindowMgr.open("UI_DrawCardHeroInfo", new UI_DrawCardHeroInfo_OpenParam(hs_, false));
}
