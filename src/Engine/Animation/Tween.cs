namespace Banners.Engine;

public enum Loop
{
    /// <summary>Each loop restarts from the beginning.</summary>
    Restart,

    /// <summary>Every second loop runs backwards.</summary>
    PingPong,

    /// <summary>Each loop continues from where the last one ended; not for sequences.</summary>
    Incremental,
}

/// <summary>
/// A running animation: an interpolated value (<see cref="Tweens"/> makes them) or a <see cref="Sequence"/>. Time counts from the frame of its creation. Start
/// values are captured when it first moves and kept, so it can restart. To end one early: <see cref="Stop"/> leaves it where it is, <see cref="Finish"/> jumps
/// to the end and runs the pending callbacks, <see cref="FinishSilently"/> skips them.
/// </summary>
public abstract class Tween : IWaitable
{
    const int InfiniteLoops = int.MaxValue;

    Curve ease_ = Engine.Ease.Default;
    Loop loop_;
    int loopCount_ = 1, currentLoop_, commandCount_;
    double delay_, elapsed_;
    bool hasBegun_, isFinishing_;
    Action? done_;

    private protected Tween(World world, EngineObject? target, double seconds)
    {
        World = world;
        Target = target;
        Seconds = seconds;
        world.Tweens.Add(this);
    }

    private protected World World { get; }

    /// <summary>The animated object. When it is destroyed, the tween ends without callbacks.</summary>
    internal EngineObject? Target { get; }

    /// <summary>The sequence that plays this tween.</summary>
    internal Sequence? ParentSequence { get; set; }

    internal bool IsListed { get; set; }

    /// <summary>The tween is at its end, though a sequence may still rewind it.</summary>
    internal bool IsAtEnd { get; private set; }

    /// <summary>The frame from which it counts.</summary>
    internal long StartFrame { get; set; }

    internal bool UsesRealTime { get; private set; }

    private protected bool IsSnapped { get; private set; }

    /// <summary>The length of one loop, without the delay.</summary>
    public double Seconds { get; private protected set; }

    /// <summary>The total length, including the delay and all loops.</summary>
    internal double Length => delay_ + (loopCount_ == InfiniteLoops ? double.PositiveInfinity : Seconds * loopCount_);

    /// <summary>It has ended, was stopped, or its target is gone.</summary>
    public bool IsDone { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => !IsDone && !IsPaused;

    /// <summary>Its own time scale.</summary>
    public double Speed { get; set; } = 1;

    public Tween Ease(Curve ease) => Set(ease_ = ease);

    public Tween Delay(double seconds) => Set(delay_ = seconds);

    /// <summary>Loops forever, or the given number of times.</summary>
    public Tween Loop(Loop loop, int times = InfiniteLoops) => Set((loop_, loopCount_) = (loop, times));

    /// <summary>Runs on real time, so that it goes on in a paused battle.</summary>
    public Tween RealTime(bool isReal = true) => Set(UsesRealTime = isReal);

    /// <summary>Rounds values to integers.</summary>
    public Tween Snap() => Set(IsSnapped = true);

    public Tween OnDone(Action callback) => Set(done_ += callback);

    Tween Set(object? _) => this;

    public Tween Pause()
    {
        if (isFinishing_) return this;
        CountCommand();
        IsPaused = true;
        return this;
    }

    public Tween Play()
    {
        IsPaused = false;
        return this;
    }

    /// <summary>Runs again from its first start values, also when it had ended.</summary>
    public Tween Restart()
    {
        CountCommand();
        Rewind();
        elapsed_ = 0;
        IsPaused = false;
        if (ParentSequence is null) World.Tweens.Add(this);
        return this;
    }

    /// <summary>Stops at the current value, without further callbacks.</summary>
    public void Stop()
    {
        CountCommand();
        IsDone = true;
    }

    /// <summary>Jumps to the end and runs the callbacks that were still to come, in their order.</summary>
    public void Finish() => Finish(isSilent: false);

    /// <summary>Jumps to the end without any callback.</summary>
    public void FinishSilently() => Finish(isSilent: true);

    void Finish(bool isSilent)
    {
        if (IsDone || isFinishing_) return;
        CountCommand();
        IsPaused = false;
        isFinishing_ = true;
        Seek(double.IsFinite(Length) ? Length : delay_ + (currentLoop_ + 1) * Seconds, isSilent);
        isFinishing_ = false;
    }

    /// <summary>
    /// Counts commands that callbacks give the tween (or its sequence) during an update; when it changes, the rest of the step is deferred to the next frame.
    /// </summary>
    private protected int CommandCount => ParentSequence is null ? commandCount_ : ParentSequence.CommandCount;

    void CountCommand()
    {
        if (ParentSequence is null) commandCount_++;
        else ParentSequence.CountCommand();
    }

    internal void Tick(double seconds)
    {
        elapsed_ += seconds * Speed;
        Seek(elapsed_, isSilent: false);
    }

    /// <summary>Applies the tween's state at a time since its start.</summary>
    internal void Seek(double time, bool isSilent)
    {
        if (Target is { IsDestroyed: true }) IsDone = true;
        if (IsDone || time < delay_ && !hasBegun_) return;
        int orders = CommandCount;
        if (!hasBegun_)
        {
            hasBegun_ = true;
            Capture();
        }
        double rounds = Seconds > 0 ? (time - delay_) / Seconds : loopCount_ == InfiniteLoops ? 0 : loopCount_;
        int round = (int)Math.Clamp(rounds, 0, loopCount_ - 1);
        while (currentLoop_ < round)
        {
            Show(1, isSilent);
            if (CommandCount != orders) return;
            currentLoop_++;
            if (loop_ is Engine.Loop.Restart) ToStart();
        }
        currentLoop_ = round;
        Show(Math.Clamp(rounds - round, 0, 1), isSilent);
        if (CommandCount != orders) return;
        bool wasAtEnd = IsAtEnd;
        IsAtEnd = isFinishing_ || time >= Length;
        if (!IsAtEnd || wasAtEnd) return;
        IsDone = ParentSequence is null;
        if (!isSilent) done_?.Invoke();
    }

    void Show(double progress, bool isSilent)
    {
        if (loop_ is Engine.Loop.PingPong && (currentLoop_ & 1) == 1) progress = 1 - progress;
        Apply(ease_.At((float)progress) + (loop_ is Engine.Loop.Incremental ? currentLoop_ : 0), isSilent);
    }

    /// <summary>Goes back to the start without any callback.</summary>
    internal void Rewind()
    {
        currentLoop_ = 0;
        IsAtEnd = false;
        IsDone = false;
        if (hasBegun_ && Target is not { IsDestroyed: true }) ToStart();
    }

    /// <summary>Takes the start values.</summary>
    private protected virtual void Capture() { }

    /// <summary>Applies the start values again, without callbacks.</summary>
    private protected virtual void ToStart() => Apply(ease_.At(0), isSilent: true);

    /// <param name="progress">Mostly from 0 to 1; eases may swing beyond.</param>
    private protected abstract void Apply(float progress, bool isSilent);
}
