/*
 * Levels a hero by consuming the heroes held in pool_. Changes to the pick are followed by
 * RefreshHeros, which trims the pool and redraws the preview, price and button from it. OnButtonOK
 * checks and confirms, RequestTrain sends the guids, and ShowGain animates from a copy taken
 * beforehand to the updated hero. ResetInfo then turns UpgradingBlock off and starts again with an
 * empty pool.
 */
namespace Banners;

/// <summary>The level tab: other heroes are used up for their experience.</summary>
public sealed class UI_HeroTrain : UI_HeroDetails_BaseWithoutEvent
{
    public UI_HeroLevelAndExp HeroLe = null!;
    public UI_EducateBattleAttrContainer BattleAttr = null!;
    public UI_PickedRow Picked = null!;
    public UIText WarningTips = null!, RewardExp = null!;
    public UI_ComRes Cost = null!;
    public UIComButton BtnTrain = null!;
    public SceneObject BtnAutoSelect = null!, UpgradingBlock = null!, Material = null!, LastLevel = null!;

    /// <summary>
    /// The first function gives the experience a hero is worth, the second the order of the
    /// material, ascending by HeroState.MaterialOrder.
    /// </summary>
    readonly ExpPool<HeroState> pool_ =
        new(static h => h.GetHeroExp(), static (a, b) => SortUtil.SortComparisonTemp(a, b, SortOrder.Ascending, HeroState.MaterialOrder));

    /// <summary>
    /// The level reachable at present, as opposed to GetMaxHeroLevel in LevelNeed, the end of the
    /// scale. A hero can be at this cap and not at the top: the material then stays visible, but
    /// the train button is disabled.
    /// </summary>
    byte LevelCap => HeroUtil.GetCanLevelUpMaxLevel(heroState);
    bool IsAtCap => heroState.level >= LevelCap;

    protected override void Created()
    {
        BtnAutoSelect.Name = UIForceGuide.getName_HeroLevelup_AutoSelectBtn();
        BtnTrain.Object.Name = UIForceGuide.getName_HeroLevelup_LevelupBtn();
    }

    protected override void Appear()
    {
        base.Appear();
        // The cap is worked out afresh on each read, so a new player level only needs a redraw;
        // the pick is kept, subject to trimming.
        Follow(HeroUi.Player.playerInfo, p => ref p.eventUpdateLevel, () => RefreshHeros());
        ResetInfo();
    }

    protected override void Enabled()
    {
        if (appeared) ResetInfo();
        base.Enabled();
    }

    void ResetInfo()
    {
        // Also clears a block left on when the tab was disabled in the middle of ShowGain, because
        // Enabled comes through here.
        UpgradingBlock.IsActive = false;
        pool_.Clear();
        RefreshHeros();
    }

    /// <summary>Previews the pick, and tells whether it reaches the level cap.</summary>
    bool RefreshHeros()
    {
        // Trim must run before pool_.Gain is read, so that the preview, the reward text and the
        // price agree on the pick as Trim leaves it. A need of 0 for the current level marks the
        // top.
        bool isFull = pool_.Trim(heroState.ExpToReach(LevelCap)), isAtTop = LevelNeed(heroState.level) == 0;
        var after = heroState.AfterGaining(pool_.Gain);
        Material.IsActive = !isAtTop;
        LastLevel.IsActive = isAtTop;
        HeroLe.Preview((heroState.level, heroState.exp), after, LevelNeed);
        BattleAttr.ShowMain(heroState.atkType, heroState.heroPropertyLevelUp, isAtTop ? null : heroState.heroPropertyLevel(after.Level));
        Picked.Show(pool_.Picked, (card, hero) => card.Initialize(hero, RemoveCell));
        RewardExp.Write(pool_.Gain > 0 ? StringUtil.ToLocal("ui_herotrain_gain", pool_.Gain) : null);
        Cost.InitByRes(E_g_res_type.money, heroState.AddExpPrice(pool_.Gain));
        WarningTips.Write(isAtTop ? null : StringUtil.ToLocal("ui_herotrain_maxLevel", LevelCap));
        BtnTrain.ChangeState(!IsAtCap);
        return isFull;
    }

    /// <summary>
    /// The 0 at the maximum level is what makes the bar show its full state. With a maximum of 100,
    /// level 99 returns the hero's own need and level 100 returns 0.
    /// </summary>
    uint LevelNeed(byte level) => level < HeroUtil.GetMaxHeroLevel() ? heroState.LevelNeed(level) : 0;

    void RemoveCell(HeroState hero)
    {
        pool_.Remove(hero);
        RefreshHeros();
    }

    /// <summary>
    /// Stops at the cap before the selection window opens. The window gets a copy of the pick, so
    /// pool_ changes only when the callback delivers a result.
    /// </summary>
    public void OnButonChoice()
    {
        if (IsAtCap)
        {
            UIDlgMgr.showMessage("ui_herotrain_exp_bang");
            return;
        }
        UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect)
        {
            SelectedCallback = new SeResultSingle<List<HeroState>>(OnCustomSelectHeros),
            Filter = heroState.CanConsume,
            AlreadySelectedHeros = [.. pool_.Picked],
            ShowExp = true,
            MaxSelectNum = HeroState.stageAddExpUseHeroCntMax,
            ClickTraceAction = static () => HeroUi.OpenTrace(E_g_trace_type.exp_hero),
        });
    }

    void OnCustomSelectHeros(List<HeroState> heros)
    {
        pool_.Choose(heros);
        if (RefreshHeros()) UIDlgMgr.showMessage("ui_herotrain_exp_bang");
    }

    public void OnButtonAutoChoice()
    {
        if (IsAtCap) UIDlgMgr.showMessage("ui_herotrain_exp_bang");
        else if (!pool_.PickAutomatically(heroState.AutoPickedMaterial())) UIDlgMgr.showMessage("ui_failTips_train_havenoAutoSelect");
        // Runs on every path, so the display matches pool_ whether or not the automatic pick found
        // anything.
        RefreshHeros();
    }

    public void OnButtonSetAutoSelectOption() => HeroUtil.OpenAutoChoiceOption(SettingUtil.HeroPromote_AutoChoice, false);

    public void OnButtonOK()
    {
        var guids = HeroUtil.GetGuidAndWraningArgs(pool_.Picked, out bool hasGold, out bool hasPurple, out bool hasEducated);
        // The cap is tested first, so at the cap the player gets the level message even with an
        // empty pick. The other results come from canUseExpItem, and those without a case of their
        // own show the lock message.
        switch (IsAtCap ? HeroState.E_CanAddExp.AlreadyMaxLevel : heroState.canUseExpItem(guids))
        {
            case HeroState.E_CanAddExp.OK:
                HeroUtil.DestroyWarning(RequestTrain, DlgTypeWithIgnore.hero_train_precious, DlgTypeWithIgnore.hero_train_educated,
                    hasGold, hasPurple, hasEducated, guids);
                break;
            case HeroState.E_CanAddExp.AlreadyMaxLevel: HeroUi.PlayerLevelTooLow(); break;
            case HeroState.E_CanAddExp.IsZeroCnt: UIDlgMgr.showMessage("ui_failTips_herotrain_havenochoice"); break;
            case HeroState.E_CanAddExp.NotEnoughMoney: UITools.NotEnoughTipsRes(E_g_res_type.money); break;
            default: UIDlgMgr.showMessage("ui_failTips_thisHeroisLock"); break;
        }
    }

    void RequestTrain(List<ulong> guids)
    {
        // addExp works on the live hero, so the old level and experience must be copied first;
        // ShowGain needs them as its starting point.
        var before = heroState.Copy();
        PowerCacher.Cache();
        this.Request(answer => heroState.addExp(guids, answer), () => RunToEnd(ShowGain(before)));
    }

    IEnumerator<Wait> ShowGain(HeroState before)
    {
        HeroUi.PlaySound("ui_Com_PowerUp_2ndclass");
        UpgradingBlock.IsActive = true;
        // Going from level 10 to 13, the bar fills level 10, runs from 11 to 13 in 0.2 + 0.05 * 3
        // = 0.35 seconds, then slides into level 13 if it holds any experience. Shine is called as
        // new levels come up, and the tab must sit under a UI_HeroEducate for that.
        yield return HeroLe.Animate((before.level, before.exp), (heroState.level, heroState.exp),
            LevelNeed, Object.GetInParents<UI_HeroEducate>()!.Shine);
        // Left until after the animation, because it redraws the bar at its final state and
        // empties the pick. The feedback window follows, and only for a changed level.
        ResetInfo();
        if (heroState.level != before.level) UI_StrongFeedback.Show(new UI_StrongFeedback.HeroUpgrade(before, heroState.Copy()));
    }
}
