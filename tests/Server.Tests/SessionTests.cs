/*
 * Runs a GameServer on links held in memory and steps it by hand, so that misbehaving clients can
 * be played out exactly. The server takes new links from arriving_ through the delegate passed to
 * its constructor, reads their Incoming bytes and sends through Send. A test queues connections
 * and bytes, calls Step with the seconds that pass, and then looks at the links, the answers or
 * the players online. xUnit makes a new instance for each test, so no server is shared.
 */
using System.Text.Json;

namespace Banners.Server;

/// <summary>Clients that flood, don't read, don't log in or pose as somebody else, on links without delay.</summary>
public sealed class SessionTests : IDisposable
{
    readonly Queue<ILink> arriving_ = [];
    readonly SimulatedTime time_ = new();
    readonly GameServer server_;
    readonly Client.Scope scope_;

    public SessionTests()
    {
        // The delegate gives null when no link is waiting. time_ is kept in a field because a test
        // also has to advance the clock itself.
        server_ = new(new ServerTables(SampleTables.Folder), new SimulatedDisk(new(1)), () => arriving_.TryDequeue(out var link) ? link : null, time_);
        scope_ = server_.Client.Enter();
    }

    public void Dispose() => scope_.Dispose();

    sealed class Link : ILink
    {
        public Queue<byte> Incoming { get; } = [];
        /// <summary>
        /// Counts what the server got rid of, the login answer included; the tests take a nonzero
        /// count as a sign of having been served.
        /// </summary>
        public int BytesRead { get; set; }
        public bool Reads { get; set; } = true;
        public bool IsClosed { get; private set; }

        public void Write(byte[] payload) => Array.ForEach(RawClient.Frame(payload), Incoming.Enqueue);

        /// <summary>
        /// Hands out as much as fits and keeps the rest for the next call; when nothing waits the
        /// result is null, not 0.
        /// </summary>
        public int? Receive(Span<byte> into)
        {
            int count = 0;
            while (count < into.Length && Incoming.TryDequeue(out byte next)) into[count++] = next;
            return count > 0 ? count : null;
        }

        /// <summary>
        /// A client that doesn't read accepts 0 bytes, so everything sent to it stays with the
        /// server.
        /// </summary>
        public int Send(ReadOnlySpan<byte> bytes)
        {
            BytesRead += Reads ? bytes.Length : 0;
            return Reads ? bytes.Length : 0;
        }

        public void Dispose() => IsClosed = true;
    }

    /// <summary>
    /// Only queues the link; the server takes it up in a later Step.
    /// </summary>
    Link Connect()
    {
        var link = new Link();
        arriving_.Enqueue(link);
        return link;
    }

    /// <summary>
    /// The session is granted directly and the login message is queued, but nothing is processed
    /// yet. The secret follows from the name, so the same user can log in repeatedly.
    /// </summary>
    Link BeginLogin(string user)
    {
        var link = Connect();
        link.Write(new cs_login_info { userid = user, server_id = 1, session = server_.LoginSessions.Grant(user, 1, "secret of " + user)! }.ToBytes());
        return link;
    }

    /// <summary>
    /// One short step has to be enough to accept the link and finish the login.
    /// </summary>
    Link LogIn(string user)
    {
        var link = BeginLogin(user);
        server_.Step(0.01);
        Assert.True(server_.PlayerOf(user)!.IsOnline);
        return link;
    }

    /// <summary>
    /// The type fills the last two bytes, high byte first: type 258 gives 1, 2.
    /// </summary>
    static byte[] Request(cs_request_type type) => [0, 0, 0, 0, 1, (byte)((int)type >> 8), (byte)type];

    [Fact]
    public void An_account_needs_its_first_secret_unless_it_is_the_trusted_owner()
    {
        var sessions = server_.LoginSessions;
        // An empty secret is refused both here, before the account exists, and after the login
        // below.
        Assert.Null(sessions.Grant("lin", 1, ""));
        LogIn("lin");
        Assert.Null(sessions.Grant("lin", 1, ""));
        Assert.Null(sessions.Grant("lin", 1, "guess"));
        // Knowing the stored hash must not be enough to log in.
        Assert.Null(sessions.Grant("lin", 1, server_.PlayerOf("lin")!.Peek.SecretHash));
        Assert.NotNull(sessions.Grant("lin", 1, "secret of lin"));
        // Replaces the secret without asking for the old one.
        sessions.Trust("lin", "new secret");
        Assert.NotNull(sessions.Grant("lin", 1, "new secret"));
    }

    [Fact]
    public void A_request_flood_is_throttled_and_eventually_answered()
    {
        var flooder = LogIn("lin");
        var other = LogIn("mei");
        int answered = 0;
        server_.Answered = (_, _) => answered++;
        // The login answer has been counted already; from here on only the reply to the ping
        // counts.
        other.BytesRead = 0;
        for (int i = 0; i < 1000; i++) flooder.Write(Request(cs_request_type.player_icon_request));
        other.Write([1, (byte)cs_c_push_type.ping]);
        server_.Step(0.01);
        Assert.NotEqual(0, other.BytesRead);
        // One step may answer at most 10 of the 1000 requests, so the other client gets its turn.
        Assert.InRange(answered, 1, 10);
        for (int i = 0; i < 1000; i++) server_.Step(0.01);
        // None was dropped and none answered twice.
        Assert.Equal(1000, answered);
    }

    [Fact]
    public void A_client_that_reads_nothing_is_throttled_and_then_disconnected()
    {
        var link = LogIn("lin");
        link.Reads = false;
        // About 300,000 unread bytes: enough that the server stops reading requests, not enough to
        // disconnect.
        Push(3);
        server_.Answered = (_, _) => Assert.Fail("The request was read.");
        link.Write(Request(cs_request_type.player_icon_request));
        server_.Step(0.01);
        Assert.False(link.IsClosed);
        // Brings the backlog to about 3.3 million bytes, which must close the link.
        Push(30);
        Assert.True(link.IsClosed);

        void Push(int count) => server_.Do(() =>
        {
            for (int i = 0; i < count; i++) server_.PlayerOf("lin")!.Push(cs_s_push_type.new_world_msg, new cs_world_msg { content = new('x', 100_000) });
        });
    }

    [Fact]
    public void Connections_without_a_login_are_limited_and_time_out()
    {
        var player = LogIn("lin");
        var strangers = Enumerable.Range(0, 200).Select(_ => Connect()).ToList();
        server_.Step(1);
        // Links still queued are not closed either, so they are subtracted; what remains is the
        // number the server holds without a login.
        Assert.InRange(strangers.Count(s => !s.IsClosed) - arriving_.Count, 1, 100);
        for (int seconds = 0; seconds < 30; seconds++) server_.Step(1);
        // After 30 seconds the strangers must have made room for a login that succeeds in a single
        // step.
        LogIn("mei");
        server_.Step(60);
        Assert.All(strangers, s => Assert.True(s.IsClosed));
        Assert.False(player.IsClosed);
    }

    [Fact]
    public void Silent_connections_make_room_only_when_others_wait()
    {
        // Nobody else is waiting, so these may stay silent for 30 seconds.
        var silent = Enumerable.Range(0, 64).Select(_ => Connect()).ToList();
        for (int seconds = 0; seconds < 30; seconds++) server_.Step(1);
        Assert.DoesNotContain(silent, s => s.IsClosed);

        for (int i = 0; i < 100; i++) Connect();
        // Queued behind 100 more silent links, so it is served only if the silent ones give way in
        // time.
        var last = BeginLogin("lin");
        for (int seconds = 0; seconds < 4; seconds++) server_.Step(1.01);
        Assert.NotEqual(0, last.BytesRead);
    }

    [Fact]
    public void All_of_200_simultaneous_logins_are_served()
    {
        // Twice the 100 connections without a login that the limit test above allows at once, so
        // finished logins have to free their places quickly.
        var links = Enumerable.Range(0, 200).Select(i => BeginLogin($"user{i}")).ToList();
        for (int i = 0; i < 10; i++) server_.Step(0.01);
        Assert.All(links, link => Assert.NotEqual(0, link.BytesRead));
        Assert.Equal(200, server_.Online.Count());
    }

    [Fact]
    public void A_feature_that_fails_is_logged_and_holds_up_no_other()
    {
        List<string> errors = [];
        server_.Client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error) errors.Add(text); };
        LogIn("lin");
        // The features run on two occasions, as a minute passes and at a login, and a failure must
        // be contained in both.
        foreach (Action run in (Action[])[PassMinute, () => LogIn("lin")])
        {
            errors.Clear();
            server_.Do(() =>
            {
                // A JSON string in place of the feature's data makes it fail. The activities are
                // emptied so that finding them filled again proves another feature has run.
                server_.PlayerOf("lin")!.Data.Features["AllianceOfPlayer"] = JsonSerializer.SerializeToElement("damaged");
                server_.PlayerOf("lin")!.State.hero_activities.Clear();
            });
            run();
            Assert.NotEmpty(server_.PlayerOf("lin")!.Peek.State.hero_activities);
            Assert.Contains(errors, error => error.StartsWith("AllianceClock.Tick has failed"));
        }

        void PassMinute()
        {
            // The clock and the step are separate and have to move by the same 60 seconds.
            time_.Advance(60);
            server_.Step(60);
        }
    }

    [Fact]
    public void A_record_too_large_for_the_login_answer_is_never_saved()
    {
        // The loop adds 4000 numbers at a time until the server refuses; the refused addition is
        // rolled back, so the last accepted state remains. The bound of 100 ends the loop if no
        // refusal comes.
        LogIn("lin");
        int grown = 0;
        while (grown < 100 && server_.Do(() => server_.PlayerOf("lin")!.State.hero_gather_record.AddRange(new ushort[4000])) is cs_error.ok) grown++;
        // The lower bound keeps the limit from being needlessly tight, the upper one keeps the
        // record within the receive buffer.
        Assert.InRange(server_.PlayerOf("lin")!.Peek.State.ToBytes().Length, 200_000, FrameLink.RecvBufSize - 5);
        LogIn("lin");
    }
}
