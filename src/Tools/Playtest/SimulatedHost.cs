/*
 * Runs a client against a simulated server and network that several hosts can share. The first
 * host creates the Simulation and the list of hosts, and Join adds guests to that list. Start or
 * StartAndLogIn builds the client through MakeClient; after that, Step on any host advances the
 * simulation once and then every running client. Stop ends only this host's client and keeps its
 * folder for a restart, while Dispose deletes the folder and, on the first host, the simulation
 * too.
 */
using Banners.App;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>A client in a <see cref="Server.Simulation"/>: one thread, simulated time, and the same run for the same seed.</summary>
sealed class SimulatedHost : IGameHost
{
    /// <summary>Checked once a process, not by each of hundreds of games.</summary>
    static readonly Lazy<ContentFolders> content_ = new(CompiledContent.EnsureCompiled);

    readonly PlaytestOptions options_;
    readonly string folder_ = Directory.CreateTempSubdirectory("playtest-").FullName;
    readonly Storage storage_;

    /// <summary>All hosts that share the server, starting with its owner.</summary>
    readonly List<SimulatedHost> hosts_;
    Window? window_;
    bool isRunning_;

    public SimulatedHost(PlaytestOptions options)
        : this(options, new(options.Seed, content_.Value.Resources, options.HasBots, options.Language), [], "tester")
    {
        // Only the first host subscribes, so a server message is reported once however many guests
        // have joined, and a guest's Granted stays empty.
        Simulation.Logged += (who, text, stack, kind) => Logged(who, text, stack, kind);
        Simulation.Answered += (request, error) =>
        {
            if (error is cs_error.ok) Granted.Add(request);
        };
    }

    SimulatedHost(PlaytestOptions options, Simulation simulation, List<SimulatedHost> hosts, string account)
    {
        options_ = options;
        hosts_ = hosts;
        Simulation = simulation;
        Account = account;
        storage_ = new(folder_, isForgetful: true) { SharedCache = ContentWorld.Cache(content_.Value) };
        storage_.Preferences.Set(SystemInfo.IdKey, account);
        hosts.Add(this);
    }

    public event Action<string, string, string, LogKind> Logged = delegate { };

    public Simulation Simulation { get; }

    public World World { get; private set; } = null!;

    public string Account { get; }

    public List<cs_request_type> Granted { get; } = [];

    /// <summary>
    /// With seed 1, the first guest gets 2 and the second 3, as the list grows with each. Guests
    /// never open a window.
    /// </summary>
    public SimulatedHost Join(string account) =>
        new(options_ with { Mode = PlaytestMode.Headless, Seed = options_.Seed + hosts_.Count }, Simulation, hosts_, account);

    public void Start()
    {
        MakeClient();
        using var _ = World.Client.Enter();
        World.Scenes.Load("splash");
    }

    /// <summary>Does what the login screen does, without its UI and its download.</summary>
    public void StartAndLogIn()
    {
        string resources = Path.Combine(storage_.Files, "resources");
        // The link stands in for the downloaded resources. It outlives Stop, and making it again
        // on a relogin would throw.
        if (!Directory.Exists(resources)) Directory.CreateSymbolicLink(resources, content_.Value.Resources);
        MakeClient();
        using var _ = World.Client.Enter();
        var game = GameMgr.createInstance();
        SDKSystemMessage.createInstance();
        ForSDK.getDirveInfo();
        ForSDK.login();
        // This only starts the login: each stage begins in the callback of the one before, and
        // Playtest.EnterTown steps on until the main UI has loaded.
        game.initGame(() => game.verifyLogin(ClientSettings.Current.Version, 1, Account, "server", "1",
            (_, _) => game.loginGame((_, _) => game.startGame(false))));
    }

    void MakeClient()
    {
        var client = new Client(Simulation.Time, options_.Seed) { RunInBackground = Simulation.RunSynchronously };
        // A game in a window is alone in its process, and loads and unloads as the real program does.
        if (options_.Mode is not PlaytestMode.Window) client.Set(ContentWorld.Media);
        client.Log.Written += (text, stack, kind) => Logged(this == hosts_[0] ? "client" : Account, text, stack, kind);
        World = GameClient.Make(storage_, content_.Value, client, Simulation.Network,
            settings => settings with { EntryServer = "server", EntryPort = 80, LogServer = "server", LogPort = 80, FileServer = "server", FilePort = 80 },
            options_.Language);
        if (options_.Mode is PlaytestMode.Window) window_ = new(World, "Hundred Banners") { FixedStep = Simulation.Frame };
        if (window_ is not null && options_.Shots is not null) World.Device = new ScreenshotDevice(World.Device);
        isRunning_ = true;
    }

    public void Step()
    {
        Simulation.Step();
        foreach (var host in hosts_) host.StepClient();
    }

    void StepClient()
    {
        // A stopped client is passed over, so the others can play on without it.
        if (!isRunning_) return;
        if (window_ is null) World.Step(Simulation.Frame);
        else if (!window_.Step() && !World.Desktop.IsQuitting) throw new RobotException("The window was closed.");
    }

    public void Skip(double seconds)
    {
        Simulation.Skip(seconds);
        foreach (var host in hosts_) host.World.Clock.Advance(seconds);
    }

    public void Stop()
    {
        // Playtest.Dispose calls this even after Quit, or when no client was ever made and World
        // is still null.
        if (!isRunning_) return;
        isRunning_ = false;
        // GameMgr.inst below has to be this client's, not that of another host's client that is
        // current.
        using var _ = World.Client.Enter();
        GameMgr.inst?.suspend();
        GameMgr.inst?.destroy();
        if (window_ is null) World.End();
        window_?.Dispose();
        window_ = null;
    }

    public void OnServer(Action<GameServer> work)
    {
        var server = Simulation.Server;
        using var _ = server.Client.Enter();
        server.DoOrThrow(() => work(server));
    }

    public void Dispose()
    {
        // Guests share the simulation, so disposing one of them leaves it running for the rest.
        if (this == hosts_[0]) Simulation.Dispose();
        Directory.Delete(folder_, recursive: true);
    }
}
