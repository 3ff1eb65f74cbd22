using Banners.App;
using Banners.Engine;
using Opening = Banners.Tools.WindowLatency.Opening;

namespace Banners.Tools;

/// <summary>
/// Plays the routes one after another, the newcomer's first. It draws the frames in which a window appears, and also one before each click and those behind
/// the loading screen, so that the scene's own textures are not charged to the window.
/// </summary>
sealed class WindowsBench : IBenchmark
{
    const int Goal = 2;

    /// <summary>A window that comes later is the end of something that the player watches: a card draw, a cutscene, a walk. They are listed by name.</summary>
    const int LongestAnswer = 15;

    /// <summary>Even the fastest player looks at the town before he opens a window.</summary>
    const double SecondsInTown = 2;

    public string Name => "windows";
    public string Group => "start";
    public string Description => $"frames from a click, or from the server's answer to it, to its window; for all that the routes open (goal {Goal})";

    public bool Run()
    {
        CodePreparation.Run();
        var routes = Discovery.All<IRoute>().Where(r => !r.IsLong).OrderBy(r => !r.IsFreshAccount).ThenBy(r => r.Name, StringComparer.Ordinal);
        var all = routes.SelectMany(Play).ToList();
        var answers = all.FindAll(o => o.Frames <= LongestAnswer);
        var firsts = answers.DistinctBy(o => o.Window).OrderByDescending(o => o.Time).ToList();
        var late = answers.FindAll(o => o.Frames > Goal);
        Console.WriteLine($"  {answers.Count} openings of {firsts.Count} windows, after at most {answers.Max(o => o.Frames)} frames");
        if (late.Count > 0) Console.WriteLine("  late: " + string.Join(", ", late.Select(o => $"{o.Window} {o.Frames}").Distinct()));
        Console.WriteLine("  after an animation: " + string.Join(", ", all.Except(answers).Select(o => o.Window).Distinct()));
        Console.WriteLine($"  with their drawing, those frames took {Median(answers):F0} ms (median), at a window's first opening {Median(firsts):F0} ms; "
            + "the slowest: " + string.Join(", ", firsts.Take(3).Select(o => $"{o.Window} {o.Time.TotalMilliseconds:F0} ms")));
        return late.Count == 0;
    }

    static double Median(List<Opening> openings) => FrameComparison.Median([.. openings.Select(o => o.Time.TotalMilliseconds)]);

    static List<Opening> Play(IRoute route)
    {
        using var game = Playtest.Begin(new() { Mode = PlaytestMode.Window, Timeout = 120 }, static _ => { });
        var latency = new WindowLatency(game);
        game.Stepped += _ =>
        {
            if (game.World.Device is ScreenshotDevice) return;
            var device = new ScreenshotDevice(game.World.Device) { PreparesArt = true };
            game.World.Device = device;
            game.World.On(Phase.Layout, () => device.IsDrawing =
                UIDlgMgr.isLoading || latency.IsAppearing || game.World.Input.Events.Any(e => e.Kind is InputKind.Down));
        };
        if (route.IsFreshAccount) game.Start();
        else game.EnterAsSample(null);
        game.Wait(SecondsInTown);
        route.Play(game);
        Console.WriteLine($"  {route.Name}: {latency.Openings.Count} openings");
        return latency.Openings;
    }
}
