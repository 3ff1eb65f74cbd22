/*
 * Fights battles set up in the developer scene's form and compares them by the result line in its
 * log. Play fights once with a dump being written, changes the attackers, loads the dump and
 * demands the same line; a third battle tests the kill shortcut. Start and Finish frame each
 * battle, and Finish returns to the form, where the next one is set up.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Fills the battle editor's form, fights and dumps the battle; then plays the dump, which must end the same way.</summary>
sealed class EditorRoute : IRoute
{
    public string Name => "editor";

    public bool IsFreshAccount => true;

    public void Play(Playtest game)
    {
        DeveloperScene.Open(game.World, "kill-shortcut");
        SetAll(game, "Mine", "SetCount", "7");
        game.Tap("Mine/SetDefault");
        SetAll(game, "Mine", "SetLevel", "30");
        SetAll(game, "Enemy", "SetCount", "4");
        Enter(game, "Enemy/Slot2/Id", "14010");
        // The dump must be switched on before the first battle, because the second one loads it.
        game.Tap("random", "Write dump");
        game.Checkpoint("form");
        string first = Fight(game, "fought");

        // With these attackers only the dump can bring the same result.
        SetAll(game, "Mine", "SetCount", "1");
        game.Tap("BFInfo_loadFromFile");
        game.Checkpoint("load the dump");
        string second = Fight(game, "loaded");
        // The whole log line is compared, so any detail in it must match, not just the winner.
        if (first != second) throw new RobotException($"The dump ends differently:\n{first}\n{second}");
        game.Checkpoint("same result");

        game.Tap("BFInfo_loadFromFile");
        Start(game);
        // Press holds a key down until Release, so M is still down when S follows, and the two
        // work together.
        game.World.Input.Press(Key.M);
        game.World.Input.Press(Key.S);
        game.Checkpoint("kill shortcut", 0.4);
        if (!Finish(game).Contains("off_win", StringComparison.Ordinal)) throw new RobotException("The defenders have survived the shortcut.");
    }

    /// <summary>Replaces the text of a field.</summary>
    public static void Enter(Playtest game, string field, string text)
    {
        game.Tap(field);
        // Control+A marks the old text, so typing replaces it. Control must be released before the
        // typing, or the characters would arrive as shortcuts.
        game.World.Input.Press(Key.Control);
        game.Robot.Press(Key.A);
        game.World.Input.Release(Key.Control);
        game.World.Input.Type(text);
        game.Robot.Press(Key.Enter);
    }

    /// <summary>
    /// Each side has one number field for several buttons, so the number is entered anew before
    /// each button that applies it.
    /// </summary>
    static void SetAll(Playtest game, string side, string button, string number)
    {
        Enter(game, $"{side}/Number", number);
        game.Tap($"{side}/{button}");
    }

    static string Fight(Playtest game, string note)
    {
        Start(game);
        game.Checkpoint($"{note} battle", 12);
        game.Robot.Find("Continue");
        game.Checkpoint($"{note} result");
        return Finish(game);
    }

    static void Start(Playtest game)
    {
        game.Tap("Ready");
        LeaveFormation(game);
        // While there is no battlefield the pattern doesn't match, so this waits for the battle to
        // exist as well as for its opening cry to end.
        game.Robot.WaitUntil(() => BattleField.inst is { isBattleCryStage: false }, "battle");
    }

    public static void LeaveFormation(Playtest game)
    {
        // Each try first taps the intro's skip button. If that lands, the condition is false and
        // the next try follows; only without an intro is the start button tapped, which ends the
        // wait.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Intro/Skip") && game.Robot.TryTap("<ForceGuide>UI_Battle_Start"), "start button");
    }

    /// <summary>Leaves the result screen for the developer scene, and returns the result as its log shows it.</summary>
    public static string Finish(Playtest game)
    {
        // The result screen closes by one of two controls, so both are tried until one reacts.
        game.Robot.WaitUntil(() => game.Robot.TryTap("Continue") || game.Robot.TryTap("Watched/Anywhere"), "result screen");
        game.Robot.Find("Log");
        // The log's last line must be the result, so this has to be read before anything else is
        // logged.
        return DeveloperScene.Current.Lines[^1].Text is var line && line.StartsWith("Battle over", StringComparison.Ordinal)
            ? line
            : throw new RobotException("The log shows no result: " + line);
    }
}
