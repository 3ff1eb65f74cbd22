/*
 * Raises a treasure's level by consuming the treasures held in pool_. Picking, removing and
 * automatic choice change the pool and then call RefreshExpPool, which trims it and redraws from
 * it, whereas OnUpdate empties it first. OnButtonLevelUp checks the pick and raises warnings
 * before RequestPromote sends the guids. ShowGain then animates from the old values to the new
 * ones and resets the tab.
 */
namespace Banners;

/// <summary>The promote tab: other treasures are used up for their experience.</summary>
public sealed class UI_HeroTreasureEducate_Promote : UI_HeroTreasureEducate_BaseTab
{
    /// <summary>
    /// Both bound the rarities offered in the automatic choice settings; Gold is also the rarity
    /// that triggers a warning in OnButtonLevelUp.
    /// </summary>
    const byte Blue = 3, Gold = 5;

    public UI_HeroLevelAndExp Level = null!;
    public UI_PickedRow Picked = null!;
    public UIText RwdExpNum = null!;
    public UI_ComRes CostRes = null!;
    public SceneObject UpgradingBlock = null!, Material = null!, LastLevel = null!;

    /// <summary>
    /// The sort keys compare from left to right, and false comes before true. Two treasures with
    /// equal rarity, type and id are thus split by HasEducated, the untrained one first.
    /// </summary>
    readonly ExpPool<HeroMagicWeaponState> pool_ = new(static t => t.stat.afford_exp, static (a, b) => SortValue(a).CompareTo(SortValue(b)));

    /// <summary>
    /// The level reachable at present; LevelNeed uses the maximum for this treasure's id instead.
    /// At the cap but below that maximum, the material panel stays visible while picking is
    /// refused.
    /// </summary>
    byte LevelCap => HeroUtil.GetCanLevelUpMaxHeroTreasureLevel(state);

    /// <summary>Within a rarity, experience treasures go first and trained ones last.</summary>
    static (byte, int, ushort, bool) SortValue(HeroMagicWeaponState t) => (t.stat.rarity, -t.stat.type, t.id, t.HasEducated);

    static bool IsExp(HeroMagicWeaponState treasure) => treasure.type is E_g_hero_magic_weapon_type.exp;

    /// <summary>
    /// Shared with the breakthrough tab. Experience treasures don't count even when trained, and an
    /// empty list gives no reason to warn.
    /// </summary>
    public static WarningData TrainedWarning(List<HeroMagicWeaponState> consumed) =>
        new(consumed.Exists(t => !IsExp(t) && t.HasEducated), "ui_warning_hero_treasure_addExp_educated", DlgTypeWithIgnore.hero_treasure_addExp_educated);

    /// <summary>
    /// An update of the treasure drops the current pick. Code that must keep the pick calls
    /// RefreshExpPool directly.
    /// </summary>
    protected override void OnUpdate()
    {
        pool_.Clear();
        RefreshExpPool();
    }

    /// <summary>Previews the pick, and tells whether it reaches the level cap.</summary>
    bool RefreshExpPool()
    {
        // Trim goes first because the gain, the preview and the price below are all read from the
        // pool it leaves. The result lets the callers tell the player that the cap is reached.
        bool isFull = pool_.Trim(state.ExpToReach(LevelCap)), isAtTop = LevelNeed(state.level) == 0;
        var after = state.AfterGaining(pool_.Gain);
        Material.IsActive = !isAtTop;
        LastLevel.IsActive = isAtTop;
        Level.Preview((state.level, state.exp), after, LevelNeed);
        // At the top there is no next level, and null makes the attributes show their current
        // values alone.
        InitBattleAttr(state.propertyLevelup, isAtTop ? null : state.propertyAtLevel(after.Level));
        Picked.Show(pool_.Picked, (card, treasure) => card.Initialize(treasure, RemoveCell));
        RwdExpNum.Write(pool_.Gain > 0 ? StringUtil.ToLocal("ui_herotrain_gain", pool_.Gain) : null);
        CostRes.InitByRes(E_g_res_type.money, state.LevelupPrice(pool_.Gain));
        return isFull;
    }

    /// <summary>
    /// Returns 0 from the treasure's maximum level on, which Preview and Animate take as the sign
    /// to show a full bar.
    /// </summary>
    uint LevelNeed(byte level) => level < HeroUtil.GetMaxHeroTreasureLevel(state.id) ? state.LevelNeed(level) : 0;

    void RemoveCell(HeroMagicWeaponState treasure)
    {
        pool_.Remove(treasure);
        RefreshExpPool();
    }

    public void OnButtonAddExpTresure()
    {
        if (state.level >= LevelCap)
        {
            UIDlgMgr.showMessage("ui_treasure_promote_exp_bang");
            return;
        }
        // Offers treasures that no hero is wearing. The current pick goes in as a copy, so the
        // pool stays as it is until the callback brings a result.
        UIWindowMgr.open("UI_HeroEquipWear", new UI_HeroTreasureWear_Options(SeMode.MultipleSelect)
        {
            Filter = static t => !t.isOnHero,
            ShowEmptyTrace = true,
            SelectedCallback = new SeResultSingle<List<IComItemInfo>>(OnCustomSelectTreasures),
            SelectedStates = [.. pool_.Picked],
            MaxSelectNum = HeroState.stageAddExpUseHeroCntMax,
        });
    }

    void OnCustomSelectTreasures(List<IComItemInfo> result)
    {
        // The window returns general item infos; the cast throws if one of them is not a treasure,
        // so this callback fits only a treasure selection.
        pool_.Choose([.. result.Cast<HeroMagicWeaponState>()]);
        if (RefreshExpPool()) UIDlgMgr.showMessage("ui_treasure_promote_exp_bang");
    }

    public void OnButtonAutoAdd()
    {
        // At the cap the pool is not touched. Below it, a failed automatic pick gives a message,
        // and both ways end in a redraw.
        if (state.level >= LevelCap) UIDlgMgr.showMessage("ui_treasure_promote_exp_bang");
        else if (!pool_.PickAutomatically(state.AutoPickedMaterial())) UIDlgMgr.showMessage("ui_herotreasure_no_auto_pick");
        RefreshExpPool();
    }

    public void OnButtonSetAutoSelectOption() =>
        SettingUtil.OpenAutoChoiceSettings(SettingUtil.HeroTreasurePromote_AutoChoice, Blue, Gold, true, "ui_autoChoice_heroTreasure_hasEducate", false);

    public void OnButtonLevelUp()
    {
        // ConvertAll makes a separate list, so the request sends what was picked at the click even
        // if OnUpdate empties the pool while a warning is open.
        var guids = pool_.Picked.ConvertAll(t => t.guid);
        switch (state.canLevelup(guids))
        {
            case HeroMagicWeaponState.E_CanLevelup.OK:
                // Gold and trained treasures are warned about separately, each with its own ignore
                // type. One trained gold treasure raises both, an experience treasure neither.
                WarningData gold = new(pool_.Picked.Exists(t => !IsExp(t) && t.stat.rarity == Gold),
                    "ui_warning_hero_treasure_addExp_gold", DlgTypeWithIgnore.hero_treasure_addExp_gold);
                WarningUtil.DestroyWarning(() => RequestPromote(guids), 0, gold, TrainedWarning(pool_.Picked));
                break;
            case HeroMagicWeaponState.E_CanLevelup.NotEnoughPlayerLevel: HeroUi.PlayerLevelTooLow(); break;
            case HeroMagicWeaponState.E_CanLevelup.NotEnoughMoney: UITools.NotEnoughTipsRes(E_g_res_type.money); break;
            default: UIDlgMgr.showMessage("ui_failTips_noChoiceTreasure"); break;
        }
    }

    void RequestPromote(List<ulong> guids)
    {
        // levelup works on the live state, so the starting level and experience for the animation
        // are saved first.
        var before = state.Copy();
        PowerCacher.Cache();
        this.Request(answer => state.levelup(guids, answer), () => RunToEnd(ShowGain(before)));
    }

    IEnumerator<Wait> ShowGain(HeroMagicWeaponState before)
    {
        HeroUi.PlaySound("ui_Com_PowerUp_3rdclass");
        UpgradingBlock.IsActive = true;
        // A gain within one level, say from 20 to 80 experience, is a single slide of 0.5 seconds.
        // Crossing levels first fills the old one. Unlike the hero tab, this passes no callback
        // for gained levels.
        yield return Level.Animate((before.level, before.exp), (state.level, state.exp), LevelNeed);
        UpgradingBlock.IsActive = false;
        // Waits for the animation to end, as it empties the pool and redraws the bar. The feedback
        // comes last and is left out if only experience was gained.
        OnUpdate();
        if (state.level != before.level) UI_StrongFeedback.Show(new UI_StrongFeedback.TreasureUpgrade(before, state.Copy()));
    }
}
