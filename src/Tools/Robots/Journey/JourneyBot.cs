using Banners.Engine;

namespace Banners.Tools;

/// <summary>A step of a forced guide or tutorial, counted from 1.</summary>
readonly record struct GuideStep(string Guide, int Number)
{
    public override string ToString() => $"{Guide} {Number}";
}

/// <summary>
/// A robot that plays a new account as an attentive person would: it follows every guide, reads what is shown, trains its
/// heroes and does its daily tasks. It decides by reading the models, and acts by pointer and back key alone.
/// </summary>
sealed partial class JourneyBot(Playtest game)
{
    /// <summary>Something has led away from the screen that a task was working on.</summary>
    sealed class Interruption : Exception;

    const int MaxInterruptions = 30, MaxErrors = 20;

    /// <summary>Logged errors and failed tasks. The run goes on after each, because it is too long to stop at the first.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>The steps that forced guides and tutorials have asked for.</summary>
    public HashSet<GuideStep> GuideSteps { get; } = [];

    /// <summary>The program is restarted when a guide first shows such a step.</summary>
    public Predicate<GuideStep> RestartsAt { get; init; } = _ => false;

    public List<GuideStep> Restarts { get; } = [];

    Robot Robot => game.Robot;
    PlayerState Player => game.Model;
    static GameMgr Tables => GameMgr.inst;
    public int Level => Player.playerInfo.level;

    static string Button(E_g_function feature) => UIForceGuide.getName_MainButton_Button(feature);

    bool IsOpen(E_g_function feature) => Player.FuncIsOpen(feature);

    bool HasSeenGuide(string name) => GuideSteps.Contains(new(name, 1));

    /// <summary>Notes an error, for <see cref="Finish"/> to fail with.</summary>
    public void Require(bool condition, string error)
    {
        if (!condition && !Errors.Contains(error)) Errors.Add(error);
    }

    /// <summary>Moves the clock to the next time that it shows this hour. Stays when that hour has already passed today, unless it is midnight.</summary>
    public void SleepUntil(double hour) => FromTown(() =>
    {
        if (hour == 0 || game.Simulation.Time.GetUtcNow().TimeOfDay.TotalHours < hour) game.SkipTo(hour);
    });

    /// <summary>Fails the route after any fault, or when one of these guides has not been shown.</summary>
    public void Finish(params IEnumerable<string> guides)
    {
        if (guides.Where(guide => !HasSeenGuide(guide)).ToList() is [_, ..] missed) Errors.Add("Never shown: " + string.Join(' ', missed));
        if (Errors.Count > 0) throw new RobotException(string.Join('\n', Errors.Select(fault => fault.Split('\n')[0])));
    }

    /// <summary>Does a task from the town, and again when it is interrupted.</summary>
    public void FromTown(Action task)
    {
        for (int tries = 0; tries < MaxInterruptions; tries++)
            try
            {
                GoHome();
                wasChallenged_ = false;
                task();
                return;
            }
            catch (Interruption)
            {
                // Each task looks first at what is left to do.
            }
            catch (RobotException fault) when (fault is not LoggedErrorException && (wasChallenged_ || game.IsChallenged))
            {
                // Another player's challenge comes at any moment, and its message box takes the tap.
                wasChallenged_ = false;
            }
            catch (RobotException fault) when (Errors.Count < MaxErrors)
            {
                Errors.Add($"At step {Step}, level {Level}: {Failures.Describe(fault)}");
                game.Checkpoint("fault", 0);
                Console.WriteLine(Errors[^1]);
                return;
            }
        throw new RobotException("A task is interrupted again and again.");
    }

    /// <summary>Taps the controls in turn, and handles whatever each triggers: rewards, confirmations, guides, a whole battle.</summary>
    public void Tap(params ReadOnlySpan<string> things)
    {
        foreach (string thing in things)
        {
            HandlePopups(quietSeconds: 0);
            Robot.Tap(thing);
            HandlePopups();
        }
    }

    void Tap(SceneObject thing)
    {
        Robot.Tap(thing);
        HandlePopups();
    }

    void Open(params ReadOnlySpan<E_g_function> buttons)
    {
        foreach (var button in buttons) Tap(Button(button));
    }

    /// <summary>The back key doesn't reach an offer that the town has opened by itself.</summary>
    void Back()
    {
        if (game.TopWindow is { } window && UIWindowMgr.inst!.getTopWindow() == null) Robot.TryTap($"{window}/{UIForceGuide.getName_Window_CloseBtn()}");
        else Robot.Press(Key.Escape);
        HandlePopups();
    }

    /// <summary>Goes back until the town is free and has nothing more to announce.</summary>
    void GoHome()
    {
        HandlePopups(quietSeconds: 0);
        for (int steps = 0; !IsInTown || game.TopWindow is not null || UIWindowMgr.inst!.getTopScene()!.Get<UIScene>()!.events.Count > 0; steps++)
        {
            if (steps > 100) throw new RobotException("No way leads back to a quiet town. On the screen:" + Robot.Screen.Describe());
            if (IsInTown && game.TopWindow is null) HandlePopups();
            else Back();
        }
    }

    static bool IsInTown => Room.inst != null && BattleMgr.inst == null && WorldMap.inst == null;
}
