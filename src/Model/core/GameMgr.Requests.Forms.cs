namespace Banners;

/// <summary>
/// Shorter forms of a request. The callback's type chooses what it is told: whether the request succeeded, the error, the reply (null after a failure), or
/// two of these. With a client-side check that fails, nothing is sent and the callback gets an ordinary failure.
/// </summary>
public partial class GameMgr
{
    public void netRequest(cs_request_type type, IRecord? param, Action<cs_error> callback) =>
        netRequest<IRecord>(type, param, (cs_error error, IRecord? _) => callback(error));

    public void netRequest(cs_request_type type, IRecord? param, Action<bool> callback) =>
        netRequest(type, param, (cs_error error) => callback(error is cs_error.ok));

    public void netRequest<T>(cs_request_type type, IRecord? param, Action<T?> callback) where T : class, IRecord =>
        netRequest(type, param, (cs_error _, T? reply) => callback(reply));

    public void netRequest<T>(cs_request_type type, IRecord? param, Action<bool, T?> callback) where T : class, IRecord =>
        netRequest(type, param, (cs_error error, T? reply) => callback(error is cs_error.ok, reply));

    public void netRequestIf(bool isAllowed, cs_request_type type, IRecord? param, Action<bool> callback)
    {
        if (isAllowed) netRequest(type, param, callback);
        else callback(false);
    }

    public void netRequestIf(bool isAllowed, cs_request_type type, IRecord? param, Action<cs_error> callback)
    {
        if (isAllowed) netRequest(type, param, callback);
        else callback(cs_error.invalid_xxx);
    }

    public void netRequestIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<T?> callback) where T : class, IRecord
    {
        if (isAllowed) netRequest(type, param, callback);
        else callback(null);
    }

    public void netRequestIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<bool, T?> callback) where T : class, IRecord
    {
        if (isAllowed) netRequest(type, param, callback);
        else callback(false, null);
    }

    public void netRequestIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<cs_error, T?> callback) where T : class, IRecord =>
        netRequestIf(isAllowed ? cs_error.ok : cs_error.invalid_xxx, type, param, callback);

    /// <summary>For a check that returns the same error code as the server would.</summary>
    public void netRequestIf<T>(cs_error check, cs_request_type type, IRecord? param, Action<cs_error, T?> callback) where T : class, IRecord
    {
        if (check is cs_error.ok) netRequest(type, param, callback);
        else callback(check, null);
    }
}
