using System.Diagnostics;
using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The hero list with a long and a short collection. A frame's time is the main thread's work, including the building of the UI
/// mesh but not its drawing. Every frame is played in each round and counts with its best time, which removes the machine's other load.
/// </summary>
sealed class HeroListBench : IBenchmark
{
    const int Heroes = 300, FewHeroes = 80, Rounds = 8, ScrollFrames = 120, OpeningFrames = 2;
    const double Frame = 1000 / 60.0, MaxRatio = 1.5;

    /// <summary>In pixels a frame: a new row of cells about every sixth frame.</summary>
    const float ScrollSpeed = 24;

    /// <summary>The window polls the mouse every 4 ms.</summary>
    const int MovesPerFrame = 8;

    /// <summary>The short list is at its end after this many frames.</summary>
    const int FramesBeforeTurning = 20;

    public string Name => "hero-list";
    public string Description =>
        $"a list of {Heroes} heroes compared with one of {FewHeroes}, at most {MaxRatio} times; opens in {OpeningFrames} frames of 60 a second and drops none";

    public bool Run()
    {
        // The first game compiles the code, and is not counted.
        Measure(FewHeroes, FramesBeforeTurning);
        var few = Measure(FewHeroes, FramesBeforeTurning);
        var many = Measure(Heroes, ScrollFrames);
        double openingRatio = many.Opening / few.Opening, scrollRatio = many.Scrolling / few.Scrolling;
        Console.WriteLine($"  opening: {many.Opening:F1} ms against {few.Opening:F1} ms: {openingRatio:F2} times, {many.Opening / Frame:F2} frames");
        Console.WriteLine($"  slowest frame of scrolling: {many.Scrolling:F1} ms against {few.Scrolling:F1} ms: {scrollRatio:F2} times, "
            + $"{many.Scrolling / Frame:F2} frames");
        Console.WriteLine($"  the first opening of a session, measured only once: {many.FirstOpening:F1} ms, {many.FirstOpening / Frame:F2} frames");
        return Math.Max(openingRatio, scrollRatio) <= MaxRatio && many.Opening <= OpeningFrames * Frame && many.Scrolling <= Frame;
    }

    static (double FirstOpening, double Opening, double Scrolling) Measure(int heroes, int framesBeforeTurning)
    {
        using var game = Playtest.InTown(player =>
        {
            var rows = player.Server.Tables.g_hero_k.Values.Where(h => h.isNPC == 0).ToList();
            for (int i = player.State.heros.Count; i < heroes; i++)
                player.State.heros.Add(new() { guid = player.NewGuid(), id = rows[i % rows.Count].id, level = 1 });
        }, new() { HasBots = false });
        var rounds = Enumerable.Range(0, Rounds).Select(_ => (Opening: Open(game), Scrolling: ScrollAndClose(game, framesBeforeTurning))).ToList();
        double slowestFrame = Enumerable.Range(0, ScrollFrames).Max(i => rounds.Min(round => round.Scrolling[i]));
        return (rounds[0].Opening, rounds.Min(round => round.Opening), slowestFrame);
    }

    /// <summary>All work from the call to the end of the first frame in which cards can be seen.</summary>
    static double Open(Playtest game)
    {
        long start = Stopwatch.GetTimestamp();
        UIWindowMgr.open("UI_Generals");
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        do time += TimeFrame(game);
        while (!game.Sees("UI_Generals/Heroes/Backdrop"));
        game.Settle();
        return time;
    }

    static double[] ScrollAndClose(Playtest game, int framesBeforeTurning)
    {
        var list = game.Find<UI_Generals_Heros>().Scroller;
        var pointer = game.Robot.Screen.Place(list.Object).Center;
        double[] times = new double[ScrollFrames];
        int lastShown = 0, firstShown = list.Cells.Max(cell => cell.Index);
        game.Robot.Press(pointer);
        for (int i = 0; i < ScrollFrames; i++)
        {
            for (int move = 0; move < MovesPerFrame; move++)
            {
                pointer += new Vector2(0, i / framesBeforeTurning % 2 == 0 ? ScrollSpeed : -ScrollSpeed) / MovesPerFrame;
                game.World.Input.Move(pointer);
            }
            times[i] = TimeFrame(game);
            lastShown = Math.Max(lastShown, list.Cells.Max(cell => cell.Index));
        }
        game.Robot.Release();
        game.Back();
        game.Robot.WaitUntil(() => game.World.Scenes.Find<UI_Generals_Heros>() is null, "closed list");
        return lastShown > firstShown ? times : throw new RobotException("The list has not scrolled.");
    }

    static double TimeFrame(Playtest game)
    {
        long start = Stopwatch.GetTimestamp();
        game.Step();
        _ = game.World.Scenes.Find<UI_Generals_Heros>()?.Rect.Canvas!.Mesh;
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
