/*
 * Trains heroes and handles their equipment, treasures, professions and line-up at random. Each
 * method fixes its choices first, asks the client's check about exactly those, then sends them, so
 * that check and request speak of the same thing. Requests that grant something go through
 * RequestRewards with a preview worked out before sending. Hero, WornEquip and WornTreasure pick
 * anew at each read, so their result must be kept in a local. Choices are often unfit on purpose,
 * since a refusal that the check predicts is a valid outcome too.
 */
namespace Banners.Tools;

sealed partial class PlayerAction
{
    /// <summary>
    /// A repeated name raises its odds: WearEquip fills 3 of the 31 entries, so it comes up three
    /// times as often as Feed once this list is chosen.
    /// </summary>
    Action[] Training =>
    [
        Feed, BreakThrough, () => Request("protect", true, Hero.setProtect), RollDestiny, LockDestiny, ReplaceSkill, RaiseSkill,
        WearEquip, WearEquip, WearEquip, WearTreasure, WearTreasure, WearAll, WearAll, TakeAllOff, LevelAll,
        LevelEquip, Inlay, InlayAll, Cultivate, Cultivate, KeepCultivation, UndoCultivation, FeedTreasure, UpgradeTreasure, Promote, Promote,
        BreakHeroes, BreakEquip, BreakTreasure, ChangeLineUp,
    ];

    void Feed()
    {
        var hero = Hero;
        // About one hero in nine gets in whether fit or not, even the one being fed, so that
        // refusals are tried too. Between 0 and 4 of them are taken.
        var materials = PickSome(Player.heroStates.Values.Where(h => h.CanByTrain && h != hero || random.Next(9) == 0).Select(h => h.hero_guid), 4);
        Request("feed", hero.canUseExpItem(materials) is HeroState.E_CanAddExp.OK, cb => hero.addExp(materials, cb));
    }

    void BreakThrough()
    {
        var hero = Hero;
        // Materials are offered only if the stage asks for experience; a missing stat also leads
        // to the empty list.
        var materials = hero.stageConditionStat is { need_exp: > 0 }
            ? PickSome(Player.heroStates.Values.Where(h => h.CanDelete && h != hero).Select(h => h.hero_guid), 6)
            : [];
        // If cards are needed, an empty choice must be refused even where canStageUpgrade says OK.
        bool isAllowed = hero.canStageUpgrade(materials) is HeroState.E_CanUpgradeStage.OK && !(hero.UpgradeNeedCards && materials.Count == 0);
        Request("break through", isAllowed, cb => hero.upgradeStage(cb, materials));
    }

    void RollDestiny()
    {
        var hero = Hero;
        var named = PickSome(GameMgr.inst.g_battle_prop_k.Values.Where(p => p.is_destiny != 0).Select(p => p.id), 1);
        var places = PickSome(Enumerable.Range(0, hero.levelStat!.destiny_count).Select(i => (byte)i)
            .Except(hero.destinyList.Where(d => d.is_lock).Select(d => d.position)), 0);
        // Find returns the first unlocked destiny, or null if all are locked; only a named
        // property makes its position worth sending.
        if (named.Count > 0 && hero.destinyList.Find(d => !d.is_lock) is { } open) places.Add(open.position);
        // Names and places must pair up. If one property is named but all destinies are locked,
        // places is empty and the name is dropped too; named[0] is read only when a name exists.
        if (named.Count != places.Count) named = [.. places.Select(_ => named[0])];
        // At least one position has to be unlocked, or there is nothing to roll: 3 locked of 3 is
        // refused, 2 of 3 is not.
        bool isPositional = hero.destinyList.Count(d => d.is_lock) < hero.levelStat.destiny_count;
        Request("roll destinies", isPositional && hero.CanComprehend(named, true) is HeroState.E_CanComprehend.OK, cb => hero.Comprehend(cb, named, places));
    }

    void LockDestiny()
    {
        if (PickOne(Player.heroStates.Values.Where(h => h.destinyList.Count > 0)) is not { } hero) return;
        // Success is expected for either value of the flag, whatever the present state of the
        // destiny.
        Request("lock a destiny", true, cb => hero.LockDestiny(cb, PickOne(hero.destinyList)!.prop, random.Next(2) == 0));
    }

    void ReplaceSkill()
    {
        var hero = Hero;
        // Any hero may be the source, even the one that learns; the check is given the same slots
        // and source and decides.
        var source = PickOne(Player.heroStates.Values)!;
        var type = PickOne(Enum.GetValues<E_g_hero_skill_consume_type>());
        byte slot = (byte)random.Next(1, 4);
        byte useSlot = (byte)random.Next(1, 3);
        Request("replace a skill", hero.canReplacePassivelySkill(slot, source.hero_guid, useSlot, type, true) is HeroState.E_CanReplacePassivelySkill.OK,
            cb => hero.passivelySkillReplace(slot, source.hero_guid, useSlot, type, result => cb(result is not null)));
    }

    void RaiseSkill()
    {
        var hero = Hero;
        // Cannot come up empty, because the hero itself has the same hero_id.
        var source = PickOne(Player.heroStates.Values.Where(h => h.hero_id == hero.hero_id))!;
        Request("raise a skill", null,
            cb => hero.passivelySkillLevelup(1, source.hero_guid, PickOne(Enum.GetValues<E_g_hero_skill_consume_type>()), result => cb(result is not null)));
    }

    void WearEquip()
    {
        ulong guid = PickOne(Player.heroEquipStates.Keys);
        // Zero is what PickOne gives when the player owns no equipment.
        if (guid == 0) return;
        var hero = Hero;
        Request("wear equipment", hero.canWearHeroEquip(guid) is HeroState.E_CanWearHeroEquip.OK, cb => hero.wearHeroEquip(guid, cb));
    }

    void WearTreasure()
    {
        ulong guid = PickOne(Player.heroMagicWeaponStates.Keys);
        if (guid == 0) return;
        var hero = Hero;
        var slot = PickOne(Enum.GetValues<E_g_hero_magic_weapon_slot>());
        Request("wear a treasure", hero.canWearHeroMagicWeapon(guid, slot) is HeroState.E_CanWearHeroMagicWeapon.OK,
            cb => hero.wearHeroMagicWeapon(guid, slot, cb));
    }

    void WearAll()
    {
        var hero = Hero;
        Request("wear all", hero.canGhostWear() is HeroState.E_CanGhostWear.OK, hero.ghostWear);
    }

    void TakeAllOff()
    {
        var hero = Hero;
        Request("take all off", hero.canghostDownWear(), hero.ghostDownWear);
    }

    void LevelAll()
    {
        // Prefers a hero who wears something, as there is little to level otherwise; failing that,
        // the check judges an arbitrary one.
        var hero = PickOne(Player.heroStates.Values.Where(h => h.equipStateL.Count > 0)) ?? Hero;
        Request("level all equipment", hero.canGhostLevelup(0) is HeroState.E_CanGhostLevelup.OK, cb => hero.ghostLevelup(cb, 0));
    }

    /// <summary>
    /// Worn pieces come first, others only if none is worn; null means that the player has no
    /// equipment at all.
    /// </summary>
    HeroEquipState? WornEquip => PickOne(Player.heroEquipStates.Values.Where(e => e.isOnHero)) ?? PickOne(Player.heroEquipStates.Values);

    void LevelEquip()
    {
        if (WornEquip is not { } equip) return;
        Request("level equipment", equip.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK, cb => equip.levelup(reply => cb(reply is not null)));
    }

    void Inlay()
    {
        if (WornEquip is not { } equip) return;
        var gem = PickOne(HeroEquipState.InlayItems)!;
        uint count = (uint)random.Next(1, 5);
        Request("inlay", equip.canInaly(gem) is HeroEquipState.E_CanInlay.OK && Player.isEnoughItem(gem.ItemId, count), cb =>
        {
            // When the gems do not suffice, nothing is sent, but the callback must still run or
            // the action would never be over. With 2 gems and a count of 3, false was expected and
            // false is reported.
            if (Player.isEnoughItem(gem.ItemId, count)) equip.inlay(gem, count, cb);
            else cb(false);
        });
    }

    void InlayAll()
    {
        if (WornEquip is not { } equip) return;
        Request("inlay all", equip.canGhostInaly() is HeroEquipState.E_CanInlay.OK, cb => equip.ghostInlay((ulong)random.Next(1, 3), cb));
    }

    void Cultivate()
    {
        if (WornEquip is not { } equip) return;
        byte count = PickOne(GameMgr.inst.g_hero_equip_cultivate_times_k.Keys);
        byte type = PickOne(GameMgr.inst.g_hero_equip_cultivate_consume_type_k.Keys);
        bool isOpen = Player.FuncIsOpen(GameMgr.inst.g_hero_equip_cultivate_times_k[count].unlock_function);
        // Only success is ever predicted. If the function is closed or the check objects, null
        // lets the server decide either way.
        bool? isAllowed = isOpen && equip.CanCultivate(count, type) is HeroEquipState.HeroCanCultivate.None ? true : null;
        // Both forms share the expectation; the second also names 0 to 4 properties.
        if (random.Next(2) == 0) Request("cultivate", isAllowed, cb => equip.Cultivate(count, type, cb));
        else Request("cultivate by choice", isAllowed, cb => equip.Cultivate(count, type, PickSome(HeroEquipState.CultivateProps.Select(p => (byte)p), 4), cb));
    }

    void KeepCultivation()
    {
        if (PickOne(Player.heroEquipStates.Values.Where(e => e.IsUnsave)) is not { } equip) return;
        // Added up before sending, because afterwards the saved stats themselves are what gets
        // tested: 5 saved and 3 unsaved must become 8.
        var sum = PropertyDict.Sum(equip.propertyCultivate, equip.propertyCultivateUnsave);
        Request("keep a cultivation", true, cb => equip.SaveCultivateResult(ok =>
        {
            if (!equip.propertyCultivate.SequenceEqual(sum)) Failure = "the saved stats differ from the preview";
            cb(ok);
        }));
    }

    void UndoCultivation()
    {
        if (PickOne(Player.heroEquipStates.Values.Where(e => e.HasCultivate)) is not { } equip) return;
        var preview = new cs_rewards();
        // Starts empty and is filled with the costs of the cultivation, which the server is
        // expected to give back.
        equip.AddCultivationCosts(preview);
        bool canPay = Player.isEnoughResource((E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_type),
            (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_value));
        // RequestRewards reads null as a refusal, so rewards are passed on only if the answer was
        // ok.
        RequestRewards("undo a cultivation", canPay, preview, cb => equip.CultivateRebirth((rewards, ok) => cb(ok ? rewards : null)));
    }

    HeroMagicWeaponState? WornTreasure => PickOne(Player.heroMagicWeaponStates.Values.Where(w => w.isOnHero)) ?? PickOne(Player.heroMagicWeaponStates.Values);

    void FeedTreasure()
    {
        if (WornTreasure is not { } treasure) return;
        var materials = PickSome(Player.heroMagicWeaponStates.Values.Where(w => !w.isOnHero).Select(w => w.guid), 3);
        // A passed check promises nothing here, so either answer will do; a failed one must mean
        // refusal.
        Request("feed a treasure", treasure.canLevelup(materials) is HeroMagicWeaponState.E_CanLevelup.OK ? null : false,
            cb => treasure.levelup(materials, cb));
    }

    void UpgradeTreasure()
    {
        // A treasure without an upgradeStat is skipped, as the stat tells how many equal ones are
        // needed.
        if (PickOne(Player.heroMagicWeaponStates.Values) is not { upgradeStat: { } need } treasure) return;
        List<ulong> materials =
        [
            .. Player.heroMagicWeaponStates.Values.Where(w => w != treasure && w.id == treasure.id && !w.isOnHero)
                .Select(w => w.guid).Take((int)need.need_same_cnt),
        ];
        Request("upgrade a treasure", treasure.canUpgrade(materials) is HeroMagicWeaponState.E_CanUpgrade.OK, cb => treasure.upgrade(materials, cb));
    }

    void Promote()
    {
        var profession = Player.professionStates.Values.First();
        // Places run from 1 to 4, which leaves 0 to mean that none can be filled. If 2 and 4 can,
        // one of them is; promotion is tried only when no place is left to fill.
        byte place = PickOne(Enumerable.Range(1, 4).Select(p => (byte)p)
            .Where(p => profession.canPromotionReplenish(p) is ProfessionState.E_CanPromotionReplenish.OK));
        if (place == 0) Request("promote a profession", profession.canPromotion() is ProfessionState.E_CanPromotion.OK, profession.promotion);
        else Request("fit out a profession", true, cb => profession.promotionReplenish(place, cb));
    }

    void BreakHeroes()
    {
        var heroes = PickSome(Player.heroStates.Values, 2);
        bool isRetained = random.Next(3) == 0;
        List<ulong> guids = [.. heroes.Select(h => h.hero_guid)];
        // The preview is taken while the heroes still exist. The choice may be empty, which is
        // left to canDisintegrate.
        RequestRewards("break heroes down", Player.canDisintegrate(guids, isRetained) is PlayerState.E_CanDisintegrate.OK,
            Player.DisintegrateRewards(heroes, isRetained), cb => Player.disintegrate(guids, cb, isRetained));
    }

    void BreakEquip()
    {
        var pieces = PickSome(Player.heroEquipStates.Values, 2);
        if (pieces.Count == 0) return;
        List<ulong> guids = [.. pieces.Select(e => e.guid)];
        // The server answers for all pieces together, so their single previews are combined into
        // one.
        RequestRewards("break equipment down", Player.CanDisintegrateHeroEquip(guids) is PlayerState.E_CanDisintegrateHeroEquip.OK,
            RwdUtil.CombineCSRewards([.. pieces.Select(e => e.DisintegrateCSRewards())]), cb => Player.HeroEquipDisintegrate(guids, cb));
    }

    void BreakTreasure()
    {
        if (PickOne(Player.heroMagicWeaponStates.Values) is not { } treasure) return;
        RequestRewards("break a treasure down", !treasure.isOnHero, treasure.DisintegrateCSRewards(), cb => Player.disintegrateWeawpons([treasure.guid], cb));
    }

    void ChangeLineUp()
    {
        var places = new ulong[15];
        // Zero marks an empty place. Two heroes may draw the same one, and then the later replaces
        // the earlier: 5 heroes can fill fewer than 5 places, but no hero stands twice.
        foreach (var hero in PickSome(Player.heroStates.Values.Where(h => h.isNormal), 5)) places[random.Next(15)] = hero.hero_guid;
        var lineUp = new cs_ba { type = PickOne(Enum.GetValues<cs_ba_type>()), heros = [.. places] };
        Request("change the line-up", Player.ValidBA(lineUp), cb => Player.SaveBA(error => cb(error is cs_error.ok), lineUp));
    }
}
