using System.Diagnostics;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>The client or the server has logged an error that was not expected.</summary>
public sealed class LoggedErrorException(string errors) : RobotException(errors);

/// <summary>
/// The whole game for tests, screenshots and routes: the real client with its templates, the real tables and the real server,
/// on simulated time and used by pointer. While it lives, its client is the current one, so <c>GameMgr.inst</c> works.
/// An error that the client or the server logs ends the test in the same frame, unless it was announced with <see cref="ExpectError"/>.
/// </summary>
public sealed partial class Playtest : IDisposable
{
    /// <summary>In frames; no panel is shown for less.</summary>
    const int PanelSearchInterval = 15;

    readonly IGameHost host_;
    readonly PlaytestOptions options_;
    readonly List<string> errors_;
    readonly Dictionary<string, Action<string>?> expected_;
    Client.Scope? scope_;
    int steps_;

    /// <param name="first">The game that this one joins: an error in either fails the one being stepped.</param>
    Playtest(IGameHost host, PlaytestOptions options, Playtest? first = null)
    {
        errors_ = first?.errors_ ?? [];
        expected_ = first?.expected_ ?? [];
        host_ = host;
        options_ = options;
        host.Logged += OnLog;
    }

    /// <summary>The sample player, standing in the town with nothing open.</summary>
    /// <param name="arrange">Changes his record before he logs in, so that nothing is pushed or announced.</param>
    public static Playtest InTown(Action<Player>? arrange = null, PlaytestOptions? options = null) => Begin(options, game => game.EnterAsSample(arrange));

    /// <summary>The program as it starts on a new device.</summary>
    public static Playtest AtTitle(PlaytestOptions? options = null) => Begin(options, game => game.Start());

    /// <summary>A developer scene; nobody is logged in.</summary>
    /// <param name="settings">As on the command line: "cycle=20".</param>
    public static Playtest InScene(string name, PlaytestOptions? options = null, params string[] settings) =>
        Begin((options ?? new()) with { HasBots = false }, game =>
        {
            game.Start();
            game.Simulation.ExtraServices.Add(new BattleCheckService(game.Simulation.Server.Tables));
            DeveloperScene.Open(game.World, name, settings);
            game.Step();
        });

    /// <summary>The server is running; the client is not yet started.</summary>
    internal static Playtest Begin(PlaytestOptions? options, Action<Playtest> begin)
    {
        options ??= new();
        var game = new Playtest(options.Mode is PlaytestMode.Live ? new LiveHost() : new SimulatedHost(options), options);
        try
        {
            begin(game);
            return game;
        }
        catch
        {
            game.Dispose();
            throw;
        }
    }

    public World World => host_.World;

    public Robot Robot { get; private set; } = null!;

    /// <summary>The player as the client knows him.</summary>
    public PlayerState Model => World.Client.Find<GameMgr>()!.playerState;

    public bool IsEnglish => options_.IsEnglish;

    public int Seed => options_.Seed;

    /// <summary>The server, the network and the clock: for cut links, slow replies and clients without a screen.</summary>
    public Simulation Simulation => Simulated.Simulation;

    /// <summary>The windows that have been on the screen.</summary>
    public HashSet<string> OpenedWindows { get; } = [];

    SimulatedHost Simulated => host_ as SimulatedHost ?? throw new RobotException("This needs simulated time and can't be played live.");

    /// <summary>Starts the program, which shows its title.</summary>
    public void Start()
    {
        host_.Start();
        Attach();
    }

    void Attach()
    {
        scope_ = World.Client.Enter();
        Robot = new(World, Step) { Timeout = options_.Timeout };
    }

    /// <summary>Ends the program wherever it is, as closing its window does. Its files and the server stay.</summary>
    public void Stop()
    {
        scope_?.Dispose();
        scope_ = null;
        host_.Stop();
    }

    /// <summary>Ends the program by the back key and a yes.</summary>
    public void Quit()
    {
        Back();
        Tap("Yes");
        Robot.WaitUntil(() => World.Desktop.IsQuitting, "end of the program");
        Stop();
    }

    /// <summary>Errors that contain this text are expected and don't fail the test.</summary>
    public void ExpectError(string error, Action<string>? onError = null) => expected_[error] = onError;

    /// <summary>A loading overlay that times out counts as an error. A live server logs on its own thread.</summary>
    void OnLog(string who, string text, string stack, LogKind kind)
    {
        if (kind is not (LogKind.Error or LogKind.Exception) && !text.EndsWith(UIDlgMgr_Waiting.TimedOut, StringComparison.Ordinal)) return;
        if (expected_.Keys.FirstOrDefault(text.Contains) is { } expected) expected_[expected]?.Invoke($"{text}\n{stack}".Trim());
        else lock (errors_) errors_.Add($"{who}: {text}\n{stack}".Trim());
    }

    /// <summary>Raised after each frame, with the wall time that it took.</summary>
    internal event Action<TimeSpan>? Stepped;

    /// <summary>One frame of the server and of all clients.</summary>
    public void Step()
    {
        long start = Stopwatch.GetTimestamp();
        host_.Step();
        Stepped?.Invoke(Stopwatch.GetElapsedTime(start));
        if (World.Client.Find<UIWindowMgr>().Live() is { } windows) OpenedWindows.UnionWith(windows.OpenWindows.Select(w => w.Name));
        if (options_.CountsPanels && ++steps_ % PanelSearchInterval == 0) CountPanels();
        ThrowErrors();
    }

    void CountPanels()
    {
        var panels = World.Scenes.FindAll<UiComponent>().Where(c => c is UI_Notice or UI_GuideNewStage or UI_BattleDlgCardActionMgr);
        OpenedWindows.UnionWith(panels.Select(panel => panel.GetType().Name));
    }

    void ThrowErrors()
    {
        lock (errors_)
        {
            if (errors_.Count == 0) return;
            string errors = string.Join('\n', errors_.Distinct());
            errors_.Clear();
            throw new LoggedErrorException(errors);
        }
    }

    public void Dispose()
    {
        foreach (var guest in guests_) guest.Dispose();
        Stop();
        host_.Dispose();
    }
}
