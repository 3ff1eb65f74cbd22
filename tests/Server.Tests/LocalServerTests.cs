using System.Net;

namespace Banners.Server;

/// <summary>The real sockets: everything else is tested on simulated ones.</summary>
public sealed class LocalServerTests : IDisposable
{
    readonly string folder_ = Directory.CreateTempSubdirectory("server").FullName;
    readonly LocalServer server_;
    readonly List<string> errors_ = [];

    public LocalServerTests()
    {
        server_ = new(SampleTables.Folder, Path.Combine(folder_, "server"));
        server_.Logged += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors_.Add(text); };
    }

    public void Dispose()
    {
        server_.Dispose();
        Directory.Delete(folder_, true);
    }

    (Client Client, Func<bool> IsIn) Join(string user)
    {
        var client = new Client();
        client.Set<INetwork>(new TcpNetwork());
        client.Set(server_.For(new() { DataFolder = Path.Combine(folder_, user), Channel = cs_channel_type.none }));
        client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors_.Add(text); };
        using var _ = client.Enter();
        var game = GameMgr.createInstance();
        bool isIn = false;
        ResourceMgr.Inst.CheckUpdate(_ => ResourceMgr.Inst.UpdateResource(_ => game.initGame(() =>
        {
            var server = new JsonRequest(ServerParams.getURL_serverList("1.0", 4, user, "", "", "", "desktop", false));
            client.Routines.Start(login());

            IEnumerator<Wait> login()
            {
                yield return Wait.For(server);
                var entry = server.Result!["servers"]![0]!;
                game.verifyLogin("1.0", 1, user, (string)entry["ip"]!, entry["port"]!.ToString(), (_, _) =>
                    game.loginGame((_, result) => isIn = result is cs_login_result.new_login));
            }
        })));
        return (client, () => isIn);
    }

    [Fact]
    public void TwoClientsDownloadTheResourcesAndLogIn()
    {
        var clients = new[] { Join("lin"), Join("mei") };
        for (int i = 0; i < 3000 && !clients.All(c => c.IsIn()); i++)
        {
            foreach (var (client, _) in clients)
            {
                using var _ = client.Enter();
                client.Clock.Advance(0.01);
                client.Routines.Step();
            }
            Thread.Sleep(5);
        }
        Assert.Empty(errors_);
        Assert.All(clients, c => Assert.True(c.IsIn()));
        Assert.All(clients, c => Assert.NotEqual(0, c.Client.Find<GameMgr>()!.playerState.heroStates.Count));
    }

    [Fact]
    public async Task TheWebServicesAnswerAsTheirClientsExpect()
    {
        using var http = new HttpClient { BaseAddress = new(ServerAddress()) };
        using var head = await http.SendAsync(new(HttpMethod.Head, "/entry_server/resources.zip"));
        Assert.Equal(server_.Resources.Package.Length, head.Content.Headers.ContentLength);
        Assert.Equal(server_.Resources.Package, await http.GetByteArrayAsync("/entry_server/resources.zip"));

        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/file_server/download?player_id=7&index=1")).StatusCode);
        Assert.Equal(HttpStatusCode.OK, (await http.PostAsync("/file_server/upload?player_id=7", Form(new byte[65536]))).StatusCode);
        Assert.Equal(65536, (await http.GetByteArrayAsync("/file_server/download?player_id=7&index=1")).Length);
        Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync("/file_server/upload?player_id=7", Form(new byte[65537]))).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await http.GetAsync("/file_server/download?player_id=../secret")).StatusCode);

        await http.PostAsync("/log_server/report", new StringContent("message=broken"));
        Assert.Equal("message=broken\n", File.ReadAllText(Path.Combine(folder_, "server", "reports.txt")));

        static MultipartFormDataContent Form(byte[] picture) => new() { { new ByteArrayContent(picture), "_FieldName", "_CType" } };
    }

    string ServerAddress()
    {
        var settings = server_.For(new());
        return $"http://{settings.EntryServer}:{settings.EntryPort}";
    }
}
