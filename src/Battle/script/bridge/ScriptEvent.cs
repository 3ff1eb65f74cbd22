namespace Banners;

/// <summary>The listeners of one kind of event. One added during a pass is called in the same pass.</summary>
public sealed class ScriptEvent
{
    /// <summary>Guards against an infinite loop from a listener that adds listeners for its own event.</summary>
    internal const int MaxCallsPerPass = 10_000;

    readonly List<ScriptFunc> observers_ = [];
    Dictionary<string, ScriptFunc>? named_;

    public void addListener(string? name, ScriptFunc? f)
    {
        if (f is null) return;
        observers_.Add(f);
        if (!string.IsNullOrEmpty(name)) (named_ ??= [])[name] = f;
    }

    public void removeListener(string? name)
    {
        if (name is null || named_ is null || !named_.Remove(name, out var f)) return;
        f.unref();
        observers_.Remove(f);
    }

    public void clear()
    {
        foreach (var f in observers_) f.unref();
        observers_.Clear();
        named_ = null;
    }

    public void trigger(BattleObject? bo) => trigger_n([bo]);
    public void trigger(BattleObject? bo, BattleObject? bo1) => trigger_n([bo, bo1]);

    public void trigger_n(params ReadOnlySpan<ScriptArg> plist)
    {
        for (int i = 0; i < observers_.Count; i++)
        {
            if (i == MaxCallsPerPass)
            {
                Log.Error($"ScriptEvent: stopped after {MaxCallsPerPass} listeners in one pass.");
                return;
            }
            observers_[i].call_n(plist);
        }
    }
}
