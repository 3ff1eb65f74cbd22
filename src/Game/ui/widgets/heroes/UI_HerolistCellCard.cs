namespace Banners;

/// <summary>A cell of a list of heroes: one of several cards, or a plain panel. Cards are made when they are first shown.</summary>
public sealed class UI_HerolistCellCard : SeRSListItem<HeroSeRSData>, IGoCacher
{
    public Autoloader CardLoader = new(), ExpedtionCard = new(), SkillCard = new();
    public SceneObject EmptyPne = null!;
    public SceneObject? ExplodePanel, LeaveLegion, PVPBannedFlag, PVPSelectedFlag;

    public UI_HeroSmallCard? HeroCard => Data is { Type: HeroRSListCellType.Hero } ? CardLoader.Comp<UI_HeroSmallCard>() : null;

    public override void Initialize(HeroSeRSData data)
    {
        base.Initialize(data);
        SetPVPBanned(false);
        SetPVPSelected(false);
        var type = data.Type;
        bool isSkill = type is HeroRSListCellType.Skill or HeroRSListCellType.SkillFalse;
        CardLoader.SetActive(type is HeroRSListCellType.Hero);
        ExpedtionCard.SetActive(type is HeroRSListCellType.Expedition);
        SkillCard.SetActive(isSkill);
        LeaveLegion.ShowIf(type is HeroRSListCellType.LeaveLegion);
        ExplodePanel.ShowIf(type is HeroRSListCellType.ExplodeHero);
        EmptyPne.IsActive = data.State is null;
        if (data.State is not { } hero) return;
        if (type is HeroRSListCellType.Hero)
            HeroCard!.Initialize(hero, OnClickCard,
                (data.showExp ? HeroCardOptions.ShowExp : 0) | (data.hideOnLegion ? HeroCardOptions.HideOnLegion : 0));
        else if (type is HeroRSListCellType.Expedition) ExpedtionCard.Comp<UI_HeroSmallCard_Expedition>()!.Initialize(hero, OnClickCard, data.showExp);
        else if (isSkill && SkillCard.Comp<HeroSmritiCard>() is { } card) card.Initialized(hero, OnClickCard, type);
    }

    public override void Select()
    {
        base.Select();
        if (HeroCard is { } card) card.SetSelect(true, true);
    }

    public override void DeSelect()
    {
        base.DeSelect();
        if (HeroCard is { } card) card.SetSelect(false, Data is not { hideSelectShadow: false });
    }

    public void SetPVPBanned(bool isBanned) => PVPBannedFlag.ShowIf(isBanned);

    public void SetPVPSelected(bool isSelected) => PVPSelectedFlag.ShowIf(isSelected);

    public void OnClick() => Events.Excute(PointerKind.Click);

    public void OnClickCard(HeroState hero) => OnClick();

    GOCacheType IGoCacher.GetCacheType => GOCacheType.HeroListCellCard;

    void IGoCacher.OnRelease() => Events.ClearEvent();
}
