/*
 * Checks whole battles: that they are repeatable, that they show what belongs to them, and that
 * nothing keeps them in memory once they are over. The first test plays one setup at several
 * display rates and speeds, gives the same orders at the same battle frames, and compares the
 * results with each other and with a headless replay. The memory tests hold finished battles by
 * weak references only, and create those in methods of their own so that no local variable keeps
 * the objects alive.
 */
using System.Runtime.CompilerServices;

namespace Banners.Stage;

public sealed class StageTests
{
    /// <summary>The frames at whose end the player orders a cast, with the legion's index in the line-up.</summary>
    static readonly (uint Frame, int Legion)[] orders_ = [(30, 0), (60, 3), (61, 1), (90, 2), (140, 4), (140, 5), (200, 0)];

    [Fact]
    public void The_same_orders_give_the_same_battle_with_any_display()
    {
        using var stage = new StageWorld();
        var setup = stage.Setup();
        cs_battle_result? first = null;
        // Each entry gives the display steps per second, the clock's speed and the period of the
        // pauses in steps, where 0 means no pauses.
        foreach (var (rate, speed, pausedEvery) in ((int, float, int)[])[(15, 1, 0), (30, 1.5f, 70), (60, 2, 0)])
        {
            var trace = new BattleTrace();
            var result = Play(stage, setup, rate, speed, pausedEvery, trace);
            var again = new BattleTrace();
            // The replay has no display and takes its orders from the result's own log, so equal
            // traces show that neither the display nor the pauses reached into the battle.
            var checkedResult = HeadlessBattle.replay(GameMgr.inst, GameMgr.inst.battleScripts, HeadlessBattle.replayOf(setup, result), again);
            Assert.Equal(0, trace.firstDifference(again));
            Assert.Equal(checkedResult!.ToBytes(), result.ToBytes());
            // The first round only stores its result and compares it with itself. The later rounds
            // are compared with that one byte for byte.
            Assert.Equal((first ??= result).ToBytes(), result.ToBytes());
        }
        // The seven orders must all be in the log. Otherwise the battles might agree merely
        // because orders were refused.
        Assert.Equal(orders_.Length, first!.off_input_logs.logs.Count);
        stage.AssertClean();
    }

    static cs_battle_result Play(StageWorld stage, cs_battle_field_info setup, int rate, float speed, int pausedEvery, BattleTrace trace)
    {
        stage.Begin(setup);
        var battle = stage.Battle;
        var legions = stage.Battle.offensive.legions.ToArray();
        uint last = 0u;
        for (int frame = 0; stage.Result is null; frame++)
        {
            // With a period of 70, steps 0 to 9 of each period stop the clock and steps 61 to 69
            // set the battle's own pause, so both kinds are tried. During the battle cry the clock
            // runs at 1.
            stage.World.Clock.Scale = battle.isBattleCryStage ? 1 : pausedEvery > 0 && frame % pausedEvery < 10 ? 0 : speed;
            battle.pause.Own = pausedEvery > 0 && frame % pausedEvery > pausedEvery - 10;
            stage.World.Step(1.0 / rate);
            // A display step need not execute a battle frame. Without this check the same frame
            // would be traced twice and its orders given twice.
            if (battle.frameId_lastExecuted == last) continue;
            last = battle.frameId_lastExecuted;
            trace.add(battle);
            foreach (var (_, legion) in orders_.Where(o => o.Frame == last)) battle.offensive.uiTryCastLegionActiveSkill(legions[legion]);
        }
        var result = stage.Result!;
        stage.World.Clock.Scale = 1;
        stage.End();
        return result;
    }

    [Fact]
    public void The_battle_against_Lu_Bu_shows_captions_and_his_wound_and_retreat()
    {
        using var stage = new StageWorld(level: 40);
        stage.Begin(stage.Setup(10018));
        HashSet<string> seen = [];
        for (int i = 0; i < 1000 && stage.Result is null; i++)
        {
            // Taps advance the dialogue.
            stage.Click(new Vector2(568, 300));
            stage.Run(0.3, 0.1);
            seen.UnionWith(stage.World.Scenes.FindAll<UI_BattleDlgHeroAction>().Select(card => card.Name));
            // "Word" is no card but a marker added here while a caption is showing, so that one
            // set holds everything seen during the battle.
            if (stage.Screen.hudMgr.hudImageText.activeCount > 0) seen.Add("Word");
        }
        Assert.Equal(["Withdrawing", "Word", "Wounded"], seen.Order(StringComparer.Ordinal));
        stage.AssertClean();
    }

    [Fact]
    public void A_debug_line_is_drawn_for_its_time_in_debug_builds_only()
    {
        using var stage = new StageWorld();
        stage.Begin(stage.Setup());
        stage.Run(0.1);
        // The plain build comes first, since a line drawn in a debug build would still be showing
        // in the next round. The height above 9999 tells this line of length 10000 from others.
        foreach (bool isDebug in (bool[])[false, true])
        {
            Client.Current.Log.IsDebug = isDebug;
            BattleDebug.drawLine(FP.Vector2.zero, new(FP.Number.N0, FP.Number.N10000), 255, 0, 0, duration: 2);
            stage.Run(1);
            var lines = stage.World.Scenes.FindAll<BattleHUDLine2>().FindAll(line => line.Object.IsActiveInHierarchy && line.center.Rect.Height > 9999);
            Assert.Equal(isDebug ? [new Color(1, 0, 0)] : [], lines.Select(line => line.center.Color));
        }
        // Together with the last round's one second this makes 2.1, just past the line's duration
        // of 2.
        stage.Run(1.1);
        Assert.DoesNotContain(stage.World.Scenes.FindAll<BattleHUDLine2>(), line => line.center.Rect.Height > 9999);
    }

    [Fact]
    public void A_finished_battle_is_garbage_collected()
    {
        using var stage = new StageWorld();
        stage.World.Step(0.1);
        var before = stage.World.Scenes.Current.Roots.ToArray();
        var (display, battle) = Play(stage);
        for (int i = 0; i < 3; i++) stage.World.Step(0.03);
        GC.Collect();
        Assert.Equal(before, stage.World.Scenes.Current.Roots);
        Assert.False(display.IsAlive);
        Assert.False(battle.IsAlive);
        stage.AssertClean();

        // Kept from being inlined so that its references to the battle and the display are gone
        // from the stack when the collector runs.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (WeakReference, WeakReference) Play(StageWorld stage)
        {
            stage.Begin(stage.Setup());
            stage.Run(40);
            Assert.NotEmpty(stage.Battle.legions);
            return stage.End();
        }
    }

    [Fact]
    public void A_finished_battles_scene_is_released()
    {
        using var world = new FormationWorld([1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        world.Click("<ForceGuide>UI_Battle_Start");
        world.Agree();
        world.Run(8);
        var (scene, battle) = Now();
        world.World.Scenes.Load("ui_main");
        world.Run(0.5);
        GC.Collect();
        Assert.Null(BattleField.inst);
        Assert.False(scene.IsAlive);
        Assert.False(battle.IsAlive);
        world.AssertClean();

        [MethodImpl(MethodImplOptions.NoInlining)]
        static (WeakReference, WeakReference) Now()
        {
            Assert.True(BattleField.inst!.frameId > 0);
            return (new(BattleMgr.inst), new(BattleField.inst));
        }
    }
}
