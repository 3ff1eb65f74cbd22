using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>A player's daily tasks, and their rewards.</summary>
sealed partial class JourneyBot
{
    public void DoDailyTasks()
    {
        if (IsOpen(talent)) FromTown(DrawForFree);
        if (IsOpen(trial)) FromTown(PassTrial);
        for (int battle = 0; battle < 2; battle++) FromTown(() => TapInMode(arena, UIForceGuide.getName_Arean_Rival()));
        if (IsOpen(alliance)) FromTown(Donate);
        for (int floor = 0; floor < 3; floor++) FromTown(() => TapInMode(climb, "UI_Climb/Fight"));
        FromTown(FightInCampWar);
        FromTown(CollectWarMerit);
        if (Step == "end") FromTown(DrawLegends);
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
        OpenChests();
    }

    void DrawForFree()
    {
        if (Player.cardSetState.cardSetDict[E_g_card_set.permanent].FreeTimes == 0) return;
        Open(talent, draw_diamond);
        Tap(UIForceGuide.getName_Draw_OnceBtn());
    }

    /// <summary>After the story the gold ingots go into spare heroes, who teach skills.</summary>
    void DrawLegends()
    {
        var legends = Player.cardSetState.cardSetDict[E_g_card_set.diamond_real];
        Open(talent, draw_diamondReal);
        for (int draw = 0; draw < 5 && Player.diamondReal > 3 * legends.drawCoinOneNeedDiamondReal; draw++) Tap(UIForceGuide.getName_Draw_OnceBtn());
    }

    void PassTrial()
    {
        if (Player.trial[E_g_trial_type.money].times > 0) return;
        Open(worldMap, trial);
        Tap(UIForceGuide.getName_Trial_OpenBtn(E_g_trial_type.money), UIForceGuide.getName_Trial_BattleStartBtn(1));
    }

    void Donate()
    {
        if (Player.allianceState is null) Tap(Button(alliance), UIForceGuide.getName_AllianceList_JoinAllBtn());
        if (Player.allianceState is null || Player.AllianceDailyDonateTimes > 0) return;
        GoHome();
        OpenInAlliance("Activity", alliance_donate, "Donation1/Donate", "Donation1/Donate");
    }

    void VisitActivities()
    {
        Open(activity_bonus);
        ClaimAll();
        Tap($"Tab_{E_g_activity_type.login_bonus}");
        if (game.Sees("SignIn")) Tap("SignIn");
        foreach (var type in (E_g_activity_type[])[E_g_activity_type.levelup, E_g_activity_type.continuous_login, E_g_activity_type.cumulative_login])
        {
            if (!game.Sees($"Tab_{type}")) continue;
            Tap($"Tab_{type}");
            ClaimAll();
        }
    }

    void ClaimRoutines()
    {
        Open(activity_routine);
        ClaimAll();
        foreach (var box in Player.routineListState.routineBoxes.Values.Where(b => b.CanClaim).ToList())
            Tap($"Chest{box.gRoutineBox!.need_integral}", UIForceGuide.getName_GuideBoxBtnBtn());
    }

    void ClaimSevenDays()
    {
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
        for (int round = 0; round < 60 && game.World.Scenes.FindAll<TierRow>().Find(row => row.State is TierState.Claimable) is { } row; round++)
            Tap(row.GetButton.Object);
    }
}
