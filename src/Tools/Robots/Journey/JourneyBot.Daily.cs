/*
 * Runs a day's routine in three public rounds: tasks, rewards and stamina. Most steps go through
 * FromTown, so that each starts in the town, whatever the one before left open, and many are
 * skipped until their feature is open. The set used_, which the checklist fills, ends efforts that
 * served only to make a feature usable.
 */
using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>A player's daily tasks, and their rewards.</summary>
sealed partial class JourneyBot
{
    public void DoDailyTasks()
    {
        if (IsOpen(talent)) FromTown(DrawForFree);
        if (IsOpen(trial)) FromTown(() => PassTrial(E_g_trial_type.money));
        FromTown(() => TapInMode(arena, UIForceGuide.getName_Arean_Rival()));
        if (IsOpen(alliance)) FromTown(Donate);
        if (IsOpen(mall)) FromTown(BuyCoins);

        // The tower's chests hold the jade for breaking a treasure through.
        for (int floor = 0; floor < 5 && !used_.Contains(hero_treasure_break); floor++) FromTown(() => TapInMode(climb, "UI_Climb/Fight"));
        FromTown(FightInCampWar);
        FromTown(CollectWarMerit);
        // Teachers are drawn only at the step "end", and no longer once a passive skill has been
        // raised.
        if (Step == "end" && !used_.Contains(hero_skill_passively_levelup)) FromTown(DrawTeachers);
    }

    public void CollectRewards()
    {
        if (IsOpen(activity_bonus)) FromTown(VisitActivities);
        if (IsOpen(activity_routine)) FromTown(ClaimRoutines);
        if (IsOpen(achievement))
            FromTown(() =>
            {
                Open(achievement);
                ClaimAll();
            });
        FromTown(ClaimSevenDays);
        // Waits until the checklist has marked mail as used, which leaves the first letters to
        // ReadMail.
        if (used_.Contains(mail)) FromTown(TakeAllMail);
        OpenChests();
    }

    void DrawForFree()
    {
        if (Player.cardSetState.cardSetDict[E_g_card_set.permanent].FreeTimes == 0) return;
        Open(talent, draw_diamond);
        Tap(UIForceGuide.getName_Draw_OnceBtn());
    }

    void DrawLegend()
    {
        // Needs the price of one draw, or the taps would lead to nothing.
        if (Player.diamondReal < Player.cardSetState.cardSetDict[E_g_card_set.diamond_real].drawCoinOneNeedDiamondReal) return;
        Open(talent, draw_diamondReal);
        Tap(UIForceGuide.getName_Draw_OnceBtn());
        // If a confirmation appears instead of the cards, it is accepted and the draw is tapped
        // again.
        if (game.Sees(Confirm)) Tap(Confirm, UIForceGuide.getName_Draw_OnceBtn());
    }

    /// <summary>Spare heroes teach skills.</summary>
    void DrawTeachers()
    {
        // The reserve is checked before each draw and not after it, so the last one may go below
        // it.
        for (int draw = 0; draw < 5 && Player.diamondReal > GoldReserve; draw++) FromTown(DrawLegend);
    }

    void ShowCards(E_g_card_set set)
    {
        if (IsOpen(draw_diamondReal) && Player.cardSetState.cardSetDict[set].IsStart) Tap(Button(talent), Button(draw_diamondReal), $"Sets/{set}/ShowCards");
    }

    /// <summary>Eats the meal that is served, trains, and fights as far as the stamina goes.</summary>
    public void SpendStamina()
    {
        if (IsOpen(activity_bonus) && Player.EnergyActivite.Activites.Find(meal => meal.CanGet) is { } served)
            FromTown(() => Tap(Button(activity_bonus), $"Meal{served.Id}/Claim"));
        // The story comes both before and after training, elites and sweeps, since what they bring
        // may carry it further.
        FollowStory();
        Train();
        FightElites();
        Sweep();
        FollowStory();
    }

    void VisitActivities()
    {
        Open(activity_bonus);
        ClaimAll();
        Tap($"Tab_{E_g_activity_type.login_bonus}");
        if (game.Sees("SignIn")) Tap("SignIn");
        foreach (var type in (E_g_activity_type[])[E_g_activity_type.levelup, E_g_activity_type.continuous_login, E_g_activity_type.cumulative_login])
        {
            // A tab that isn't on the screen is passed over, as a tap on it would fail.
            if (!game.Sees($"Tab_{type}")) continue;
            Tap($"Tab_{type}");
            ClaimAll();
        }
    }

    void ClaimRoutines()
    {
        Open(activity_routine);
        ClaimAll();
        // ToList fixes the choice before the first tap, because claiming changes the boxes while
        // the loop runs. A box with a need of 60 is tapped as Chest60.
        foreach (var box in Player.routineListState.routineBoxes.Values.Where(b => b.CanClaim).ToList())
            Tap($"Chest{box.gRoutineBox!.need_integral}", UIForceGuide.getName_GuideBoxBtnBtn());
    }

    void ClaimSevenDays()
    {
        // Without its button in the town there is nothing to open.
        if (!game.Sees(Button(sevenDayActivities))) return;
        Open(sevenDayActivities);
        for (int label = 1; label <= 3; label++)
        {
            Tap($"UI_SevenDayActivities/Label{label}");
            ClaimAll();
        }
    }

    /// <summary>All rows of the list on the screen that can be claimed.</summary>
    void ClaimAll()
    {
        // Searches anew after each claim, since the rows change. The limit of 60 ends the loop
        // even if a row stays claimable.
        for (int round = 0; round < 60 && game.World.Scenes.FindAll<TierRow>().Find(row => row.State is TierState.Claimable) is { } row; round++)
            Tap(row.GetButton.Object);
    }
}
