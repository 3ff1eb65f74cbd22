/*
 * Fills one information block from a piece of equipment or a treasure and keeps it current.
 * UI_HeroEquipmentInfo only writes what it is given; the two details classes, found on the same
 * object, hold the state and follow its eventUpdate. As they share the block, each Initialize
 * clears the other first and then itself, before it stores the new state and starts listening.
 * Appear sets the trace, the explode button and the set panel, and EventUpdate rewrites the rest
 * on every change. The tooltip window hands its data to one of the two.
 */
namespace Banners;

/// <summary>The information block of a piece of equipment or a treasure: levels, wearer, properties and equipment set.</summary>
public sealed class UI_HeroEquipmentInfo : UiComponent
{
    public UIItem ItemInfo = null!;
    public UI_BattleAttr BattleAttr = null!;
    public UIText ItemName = null!, Description = null!, LevelDesc1 = null!, LevelDesc2 = null!, EquipedHeroName = null!;
    public UI_HeroEquipSuitDesc SuitPanel = null!;
    public SceneObject? TraceButton, BtnExplode;

    UI_SourceTrace_Data? trace_;

    public void SetItemInfo(HeroEquipState state)
    {
        ItemInfo.Setting.ShowTips = false;
        ItemInfo.InitByHeroEquip(state);
        SetTexts(state.heroEquipStat.name, state.heroEquipStat.desc, state.heroEquipStat.rarity);
        SetLevel(LevelDesc1, "ui_heroequip_levelupdesc", state.level);
        SetLevel(LevelDesc2, "ui_heroequip_inlaydesc", state.inlayLevel);
    }

    public void SetItemInfo(HeroMagicWeaponState state)
    {
        ItemInfo.Setting.ShowTips = false;
        ItemInfo.InitByHeroTreasure(state);
        SetTexts(state.stat.name, state.stat.desc, state.stat.rarity);
        SetLevel(LevelDesc1, "ui_herotreasure_leveldesc", state.level);
        SetLevel(LevelDesc2, "ui_herotreasure_breakdesc", state.stage);
    }

    void SetTexts(string name, string description, byte rarity)
    {
        ItemName.WriteInRarity(StringUtil.ToLocal(name), rarity);
        Description.TranslateText = description;
    }

    static void SetLevel(UIText label, string caption, byte level) => label.PlainText = $"{StringUtil.ToLocal(caption)}  <b>{level}</b>";

    /// <summary>
    /// Writes null when no hero of the player has this guid, as for a piece that nobody wears. For
    /// a hero in the line-up the suffix is joined to his name before the sentence is formatted.
    /// </summary>
    public void SetEquiped(ulong heroGuid) => EquipedHeroName.Write(HeroUi.Player.heroStates.GetValueOrDefault(heroGuid) is not { } hero ? null
        : StringUtil.ToLocal("ui_equip_equipedHeroName", hero.name + (hero.InBattleArray ? StringUtil.ToLocal("ui_equip_equipedHeroName_Onlegion") : "")));

    public void SetAttr(IReadOnlyDictionary<E_g_battle_prop, float> propdic, E_g_hero_atk_type atkType)
    {
        // Properties at 0 get no row and the others follow the order of the enum: values of 12, 0
        // and 5 give two rows. If none is left, the whole block is hidden.
        var props = propdic.Keys.Where(p => propdic[p] != 0).Order().ToList();
        BattleAttr.Object.IsActive = props.Count > 0;
        BattleAttr.InitializeByCustom(props, propdic, atkType);
    }

    /// <summary>
    /// The data is stored even when the button stays hidden, since OnButtonTrace reads it from the
    /// field.
    /// </summary>
    public void SetTrace(bool tipsShowTrace, UI_SourceTrace_Data data)
    {
        trace_ = data;
        TraceButton.ShowIf(tipsShowTrace);
    }

    public void OnButtonTrace() => UIWindowMgr.open("UI_SourceTrace", trace_);

    public void OnButtonExplode() => FuncUtil.MoveToNpcIfFuncBelongNpc(E_g_function.recycle);
}

/// <summary>Fills an information block for a piece of equipment, and follows the piece.</summary>
public sealed class UI_HeroEquipDetails : EventBehaviour
{
    HeroEquipState _state = null!;
    bool _tipsShowTrace, _hideSuitInfo;

    public UI_HeroEquipmentInfo Info => Object.Get<UI_HeroEquipmentInfo>()!;

    public void Initialize(HeroEquipState state, bool tipsShowTrace, bool hideSuitInfo = false)
    {
        // If the treasure side went on following its state, its next update would overwrite this
        // piece in the block. The component may be absent.
        Object.Get<UI_HeroTreasureDetails>()?.ClearEvent();
        TryClear();
        // These fields have to be set before the calls below, because Appear reads them.
        _state = state;
        _tipsShowTrace = tipsShowTrace;
        _hideSuitInfo = hideSuitInfo;
        MarkBeReady();
        TryListen();
    }

    public void ClearEvent() => ClearState();

    protected override void Appear()
    {
        base.Appear();
        Info.SetTrace(_tipsShowTrace, new(E_g_trace_type.hero_equip_special, _state.id));
        Info.BtnExplode.ShowIf(true);
        // The set panel reads SuitInfos without a null check, so it may be filled only after this
        // test.
        Info.SuitPanel.Object.IsActive = !_hideSuitInfo && _state.SuitInfos is not null;
        if (Info.SuitPanel.Object.IsActive) Info.SuitPanel.Initialize(_state);
        Follow(_state, s => ref s.eventUpdate, EventUpdate);
        // Following reports later changes only, so the first fill is done by hand.
        EventUpdate();
    }

    void EventUpdate()
    {
        Info.SetItemInfo(_state);
        Info.SetEquiped(_state.heroGuid);
        Info.SetAttr(_state.propertyDict, _state.atkType);
    }
}

/// <summary>Fills an information block for a treasure, and follows the treasure.</summary>
public sealed class UI_HeroTreasureDetails : EventBehaviour
{
    HeroMagicWeaponState _state = null!;
    bool _tipsShowTrace;

    public UI_HeroEquipmentInfo Info => Object.Get<UI_HeroEquipmentInfo>()!;

    public void Initialize(HeroMagicWeaponState state, bool tipsShowTrace)
    {
        // The counterpart of the call in UI_HeroEquipDetails: only one of the two may write to the
        // block.
        Object.Get<UI_HeroEquipDetails>()?.ClearEvent();
        TryClear();
        _state = state;
        _tipsShowTrace = tipsShowTrace;
        MarkBeReady();
        TryListen();
    }

    public void ClearEvent() => ClearState();

    protected override void Appear()
    {
        base.Appear();
        Info.SetTrace(_tipsShowTrace, new(E_g_trace_type.hero_treasure, _state.id));
        // Treasures of the exp type don't offer the explode button.
        Info.BtnExplode.ShowIf(_state.type is not E_g_hero_magic_weapon_type.exp);
        // A piece of equipment shown earlier in the same block may have left the panel open.
        Info.SuitPanel.Object.IsActive = false;
        Follow(_state, s => ref s.eventUpdate, EventUpdate);
        EventUpdate();
    }

    void EventUpdate()
    {
        Info.SetItemInfo(_state);
        Info.SetEquiped(_state.heroGuid);
        Info.SetAttr(_state.propertyDict, 0);
    }
}

/// <summary>The tooltip window of a piece of equipment or a treasure.</summary>
public sealed class UI_HeroEquipmentDetails : UI_HalfScreenWindow
{
    public UI_HeroEquipDetails EquipDetails = null!;
    public UI_HeroTreasureDetails TreasureDetails = null!;

    /// <summary>
    /// The type of the data picks the overload. hideSuitInfo keeps its default, so a piece that
    /// belongs to a set shows it here.
    /// </summary>
    void OnOpen(UI_HeroEquipmentDetails_EquipData data) => EquipDetails.Initialize(data.EquipState, data.TipsShowTrace);

    void OnOpen(UI_HeroEquipmentDetails_TreasureData data) => TreasureDetails.Initialize(data.TreasureState, data.TipsShowTrace);
}
