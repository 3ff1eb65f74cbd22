using System.Runtime.InteropServices;

namespace Banners;

/// <summary>The system's date and time. Its timestamps run on while the computer sleeps; on Linux and macOS, those of .NET stand still then.</summary>
public sealed class DeviceTime : TimeProvider
{
    const int LinuxBootTime = 7, AppleMonotonic = 6;

    public override long TimestampFrequency => OperatingSystem.IsWindows() ? base.TimestampFrequency : 1_000_000_000;

    public override long GetTimestamp()
    {
        int clock = OperatingSystem.IsMacOS() ? AppleMonotonic : LinuxBootTime;
        return OperatingSystem.IsWindows() || clock_gettime(clock, out var time) != 0
            ? base.GetTimestamp() : time.Seconds * TimestampFrequency + time.Nanoseconds;
    }

    /// <summary>As C's timespec.</summary>
    readonly struct TimeSpec
    {
        public readonly nint Seconds, Nanoseconds;
    }

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);
}
