namespace Banners;

/// <summary>Hero counts for achievements and tasks.</summary>
public sealed partial class PlayerState
{
    const int EquipPlaces = 4, TreasurePlaces = 2, FullLineUp = 9;

    /// <summary>The number of heroes with equipment of this rarity in every slot.</summary>
    public uint GetHeroCntOfHeroEquip(byte heroEquipRarity) =>
        CountHeroes(h => h.equipIdL, EquipPlaces, id => mgr_.g_hero_equip_k.RowOrEmpty(id).rarity == heroEquipRarity);

    public uint GetHeroCntOfHeroMagicWeapon(byte heroMagicWeaponRarity) =>
        CountHeroes(h => h.magicWeaponIdL, TreasurePlaces, id => mgr_.g_hero_magic_weapon_k.RowOrEmpty(id).rarity == heroMagicWeaponRarity);

    uint CountHeroes(Func<HeroState, List<ushort>> worn, int places, Predicate<ushort> fits) =>
        (uint)heroStates.L.Count(h => worn(h.Value) is var ids && ids.Count == places && ids.TrueForAll(fits));

    /// <summary>The level that every hero of a full offensive line-up has reached. Nothing calls it.</summary>
    public uint GetBAMasteryLevelOfType(E_g_hero_mastery_type type) =>
        HerosOf(BAOffensive).ToList() is { Count: FullLineUp } heroes ? heroes.Min(h => h.GetMasteryLevel(type)) : 0;
}
