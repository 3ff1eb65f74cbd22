namespace Banners;

/// <summary>
/// One asynchronous HTTP transfer that a coroutine can wait on. Only the progress may be read before it completes. An error status counts as a failure.
/// </summary>
public sealed class HttpTools : IWaitable, IDisposable
{
    const int ChunkSize = 8192;
    static readonly TimeSpan stallTimeout_ = TimeSpan.FromSeconds(30);

    readonly byte[]? requestBody_;
    readonly Stream? writer_;
    volatile HttpResponseMessage? response_;
    volatile bool isDone_;
    long downloadSize_;

    /// <summary>Starts at once. With a writer the reply's body goes there, otherwise into memory.</summary>
    public HttpTools(HttpRequestMessage request, byte[]? requestBody = null, Stream? writer = null)
    {
        Request = request;
        requestBody_ = requestBody;
        writer_ = writer;
        if (request.Method == HttpMethod.Post) request.Content = new ByteArrayContent(requestBody ?? []);
        _ = run(Client.Current.Find<INetwork>()!.Http);
    }

    public HttpRequestMessage Request { get; }
    public byte[]? RequestBody => requestBody_; // Nothing reads it.
    public HttpResponseMessage? Response => response_;
    public byte[] ResponseBody { get; private set; } = [];
    public Exception? Exception { get; private set; }
    public bool IsDone => isDone_;
    public bool keepWaiting => !isDone_;

    /// <summary>The announced size of the body, or null when the server did not say.</summary>
    public long? Length => response_?.Content.Headers.ContentLength;

    /// <summary>The part of the announced body that has come, from 0 to 1.</summary>
    public float Progress => Length is { } length and > 0 ? (float)Interlocked.Read(ref downloadSize_) / length : 0;

    async Task run(HttpClient http)
    {
        try
        {
            response_ = await http.SendAsync(Request, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            response_.EnsureSuccessStatusCode();
            if (Request.Method != HttpMethod.Head && Length is not 0) await readBody(response_).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            Exception = e;
        }
        isDone_ = true;
    }

    async Task readBody(HttpResponseMessage response)
    {
        using var memory = writer_ is null ? new MemoryStream() : null;
        var target = writer_ ?? memory!;
        await using var body = await response.Content.ReadAsStreamAsync().ConfigureAwait(false);
        var chunk = new byte[ChunkSize];
        while (await body.ReadAsync(chunk).AsTask().WaitAsync(stallTimeout_).ConfigureAwait(false) is var count and > 0)
        {
            target.Write(chunk, 0, count);
            Interlocked.Add(ref downloadSize_, count);
        }
        if (Length is { } length && downloadSize_ != length)
            throw new HttpIOException(HttpRequestError.ResponseEnded, $"Only {downloadSize_} of {length} bytes were received.");
        if (memory is { }) ResponseBody = memory.ToArray();
    }

    public void Dispose() => response_?.Dispose();
}
