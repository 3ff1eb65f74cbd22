using System.Net;
using System.Net.Sockets;

namespace Banners;

/// <summary>
/// Network abstraction: real sockets, or a simulation with delays, fragmentation and disconnects. Coroutines poll its tasks instead of awaiting them, so game
/// code stays on one thread.
/// </summary>
public interface INetwork
{
    Task<IPAddress[]> Resolve(string host);

    Task<ILink> Connect(string host, int port, AddressFamily family);

    HttpClient Http { get; }
}

/// <summary>One end of a non-blocking stream. An exception means that the connection is lost.</summary>
public interface ILink : IDisposable
{
    /// <summary>The number of bytes received, 0 if the other end has closed, or null if nothing has arrived yet.</summary>
    int? Receive(Span<byte> into);

    /// <summary>How many bytes the link took; 0 when it takes none now.</summary>
    int Send(ReadOnlySpan<byte> bytes);
}
