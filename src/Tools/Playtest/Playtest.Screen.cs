using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// Screen operations. Controls are named by their object or their visible text, and "UI_Mail/Take" is Take within UI_Mail; the robot waits for them and scrolls
/// to them.
/// </summary>
public sealed partial class Playtest
{
    /// <summary>Longer than a window's fade, and than a request and its reply.</summary>
    const double IdleTime = 0.35;

    int shots_;

    /// <summary>The name of the topmost window; null while none is open.</summary>
    public string? TopWindow => World.Client.Find<UIWindowMgr>().Live()?.OpenWindows.LastOrDefault()?.Name;

    /// <summary>A chapter's opening, which plays in the town.</summary>
    static bool IsInTownCutscene => Room.inst != null && UI_GameCG.Inst is { MainContent.IsActive: true };

    /// <summary>A scene or a window is loading, or a request is waited for.</summary>
    public bool IsBusy
    {
        get
        {
            using var _ = World.Client.Enter();
            return UIDlgMgr.isLoading || GameMgr.inst is { task: not EnterSceneTask.none } || UIWindowMgr.inst?.isOpeningWindow() is true || IsInTownCutscene
                || UIDlgMgr.Inst is { } dialogs && (dialogs.NetWaiting.WaitPanel.Object.IsActive || dialogs.LoadWaiting.WaitPanel.Object.IsActive);
        }
    }

    /// <summary>Raised whenever the game has come to rest after an action.</summary>
    internal event Action? Settled;

    /// <summary>Waits until nothing is loading, waiting or fading in any more.</summary>
    public void Settle()
    {
        double calmSince = World.Clock.RealTime;
        Robot.WaitUntil(() =>
        {
            if (IsBusy) calmSince = World.Clock.RealTime;
            return World.Clock.RealTime - calmSince >= IdleTime;
        }, "end of the loading or waiting");
        Settled?.Invoke();
    }

    /// <summary>Opens a window directly, without navigating to it.</summary>
    public void Open(string window, OpenData? data = null)
    {
        Do(() => UIWindowMgr.open(window, data));
        Settle();
    }

    /// <summary>Opens a feature as its button does.</summary>
    public void Open(E_g_function feature)
    {
        Do(() => FuncUtil.OpenWindowByFunctionType(feature));
        Settle();
    }

    /// <summary>Taps the controls in turn, each time waiting for what the tap started.</summary>
    public void Tap(params ReadOnlySpan<string> targets)
    {
        foreach (string target in targets)
        {
            Robot.Tap(target);
            options_.Trace?.Invoke($"        tapped {target}");
            if (!World.Desktop.IsQuitting) Settle();
        }
    }

    /// <summary>Taps twice on the same spot, as slowly as people double-click, whatever has come there meanwhile.</summary>
    public void DoubleTap(SceneObject target)
    {
        Robot.Tap(target);
        Wait(0.35);
        Robot.Tap(World.Input.Position);
        Settle();
    }

    public void DoubleTap(string target) => DoubleTap(Robot.Find(target));

    /// <summary>The back key.</summary>
    public void Back()
    {
        Robot.Press(Key.Escape);
        Settle();
    }

    public void Wait(double seconds) => Robot.Wait(seconds);

    public bool Sees(string what) => Robot.Sees(what);

    /// <summary>All text on an object and below it.</summary>
    public string Read(string what) => Robot.Read(what);

    /// <summary>The text of a key in the language of this game, to look for it on the screen.</summary>
    public string Text(string key, params object[] args)
    {
        using var _ = World.Client.Enter();
        return StringUtil.Wildcard(StringUtil.Fmt(Localization.findLocText(key), args));
    }

    /// <summary>The active component of this type, such as an open window; waits for it.</summary>
    public T Find<T>() where T : Component
    {
        Robot.WaitUntil(() => World.Scenes.Find<T>() != null, typeof(T).Name);
        return World.Scenes.Find<T>()!;
    }

    /// <summary>Someone asks for a duel. In the town a bot may do so at any time, and the question covers everything else.</summary>
    public bool IsChallenged
    {
        get
        {
            using var _ = World.Client.Enter();
            if (!UIDlgMgr.isOpenMessageBox) return false;
            string question = Text("ui_town_challengeRequest", "\n").Split('\n').MaxBy(part => part.Length)!.Trim();
            return Robot.Screen.Read(UIDlgMgr.Inst!.Object).Contains(question, StringComparison.Ordinal);
        }
    }

    /// <summary>Dismisses rewards, announcements, dialogues and challenges, until none has appeared for a second.</summary>
    public void DismissPopups()
    {
        string[] popups = ["UI_Loot", "UI_FlyRwd", "UI_Talk"];
        double calmSince = World.Clock.RealTime;
        Robot.WaitUntil(() =>
        {
            string? shown = IsChallenged ? "No" : Array.Find(popups, Sees);
            // A drawn card in the middle of the rewards would open its hero.
            if (shown is "UI_Loot" && Robot.PointOn(Robot.Find(shown)) is not null) Robot.Tap(new System.Numerics.Vector2(8));
            else if (shown is not null) Robot.TryTap(shown);
            if (shown is not null || IsBusy) calmSince = World.Clock.RealTime;
            return World.Clock.RealTime - calmSince >= 1;
        }, "end of the rewards and talks");
    }

    /// <summary>A checkpoint of a route: a line in its output and, with --shots, a screenshot.</summary>
    /// <param name="after">Seconds to wait before the screenshot. They also pass without one, so that both runs are the same.</param>
    public void Checkpoint(string what, double after = 0.5)
    {
        Trace(what);
        Wait(after);
        if (options_.Shots is { } folder) Screenshot(Path.Combine(folder, $"{++shots_:000}-{what.Replace(' ', '-').Replace('/', '-')}.png"));
        else Step();
    }

    /// <summary>A line in a route's output, without a screenshot.</summary>
    public void Trace(string what) => options_.Trace?.Invoke($"{World.Clock.RealTime,5:0} s {what}");

    /// <summary>Saves the next frame.</summary>
    public void Screenshot(string path) => AtEndOfFrame(() => World.Device.SaveScreen(path));

    /// <summary>Steps one frame, and acts when it has been drawn.</summary>
    internal void AtEndOfFrame(Action action)
    {
        World.Client.Coroutines.Start(Act());
        var sparing = World.Device as ScreenshotDevice;
        sparing?.IsDrawing = true;
        Step();
        sparing?.IsDrawing = false;

        IEnumerator<Wait> Act()
        {
            yield return Banners.Wait.EndOfFrame;
            action();
        }
    }
}
