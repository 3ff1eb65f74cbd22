/*
 * Puts equipment and treasures on heroes and takes them off. What a hero wears is a list of small
 * entries with guid and id in his own record, while the pieces themselves stay in the player's
 * lists. The single-piece handlers first clear the piece from all heroes and then call a PutOn
 * overload, which frees the place on the target hero. WearAll calls the same overloads but picks
 * only pieces that no hero wears, and TakeAllOff empties both lists.
 */
namespace Banners.Server;

/// <summary>Equipping heroes. A piece worn by another hero is unequipped from that hero.</summary>
static class HeroEquipment
{
    [HandlesRequest(cs_request_type.hero_equip_wear)]
    static void Equip(Player player, cs_hero_equip_wear order)
    {
        var hero = player.Hero(order.hero_guid);
        Refusal.Unless(hero.canWearHeroEquip(order.equip_guid) is HeroState.E_CanWearHeroEquip.OK);
        // Has to be read before TakeOff, which erases the answer. Asking for a piece the hero
        // already wears thus only takes it off.
        bool isWorn = hero.GetRawData().equip_l.Exists(e => e.guid == order.equip_guid);
        var piece = player.State.hero_equip_l.Find(e => e.guid == order.equip_guid)!;
        TakeOff(player, piece);
        if (!isWorn) PutOn(player, hero.GetRawData(), piece);
    }

    static void TakeOff(Player player, cs_hero_equip piece)
    {
        foreach (var hero in player.State.heros) hero.equip_l.RemoveAll(e => e.guid == piece.guid);
    }

    /// <summary>
    /// Clears the place on this hero only, so the caller must make sure that no other hero still
    /// wears the piece.
    /// </summary>
    static void PutOn(Player player, cs_hero hero, cs_hero_equip piece)
    {
        var rows = player.Server.Tables.g_hero_equip_k;
        // Entries with id 0 are dropped without a table lookup, as the first condition
        // short-circuits. The type comparison keeps one piece per type.
        hero.equip_l.RemoveAll(e => e.id == 0 || rows[e.id].type == rows[piece.id].type);
        hero.equip_l.Add(new() { guid = piece.guid, id = piece.id });
    }

    [HandlesRequest(cs_request_type.hero_magic_weapon_wear)]
    static void Treasure(Player player, cs_hero_magic_weapon_wear order)
    {
        var hero = player.Hero(order.hero_guid);
        var slot = (E_g_hero_magic_weapon_slot)order.slot;
        // The slot comes from the request as a plain number, so it must be a defined enum value
        // before the hero's own check sees it.
        Refusal.Unless(Enum.IsDefined(slot) && hero.canWearHeroMagicWeapon(order.weapon_guid, slot) is HeroState.E_CanWearHeroMagicWeapon.OK);
        bool isWorn = hero.GetRawData().weapon_l.Exists(w => w.guid == order.weapon_guid);
        foreach (var other in player.State.heros) other.weapon_l.RemoveAll(w => w.guid == order.weapon_guid);
        if (!isWorn) PutOn(hero.GetRawData(), player.State.hero_magic_weapon_l.Find(w => w.guid == order.weapon_guid)!, slot);
    }

    static void PutOn(cs_hero hero, cs_hero_magic_weapon treasure, E_g_hero_magic_weapon_slot slot)
    {
        hero.weapon_l.RemoveAll(w => w.slot == (byte)slot);
        hero.weapon_l.Add(new() { slot = (byte)slot, guid = treasure.guid, id = treasure.id });
    }

    /// <summary>Auto-equip: fills the empty slots with the best unused pieces.</summary>
    [HandlesRequest(cs_request_type.hero_equip_ghost_wear)]
    static void WearAll(Player player, cs_ulong guid)
    {
        var model = player.Model();
        var hero = model.heroStates.GetValueOrDefault(guid.ul);
        Refusal.Unless(hero?.canGhostWear() is HeroState.E_CanGhostWear.OK);
        // Worn places are left alone. Rarity decides before level: a piece of rarity 4 at level 1
        // beats one of rarity 3 at level 50. A type without a candidate stays empty.
        foreach (var (type, worn) in hero.equipStates)
            if (worn is null
                && model.heroEquipStates.Values.Where(e => !e.isOnHero && e.type == type && hero.canWearHeroEquip(e.guid) is HeroState.E_CanWearHeroEquip.OK)
                .OrderByDescending(e => e.heroEquipStat.rarity).ThenByDescending(e => e.level).FirstOrDefault() is { } equip)
                PutOn(player, hero.GetRawData(), equip.GetRawData());
        foreach (var (slot, worn) in hero.weaponStates)
            if (worn is null && model.heroMagicWeaponStates.Values.Where(w => !w.isOnHero && hero.CanEquipThisTreasure(w, slot))
                .OrderByDescending(w => w.stat.rarity).ThenByDescending(w => w.level).FirstOrDefault() is { } treasure)
                PutOn(hero.GetRawData(), treasure.GetRawData(), slot);
    }

    [HandlesRequest(cs_request_type.hero_down_ghost_wear)]
    static void TakeAllOff(Player player, cs_ulong guid)
    {
        var hero = player.Hero(guid.ul);
        Refusal.Unless(hero.canghostDownWear());
        // Only the hero's references go; the pieces stay in the player's lists and can be worn
        // again.
        hero.GetRawData().equip_l.Clear();
        hero.GetRawData().weapon_l.Clear();
    }
}
