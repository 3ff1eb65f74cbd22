using System.Diagnostics;

namespace Banners.Tools;

/// <summary>
/// The real program, counted from the start of this process. Only the time for which the logos are meant to be shown is left out, so a stall behind them
/// counts. The save is new, which is the slowest start: the server makes its world, and the client installs the tables.
/// </summary>
sealed class TitleBench : IBenchmark
{
    const double Goal = 3;

    public string Name => "title";
    public string Group => "start";
    public string Description => $"seconds from the start of the process to the title, without the logos (goal {Goal})";

    public bool Run()
    {
        var start = Process.GetCurrentProcess().StartTime;
        using var game = Playtest.AtTitle(new() { Mode = PlaytestMode.Live, Timeout = 120 });
        var splash = game.Find<UI_Splash>();
        double logos = splash.LogoContainer.Children.Count * (splash.time_show + splash.time_remain + splash.time_fade);
        game.Step();
        double firstFrame = (DateTime.Now - start).TotalSeconds;
        game.Robot.Find("TouchStartDesc");
        double ready = (DateTime.Now - start).TotalSeconds - logos;
        Console.WriteLine($"  first frame after {firstFrame:F1} s; without {logos:F1} s of logos, the title is ready after {ready:F1} s");
        return ready <= Goal;
    }
}
