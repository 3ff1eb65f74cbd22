/*
 * Keeps the slots of worn equipment and treasures in step with the server record. setState calls
 * PutOn, which releases the old pieces, creates empty slots and links the pieces from the player
 * model, and then updateEquipSuits, which counts set pieces from those slots. That order matters,
 * because the sets are read from the filled slots. For a hero without a player model PutOn leaves
 * the slots empty, and some constructors fill them afterwards.
 */
namespace Banners;

/// <summary>The hero's worn equipment. Hero and piece reference each other; the player model owns both.</summary>
public sealed partial class HeroState
{
    /// <summary>
    /// cnt is how many worn pieces belong to the set; in conformSuitsL it is at least 1.
    /// </summary>
    public sealed record ConformEquipSuits(g_hero_equip_suits suits, byte cnt);

    /// <summary>One slot per equipment type; null when empty.</summary>
    public OrderedDictionary<E_g_hero_equip_type, HeroEquipState?> equipStates { get; } = [];

    public OrderedDictionary<E_g_hero_magic_weapon_slot, HeroMagicWeaponState?> weaponStates { get; } = [];

    /// <summary>The equipment sets of which he wears a piece. Heroes of other players have none.</summary>
    public List<ConformEquipSuits> conformSuitsL { get; } = [];

    /// <summary>
    /// Each access builds a new list, so changing the result does not change the slots.
    /// </summary>
    public List<HeroEquipState> equipStateL => [.. equipStates.Values.OfType<HeroEquipState>()];
    public List<ushort> equipIdL => [.. equipStateL.Select(e => e.id)];
    /// <summary>
    /// Empty without a player model, even if the slots hold treasures; magicWeaponIdL does list
    /// those.
    /// </summary>
    public List<HeroMagicWeaponState> magicWeaponStateL => ps_ is null ? [] : [.. Treasures];
    public List<ushort> magicWeaponIdL => [.. Treasures.Select(w => w.id)];

    IEnumerable<HeroMagicWeaponState> Treasures => weaponStates.Values.OfType<HeroMagicWeaponState>();

    /// <summary>
    /// Relies on PutOn having added a null entry for each slot; a slot without an entry would not
    /// count as empty.
    /// </summary>
    public bool HasAllEquip => !equipStates.Values.Contains(null);
    public bool HasAllTreasure => !weaponStates.Values.Contains(null);

    /// <summary>Releases the worn pieces, except those that another hero has equipped meanwhile.</summary>
    public void ClearEquipWeapon()
    {
        // When a piece moves from hero A to hero B and B is updated first, it already carries B's
        // guid. Without the comparison, A's update would then mark it as unworn.
        foreach (var equip in equipStateL)
            if (equip.heroGuid == hero_guid) equip.updateHeroGuid(0);
        foreach (var treasure in Treasures)
            if (treasure.heroGuid == hero_guid) treasure.updateHeroGuid(0);
    }

    /// <summary>Pieces missing from the player model leave their slots empty.</summary>
    void PutOn()
    {
        // Must come before the slots are cleared, since it finds the old pieces through them.
        ClearEquipWeapon();
        equipStates.Clear();
        foreach (byte type in GameMgr.inst.g_hero_equip_type_k.Keys) equipStates.Add((E_g_hero_equip_type)type, null);
        weaponStates.Clear();
        foreach (var slot in Enum.GetValues<E_g_hero_magic_weapon_slot>()) weaponStates.Add(slot, null);
        // The empty slots exist by now, so constructors can fill them for heroes without a player
        // model.
        if (ps_ is null) return;

        // An id of 0 is an empty entry. The slot follows from the type in the equipment table,
        // whereas a treasure's record names its slot itself.
        foreach (var worn in cs_hero_.equip_l)
            if (worn.id != 0 && GameMgr.inst.g_hero_equip_k.TryGetValue(worn.id, out var row) && ps_.heroEquipStates.TryGetValue(worn.guid, out var equip))
            {
                equipStates[(E_g_hero_equip_type)row.type] = equip;
                equip.updateHeroGuid(hero_guid);
            }
        foreach (var worn in cs_hero_.weapon_l)
            if (worn.id != 0 && ps_.heroMagicWeaponStates.TryGetValue(worn.guid, out var treasure))
            {
                // The inner assignment also stores the slot on the treasure, then serves as the
                // key.
                weaponStates[treasure.Slot = (E_g_hero_magic_weapon_slot)worn.slot] = treasure;
                treasure.updateHeroGuid(hero_guid);
            }
    }

    void updateEquipSuits()
    {
        conformSuitsL.Clear();
        if (equipStateL.Count == 0) return;
        foreach (var row in GameMgr.inst.g_hero_equip_suits_k.Values)
            if (suitsConformN(row) is not 0 and var n) conformSuitsL.Add(new(row, n));
    }

    /// <summary>
    /// Returns 0 without a player model, which keeps conformSuitsL empty for such heroes. With two
    /// of a set's pieces worn among four, the result is 2.
    /// </summary>
    byte suitsConformN(g_hero_equip_suits row) => ps_ is null ? (byte)0 : (byte)equipIdL.Count(id => HeroEquipState.Members(row).Contains(id));

    /// <summary>Nothing calls it.</summary>
    public ConformEquipSuits? findConformSuits(ushort equipId) => conformSuitsL.Find(s => HeroEquipState.Members(s.suits).Contains(equipId));

    public byte GetSuitActiveNum(HeroEquipState.SuitInfo infos)
    {
        // Fetched once, because equipIdL builds a new list on each access. Unlike suitsConformN,
        // this count needs no player model.
        var worn = equipIdL;
        return (byte)infos.Equips.Count(worn.Contains);
    }
}
