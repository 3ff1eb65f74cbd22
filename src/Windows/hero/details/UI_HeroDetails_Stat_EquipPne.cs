/*
 * Fills the slots of one hero and sends taps and one-click orders to the right window or request.
 * OnUpdate redraws the cells from equipStates and weaponStates and decides whether they can be
 * tapped; OnListenPrompt gives the same cells their hints. The one-click handlers check on the
 * hero whether the order is possible, then pass it through OneClick, which either explains the
 * refusal or sends the request. For heroes who aren't owned, the buttons are hidden and the cells
 * get no click action.
 */
namespace Banners;

/// <summary>The hero's four equipment slots and two treasure slots, with the one-click buttons.</summary>
public sealed class UI_HeroDetails_Stat_EquipPne : UI_HeroDetails_Base
{
    /// <summary>In the order of their enumerations.</summary>
    public List<UI_HeroEquipCell> EquipCells = [], TreasureCells = [];

    /// <summary>Only for the player's own heroes.</summary>
    public SceneObject Buttons = null!;

    public UI_ComRes EnhancePrice = null!;

    /// <summary>
    /// Zip pairs by position and stops at the shorter side, so the cells must be listed in the
    /// enumeration's order; a slot without a cell isn't drawn.
    /// </summary>
    IEnumerable<(E_g_hero_equip_type, UI_HeroEquipCell)> Equips => Enum.GetValues<E_g_hero_equip_type>().Zip(EquipCells);
    IEnumerable<(E_g_hero_magic_weapon_slot, UI_HeroEquipCell)> Treasures => Enum.GetValues<E_g_hero_magic_weapon_slot>().Zip(TreasureCells);

    protected override void FirstAppear()
    {
        base.FirstAppear();
        foreach (var (type, cell) in Equips) cell.Object.Name = UIForceGuide.getName_HeroInfo_heroEquipment(type);
    }

    protected override void Appear()
    {
        base.Appear();
        // Coins can change without a redraw of the slots, so the price has its own subscription
        // besides the call in OnUpdate.
        Follow(HeroUi.Player, p => ref p.eventPlayerCoinUpdate, ShowPrice);
    }

    void ShowPrice()
    {
        if (heroState.haveOwned) EnhancePrice.ShowEnhancePrice(heroState, 0);
    }

    protected override void OnListenPrompt()
    {
        // Without a heroHint, hints is null and the cells are given null, which makes them drop
        // their former hints.
        var hints = heroHint?.StatTabHint.EquipmentHint;
        foreach (var (type, cell) in Equips) cell.ListenHint(hints?.Equips[type]);
        foreach (var (slot, cell) in Treasures) cell.ListenHint(hints?.Treasures[slot]);
    }

    protected override void OnUpdate()
    {
        bool isOwned = Buttons.IsActive = heroState.haveOwned;
        foreach (var (type, cell) in Equips)
        {
            // Set before the cell is filled, because filling it refreshes its icons and the
            // get-hint icon depends on Click.
            cell.Click = isOwned ? () => OnClickEquip(type) : null;
            if (heroState.equipStates.GetValueOrDefault(type) is { } worn) cell.Initialize(worn);
            else cell.InitEmpty(type, heroState.atkType);
        }
        foreach (var (slot, cell) in Treasures)
        {
            cell.Click = isOwned ? () => OnClickTreasure(slot) : null;
            if (heroState.weaponStates.GetValueOrDefault(slot) is { } worn) cell.Initialize(worn);
            else cell.InitEmpty(slot);
        }
        ShowPrice();
    }

    void OnClickEquip(E_g_hero_equip_type type)
    {
        // An empty slot leads to the picker, a filled one to the training window.
        if (heroState.equipStates[type] is null) WearEquipmentUtil.OpenWearEquip(heroState, type);
        else UIWindowMgr.open("UI_HeroEquipEducate", new UI_HeroEquipEducate_Data(heroState, type, E_g_function.hero_equip_intensify));
    }

    void OnClickTreasure(E_g_hero_magic_weapon_slot slot)
    {
        if (heroState.weaponStates[slot] is null) WearEquipmentUtil.OpenWearTreasure(heroState, slot);
        else UIWindowMgr.open("UI_HeroTreasureEducate", new UI_HeroTreasureEducate_Data(heroState, slot, E_g_function.hero_treasure_promote));
    }

    public void OnButtonOpenEquipMastery()
    {
        // One complete set, of equipment or of treasures, is enough to go on.
        if (!heroState.HasAllEquip && !heroState.HasAllTreasure)
        {
            UIDlgMgr.showMessage("ui_failTips_NoMasteryAll");
            return;
        }
        // An active mastery decides the first tab. Without one, a full set of equipment gives
        // equip_levelup; if just the treasures are complete, it is magic_weapon_levelup.
        var type = UI_HeroEquipMastery.AnyoneMasteryActive(heroState)
            ?? (heroState.HasAllEquip ? E_g_hero_mastery_type.equip_levelup : E_g_hero_mastery_type.magic_weapon_levelup);
        UIWindowMgr.open("UI_HeroEquipMastery", new UI_HeroEquipMastery.Data(heroState, type));
    }

    /// <summary>
    /// The refusal text is worked out in advance but shown only if the check fails; it tells a hero
    /// with no equipment from one whose pieces can't be enhanced now.
    /// </summary>
    public void OnClickGhostLevelup() =>
        OneClick(heroState.canGhostLevelup(0) is HeroState.E_CanGhostLevelup.OK,
            answer => heroState.ghostLevelup(answer, 0),
            heroState.equipStateL.Count == 0 ? "ui_heroequip_nothing_worn" : "ui_heroequip_nothing_to_enhance");

    /// <summary>It only fills empty slots, so it may change nothing.</summary>
    public void OnClickGhostWear()
    {
        // Counted before the request, as WornCount reads the live lists. Going from 2 pieces to 5
        // plays the shine; staying at 2 shows the message that no slot was filled.
        int before = WornCount();
        OneClick(heroState.canGhostWear() is HeroState.E_CanGhostWear.OK, heroState.ghostWear, "ui_heroequip_nothing_to_wear", () =>
        {
            if (WornCount() > before) Shine();
            else UIDlgMgr.showMessage("ui_heroequip_no_slot_to_fill");
        });

        int WornCount() => heroState.equipStateL.Count + heroState.magicWeaponStateL.Count;
    }

    public void OnClickGhostDownWear() => OneClick(heroState.canghostDownWear(), heroState.ghostDownWear, "ui_heroequip_nothing_worn");

    /// <summary>
    /// A null granted means that Shine is the reaction to success.
    /// </summary>
    void OneClick(bool isPossible, Action<Action<bool>> ask, string refusal, Action? granted = null)
    {
        if (!isPossible) UIDlgMgr.showMessage(refusal);
        else this.RequestAndShowPower(ask, granted ?? Shine);
    }

    /// <summary>
    /// Empty cells may be included, since the cell's own Shine ignores them.
    /// </summary>
    void Shine() => EquipCells.Concat(TreasureCells).ToList().ForEach(cell => cell.Shine());
}
