/*
 * Renders a large battle in a real window and times single frames in two drawing modes that take
 * turns. The scene is built once and both modes share it, so only the drawing setting differs
 * between them. Medians of the two lists give the speed ratio, and the faster frames of the normal
 * mode give the frame rate. Processor time and allocations are summed for the normal mode alone.
 */
using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Benchmarks a full battle on screen against the same one with every soldier drawn as a 3D mesh.</summary>
sealed class ArmiesBench : IBenchmark
{
    const double Goal = 2, Rate = 30;
    const int Frames = 200, Turn = 10;

    public string Name => "armies";
    public string Description => $"15 legions against 15 on screen, compared with full 3D soldiers only; goal {Goal} times as fast and {Rate} frames a second";

    public bool Run()
    {
        var client = new Client(seed: 1);
        client.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) Console.WriteLine(text); };
        using var _ = client.Enter();
        var world = new World(client);
        var folders = new ContentFolders();
        world.Assets.Files.Add(folders.Sources);
        world.Assets.Files.Add(folders.Assets);
        using var window = new Window(world, "Benchmark") { TargetFrameRate = 0 };
        var watch = Stopwatch.StartNew();
        using var scene = new ArmyScene(world);
        Console.WriteLine($"  {scene.display.crowds.meshes.instCnt:N0} figures, made in {watch.Elapsed.TotalSeconds:F1} s");

        // Index 0 collects the normal mode and index 1 the solid one, matching the value of solid
        // in the loop.
        var times = new List<double>[] { [], [] };
        long garbage = 0;
        var process = Process.GetCurrentProcess();
        var work = TimeSpan.Zero;
        for (int i = 0; i < Frames; i++)
        {
            // The two modes alternate, so that both see the same machine load and the same moments of the battle.
            int solid = i / Turn % 2;
            scene.display.crowds.meshes.test_spriteDist = solid * 5000;
            long before = GC.GetAllocatedBytesForCurrentThread();
            process.Refresh();
            var worked = process.TotalProcessorTime;
            watch.Restart();
            window.Step();
            // Skips the first turn of each mode as warm-up, and the first frame of each later
            // turn, where the mode has just switched. Of 200 frames that leaves 9 turns of 9
            // frames, so 81 times for each mode.
            if (i < 2 * Turn || i % Turn == 0) continue;
            times[solid].Add(watch.Elapsed.TotalMilliseconds);
            if (solid == 1) continue;
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            process.Refresh();
            work += process.TotalProcessorTime - worked;
        }
        // With 81 times, undisturbed is the sorted element at 81 / 4 = 20. It must be at most 33.3
        // ms to reach 30 frames a second.
        double ours = FrameComparison.Median(times[0]), bare = FrameComparison.Median(times[1]), ratio = bare / ours,
            undisturbed = times[0].Order().ElementAt(times[0].Count / 4);
        Console.WriteLine($"  {ours:F1} ms a frame ({1000 / ours:F0} a second; a quarter of them in {undisturbed:F1} ms or less), "
            + $"solid {bare:F1} ms: {ratio:F1} times; "
            + $"{work.TotalMilliseconds / times[0].Count:F1} ms of all cores' work and {garbage / times[0].Count} bytes of garbage a frame");
        // Other programs may hold up most frames, but not all.
        return ratio >= Goal && 1000 / undisturbed >= Rate;
    }
}
