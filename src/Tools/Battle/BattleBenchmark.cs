/*
 * Plays 80 random battles headless, one after another in the same world, and compares the battle
 * time with the time spent computing. Armies are made before the watch starts, and the fixed seed
 * repeats the same random numbers at each start.
 */
using System.Diagnostics;

namespace Banners.Tools;

sealed class BattleBenchmark : IBenchmark
{
    const double Goal = 1000;
    const int Legions = 10, Runs = 40;

    public string Name => "battle";
    public string Description => "a whole battle of ten legions against ten, compared with real time; goal 1,000 times as fast on one core";

    public bool Run()
    {
        using var world = new BattleWorld();
        var random = new Random(1);
        List<double> ratios = [];
        for (int i = 0; i < 2 * Runs; i++)
        {
            var battle = world.Battle(world.Army(Legions, 30, random), world.Army(Legions, 30, random), random);
            var trace = new BattleTrace();
            var watch = Stopwatch.StartNew();
            // Eight trace frames are one second of battle, so 800 frames computed in 0.1 s count
            // as 1,000 times real time.
            HeadlessBattle.replay(world, world.Script, battle, trace);
            // The first half warms up.
            if (i >= Runs) ratios.Add(trace.frames.Count / 8.0 / watch.Elapsed.TotalSeconds);
        }
        // Sorted so that the middle of the 40 ratios decides, which a few slow runs hardly move.
        ratios.Sort();
        double middle = ratios[Runs / 2];
        Console.WriteLine($"  {middle:#,0} × real time (from {ratios[0]:#,0} to {ratios[^1]:#,0}){(middle >= Goal ? "" : ": too slow")}");
        return middle >= Goal;
    }
}
