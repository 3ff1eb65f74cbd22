using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Banners.Server;

/// <summary>
/// A small HTTP server on loopback: it reads size-limited requests on pool threads, passes them to a handler and closes each connection after one answer. It
/// doesn't use <see cref="HttpListener"/>, because on Windows that listens for the whole machine and may ask for an administrator.
/// </summary>
sealed class WebListener : IDisposable
{
    /// <summary>An error report with a battle in it is the largest that a client sends.</summary>
    public const int MaxBodySize = 1 << 20;

    const int MaxHeadSize = 32768;

    static readonly TimeSpan timeToAsk_ = TimeSpan.FromSeconds(15), timeToTakeTheAnswer_ = TimeSpan.FromMinutes(1);

    readonly TcpListener listener_;
    readonly Func<HttpRequestMessage, HttpResponseMessage> answer_;

    public WebListener(TcpListener listener, Func<HttpRequestMessage, HttpResponseMessage> answer)
    {
        listener_ = listener;
        answer_ = answer;
        Port = LocalServer.PortOf(listener);
        _ = Accept();
    }

    public int Port { get; }

    async Task Accept()
    {
        while (true)
            try
            {
                var client = await listener_.AcceptTcpClientAsync().ConfigureAwait(false);
                _ = Task.Run(() => Serve(client));
            }
            catch (SocketException) when (listener_.Server.IsBound)
            {
                // That client has gone away before it was accepted.
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
    }

    async Task Serve(TcpClient client)
    {
        using var _ = client;
        try
        {
            var stream = client.GetStream();
            using var asking = new CancellationTokenSource(timeToAsk_);
            using var response = await Answer(new BufferedStream(stream), asking.Token).ConfigureAwait(false);
            using var taking = new CancellationTokenSource(timeToTakeTheAnswer_);
            await Write(response, stream, taking.Token).ConfigureAwait(false);
            // Closing a socket with unread input would take the answer away from a client that is still sending.
            client.Client.Shutdown(SocketShutdown.Send);
            byte[] rest = new byte[16384];
            while (await stream.ReadAsync(rest, taking.Token).ConfigureAwait(false) > 0) { }
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The client has gone away in the middle, or is too slow.
        }
    }

    async Task<HttpResponseMessage> Answer(Stream from, CancellationToken patience)
    {
        if (await ReadHead(from, patience).ConfigureAwait(false) is not [var first, .. var lines]
            || first.Split(' ') is not [("GET" or "HEAD" or "POST") and var method, ['/', ..] target, _])
            return new(HttpStatusCode.BadRequest);
        var headers = lines.Select(line => line.Split(':', 2)).Where(pair => pair.Length == 2)
            .ToLookup(pair => pair[0], pair => pair[1].Trim(), StringComparer.OrdinalIgnoreCase);

        // Only browsers send an Origin header, and web pages must not reach this server, nor under a name of their own that leads to this machine.
        if (headers.Contains("Origin")) return new(HttpStatusCode.Forbidden);
        if (!headers["Host"].SequenceEqual([$"127.0.0.1:{Port}"])) return new(HttpStatusCode.BadRequest);
        if (headers.Contains("Transfer-Encoding")) return new(HttpStatusCode.LengthRequired);
        if (!long.TryParse(headers["Content-Length"].FirstOrDefault("0"), out long length) || length < 0) return new(HttpStatusCode.BadRequest);
        if (length > MaxBodySize) return new(HttpStatusCode.RequestEntityTooLarge);

        byte[] body = new byte[length];
        await from.ReadExactlyAsync(body, patience).ConfigureAwait(false);
        using var request = new HttpRequestMessage(new(method), $"http://127.0.0.1:{Port}{target}") { Content = new ByteArrayContent(body) };
        request.Content.Headers.TryAddWithoutValidation("Content-Type", headers["Content-Type"]);
        var response = answer_(request);
        response.RequestMessage = request;
        return response;
    }

    /// <summary>The lines before the body; null if they are too long.</summary>
    static async Task<List<string>?> ReadHead(Stream from, CancellationToken patience)
    {
        var lines = new List<string>();
        var line = new StringBuilder();
        byte[] next = new byte[1];
        for (int size = 0; size < MaxHeadSize; size++)
        {
            await from.ReadExactlyAsync(next, patience).ConfigureAwait(false);
            if (next[0] != '\n')
            {
                line.Append((char)next[0]);
                continue;
            }
            if (line is [.., '\r']) line.Length--;
            if (line.Length == 0) return lines;
            lines.Add(line.ToString());
            line.Clear();
        }
        return null;
    }

    static async Task Write(HttpResponseMessage response, Stream to, CancellationToken patience)
    {
        var content = response.Content.Headers;
        string head = $"HTTP/1.1 {(int)response.StatusCode} {response.ReasonPhrase}\r\nContent-Length: {content.ContentLength ?? 0}\r\nConnection: close\r\n";
        if (content.ContentType is { } type) head += $"Content-Type: {type}\r\n";
        await to.WriteAsync(Encoding.Latin1.GetBytes(head + "\r\n"), patience).ConfigureAwait(false);
        if (response.RequestMessage?.Method != HttpMethod.Head) await response.Content.CopyToAsync(to, patience).ConfigureAwait(false);
    }

    public void Dispose() => listener_.Dispose();
}
