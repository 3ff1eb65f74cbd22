/*
 * Raises a hero's stage, with other heroes given up to fill an experience pool where the stage
 * asks for one. OnUpdate redraws the tab from heroState and _selectedHeros, and the player's
 * changes to the pick go through Pick, which sorts and redraws. The breach button checks the pick
 * and asks for confirmation before RequestBreak is sent. Its success handler empties the pick,
 * then celebrates if the stage has changed.
 */
namespace Banners;

/// <summary>The breakthrough tab: the next stage for an item and, at higher stages, other heroes.</summary>
public sealed class UI_HeroElevation : UI_HeroDetails_Base
{
    const byte LowestRarity = 3;

    static readonly CommonInfoType[] sortTypes = [CommonInfoType.rarity, CommonInfoType.isNormal, CommonInfoType.id, CommonInfoType.guid];

    public UI_LevelStep Stage = null!;
    public UI_EducateBattleAttrContainer BattleAttr = null!;
    public UI_HeroGeniusCell GeniusCell = null!;
    public UIText UnlockSkillTips = null!, BtnBreachText = null!, NeedItemName = null!;
    public UIItem NeedItemCell = null!;
    public UI_TrainingBar ExpSlide = null!;
    public UI_PickedRow Picked = null!;
    public UIComButton BtnBreach = null!;
    public SceneObject BottomPanel = null!, NeedExpPne = null!, NothingUnlocks = null!, LastStage = null!;

    List<HeroState> _selectedHeros = [];

    protected override void Created() => BtnBreach.Object.Name = UIForceGuide.getName_HeroUpgrade_UpgradeBtn();

    protected override void Appear()
    {
        // Cleared before the base code runs, so that nothing it does sees a pick left from an
        // earlier showing.
        _selectedHeros.Clear();
        base.Appear();
    }

    protected override void Enabled()
    {
        // Pick redraws at once through OnUpdate, so it waits until the tab has appeared; the first
        // time, Appear clears the list itself.
        if (appeared) Pick([]);
        base.Enabled();
    }

    protected override void OnUpdate()
    {
        byte next = (byte)(heroState.stage + 1);
        // A null need stands for the last stage throughout this method. At stage 2 with a next
        // stat, the step shows 2 and 3; without one it gets 0 as the next stage, and no next
        // attributes.
        var need = heroState.nextStageStat is null ? null : heroState.stageConditionStat;
        Stage.Show(heroState.stage, need is null ? 0 : next, "+");
        BattleAttr.ShowMain(heroState.atkType, heroState.heroPropertyStage(heroState.stage), need is null ? null : heroState.heroPropertyStage(next));
        BottomPanel.IsActive = need is not null;
        LastStage.IsActive = need is null;
        // Everything below reads need, so the last stage must leave here.
        if (need is null) return;

        ShowUnlocks(next);
        ShowItem(need);
        NeedExpPne.IsActive = need.need_exp != 0;
        RefreshExpPool(need);
        // A hero of level 39 where 40 is needed gets the warning text with 40 in it and a disabled
        // button state; OnButtonBreach still handles notEnoughLevel by itself.
        bool isLow = heroState.level < need.need_hero_level;
        BtnBreachText.format(isLow ? "ui_herobreach_herolevelwarningtips" : "ui_functionName_hero_break", need.need_hero_level);
        BtnBreach.ChangeState(!isLow);
    }

    void ShowUnlocks(byte stage)
    {
        // A stage can bring a genius, a skill slot, both or neither. Slot 0 means that no slot
        // opens, and NothingUnlocks shows just when both are missing.
        var genius = heroState.HeroGenius.Find(g => g.HeroGenius.stage == stage);
        byte slot = heroState.SlotOpeningAt(stage);
        GeniusCell.Object.IsActive = genius is not null;
        if (genius is not null) GeniusCell.Initialize(heroState, genius);
        UnlockSkillTips.Write(slot == 0 ? null : StringUtil.ToLocal("ui_herobreach_nextunlockskill_tips", slot));
        NothingUnlocks.IsActive = genius is null && slot == 0;
    }

    void ShowItem(g_hero_stage_condition need)
    {
        var item = heroState.stageItemNeeds.deps.FirstOrDefault();
        NeedItemCell.Object.IsActive = item is not null;
        // The item's name gives way when the stage also needs experience, even though the item
        // cell stays visible.
        NeedItemName.Write(item is null || need.need_exp != 0 ? null : StringUtil.ToLocal(item.state!.item.name));
        NeedItemCell.Setting.TipsShowTrace = true;
        if (item is not null) NeedItemCell.InitByItem(item);
    }

    void RefreshExpPool(g_hero_stage_condition need)
    {
        // With 30 experience stored, two picked heroes worth 20 each and a need of 100, the bar
        // gets the fractions of 30 and 70, and the text reads 30+40. Without a pick the text is
        // just 30.
        uint gain = (uint)_selectedHeros.Sum(h => heroState.AffordStageExp(h)), exp = heroState.stageExp;
        ExpSlide.Show(UI_TrainingBar.Fraction(exp, need.need_exp), UI_TrainingBar.Fraction(exp + gain, need.need_exp),
            StringUtil.ToLocal("ui_heroelevation_expTips", gain == 0 ? $"{exp}" : $"{exp}+{gain}", need.need_exp));
        // Removing a card builds a new list without that hero and sends it through Pick, so the
        // list being shown is not changed under the row.
        Picked.Show(_selectedHeros, (card, hero) => card.Initialize(hero, removed => Pick(_selectedHeros.FindAll(h => h != removed))));
    }

    void Pick(List<HeroState> heros)
    {
        _selectedHeros = heros;
        SortUtil.SortTemp(_selectedHeros, SortOrder.Descending, sortTypes);
        OnUpdate();
    }

    /// <summary>
    /// The hero can't be material for itself. Others need one of the two listed types, a rarity of
    /// 3 or more, and IsSpare.
    /// </summary>
    bool HeroFilter(HeroState h) => h != heroState && h is { type: E_g_hero_type.normal or E_g_hero_type.upgrade, rarity: >= LowestRarity, IsSpare: true };

    public void OnButtonChoiceHeroNeed() => UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect)
    {
        SelectedCallback = new SeResultSingle<List<HeroState>>(Pick),
        Filter = HeroFilter,
        AlreadySelectedHeros = [.. _selectedHeros],
        MaxSelectNum = HeroState.stageAddExpUseHeroCntMax,
    });

    public void OnButtonGenius() => UIWindowMgr.open("UI_GeniusDetails", new UI_HeroGeniusDetails.Data(heroState));

    public void OnButtonBreach()
    {
        // An empty pick is refused only if this upgrade needs cards; otherwise an empty guid list
        // goes on to the check below.
        if (heroState.UpgradeNeedCards && _selectedHeros.Count == 0)
        {
            UIDlgMgr.showMessage("ui_failTips_herotrain_havenochoice");
            return;
        }
        var guids = HeroUtil.GetGuidAndWraningArgs(_selectedHeros, out bool hasGold, out bool hasPurple, out bool hasEducated);
        switch (heroState.canStageUpgrade(guids))
        {
            case HeroState.E_CanUpgradeStage.notEnoughLevel: UIDlgMgr.showMessage("ui_failTips_common_NotEnoughHeroLevel"); break;
            case HeroState.E_CanUpgradeStage.notEnoughItem: UITools.NotEnoughTipsItem(heroState.stageConditionStat!.need_item0); break;
            case HeroState.E_CanUpgradeStage.OK:
                HeroUtil.DestroyWarning(RequestBreak, DlgTypeWithIgnore.hero_elevation_precious, DlgTypeWithIgnore.hero_elevation_educated,
                    hasGold, hasPurple, hasEducated, guids);
                break;
            default: UIDlgMgr.showMessage("ui_failTips_thisHeroisLock"); break;
        }
    }

    void RequestBreak(List<ulong> guids)
    {
        // The copy and the power cache must come before the request, because upgradeStage works on
        // the live heroState and the feedback compares old with new.
        var before = heroState.Copy();
        PowerCacher.Cache();
        this.Request(answer => heroState.upgradeStage(answer, guids), () =>
        {
            // The pick is emptied even if the stage stayed the same, since its heroes were sent
            // with the request. Only a changed stage goes on to the shine and the feedback window.
            Pick([]);
            if (heroState.stage == before.stage) return;
            Object.GetInParents<UI_HeroEducate>()!.Shine();
            UI_StrongFeedback.Show(new UI_StrongFeedback.HeroBreak(before, heroState.Copy()), "ui_Com_PowerUp_1stclass");
        });
    }
}
