namespace Banners;

/// <summary>Choosing who stands in a place, within what a line-up may cost.</summary>
public sealed partial class Battle_Embattle
{
    Battle_Embattle_BoxInfo selectBox_ = null!;

    void Tap(Vector2 at)
    {
        m_Tips.Hide();
        if (getBattleBoxInfo(onPointerDownPos_) is not { } box || getBattleBoxInfo(at) != box) return;
        if (!box.isLocal) showRemoteHeroInfo(box);
        else if (box.hero is not { isMineNpcHero: true } && (box.hero is not null || box.isCanAdd) && info.type is not E_g_battle_type.study) onSelectBox(box);
    }

    void showRemoteHeroInfo(Battle_Embattle_BoxInfo box)
    {
        if (box.hero is not null && info.remoteTipsInfo.ElementAtOrDefault(box.id) is { } tips) m_Tips.init(tips);
    }

    void onSelectBox(Battle_Embattle_BoxInfo box)
    {
        selectBox_ = box;
        if (info.type is E_g_battle_type.battleED) return;
        UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect)
        {
            SelectedCallback = new SeResultSingle<HeroState?>(changeLegion),
            Filter = heroFilter,
            CheckCanSelected = hero => canSelectHero(box.hero, hero),
            AlreadySelectedHeros = box.hero is { } present ? [present] : [],
            ShowMortgate = true,
            IsEmbattleSelect = true,
            IsExpedition = info.type is E_g_battle_type.expediton,
            ShowLeaveLegion = isShowLeaveLegion(box),
        });
    }

    /// <summary>Normal heroes who can fight, and no general twice; only a variant of the one who stands there may take his place.</summary>
    bool heroFilter(HeroState h) =>
        h.isNormal && IsAlive(h) && !info.localHeros.Exists(other => other is not null
            && (other.hero_id == h.hero_id || other.unique_id == h.unique_id && selectBox_.hero?.unique_id != h.unique_id));

    bool IsAlive(HeroState h) => info.type is not E_g_battle_type.expediton || h.remainHp > 0;

    bool canSelectHero(HeroState? oldHero, HeroState? newHero)
    {
        if (Player is null || LineUpCost - (oldHero?.cost ?? 0) + (newHero?.cost ?? 0) <= maxCost) return true;
        UIDlgMgr.showMessage("ui_failTips_costFull");
        return false;
    }

    /// <summary>The last of the player's own heroes stays.</summary>
    bool isShowLeaveLegion(Battle_Embattle_BoxInfo box) => box.hero is not null && info.localHeros.Count(h => h is { isMineNpcHero: false }) > 1;

    /// <param name="h">Null leaves the place empty.</param>
    public void changeLegion(HeroState? h)
    {
        if (info.isStart) return;
        long before = m_MinePower.power;
        selectBox_.changeLegion(h);
        Keep(selectBox_);
        RefreshAll();
        RefreshNumericals();
        GameMgr.inst.ui.showTips("UITips_FlyPower", new UI_FlyPower_Data((int)m_MinePower.power, (int)before));
        HeroUtil.HeroSound(h, true);
    }

    /// <summary>Writes a place into the line-up.</summary>
    void Keep(Battle_Embattle_BoxInfo box) => (box.isOffensive ? info.offensive : info.defensive)[box.id] = box.hero;
}
