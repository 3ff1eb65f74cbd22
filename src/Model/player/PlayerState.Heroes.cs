/*
 * Keeps the collections of heroes, equipment, treasures and professions in step with server
 * pushes, keyed by guid or profession. A push for a known guid updates the existing object in
 * place, so references to it stay valid; an unknown guid creates one and raises the add event.
 * Heroes are removed through updateHero, equipment and treasures through their own delete methods.
 * The collections change before the events fire, so handlers see the new state.
 */
namespace Banners;

/// <summary>The player's heroes and what they wear, as the server's pushes add, change and remove them.</summary>
public sealed partial class PlayerState
{
    public Action<HeroState> eventNewHero = delegate { };
    public Action<HeroState> eventDeleteHero = delegate { };
    public Action<HeroEquipState> eventAddHeroEquip = delegate { };
    public Action<HeroEquipState> eventDeleteHeroEquip = delegate { };
    public Action<HeroMagicWeaponState> eventAddMagicWeapon = delegate { };
    public Action<HeroMagicWeaponState> eventDeleteMagicWeapon = delegate { };
    public Action eventSevenDayHeroUpdate = delegate { };
    public Action eventSevenDayHeroEquipUpdate = delegate { };
    public Action eventSevenDayHeroMagicWeaponUpdate = delegate { };
    public Action eventSevenDayHeroCultivateUpdate = delegate { };
    public Action eventSevenDayProfessionUpdate = delegate { };

    public CollectionLAK<ulong, HeroState> heroStates { get; } = new();
    public OrderedDictionary<ulong, HeroEquipState> heroEquipStates { get; } = [];
    public OrderedDictionary<ulong, HeroMagicWeaponState> heroMagicWeaponStates { get; } = [];
    public OrderedDictionary<E_g_profession, ProfessionState> professionStates { get; } = [];

    /// <summary>Every hero id that the player has ever owned, in order of acquisition.</summary>
    public List<ushort> HeroGatherRecords { get; } = [];

    public void UpdateAllHeroPropertyPower()
    {
        // The player-wide buffs sit in buffsOfAll_ only while the loop runs. The finally clears
        // them even if a hero throws, so no outdated list is left behind. Don't nest calls: the
        // inner one would clear the list while the outer still loops.
        buffsOfAll_ = PlayerGlobalBuffIdL;
        try
        {
            foreach (var hero in heroStates.L) hero.Value.UpdateHeroPropertyPower();
        }
        finally
        {
            buffsOfAll_ = null;
        }
    }

    /// <summary>A record with id 0 removes the hero.</summary>
    public void updateHero(cs_hero s)
    {
        // Four cases: known with an id updates, known with id 0 removes, unknown with an id adds,
        // and unknown with id 0 is ignored.
        var hero = heroStates.GetValueOrDefault(s.guid);
        if (hero is not null && s.id != 0) hero.update(s);
        else if (hero is not null) RemoveHero(hero);
        else if (s.id != 0) AddHero(s);
    }

    void RemoveHero(HeroState hero)
    {
        // Runs while the hero is still in heroStates; the delete event comes only after the
        // removal.
        hero.ClearEquipWeapon();
        heroStates.Remove(hero.hero_guid);
        eventDeleteHero(hero);
    }

    void AddHero(cs_hero s)
    {
        var hero = new HeroState(this, s, false);
        // Must come before UpdateHeroGather, whose recalculation walks heroStates and would
        // otherwise miss the new hero.
        heroStates.Add(s.guid, hero);
        eventNewHero(hero);
        UpdateHeroGather(s.id);
        WarnWhenFull(remainCanGetHeroCnt, "ui_failTips_heroWillFull");
    }

    public void UpdateHeroGather(ushort id)
    {
        // A second copy of a known hero stops here, without the costly recalculation. RemoveHero
        // leaves the record in place, so getting a hero again doesn't count as new.
        if (HeroGatherRecords.Contains(id)) return;
        HeroGatherRecords.Add(id);
        UpdateAllHeroPropertyPower();
    }

    public void updateHeroEquip(cs_hero_equip equip)
    {
        if (heroEquipStates.TryGetValue(equip.guid, out var held))
        {
            held.update(equip);
            return;
        }
        var added = heroEquipStates[equip.guid] = new HeroEquipState(this, equip);
        eventAddHeroEquip(added);
        WarnWhenFull(remainCanGetHeroEquipCnt, "ui_failTips_heroEquipWillFull");
    }

    public void deleteHeroEquip(cs_ulong s)
    {
        // An unknown guid is ignored and raises no event.
        if (heroEquipStates.Remove(s.ul, out var equip)) eventDeleteHeroEquip(equip);
    }

    public void updateHeroMagicWeapon(cs_hero_magic_weapon magicWeapon)
    {
        if (heroMagicWeaponStates.TryGetValue(magicWeapon.guid, out var held))
        {
            held.update(magicWeapon);
            return;
        }
        var added = heroMagicWeaponStates[magicWeapon.guid] = new HeroMagicWeaponState(this, magicWeapon);
        eventAddMagicWeapon(added);
        WarnWhenFull(remainCanGetHeroMagicWeaponCnt, "ui_failTips_heroTreasureWillFull");
    }

    public void deleteHeroMagicWeapon(cs_ulong s)
    {
        if (heroMagicWeaponStates.Remove(s.ul, out var weapon)) eventDeleteMagicWeapon(weapon);
    }

    /// <summary>
    /// Only professions already in the dictionary are updated; a push for another is dropped.
    /// </summary>
    public void updateProfession(cs_profession s) => professionStates.GetValueOrDefault((E_g_profession)s.profession)?.update(s);

    void WarnWhenFull(int remaining, string text)
    {
        // Called after the addition, so the message appears as soon as the last free place is
        // taken, when remaining is 0.
        if (remaining <= 0) mgr_.ui.messageBox(null, text);
    }
}
