/*
 * Plays the opening battle in two ways. The first test asks the server for the replay twice and
 * computes both without a screen, to compare outcome and length. The others run the whole game
 * from the title screen and look at the live BattleField: whether the enemies are in the picture,
 * whether the victory is announced, and whether skipping really ends the battle.
 */
using System.Numerics;
using Banners.Server;

namespace Banners.Tools;

/// <summary>The player can't end or speed up the opening battle, so it must finish by itself.</summary>
public sealed class FirstBattleTests
{
    [Fact]
    public void The_first_battle_is_won_in_good_time_and_always_the_same()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location == "first battle"));
        List<cs_battle_result> results = [];
        // The answers arrive in callbacks while the simulation runs, so the results are counted
        // below before they are read.
        for (int i = 0; i < 2; i++)
            player.Do(() => player.Game.netRequest<cs_battle_replay_info>(cs_request_type.firstBattle_replayInfo, null, (_, replay) =>
                results.Add(HeadlessBattle.replay(player.Game, player.Game.battleScripts, replay!)!)));
        Assert.True(simulation.Run(() => results.Count == 2));
        Assert.Equal(cs_battle_result_type.off_win, results[0].type);
        // The bounds allow 240 to 600 frames, as 30 * 8 = 240 and 75 * 8 = 600.
        Assert.InRange(results[0].frame_count / 8.0, 30, 75);
        Assert.Equal(results[0].frame_count, results[1].frame_count);
    }

    [Fact]
    public void The_first_battle_shows_its_fights_and_says_who_has_won()
    {
        using var game = Playtest.AtTitle(new() { HasBots = false, IsEnglish = true, Timeout = 120 });
        game.Tap("OK", "TouchStart", "CloseNotices", "Enter");
        // Goes on tapping Skip for as long as there is one, and is done only when none is left and
        // the exit button shows.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Skip") && game.Sees("Menu/Exit"), "the first battle");
        List<bool> areSeen = [];
        game.Robot.WaitUntil(() =>
        {
            // Samples only the fight itself: no result yet, no dialogue running and the timer past
            // 20.
            if (BattleField.inst is { result: null, dlgMgr.isExec: false } battle && (int)battle.expendTimer > 20)
                areSeen.AddRange(battle.defensive.aliveLegions.Select(enemy => IsOnScreen(game, battle.camera!.cam.WorldToScreen(enemy.lerpPos))));
            return game.Sees("Lü Bu is on the run. Hulao Pass is ours!") || BattleMgr.inst is null;
        }, "its end");
        // The wait above also ends when the battle is gone, so this tells an announced victory
        // from a missed one.
        Assert.NotNull(BattleMgr.inst);
        // Each living enemy counts once per sample, so 85 of 100 sightings must be on screen.
        // Average throws on an empty list, so a fight that was never sampled fails too.
        Assert.InRange(areSeen.Average(isSeen => isSeen ? 1 : 0), 0.85, 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_skips_the_first_battle_has_to_watch_no_dialogue(bool hasBegun)
    {
        using var game = Playtest.AtTitle(new() { HasBots = false });
        game.Tap("OK", "TouchStart", "CloseNotices", "Enter");
        // Waits for the state the case asks for: the dialogue not running yet, or already running.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Skip") && BattleField.inst is { dlgMgr: { } shows } && shows.isExec == hasBegun, "the moment");
        game.Back();
        game.Robot.Tap("Yes");
        game.Wait(6);
        Assert.Null(BattleMgr.inst);
    }

    static bool IsOnScreen(Playtest game, Vector3 at) => at.X > 0 && at.X < game.World.Device.Width && at.Y > 0 && at.Y < game.World.Device.Height;
}
