namespace Banners.Engine;

/// <summary>The part of a signal that templates fill.</summary>
public abstract class SignalBase
{
    List<SignalCall>? calls_;

    internal bool HasCalls => calls_ is not null;

    internal IReadOnlyList<SignalCall> Calls => calls_ ?? [];

    internal void Add(SignalCall call) => (calls_ ??= []).Add(call);

    private protected void RaiseCalls(object? value)
    {
        if (calls_ is null) return;
        foreach (var call in calls_)
            if (call.Target != null) call.Target.Call(call.Method, call.Arguments ?? (value is null ? [] : [value]));
    }
}

/// <summary>A component's method that a signal calls: with the arguments of the template, or with the signal's own value.</summary>
sealed record SignalCall(Component Target, string Method, object?[]? Arguments);
