/*
 * Plays a battle by polling: each call of PlayBattle looks at the present state and takes the next
 * small step, from the formation through dialogue and casting to the result. The order of its
 * branches decides which state wins when several hold. Between calls, arranged_ remembers whose
 * formation is done and Battles counts the results left.
 */
namespace Banners.Tools;

/// <summary>From the intro to the result, for every kind of battle.</summary>
sealed partial class JourneyBot
{
    /// <summary>The battle whose formation a tutorial or the automatic button has arranged.</summary>
    BattleMgr? arranged_;

    public int Battles { get; private set; }

    /// <summary>Leaves the first story battle after its skill tutorial, which brings the guide that leads back into it.</summary>
    public bool QuitsFirstBattle { get; init; }

    /// <summary>
    /// True only between two guides: after Battle_Guide_2 and before Story_Battle. Once the latter
    /// has been seen, the battle is played to its end.
    /// </summary>
    bool ShouldQuit => QuitsFirstBattle && Player.curGuideIsFirstbattle && HasSeenGuide("Battle_Guide_2") && !HasSeenGuide(nameof(UIForceGuide.Story_Battle));

    /// <summary>One polling step in the battle scene.</summary>
    void PlayBattle(BattleMgr battle)
    {
        if (game.TopWindow is "UI_Expedition_BattleResult") Robot.TryTap("UI_Expedition_BattleResult/Leave");
        else if (!battle.info.isStart && battle.battle_EmBattle.IsActiveAndEnabled) Arrange(battle);
        else if (battle.bf.shown is not { screen: { IsDestroyed: false } screen }) return;
        else if (screen.stopping.isStart) LeaveResult(screen.stopping);
        else if (battle.bf.display.dialog.isExec) Robot.Tap(new System.Numerics.Vector2(game.World.Device.Width, game.World.Device.Height) / 2);
        else if (screen.panel_bottom.isStringFinished) Fight(screen.panel_bottom);
    }

    void Arrange(BattleMgr battle)
    {
        var screen = battle.battle_EmBattle;
        if (screen.isInIntro) Robot.TryTap("Intro/Skip");
        else if (battle.info.type is E_g_battle_type.pvp)
        {
            if (RivalBattles.HasTurn(game) && !screen.m_EvenPanel.IsActive) RivalBattles.PlayTurn(game);
        }
        else if (screen.m_EvenPanel.IsActive) return;
        else if (arranged_ == battle) Robot.TryTap(RivalBattles.StartButton);
        else
        {
            // Set before the tap, so that the next poll goes on to the start button.
            arranged_ = battle;
            // A battle with a guide script leaves the formation to its tutorial, unless
            // lostInARow_ is above 0.
            if (battle.battleGuideMgr.info.scriptName == "" || lostInARow_ > 0) Robot.TryTap("Controls/Auto");
        }
    }

    void Fight(BattlePanel_Bottom panel)
    {
        if (ShouldQuit && Robot.TryTap("Menu/Exit")) return;
        var skills = panel.legionSkill;
        // The highest speed that is open, against which the present one is compared below: with
        // only double speed open, tapping stops at 2.
        int speeds = IsOpen(E_g_function.battle_speed_triple) ? 3 : IsOpen(E_g_function.battle_speed_double) ? 2 : 1;
        // Records the speed really running, such as "speed 2", which is the proof for
        // battle_speed_double.
        See(Speed + panel.menu.getSpeed);
        if (skills.isAutomation) See(AutomaticCasting);
        if (panel.menu.getSpeed < speeds && panel.menu.isCanSpeedUp && Robot.TryTap("Menu/Speed")) return;
        if (skills.isAutomation) game.Wait(1);
        else if (skills.m_AutoButton.Object.IsActive) Robot.TryTap("Auto");
        else if (skills.cells.FirstOrDefault(c => c != null && (c.isSelect || c is { isCanCast: true, isHeldBack: false })) is { } ready)
        {
            Robot.Tap(Robot.Screen.Place(ready.Object).Center);
            // A tap alone proves nothing; the cast counts once the attacker's input log has an
            // entry.
            if (BattleField.inst?.offensive.inputLogs.logs.Count > 0) See(ManualCast);
        }
    }

    void LeaveResult(BattleStopping result)
    {
        // The tap must turn isFinished from false to true, so a result is counted once, however
        // often it is polled.
        if (result.isFinished || !result.m_CotinueBtn.IsActive || !Robot.TryTap("Continue") || !result.isFinished) return;
        Battles++;
    }
}
