namespace Banners;

/// <summary>Pointer event types.</summary>
public enum PointerKind { Enter, Exit, Down, Up, Click, Drag }

/// <summary>
/// The events of one cell in a list: the cell raises them, and the window that filled it decides what happens. Callbacks
/// without the event's argument come first.
/// </summary>
public sealed class UICellEvent : Component
{
    public sealed class Entry(PointerKind eventID)
    {
        public readonly PointerKind eventID = eventID;
        public Action? callback;
        public Action<object?>? cbParam;

        public void Call(object? arg)
        {
            callback?.Invoke();
            cbParam?.Invoke(arg);
        }
    }

    readonly List<Entry> delegates = [];

    public Entry GetEventEntry(PointerKind t)
    {
        if (delegates.Find(e => e.eventID == t) is { } found) return found;
        var made = new Entry(t);
        delegates.Add(made);
        return made;
    }

    public void AddEvent(PointerKind t, Action action) => GetEventEntry(t).callback += action;

    /// <summary>The action gets the event's argument.</summary>
    public void AddEvent<T>(PointerKind t, Action<T> action) => GetEventEntry(t).cbParam += arg => action((T)arg!);

    /// <summary>The action gets the event's argument and a value of its own.</summary>
    public void AddEvent<T1, T2>(PointerKind t, Action<T1, T2> action, T2 stateParam) => GetEventEntry(t).cbParam += arg => action((T1)arg!, stateParam);

    /// <summary>The action gets a value of its own.</summary>
    public void AddEvent<T>(PointerKind t, Action<T> action, T stateParam) => GetEventEntry(t).callback += () => action(stateParam);

    public void AddEvent<T1, T2>(PointerKind t, Action<T1, T2> action, T1 stateParam1, T2 stateParam2) =>
        GetEventEntry(t).callback += () => action(stateParam1, stateParam2);

    public void ClearEvent() => delegates.Clear();

    public void Excute(PointerKind t, object? arg = null) => GetEventEntry(t).Call(arg);
}
