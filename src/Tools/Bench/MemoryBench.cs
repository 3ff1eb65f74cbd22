using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// A new player's first hour on simulated time, of which one frame a second is drawn. The figure is the system's own high-water mark for this process, so
/// it misses no spike, and it includes the server, the robot and the simulated disk.
/// </summary>
sealed class MemoryBench : IBenchmark
{
    const int Goal = 800, Minutes = 60, FramesBetweenDraws = 30;

    public string Name => "memory";
    public string Group => "start";
    public string Description => $"the most MB resident in the first hour (goal {Goal})";

    public bool Run()
    {
        using var game = Playtest.AtTitle(new() { Mode = PlaytestMode.Window, Timeout = 400 });
        var clock = game.World.Clock;
        var device = new ScreenshotDevice(game.World.Device) { PreparesArt = true };
        game.World.Device = device;
        double nextReport = 0;
        game.World.On(Phase.EndOfFrame, () =>
        {
            device.IsDrawing = clock.Frame % FramesBetweenDraws == 0;
            if (clock.RealTime < nextReport) return;
            nextReport += 300;
            Console.WriteLine($"  minute {clock.RealTime / 60,2:0}: {Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them managed; "
                + $"at most {Peak()} MB so far");
        });
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game);
        bot.FollowStory(() => clock.RealTime >= Minutes * 60);
        long peak = Peak();
        Console.WriteLine($"  at most {peak} MB in {clock.RealTime / 60:0} minutes, up to step {bot.Step}");
        return peak <= Goal;
    }

    static long Peak()
    {
        using var process = Process.GetCurrentProcess();
        return process.PeakWorkingSet64 >> 20;
    }
}
