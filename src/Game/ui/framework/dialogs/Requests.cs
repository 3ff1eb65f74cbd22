namespace Banners;

/// <summary>
/// Runs a model's operation behind the waiting overlay, which stays until every pending operation has answered.
/// The callback is dropped if the owner's window has closed meanwhile, but not if only the owner is gone: the pushes before a reply often rebuild the list cell
/// that sent the request. Pass null as the owner if the callback must always run.
/// </summary>
public static class Requests
{
    const float OverlayDelay = 1;

    /// <summary>Calls <paramref name="granted"/> on success, and shows the error otherwise.</summary>
    /// <param name="failureLog">Starts a line in the debug log when the request fails.</param>
    public static void Request(this Component? owner, Action<Action<bool>> ask, Action? granted = null, string? failureLog = null) =>
        owner.Await(ask, isOk =>
        {
            if (isOk) granted?.Invoke();
            else ShowFailure(failureLog);
        });

    /// <inheritdoc cref="Request(Component?, Action{Action{bool}}, Action?, string?)"/>
    public static void Request(this Component? owner, Action<Action<cs_error>> ask, Action? granted = null, string? failureLog = null) =>
        owner.Await(ask, error =>
        {
            if (error is cs_error.ok) granted?.Invoke();
            else ShowFailure(failureLog, error);
        });

    /// <summary>Calls <paramref name="granted"/> with the reply, and shows the error if there is none.</summary>
    public static void Request<T>(this Component? owner, Action<Action<T?>> ask, Action<T> granted, string? failureLog = null) where T : class =>
        owner.Await(ask, reply =>
        {
            if (reply is not null) granted(reply);
            else ShowFailure(failureLog);
        });

    /// <inheritdoc cref="Request{T}(Component?, Action{Action{T}}, Action{T}, string?)"/>
    public static void Request<T>(this Component? owner, Action<Action<bool, T?>> ask, Action<T> granted, string? failureLog = null) where T : class =>
        owner.Request((Action<T?> answer) => ask((isOk, reply) => answer(isOk ? reply : null)), granted, failureLog);

    /// <inheritdoc cref="Request{T}(Component?, Action{Action{T}}, Action{T}, string?)"/>
    public static void Request<T>(this Component? owner, Action<Action<cs_error, T?>> ask, Action<T> granted, string? failureLog = null) where T : class =>
        owner.Await(ask, (error, reply) =>
        {
            if (error is cs_error.ok && reply is not null) granted(reply);
            else ShowFailure(failureLog, error);
        });

    /// <summary>For operations with their own result codes: passes on any answer, and shows no error.</summary>
    public static void Await<T>(this Component? owner, Action<Action<T>> ask, Action<T> answered)
    {
        var window = owner == null ? null : Root(owner.Object);
        var release = UIDlgMgr.Inst is { } dialogs ? dialogs.NetWaiting.Hold(OverlayDelay) : null;
        try
        {
            ask(answer =>
            {
                release?.Dispose();
                if (window is not { IsDestroyed: true }) answered(answer);
            });
        }
        catch
        {
            release?.Dispose();
            throw;
        }
    }

    /// <inheritdoc cref="Await{T}"/>
    public static void Await<T1, T2>(this Component? owner, Action<Action<T1, T2>> ask, Action<T1, T2> answered) =>
        owner.Await<(T1, T2)>(answer => ask((a, b) => answer((a, b))), pair => answered(pair.Item1, pair.Item2));

    /// <inheritdoc cref="Await{T}"/>
    public static void Await(this Component? owner, Action<Action> ask, Action answered) =>
        owner.Await<bool>(answer => ask(() => answer(true)), _ => answered());

    /// <summary>
    /// Inside an operation's callback: shows the reason that the model or else the server gave for the refusal, or a general text without one.
    /// </summary>
    public static void ShowFailure(string? log = null, cs_error reason = cs_error.ok)
    {
        if (reason <= cs_error.invalid_xxx) reason = GameMgr.inst.replyError;
        if (log is not null) Log.Message($"{log} {reason}");
        UIDlgMgr.showMessage(reason > cs_error.invalid_xxx ? "ui_failTips_" + reason : "ui_request_failed");
    }

    static SceneObject Root(SceneObject part) => part.Parent is { } parent ? Root(parent) : part;
}
