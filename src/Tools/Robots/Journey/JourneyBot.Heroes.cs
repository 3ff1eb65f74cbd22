/*
 * Fills the line-up with the rarest heroes that fit, then dresses, levels, breaks through and
 * enhances them. Train is the way in: it applies what NextChange proposes until nothing is left,
 * then hands each hero who can gain something to Improve. The Can predicates read the player's
 * state and tap nothing, while Improve, Feed and Break do the tapping. As each tap can change
 * coins, cards and line-up, the predicates are asked again before every action instead of once for
 * a plan.
 */
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>Keeping the line-up full, trained and equipped.</summary>
sealed partial class JourneyBot
{
    /// <summary>Coins that training doesn't spend, because a forced guide or a store may need some.</summary>
    const uint Savings = 8000;

    /// <summary>The battles whose tutorial places the newest hero.</summary>
    static readonly ushort[] placingTutorials_ = [10000, 10003, 10007];

    public void Train() => FromTown(() =>
    {
        // Spares the trip into the line-up window when there is nothing to do there.
        if (NextChange() is null && !Player.OnLegionHeros.Exists(CanImprove)) return;
        Open(E_g_function.battle_array);
        // The pattern fails on null, which ends the loop. NextChange is computed afresh each time,
        // so it sees the line-up that the last taps left.
        while (NextChange() is var (leaving, joining))
            Tap(leaving is null ? "UI_Lineup/AddHero" : UIForceGuide.getName_LineupReplace(leaving.hero_id),
                UIForceGuide.getName_HeroSelect_Hero(joining.hero_id));
        // The lowest levels come first. CanImprove is asked again per hero because earlier ones
        // may have used up the coins or cards.
        foreach (var hero in Player.OnLegionHeros.OrderBy(h => h.level).ToList())
            if (CanImprove(hero)) Improve(hero);
    });

    /// <summary>The rarest spare hero who fits into a free slot or replaces a less rare one. Lancers and riders stay, for the tutorials.</summary>
    (HeroState? Leaving, HeroState Joining)? NextChange()
    {
        // During these battles the line-up is left to the tutorial, but after a defeat the bot
        // changes it itself.
        if (NextBattle is { } battle && placingTutorials_.Contains(battle.battle_id) && lostInARow_ == 0) return null;
        var placed = Player.OnLegionHeros;
        // Cost that is still free; a hero who leaves adds his own to it below.
        int room = Player.GetCurrentMaxCost() - placed.Sum(h => h.cost);
        foreach (var spare in Player.heroStates.Values.Where(h => h.isNormal && placed.TrueForAll(p => p.unique_id != h.unique_id))
            .OrderByDescending(h => h.rarity))
        {
            if (placed.Count < Player.heroCnt && spare.cost <= room) return (null, spare);
            // The rarity must differ by at least two: a 4 replaces a 2 but not a 3. So the hero
            // who left can't be swapped back in, and the loop in Train ends. With 2 free and a
            // leaving hero of cost 3, the newcomer may cost up to 5.
            var commoner = placed.Find(h => h.rarity + 1 < spare.rarity && spare.cost <= room + h.cost
                && (h.heroStat.prof == spare.heroStat.prof || (E_g_profession)h.heroStat.prof is not (E_g_profession.lancer or E_g_profession.rider)));
            // Swaps wait until every slot is taken. If a slot is free but this spare costs too
            // much, the next one is tried.
            if (commoner is not null && placed.Count == Player.heroCnt) return (commoner, spare);
        }
        return null;
    }

    bool CanImprove(HeroState hero) => CanWear(hero) || CanLevel(hero) || CanBreak(hero) || CanEnhance(hero);

    bool CanWear(HeroState hero) => IsOpen(E_g_function.hero_equip_tag) && hero.canGhostWear() is HeroState.E_CanGhostWear.OK;

    static bool IsAtLevelCap(HeroState hero) => hero.level >= HeroUtil.GetCanLevelUpMaxLevel(hero);

    /// <summary>Levels give more for the coins, so they come first.</summary>
    bool CanEnhance(HeroState hero) => IsOpen(E_g_function.hero_equip_intensify) && !Player.OnLegionHeros.Exists(NeedsCoinsForLevel)
        && Player.playerMoney > Savings * 4 && hero.canGhostLevelup(0) is HeroState.E_CanGhostLevelup.OK;

    /// <summary>
    /// Ignores whether the coins suffice, so one hero below his cap with cards at hand holds back
    /// CanEnhance for the whole line-up.
    /// </summary>
    static bool NeedsCoinsForLevel(HeroState hero) => !IsAtLevelCap(hero) && hero.AutoPickedMaterial().Count > 0;

    /// <summary>There are coins for the cards that the automatic pick would take.</summary>
    bool CanLevel(HeroState hero)
    {
        if (!IsOpen(E_g_function.hero_promote) || !NeedsCoinsForLevel(hero)) return false;
        var cards = hero.AutoPickedMaterial();
        SortUtil.SortTemp(cards, SortOrder.Ascending, HeroState.MaterialOrder);
        HeroUtil.TakeUntilFull(cards, card => card.GetHeroExp(), hero.ExpToReach(HeroUtil.GetCanLevelUpMaxLevel(hero)), out uint gain);
        // The savings must remain untouched: a price of 2000 needs more than 10000 coins.
        return Player.playerMoney > Savings + hero.AddExpPrice(gain);
    }

    /// <summary>
    /// The card's existence is tested first, because the second condition dereferences it.
    /// </summary>
    bool CanBreak(HeroState hero) => IsOpen(E_g_function.hero_break) && (!hero.UpgradeNeedCards || BreakthroughCard is not null)
        && hero.canStageUpgrade(hero.UpgradeNeedCards ? [BreakthroughCard!.hero_guid] : []) is HeroState.E_CanUpgradeStage.OK;

    HeroState? BreakthroughCard => Player.heroStates.Values.FirstOrDefault(h => h is { type: E_g_hero_type.upgrade, rarity: >= 3 });

    /// <summary>From the line-up window and back to it.</summary>
    void Improve(HeroState hero)
    {
        OpenHero(hero);
        if (CanWear(hero)) Tap("WearAll");
        if (CanLevel(hero) || CanBreak(hero))
        {
            Tap(TrainButton);
            // The round limits keep a tap without effect from looping forever. Levels that become
            // possible through a break wait for the next Train.
            for (int round = 0; round < 20 && CanLevel(hero); round++) Feed();
            for (int round = 0; round < 6 && CanBreak(hero); round++) Break(hero);
            Back();
        }
        if (CanEnhance(hero)) Tap("EnhanceAll");
        Back();
    }

    void OpenHero(HeroState hero) => Tap(UIForceGuide.getName_Lineup_Hero(hero.hero_id) + "/Portrait");

    void Feed()
    {
        Tap(AutoPick, TrainButton);
        var tab = game.Find<UI_HeroTrain>();
        // The next round must not tap while the upgrade is still blocking the tab.
        Robot.WaitUntil(() => !tab.UpgradingBlock.IsActive, "end of the training");
        HandlePopups();
    }

    void Break(HeroState hero)
    {
        Tap(Tab(E_g_function.hero_break));
        if (hero.UpgradeNeedCards) Tap("BreakTab/Pick", UIForceGuide.getName_HeroSelect_Hero(BreakthroughCard!.hero_id), "UI_HeroSelect/OK");
        Tap(UIForceGuide.getName_HeroUpgrade_UpgradeBtn());
    }
}
