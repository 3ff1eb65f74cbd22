/*
 * Keeps named countdowns that call script functions. The owner calls exec with the elapsed time;
 * run advances the timers, and cancellations made by callbacks wait in pendingCancel_ until the
 * pass is over. During a pass the list therefore only grows at its end or shrinks at the timer
 * being handled, which keeps the loop index valid.
 */
namespace Banners;

/// <summary>One owner's timers, which run on battle time and fire in the order they were started.</summary>
public sealed class ScriptTimer
{
    struct Timer
    {
        public int id;
        public string? name;
        public FP.Number duration, current;

        /// <summary>Remaining firings; 0 or less means forever.</summary>
        public int time;

        public ScriptFunc func;
    }

    readonly List<Timer> timers_ = [];
    readonly List<int> pendingCancel_ = [];
    int timerIdGenerator_ = 1;
    bool isEsecuting_;

    /// <summary>
    /// A timer started by a callback joins the running pass and already receives its delta.
    /// </summary>
    public void start(string? n, FP.Number d, int t, ScriptFunc? f)
    {
        if (f is not null) timers_.Add(new Timer { id = timerIdGenerator_++, name = n, duration = d, time = t, func = f });
    }

    public void cancel(string? n)
    {
        // The ids start at 1, so this means that no timer was ever started.
        if (timerIdGenerator_ == 1) return;
        if (n == "")
        {
            Log.Error("cancel name is Empty!");
            return;
        }
        for (int i = 0; i < timers_.Count; i++)
        {
            if (timers_[i].name != n) continue;
            // Stepping back keeps the next timer, which moves into this slot, from being skipped;
            // several timers may share a name.
            if (!isEsecuting_) remove(i--);
            else if (!pendingCancel_.Contains(timers_[i].id)) pendingCancel_.Add(timers_[i].id);
        }
    }

    public void cancelAll()
    {
        if (isEsecuting_)
        {
            Log.Error("BattleScriptTimer.cancelAll: Timers is executing.");
            return;
        }
        foreach (var timer in timers_) timer.func.unref();
        timers_.Clear();
    }

    /// <summary>Advances all timers and calls those that are due; a dead or destroyed owner ends the pass at once.</summary>
    public void exec(FP.Number delta, BattleObject? bo)
    {
        if (timers_.Count == 0) return;
        isEsecuting_ = true;
        try
        {
            if (!run(delta, bo)) return;
        }
        finally
        {
            isEsecuting_ = false;
        }
        // The id may be gone already: a callback can cancel its own timer on its last firing, and
        // run then removes it first.
        foreach (int id in pendingCancel_)
            if (timers_.FindIndex(t => t.id == id) is >= 0 and var i) remove(i);
        pendingCancel_.Clear();
    }

    /// <summary>False when the owner did not outlive a callback.</summary>
    bool run(FP.Number delta, BattleObject? bo)
    {
        int fired = 0;
        for (int i = 0; i < timers_.Count; i++)
        {
            // This is a copy of the struct; changes last only through the write-back at the end of
            // the loop body.
            var timer = timers_[i];
            if (pendingCancel_.Contains(timer.id)) continue;
            timer.current += delta;
            if (timer.current >= timer.duration)
            {
                if (fired++ == ScriptEvent.MaxCallsPerPass)
                {
                    Log.Error($"ScriptTimer: stopped after {ScriptEvent.MaxCallsPerPass} firings in one pass.");
                    return true;
                }
                // Time beyond the duration is dropped, and a timer fires at most once per pass:
                // with duration 1 and steps of 0.4 it fires at 1.2 and restarts from 0.
                timer.current = FP.Number.N0;
                if (bo is null) timer.func.call();
                else timer.func.call(bo);
                if (bo is { isDestroyed: true } or BattleLegion { isDead: true }) return false;
                // A count of 3 goes to 2, then 1, and the third firing removes the timer. A count
                // of 0 is not lowered, so it repeats.
                if (timer.time == 1)
                {
                    remove(i--);
                    continue;
                }
                if (timer.time > 0) timer.time--;
            }
            timers_[i] = timer;
        }
        return true;
    }

    void remove(int i)
    {
        timers_[i].func.unref();
        timers_.RemoveAt(i);
    }
}
