using System.Net;

namespace Banners.Server;

/// <summary>The HTTP listener on loopback: reads size-limited requests on pool threads and passes them to a handler.</summary>
sealed class WebListener : IDisposable
{
    /// <summary>An error report with a battle in it is the largest that a client sends.</summary>
    public const int MaxBodySize = 1 << 20;

    const int PortsToTry = 1000;

    readonly HttpListener http_;
    readonly Func<HttpRequestMessage, HttpResponseMessage> answer_;

    /// <summary>Takes the first free port from the given one on.</summary>
    public WebListener(int port, Func<HttpRequestMessage, HttpResponseMessage> answer)
    {
        answer_ = answer;
        for (Port = port; ; Port++)
            try
            {
                http_ = new() { Prefixes = { $"http://127.0.0.1:{Port}/" } };
                http_.Start();
                break;
            }
            catch (HttpListenerException) when (Port < port + PortsToTry)
            {
                // The port is in use by another server.
            }
        _ = Serve();
    }

    public int Port { get; }

    async Task Serve()
    {
        while (http_.IsListening)
            try
            {
                var context = await http_.GetContextAsync().ConfigureAwait(false);
                _ = Task.Run(() => Answer(context));
            }
            catch (Exception e) when (e is HttpListenerException or InvalidOperationException)
            {
                // It has been closed.
            }
    }

    async Task Answer(HttpListenerContext context)
    {
        var (from, to) = (context.Request, context.Response);
        try
        {
            // Only browsers send an Origin header, and web pages must not reach this server.
            if (from.Headers["Origin"] is { }) Refuse(to, HttpStatusCode.Forbidden);
            else if (await ReadBody(from).ConfigureAwait(false) is not { } body) Refuse(to, HttpStatusCode.RequestEntityTooLarge);
            else
            {
                using var request = new HttpRequestMessage(new(from.HttpMethod), from.Url) { Content = new ByteArrayContent(body) };
                request.Content.Headers.TryAddWithoutValidation("Content-Type", from.ContentType);
                using var response = answer_(request);
                await Write(response, to, request.Method == HttpMethod.Head).ConfigureAwait(false);
            }
        }
        catch (Exception)
        {
            // The client has gone away in the middle, or the server has stopped.
            to.Abort();
        }
    }

    /// <summary>Null as soon as the body exceeds the limit.</summary>
    static async Task<byte[]?> ReadBody(HttpListenerRequest request)
    {
        if (request.ContentLength64 > MaxBodySize) return null;
        using var body = new MemoryStream();
        byte[] chunk = new byte[16384];
        while (await request.InputStream.ReadAsync(chunk).ConfigureAwait(false) is var count and > 0)
        {
            if (body.Length + count > MaxBodySize) return null;
            body.Write(chunk, 0, count);
        }
        return body.ToArray();
    }

    /// <summary>A keep-alive connection would make the listener read the rest of the body.</summary>
    static void Refuse(HttpListenerResponse to, HttpStatusCode status)
    {
        to.StatusCode = (int)status;
        to.KeepAlive = false;
        to.Close();
    }

    static async Task Write(HttpResponseMessage response, HttpListenerResponse to, bool isHead)
    {
        to.StatusCode = (int)response.StatusCode;
        to.ContentType = response.Content.Headers.ContentType?.ToString();
        to.ContentLength64 = response.Content.Headers.ContentLength ?? 0;
        if (!isHead) await response.Content.CopyToAsync(to.OutputStream).ConfigureAwait(false);
        to.Close();
    }

    public void Dispose() => http_.Close();
}
