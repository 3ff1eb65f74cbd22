/*
 * Draws one slot as filled or empty and chooses which hint icon it shows. Initialize and InitEmpty
 * both pass through ShowOrHideEmpty, which records the state in EmptyPanel.IsActive; the hints and
 * Shine read it from there. ListenHint can come before or after filling, as both end in
 * OnShowEquipCellUpdate.
 */
namespace Banners;

/// <summary>An equipment or treasure slot: the worn piece, or the outline of what belongs there.</summary>
public sealed class UI_HeroEquipCell : UiComponent
{
    public UIItem Equip = null!;
    public SceneObject EmptyPanel = null!, WearHintIcon = null!, GetHintIcon = null!, EducateHintIcon = null!;
    public Animator ShineAnim = null!;
    public SpriteSet DBEquipCellBackdrop = null!;
    public Image EquipCellBackdrop = null!;
    public UIText TreasureTips = null!;

    HeroEquipmentHintBase? _hintSystem;

    /// <summary>Null for a read-only slot. Set it before the slot is filled.</summary>
    public Action? Click { private get; set; }

    public void Initialize(HeroEquipState state)
    {
        ShowOrHideEmpty(false);
        Equip.InitByHeroEquip(state);
    }

    public void Initialize(HeroMagicWeaponState state)
    {
        ShowOrHideEmpty(false);
        Equip.InitByHeroTreasure(state);
    }

    public void InitEmpty(E_g_hero_equip_type type, E_g_hero_atk_type atkType)
    {
        ShowOrHideEmpty(true);
        // The weapon's outline also depends on the attack type, so its sprites carry one more
        // suffix than those of other equipment.
        EquipCellBackdrop.Show(DBEquipCellBackdrop, type is E_g_hero_equip_type.weapon ? $"equipement_{type}_{atkType}" : $"equipement_{type}");
    }

    public void InitEmpty(E_g_hero_magic_weapon_slot slot)
    {
        ShowOrHideEmpty(true);
        EquipCellBackdrop.Show(DBEquipCellBackdrop, "treasure_common");
        TreasureTips.Write(StringUtil.ToLocal("ui_herodetails_treasure_" + HeroState.getWeaponTypeBySlot(slot)));
    }

    void ShowOrHideEmpty(bool isEmpty)
    {
        Equip.Setting.ShowTips = false;
        Equip.Object.IsActive = !isEmpty;
        EmptyPanel.IsActive = isEmpty;
        // Clears the text of an earlier state; InitEmpty for a treasure slot writes its own
        // afterwards, so this must come first.
        TreasureTips.Write(null);
        OnShowEquipCellUpdate();
    }

    public void ListenHint(HeroEquipmentHintBase? hintSystem)
    {
        // The cell can be given new hints repeatedly, so the old subscriptions go first; otherwise
        // a former hint would still trigger updates.
        UnfollowAll();
        _hintSystem = hintSystem;
        Follow(hintSystem, h => ref h.OnHintStateChange, OnShowEquipCellUpdate);
        Follow(hintSystem?.WearHint, h => ref h.OnHintStateChange, OnShowEquipCellUpdate);
        OnShowEquipCellUpdate();
    }

    void OnShowEquipCellUpdate()
    {
        // An empty slot shows the wear icon if something can be worn, else the get icon if it can
        // be tapped. A filled slot shows the educate icon, unless the wear hint is on.
        bool isEmpty = EmptyPanel.IsActive, canWear = _hintSystem is { WearHint.IsHint: true };
        WearHintIcon.IsActive = isEmpty && canWear;
        GetHintIcon.IsActive = isEmpty && !canWear && Click is not null;
        EducateHintIcon.IsActive = !isEmpty && !canWear && _hintSystem is { IsHint: true };
    }

    public void Shine()
    {
        if (!EmptyPanel.IsActive) ShineAnim.Play("saoguang-a");
    }

    public void OnClick() => Click?.Invoke();
}
