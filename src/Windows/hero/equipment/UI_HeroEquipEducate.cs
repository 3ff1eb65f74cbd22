/*
 * Trains a worn piece of equipment, slot by slot. OnOpen picks the slot and the tab, Worn gives
 * the shared window the hero's pieces, and ShowPiece draws the current one. Tabs built on the base
 * class redraw themselves when their piece reports a change.
 */
namespace Banners;

public abstract class UI_HeroEquipEducate_Base : UI_WornEducateTab<HeroEquipState>
{
    protected override void Appear()
    {
        base.Appear();
        Follow(state, s => ref s.eventUpdate, OnUpdate);
        // Following reports later changes, so the present state is drawn here once.
        OnUpdate();
    }
}

/// <summary>Intensifies, inlays and cultivates the equipment that a hero wears.</summary>
public sealed class UI_HeroEquipEducate : UI_WornEducateWindow<E_g_hero_equip_type, HeroEquipState>
{
    public UI_HeroEquipDetails EquipInfo = null!;

    protected override IReadOnlyDictionary<E_g_hero_equip_type, HeroEquipState?> Worn => heroState.equipStates;

    void OnOpen(UI_HeroEquipEducate_Data data)
    {
        // Set before Open, so that the window starts on the requested slot.
        Slot = data.SelectedEquip;
        Open(data.HeroState, data.SelectTab);
    }

    protected override void OnListenPrompt() => ListenHints(heroHint?.StatTabHint.EquipmentHint.Equips[Slot].EducateHintSystems);

    protected override void ShowPiece()
    {
        EquipInfo.Initialize(Piece, false);
        var inlay = ToggleOf(E_g_function.hero_equip_inlay);
        // Leaves the inlay tab before its toggle is hidden; otherwise a piece without inlayStat
        // would keep an open tab that has no visible toggle.
        if (Piece.inlayStat is null && inlay.UIToggle.ComToggle.IsOn) SwitchTab(E_g_function.hero_equip_intensify);
        inlay.Object.IsActive = Piece.inlayStat is not null;
    }

    public void OnButtonReplace() => WearEquipmentUtil.OpenWearEquip(heroState, Slot);

    public void OnButtonDemount() => WearEquipmentUtil.DemountEquip(heroState, Piece);
}
