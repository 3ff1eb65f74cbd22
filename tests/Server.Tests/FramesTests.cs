using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Banners.Server;

/// <summary>What the client makes of the bytes that come, whatever their pieces.</summary>
public sealed class FramesTests
{
    [Fact]
    public void AStreamCutAtAnyByteMeansTheSame()
    {
        byte[] stream =
        [
            .. Frame(LoginAnswer()),
            .. Frame([1, 0, 78, .. Bytes(new cs_resource_list { l = [new() { type = 1, value = 70 }] })]),
            .. Frame([0, 0, 0, 0, 0, 0, .. Bytes(new cs_ulong { ul = 42 })]),
        ];
        for (int cut = 0; cut <= stream.Length; cut++)
        {
            using var client = new RawClient();
            ulong? order = null;
            client.Game.netRequest<cs_ulong>(cs_request_type.pay_request, new cs_pay_request(), (_, reply) => order = reply?.ul);
            client.Receive(stream[..cut]);
            client.Receive(stream[cut..]);
            Assert.True(order == 42 && client.Game.playerState.playerMoney == 70, $"cut at {cut}: {string.Join("; ", client.Errors)}");
            Assert.Empty(client.Errors);
        }
    }

    [Fact]
    public void AWrongFrameIsLoggedAndTheNextOneCounts()
    {
        byte[][] wrong =
        [
            [],
            [0, 1, 2],
            [1, 0],
            [0, 99, 0, 0, 0, 0],
            [1, 0, 47],
            [1, 255, 255],
            [1, 0, 78, 5],
            [0, 0, 0, 0, 0, 0],
        ];
        foreach (var frame in wrong)
        {
            using var client = new RawClient();
            client.Receive(Frame(LoginAnswer()));
            client.Game.netRequest<cs_ulong>(cs_request_type.pay_request, null, (_, _) => throw new InvalidOperationException("A window failed."));
            client.Receive([.. Frame(frame), .. Frame([1, 0, 78, .. Bytes(new cs_resource_list { l = [new() { type = 1, value = 70 }] })])]);
            Assert.Equal(70u, client.Game.playerState.playerMoney);
            Assert.NotEmpty(client.Errors);
            Assert.Empty(client.Shown);
        }
    }

    [Theory]
    [InlineData(262140, true)]
    [InlineData(262141, false)]
    public void AFrameFitsTheBufferOrEndsTheLink(int length, bool fits)
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Receive([.. Frame([1, 0, 78, .. Bytes(new cs_resource_list { l = [new() { type = 1, value = 70 }] }), .. new byte[length - 9]])]);
        Assert.Equal(fits ? 70u : 0u, client.Game.playerState.playerMoney);
        Assert.Equal(fits ? 0 : 2, client.Errors.Count(e => e.Contains("Msg too long!!!")));
        Assert.Equal(fits ? [] : ["ui_failTips_disconnect"], client.Shown);
    }

    [Fact]
    public void ALinkThatEndsInsideAFrameIsReportedOnce()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Receive([0, 0, 0, 9, 1]);
        Assert.Empty(client.Shown);
        client.Close();
        Assert.Equal(["ui_failTips_disconnect"], client.Shown);
    }

    [Fact]
    public void RequestsArePutTogetherByteByByte()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Sent.Clear();
        for (int i = 0; i < 6; i++) client.Game.netRequest<IRecord>(cs_request_type.hero_equip_levelup, null, null);
        client.Game.netPush(cs_c_push_type.ping, null);
        client.Receive([]);
        Assert.Equal([0, 0, 0, 7, 0, 5, 0, 0, 0, 0, 96, 0, 0, 0, 2, 1, 0], client.Sent[^17..]);
    }

    [Fact]
    public void AFrameTooLargeForTheSendBufferIsSentWhole()
    {
        using var client = new RawClient();
        client.Receive(Frame(LoginAnswer()));
        client.Sent.Clear();
        client.Game.netRequest<IRecord>(cs_request_type.send_world_msg, new cs_send_world_msg { content = new('x', 100_000) }, null);
        client.Receive([]);
        Assert.Equal(BinaryPrimitives.ReadInt32BigEndian([.. client.Sent[..4]]) + 4, client.Sent.Count);
    }

    static byte[] LoginAnswer() => [1, .. Bytes(new cs_player_state { player_id = 7, player_info = { name = "Lin", level = 1 } })];

    static byte[] Frame(byte[] payload)
    {
        var frame = new byte[payload.Length + 4];
        BinaryPrimitives.WriteInt32BigEndian(frame, payload.Length);
        payload.CopyTo(frame, 4);
        return frame;
    }

    static byte[] Bytes(IRecord record)
    {
        List<byte> bytes = [];
        record.serialize(new RecordWriter(bytes));
        return [.. bytes];
    }

    /// <summary>A client on a link whose other end is the test.</summary>
    sealed class RawClient : NoGameUi, INetwork, IDisposable
    {
        readonly Client client_ = new(new SimulatedTime(), 1);
        readonly Client.Scope scope_;
        readonly Queue<byte> coming_ = [];
        bool isClosed_;

        public RawClient()
        {
            scope_ = client_.Enter();
            client_.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text); };
            client_.Set<INetwork>(this);
            client_.Set<IGameUi>(this);
            Game = GameMgr.createInstance();
            Game.verifyLogin("1.0", 1, "lin", "server", "1", (_, _) => Game.loginGame((isConnected, _) => { if (isConnected) Game.startGame(false); }));
            Step();
        }

        public GameMgr Game { get; }
        public List<string> Errors { get; } = [];
        public List<string> Shown { get; } = [];
        public List<byte> Sent { get; } = [];

        public void Receive(byte[] bytes)
        {
            foreach (byte b in bytes) coming_.Enqueue(b);
            Step();
        }

        public void Close()
        {
            isClosed_ = true;
            Step();
        }

        void Step()
        {
            for (int i = 0; i < 5; i++)
            {
                client_.Clock.Advance(0.02);
                client_.Routines.Step();
            }
        }

        public override void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args) => Shown.Add(content);

        public Task<IPAddress[]> Resolve(string host) => Task.FromResult<IPAddress[]>([IPAddress.Loopback]);
        public Task<ILink> Connect(string host, int port, AddressFamily family) => Task.FromResult<ILink>(new Wire(this));
        public HttpClient Http { get; } = new(new Verifier());

        public void Dispose() => scope_.Dispose();

        sealed class Wire(RawClient client) : ILink
        {
            public int? Receive(Span<byte> into)
            {
                if (client.coming_.Count == 0) return client.isClosed_ ? 0 : null;
                int count = 0;
                while (count < into.Length && client.coming_.TryDequeue(out byte b)) into[count++] = b;
                return count;
            }

            public int Send(ReadOnlySpan<byte> bytes)
            {
                int count = Math.Min(bytes.Length, 30_000);
                client.Sent.AddRange(bytes[..count]);
                return count;
            }

            public void Dispose() => client.isClosed_ = true;
        }

        sealed class Verifier : HttpMessageHandler
        {
            protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken _) =>
                Task.FromResult(new HttpResponseMessage { Content = new StringContent("""{"result":"ok","is_new":"0","session":"s"}""") });
        }
    }
}
