namespace Banners;

/// <summary>Hero selection for a slot, within the line-up's cost limit.</summary>
public sealed partial class Battle_Embattle
{
    Battle_Embattle_BoxInfo selectBox_ = null!;

    void Tap(Vector2 at)
    {
        m_Tips.Hide();
        if (getBattleBoxInfo(onPointerDownPos_) is { } box && getBattleBoxInfo(at) == box) Mode.OnTap(box);
    }

    public void showRemoteHeroInfo(Battle_Embattle_BoxInfo box)
    {
        if (box is { isLocal: false, hero: not null } && info.remoteTipsInfo.ElementAtOrDefault(box.id) is { } tips) m_Tips.init(tips);
    }

    /// <param name="LocationHeroId">The hero to whom the list scrolls; -1 for none.</param>
    public void onSelectBox(Battle_Embattle_BoxInfo box, int LocationHeroId = -1)
    {
        selectBox_ = box;
        Mode.OpenHeroSelect(new(SeMode.SingleSelect)
        {
            SelectedCallback = new SeResultSingle<HeroState?>(changeLegion),
            Filter = heroFilter,
            CheckCanSelected = hero => canSelectHero(box.hero, hero),
            AlreadySelectedHeros = box.hero is { } present ? [present] : [],
            ShowMortgate = true,
            IsEmbattleSelect = true,
            EmptyTips = "ui_heroselect_none_formation",
            ShowLeaveLegion = isShowLeaveLegion(box),
            LocationHeroId = LocationHeroId,
        });
    }

    /// <summary>Allows normal heroes who can fight, without duplicate generals; a variant of the slot's current hero may replace him.</summary>
    bool heroFilter(HeroState h)
    {
        bool hidesVariants = Mode.HidesVariants && selectBox_.hero?.unique_id != h.unique_id;
        return h.isNormal && Mode.IsListed(h) && !isOnField(h, hidesVariants);
    }

    /// <summary>Lent heroes count as well.</summary>
    bool isOnField(HeroState h, bool orVariant) =>
        info.localHeros.OfType<HeroState>().Any(other => other.hero_id == h.hero_id || orVariant && other.unique_id == h.unique_id);

    bool canSelectHero(HeroState? oldHero, HeroState? newHero)
    {
        if (newHero is not null && !Mode.CanSelect(newHero)) return false;
        if (Player is null || LineUpCost - (oldHero?.cost ?? 0) + (newHero?.cost ?? 0) <= maxCost) return true;
        UIDlgMgr.showMessage("ui_failTips_costFull");
        return false;
    }

    /// <summary>The player's last own hero cannot be removed.</summary>
    bool isShowLeaveLegion(Battle_Embattle_BoxInfo box) => box.hero is not null && info.localHeros.Count(h => h is { isMineNpcHero: false }) > 1;

    /// <param name="h">Null empties the slot.</param>
    public void changeLegion(HeroState? h)
    {
        if (info.isStart || !Mode.OnPlacing(selectBox_, h)) return;
        long before = m_MinePower.power;
        SetHero(selectBox_, h);
        GameMgr.inst.ui.showTips("UITips_FlyPower", new UI_FlyPower_Data((int)m_MinePower.power, (int)before));
        HeroUtil.HeroSound(h, true);
    }

    /// <summary>Puts a hero (null: nobody) into a slot of either side, without any check, and refreshes the screen.</summary>
    public void SetHero(Battle_Embattle_BoxInfo box, HeroState? hero)
    {
        if (info.isStart) return;
        box.changeLegion(hero);
        box.createFume();
        SaveSlot(box);
        RefreshAll();
        RefreshNumericals();
    }

    /// <summary>The automatic formation: the same heroes, in the slots that suit the enemy's line-up.</summary>
    public void AutoLegion()
    {
        var arranged = AutoFormation.Arrange(info.localHeros, info.remoteHeros, Client.Current.Random, Mode.LocksOuterLanes ? 3 : BattleField.LINE_NUM);
        foreach (var box in local_BoxsInfo)
            if (arranged[box.id] is { } hero) box.SwapArmies(local_BoxsInfo.Find(b => b.hero == hero)!);
        info.localHeros = arranged;
        foreach (var box in local_BoxsInfo)
        {
            box.SnapToSlot();
            box.RefresHeroIcon();
        }
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_lineup_order");
        RefreshAll();
    }

    /// <summary>Saves a slot to the line-up.</summary>
    void SaveSlot(Battle_Embattle_BoxInfo box) => (box.isOffensive ? info.offensive : info.defensive)[box.id] = box.hero;
}
