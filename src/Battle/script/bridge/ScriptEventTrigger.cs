/*
 * Sorts listeners by event type into ScriptEvents, created when the first listener is added;
 * triggering or removing without an entry does nothing.
 */
using EventType = Banners.BattleField.EventType;

namespace Banners;

/// <summary>The script event listeners of one owner: the battle or one of its objects.</summary>
public sealed class ScriptEventTrigger
{
    Dictionary<EventType, ScriptEvent>? events_;

    public void addListener(EventType t, string? name, ScriptFunc? f)
    {
        events_ ??= [];
        if (!events_.TryGetValue(t, out var e)) events_[t] = e = new ScriptEvent();
        e.addListener(name, f);
    }

    public void removeListener(EventType t, string? name) => find(t)?.removeListener(name);
    public void trigger(EventType t, BattleObject? bo) => find(t)?.trigger(bo);
    public void trigger(EventType t, BattleObject? bo, BattleObject? bo1) => find(t)?.trigger(bo, bo1);
    public void trigger_n(EventType t, params ReadOnlySpan<ScriptArg> plist) => find(t)?.trigger_n(plist);

    /// <summary>
    /// Releases the script functions before dropping the table. If a listener calls this during a
    /// trigger, the running pass finds its list empty and ends; listeners can be added again
    /// afterwards.
    /// </summary>
    public void clear()
    {
        if (events_ is null) return;
        foreach (var e in events_.Values) e.clear();
        events_ = null;
    }

    ScriptEvent? find(EventType t) => events_?.GetValueOrDefault(t);
}
