using System.Collections.Concurrent;

namespace Banners;

/// <summary>Handle of a running coroutine, to wait for it or stop it.</summary>
public sealed class Coroutine
{
    internal IEnumerator<Wait> Steps { get; }
    internal object? Owner { get; }
    internal Wait Waiting { get; set; }
    internal double ResumeTime { get; set; }
    internal long StartFrame { get; set; }
    internal bool IsStepping { get; set; }
    internal bool IsStopping { get; set; }
    internal List<Coroutine>? Waiters { get; set; }

    internal Coroutine(IEnumerator<Wait> steps, object? owner)
    {
        Steps = steps;
        Owner = owner;
    }

    /// <summary>True once it has run to its end, was stopped or failed.</summary>
    public bool IsDone { get; internal set; }

    public Exception? Failure { get; internal set; }

    /// <summary>An already finished coroutine, for callers that must return a handle.</summary>
    public static Coroutine Ended { get; } = new(Enumerable.Empty<Wait>().GetEnumerator(), null) { IsDone = true };
}

/// <summary>An owner that can be disabled, which stops its coroutines.</summary>
public interface ICoroutineOwner
{
    bool RunsCoroutines { get; }
}

/// <summary>
/// The coroutine scheduler. The first step runs inside <see cref="Start"/>; later ones in <see cref="Step"/>, after the frame's updates. An exception is logged
/// and ends that coroutine and those that wait for it; the frame goes on.
/// </summary>
public sealed class CoroutineScheduler(Clock clock, Log log)
{
    readonly List<Coroutine> running_ = [];
    readonly ConcurrentQueue<Action> posted_ = new();

    public int Count => running_.Count;

    public Coroutine Start(IEnumerator<Wait> steps, object? owner = null)
    {
        var routine = new Coroutine(steps, owner);
        running_.Add(routine);
        Advance(routine);
        return routine;
    }

    /// <summary>Ends a coroutine; the step now running finishes. Harmless when it has ended already.</summary>
    public void Stop(Coroutine? routine)
    {
        if (routine is { IsDone: false }) End(routine, null);
    }

    /// <summary>Stops all coroutines of an owner, without resuming those of them that wait for each other.</summary>
    public void StopAll(object owner)
    {
        int count = running_.Count;
        for (int i = 0; i < count; i++)
            if (running_[i] is { IsDone: false } r && ReferenceEquals(r.Owner, owner)) r.IsDone = r.IsStopping = true;
        for (int i = 0; i < count; i++)
        {
            var r = running_[i];
            if (!r.IsStopping || !ReferenceEquals(r.Owner, owner)) continue;
            r.IsStopping = false;
            Close(r);
        }
    }

    /// <summary>Runs the action in the next step, on the client's own thread. Any thread may call this.</summary>
    public void Post(Action action) => posted_.Enqueue(action);

    public void Step()
    {
        for (int i = posted_.Count; i > 0 && posted_.TryDequeue(out var action); i--)
            try
            {
                action();
            }
            catch (Exception e)
            {
                log.Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "");
            }
        Resume(Wait.Until.NextFrame);
    }

    public void EndFrame() => Resume(Wait.Until.EndOfFrame);

    void Resume(Wait.Until phase)
    {
        int count = running_.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = running_[i];
            if (!routine.IsDone && !routine.IsStepping && IsDue(routine, phase)) Advance(routine);
        }
        running_.RemoveAll(r => r.IsDone);
    }

    bool IsDue(Coroutine routine, Wait.Until phase)
    {
        if (phase is Wait.Until.EndOfFrame) return routine.Waiting.Kind is Wait.Until.EndOfFrame;
        return routine.Waiting.Kind switch
        {
            Wait.Until.NextFrame => clock.Frame > routine.StartFrame,
            Wait.Until.GameTime => clock.Frame > routine.StartFrame && clock.Time >= routine.ResumeTime,
            Wait.Until.RealTime => clock.Frame > routine.StartFrame && clock.RealTime >= routine.ResumeTime,
            Wait.Until.Condition => IsConditionMet(routine),
            _ => false,
        };
    }

    bool IsConditionMet(Coroutine routine)
    {
        try
        {
            return routine.Waiting.On is IWaitable w ? w.IsDone : ((Func<bool>)routine.Waiting.On!)();
        }
        catch (Exception e)
        {
            Fail(routine, e);
            return false;
        }
    }

    void Advance(Coroutine routine)
    {
        while (!routine.IsDone)
        {
            if (routine.Owner is ICoroutineOwner { RunsCoroutines: false })
            {
                End(routine, null);
                return;
            }
            bool more;
            routine.IsStepping = true;
            try
            {
                more = routine.Steps.MoveNext();
            }
            catch (Exception e)
            {
                routine.IsStepping = false;
                Fail(routine, e);
                return;
            }
            routine.IsStepping = false;
            if (routine.IsDone) routine.Steps.Dispose();
            else if (!more) End(routine, null);
            else if (!CanResumeNow(routine, routine.Steps.Current)) return;
        }
    }

    bool CanResumeNow(Coroutine routine, Wait wait)
    {
        routine.Waiting = wait;
        routine.StartFrame = clock.Frame;
        routine.ResumeTime = wait.Seconds + (wait.Kind is Wait.Until.RealTime ? clock.RealTime : clock.Time);
        if (wait.Kind is Wait.Until.Condition) return IsConditionMet(routine);
        if (wait.On is not Coroutine other) return false;
        if (other.Failure is { } failure) End(routine, failure);
        else if (!other.IsDone) (other.Waiters ??= []).Add(routine);
        return other.IsDone;
    }

    void Fail(Coroutine routine, Exception e)
    {
        log.Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "");
        End(routine, e);
    }

    void End(Coroutine routine, Exception? failure)
    {
        if (routine.IsDone) return;
        routine.IsDone = true;
        routine.Failure = failure;
        Close(routine);
    }

    void Close(Coroutine routine)
    {
        if (!routine.IsStepping) routine.Steps.Dispose();
        if (routine.Waiters is not { } waiters) return;
        routine.Waiters = null;
        foreach (var waiter in waiters)
            if (routine.Failure is { } failure) End(waiter, failure);
            else Advance(waiter);
    }
}
