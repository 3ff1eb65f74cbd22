/*
 * Opens the selection window for equipment or treasures and carries out the requests that follow.
 * The options built here hold a callback, so a pick in the window leads to WearEquip or
 * WearTreasure, which ask the hero whether the piece may be worn before requesting anything. Those
 * two and the demount methods end in Change, which wraps the request in the waiting display, the
 * sound and the power display.
 */
namespace Banners;

/// <summary>Lets the player put equipment and treasures on a hero and take them off, and shows what that does to his power.</summary>
public static class WearEquipmentUtil
{
    public static UI_HeroEquipWear_Options GetEquipOptions(HeroState heroState, E_g_hero_equip_type type) => new(SeMode.SingleSelect)
    {
        Hero = heroState,
        EquipType = type,
        ShowEquiped = true,
        ShowEmptyTrace = true,
        SelectedCallback = new SeResultSingle<HeroEquipState>(picked => WearEquip(heroState, picked)),
    };

    public static UI_HeroTreasureWear_Options GetTreasureOptions(HeroState heroState, E_g_hero_magic_weapon_slot slot) => new(SeMode.SingleSelect)
    {
        Hero = heroState,
        TreasureSlot = slot,
        ShowEquiped = true,
        ShowEmptyTrace = true,
        SelectedCallback = new SeResultSingle<HeroMagicWeaponState>(picked => WearTreasure(heroState, slot, picked)),
    };

    public static void OpenWearEquip(HeroState heroState, E_g_hero_equip_type type) =>
        GameMgr.inst.ui.open("UI_HeroEquipWear", GetEquipOptions(heroState, type));

    public static void OpenWearTreasure(HeroState heroState, E_g_hero_magic_weapon_slot slot) =>
        GameMgr.inst.ui.open("UI_HeroEquipWear", GetTreasureOptions(heroState, slot));

    public static void WearEquip(HeroState heroState, HeroEquipState state)
    {
        // The pattern passes only when the answer is not OK, and then reason holds it; the refusal
        // is logged and no request is made.
        if (heroState.canWearHeroEquip(state.guid) is not HeroState.E_CanWearHeroEquip.OK and var reason) Log.Error(reason.ToString());
        else Change(cb => heroState.wearHeroEquip(state.guid, cb), true);
    }

    public static void WearTreasure(HeroState heroState, E_g_hero_magic_weapon_slot slot, HeroMagicWeaponState state)
    {
        if (heroState.canWearHeroMagicWeapon(state.guid, slot) is not HeroState.E_CanWearHeroMagicWeapon.OK and var reason) Log.Error(reason.ToString());
        else Change(cb => heroState.wearHeroMagicWeapon(state.guid, slot, cb), true);
    }

    /// <summary>Wearing a worn piece again takes it off.</summary>
    public static void DemountEquip(HeroState heroState, HeroEquipState equipState) => Change(cb => heroState.wearHeroEquip(equipState.guid, cb), false);

    /// <summary>
    /// Takes the slot from the treasure itself, since the caller passes none, and skips the check
    /// that WearTreasure makes.
    /// </summary>
    public static void DemountTreasure(HeroState heroState, HeroMagicWeaponState magicWeaponState) =>
        Change(cb => heroState.wearHeroMagicWeapon(magicWeaponState.guid, magicWeaponState.Slot, cb), false);

    static void Change(Action<Action<bool>> request, bool hasSound)
    {
        var ui = GameMgr.inst.ui;
        // Has to come before the request, so that Show has the earlier power to work from after
        // the change.
        PowerCacher.Cache();
        ui.showWaiting(true, 1);
        request(ok =>
        {
            // Stands before the test of ok, so that a failed request also takes the waiting
            // display down.
            ui.hideWaiting();
            if (!ok) return;
            if (hasSound) ui.playSound(UISoundPlayType.OneShotSound, "ui_Com_equip");
            PowerCacher.Show();
        });
    }
}
