namespace Banners.Server;

/// <summary>
/// Deterministic simulation of a server and its clients on one thread and simulated time: hours pass in seconds, and a seed reproduces a run.
/// </summary>
public sealed class Simulation : IDisposable
{
    public const double Frame = 1 / 30.0;

    readonly string folder_ = Directory.CreateTempSubdirectory("simulation").FullName;
    readonly List<SimulatedPlayer> players_ = [];
    readonly int seed_;
    readonly bool hasBots_;
    readonly Localization.Lang language_;
    int starts_;

    /// <summary>Clients download the resources of this folder, and the server reads its tables there.</summary>
    /// <param name="hasBots">The server starts from a save that has the bots in it, with their work of the day done.</param>
    public Simulation(int seed, string resources, bool hasBots = false, Localization.Lang language = default)
    {
        language_ = language;
        hasBots_ = hasBots;
        seed_ = seed;
        ServerResources = resources;
        Random = new(seed);
        Disk = new(new(seed));
        if (hasBots) BotSaves.CopyTo(Disk, resources, Time.GetUtcNow(), Errors);
        Network = new(Time, new(seed));
        StartServer();
    }

    public Random Random { get; }
    public SimulatedTime Time { get; } = new();
    public SimulatedDisk Disk { get; }
    public SimulatedNetwork Network { get; }
    public GameServer Server { get; private set; } = null!;
    public ResourceArchive Resources { get; private set; } = null!;
    public string ServerResources { get; set; }
    public IReadOnlyList<SimulatedPlayer> Players => players_;

    /// <summary>HTTP services for developer tools.</summary>
    public List<IWebService> ExtraServices { get; } = [];

    /// <summary>All logged errors and exceptions.</summary>
    public List<string> Errors { get; } = [];
    public List<string> Exceptions { get; } = [];

    /// <summary>Hash of all log lines; identical runs have identical fingerprints.</summary>
    public ulong LogHash { get; private set; }

    /// <summary>Each line that the server or a simulated player logs: who, text, stack and kind.</summary>
    public event Action<string, string, string, LogKind>? Logged;

    public event Action<cs_request_type, cs_error>? Answered;

    public event Action<cs_s_push_type>? Pushed;

    public bool IsServerUp => Network.IsOpen;

    public void StartServer()
    {
        Server = new(new ServerTables(ServerResources), Disk, Network.Accept, Time, seed_ + ++starts_, LogOf("server"));
        Server.Answered = (request, error) => Answered?.Invoke(request, error);
        Server.Pushed = type => Pushed?.Invoke(type);
        Server.LoginSessions.AllowsEmptyToken = true;
        using (Server.Client.Enter()) Localization.lang = language_;
        if (hasBots_) Server.Bots.Start();
        Resources = new(ServerResources);
        var services = new WebServices(ExtraServices,
            new EntryService(Server, Resources) { GameAddress = "server", GamePort = 1, Address = "http://server" },
            new LogService(Path.Combine(folder_, "reports.txt")),
            new PortraitService(Server, Disk));
        var server = Server;
        Network.Web = request =>
        {
            using var _ = server.Client.Enter();
            return services.Answer(request);
        };
        Network.IsOpen = true;
    }

    /// <summary>Simulates a server crash.</summary>
    public void KillServer()
    {
        Network.IsOpen = false;
        Network.Web = null;
        Network.DisconnectAll();
        Disk.Crash();
    }

    public SimulatedPlayer Join(string user)
    {
        var player = new SimulatedPlayer(this, user, Path.Combine(folder_, user), seed_ + players_.Count);
        player.Client.Log.Written += LogOf(user);
        players_.Add(player);
        return player;
    }

    Action<string, string, LogKind> LogOf(string name) => (text, stack, kind) =>
    {
        foreach (char c in text) LogHash = (LogHash ^ c) * 1099511628211;
        if (kind is LogKind.Error or LogKind.Exception) Errors.Add($"{name}: {text}\n{stack}".Trim());
        if (kind is LogKind.Exception) Exceptions.Add(Errors[^1]);
        Logged?.Invoke(name, text, stack, kind);
    };

    public void Step()
    {
        Time.Advance(Frame);
        if (IsServerUp)
            try
            {
                Server.Step(Frame);
            }
            catch (DiskFailure)
            {
                KillServer();
            }
        foreach (var player in players_) player.Step(Frame);
    }

    /// <summary>Moves all clocks in one jump, without the frames in between. Bots do at once what has become due.</summary>
    public void Skip(double seconds)
    {
        Time.Advance(seconds);
        Server.Client.Clock.Advance(seconds);
        foreach (var player in players_) player.Client.Clock.Advance(seconds);
        using var _ = Server.Client.Enter();
        if (hasBots_) Server.Bots.CatchUp();
    }

    /// <summary>For <see cref="Client.RunInBackground"/>: nothing in a simulation may depend on threads.</summary>
    public static Task RunSynchronously(Action work)
    {
        try
        {
            work();
            return Task.CompletedTask;
        }
        catch (Exception e)
        {
            return Task.FromException(e);
        }
    }

    /// <summary>Runs until the condition holds; false on timeout.</summary>
    public bool Run(Func<bool> until, double seconds = 60)
    {
        for (double passed = 0; passed < seconds; passed += Frame)
        {
            if (until()) return true;
            Step();
        }
        return until();
    }

    public void Run(double seconds) => Run(() => false, seconds);

    public void Dispose() => Directory.Delete(folder_, true);
}
