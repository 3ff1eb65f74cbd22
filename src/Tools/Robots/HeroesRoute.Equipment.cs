/*
 * Trains the hero's weapon and first treasure through their windows. Each kind of training follows
 * the same course: set the stock, repeat the action while its dot is lit, then check that it has
 * become impossible. The weapon and the treasure are read from the hero each time, so the checks
 * follow what he wears at that moment. A slot's own dot is checked before the first training and
 * after the last, so it must go out only when all its tabs are done.
 */
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>What the hero wears: his weapon and his first treasure.</summary>
sealed partial class HeroesRoute
{
    const string TreasureSlot = "TreasureSlot1";

    /// <summary>
    /// Looked up at each use. While the slot is empty this gives null despite the "!", which
    /// WearAgain needs to see a piece come off and go on.
    /// </summary>
    HeroEquipState WornWeapon => hero_.equipStates[E_g_hero_equip_type.weapon]!;
    HeroMagicWeaponState WornTreasure => hero_.weaponStates[E_g_hero_magic_weapon_slot.slot1]!;

    void TrainEquipment()
    {
        Change("all taken off", () => hero_.equipStateL.Count, "RemoveAll");
        WhileLit(Weapon + "/CanWear", () => Change("best worn", () => hero_.equipStateL.Count, "WearAll"));
        // The id is read here, while the weapon is still worn, and the function later, when the
        // slot may be empty.
        WearAgain(Weapon, WornWeapon.id, () => WornWeapon);

        ExpectDot(Weapon + "/CanTrain", true);
        game_.Tap(Weapon);
        Intensify();
        Inlay();
        Cultivate();
        // A weapon belongs to no set.
        game_.Tap("NextPiece");
        Visit("UI_HeroEquipmentDetails", "Members/Item");
        game_.Back();
        ExpectDot(Weapon + "/CanTrain", false);
        // Summing the levels of all worn pieces shows progress whichever of them the button
        // raises.
        Change("all intensified", () => hero_.equipStateL.Sum(piece => piece.level), "EnhanceAll");
    }

    /// <summary>Takes a slot's fragment off, and puts it on again from the list.</summary>
    void WearAgain(string slot, ushort id, Func<object?> worn)
    {
        Change("taken off", worn, slot, "TakeOff");
        game_.Back();
        // The id picks the piece's cell in the list, so the same kind of piece goes back on.
        WhileLit(slot + "/CanWear", () => Change("worn", worn, slot, UIForceGuide.getName_ItemSelect_Cell(id), UIForceGuide.getName_HeroEquipWear_BtnOK()));
    }

    void Intensify()
    {
        Change("intensified once", () => WornWeapon.level, "Once");
        // The second button is used until the dot goes out, when no further level can be reached;
        // the check below then expects "Once" to do nothing.
        WhileLit(TabDot(E_g_function.hero_equip_intensify),
            () => Change("intensified", () => WornWeapon.level, UIForceGuide.getName_HeroEquipmentLevelup_LevelupBtn()));
        ExpectImpossible("intensifying", () => WornWeapon.level, "Once");
    }

    /// <summary>One small gem by hand, then one large gem by the one-click button.</summary>
    void Inlay()
    {
        var (small, large) = (HeroEquipState.InlayItems[0], HeroEquipState.InlayItems[^1]);
        string smallCell = UIForceGuide.getName_HeroEquipEducate_Inlay_Gam(small.Index), button = UIForceGuide.getName_HeroEquipEducate_AutoInlay();
        // One small and one large gem, and none of the sizes between. So each loop can set just
        // one gem, and none is left for the last check.
        foreach (var gem in HeroEquipState.InlayItems) SetStock(gem.ItemId, gem == small || gem == large ? 1u : 0);
        game_.Tap(Tab(E_g_function.hero_equip_inlay));
        // The small gem is expected to raise inlayValue and the large one inlayLevel, so each loop
        // watches its own figure.
        WhileLit(smallCell + "/Dot", () => Change("gem set", () => WornWeapon.inlayValue, smallCell));
        WhileLit(TabDot(E_g_function.hero_equip_inlay), () => DismissFeedback("inlay", () => WornWeapon.inlayLevel, button));
        ExpectImpossible("inlaying", () => (WornWeapon.inlayLevel, WornWeapon.inlayValue), button);
    }

    /// <summary>A gamble, so it never has a dot.</summary>
    void Cultivate()
    {
        ExpectDot(TabDot(E_g_function.hero_equip_cultivate), false);
        game_.Tap(Tab(E_g_function.hero_equip_cultivate), "item_and_money", "Options/Count", game_.Text("ui_hero_cultivate_time_ten"));
        // The rolls are unsaved at first. They must be saved before Rebirth, which needs a kept
        // cultivation to undo.
        Change("cultivated", () => WornWeapon.IsUnsave, "CultivateTab/Cultivate");
        game_.Tap("Rolls/Done");
        Change("cultivation kept", () => WornWeapon.propertyCultivate.Values.Sum(), "CultivateTab/Save");
        Change("cultivation undone", () => WornWeapon.HasCultivate, "CultivateTab/Rebirth");
        game_.DismissPopups();
    }

    void TrainTreasure()
    {
        WearAgain(TreasureSlot, WornTreasure.id, () => WornTreasure);
        ExpectDot(TreasureSlot + "/CanTrain", true);
        game_.Tap(TreasureSlot);
        // Level and experience are watched together, because a promotion may add experience
        // without reaching the next level.
        WhileLit(TabDot(E_g_function.hero_treasure_promote),
            () => DismissFeedback("treasure level", () => (WornTreasure.level, WornTreasure.exp), "AutoPick", "Promote"));
        ExpectImpossible("promoting", () => (WornTreasure.level, WornTreasure.exp), "AutoPick", "Promote");

        // Kept before the break, because the requirement belongs to the present stage and changes
        // with it.
        var need = WornTreasure.upgradeStat!;
        game_.Tap(Tab(E_g_function.hero_treasure_break));
        SetStock(need.need_item_id, need.need_item_cnt);
        // The material and the copies are given in exactly the needed number, so one break uses
        // them up and a second is impossible. With need_same_cnt at 0 no copy is given.
        for (int i = 0; i < need.need_same_cnt; i++) game_.OnServer(player => player.ReceiveTreasure(need.weapon_id));
        WhileLit(TabDot(E_g_function.hero_treasure_break), () => DismissFeedback("treasure stage", () => WornTreasure.stage, "BreakTab/Break"));
        ExpectImpossible("breaking", () => WornTreasure.stage, "BreakTab/Break");
        game_.Back();
        ExpectDot(TreasureSlot + "/CanTrain", false);
    }
}
