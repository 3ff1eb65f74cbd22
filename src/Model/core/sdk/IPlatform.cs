namespace Banners;

/// <summary>
/// The platform that the game runs inside: accounts, payment, sharing, clipboard. A call returns nothing; its answer
/// comes later through <see cref="SDKSystemMessage.receive"/>. Where there is none, nothing ever answers.
/// </summary>
public interface IPlatform
{
    void call(string method, object[] args);

    /// <summary>Reports a moment of a player's life to the service that measures installations.</summary>
    void track(string name, OrderedDictionary<string, string> values);
}
