using System.Net;
using System.Net.Sockets;

namespace Banners.Server;

/// <summary>
/// In-process, single-threaded network simulation with latency, fragmentation and data loss on disconnect. Driven by the supplied random generator, so runs
/// are reproducible.
/// </summary>
public sealed class SimulatedNetwork(TimeProvider time, Random random) : INetwork
{
    readonly Queue<Endpoint> waiting_ = [];
    readonly List<Endpoint> endpoints_ = [];

    /// <summary>Maximum latency in seconds; 0 for a perfect link, on which no message comes in parts either.</summary>
    public double MaxLatency { get; set; } = 0.05;

    /// <summary>The HTTP request handler; null if there is none.</summary>
    public Func<HttpRequestMessage, HttpResponseMessage>? Web { get; set; }

    /// <summary>Whether connections are accepted.</summary>
    public bool IsOpen { get; set; } = true;

    public HttpClient Http => field ??= new(new Handler(this)) { Timeout = Timeout.InfiniteTimeSpan };

    public Task<IPAddress[]> Resolve(string host) => Task.FromResult<IPAddress[]>([IPAddress.Loopback]);

    public Task<ILink> Connect(string host, int port, AddressFamily family)
    {
        if (!IsOpen) return Task.FromException<ILink>(new SocketException((int)SocketError.ConnectionRefused));
        var (client, server) = (new Endpoint(this), new Endpoint(this));
        (client.Other, server.Other) = (server, client);
        waiting_.Enqueue(server);
        endpoints_.Add(client);
        return Task.FromResult<ILink>(client);
    }

    /// <summary>The server's end of the next new link.</summary>
    public ILink? Accept() => waiting_.TryDequeue(out var end) ? end : null;

    public int Links => endpoints_.Count;

    /// <summary>Whether a client has yet to read what has arrived. A message in many fragments takes it several frames.</summary>
    public bool HasUnread => endpoints_.Exists(static client => client.HasUnread);

    /// <summary>Drops a connection; data in flight is lost.</summary>
    public void Disconnect(int link)
    {
        endpoints_[link].Break();
        endpoints_[link].Other.Break();
        endpoints_.RemoveAt(link);
    }

    public void DisconnectAll()
    {
        while (endpoints_.Count > 0) Disconnect(0);
        waiting_.Clear();
    }

    sealed class Endpoint(SimulatedNetwork net) : ILink
    {
        readonly Queue<(DateTimeOffset At, byte[] Bytes)> incoming_ = [];
        int taken_;
        bool isBroken_, isClosed_;

        public Endpoint Other { get; set; } = null!;

        public bool HasUnread => incoming_.TryPeek(out var next) && next.At <= net.Now;

        public void Break()
        {
            isBroken_ = true;
            incoming_.Clear();
        }

        public int? Receive(Span<byte> into)
        {
            if (isBroken_) throw new SocketException((int)SocketError.ConnectionReset);
            if (!incoming_.TryPeek(out var next)) return Other.isClosed_ ? 0 : null;
            if (next.At > net.Now) return null;
            var rest = next.Bytes.AsSpan(taken_);
            int count = Math.Min(into.Length, net.FragmentLength(rest.Length));
            rest[..count].CopyTo(into);
            taken_ += count;
            if (taken_ < next.Bytes.Length) return count;
            incoming_.Dequeue();
            taken_ = 0;
            return count;
        }

        public int Send(ReadOnlySpan<byte> bytes)
        {
            if (isBroken_ || Other.isClosed_) throw new SocketException((int)SocketError.ConnectionReset);
            int count = net.FragmentLength(bytes.Length);
            // Later bytes never overtake earlier ones.
            var at = net.Now + TimeSpan.FromSeconds(net.Random.NextDouble() * net.MaxLatency);
            if (Other.incoming_.Count > 0 && Other.incoming_.Last().At > at) at = Other.incoming_.Last().At;
            Other.incoming_.Enqueue((at, bytes[..count].ToArray()));
            return count;
        }

        public void Dispose()
        {
            isClosed_ = true;
            net.endpoints_.Remove(this);
        }
    }

    DateTimeOffset Now => time.GetUtcNow();

    Random Random => random;

    /// <summary>Usually the full length, sometimes a random shorter one.</summary>
    int FragmentLength(int length) => MaxLatency > 0 && length > 1 && random.Next(4) == 0 ? random.Next(1, length) : length;

    sealed class Handler(SimulatedNetwork net) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken _) =>
            net.Web is { } web ? Task.FromResult(web(request)) : Task.FromException<HttpResponseMessage>(new HttpRequestException("Connection refused."));
    }
}
