namespace Banners.Engine;

/// <summary>Makes and runs all tweens of a world. The usual ones are methods of what they move (o.MoveTo, o.ScaleTo).</summary>
public sealed class Tweens
{
    readonly World world_;
    readonly List<Tween> running_ = [];

    internal Tweens(World world)
    {
        world_ = world;
        world.On(Phase.Tweens, Step);
    }

    public int Count => running_.Count;

    /// <summary>Tweens a value that code sets.</summary>
    public Tween Value(float from, float to, double seconds, Action<float> set) => Make(set, _ => from, static (s, v) => s(v), float.Lerp, to, seconds);

    public Tween Value(long from, long to, double seconds, Action<long> set) => Make(set, _ => from, static (s, v) => s(v), Lerp, to, seconds);

    static long Lerp(long a, long b, float x) => a + (long)Math.Round(((double)b - a) * x);

    /// <summary>Tweens a value of a target, from what it is when the tween begins.</summary>
    public Tween Make<TTarget>(TTarget target, Func<TTarget, float> get, Action<TTarget, float> set, float end, double seconds) =>
        Make(target, get, set, float.Lerp, end, seconds);

    public Tween Make<TTarget>(TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 end, double seconds) =>
        Make(target, get, set, Vector2.Lerp, end, seconds);

    public Tween Make<TTarget>(TTarget target, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 end, double seconds) =>
        Make(target, get, set, Vector3.Lerp, end, seconds);

    public Tween Make<TTarget>(TTarget target, Func<TTarget, Color> get, Action<TTarget, Color> set, Color end, double seconds) =>
        Make(target, get, set, Color.Lerp, end, seconds);

    /// <param name="mix">Interpolates from one value (0) to another (1); eases may overshoot.</param>
    public Tween Make<TTarget, T>(
        TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, Func<T, T, float, T> mix, T end, double seconds) =>
        new ValueTween<TTarget, T>(world_, target, get, set, mix, _ => end, seconds);

    /// <param name="target">The sequence ends with it.</param>
    public Sequence Sequence(EngineObject? target = null) => new(world_, target);

    /// <summary>Calls back once after a delay, even if the caller's object is inactive by then.</summary>
    public Tween After(double seconds, Action callback, EngineObject? target = null) => Sequence(target).Wait(seconds).OnDone(callback);

    /// <summary>Stops the tweens of a target where they are.</summary>
    public void Stop(EngineObject target) => ForAll(target, static t => t.Stop());

    /// <summary>Completes a target's tweens, including their callbacks.</summary>
    public void Finish(EngineObject target) => ForAll(target, static t => t.Finish());

    void ForAll(EngineObject target, Action<Tween> action)
    {
        for (int i = running_.Count - 1; i >= 0; i--)
            if (ReferenceEquals(running_[i].Target, target) && running_[i].ParentSequence is null) action(running_[i]);
    }

    internal void Add(Tween tween)
    {
        tween.StartFrame = world_.Clock.Frame;
        if (tween.IsListed) return;
        tween.IsListed = true;
        running_.Add(tween);
    }

    void Step()
    {
        var clock = world_.Clock;
        int count = running_.Count;
        bool hasEnded = false;
        for (int i = 0; i < count; i++)
        {
            var tween = running_[i];
            // A paused tween whose target is destroyed would otherwise leak.
            if (tween is { IsPaused: true, Target.IsDestroyed: true }) tween.Stop();
            if (tween.IsPlaying && tween.ParentSequence is null && tween.StartFrame < clock.Frame)
                Tick(tween, tween.UsesRealTime ? clock.RealDelta : clock.Delta);
            hasEnded |= tween.IsDone || tween.ParentSequence is not null;
        }
        if (hasEnded) running_.RemoveAll(Drop);
    }

    static bool Drop(Tween tween)
    {
        tween.IsListed = !tween.IsDone && tween.ParentSequence is null;
        return !tween.IsListed;
    }

    static void Tick(Tween tween, float seconds)
    {
        try
        {
            tween.Tick(seconds);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            tween.Stop();
        }
    }
}
