/*
 * Runs a LocalServer on loopback ports and checks its folder lock, its start and failure handling,
 * its web services and complete client logins. The constructor starts one server per test in a
 * temporary folder, and tests that need another server give it a different subfolder. Join only
 * sets a client's login going; nothing in it advances until RunUntil steps its clock and
 * coroutines. Errors logged by the server and by joined clients end up in the same list.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Banners.Server;

/// <summary>Uses real sockets; all other tests use simulated ones.</summary>
public sealed class LocalServerTests : IDisposable
{
    readonly string folder_ = Directory.CreateTempSubdirectory("server").FullName;
    /// <summary>
    /// Disk failures are injected here, while reports.txt is still written to the real folder.
    /// </summary>
    readonly SimulatedDisk disk_ = new(new(1));
    readonly LocalServer server_;
    readonly List<string> errors_ = [];

    public LocalServerTests()
    {
        // Version has to equal the client's own, because the update check answers any client of
        // version 1.0.999 with an error instead of "ok".
        server_ = new(SampleTables.Folder, Path.Combine(folder_, "server")) { Disk = disk_, Version = new ClientSettings().Version };
        // Attached before Start, so that errors during the start are collected too.
        server_.Logged += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors_.Add(text); };
        server_.Start();
    }

    public void Dispose()
    {
        // The server goes first, since it still uses the folder that is deleted next.
        server_.Dispose();
        Directory.Delete(folder_, true);
    }

    /// <summary>The client has an unreachable proxy configured.</summary>
    (Client Client, Func<bool> IsIn) Join(string user)
    {
        var client = new Client();
        client.Set<INetwork>(new TcpNetwork(new WebProxy("http://127.0.0.1:9")));
        client.Set(new ClientSettings { DataFolder = Path.Combine(folder_, user), HasHints = false }.WithServer("127.0.0.1", server_.WebPort));
        client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors_.Add(text); };
        // GameMgr, ResourceMgr and ClientSettings.Current are reached through static members, so
        // this client must be the current one while they are used. RunUntil enters it again for
        // each step.
        using var _ = client.Enter();
        var game = GameMgr.createInstance();
        SDKSystemMessage.createInstance()!.receive("_changeAccount", $"1|{user}|secret");
        bool isIn = false;
        ResourceMgr.Inst.CheckUpdate(_ => ResourceMgr.Inst.UpdateResource(_ => game.initGame(() =>
        {
            var server = new JsonRequest(ServerParams.getURL_serverList(ClientSettings.Current.Version, 4, user, "", "", "", "desktop", false));
            // A coroutine, because the server list has to arrive before its Result can be read.
            client.Coroutines.Start(login());

            IEnumerator<Wait> login()
            {
                yield return Wait.For(server);
                var entry = server.Result!["servers"]![0]!;
                // Address and port of the game server come from the first entry of the list, so
                // only the web port has to be configured.
                game.verifyLogin(ClientSettings.Current.Version, 1, user, (string)entry["ip"]!, entry["port"]!.ToString(), (_, _) =>
                    game.loginGame((_, result) => isIn = result is cs_login_result.new_login));
            }
        })));
        return (client, () => isIn);
    }

    static void RunUntil(Func<bool> isDone, params Client[] clients)
    {
        // The 6000 rounds sleep for at least 30 seconds in all but advance each client's clock by
        // only 12, so client timeouts come later than in real time.
        for (int i = 0; i < 6000 && !isDone(); i++)
        {
            foreach (var client in clients)
            {
                // Clients take turns on this thread, each being current only for its own step.
                using var _ = client.Enter();
                client.Clock.Advance(0.002);
                client.Coroutines.Step();
            }
            Thread.Sleep(5);
        }
        // Fails the test if the loop ran out of rounds before the condition held.
        Assert.True(isDone());
    }

    [Fact]
    public void A_second_server_cannot_open_the_same_save() =>
        Assert.Throws<FolderInUseException>(() => new LocalServer(SampleTables.Folder, Path.Combine(folder_, "server")));

    [Fact]
    public void A_save_whose_program_is_just_ending_can_be_opened()
    {
        var ending = new FolderLock(folder_);
        // The first lock is released after 300 ms, so the second constructor succeeds only if it
        // keeps trying for at least that long.
        using var end = new Timer(_ => ending.Dispose(), null, 300, Timeout.Infinite);
        new FolderLock(folder_).Dispose();
    }

    [Fact]
    public void A_lock_file_that_cannot_be_written_is_not_taken_for_a_second_program()
    {
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        // Binding creates a socket file under the name of the lock file, which can't be opened
        // like an ordinary file.
        socket.Bind(new UnixDomainSocketEndPoint(Path.Combine(folder_, "lock")));
        // ThrowsAny also accepts FolderInUseException, an IOException by this very check, so the
        // exact type is ruled out separately.
        Assert.IsNotType<FolderInUseException>(Assert.ThrowsAny<IOException>(() => new FolderLock(folder_)));
    }

    [Fact]
    public void A_server_that_was_opened_but_never_ran_is_closed_by_dispose()
    {
        var opened = new LocalServer(SampleTables.Folder, Path.Combine(folder_, "other"));
        opened.Open();
        // Work is accepted after Open even though Start was never called; after Dispose the same
        // call throws.
        opened.Do(() => { });
        opened.Dispose();
        Assert.Throws<InvalidOperationException>(() => opened.Do(() => { }));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_named()
    {
        // The file exists but is forbidden, so the failure comes from reading it and not from its
        // absence. Open doesn't throw; it leaves the reason in Failure.
        var disk = new SimulatedDisk(new(1)) { Forbidden = "accounts.json", Files = { ["accounts.json"] = [] } };
        using var server = new LocalServer(SampleTables.Folder, Path.Combine(folder_, "other")) { Disk = disk };
        server.Open();
        Assert.Contains("accounts.json", server.Failure);
    }

    [Fact]
    public void A_server_that_cannot_save_says_why_and_starts_again_on_the_same_ports()
    {
        // With 0 the disk fails from now on, and the login of "lin" then gives the server
        // something to save.
        server_.Do(() => disk_.FailsAfter = 0);
        RunUntil(() => server_.Failure is { }, Join("lin").Client);
        Assert.Contains("disk has failed", server_.Failure);
        using var http = new TcpNetwork().Http;
        // The web side keeps answering after the failure, with 503, and the next check shows that
        // it also keeps its port.
        Assert.Equal(HttpStatusCode.ServiceUnavailable, http.Send(new(HttpMethod.Get, ServerAddress())).StatusCode);
        using (var rival = new TcpListener(IPAddress.Loopback, server_.WebPort)) Assert.Throws<SocketException>(rival.Start);

        // A value of -1 lets the disk work again. The same instance is then started once more,
        // which must clear Failure.
        disk_.FailsAfter = -1;
        server_.Start();
        Assert.Null(server_.Failure);
        var (client, isIn) = Join("mei");
        RunUntil(isIn, client);
    }

    [Fact]
    public void Two_clients_download_the_resources_and_log_in()
    {
        var clients = new[] { Join("lin"), Join("mei") };
        // Both clients were joined before either is stepped, so their downloads and logins
        // overlap.
        RunUntil(() => clients.All(c => c.IsIn()), [.. clients.Select(c => c.Client)]);
        Assert.Empty(errors_);
        Assert.All(clients, c => Assert.NotEqual(0, c.Client.Find<GameMgr>()!.playerState.heroStates.Count));
    }

    /// <summary>Clients look for a server that has started again where it was.</summary>
    [Fact]
    public void A_server_takes_its_usual_port_unless_another_has_it()
    {
        int port = 0;
        // Port 0 lets the system pick a free one. It is released at once, so that the next call
        // can ask for it by number.
        using (var any = LocalServer.Listen(0)) port = LocalServer.PortOf(any);
        using (var first = LocalServer.Listen(port))
        using (var second = LocalServer.Listen(port))
        {
            Assert.Equal(port, LocalServer.PortOf(first));
            Assert.NotEqual(port, LocalServer.PortOf(second));
        }
        // Both listeners are closed by now, so the wanted port is available again.
        using var restarted = LocalServer.Listen(port);
        Assert.Equal(port, LocalServer.PortOf(restarted));
    }

    [Fact]
    public async Task A_client_of_another_version_is_told_what_to_do()
    {
        using var http = new TcpNetwork().Http;
        string check = $"{ServerAddress()}/entry_server/check_version_update?version=";
        Assert.Contains("\"ok\"", await http.GetStringAsync(check + new ClientSettings().Version));
        var answer = JsonNode.Parse(await http.GetStringAsync(check + "1.0.999"))!;
        Assert.Equal("error", (string?)answer["result"]);
        // The reason is itself an address, and the page behind it must have content.
        Assert.NotEmpty(await http.GetStringAsync((string?)answer["reason"]));
    }

    [Fact]
    public async Task The_web_services_answer_as_their_clients_expect()
    {
        using var http = new TcpNetwork().Http;
        http.BaseAddress = new(ServerAddress());
        // A HEAD answer carries the length of the package without its bytes.
        using var head = await http.SendAsync(new(HttpMethod.Head, "/entry_server/resources.zip"));
        Assert.Equal(server_.Resources.Package.Length, head.Content.Headers.ContentLength);
        Assert.Equal(server_.Resources.Package, await http.GetByteArrayAsync("/entry_server/resources.zip"));

        // Simulating a stranger's battle would hold up everybody.
        Assert.Equal(HttpStatusCode.NotFound, (await http.PostAsync("/battle_server/battle_check", new ByteArrayContent([0]))).StatusCode);

        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/file_server/download?player_id=10001&index=1")).StatusCode);
        Assert.Equal(HttpStatusCode.Forbidden, (await http.PostAsync("/file_server/upload?player_id=10001", Form([1]))).StatusCode);
        // The same upload was forbidden a moment ago; it is accepted once player 10001 exists and
        // has made an icon request.
        server_.Do(() => server_.Game.Do(() => NewPlayer.Make(server_.Game, new() { userid = "lin" }).Request(cs_request_type.player_icon_request)));
        Assert.Equal(HttpStatusCode.OK, (await http.PostAsync("/file_server/upload?player_id=10001", Form(Portrait(512, 65536)))).StatusCode);
        Assert.Equal(65536, (await http.GetByteArrayAsync("/file_server/download?player_id=10001&index=1")).Length);
        // The limits are inclusive: 65536 bytes and a height of 512 were accepted above, while one
        // more of either is refused.
        Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync("/file_server/upload?player_id=10001", Form(Portrait(512, 65537)))).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync("/file_server/upload?player_id=10001", Form(Portrait(513, 1000)))).StatusCode);
        // An id that isn't a number gets 400, unlike the 404 for a picture that doesn't exist.
        Assert.Equal(HttpStatusCode.BadRequest, (await http.GetAsync("/file_server/download?player_id=../secret")).StatusCode);

        await http.PostAsync("/log_server/report", new StringContent("message=broken"));
        Assert.Equal("message=broken\n", File.ReadAllText(Path.Combine(folder_, "server", "reports.txt")));
        // Twenty bodies of the largest accepted size must not all be kept: the files together may
        // reach twice MaxFileSize, but at least one full body has to remain.
        for (int i = 0; i < 20; i++) await http.PostAsync("/log_server/report", new ByteArrayContent(new byte[WebListener.MaxBodySize]));
        long kept = new DirectoryInfo(Path.Combine(folder_, "server")).GetFiles("reports*").Sum(file => file.Length);
        Assert.InRange(kept, WebListener.MaxBodySize, 2 * LogService.MaxFileSize);

        // Browsers add an Origin header to requests that a page makes to another site; such a
        // request gets 403, and one with a foreign Host gets 400.
        using var fromPage = new HttpRequestMessage(HttpMethod.Post, "/log_server/report") { Headers = { { "Origin", "http://example.com" } } };
        Assert.Equal(HttpStatusCode.Forbidden, (await http.SendAsync(fromPage)).StatusCode);
        using var underOtherName = new HttpRequestMessage(HttpMethod.Get, "/entry_server/resources.zip") { Headers = { Host = "example.com" } };
        Assert.Equal(HttpStatusCode.BadRequest, (await http.SendAsync(underOtherName)).StatusCode);

        // An oversized body is refused before any of it arrives.
        using var socket = new TcpClient("127.0.0.1", server_.WebPort);
        await using var writer = new StreamWriter(socket.GetStream()) { AutoFlush = true };
        // Only the head is sent. A server that waited for the 300,000,000 bytes would never
        // answer, and the 30-second limit would end the test.
        await writer.WriteAsync($"POST /log_server/report HTTP/1.1\r\nHost: 127.0.0.1:{server_.WebPort}\r\nContent-Length: 300000000\r\n\r\n");
        Assert.Contains("413", await new StreamReader(socket.GetStream()).ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(30)));

        // Only its header is read.
        static byte[] Portrait(int height, int length) =>
            [0x89, .. "PNG\r\n\u001a\n\0\0\0\rIHDR\0\0\0\u0001"u8, .. BitConverter.GetBytes(height).Reverse(), .. new byte[length - 24]];

        static MultipartFormDataContent Form(byte[] picture) => new() { { new ByteArrayContent(picture), "_FieldName", "_CType" } };
    }

    [Theory]
    [InlineData("GE(T /entry_server/server_list HTTP/1.1", "")]
    [InlineData(" /entry_server/server_list HTTP/1.1", "")]
    [InlineData("GET http://example.com/ HTTP/1.1", "")]
    [InlineData("GET /entry_server/server_list HTTP/1.1", "Host: example.com")]
    [InlineData("POST /log_server/report HTTP/1.1", "Content-Length: -1")]
    public async Task A_malformed_request_gets_an_answer(string request, string header)
    {
        using var socket = new TcpClient("127.0.0.1", server_.WebPort);
        await using var writer = new StreamWriter(socket.GetStream()) { AutoFlush = true };
        // The valid Host line is sent in each case, so a header of "Host: example.com" makes a
        // second one. An empty header ends the head early, which leaves only a spare blank line
        // behind it.
        await writer.WriteAsync($"{request}\r\nHost: 127.0.0.1:{server_.WebPort}\r\n{header}\r\n\r\n");
        Assert.Equal("HTTP/1.1 400 Bad Request", await new StreamReader(socket.GetStream()).ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(30)));
    }

    string ServerAddress() => $"http://127.0.0.1:{server_.WebPort}";
}
