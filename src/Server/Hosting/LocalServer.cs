using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;

namespace Banners.Server;

/// <summary>
/// The whole local server on real sockets and a thread of its own, reachable from this machine only. It takes the usual
/// ports where they are free and others where not; <see cref="For"/> tells a client.
/// </summary>
public sealed class LocalServer : IDisposable
{
    const int UsualWebPort = 30006;

    readonly TcpListener door_ = new(IPAddress.Loopback, 0);
    readonly HttpListener http_;
    readonly int webPort_;
    readonly Lock turn_ = new();
    readonly WebServices web_;
    readonly Thread thread_;
    volatile bool isEnding_;

    /// <summary>Takes the folder of tables and scripts that clients download, and the one where players are kept.</summary>
    public LocalServer(string resources, string folder, TimeProvider? time = null, Localization.Lang language = default)
    {
        door_.Start();
        (http_, webPort_) = Listen();
        var disk = new FolderDisk(folder);
        Game = new(new ServerTables(resources), disk, Accept, time);
        Game.Client.Log.Written += (text, stack, kind) => Logged?.Invoke(text, stack, kind);
        Do(() => Localization.lang = language);
        Game.Bots.Start();
        Resources = new(resources);
        web_ = new(
            new EntryService(Game, Resources)
            {
                GameAddress = "127.0.0.1",
                GamePort = ((IPEndPoint)door_.LocalEndpoint).Port,
                Address = $"http://127.0.0.1:{webPort_}",
            },
            new LogService(Path.Combine(folder, "reports.txt")),
            new PortraitService(disk),
            new BattleCheckService(Game.Tables));
        thread_ = new(Run) { Name = "local server", IsBackground = true };
        thread_.Start();
        _ = Serve();
    }

    public GameServer Game { get; }

    public ResourceArchive Resources { get; }

    public event Action<string, string, LogKind>? Logged;

    /// <summary>Settings with which a client finds this server.</summary>
    public ClientSettings For(ClientSettings settings) => settings with
    {
        EntryServer = "127.0.0.1", EntryPort = webPort_, LogServer = "127.0.0.1", LogPort = webPort_, FileServer = "127.0.0.1", FilePort = webPort_,
    };

    /// <summary>Does something in the server's world, between two of its steps.</summary>
    public void Do(Action action)
    {
        lock (turn_)
        {
            using var _ = Game.Client.Enter();
            action();
        }
    }

    ILink? Accept() => door_.Pending() ? new TcpLink(door_.AcceptSocket()) : null;

    static (HttpListener, int) Listen()
    {
        for (int port = UsualWebPort; ; port++)
        {
            var listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try
            {
                listener.Start();
                return (listener, port);
            }
            catch (HttpListenerException) when (port < UsualWebPort + 1000)
            {
                // Another server has it.
            }
        }
    }

    void Run()
    {
        // The first save takes long; better now than when the first player waits.
        JsonSerializer.SerializeToUtf8Bytes(new PlayerData(), Store.Json);
        for (long last = Stopwatch.GetTimestamp(); !isEnding_; Thread.Sleep(2))
        {
            long now = Stopwatch.GetTimestamp();
            try
            {
                lock (turn_) Game.Step(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            }
            catch (Exception e)
            {
                Logged?.Invoke(e.Message, e.StackTrace ?? "", LogKind.Exception);
                if (e is DiskFailure) isEnding_ = true;
            }
            last = now;
        }
        lock (turn_) Game.Dispose();
    }

    async Task Serve()
    {
        while (!isEnding_)
            try
            {
                var context = await http_.GetContextAsync().ConfigureAwait(false);
                _ = Task.Run(() => Answer(context));
            }
            catch (Exception) when (isEnding_)
            {
                return;
            }
    }

    async Task Answer(HttpListenerContext context)
    {
        try
        {
            using var request = await Read(context.Request).ConfigureAwait(false);
            HttpResponseMessage response = null!;
            Do(() => response = web_.Answer(request));
            using (response) await Write(response, context.Response, request.Method == HttpMethod.Head).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            // The client has gone away in the middle.
            Logged?.Invoke($"An HTTP request broke off: {e.Message}", "", LogKind.Message);
        }
    }

    static async Task<HttpRequestMessage> Read(HttpListenerRequest from)
    {
        var request = new HttpRequestMessage(new(from.HttpMethod), from.Url);
        if (!from.HasEntityBody) return request;
        var body = new MemoryStream();
        await from.InputStream.CopyToAsync(body).ConfigureAwait(false);
        request.Content = new ByteArrayContent(body.ToArray());
        request.Content.Headers.TryAddWithoutValidation("Content-Type", from.ContentType);
        return request;
    }

    static async Task Write(HttpResponseMessage response, HttpListenerResponse to, bool isHead)
    {
        to.StatusCode = (int)response.StatusCode;
        to.ContentType = response.Content.Headers.ContentType?.ToString();
        to.ContentLength64 = response.Content.Headers.ContentLength ?? 0;
        if (!isHead) await response.Content.CopyToAsync(to.OutputStream).ConfigureAwait(false);
        to.Close();
    }

    public void Dispose()
    {
        isEnding_ = true;
        http_.Close();
        thread_.Join();
        door_.Dispose();
    }
}
