using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>What a player notices first: the wait for the title, the size of the process, and how fast a window answers.</summary>
sealed class StartBench : IBenchmark
{
    const double TitleGoal = 3, Hour = 3600;
    const int MemoryGoal = 800, FrameGoal = 2;

    public string Name => "start";
    public string Description =>
        $"seconds to the title without logos ({TitleGoal}), MB in the first hour ({MemoryGoal}), frames from a click to its window ({FrameGoal}); run it alone";

    public bool Run() => Title() & FirstHour() & Windows();

    /// <summary>The real program on a new save, counted from the start of this process, so that the runtime's own start is included.</summary>
    static bool Title()
    {
        using var game = Playtest.AtTitle(new() { Mode = PlaytestMode.Live, Timeout = 120 });
        game.Find<UI_Splash>();
        var logos = Stopwatch.StartNew();
        game.Robot.WaitUntil(() => game.World.Scenes.Find<UI_Splash>() == null, "end of the logos");
        logos.Stop();
        game.Robot.WaitUntil(() => game.Sees("OK") || game.Sees("TouchStartDesc"), "the title");
        double seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime - logos.Elapsed).TotalSeconds;
        Console.WriteLine($"  title after {seconds:F1} s, and {logos.Elapsed.TotalSeconds:F1} s of logos");
        return seconds <= TitleGoal;
    }

    /// <summary>One frame in every two seconds is drawn: enough to upload every texture and mesh.</summary>
    static bool FirstHour()
    {
        using var game = Playtest.AtTitle(new() { Mode = PlaytestMode.Window, Timeout = 400 });
        var device = new ScreenshotDevice(game.World.Device);
        game.World.Device = device;
        long peak = 0, frames = 0;
        string where = "";
        game.World.On(Phase.EndOfFrame, () =>
        {
            if (device.IsDrawing && Environment.WorkingSet > peak)
            {
                peak = Environment.WorkingSet;
                where = $"minute {game.World.Clock.RealTime / 60:0}, {GC.GetTotalMemory(false) >> 20} MB of them managed";
            }
            device.IsDrawing = ++frames % 60 == 0;
        });
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game);
        bot.FollowStory(() => game.World.Clock.RealTime >= Hour);
        Console.WriteLine($"  at most {peak >> 20} MB ({where}) in {game.World.Clock.RealTime / 60:0} minutes, up to step {bot.Step}");
        return peak >> 20 <= MemoryGoal;
    }

    /// <summary>Each window of the town's buttons, the first time; without the time that a server takes to answer.</summary>
    static bool Windows()
    {
        using var game = Playtest.InTown(options: new() { Mode = PlaytestMode.Window });
        var device = new ScreenshotDevice(game.World.Device);
        game.World.Device = device;
        List<(int Frames, double Milliseconds, string Window)> openings = [];
        foreach (var button in game.World.Scenes.Find<UI_TownButtons>()!.Object.GetAllInChildren<UI_FuncButton>().ToList())
        {
            if (button.Func is E_g_function.worldMap || !button.Object.IsActiveInHierarchy) continue;
            var watch = Stopwatch.StartNew();
            FuncUtil.OpenWindowByFunctionType(button.Func);
            if (UIWindowMgr.inst!.isOpeningWindow() || game.TopWindow is not null)
            {
                int frames = 0;
                for (; game.TopWindow is null; frames++) game.Step();
                openings.Add((frames, watch.Elapsed.TotalMilliseconds, game.TopWindow));
            }
            game.Settle();
            UIWindowMgr.closeAll();
            game.DismissPopups();
        }
        var slowest = openings.MaxBy(o => o.Milliseconds);
        Console.WriteLine($"  {openings.Count} windows after at most {openings.Max(o => o.Frames)} frames; building one took "
            + $"{FrameComparison.Median([.. openings.Select(o => o.Milliseconds)]):F0} ms (median), {slowest.Window} {slowest.Milliseconds:F0} ms");
        return openings.TrueForAll(o => o.Frames <= FrameGoal);
    }
}
