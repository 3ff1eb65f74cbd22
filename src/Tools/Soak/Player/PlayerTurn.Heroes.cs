/*
 * Plays the turns that develop heroes, their equipment and treasures, the profession and the
 * line-up. Training offers them as actions; each draws its subjects, gets a verdict from the model
 * and hands it to Ask or AskFor together with the call. Subjects are held in locals, so that the
 * verdict and the call concern the same ones. The verdict is true or false where the outcome is
 * foretold, and null where it is left open. Actions that break things down or undo them also pass
 * the rewards expected, computed before the call.
 */
namespace Banners.Tools;

sealed partial class PlayerTurn
{
    /// <summary>
    /// An action that is listed several times, such as WearEquip with three entries, takes up that
    /// many places in the array.
    /// </summary>
    Action[] Training =>
    [
        Feed, BreakThrough, () => Ask("protect", true, Hero.setProtect), RollDestiny, LockDestiny, ReplaceSkill, RaiseSkill,
        WearEquip, WearEquip, WearEquip, WearTreasure, WearTreasure, WearAll, WearAll, TakeAllOff, LevelAll,
        LevelEquip, Inlay, InlayAll, Cultivate, Cultivate, KeepCultivation, UndoCultivation, FeedTreasure, UpgradeTreasure, Promote, Promote,
        BreakHeroes, BreakEquip, BreakTreasure, ChangeLineUp,
    ];

    void Feed()
    {
        var hero = Hero;
        // && binds before ||, so a trainable other hero always qualifies, while the hero himself
        // or an untrainable one gets in by a 1 in 9 draw. That way food which the model may refuse
        // is tried as well.
        var food = Some(Player.heroStates.Values.Where(h => h.CanByTrain && h != hero || random.Next(9) == 0).Select(h => h.hero_guid), 4);
        Ask("feed", hero.canUseExpItem(food) is HeroState.E_CanAddExp.OK, cb => hero.addExp(food, cb));
    }

    void BreakThrough()
    {
        var hero = Hero;
        // Without a stage condition that needs experience the list stays empty, so no hero is
        // offered up for nothing.
        var food = hero.stageConditionStat is { need_exp: > 0 }
            ? Some(Player.heroStates.Values.Where(h => h.CanDelete && h != hero).Select(h => h.hero_guid), 6)
            : [];
        // Needing cards while having none to give is tested here on top of canStageUpgrade, and
        // makes the verdict false.
        bool isAllowed = hero.canStageUpgrade(food) is HeroState.E_CanUpgradeStage.OK && !(hero.UpgradeNeedCards && food.Count == 0);
        Ask("break through", isAllowed, cb => hero.upgradeStage(cb, food));
    }

    void RollDestiny()
    {
        var hero = Hero;
        var named = Some(GameMgr.inst.g_battle_prop_k.Values.Where(p => p.is_destiny != 0).Select(p => p.id), 1);
        // Positions count from 0: with a destiny_count of 4 and position 1 locked, the candidates
        // are 0, 2 and 3.
        var places = Some(Enumerable.Range(0, hero.levelStat!.destiny_count).Select(i => (byte)i)
            .Except(hero.destinyList.Where(d => d.is_lock).Select(d => d.position)), 0);
        // An unlocked destiny is added on purpose, so that a named property is also tried on a
        // place that is already filled.
        if (named.Count > 0 && hero.destinyList.Find(d => !d.is_lock) is { } open) places.Add(open.position);
        // Both lists must be equally long, as they are passed side by side. One property and no
        // place gives an empty list; one property and three places gives the same property three
        // times.
        if (named.Count != places.Count) named = [.. places.Select(_ => named[0])];
        // At least one place has to be free of a lock: with a destiny_count of 3, two locks pass
        // and three do not.
        bool hasPlace = hero.destinyList.Count(d => d.is_lock) < hero.levelStat.destiny_count;
        Ask("roll destinies", hasPlace && hero.CanComprehend(named, true) is HeroState.E_CanComprehend.OK, cb => hero.Comprehend(cb, named, places));
    }

    void LockDestiny()
    {
        if (Any(Player.heroStates.Values.Where(h => h.destinyList.Count > 0)) is not { } hero) return;
        // The last argument is true or false with equal chance. The filter above ensures that
        // there is a destiny to draw.
        Ask("lock a destiny", true, cb => hero.LockDestiny(cb, Any(hero.destinyList)!.prop, random.Next(2) == 0));
    }

    void ReplaceSkill()
    {
        var (hero, source, type) = (Hero, Any(Player.heroStates.Values)!, Any(Enum.GetValues<E_g_hero_skill_consume_type>()));
        // The upper bounds are exclusive: slot is 1 to 3 and useSlot 1 or 2.
        var (slot, useSlot) = ((byte)random.Next(1, 4), (byte)random.Next(1, 3));
        Ask("replace a skill", hero.canReplacePassivelySkill(slot, source.hero_guid, useSlot, type, true) is HeroState.E_CanReplacePassivelySkill.OK,
            cb => hero.passivelySkillReplace(slot, source.hero_guid, useSlot, type, result => cb(result is not null)));
    }

    void RaiseSkill()
    {
        var hero = Hero;
        // Only heroes with the same hero_id are drawn as the source. The ! relies on there being
        // one.
        var source = Any(Player.heroStates.Values.Where(h => h.hero_id == hero.hero_id))!;
        Ask("raise a skill", null,
            cb => hero.passivelySkillLevelup(1, source.hero_guid, Any(Enum.GetValues<E_g_hero_skill_consume_type>()), result => cb(result is not null)));
    }

    void WearEquip()
    {
        // A guid of 0 means that there is no equipment, and the turn ends.
        if (Any(Player.heroEquipStates.Keys) is not (not 0 and var guid)) return;
        var hero = Hero;
        Ask("wear equipment", hero.canWearHeroEquip(guid) is HeroState.E_CanWearHeroEquip.OK, cb => hero.wearHeroEquip(guid, cb));
    }

    void WearTreasure()
    {
        if (Any(Player.heroMagicWeaponStates.Keys) is not (not 0 and var guid)) return;
        var (hero, slot) = (Hero, Any(Enum.GetValues<E_g_hero_magic_weapon_slot>()));
        Ask("wear a treasure", hero.canWearHeroMagicWeapon(guid, slot) is HeroState.E_CanWearHeroMagicWeapon.OK,
            cb => hero.wearHeroMagicWeapon(guid, slot, cb));
    }

    void WearAll()
    {
        var hero = Hero;
        Ask("wear all", hero.canGhostWear() is HeroState.E_CanGhostWear.OK, hero.ghostWear);
    }

    void TakeAllOff()
    {
        var hero = Hero;
        Ask("take all off", hero.canghostDownWear(), hero.ghostDownWear);
    }

    void LevelAll()
    {
        // Heroes who wear something are preferred, as levelling has little to work on otherwise;
        // Hero is the fallback if nobody does.
        var hero = Any(Player.heroStates.Values.Where(h => h.equipStateL.Count > 0)) ?? Hero;
        Ask("level all equipment", hero.canGhostLevelup(0) is HeroState.E_CanGhostLevelup.OK, cb => hero.ghostLevelup(cb, 0));
    }

    /// <summary>
    /// Prefers a worn piece, then takes one of the others, and is null only when there is no
    /// equipment. Each read draws again, so callers bind it once.
    /// </summary>
    HeroEquipState? WornEquip => Any(Player.heroEquipStates.Values.Where(e => e.isOnHero)) ?? Any(Player.heroEquipStates.Values);

    void LevelEquip()
    {
        if (WornEquip is not { } equip) return;
        Ask("level equipment", equip.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK, cb => equip.levelup(reply => cb(reply is not null)));
    }

    void Inlay()
    {
        if (WornEquip is not { } equip) return;
        var gem = Any(HeroEquipState.InlayItems)!;
        uint count = (uint)random.Next(1, 5);
        // The stock is checked for the verdict and again in the delegate. If it falls short there,
        // no request goes out and cb(false) reports the failure directly.
        Ask("inlay", equip.canInaly(gem) is HeroEquipState.E_CanInlay.OK && Player.isEnoughItem(gem.ItemId, count), cb =>
        {
            if (Player.isEnoughItem(gem.ItemId, count)) equip.inlay(gem, count, cb);
            else cb(false);
        });
    }

    void InlayAll()
    {
        if (WornEquip is not { } equip) return;
        Ask("inlay all", equip.canGhostInaly() is HeroEquipState.E_CanInlay.OK, cb => equip.ghostInlay((ulong)random.Next(1, 3), cb));
    }

    void Cultivate()
    {
        if (WornEquip is not { } equip) return;
        var (count, type) = (Any(GameMgr.inst.g_hero_equip_cultivate_times_k.Keys), Any(GameMgr.inst.g_hero_equip_cultivate_consume_type_k.Keys));
        bool isOpen = Player.FuncIsOpen(GameMgr.inst.g_hero_equip_cultivate_times_k[count].unlock_function);
        // Only a full yes is foretold. A closed function or an obstacle gives null instead of
        // false, so a refusal is not demanded.
        bool? isAllowed = isOpen && equip.CanCultivate(count, type) is HeroEquipState.HeroCanCultivate.None ? true : null;
        if (random.Next(2) == 0) Ask("cultivate", isAllowed, cb => equip.Cultivate(count, type, cb));
        else Ask("cultivate by choice", isAllowed, cb => equip.Cultivate(count, type, Some(HeroEquipState.CultivateProps.Select(p => (byte)p), 4), cb));
    }

    void KeepCultivation()
    {
        if (Any(Player.heroEquipStates.Values.Where(e => e.IsUnsave)) is not { } equip) return;
        // The sum must be taken before saving, while the unsaved part is still apart. A kept 10
        // and an unsaved 5 have to come out as 15 afterwards.
        var sum = PropertyDict.Sum(equip.propertyCultivate, equip.propertyCultivateUnsave);
        Ask("keep a cultivation", true, cb => equip.SaveCultivateResult(ok =>
        {
            // The complaint is set before cb, so that it is in place when the result is reported.
            // SequenceEqual also compares the order of the entries.
            if (!equip.propertyCultivate.SequenceEqual(sum)) Complaint = "kept something else than was shown";
            cb(ok);
        }));
    }

    void UndoCultivation()
    {
        if (Any(Player.heroEquipStates.Values.Where(e => e.HasCultivate)) is not { } equip) return;
        var preview = new cs_rewards();
        // Fills preview in place; it is the refund that AskFor expects, so it has to be read
        // before the rebirth clears the cultivation.
        equip.AddCultivationCosts(preview);
        bool canPay = Player.isEnoughResource((E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_type),
            (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_foster_rebirth_need_res_value));
        // A failed call hands on null, whatever rewards came with it.
        AskFor("undo a cultivation", canPay, preview, cb => equip.CultivateRebirth((rewards, ok) => cb(ok ? rewards : null)));
    }

    /// <summary>
    /// Like WornEquip: worn ones first, then the others, null if there are none, and a new draw at
    /// each read.
    /// </summary>
    HeroMagicWeaponState? WornTreasure => Any(Player.heroMagicWeaponStates.Values.Where(w => w.isOnHero)) ?? Any(Player.heroMagicWeaponStates.Values);

    void FeedTreasure()
    {
        if (WornTreasure is not { } treasure) return;
        var food = Some(Player.heroMagicWeaponStates.Values.Where(w => !w.isOnHero).Select(w => w.guid), 3);
        // An OK becomes null, so success is left open, while an obstacle found by the model
        // foretells a refusal.
        Ask("feed a treasure", treasure.canLevelup(food) is HeroMagicWeaponState.E_CanLevelup.OK ? null : false, cb => treasure.levelup(food, cb));
    }

    void UpgradeTreasure()
    {
        // The pattern also demands an upgradeStat, so a treasure without one ends the turn.
        if (Any(Player.heroMagicWeaponStates.Values) is not { upgradeStat: { } need } treasure) return;
        List<ulong> food =
        [
            .. Player.heroMagicWeaponStates.Values.Where(w => w != treasure && w.id == treasure.id && !w.isOnHero)
                .Select(w => w.guid).Take((int)need.need_same_cnt),
        ];
        Ask("upgrade a treasure", treasure.canUpgrade(food) is HeroMagicWeaponState.E_CanUpgrade.OK, cb => treasure.upgrade(food, cb));
    }

    void Promote()
    {
        var profession = Player.professionStates.Values.First();
        // Any gives 0 if none of the places 1 to 4 can be replenished. Only then is the promotion
        // itself asked for; otherwise a place is filled first.
        byte place = Any(Enumerable.Range(1, 4).Select(p => (byte)p)
            .Where(p => profession.canPromotionReplenish(p) is ProfessionState.E_CanPromotionReplenish.OK));
        if (place == 0) Ask("promote a profession", profession.canPromotion() is ProfessionState.E_CanPromotion.OK, profession.promotion);
        else Ask("fit out a profession", true, cb => profession.promotionReplenish(place, cb));
    }

    void BreakHeroes()
    {
        var (heroes, isRetained) = (Some(Player.heroStates.Values, 2), random.Next(3) == 0);
        List<ulong> guids = [.. heroes.Select(h => h.hero_guid)];
        // The rewards are computed from the hero states and the same isRetained that the call
        // uses; a mismatch would make the expectation wrong.
        AskFor("break heroes down", Player.canDisintegrate(guids, isRetained) is PlayerState.E_CanDisintegrate.OK,
            Player.DisintegrateRewards(heroes, isRetained), cb => Player.disintegrate(guids, cb, isRetained));
    }

    void BreakEquip()
    {
        var pieces = Some(Player.heroEquipStates.Values, 2);
        // Without equipment there is nothing to combine or send, so the turn ends.
        if (pieces.Count == 0) return;
        List<ulong> guids = [.. pieces.Select(e => e.guid)];
        AskFor("break equipment down", Player.CanDisintegrateHeroEquip(guids) is PlayerState.E_CanDisintegrateHeroEquip.OK,
            RwdUtil.CombineCSRewards([.. pieces.Select(e => e.DisintegrateCSRewards())]), cb => Player.HeroEquipDisintegrate(guids, cb));
    }

    void BreakTreasure()
    {
        if (Any(Player.heroMagicWeaponStates.Values) is not { } treasure) return;
        AskFor("break a treasure down", !treasure.isOnHero, treasure.DisintegrateCSRewards(), cb => Player.disintegrateWeawpons([treasure.guid], cb));
    }

    void ChangeLineUp()
    {
        var places = new ulong[15];
        // Two heroes may draw the same place, and the later one then replaces the earlier: five
        // heroes with one clash fill four places. Places not drawn stay 0.
        foreach (var hero in Some(Player.heroStates.Values.Where(h => h.isNormal), 5)) places[random.Next(15)] = hero.hero_guid;
        var lineUp = new cs_ba { type = Any(Enum.GetValues<cs_ba_type>()), heros = [.. places] };
        Ask("change the line-up", Player.ValidBA(lineUp), cb => Player.SaveBA(error => cb(error is cs_error.ok), lineUp));
    }
}
