/*
 * Expresses waits as coroutines that call back when they end. The static iterator methods do
 * nothing until a component runs them. WaitForTimer and WaitForThread run theirs on the singleton
 * through Begin, which returns a Guid for StopWaiter. _routines links that Guid to its coroutine
 * so that a pending wait can be cancelled.
 */
namespace Banners;

/// <summary>Runs a callback once something has happened: frames, time, an object's appearance, the end of a thread.</summary>
public sealed class WaitMgr : Component
{
    readonly Dictionary<Guid, Coroutine> _routines = [];

    public static WaitMgr inst => LazySingleton.Get<WaitMgr>();

    /// <summary>Nothing calls it.</summary>
    public static Guid WaitForTimer(Action cb, float duration, SceneObject? g = null, Action<float>? eachframe = null) =>
        inst.Begin(done => WaitTimer(done, g, duration, eachframe), cb);

    public static Guid WaitForThread(Action cb, Thread t) => inst.Begin(done => WaitThreaad(done, t), cb); // Nothing calls it.

    Guid Begin(Func<Action, IEnumerator<Wait>> wait, Action cb)
    {
        var guid = Guid.NewGuid();
        // A wait can finish inside Run, before there is a coroutine to store. The callback then
        // finds no entry to remove, and without this flag the finished wait would be registered
        // afterwards.
        bool isDone = false;
        var coroutine = Run(wait(() =>
        {
            isDone = true;
            // Removed before the callback runs, so a StopWaiter call from within it finds nothing
            // to stop.
            _routines.Remove(guid);
            cb();
        }));
        if (!isDone && !coroutine.IsDone) _routines[guid] = coroutine;
        return guid;
    }

    /// <summary>Nothing calls it.</summary>
    public static void StopWaiter(Guid guid)
    {
        if (inst._routines.Remove(guid, out var coroutine)) inst.Stop(coroutine);
    }

    public static IEnumerator<Wait> WaitStart(SceneObject g, Action cb) => WaitWhile(g, () => g.IsActiveInHierarchy, cb); // Nothing calls it.

    public static IEnumerator<Wait> WaitEnable(SceneObject g, Action cb) => WaitWhile(g, () => g.IsActive, cb); // Nothing calls it.

    /// <summary>Ends without the callback if the object is destroyed.</summary>
    static IEnumerator<Wait> WaitWhile(SceneObject g, Func<bool> isReady, Action cb)
    {
        while (g != null)
        {
            if (isReady())
            {
                cb();
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    public static IEnumerator<Wait> WaitFrame(Action cb, int frame)
    {
        // With a count of 0 or less, the callback runs without waiting for a frame.
        for (int i = 0; i < frame; i++) yield return Wait.Frame;
        cb();
    }

    public static IEnumerator<Wait> WaitFrame<T>(Action<T> cb, T v, int frame) => WaitFrame(() => cb(v), frame);

    public static IEnumerator<Wait> WaitFunc(Action cb, Func<bool> func)
    {
        yield return Wait.For(func);
        cb();
    }

    /// <summary>Counts game time, beginning with the frame in which it starts.</summary>
    public static IEnumerator<Wait> WaitTimer(Action cb, SceneObject? g, float duration, Action<float>? eachframe = null)
    {
        var clock = Client.Current.Clock;
        // A destroyed object also compares equal to null, so whether one was given must be noted
        // at the start.
        bool isBound = g != null;
        for (float passed = 0; ; )
        {
            if (isBound && g == null) yield break;
            eachframe?.Invoke(passed);
            // With a duration of 0.05 and a Delta of 0.02, eachframe gets 0, 0.02 and 0.04, and
            // the callback follows in the third frame. eachframe is never given the full duration.
            passed += clock.Delta;
            if (passed >= duration) break;
            yield return Wait.Frame;
        }
        cb();
    }

    /// <summary>
    /// Polls once per frame instead of joining, which would block the game. ThreadState is a set of
    /// flags, so Stopped may be combined with others, such as Background.
    /// </summary>
    public static IEnumerator<Wait> WaitThreaad(Action cb, Thread t) => WaitFunc(cb, () => t.ThreadState.HasFlag(ThreadState.Stopped));
}
