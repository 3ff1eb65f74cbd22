using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Median frame times in milliseconds: ours and the raw baseline. Garbage is our allocation in bytes a frame.</summary>
readonly record struct FrameComparison(double Ours, double Raw, long Garbage)
{
    const int WarmUp = 20;

    public double Ratio => Ours / Raw;

    /// <summary>Interleaves frames of both kinds, so that other load on the machine affects both.</summary>
    public static FrameComparison Measure(Window window, int rounds, Action<bool> showOurs)
    {
        List<double> ours = [], raw = [];
        long garbage = 0;
        for (int i = 0; i < rounds * 2; i++)
        {
            bool isOurs = i % 2 == 0;
            showOurs(isOurs);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            window.Step();
            if (i < WarmUp) continue;
            (isOurs ? ours : raw).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (isOurs) garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return new(Median(ours), Median(raw), garbage / ours.Count);
    }

    public static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
