namespace Banners.Engine;

/// <summary>
/// An event of a control, such as a button's click. Components keep it in a public read-only property. Besides the
/// listeners that code adds, it has the calls that a template names (on-click="Close()"), which copies take along.
/// </summary>
public sealed class Signal : SignalBase
{
    Action? listeners_;

    public void Add(Action listener) => listeners_ += listener;
    public void Remove(Action listener) => listeners_ -= listener;

    /// <summary>Removes the listeners added by code; the template's calls stay.</summary>
    public void Clear() => listeners_ = null;

    /// <summary>Calls all that listen now. One that fails is logged, and those whose component is gone are left out.</summary>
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

/// <summary>A <see cref="Signal"/> that tells a value, such as a toggle's new state.</summary>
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
