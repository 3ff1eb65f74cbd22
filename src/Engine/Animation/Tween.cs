namespace Banners.Engine;

public enum Loop
{
    /// <summary>Each round begins at the start again.</summary>
    Restart,

    /// <summary>Ping-pong: every second round runs backwards.</summary>
    BackAndForth,

    /// <summary>Each round goes on from where the last one ended; not for sequences.</summary>
    Onward,
}

/// <summary>
/// A running animation: an interpolated value (<see cref="Tweens"/> makes them) or a <see cref="Sequence"/>. Time counts from the frame of its creation. Start
/// values are captured when it first moves and kept, so it can restart. To end one early: <see cref="Stop"/> leaves it where it is, <see cref="Finish"/> jumps
/// to the end and runs the pending callbacks, <see cref="FinishSilently"/> skips them.
/// </summary>
public abstract class Tween : IWaitable
{
    const int Endless = int.MaxValue;

    Curve ease_ = Engine.Ease.Default;
    Loop loop_;
    int rounds_ = 1, round_, orders_;
    double delay_, elapsed_;
    bool hasBegun_, isFinishing_;
    Action? started_, updated_, done_;

    private protected Tween(World world, EngineObject? target, double seconds)
    {
        World = world;
        Target = target;
        Seconds = seconds;
        world.Tweens.Add(this);
    }

    private protected World World { get; }

    /// <summary>What the tween moves. It ends with it, without a callback.</summary>
    internal EngineObject? Target { get; }

    /// <summary>The sequence that plays this tween.</summary>
    internal Sequence? Outer { get; set; }

    internal bool IsListed { get; set; }

    /// <summary>It shows its end, though a sequence may still turn it back.</summary>
    internal bool IsAtEnd { get; private set; }

    /// <summary>The frame from which it counts.</summary>
    internal long Since { get; set; }

    internal bool IsOfRealTime { get; private set; }

    private protected bool IsWhole { get; private set; }

    /// <summary>The length of one round, without the delay.</summary>
    public double Seconds { get; private protected set; }

    /// <summary>With the delay and all rounds.</summary>
    internal double Length => delay_ + (rounds_ == Endless ? double.PositiveInfinity : Seconds * rounds_);

    /// <summary>It has ended, was stopped, or its target is gone.</summary>
    public bool IsDone { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => !IsDone && !IsPaused;

    /// <summary>Its own time scale.</summary>
    public double Speed { get; set; } = 1;

    public Tween Ease(Curve ease) => Set(ease_ = ease);

    public Tween Delay(double seconds) => Set(delay_ = seconds);

    /// <summary>Runs again and again, or so many times.</summary>
    public Tween Loop(Loop loop, int times = Endless) => Set((loop_, rounds_) = (loop, times));

    /// <summary>Runs on real time, so that it goes on in a paused battle.</summary>
    public Tween RealTime(bool isReal = true) => Set(IsOfRealTime = isReal);

    /// <summary>Rounds values to integers.</summary>
    public Tween Whole() => Set(IsWhole = true);

    public Tween OnStart(Action callback) => Set(started_ += callback);
    public Tween OnUpdate(Action callback) => Set(updated_ += callback);
    public Tween OnDone(Action callback) => Set(done_ += callback);

    Tween Set(object? _) => this;

    public Tween Pause()
    {
        if (isFinishing_) return this;
        Order();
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
        Order();
        Rewind();
        elapsed_ = 0;
        IsPaused = false;
        if (Outer is null) World.Tweens.Add(this);
        return this;
    }

    /// <summary>Ends it where it is; nothing more is called.</summary>
    public void Stop()
    {
        Order();
        IsDone = true;
    }

    /// <summary>Jumps to the end and runs the callbacks that were still to come, in their order.</summary>
    public void Finish() => Finish(isSilent: false);

    /// <summary>Jumps to the end without any callback.</summary>
    public void FinishSilently() => Finish(isSilent: true);

    void Finish(bool isSilent)
    {
        if (IsDone || isFinishing_) return;
        Order();
        (IsPaused, isFinishing_) = (false, true);
        Seek(double.IsFinite(Length) ? Length : delay_ + (round_ + 1) * Seconds, isSilent);
        isFinishing_ = false;
    }

    /// <summary>
    /// Counts commands that callbacks give the tween (or its sequence) during an update; when it changes, the rest of the step is deferred to the next frame.
    /// </summary>
    private protected int Orders => Outer is null ? orders_ : Outer.Orders;

    void Order()
    {
        if (Outer is null) orders_++;
        else Outer.Order();
    }

    internal void Tick(double seconds)
    {
        elapsed_ += seconds * Speed;
        Seek(elapsed_, isSilent: false);
    }

    /// <summary>Shows the tween as it is at a time since its start.</summary>
    internal void Seek(double time, bool isSilent)
    {
        if (Target is { IsDestroyed: true }) IsDone = true;
        if (IsDone || time < delay_ && !hasBegun_) return;
        int orders = Orders;
        if (!hasBegun_)
        {
            hasBegun_ = true;
            Capture();
            if (!isSilent) started_?.Invoke();
        }
        double rounds = Seconds > 0 ? (time - delay_) / Seconds : rounds_ == Endless ? 0 : rounds_;
        int round = (int)Math.Clamp(rounds, 0, rounds_ - 1);
        while (round_ < round)
        {
            Show(1, isSilent);
            if (Orders != orders) return;
            round_++;
            if (loop_ is Engine.Loop.Restart) ToStart();
        }
        round_ = round;
        Show(Math.Clamp(rounds - round, 0, 1), isSilent);
        if (!isSilent && Orders == orders) updated_?.Invoke();
        if (Orders != orders) return;
        bool wasAtEnd = IsAtEnd;
        IsAtEnd = isFinishing_ || time >= Length;
        if (!IsAtEnd || wasAtEnd) return;
        IsDone = Outer is null;
        if (!isSilent) done_?.Invoke();
    }

    void Show(double progress, bool isSilent)
    {
        if (loop_ is Engine.Loop.BackAndForth && (round_ & 1) == 1) progress = 1 - progress;
        Apply(ease_.At((float)progress) + (loop_ is Engine.Loop.Onward ? round_ : 0), isSilent);
    }

    /// <summary>Goes back to the start without any callback.</summary>
    internal void Rewind()
    {
        (round_, IsAtEnd, IsDone) = (0, false, false);
        if (hasBegun_ && Target is not { IsDestroyed: true }) ToStart();
    }

    /// <summary>Takes the start values.</summary>
    private protected virtual void Capture() { }

    /// <summary>Shows the start again, without any callback.</summary>
    private protected virtual void ToStart() => Apply(ease_.At(0), isSilent: true);

    /// <param name="progress">Mostly from 0 to 1; eases may swing beyond.</param>
    private protected abstract void Apply(float progress, bool isSilent);
}
