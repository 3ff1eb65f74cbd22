/*
 * Tests transfers, URLs, error reports, tracking lines and portrait uploads without a real
 * network. The class is itself the network and the HTTP handler: its constructor registers it with
 * the client, and each HttpClient it hands out leads back to SendAsync. That method notes the
 * request in sent_ and replies with what answer_ makes, so a test sets answer_ before it starts a
 * request and reads sent_ afterwards.
 */
using System.Net;
using System.Net.Sockets;

namespace Banners;

public sealed class HttpTests : HttpMessageHandler, INetwork, IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the game is built before this class
    /// registers itself as the network.
    /// </summary>
    readonly TestGame game_ = new();
    readonly List<string> sent_ = [];
    /// <summary>
    /// A factory, so that each request gets a response of its own. The default is an empty 200.
    /// </summary>
    Func<HttpResponseMessage> answer_ = () => new();

    public HttpTests() => Client.Current.Set<INetwork>(this);

    /// <summary>
    /// Without disposeHandler set to false, disposing a client would dispose this test object too.
    /// </summary>
    public HttpClient Http => new(this, disposeHandler: false);
    public Task<IPAddress[]> Resolve(string host) => throw new NotSupportedException();
    public Task<ILink> Connect(string host, int port, AddressFamily family) => throw new NotSupportedException();

    /// <summary>
    /// The reply is an already completed task, so a transfer has nothing to wait for. A request
    /// without a body leaves a trailing space in the note, which Trim removes.
    /// </summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        sent_.Add($"{request.Method} {request.RequestUri!.PathAndQuery} {request.Content?.ReadAsStringAsync(cancellationToken).Result}".Trim());
        return Task.FromResult(answer_());
    }

    /// <summary>
    /// Listing IDisposable again on the class makes a call through the interface land here and not
    /// in HttpMessageHandler.Dispose.
    /// </summary>
    void IDisposable.Dispose() => game_.Dispose();

    /// <summary>A body whose length is unknown or announced wrongly.</summary>
    sealed class Body(int length, long? announced) : HttpContent
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => stream.WriteAsync(new byte[length]).AsTask();

        protected override Task<Stream> CreateContentReadStreamAsync() => Task.FromResult<Stream>(new MemoryStream(new byte[length]));

        /// <summary>
        /// Returning false makes HttpContent leave out the Content-Length header; otherwise the
        /// announced number goes out even if the body is shorter.
        /// </summary>
        protected override bool TryComputeLength(out long result)
        {
            result = announced ?? 0;
            return announced is { };
        }
    }

    /// <summary>
    /// A null in received stands for an error. An unknown length leaves progress at 0 even though
    /// the whole body arrives, an empty body must not divide 0 by 0, 10,000 of 20,000 bytes is an
    /// error at 0.5, and a 404 fails although its body is complete.
    /// </summary>
    [Theory]
    [InlineData(20_000, 20_000L, 200, 20_000, 1f)]
    [InlineData(20_000, null, 200, 20_000, 0f)]
    [InlineData(0, 0L, 200, 0, 0f)]
    [InlineData(10_000, 20_000L, 200, null, 0.5f)]
    [InlineData(5, 5L, 404, null, 0f)]
    public void A_transfer_ends_with_the_whole_body_or_an_error(int length, long? announced, int status, int? received, float progress)
    {
        answer_ = () => new((HttpStatusCode)status) { Content = new Body(length, announced) };
        using var transfer = new HttpTools(new(HttpMethod.Get, "http://server/package"));
        Assert.True(transfer.IsDone && !transfer.keepWaiting);
        Assert.Equal(received, transfer.Exception is null ? transfer.ResponseBody.Length : null);
        Assert.Equal(progress, transfer.Progress);
    }

    /// <summary>
    /// The body is empty while 12345 bytes are announced. For a GET that would be a transfer cut
    /// short, but for HEAD it is normal and must not set Exception.
    /// </summary>
    [Fact]
    public void A_head_request_tells_the_length_alone()
    {
        answer_ = () => new() { Content = new Body(0, 12345) };
        using var transfer = new HttpTools(new(HttpMethod.Head, "http://server/package"));
        Assert.Equal((null, 12345), (transfer.Exception, transfer.Length));
    }

    /// <summary>
    /// Null values leave an empty parameter, and a space becomes %20, not a plus sign.
    /// </summary>
    [Fact]
    public void Url_parameters_are_escaped()
    {
        Client.Current.Set(new ClientSettings { EntryServer = "entry", EntryPort = 30006 });
        Assert.Equal(
            "http://entry:30006/entry_server/check_resources?version=1.0.7&resources_md5=&channel=4&device_id=a%26b&device_model=%E7%94%B5%E8%84%91%201&"
            + "operating_system=&platform=desktop&isdebug=False",
            ServerParams.getURL_resource("1.0.7", null, 4, "a&b", "电脑 1", "", "desktop", false));
        Assert.Equal("http://entry:30006/entry_server/login_verify?version=1.0.7&server_id=65535&userid=&channel=4&session=&platform=desktop&isdebug=True",
            ServerParams.getURL_verify("1.0.7", ushort.MaxValue, null, 4, null, "desktop", true));
    }

    [Fact]
    public void Each_error_is_reported_once_without_its_secrets()
    {
        ReportManager.Inst.DebugMode = true;
        answer_ = () =>
        {
            // Logging an error while a report is being answered must not cause another report, or
            // a broken log server would set off an endless chain. The Single below checks this.
            Log.Error("The log server is broken.");
            return new(HttpStatusCode.InternalServerError);
        };
        Log.Warning("careful");
        Log.Error("login failed: \"token\":\"secret\"");
        string report = Assert.Single(sent_);
        Assert.StartsWith("POST /log_server/report timestamp=", report);
        Assert.Contains("&message=login failed: \"token\":\"***\"&stack=&playerId=0&platform=", report);
        Assert.EndsWith("&bf_info=", report);

        Client.Current.Set(new BattleField(GameMgr.inst, _ => null));
        Log.Exception(new InvalidOperationException("in a battle that is loading"));
        // Skips the first report. Now that a battle field is set, bf_info must be filled, even
        // with a battle that is still loading.
        Assert.Matches("&bf_info=.{100,}$", Assert.Single(sent_.Skip(1)));
        ReportManager.Inst.Destroy();
    }

    [Fact]
    public void A_tracking_line_is_one_json_object()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        Client.Current.Set(new ClientSettings { DataFolder = folder, Device = new() { Id = "d", ScreenWidth = 800, ScreenHeight = 600 } });
        ClientLog.login_log("login", "u", "1.0.7", 3, "Lin", 9);
        string line = File.ReadAllText(Path.Combine(folder, "tracking.log"));
        var read = System.Text.Json.Nodes.JsonNode.Parse(line)!;
        Assert.Equal(("login", "800x600", "9"),
            ((string?)read["logname"], (string?)read["properties"]!["resolution"], (string?)read["properties"]!["serverid"]));
        // Fixes what parsing cannot see: the order of the last fields, the server id as a string
        // and the closing line break.
        Assert.EndsWith("\"accname\":\"Lin\",\"serverid\":\"9\"}}\n", line);
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The limit of 65536 bytes is inclusive, and an empty portrait is an error of its own.
    /// </summary>
    [Theory]
    [InlineData(0, FileManager.E_CanUpload.BufferError)]
    [InlineData(65536, FileManager.E_CanUpload.OK)]
    [InlineData(65537, FileManager.E_CanUpload.DataTooLarge)]
    public void A_portrait_must_fit(int length, FileManager.E_CanUpload result)
    {
        game_.Login();
        var answers = new List<FileManager.E_CanUpload>();
        FileManager.Inst.Upload(new byte[length], answers.Add);
        // The answer is due after a single step of the coroutines, and a rejected portrait must
        // not reach the network.
        Client.Current.Coroutines.Step();
        Assert.Equal([result], answers);
        Assert.Equal(result is FileManager.E_CanUpload.OK ? 1 : 0, sent_.Count);
    }
}
