namespace Banners;

/// <summary>
/// The host platform: accounts, payment, sharing, clipboard. Calls are asynchronous and answered through <see cref="SDKSystemMessage.receive"/>. Without a
/// platform there is no answer.
/// </summary>
public interface IPlatform
{
    void call(string method, object[] args);

    /// <summary>Reports a player lifecycle event to the install attribution service.</summary>
    void track(string name, OrderedDictionary<string, string> values);
}
