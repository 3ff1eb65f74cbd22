using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>Runs the server and one client of a <see cref="Playtest"/>. The client's files outlive its restarts.</summary>
interface IGameHost : IDisposable
{
    /// <summary>Source, message, stack trace and severity.</summary>
    event Action<string, string, string, LogKind> Logged;

    World World { get; }

    /// <summary>The account as which this device logs in.</summary>
    string Account { get; }

    /// <summary>Starts the client at its first screen.</summary>
    void Start();

    void Step();

    /// <summary>Does nothing while no client runs.</summary>
    void Stop();

    /// <summary>Runs one transaction; throws when it is refused.</summary>
    void OnServer(Action<GameServer> work);
}
