/*
 * Fights story battles to their end on a playtest and captures the result screen at successive
 * moments. The shots are chained: Report continues Victory, which continues VictoryBanner, while
 * Advice and the two spare panels continue Defeat, which continues DefeatBanner. Waits add up
 * along a chain, so changing an early one shifts the later pictures too.
 */
namespace Banners.Tools;

/// <summary>The result screen of a story battle that was really fought.</summary>
static class ResultShots
{
    [Shot("result-victory", IsInspected = false)]
    static void VictoryBanner(Playtest game)
    {
        Fight(game, chapter: 2, index: 2);
        game.Wait(1.4);
    }

    [Shot("result-win")]
    static void Victory(Playtest game)
    {
        VictoryBanner(game);
        // Adds to the banner's 1.4 seconds, so this picture comes 8.9 seconds after the end was
        // noticed.
        game.Wait(7.5);
    }

    [Shot("result-report")]
    static void Report(Playtest game)
    {
        Victory(game);
        BattleMgr.inst!.bf.stopping!.OnButtonState();
        game.Wait(1);
    }

    [Shot("result-defeat", IsInspected = false)]
    static void DefeatBanner(Playtest game)
    {
        game.OnServer(player =>
        {
            // The line-up is emptied first and then only box 2 is filled, so a single hero faces
            // the enemies of battle 5-2 and loses.
            var lineUp = player.State.bas.Find(array => array.type is cs_ba_type.offensive)!;
            lineUp.heros = [.. new ulong[BattleSetup.Boxes]];
            lineUp.heros[2] = player.ReceiveHero(12002).guid;
        });
        Fight(game, chapter: 5, index: 2);
        game.Wait(1.6);
    }

    [Shot("result-lose")]
    static void Defeat(Playtest game)
    {
        DefeatBanner(game);
        game.Wait(3.4);
    }

    [Shot("result-advice")]
    static void Advice(Playtest game)
    {
        Defeat(game);
        game.Tap("Why");
    }

    [Shot("result-draw")]
    static void Draw(Playtest game) => SparePanel(game, static result => result.Draw());

    [Shot("result-none")]
    static void NoVerdict(Playtest game) => SparePanel(game, static result => result.None());

    /// <summary>One of the two panels that no mode shows by itself, in place of the defeat's.</summary>
    static void SparePanel(Playtest game, Action<BattleStopping> show)
    {
        Defeat(game);
        var result = BattleMgr.inst!.bf.stopping!;
        // The defeat's panel is already showing and would otherwise stay on beside the spare one.
        result.m_LoseGo.IsActive = false;
        show(result);
        game.Wait(4.5);
    }

    [Shot("result-watched")]
    static void Watched(Playtest game)
    {
        RivalShots.FirstRound(game);
        game.Tap("UI_OverlordPreset/Replay");
        WaitForTheEnd(game);
        game.Wait(2.5);
    }

    static void Fight(Playtest game, byte chapter, byte index)
    {
        FormationShots.EnterStoryBattle(game, chapter, index);
        RivalBattles.SkipIntro(game);
        game.Tap(RivalBattles.StartButton);
        // The question doesn't come up before every battle, so a missing one must not stop the
        // shot.
        if (game.Sees("Yes")) game.Tap("Yes");
        WaitForTheEnd(game);
    }

    /// <summary>
    /// A missing manager or a missing result both count as "not over yet", so this can be called
    /// before the battle exists.
    /// </summary>
    static void WaitForTheEnd(Playtest game) => RivalBattles.WaitLong(game, () => BattleMgr.inst?.bf.stopping is { isStart: true }, "the end of the battle");
}
