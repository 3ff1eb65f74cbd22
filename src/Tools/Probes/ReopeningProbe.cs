using System.Text.RegularExpressions;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// An open window must not hide what has changed in the world. Each one that closes is opened again with the same parameters: what it has shown unchanged from
/// its opening to its end must still be there. Whatever has changed on it may be the player's own choice, and is left out.
/// </summary>
sealed partial class ReopeningProbe
{
    /// <summary>In seconds: a window is read when it has stopped changing for the one time, or after the other.</summary>
    const double StillTime = 0.4, LongestMotion = 2.5;

    /// <summary>When a larger part of a window has changed, it shows another hero, shop or day by the player's choice.</summary>
    const double MaxChange = 0.1;

    /// <summary>A closed window is compared only if it was read within this time.</summary>
    static readonly TimeSpan maxAge_ = TimeSpan.FromSeconds(5);

    /// <summary>What may differ, by its path.</summary>
    static readonly (string Path, string Reason)[] exceptions_ =
    [
        ("^UI_HeroSelect/", "closing it takes the choice"),
        ($@"^UI_Arena/Object/Rivals/Content/($|UI_Arena_Rival\[(?!{SamplePlayer.Name(true)}|{SamplePlayer.Name(false)}))", "each opening draws other rivals"),
        ("^UI_(Rank|AllianceList)/", "others go on, and each opening asks for the present list"),
        ("^UI_AllianceAuction/Object/TouchArea/Content/", "a closed lot stays until the player refreshes the list"),
        ("^UI_JueZhan", "the war goes on, and its map follows every 30 seconds"),
        ("^UI_WorldBoss/Object/Open/", "others fight the bosses, and it follows every 30 seconds"),
        ("^UI_Lineup/Object/Places/", "the cards keep their order while heroes are trained"),
        ("^UI_Loot/", "its rewards are shown once"),
        ("^UI_Hat/Image/Paper/Object/", "it describes the first title that is worn"),
        ("^UI_Pay/Object/VipPage/", "it opens at the present VIP level"),
        ("^UI_SevenDayActivities/", "it opens at the present day, and counts its offers as seen"),
        ("^UI_StrongFeedback/$", "its button comes at the end of an animation"),
    ];

    sealed record Watched(string Name, OpenData? Parameters, SceneObject Scene, WindowView First)
    {
        public WindowView Last { get; set; } = First;

        /// <summary>What has ever changed, even if it looks as at first again.</summary>
        public HashSet<string> Changed { get; } = [];
        public DateTimeOffset Time { get; set; }
        public (int Answers, int Pushes) News { get; set; }
        public int Presses { get; set; }
    }

    readonly Playtest game_;
    readonly Action<string> report_;
    readonly Dictionary<SceneObject, Watched> windows_ = [];
    readonly HashSet<SceneObject> touched_ = [];
    int answers_, pushes_, presses_;
    bool isBusy_;

    /// <param name="report">Takes one line for each control that was out of date.</param>
    public ReopeningProbe(Playtest game, Action<string> report)
    {
        game_ = game;
        report_ = report;
        game.Simulation.Answered += (_, _) => answers_++;
        game.Simulation.Pushed += type =>
        {
            if (!IsAboutTown(type)) pushes_++;
        };
        game.Settled += Look;
        game.Stepped += _ => NoteTouch();
    }

    static bool IsAboutTown(cs_s_push_type type) =>
        type is cs_s_push_type.pong or cs_s_push_type.groupchat_msg || $"{type}".StartsWith("room", StringComparison.Ordinal);

    /// <summary>How many windows were compared.</summary>
    public int Comparisons { get; private set; }

    /// <summary>Times run on between the two readings.</summary>
    [GeneratedRegex(@"\d+(:\d\d)+|(\d+ ?(天|小时|分钟?|秒|[dhms]\b|min|day|hour|sec)[a-z]* ?)+前?( ago)?|刚刚|just now")]
    private static partial Regex TimePattern();

    DateTimeOffset Now => game_.Simulation.Time.GetUtcNow();

    bool IsQuiet => !game_.IsBusy && game_.Guide is null && !UIDlgMgr.isOpenMessageBox && UIWindowMgr.inst is { } manager
        && game_.TopWindow == manager.getTopWindow()?.Name;

    /// <summary>A window that was touched before it was first read may already show the player's choice.</summary>
    void NoteTouch()
    {
        if (!game_.World.Input.IsPressed()) return;
        presses_++;
        if (game_.World.Client.Find<UIWindowMgr>().Live()?.getTopWindow() is { } top && !windows_.ContainsKey(top))
            touched_.Add(top);
    }

    public void Look()
    {
        if (isBusy_ || !IsQuiet) return;
        isBusy_ = true;
        foreach (var (window, closed) in windows_.Where(w => w.Key.IsDestroyed).ToList())
        {
            windows_.Remove(window);
            // Since the last reading nothing may have happened but the press that closed the window.
            bool isCurrent = closed.News == (answers_, pushes_) && presses_ <= closed.Presses + 1 && Now - closed.Time < maxAge_;
            if (isCurrent && closed.Scene == UIWindowMgr.inst!.getTopScene()) Compare(closed);
        }
        if (UIWindowMgr.inst!.getTopWindow() is { } top && !touched_.Contains(top)) Watch(top);
        isBusy_ = false;
    }

    void Watch(SceneObject window)
    {
        if (ReadStill(window) is not { } view) return;
        if (!windows_.TryGetValue(window, out var watched))
            windows_[window] = watched = new(window.Name, UIWindowMgr.ParametersOf(window), UIWindowMgr.inst!.getTopScene()!, view);
        watched.Changed.UnionWith(watched.Last.ChangesIn(view));
        watched.Last = view;
        watched.Time = Now;
        watched.News = (answers_, pushes_);
        watched.Presses = presses_;
    }

    /// <summary>Numbers roll and pictures fade in. Null if the window closes meanwhile.</summary>
    WindowView? ReadStill(SceneObject window)
    {
        var view = new WindowView(game_.Robot.Screen, window);
        for (double waited = 0; waited < LongestMotion; waited += StillTime)
        {
            game_.Wait(StillTime);
            if (window.IsDestroyed) return null;
            var before = view;
            view = new(game_.Robot.Screen, window);
            if (view.IsSameAs(before)) break;
        }
        return view;
    }

    void Compare(Watched closed)
    {
        // A slow reply would leave the new window empty.
        game_.Simulation.Network.MaxLatency = Math.Min(game_.Simulation.Network.MaxLatency, 0.05);
        UIWindowMgr.open(closed.Name, closed.Parameters);
        game_.Settle();
        if (!IsQuiet || UIWindowMgr.inst!.getTopWindow() is not { } window || window.Name != closed.Name || ReadStill(window) is not { } fresh)
            return;
        if (closed.News.Pushes == pushes_ && closed.Changed.Count < MaxChange * closed.First.Count) Note(closed, fresh);
        UIWindowMgr.close(window);
        game_.Settle();
    }

    void Note(Watched closed, WindowView fresh)
    {
        Comparisons++;
        foreach (var (path, shown) in closed.Last)
            if (closed.First.ContainsKey(path) && !closed.Changed.Contains(path) && fresh.TryGetValue(path, out string? now) && !IsSame(shown, now)
                && !Array.Exists(exceptions_, e => Regex.IsMatch(path, e.Path)))
                report_($"{path} shows \"{shown}\", and when opened again \"{now}\"");
    }

    static bool IsSame(string shown, string now) => shown == now || TimePattern().Replace(shown, "#") == TimePattern().Replace(now, "#");
}
