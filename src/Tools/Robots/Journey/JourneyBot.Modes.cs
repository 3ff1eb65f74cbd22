/*
 * Plays the modes reached from the world map, each method being one short errand. Most go through
 * TapInMode, which does nothing when the mode is closed, so several of them look at the top window
 * before tapping on. The errands check energy, attempts or tokens in the player's state first, and
 * loops are capped in case a tap has no effect.
 */
using static Banners.E_g_function;

namespace Banners.Tools;

/// <summary>The battle modes beside the story, and the alliance.</summary>
sealed partial class JourneyBot
{
    /// <summary>
    /// Puts the world map and the mode's button in front of the given taps. A closed mode is
    /// skipped silently, and the caller isn't told.
    /// </summary>
    void TapInMode(E_g_function mode, params ReadOnlySpan<string> things)
    {
        if (IsOpen(mode)) Tap([Button(worldMap), Button(mode), .. things]);
    }

    /// <summary>The lessons that are open and have not been taken.</summary>
    public void TakeLessons()
    {
        // The index is also the position of the lesson's cell in the window, so the cells must be
        // in the order of the table.
        foreach (var (i, lesson) in Tables.g_battle_study_k.Values.Index())
            if (IsOpen(study) && !HasSeenGuide("Battle_Study_" + lesson.id))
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
        // The check is true while a piece is missing. Raiding stops when none is, when the energy
        // doesn't cover another raid, or after ten.
        for (int raid = 0; raid < 10 && raids.CheckFirstTreasurePieceNumIsZero() && Player.energyMgrState.pvpEnergy.energy >= raids.needEnergy; raid++)
        {
            Tap(UIForceGuide.getName_RobPiece(), UIForceGuide.getName_RobChallenger());
            while (game.TopWindow is not (null or "UI_Rob_Treasure")) Back();
        }
        // Also reached without a raid if the pieces were complete from the start; skipped if the
        // energy ran out first.
        if (!raids.CheckFirstTreasurePieceNumIsZero()) Tap("UI_Rob_Treasure/Compound");
    }

    void RaidManyTimes()
    {
        var raids = Player.robState;
        // Sweeping makes sense only while a piece is missing and there is energy for at least one
        // raid.
        if (raids.list_show.Count == 0 || !raids.CheckFirstTreasurePieceNumIsZero() || Player.energyMgrState.pvpEnergy.energy < raids.needEnergy) return;
        TapInMode(rob, UIForceGuide.getName_RobList(), UIForceGuide.getName_RobPiece(), "UI_Rob_Rivals/SweepMany");
    }

    void FightWorldBoss()
    {
        TapInMode(worldBoss);
        if (game.TopWindow is "UI_WorldBoss") Tap($"Boss{Player.worldBosses.curBossId}/Body");
    }

    void Duel()
    {
        // If the count has risen by the time the taps return, the duel has already been fought,
        // and waiting for an opponent would be in vain.
        int before = Battles;
        TapInMode(pvp, "UI_RealTimeFight/Match");
        if (Battles == before) RivalBattles.WaitLong(game, () => BattleMgr.inst != null, "opponent");
        HandlePopups();
    }

    void FightInCampWar()
    {
        TapInMode(jueZhan);
        if (game.TopWindow is not "UI_JueZhan") return;
        // The choice of a camp is offered only at times; otherwise the battlefield is tapped
        // directly.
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

    void PassTrial(E_g_trial_type type)
    {
        // Needs an open day and fewer than two attempts so far.
        if (Player.trial[type] is not { isOpenDay: true, times: < 2 }) return;
        Open(worldMap, trial);
        Tap(UIForceGuide.getName_Trial_OpenBtn(type), UIForceGuide.getName_Trial_BattleStartBtn(1));
    }

    /// <summary>On the first contestant of the round that takes bets, with a token from the arena's daily prize.</summary>
    void BetOnContest()
    {
        TapInMode(overlord);
        game.Wait(3);
        var round = Player.richManPKCircleDict.Values.FirstOrDefault(circle => circle is { isStart: true, isClose: false, stat.id: > 1 });
        // The list pattern also rejects a missing round, so the token count is read only for a
        // round with at least one contestant.
        if (round is not { richPlayerClashL: [_, ..] } || Player.itemStates[round.stat.bet_item_id].count < round.stat.bet_item_cnt) return;
        // Round 1 was filtered out above, so the last case means 4 and higher.
        string pairing = round.stat.id switch { 2 => "Quarter1", 3 => "Semi1", _ => "UI_Overlord/Final" };
        Tap(pairing + "/First/Contestant", "Menu/Act");
    }

    void LookAtFirstRound() => TapInMode(overlord, "UI_Overlord/FirstRound");
}
