/*
 * Runs a real GameMgr against an in-memory link, so that tests decide which bytes arrive and see
 * which are sent. The object serves as the client's network and user interface at once: Connect
 * hands out a Wire over its queues, and message boxes are recorded in Shown. The constructor takes
 * the login up to the point where the server's answer is due, so a test delivers LoginAnswer
 * first. Time moves only in Step, which Receive and Close call.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Banners.Server;

/// <summary>A client on a link whose other end is the test.</summary>
sealed class RawClient : NoGameUi, INetwork, IDisposable
{
    readonly Client client_ = new(new SimulatedTime(), 1);
    /// <summary>
    /// Held until Dispose, because tests call the game directly and need this client to be current.
    /// </summary>
    readonly Client.Scope scope_;
    readonly Queue<byte> incoming_ = [];
    bool isClosed_;

    public RawClient()
    {
        scope_ = client_.Enter();
        client_.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text); };
        // Network and user interface must be in place before the game starts its login.
        client_.Set<INetwork>(this);
        client_.Set<IGameUi>(this);
        client_.Set(new ClientSettings { HasHints = false });
        Game = GameMgr.createInstance();
        Game.verifyLogin("1.0", 1, "lin", "server", "1", (_, _) => Game.loginGame((isConnected, _) => { if (isConnected) Game.startGame(false); }));
        Step();
    }

    public GameMgr Game { get; }
    public bool IsReady { get; set; }
    public override bool isReady => IsReady;
    public List<string> Errors { get; } = [];
    public List<string> Shown { get; } = [];
    public List<byte> Sent { get; } = [];

    public void Receive(byte[] bytes)
    {
        foreach (byte b in bytes) incoming_.Enqueue(b);
        Step();
    }

    public void Close()
    {
        isClosed_ = true;
        Step();
    }

    void Step()
    {
        // Each call plays five frames, 0.1 seconds of client time, far too little to reach a
        // 30-second timeout.
        for (int i = 0; i < 5; i++)
        {
            client_.Clock.Advance(0.02);
            client_.Coroutines.Step();
        }
    }

    /// <summary>
    /// The callback isn't invoked, so the client stays where the message left it.
    /// </summary>
    public override void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args) => Shown.Add(content);

    public Task<IPAddress[]> Resolve(string host) => Task.FromResult<IPAddress[]>([IPAddress.Loopback]);
    public Task<ILink> Connect(string host, int port, AddressFamily family) => Task.FromResult<ILink>(new Wire(this));
    public HttpClient Http { get; } = new(new Verifier());

    public static byte[] LoginAnswer() => [1, .. new cs_player_state { player_id = 7, player_info = { name = "Lin", level = 1 } }.ToBytes()];

    public static byte[] Frame(byte[] payload)
    {
        var frame = new byte[payload.Length + 4];
        // The length doesn't include its own four bytes.
        BinaryPrimitives.WriteInt32BigEndian(frame, payload.Length);
        payload.CopyTo(frame, 4);
        return frame;
    }

    public void Dispose() => scope_.Dispose();

    sealed class Wire(RawClient client) : ILink
    {
        public int? Receive(Span<byte> into)
        {
            // Null means that nothing has arrived yet and 0 that the link has ended. Queued bytes
            // are handed over before the end is reported.
            if (client.incoming_.Count == 0) return client.isClosed_ ? 0 : null;
            int count = 0;
            while (count < into.Length && client.incoming_.TryDequeue(out byte b)) into[count++] = b;
            return count;
        }

        public int Send(ReadOnlySpan<byte> bytes)
        {
            // Accepting only part of a large buffer makes the client send the remainder itself.
            int count = Math.Min(bytes.Length, 30_000);
            client.Sent.AddRange(bytes[..count]);
            return count;
        }

        public void Dispose() => client.isClosed_ = true;
    }

    sealed class Verifier : HttpMessageHandler
    {
        /// <summary>
        /// Any request gets this successful verification, so no web server is needed.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken _) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent("""{"result":"ok","is_new":"0","session":"s"}""") });
    }
}
