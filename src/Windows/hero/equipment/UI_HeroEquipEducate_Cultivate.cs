/*
 * Rolls changes to a piece's secondary properties and lets the player save them or roll again. The
 * count comes from CountOption and the kind of payment from the consume cells; both are kept in
 * fields and read when the button is tapped. Results wait in propertyCultivateUnsave until they
 * are saved, and OnUpdate redraws the values, the pending changes and the buttons from the piece.
 * A multiple roll is first played by AttrRoll and then highlighted like a single one.
 */
namespace Banners;

/// <summary>The cultivation tab: rolls changes of four secondary properties, which the player then keeps or rolls again.</summary>
public sealed class UI_HeroEquipEducate_Cultivate : UI_HeroEquipEducate_Base
{
    /// <summary>In the order of <see cref="HeroEquipState.CultivateProps"/>.</summary>
    public List<UI_HeroEquipEducate_Cultivate_AttrCell> Attr = [];

    public UI_HeroEquipEducate_Cultivate_AttrRoll AttrRoll = null!;
    public UI_HeroEquipEducate_Cultivate_SaveOptionPne SaveOption = null!;
    public UI_HeroEquipEducate_Cultivate_ConsumeCell ConsumeCell = null!;
    public UIComboBox CountOption = null!;
    public UIItem HaveItem = null!;
    public SceneObject Consume = null!, ButtonSave = null!, ButtonCultivate = null!, ButtonRebirth = null!;

    /// <summary>
    /// Null until the combo box reports a choice; the cultivate button then answers with a tip
    /// instead of a request.
    /// </summary>
    g_hero_equip_cultivate_times? times_;
    g_hero_equip_cultivate_consume_type consume_ = null!;

    /// <summary>
    /// No choice counts as once, so the save options stay hidden in that case too.
    /// </summary>
    bool IsCultivateOnce => times_?.id is null or (byte)E_g_hero_equip_cultivate_times.one;

    protected override void FirstAppear()
    {
        base.FirstAppear();
        // Makes all_item the initial choice, so that consume_ is set before a tap can read it.
        OnConsumeCellChoice(GameMgr.inst.g_hero_equip_cultivate_consume_type_k[(byte)E_g_hero_equip_cultivate_consume_type.all_item]);
        HaveItem.Setting.ZeroHideCount = HaveItem.Setting.ShowTips = false;
        HaveItem.Setting.NeedTrace = true;
        HaveItem.InitByItem(HeroUi.Player.itemStates[HeroEquipState.CultivateConsumeItemId]);
        CountOption.Initialize(RefreshSaveOptionState, firstTriggerEvent: true);
    }

    protected override void Appear()
    {
        base.Appear();
        // A higher VIP level or player level may unlock more counts, so both events rebuild the
        // choices; the event's argument isn't needed.
        Follow(HeroUi.Player, p => ref p.eventVipExpUpdate, (uint _) => OfferCounts());
        Follow(HeroUi.Player.playerInfo, p => ref p.eventUpdateLevel, OfferCounts);
        OfferCounts();
    }

    /// <summary>Those that are unlocked.</summary>
    void OfferCounts()
    {
        var rows = GameMgr.inst.g_hero_equip_cultivate_times_k.Values.Where(r => HeroUi.Player.FuncIsOpen((E_g_function)r.unlock_function)).ToList();
        CountOption.ClearItems();
        // Sorted by times, so the smallest number of rolls comes first whatever the table's order.
        foreach (var row in rows.OrderBy(r => r.times)) CountOption.AddItem("ui_hero_cultivate_time_" + row.code_name, row);
        CountOption.Object.IsActive = rows.Count > 0;
        // Skipped for an empty list, where there is no entry to apply.
        if (rows.Count > 0) CountOption.ApplayState();
    }

    void RefreshSaveOptionState(object? row)
    {
        times_ = (g_hero_equip_cultivate_times?)row;
        SaveOption.Object.IsActive = !IsCultivateOnce;
    }

    void OnConsumeCellChoice(g_hero_equip_cultivate_consume_type chosen)
    {
        consume_ = chosen;
        // The cells are all shown again, so the mark moves from the former choice to the new one.
        Consume.ShowCells(ConsumeCell, GameMgr.inst.g_hero_equip_cultivate_consume_type_k.Values,
            (cell, kind) => cell.Initialize(kind, kind == chosen, OnConsumeCellChoice));
    }

    protected override void OnUpdate()
    {
        foreach (var (cell, prop) in Attr.Zip(HeroEquipState.CultivateProps))
            cell.SetInfo(prop, state.propertyCultivate[prop], state.GetCultivateMaxAttr(prop), state.propertyCultivateUnsave[prop]);
        // While a save is forced, rolling is hidden and the pending result has to be dealt with
        // first.
        ButtonCultivate.IsActive = !state.IsForceSave;
        ButtonSave.IsActive = state.IsUnsave;
        ButtonRebirth.IsActive = state.HasCultivate;
        // Passes the properties that have reached their maximum, so the panel can treat them apart
        // from the rest.
        SaveOption.RefreshFullState([.. HeroEquipState.CultivateProps.Where(state.CheckCultivatFull)]);
    }

    public void OnButtonCultivateClick()
    {
        if (times_ is not { } count)
        {
            FuncUtil.FunctionIsCloseTip(E_g_function.hero_equip_cultivate_time_once, true);
            return;
        }
        switch (state.CanCultivate(count.id, consume_.id))
        {
            case HeroEquipState.HeroCanCultivate.NotEnoughRes:
                // Offers diamonds for the missing resource and sends the same request if that goes
                // through. The need is per roll: a price of 20 for 10 rolls asks for 200.
                UITools.TryCostByDiamondReal(() => RequestCultivate(count.id), DlgTypeWithIgnore.heroPeiYang_diamondReal,
                    (E_g_res_type)consume_.need_res_type, consume_.need_res_value * count.times);
                break;
            case HeroEquipState.HeroCanCultivate.NotEnoughItem: UITools.NotEnoughTipsItem(HeroEquipState.CultivateConsumeItemId); break;
            case HeroEquipState.HeroCanCultivate.AllAttrIsFull: UIDlgMgr.showMessage("ui_failTips_HeroCultivate_AllAttrIsFull"); break;
            default: RequestCultivate(count.id); break;
        }
    }

    void RequestCultivate(byte countId) => this.Request(answer =>
    {
        // A single roll, or saving by power, uses the call without properties; otherwise the
        // properties selected in SaveOption go along.
        if (IsCultivateOnce || SaveOption.IsPowerupSave) state.Cultivate(countId, consume_.id, answer);
        else state.Cultivate(countId, consume_.id, SaveOption.GetSelectAttrs(), answer);
    }, OnCultivateDone);

    void OnCultivateDone()
    {
        HeroUi.PlaySound("ui_Com_forge_2ndclass");
        OnUpdate();
        // With several results the highlight waits for the end of the roll; one result or none
        // goes straight to it.
        if (state.MultiResults.Count > 1) AttrRoll.StartRoll(state.MultiResults, ShinePending);
        else ShinePending();
    }

    void ShinePending() => Shine(state.propertyCultivateUnsave, "Effect_tishi");

    void Shine(IReadOnlyDictionary<E_g_battle_prop, float> changes, string effect)
    {
        // Properties with a change of 0 don't flash; a loss does, as the test is for any
        // difference.
        foreach (var (cell, prop) in Attr.Zip(HeroEquipState.CultivateProps))
            if (changes[prop] != 0) cell.ShineAnim.Play(effect);
    }

    public void OnButtonSaveClick() => this.RequestAndShowPower(state.SaveCultivateResult, () =>
    {
        OnUpdate();
        // Uses the previous pending changes, since the save has just settled the current ones.
        Shine(state.heroPropertyPrevCultivateUnsave, "Effect_tishi_01");
    });

    public void OnButtonRebirthClick()
    {
        var type = (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_type);
        uint price = (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_value);
        UIDlgMgr.messageBoxYN(isYes =>
        {
            // The price is checked after the player agrees, so a refusal ends quietly and a lack
            // of resources is reported only on yes.
            if (isYes && HeroUi.Player.isEnoughResource(type, price)) Rebirth();
            else if (isYes) UITools.NotEnoughTipsRes(type);
        }, "ui_hero_cultivate_rebirth_warnning", true, HeroUi.WithIcon(price, type));
    }

    void Rebirth()
    {
        // The power is cached before the request, as the old value is gone once the rebirth is
        // done.
        PowerCacher.Cache();
        // Folds the two-part answer into one value: a failure becomes null, even if rewards came
        // with it.
        this.Request((Action<cs_rewards?> answer) => state.CultivateRebirth((rewards, isOk) => answer(isOk ? rewards : null)), rewards =>
        {
            UI_Loot.Show(rewards);
            // Called after the loot is shown, so the change of power appears when a window has
            // closed and not over the rewards.
            PowerCacher.WaitAnyWindowCloseThenShow();
        });
    }
}
