using System.Net;
using System.Net.Sockets;

namespace Banners;

/// <summary>Real sockets.</summary>
/// <param name="proxy">For HTTP; the system's when none is given.</param>
public sealed class TcpNetwork(IWebProxy? proxy = null) : INetwork
{
    /// <summary>The timeout covers only the start of the response, not the whole download.</summary>
    public HttpClient Http { get; } = new(new SocketsHttpHandler { Proxy = new RemoteOnly(proxy ?? HttpClient.DefaultProxy) })
    {
        Timeout = TimeSpan.FromSeconds(30),
    };

    public Task<IPAddress[]> Resolve(string host) => Dns.GetHostAddressesAsync(host);

    public async Task<ILink> Connect(string host, int port, AddressFamily family)
    {
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp) { LingerState = new(false, 0) };
        // An IPv6 network still has to reach servers that are named by an IPv4 address.
        if (family is AddressFamily.InterNetworkV6) socket.DualMode = true;
        try
        {
            await socket.ConnectAsync(host, port).ConfigureAwait(false);
            return new TcpLink(socket);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>A proxy can't reach a server on this machine, and would see the account and its token.</summary>
    sealed class RemoteOnly(IWebProxy proxy) : IWebProxy
    {
        public ICredentials? Credentials { get => proxy.Credentials; set => proxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : proxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || proxy.IsBypassed(host);
    }
}

public sealed class TcpLink : ILink
{
    readonly Socket socket_;

    public TcpLink(Socket socket)
    {
        socket_ = socket;
        socket.Blocking = false;
        socket.NoDelay = true;
    }

    public int? Receive(Span<byte> into)
    {
        int received = socket_.Receive(into, SocketFlags.None, out var error);
        return Succeeded(error) ? received : null;
    }

    public int Send(ReadOnlySpan<byte> bytes)
    {
        int sent = socket_.Send(bytes, SocketFlags.None, out var error);
        return Succeeded(error) ? sent : 0;
    }

    static bool Succeeded(SocketError error) => error switch
    {
        SocketError.Success => true,
        SocketError.WouldBlock => false,
        _ => throw new SocketException((int)error),
    };

    public void Dispose() => socket_.Dispose();
}
