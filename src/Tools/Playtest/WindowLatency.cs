using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// Measures how long each window of a playtest takes to show, from the last click or key; where a request or the loading screen lies between, from its end.
/// The frame that handles the click is the first, and the last is the first in which the window is not wholly transparent.
/// </summary>
sealed class WindowLatency
{
    public readonly record struct Opening(string Window, int Frames, TimeSpan Time);

    readonly Playtest game_;
    readonly HashSet<SceneObject> shown_ = [];
    bool isAnswered_, wasWaiting_, wasLoading_;
    int frames_;
    TimeSpan time_;

    public WindowLatency(Playtest game)
    {
        game_ = game;
        game.Simulation.Network.MaxLatency = 0;
        game.Simulation.Answered += (_, _) => isAnswered_ = true;
        game.Stepped += Count;
    }

    public List<Opening> Openings { get; } = [];

    /// <summary>A window is open but has not been visible yet.</summary>
    public bool IsAppearing => Manager?.OpenWindows.Any(w => !shown_.Contains(w)) == true;

    UIWindowMgr? Manager => game_.World.Client.Find<UIWindowMgr>().Live();

    bool BeginsCount => isAnswered_ || wasWaiting_
        || game_.World.Input.Events.Any(e => e.Kind is InputKind.Down or InputKind.Up or InputKind.KeyDown or InputKind.KeyUp);

    void Count(TimeSpan frame)
    {
        if (BeginsCount)
        {
            isAnswered_ = false;
            frames_ = 0;
            time_ = TimeSpan.Zero;
        }
        // The loading screen covers the frame in which it ends, and with it the collection of the old scene's garbage.
        if (!wasLoading_)
        {
            frames_++;
            time_ += frame;
        }
        using var _ = game_.World.Client.Enter();
        wasLoading_ = UIDlgMgr.isLoading;
        wasWaiting_ = wasLoading_ || UIDlgMgr.Inst is { } dialogs && dialogs.NetWaiting.WaitPanel.Object.IsActive;
        if (Manager is not { } manager) return;
        shown_.IntersectWith(manager.OpenWindows);
        foreach (var window in manager.OpenWindows)
            if (IsVisible(window) && shown_.Add(window)) Openings.Add(new(window.Name, frames_, time_));
    }

    static bool IsVisible(SceneObject window)
    {
        for (var at = window; at != null; at = at.Parent)
            if (at.Get<OpacityGroup>() is { Alpha: <= 0 }) return false;
        return window.IsActiveInHierarchy;
    }
}
