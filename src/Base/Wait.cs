namespace Banners;

/// <summary>The yield instruction of a coroutine: says when it resumes.</summary>
public readonly struct Wait
{
    internal enum Until { NextFrame, EndOfFrame, GameTime, RealTime, Condition, Routine }

    internal Until Kind { get; }
    internal double Seconds { get; }
    internal object? On { get; }

    Wait(Until kind, double seconds = 0, object? on = null)
    {
        Kind = kind;
        Seconds = seconds;
        On = on;
    }

    /// <summary>Until after the next frame's updates.</summary>
    public static Wait Frame => default;

    /// <summary>Until this frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Until.EndOfFrame);

    /// <summary>Seconds of game time, which stands still in a paused battle.</summary>
    public static Wait Game(double seconds) => new(Until.GameTime, seconds);

    public static Wait Real(double seconds) => new(Until.RealTime, seconds);

    /// <summary>Until the condition holds; it is asked at once, then every frame.</summary>
    public static Wait For(Func<bool> condition) => new(Until.Condition, 0, condition);

    public static Wait For(IWaitable waitable) => new(Until.Condition, 0, waitable);

    /// <summary>Until the task has completed, failed or been cancelled.</summary>
    public static Wait For(Task task) => For(() => task.IsCompleted);

    /// <summary>Until the coroutine has ended, which resumes the waiting one in the same step.</summary>
    public static implicit operator Wait(Coroutine coroutine) => new(Until.Routine, 0, coroutine);
}

/// <summary>Tweens, loads and transfers: anything a coroutine can wait for.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
