/*
 * Hosts training for a hero's worn treasures, gives its tabs a common base and implements the
 * breakthrough tab. The window picks the piece by Slot, while the tabs work on state and redraw
 * through OnUpdate when its eventUpdate fires. A breakthrough collects spare copies, checks them,
 * warns about trained ones and sends the request. The feedback then compares a copy taken before
 * the request with the updated treasure.
 */
namespace Banners;

/// <summary>Upgrades and breakthroughs for the treasures that a hero wears.</summary>
public sealed class UI_HeroTreasureEducate : UI_WornEducateWindow<E_g_hero_magic_weapon_slot, HeroMagicWeaponState>
{
    public UI_HeroTreasureDetails EquipInfo = null!;

    protected override IReadOnlyDictionary<E_g_hero_magic_weapon_slot, HeroMagicWeaponState?> Worn => heroState.weaponStates;

    void OnOpen(UI_HeroTreasureEducate_Data data)
    {
        // Slot selects the treasure and its hints, so it is set before Open starts the window.
        Slot = data.SelectEquip;
        Open(data.HeroState, data.SelectTab);
    }

    /// <summary>Treasures never cost diamonds.</summary>
    protected override void ShowFunds()
    {
        m_Resources.Add(E_g_res_type.money, true);
        m_Resources.Show();
    }

    protected override void OnListenPrompt() => ListenHints(heroHint?.StatTabHint.EquipmentHint.Treasures[Slot].EducateHintSystems);

    protected override void ShowPiece() => EquipInfo.Initialize(Piece, false);

    public void OnButtonReplace() => WearEquipmentUtil.OpenWearTreasure(heroState, Slot);

    public void OnButtonDemount() => WearEquipmentUtil.DemountTreasure(heroState, Piece);
}

/// <summary>
/// Derived tabs put their whole redraw into OnUpdate, which runs once on appearing and again at
/// each update of the treasure. It must therefore bear repeated calls.
/// </summary>
public abstract class UI_HeroTreasureEducate_BaseTab : UI_WornEducateTab<HeroMagicWeaponState>
{
    public UI_EducateBattleAttrContainer BattleAttr = null!;

    protected override void Appear()
    {
        base.Appear();
        Follow(state, s => ref s.eventUpdate, OnUpdate);
        // Draws the tab on opening, without waiting for the treasure's first update event.
        OnUpdate();
    }

    /// <param name="next">Null at the maximum.</param>
    protected void InitBattleAttr(IReadOnlyDictionary<E_g_battle_prop, float> now, IReadOnlyDictionary<E_g_battle_prop, float>? next) =>
        BattleAttr.Show(0, (next ?? now).Keys.Select(prop => ((byte)prop, now.GetValueOrDefault(prop), next?[prop])));
}

/// <summary>The breakthrough tab: the next stage for an item, money and spare copies of the treasure.</summary>
public sealed class UI_HeroTreasureEducate_Break : UI_HeroTreasureEducate_BaseTab
{
    public UI_LevelStep Stage = null!;
    public UIItem NeedItemCell = null!, NeedSameIdTreasureCell = null!;
    public UI_ComRes CostRes = null!;
    public SceneObject Needs = null!, LastStage = null!;

    protected override void Appear()
    {
        base.Appear();
        // The count of spare copies depends on the player's other treasures, which this treasure's
        // own eventUpdate does not cover, hence the two extra events.
        Follow(HeroUi.Player, p => ref p.eventAddMagicWeapon, (HeroMagicWeaponState _) => OnUpdate());
        Follow(HeroUi.Player, p => ref p.eventDeleteMagicWeapon, (HeroMagicWeaponState _) => OnUpdate());
    }

    protected override void OnUpdate()
    {
        byte next = (byte)(state.stage + 1);
        // The stat of the next stage only tells whether that stage exists; the costs come from the
        // current upgradeStat. At stage 4 with no stat for 5, need is null and the step shows 4
        // with 0 as the next stage.
        var need = state.getUpgradeStat(next) is null ? null : state.upgradeStat;
        Stage.Show(state.stage, need is null ? 0 : next, "+");
        InitBattleAttr(state.propertyUpgrade, need is null ? null : state.propertyAtStage(next));
        Needs.IsActive = need is not null;
        LastStage.IsActive = need is null;
        // The cells below read their costs from need, which is null at the last stage.
        if (need is null) return;

        NeedItemCell.Setting.TipsShowTrace = NeedItemCell.Setting.ShowBottomName = true;
        NeedItemCell.InitByItem(new ItemNeed(HeroUi.Player, need.need_item_id, need.need_item_cnt));
        // A stage that needs no copies hides this cell. For the others it shows the number of
        // spares against the number needed.
        NeedSameIdTreasureCell.Object.IsActive = need.need_same_cnt != 0;
        NeedSameIdTreasureCell.Setting.TipsShowTrace = NeedSameIdTreasureCell.Setting.ShowBottomName = true;
        NeedSameIdTreasureCell.InitByHeroTreasure(state.id, (uint)state.Spares.Count(), need.need_same_cnt);
        CostRes.InitByRes(E_g_res_type.money, need.need_money);
    }

    public void OnButtonBreak()
    {
        var spares = state.SparesToConsume();
        var guids = spares.ConvertAll(t => t.guid);
        // With one spare where two are needed, the result is CntError without asking canUpgrade,
        // and the default case reports a lack of items. If upgradeStat is null the comparison is
        // false, so canUpgrade decides.
        switch (guids.Count < state.upgradeStat?.need_same_cnt ? HeroMagicWeaponState.E_CanUpgrade.CntError : state.canUpgrade(guids))
        {
            case HeroMagicWeaponState.E_CanUpgrade.OK:
                // The request is handed over as a callback, to be sent once the warning about
                // trained spares is settled. It uses the guids collected above.
                WarningUtil.DestroyWarning(() => RequestBreak(guids), 0, UI_HeroTreasureEducate_Promote.TrainedWarning(spares));
                break;
            case HeroMagicWeaponState.E_CanUpgrade.NotEnoughPlayerLevel: HeroUi.PlayerLevelTooLow(); break;
            case HeroMagicWeaponState.E_CanUpgrade.NotEnoughMoney: UITools.NotEnoughTipsRes(E_g_res_type.money); break;
            default: UIDlgMgr.showMessage("ui_failTips_common_NotEnoughItem"); break;
        }
    }

    void RequestBreak(List<ulong> guids)
    {
        // Copied before upgrade works on the live state; otherwise the feedback would have no old
        // stage to compare with.
        var before = state.Copy();
        PowerCacher.Cache();
        this.Request(answer => state.upgrade(guids, answer),
            () => UI_StrongFeedback.Show(new UI_StrongFeedback.TreasureBreak(before, state.Copy()), "ui_Com_PowerUp_3rdclass"));
    }
}
