namespace Banners.Server;

/// <summary>Delayed work, which a change of the computer's clock doesn't affect. What a request has added is kept only if that request commits.</summary>
sealed class WorkQueue(Clock clock)
{
    readonly PriorityQueue<Action, (double Time, long Order)> queue_ = new();
    readonly List<(Action Work, double Time)> uncommitted_ = [];
    long added_;

    public void Add(double seconds, Action work) => uncommitted_.Add((work, clock.RealTime + seconds));

    public void Commit()
    {
        foreach (var (work, time) in uncommitted_) queue_.Enqueue(work, (time, added_++));
        uncommitted_.Clear();
    }

    public void Rollback() => uncommitted_.Clear();

    /// <summary>Takes out the work that has been due longest; null when nothing is due.</summary>
    public Action? TakeDue() => queue_.TryPeek(out _, out var first) && first.Time <= clock.RealTime ? queue_.Dequeue() : null;
}
