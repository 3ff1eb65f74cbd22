using System.Security.Cryptography;

namespace Banners.Server;

/// <summary>The sessions that the entry server grants and the game server asks for, one for each account and server.</summary>
public sealed class LoginSessions
{
    readonly Dictionary<(string User, ushort Server), string> sessions_ = [];

    /// <summary>Lets nobody in, for maintenance.</summary>
    public bool Refuses { get; set; }

    public string Grant(string user, ushort server) =>
        sessions_[(user, server)] = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public bool Knows(string user) => sessions_.Keys.Any(k => k.User == user);

    public bool IsValid(string user, ushort server, string session) =>
        !Refuses && sessions_.TryGetValue((user, server), out string? granted) && granted == session;
}
