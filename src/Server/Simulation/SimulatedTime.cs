namespace Banners.Server;

/// <summary>A manually advanced clock.</summary>
public sealed class SimulatedTime(DateTimeOffset? start = null) : TimeProvider
{
    DateTimeOffset now_ = start ?? new(2026, 3, 2, 8, 0, 0, TimeSpan.Zero);
    TimeSpan passed_;

    public override DateTimeOffset GetUtcNow() => now_;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => passed_.Ticks;

    public void Advance(double seconds)
    {
        passed_ += TimeSpan.FromSeconds(seconds);
        SetDate(seconds);
    }

    /// <summary>Somebody changes the computer's date and time by so many seconds, or the network corrects them.</summary>
    public void SetDate(double seconds) => now_ += TimeSpan.FromSeconds(seconds);
}
