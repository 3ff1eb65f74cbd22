namespace Banners.Engine;

/// <summary>
/// A control's event, such as a button's click, exposed as a public read-only property. It holds the listeners added by code and the calls named by a template
/// (on-click="Close()"); copies keep only the latter.
/// </summary>
public sealed class Signal : SignalBase
{
    Action? listeners_;

    public void Add(Action listener) => listeners_ += listener;

    /// <summary>Removes the listeners added by code; the template's calls stay.</summary>
    public void Clear() => listeners_ = null;

    /// <summary>Calls all current listeners. Exceptions are logged, and listeners of destroyed components are skipped.</summary>
    public void Raise()
    {
        RaiseCalls(null);
        foreach (var listener in Delegate.EnumerateInvocationList(listeners_))
        {
            if (listener.Target is EngineObject { IsDestroyed: true }) continue;
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}

/// <summary>A <see cref="Signal"/> that carries a value, such as a toggle's new state.</summary>
public sealed class Signal<T> : SignalBase
{
    Action<T>? listeners_;

    public void Add(Action<T> listener) => listeners_ += listener;
    public void Remove(Action<T> listener) => listeners_ -= listener;

    /// <inheritdoc cref="Signal.Clear"/>
    public void Clear() => listeners_ = null;

    /// <inheritdoc cref="Signal.Raise"/>
    public void Raise(T value)
    {
        if (HasCalls) RaiseCalls(value);
        foreach (var listener in Delegate.EnumerateInvocationList(listeners_))
        {
            if (listener.Target is EngineObject { IsDestroyed: true }) continue;
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
