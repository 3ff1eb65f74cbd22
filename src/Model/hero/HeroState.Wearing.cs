/*
 * Pairs each equipment action with a check whose result decides whether the request goes out. The
 * actions change nothing locally: the slots in equipStates and weaponStates are filled anew by
 * PutOn when the hero gets a new record. The CanEquipThis methods only filter selection lists and
 * are stricter than the checks, as they leave out the piece already in the slot. The ghost methods
 * act on several pieces at once, and GhostLevels works out on local copies what a bulk level-up
 * buys.
 */
namespace Banners;

/// <summary>Equipping and unequipping. Requesting a piece that is already worn unequips it.</summary>
public sealed partial class HeroState
{
    public enum E_CanWearHeroEquip { OK, NotHaveHeroEquip, NotInBattleArray, NotSameAtkType }
    public enum E_CanWearHeroMagicWeapon { OK, NotHaveHeroMagicWeapon, CanNotWearSameWeapon, Error }
    /// <summary>
    /// canGhostWear answers NotInBattleArray when the player has no unused piece at all; it does
    /// not look at the line-up.
    /// </summary>
    public enum E_CanGhostWear { OK, NotInBattleArray, AllEquiped, CanNotGhostWear }
    public enum E_CanGhostLevelup { OK, CanNotGhost, NotHaveEquip }

    /// <summary>A weapon must match the hero's attack type.</summary>
    public E_CanWearHeroEquip canWearHeroEquip(ulong guid) =>
        ps_?.heroEquipStates.GetValueOrDefault(guid) is not { } equip ? E_CanWearHeroEquip.NotHaveHeroEquip
        : equip.type is E_g_hero_equip_type.weapon && equip.atkType != atkType ? E_CanWearHeroEquip.NotSameAtkType
        : E_CanWearHeroEquip.OK;

    /// <summary>
    /// A piece that this hero already wears passes the check too. It has to, because the same
    /// request takes it off.
    /// </summary>
    public void wearHeroEquip(ulong guid, Action<bool> cb) => GameMgr.inst.netRequestIf(canWearHeroEquip(guid) is E_CanWearHeroEquip.OK,
        cs_request_type.hero_equip_wear, new cs_hero_equip_wear { hero_guid = hero_guid, equip_guid = guid }, cb);

    /// <summary>
    /// Only slot2 takes a defensive treasure; any other value counts as an attack slot.
    /// </summary>
    public static E_g_hero_magic_weapon_type getWeaponTypeBySlot(E_g_hero_magic_weapon_slot slot) =>
        slot is E_g_hero_magic_weapon_slot.slot2 ? E_g_hero_magic_weapon_type.dfn : E_g_hero_magic_weapon_type.atk;

    /// <summary>Whether the list offers the treasure for this place.</summary>
    public bool CanEquipThisTreasure(HeroMagicWeaponState newTreasureState, E_g_hero_magic_weapon_slot slot) =>
        newTreasureState.type == getWeaponTypeBySlot(slot) && weaponStates.GetValueOrDefault(slot)?.guid != newTreasureState.guid;

    /// <summary>
    /// Error means that the treasure is of the wrong kind for the slot. One already in the slot
    /// gets OK, since requesting it again unequips it.
    /// </summary>
    public E_CanWearHeroMagicWeapon canWearHeroMagicWeapon(ulong guid, E_g_hero_magic_weapon_slot slot) =>
        ps_?.heroMagicWeaponStates.GetValueOrDefault(guid) is not { } treasure ? E_CanWearHeroMagicWeapon.NotHaveHeroMagicWeapon
        : treasure.type == getWeaponTypeBySlot(slot) ? E_CanWearHeroMagicWeapon.OK
        : E_CanWearHeroMagicWeapon.Error;

    public void wearHeroMagicWeapon(ulong guid, E_g_hero_magic_weapon_slot slot, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canWearHeroMagicWeapon(guid, slot) is E_CanWearHeroMagicWeapon.OK,
            cs_request_type.hero_magic_weapon_wear, new cs_hero_magic_weapon_wear { hero_guid = hero_guid, weapon_guid = guid, slot = (byte)slot }, cb);

    /// <summary>Auto-equip needs any unused piece; the server decides which ones fit.</summary>
    public E_CanGhostWear canGhostWear() =>
        ps_!.heroEquipStates.Values.Any(e => !e.isOnHero)
            || ps_.heroMagicWeaponStates.Values.Any(w => !w.isOnHero) ? E_CanGhostWear.OK : E_CanGhostWear.NotInBattleArray;

    /// <summary>
    /// The check reads the player model without a null test, so call this only for the player's own
    /// heroes.
    /// </summary>
    public void ghostWear(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canGhostWear() is E_CanGhostWear.OK, cs_request_type.hero_equip_ghost_wear, new cs_ulong { ul = hero_guid }, cb);

    /// <summary>
    /// One worn piece of either kind is enough.
    /// </summary>
    public bool canghostDownWear() => equipStateL.Count > 0 || Treasures.Any();

    public void ghostDownWear(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canghostDownWear(), cs_request_type.hero_down_ghost_wear, new cs_ulong { ul = hero_guid }, cb);

    /// <summary>One worn piece, or all of them for 0.</summary>
    public E_CanGhostLevelup canGhostLevelup(ulong equipGuid)
    {
        var candidates = equipStateL.FindAll(e => equipGuid == 0 || e.guid == equipGuid);
        // One candidate that can rise by a single level is enough for OK. CanNotGhost therefore
        // means that pieces were found but none of them can rise.
        return candidates.Count == 0 ? E_CanGhostLevelup.NotHaveEquip
            : candidates.Exists(e => e.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK) ? E_CanGhostLevelup.OK
            : E_CanGhostLevelup.CanNotGhost;
    }

    /// <summary>The levels that <see cref="ghostLevelup"/> buys, in this order: always one for the lowest piece, as long as the money lasts.</summary>
    public List<(HeroEquipState Piece, uint Price)> GhostLevels(ulong equipGuid)
    {
        List<(HeroEquipState Piece, uint Price)> bought = [];
        // The value counts the levels bought so far in this calculation, so the pieces themselves
        // stay unchanged.
        var pieces = equipStateL.Where(e => equipGuid == 0 || e.guid == equipGuid).ToDictionary(e => e, _ => 0);
        uint money = ps_!.playerMoney;
        while (pieces.Count > 0)
        {
            // The lowest piece is chosen anew each round, by its real level plus the levels
            // already bought. With 100 money, pieces at levels 3 and 5, and prices of 30, 40 and
            // 50 at levels 3, 4 and 5, the first piece rises twice and 30 money is left. Both then
            // stand at 5, cannot pay 50 and drop out, so the list has two entries.
            var (piece, gained) = pieces.MinBy(p => p.Key.level + p.Value);
            // The price stands in the row of the level that the piece leaves. Without a row it is
            // 0, and canLevelup alone decides.
            uint price = piece.levelupConditionStat((byte)(piece.level + gained))?.need_money ?? 0;
            // canLevelup gets the total rise from the real level, hence gained + 1.
            if (price > money || piece.canLevelup((byte)(gained + 1)) is not HeroEquipState.E_CanLevelUp.OK)
            {
                // Only this piece drops out, as another may still be affordable. Each round either
                // removes a piece or buys a level, which is what ends the loop.
                pieces.Remove(piece);
                continue;
            }
            pieces[piece]++;
            // The test above ensures that price is at most money, so this unsigned subtraction
            // cannot wrap around.
            money -= price;
            bought.Add((piece, price));
        }
        return bought;
    }

    /// <summary>
    /// Only the two guids are sent, not the list from GhostLevels.
    /// </summary>
    public void ghostLevelup(Action<bool> cb, ulong equipGuid) => GameMgr.inst.netRequestIf(canGhostLevelup(equipGuid) is E_CanGhostLevelup.OK,
        cs_request_type.hero_equip_ghost_levelup, new cs_hero_equip_ghost_levelup { hero_guid = hero_guid, equip_guid = equipGuid }, cb);

    /// <summary>Whether the list offers the piece for this slot.</summary>
    public bool CanEquipThis(HeroEquipState piece, E_g_hero_equip_type slot) =>
        piece.type == slot && equipStates.GetValueOrDefault(slot)?.guid != piece.guid && (slot is not E_g_hero_equip_type.weapon || piece.atkType == atkType);
}
