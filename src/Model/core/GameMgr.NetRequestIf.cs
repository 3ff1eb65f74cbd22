namespace Banners;

/// <summary>Request helpers with a client-side precondition. If it fails, nothing is sent and the callback gets an ordinary failure.</summary>
public partial class GameMgr
{
    public void netRequest(cs_request_type type, IRecord? param, Action<cs_error> callback) =>
        netRequest<IRecord>(type, param, (error, _) => callback(error));

    public void netRequest(cs_request_type type, IRecord? param, Action<bool> callback) =>
        netRequest<IRecord>(type, param, (error, _) => callback(error is cs_error.ok));

    /// <summary>Answers whether it succeeded.</summary>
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

    /// <summary>Answers with the reply, or none.</summary>
    public void netRequestIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<T?> callback) where T : class, IRecord
    {
        if (isAllowed) netRequest<T>(type, param, (_, reply) => callback(reply));
        else callback(null);
    }

    public void netRequestIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<cs_error, T?> callback) where T : class, IRecord
    {
        if (isAllowed) netRequest(type, param, callback);
        else callback(cs_error.invalid_xxx, null);
    }

    /// <summary>Answers whether it succeeded, and with the reply.</summary>
    public void netRequestFlagIf<T>(bool isAllowed, cs_request_type type, IRecord? param, Action<bool, T?> callback) where T : class, IRecord =>
        netRequestIf<T>(isAllowed, type, param, (cs_error error, T? reply) => callback(error is cs_error.ok, reply));

    /// <summary>For checks that return the same error code as the server would.</summary>
    public void netRequestUnless<T>(cs_error refusal, cs_request_type type, IRecord? param, Action<cs_error, T?> callback) where T : class, IRecord
    {
        if (refusal is cs_error.ok) netRequest(type, param, callback);
        else callback(refusal, null);
    }
}
