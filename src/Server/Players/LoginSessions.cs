using System.Security.Cryptography;
using System.Text;

namespace Banners.Server;

/// <summary>
/// The sessions that the entry server grants and the game server asks for, one for each account. The platform's token is the
/// account's secret: the first login leaves its hash in the save, and from then on no other token gets a session.
/// </summary>
public sealed class LoginSessions(GameServer server)
{
    sealed record GrantedSession(ushort Server, string Session, string SecretHash);

    readonly Dictionary<string, GrantedSession> sessions_ = [];
    (string User, string SecretHash) owner_;

    /// <summary>Rejects all logins, for maintenance.</summary>
    public bool RejectsLogins { get; set; }

    /// <summary>For clients that have no platform, in simulations and with a developer's login: an account without a secret takes an empty token.</summary>
    public bool AllowsEmptyToken { get; set; }

    /// <summary>The program that owns the save trusts its own player, so that a lost secret can't lock him out.</summary>
    public void Trust(string user, string token) => owner_ = (user, Hash(token));

    /// <summary>A new session; null when the token is not the account's.</summary>
    public string? Grant(string user, ushort serverId, string token)
    {
        if (user == "" || token == "" && !AllowsEmptyToken) return null;
        string hash = Hash(token), known = server.PlayerOf(user)?.Peek.SecretHash ?? "";
        if (user == owner_.User ? hash != owner_.SecretHash : known != "" && hash != known) return null;
        return (sessions_[user] = new(serverId, RandomNumberGenerator.GetHexString(32, lowercase: true), hash)).Session;
    }

    public bool Knows(string user) => sessions_.ContainsKey(user);

    public bool IsValid(string user, ushort serverId, string session) =>
        !RejectsLogins && sessions_.TryGetValue(user, out var granted) && granted.Server == serverId && granted.Session == session;

    /// <summary>The hash of the token for which the account's session was granted.</summary>
    public string SecretHash(string user) => sessions_[user].SecretHash;

    /// <summary>Tokens are long random numbers, not passwords, so a plain hash hides them.</summary>
    static string Hash(string token) => token == "" ? "" : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
