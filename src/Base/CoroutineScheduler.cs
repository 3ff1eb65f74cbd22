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

    /// <summary>The coroutines wait meanwhile.</summary>
    bool IsPaused => false;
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
        var coroutine = new Coroutine(steps, owner);
        running_.Add(coroutine);
        Advance(coroutine);
        return coroutine;
    }

    /// <summary>Ends a coroutine; the step now running finishes. Harmless when it has ended already.</summary>
    public void Stop(Coroutine? coroutine)
    {
        if (coroutine is { IsDone: false }) End(coroutine, null);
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
            var coroutine = running_[i];
            if (!coroutine.IsDone && !coroutine.IsStepping && IsDue(coroutine, phase)) Advance(coroutine);
        }
        running_.RemoveAll(r => r.IsDone);
    }

    bool IsDue(Coroutine coroutine, Wait.Until phase)
    {
        if (phase is Wait.Until.EndOfFrame) return coroutine.Waiting.Kind is Wait.Until.EndOfFrame;
        return coroutine.Waiting.Kind switch
        {
            Wait.Until.NextFrame => clock.Frame > coroutine.StartFrame,
            Wait.Until.GameTime => clock.Frame > coroutine.StartFrame && clock.Time >= coroutine.ResumeTime,
            Wait.Until.RealTime => clock.Frame > coroutine.StartFrame && clock.RealTime >= coroutine.ResumeTime,
            Wait.Until.Condition => IsConditionMet(coroutine),
            _ => false,
        };
    }

    bool IsConditionMet(Coroutine coroutine)
    {
        try
        {
            return coroutine.Waiting.On is IWaitable w ? w.IsDone : ((Func<bool>)coroutine.Waiting.On!)();
        }
        catch (Exception e)
        {
            Fail(coroutine, e);
            return false;
        }
    }

    void Advance(Coroutine coroutine)
    {
        while (!coroutine.IsDone)
        {
            var owner = coroutine.Owner as ICoroutineOwner;
            if (owner is { RunsCoroutines: false })
            {
                End(coroutine, null);
                return;
            }
            if (owner is { IsPaused: true })
            {
                coroutine.Waiting = Wait.Frame;
                coroutine.StartFrame = clock.Frame;
                return;
            }
            bool more;
            coroutine.IsStepping = true;
            try
            {
                more = coroutine.Steps.MoveNext();
            }
            catch (Exception e)
            {
                coroutine.IsStepping = false;
                Fail(coroutine, e);
                return;
            }
            coroutine.IsStepping = false;
            if (coroutine.IsDone) coroutine.Steps.Dispose();
            else if (!more) End(coroutine, null);
            else if (!CanResumeNow(coroutine, coroutine.Steps.Current)) return;
        }
    }

    bool CanResumeNow(Coroutine coroutine, Wait wait)
    {
        coroutine.Waiting = wait;
        coroutine.StartFrame = clock.Frame;
        coroutine.ResumeTime = wait.Seconds + (wait.Kind is Wait.Until.RealTime ? clock.RealTime : clock.Time);
        if (wait.Kind is Wait.Until.Condition) return IsConditionMet(coroutine);
        if (wait.On is not Coroutine other) return false;
        if (other.Failure is { } failure) End(coroutine, failure);
        else if (!other.IsDone) (other.Waiters ??= []).Add(coroutine);
        return other.IsDone;
    }

    void Fail(Coroutine coroutine, Exception e)
    {
        log.Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "");
        End(coroutine, e);
    }

    void End(Coroutine coroutine, Exception? failure)
    {
        if (coroutine.IsDone) return;
        coroutine.IsDone = true;
        coroutine.Failure = failure;
        Close(coroutine);
    }

    void Close(Coroutine coroutine)
    {
        if (!coroutine.IsStepping) coroutine.Steps.Dispose();
        if (coroutine.Waiters is not { } waiters) return;
        coroutine.Waiters = null;
        foreach (var waiter in waiters)
            if (coroutine.Failure is { } failure) End(waiter, failure);
            else Advance(waiter);
    }
}
