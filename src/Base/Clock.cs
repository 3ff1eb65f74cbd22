namespace Banners;

/// <summary>
/// The two clocks of a client. Game time follows <see cref="Scale"/> (0 in a paused battle, 1.5 and 2 in a fast one); real time never stops. The main loop
/// moves both with <see cref="Advance"/>.
/// </summary>
public sealed class Clock(TimeProvider provider)
{
    /// <summary>After a hitch (a dragged window, a breakpoint) a frame counts no more than this many seconds.</summary>
    public const double MaxFrameSeconds = 0.1;

    /// <summary>How fast game time passes: the battle's speed, unless somebody has borrowed it to pause the game.</summary>
    public Borrowable<float> Pace { get; } = new(1);

    /// <summary>The pace that counts. Setting it sets the battle's speed, which a pause hides until it ends.</summary>
    public float Scale { get => Pace.Value; set => Pace.Own = value; }

    /// <summary>Game seconds since the start, and those of this frame.</summary>
    public double Time { get; private set; }
    public float Delta { get; private set; }

    /// <summary>Real seconds since the start, and those of this frame.</summary>
    public double RealTime { get; private set; }
    public float RealDelta { get; private set; }

    /// <summary>Frames stepped so far.</summary>
    public long Frame { get; private set; }

    /// <summary>The device's date and time.</summary>
    public DateTimeOffset Now => provider.GetLocalNow();

    public TimeProvider Provider => provider;

    public void Advance(double seconds)
    {
        double frame = Math.Min(seconds, MaxFrameSeconds);
        Frame++;
        RealTime += seconds;
        RealDelta = (float)frame;
        Delta = (float)(frame * Scale);
        Time += Delta;
    }
}
