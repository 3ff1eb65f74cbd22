using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>The battle modes beside the story, and the alliance.</summary>
sealed partial class JourneyBot
{
    void TapInMode(E_g_function mode, params ReadOnlySpan<string> things)
    {
        if (IsOpen(mode)) Tap([Button(worldMap), Button(mode), .. things]);
    }

    /// <summary>The lessons that are open and have not been taken.</summary>
    public void TakeLessons()
    {
        foreach (var (i, lesson) in Tables.g_battle_study_k.Values.Index())
            if (IsOpen(study) && !Guides.Contains("Battle_Study_" + lesson.id))
                FromTown(() =>
                {
                    Open(player_info, study);
                    var cell = game.Find<UI_Battle_Study>().Object.GetAllInChildren<UI_Battle_Study_Cell>()[i];
                    if (!cell.m_LockMaskObj.IsActive) Tap(cell.m_StartBtn);
                });
    }

    /// <summary>Raids for the missing fragments of the first treasure, and combines it.</summary>
    void RaidForTreasure()
    {
        var raids = Player.robState;
        if (raids.list_show.Count == 0) return;
        TapInMode(rob, UIForceGuide.getName_RobList());
        for (int raid = 0; raid < 10 && raids.CheckFirstTreasurePieceNumIsZero() && Player.energyMgrState.pvpEnergy.energy >= raids.needEnergy; raid++)
        {
            Tap(UIForceGuide.getName_RobPiece(), UIForceGuide.getName_RobChallenger());
            while (game.TopWindow is not (null or "UI_Rob_Treasure")) Back();
        }
        if (!raids.CheckFirstTreasurePieceNumIsZero()) Tap("UI_Rob_Treasure/Compound");
    }

    void FightWorldBoss()
    {
        TapInMode(worldBoss);
        if (game.TopWindow is "UI_WorldBoss") Tap($"Boss{Player.worldBosses.curBossId}/Body");
    }

    void Duel()
    {
        int before = Battles;
        TapInMode(pvp, "UI_RealTimeFight/Match");
        if (Battles == before) RivalBattles.WaitLong(game, () => BattleMgr.inst != null, "opponent");
        HandlePopups();
    }

    void FightInCampWar()
    {
        TapInMode(jueZhan);
        if (game.TopWindow is not "UI_JueZhan") return;
        if (game.Sees("UI_JueZhan/ChooseCamp")) Tap("UI_JueZhan/ChooseCamp", "Join2");
        Tap("Battlefield2/Tile", "UI_JueZhan_BattleFieldInfo/FullForce");
    }

    void CollectWarMerit()
    {
        TapInMode(jueZhan);
        if (game.TopWindow is not "UI_JueZhan") return;
        RivalBattles.WaitLong(game, () => Player.jueZhanPlayer.isRwds, "end of the series");
        Tap("Battlefield2/Tile");

        // The button works only when the score sheet has been counted up.
        for (int tries = 0; tries < 30 && Player.jueZhanPlayer.isRwds; tries++) Tap("UI_JueZhan_BattleReport/Collect");
    }

    void OpenInAlliance(string tab, E_g_function feature, params ReadOnlySpan<string> things)
    {
        if (Player.allianceState is not null) Tap([Button(alliance), "Tabs/" + tab, $"UI_Alliance/{feature}/Go", .. things]);
    }

    void FightAllianceBoss()
    {
        OpenInAlliance("Activity", alliance_boss, "Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Call");
        if (!Player.allianceBossState.inTeam) return;
        RivalBattles.WaitLong(game, () => Player.allianceBossState is { isAllReady: true, team.members.Count: AllianceBossTeam.MaxMembers }, "full team");
        Robot.Tap("Prepare/Start");
        Robot.WaitUntil(() => BattleMgr.inst != null, "boss battle");
        HandlePopups();
        RivalBattles.WaitLong(game, () => game.Sees("Progress/Confirm") || game.TopWindow is null, "result of the team");
        if (game.TopWindow is not null) Tap("Progress/Confirm");
    }
}
