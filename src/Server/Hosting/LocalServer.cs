using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Banners.Server;

/// <summary>
/// The local server on real sockets and its own thread, reachable from this machine only. It uses the default ports if they are free, and others if not. If it
/// can't save, it drops its clients and sets <see cref="Failure"/>; <see cref="Start"/> tries again. It keeps its ports meanwhile, so that no other program
/// takes them: clients know the server by them.
/// </summary>
public sealed class LocalServer : IDisposable
{
    /// <summary>Far enough apart for the ports of many servers.</summary>
    const int DefaultWebPort = 30006, DefaultGamePort = 31007;

    const int PortsToTry = 1000;

    readonly string folder_;
    readonly FolderLock lock_;
    readonly ServerTables tables_;
    readonly Lock stepLock_ = new();
    WebListener? http_;
    TcpListener? door_;
    WebServices? web_;
    Thread? thread_;
    (string User, string Token)? owner_;
    volatile bool isEnding_;
    volatile string? failure_;

    /// <summary>Takes the folder of tables and scripts that clients download, and the one where players are kept.</summary>
    /// <exception cref="FolderInUseException">Another server has the save.</exception>
    public LocalServer(string resources, string folder)
    {
        Disk = new FolderDisk(folder);
        lock_ = new(folder);
        folder_ = folder;
        tables_ = new(resources);
        Resources = new(resources);
    }

    public IDisk Disk { get; init; }

    /// <summary>The language of the notices and the bots' names.</summary>
    public Localization.Lang Language { get; init; }

    /// <summary>Of the clients that may log in; null accepts any.</summary>
    public string? Version { get; init; }

    /// <summary>A new one after each start.</summary>
    public GameServer Game { get; private set; } = null!;

    public ResourceArchive Resources { get; }

    /// <summary>HTTP services for developer tools.</summary>
    public List<IWebService> ExtraServices { get; } = [];

    /// <summary>The port of the entry, log and file servers; known after the first start.</summary>
    public int WebPort => http_?.Port ?? 0;

    /// <summary>Why the server has stopped; null while it runs.</summary>
    public string? Failure => failure_;

    /// <summary>Save files that were found damaged; the owner dequeues them and tells the player.</summary>
    public ConcurrentQueue<DamagedFile> Damaged { get; } = [];

    public event Action<string, string, LogKind>? Logged;

    /// <summary>See <see cref="LoginSessions.Trust"/>; this outlasts a new start.</summary>
    public void Trust(string user, string token)
    {
        owner_ = (user, token);
        Do(() => Game.LoginSessions.Trust(user, token));
    }

    /// <summary>Returns when the server is ready or has failed. Does nothing while it runs.</summary>
    public void Start()
    {
        if (thread_ is { } && failure_ is null) return;
        Open();
        if (failure_ is null) Run().Wait();
    }

    /// <summary>The quick half of <see cref="Start"/>: checks the save and opens the ports.</summary>
    public void Open()
    {
        thread_?.Join();
        lock (stepLock_)
            try
            {
                failure_ = null;
                OpenPorts();
                OpenSave();
            }
            catch (Exception e) when (e is DiskFailure or IOException or UnauthorizedAccessException or SocketException)
            {
                Fail(e);
            }
    }

    /// <summary>
    /// The slow half: the server's thread begins by making or loading the bots, which takes seconds. The task ends when that is done or has failed; until then
    /// requests wait.
    /// </summary>
    public Task Run()
    {
        var ready = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        thread_ = new(() =>
        {
            lock (stepLock_) Guard(Game.Bots.Start);
            ready.SetResult();
            Loop();
        })
        { Name = "local server", IsBackground = true };
        thread_.Start();
        return ready.Task;
    }

    void OpenPorts()
    {
        http_ ??= new(Listen(DefaultWebPort), Answer);
        door_ ??= Listen(DefaultGamePort);
    }

    internal static int PortOf(TcpListener listener) => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>
    /// On the first free port from the given one on. A client that has lost its link looks for the server where it was, so a server that starts again
    /// should get the same port.
    /// </summary>
    internal static TcpListener Listen(int port)
    {
        for (int last = port + PortsToTry; ; port++)
        {
            var listener = new TcpListener(IPAddress.Loopback, port);
            try
            {
                listener.Start();
                return listener;
            }
            catch (SocketException) when (port < last)
            {
                // The port is in use by another server.
                listener.Dispose();
            }
        }
    }

    void OpenSave()
    {
        var door = door_!;
        Func<ILink?> accept = () => door.Pending() ? new TcpLink(door.AcceptSocket()) : null;
        Game = new(tables_, Disk, accept, log: (text, stack, kind) => Logged?.Invoke(text, stack, kind)) { Version = Version };
        using var _ = Game.Client.Enter();
        Localization.lang = Language;
        ReportDamage();
        if (owner_ is var (user, token)) Game.LoginSessions.Trust(user, token);
        web_ = new(ExtraServices,
            new EntryService(Game, Resources) { GameAddress = "127.0.0.1", GamePort = PortOf(door), Address = $"http://127.0.0.1:{WebPort}" },
            new LogService(Path.Combine(folder_, "reports.txt")),
            new PortraitService(Game, Disk));
    }

    /// <summary>Runs an action in the server's context, between two steps.</summary>
    public void Do(Action action)
    {
        lock (stepLock_)
        {
            if (web_ is null) throw new InvalidOperationException($"The server is not running. {failure_}");
            using var _ = Game.Client.Enter();
            action();
        }
    }

    HttpResponseMessage Answer(HttpRequestMessage request)
    {
        lock (stepLock_)
        {
            if (web_ is null) return new(HttpStatusCode.ServiceUnavailable);
            using var _ = Game.Client.Enter();
            return web_.Answer(request);
        }
    }

    void Loop()
    {
        long last = Stopwatch.GetTimestamp();
        Action step = () =>
        {
            long now = Stopwatch.GetTimestamp();
            double seconds = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            Game.Step(seconds);
        };
        for (; !isEnding_ && failure_ is null; Thread.Sleep(2))
            lock (stepLock_) Guard(step);
        Close();
    }

    void Close()
    {
        lock (stepLock_)
        {
            web_ = null;
            if (failure_ is null) Game.Dispose();
            else Game.DropConnections();
        }
    }

    void Guard(Action work)
    {
        try
        {
            work();
            ReportDamage();
        }
        catch (DiskFailure e)
        {
            Fail(e);
        }
        catch (Exception e)
        {
            Logged?.Invoke(e.Message, e.StackTrace ?? "", LogKind.Exception);
        }
    }

    void ReportDamage()
    {
        foreach (var file in Game.Store.Damaged) Damaged.Enqueue(file);
        Game.Store.Damaged.Clear();
    }

    void Fail(Exception cause)
    {
        web_ = null;
        failure_ = DiskFailure.ReasonOf(cause).Replace(folder_ + Path.DirectorySeparatorChar, "", StringComparison.Ordinal);
        Logged?.Invoke($"The server has stopped: {failure_}", "", LogKind.Error);
    }

    public void Dispose()
    {
        isEnding_ = true;
        thread_?.Join();
        if (web_ is not null) Close();
        http_?.Dispose();
        door_?.Dispose();
        lock_.Dispose();
    }
}
