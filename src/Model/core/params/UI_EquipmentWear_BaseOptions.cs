namespace Banners;

/// <summary>Options of the equipment and treasure pickers.</summary>
public abstract class UI_EquipmentWear_BaseOptions(SeMode mode) : OpenData
{
    public readonly SeMode Mode = mode;
    public HeroState? Hero;
    public SeResultCallback? SelectedCallback;

    /// <summary>Mark the pieces that are worn.</summary>
    public bool ShowEquiped;

    /// <summary>Offer a way to get pieces when there are none.</summary>
    public bool ShowEmptyTrace;
    public IComItemInfo[] SelectedStates = [];

    /// <summary>-1 for no limit.</summary>
    public int MaxSelectNum = -1;

    public void SetSelectedTreasures(IComItemInfo[] states) => SelectedStates = states; // Nothing calls it.
}

public sealed class UI_HeroEquipWear_Options(SeMode mode) : UI_EquipmentWear_BaseOptions(mode)
{
    public E_g_hero_equip_type EquipType;
}

public sealed class UI_HeroTreasureWear_Options(SeMode mode) : UI_EquipmentWear_BaseOptions(mode)
{
    public E_g_hero_magic_weapon_slot TreasureSlot;
    public Predicate<HeroMagicWeaponState>? Filter;
}
