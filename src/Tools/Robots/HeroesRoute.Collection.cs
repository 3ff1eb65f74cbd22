/*
 * Covers the heroes' collection, recycling, advice, the line-up and the legion descriptions. The
 * steps share a pattern: prepare the stock on the server, check that a dot is lit, act until it
 * goes out and, where it applies, check that the action is no longer possible. Stock and spare
 * pieces are set so that only the tested action can light the dot. The hero under training stays
 * in the line-up throughout.
 */
namespace Banners.Tools;

/// <summary>The collection, recycling, advice and the line-up.</summary>
sealed partial class HeroesRoute
{
    void Compound()
    {
        string tab = UIForceGuide.getName_CardBag_TogglePiece(), cell = UIForceGuide.getName_CardBag_PieceCell(Recruit);
        // Other heroes' pieces could light the tab's dot too, so they are removed. ToList takes a
        // copy first, because SetStock may change the collection being walked.
        foreach (var piece in game_.Model.heroPiece.Values.Where(piece => piece.IsHave).ToList()) SetStock(piece.id, 0);
        // Enough for one hero and one piece over: if 30 are needed, 31 are given and 1 is left.
        // That is too few for a second, which the last check relies on.
        SetStock(Recruit, game_.Model.itemStates[Recruit].compoundNeedCnt + 1u);
        game_.Tap(TownButton(E_g_function.card_pack));
        Visit("UI_HeroManual", "UI_Generals/Manual");
        game_.Tap(tab);
        ExpectDot(tab + "/Dot", true);
        WhileLit(cell + "/Dot", () =>
        {
            Change("compounded", () => game_.Model.heroStates.Count, cell, UIForceGuide.getName_PieceCompound_Get());
            game_.DismissPopups();
        });
        ExpectDot(tab + "/Dot", false);
        ExpectImpossible("compounding", () => game_.Model.heroStates.Count, cell, UIForceGuide.getName_PieceCompound_Get());
        Leave();
    }

    void Recycle()
    {
        var model = game_.Model;
        ushort treasure = WornTreasure.id;
        // Gives a second treasure of the worn kind, so that recycling has a spare one to take.
        game_.OnServer(player => player.ReceiveTreasure(treasure));
        game_.Tap(TownButton(E_g_function.card_pack));
        game_.Robot.Tap(game_.Robot.Screen.Place(game_.Robot.Find("UI_Generals/Explode")).Center);
        Visit("UI_PickBox", "UI_GeneralRecycle/Settings");
        RecyclePage("Equip", () => model.heroEquipStates.Count, "AutoPick");
        RecyclePage("EquipPiece", () => model.itemStates.Values.Count(item => item.IsHave), "AutoPick");
        RecyclePage("Hero", () => model.heroStates.Count, "UI_GeneralRecycle/Heroes/Backdrop");
        // Watches whether any piece of this hero is left, so at least one must be in stock before,
        // and the recycling must use up all of them.
        RecyclePage("HeroPiece", () => model.itemStates[Recruit].IsHave, "Things/Item");
        RecyclePage("Treasure", () => model.heroMagicWeaponStates.Count, UIForceGuide.getName_ItemSelect_Cell(treasure));
        Leave();
    }

    /// <summary>
    /// Recycle only opens a preview; the goods go when OK is tapped. So the stock is watched around
    /// that last tap alone.
    /// </summary>
    void RecyclePage<T>(string tab, Func<T> stock, string pick)
    {
        game_.Tap($"UI_GeneralRecycle/{tab}Tab", pick, "UI_GeneralRecycle/Recycle");
        game_.Checkpoint("returns");
        Change("recycled " + tab, stock, "UI_GeneralRecycleRewardsPreviewer/OK");
        game_.DismissPopups();
    }

    void FollowAdvice()
    {
        game_.Tap(TownButton(E_g_function.stronger), "UI_Strong/HeroTab");
        game_.Checkpoint("advice");
        Change("advice followed", () => game_.TopWindow, "Ways/Go");
        Leave();
    }

    /// <summary>The town's dot also covers all training, so all training material and spare equipment is removed first.</summary>
    void ChangeLineup()
    {
        var model = game_.Model;
        string button = TownButton(E_g_function.battle_array), dot = button + "/Hint";
        ExpectDot(dot, true);
        game_.OnServer(player =>
        {
            var state = player.State;
            player.Pay(E_g_res_type.money, (uint)player.Balance(E_g_res_type.money));
            state.items.Clear();
            // Compares guids, because a spare piece can be of the same kind as a worn one. What a
            // hero wears stays.
            state.hero_equip_l.RemoveAll(piece => !state.heros.Exists(h => h.equip_l.Exists(worn => worn.guid == piece.guid)));
            state.hero_magic_weapon_l.RemoveAll(treasure => !state.heros.Exists(h => h.weapon_l.Exists(worn => worn.guid == treasure.guid)));
        });
        // With nothing left to train, the dot must be out. When it lights again below, the free
        // place is the cause.
        ExpectDot(dot, false);

        // The dearest hero but the one under training leaves, and the cheapest spare one joins.
        // The newcomer may not share a unique_id with any hero placed now, including the one about
        // to leave.
        var leaving = model.OnLegionHeros.Where(h => h != hero_).MaxBy(h => h.cost)!;
        var joining = model.heroStates.Values.Where(h => h is { isNormal: true, IsSpare: true }
            && model.OnLegionHeros.All(placed => placed.unique_id != h.unique_id)).MinBy(h => h.cost)!;
        game_.Tap(button, UIForceGuide.getName_LineupReplace(leaving.hero_id));
        game_.Checkpoint("bench");
        game_.Robot.Tap(game_.Robot.Screen.Place(game_.Robot.Find("UI_HeroSelect/Leave")).Center);
        // The place must be free in the model before the dot can be expected to light for it.
        game_.Robot.WaitUntil(() => !leaving.InBattleArray, "free place");
        Leave();
        WhileLit(dot, () =>
        {
            Change("line-up changed", () => joining.InBattleArray, button, "AddHero", UIForceGuide.getName_HeroSelect_Hero(joining.hero_id));
            Leave();
        });
    }

    void ReadAboutLegions()
    {
        // Goes only as far as the formation before the battle, where the three help windows have
        // their buttons, and stays there at the end.
        game_.Tap("<ForceGuide>worldMap", "<ForceGuide>StoryStageName1", "<ForceGuide>StoryStageIndex3", "<ForceGuide>StoryBattleStart");
        RivalBattles.SkipIntro(game_);
        Visit("UI_LegionDescription", "Legions");
        Visit("UI_BuffDescription", "Buffs");
        Visit("UI_Explain", "<ForceGuide>Embattle_Explain");
    }
}
