/*
 * Shows the talk and cutscenes that interrupt a battle. Challenge and Oath start battles that
 * bring their own scene and wait until it is on the screen, and Answer goes on from Challenge with
 * a tap. Fate needs no such battle: it plays a general's card animation by name in an ordinary
 * one, and its callers choose the animation and the moment.
 */
using System.Numerics;

namespace Banners.Tools;

/// <summary>Dialogues and cutscenes in a battle.</summary>
static class BattleTalkShots
{
    [Shot("battle-talk", IsInspected = false)]
    static void Challenge(Playtest game)
    {
        var battle = StagedBattle.Start(game, StagedBattle.Setup(game, 10018));
        // The pattern also fails while dlgMgr is null, so the wait covers the time before the
        // dialogue's manager exists.
        game.Robot.WaitUntil(() => battle.dlgMgr is { dlgBackgroud.IsActiveInHierarchy: true }, "the dialogue");
        game.Wait(1);
    }

    [Shot("battle-talk-answer", IsInspected = false)]
    static void Answer(Playtest game)
    {
        Challenge(game);
        // A tap at a fixed point and not on a named object, so it depends on the dialogue's
        // layout.
        game.Robot.Tap(new Vector2(568, 330));
        game.Wait(1);
    }

    [Shot("battle-oath", IsInspected = false)]
    static void Oath(Playtest game)
    {
        var battle = StagedBattle.Start(game, StagedBattle.Setup(game, 10011));
        game.Robot.WaitUntil(() => battle.display.dialog.isExec, "the cutscene");
        // Counted from the start of the cutscene, not of the battle.
        game.Wait(3.6);
    }

    [Shot("battle-slain", IsInspected = false)]
    static void Slain(Playtest game) => Fate(game, "zhansha", 1);

    [Shot("battle-wounded", IsInspected = false)]
    static void Wounded(Playtest game) => Fate(game, "zhongshang", 0.45);

    [Shot("battle-withdraws", IsInspected = false)]
    static void Withdraws(Playtest game) => Fate(game, "chetui", 1.05);

    /// <summary>A general's death, wounding or retreat animation, at its peak.</summary>
    static void Fate(Playtest game, string fate, double seconds)
    {
        // The battle runs for 2.7 seconds first, and dlgMgr must exist by then. The last wait
        // picks the moment within the animation, so a change in an animation's timing means a new
        // number in its caller.
        var battle = StagedBattle.Start(game);
        game.Wait(2.7);
        battle.dlgMgr!.play_card_anim(fate, "14073");
        game.Wait(seconds);
    }
}
