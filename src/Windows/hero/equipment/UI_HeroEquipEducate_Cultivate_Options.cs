/*
 * Offers the choices for a cultivation: how to pay, and which rolls are to be kept. A payment cell
 * draws one type and hands that type to its callback when clicked. The save panel has no mode
 * flag: it is automatic as long as no property still on offer is ticked. RefreshFullState, the
 * mode options and the property cells all end in Redraw, and GetSelectAttrs gives the resulting
 * choice.
 */
namespace Banners;

/// <summary>One way to pay for a cultivation.</summary>
public sealed class UI_HeroEquipEducate_Cultivate_ConsumeCell : UiComponent
{
    public UIText ConsumeName = null!;
    public SceneObject Tick = null!;
    public UIItem ConsumeItem = null!;
    public UI_ComRes ConsumeRes = null!;

    /// <summary>
    /// Does nothing until Initialize has run, so an early click needs no null check.
    /// </summary>
    Action _onChoice = static () => { };

    public void Initialize(g_hero_equip_cultivate_consume_type type, bool isChosen, Action<g_hero_equip_cultivate_consume_type> onChoice)
    {
        _onChoice = () => onChoice(type);
        Object.Name = type.code_name;
        Tick.IsActive = isChosen;
        ConsumeName.TranslateText = "ui_hero_cultivate_consume_name_" + type.code_name;
        ConsumeItem.Object.IsActive = type.need_item_cnt != 0;
        ConsumeItem.InitByItem(HeroEquipState.CultivateConsumeItemId, type.need_item_cnt);
        // A price needs both a resource type and an amount; if either is 0 the cell is hidden and
        // not filled.
        ConsumeRes.Object.IsActive = type is { need_res_type: not 0, need_res_value: not 0 };
        if (ConsumeRes.Object.IsActive) ConsumeRes.InitByRes((E_g_res_type)type.need_res_type, type.need_res_value);
    }

    public void OnClick() => _onChoice();
}

/// <summary>Which rolls of a series the server keeps: those that raise the power, or those that raise the properties ticked.</summary>
public sealed class UI_HeroEquipEducate_Cultivate_SaveOptionPne : UiComponent
{
    const string AutoSave = "ui_hero_cultivate_saveoption_autosave", CustomSave = "ui_hero_cultivate_saveoption_customsave";

    public UIText CurSelectDesc = null!;
    public SceneObject BoxPne = null!, AttrContainer = null!;
    public UI_TickOption PowerupSave = null!, AttrSave = null!, AttrCell = null!;

    /// <summary>
    /// May still hold properties that have since reached their ceiling, so readers filter it
    /// through Offered.
    /// </summary>
    readonly HashSet<E_g_battle_prop> ticked_ = [];

    List<E_g_battle_prop> _fullPropIds = [];

    /// <summary>Saving is automatic until a property is chosen, and again when all chosen ones have reached their ceiling.</summary>
    public bool IsPowerupSave => !Offered.Any(ticked_.Contains);

    IEnumerable<E_g_battle_prop> Offered => HeroEquipState.CultivateProps.Except(_fullPropIds);

    /// <summary>
    /// Empty while saving is automatic.
    /// </summary>
    public List<byte> GetSelectAttrs() => [.. Offered.Where(ticked_.Contains).Select(p => (byte)p)];

    public void RefreshFullState(List<E_g_battle_prop> fullPropIds)
    {
        _fullPropIds = fullPropIds;
        Redraw();
    }

    public void ShowOrHide() => BoxPne.IsActive = !BoxPne.IsActive;

    void Redraw()
    {
        CurSelectDesc.TranslateText = IsPowerupSave ? AutoSave : CustomSave;
        PowerupSave.Show(StringUtil.ToLocal(AutoSave), IsPowerupSave, () => SetMode(isCustom: false));
        AttrSave.Show(StringUtil.ToLocal(CustomSave), !IsPowerupSave, () => SetMode(isCustom: true));
        AttrContainer.ShowCells(AttrCell, Offered,
            (cell, prop) => cell.Show(UI_BattleAttrCell.NameOf(prop, 0), ticked_.Contains(prop), () => OnAttrCellToggle(prop)));
    }

    void SetMode(bool isCustom)
    {
        // An empty selection would read as automatic, so custom mode starts by ticking the first
        // property on offer. With none on offer nothing is added and the mode stays automatic.
        if (!isCustom) ticked_.Clear();
        else if (IsPowerupSave) ticked_.UnionWith(Offered.Take(1));
        Redraw();
    }

    void OnAttrCellToggle(E_g_battle_prop prop)
    {
        // The last tick on offer can't be removed, as that would switch the mode to automatic.
        // GetSelectAttrs does the counting, so a leftover tick on a full property doesn't help:
        // with one of those and one on offer the count is 1, and the player gets the message.
        if (!ticked_.Contains(prop)) ticked_.Add(prop);
        else if (GetSelectAttrs().Count > 1) ticked_.Remove(prop);
        else UIDlgMgr.showMessage("ui_failTips_hero_cultivate_cannot_cancel_lastAttrChoice");
        Redraw();
    }
}
