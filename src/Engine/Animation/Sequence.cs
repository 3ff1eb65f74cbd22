namespace Banners.Engine;

/// <summary>
/// Tweens and callbacks on one timeline; sequences can be nested. Parts read their start values when the sequence reaches them, so a part continues from where
/// an earlier one ended.
/// </summary>
public sealed class Sequence : Tween
{
    readonly record struct Part(double At, Tween? Tween, Action? Call)
    {
        public double End => Tween is null ? At : At + Tween.Length;
    }

    /// <summary>Sorted by start time, then by insertion order.</summary>
    readonly List<Part> parts_ = [];

    /// <summary>The playback position, and the number of parts already started.</summary>
    double position_;
    int begun_;

    double lastAt_;

    internal Sequence(World world, EngineObject? target) : base(world, target, 0) => Ease(Engine.Ease.Linear);

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Starts a tween together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastAt_, tween);

    public Sequence Insert(double at, Tween tween)
    {
        if (!double.IsFinite(tween.Length)) throw new ArgumentException("An endless tween can't be a part of a sequence.");
        tween.ParentSequence = this;
        return Add(new(at, tween, null));
    }

    /// <summary>Adds a pause at the end.</summary>
    public Sequence Wait(double seconds)
    {
        lastAt_ = Seconds += seconds;
        return this;
    }

    /// <summary>Appends a callback.</summary>
    public Sequence Call(Action callback) => Call(Seconds, callback);

    public Sequence Call(double at, Action callback) => Add(new(at, null, callback));

    Sequence Add(Part part)
    {
        int place = parts_.Count;
        while (place > 0 && parts_[place - 1].At > part.At) place--;
        parts_.Insert(place, part);
        lastAt_ = part.At;
        Seconds = Math.Max(Seconds, part.End);
        return this;
    }

    private protected override void ToStart()
    {
        for (int i = begun_ - 1; i >= 0; i--) parts_[i].Tween?.Rewind();
        position_ = 0;
        begun_ = 0;
    }

    private protected override void Apply(float progress, bool isSilent)
    {
        double to = Math.Clamp(progress, 0, 1) * Seconds;
        if (to >= position_) Forward(to, isSilent);
        else Backward(to, isSilent);
    }

    void Forward(double to, bool isSilent)
    {
        int orders = CommandCount;
        double from = position_;
        for (int i = 0; i < parts_.Count && parts_[i].At <= to; i++)
        {
            var part = parts_[i];
            if (i < begun_ && part.Tween is not { IsAtEnd: false }) continue;
            position_ = Math.Max(from, part.At);
            begun_ = Math.Max(begun_, i + 1);
            if (part.Tween is { } tween) tween.Seek(Math.Min(to - part.At, tween.Length), isSilent);
            else if (!isSilent) part.Call!();
            if (CommandCount != orders) return;
        }
        position_ = to;
    }

    void Backward(double to, bool isSilent)
    {
        int orders = CommandCount;
        for (int i = begun_ - 1; i >= 0; i--)
        {
            var part = parts_[i];
            if (part.End < to) continue;
            if (part.At >= to) begun_ = i;
            if (part.Tween is { } tween) tween.Seek(Math.Max(to - part.At, 0), isSilent);
            else if (!isSilent) part.Call!();
            if (CommandCount != orders) return;
        }
        position_ = to;
    }
}
