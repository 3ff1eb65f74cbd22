namespace Banners;

/// <summary>A small card with the hero's remaining health and fury in an expedition.</summary>
public sealed class UI_HeroSmallCard_Expedition : UiComponent
{
    const float Raw = 4096, FullFury = 100;

    public UIAwakeLoad CardLoader = null!;
    public SceneObject Death = null!, m_dagameObj = null!;
    public Image m_hp = null!, m_fury = null!;
    public UIText m_damageValue = null!;

    public void Initialize(HeroState hero, Action<HeroState>? clickCb, bool showExp = false) =>
        Initialize(hero, hero.remainHp, hero.remainFury, clickCb, showExp);

    public void Initialize(HeroState hero, long remainHp, long remainFury, Action<HeroState>? clickCb, bool showExp = false)
    {
        m_dagameObj.IsActive = false;
        m_hp.Fill = remainHp / (hero.fullTroops * Raw);
        m_fury.Fill = remainFury / (FullFury * Raw);
        m_fury.Object.IsActive = remainFury != 0;
        Death.IsActive = remainHp <= 0;
        CardLoader.Get<UI_HeroSmallCard>()!.Initialize(hero, clickCb, showExp ? HeroCardOptions.ShowExp : HeroCardOptions.None);
    }

    /// <summary>Counts up to the damage that he has done.</summary>
    public Tween DoShow(uint damage)
    {
        m_dagameObj.IsActive = true;
        return World.Tweens.Value(0L, damage, 0.8, v => m_damageValue.PlainText = v.ToString());
    }
}

/// <summary>A hero whom the recruiting office offers.</summary>
public sealed class UI_HeroSmallCard_Recruit : UiComponent
{
    public UIAwakeLoad AwakeLoad = null!;
    public UIText HeroName = null!, SpecialType = null!;
    public Image SpecialType_Img = null!;
    public Sprite? Sprite_OutDoor;

    public void Init(cs_recruit_hero hero) => Init(new RecruitHero(GameMgr.inst.playerState, hero));

    public void Init(RecruitHero hero)
    {
        AwakeLoad.Get<UIItem>()!.InitByHero(hero.heroId);
        HeroName.PlainText = StringUtil.GetHeroFullName(hero.heroId);
        bool isOutdoor = hero.type is E_g_recruit_hero_type.outdoor;
        SpecialType_Img.Object.IsActive = isOutdoor;
        if (!isOutdoor) return;
        SpecialType_Img.Sprite = Sprite_OutDoor;
        SpecialType.TranslateText = "ui_recruit_outdoor";
    }
}
