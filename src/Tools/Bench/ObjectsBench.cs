/*
 * Runs two contests, each between the engine and plain code that reaches the same result, and
 * passes if both ratios stay within their goals. Medians times the two sides of a contest in turn,
 * Milliseconds times a single run, and Report prints and judges the ratio. Build serves twice: it
 * makes the window that is copied, and it is the handwritten rival of that copy.
 */
using System.Diagnostics;
using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The cost of scene objects compared with handwritten code: updating moving objects, and cloning a window.</summary>
sealed class ObjectsBench : IBenchmark
{
    const int Count = 10_000, Parts = 1_000, Rounds = 2001;
    const double FrameGoal = 5, CopyGoal = 3;

    public string Name => "objects";
    public string Description =>
        $"a frame of {Count:N0} moving objects beside a bare loop (at most {FrameGoal} times), and a copy of {Parts:N0} interface parts beside building "
        + $"them by code ({CopyGoal} times)";

    sealed class Mover : Component
    {
        /// <summary>
        /// Only forwards to Move, which the bare loop calls directly. Both sides so do the same
        /// work, and the ratio shows what the engine adds.
        /// </summary>
        protected override void Update() => Move();

        public void Move() => Object.LocalPosition += Vector3.UnitX;
    }

    public bool Run()
    {
        var world = new World(new Client());
        using var _ = world.Client.Enter();
        var movers = Enumerable.Range(0, Count).Select(_ => new SceneObject("mover").Add<Mover>()).ToArray();
        var (frame, loop) = Medians(() => world.Step(1 / 30.0), () => { foreach (var m in movers) m.Move(); });
        bool isFast = Report("a frame", frame, loop, FrameGoal);

        var root = new SceneObject("root", null, isActive: false);
        root.MakeRect();
        var window = Build(root);
        // Destroying is part of the time on both sides. It also keeps root from gathering a window
        // each round, which would make later rounds differ from the first.
        var (copy, build) = Medians(() => window.Copy(root).DestroyNow(), () => Build(root).DestroyNow());
        // Report stands before isFast so that the second contest is printed even when the first
        // has failed.
        return Report("a copy", copy, build, CopyGoal) && isFast;
    }

    static SceneObject Build(SceneObject root)
    {
        var window = new SceneObject("window", root);
        // Each pass makes four objects, a button and its three images, so 1,000 parts take 250
        // passes. The window object itself comes on top.
        for (int i = 0; i < Parts / 4; i++)
        {
            var button = new SceneObject("button", window).Add<Button>();
            button.Object.Add<Image>().Color = Color.Black;
            button.Rect.Place(Align.TopLeft, i, i, 100, 40);
            for (int k = 0; k < 3; k++)
            {
                var image = new SceneObject("image", button.Object).Add<Image>();
                image.Color = Color.White;
                image.Rect.Place(Align.Center, k, k, 20, 20);
            }
        }
        return window;
    }

    /// <summary>The two take turns: run one after the other, the second would profit from the shared code that the first got optimized.</summary>
    static (double Ours, double Bare) Medians(Action ours, Action bare)
    {
        List<double> ourTimes = [], bareTimes = [];
        for (int i = 0; i < Rounds; i++)
        {
            ourTimes.Add(Milliseconds(ours));
            bareTimes.Add(Milliseconds(bare));
        }
        return (FrameComparison.Median(ourTimes), FrameComparison.Median(bareTimes));
    }

    static double Milliseconds(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static bool Report(string what, double ours, double bare, double goal)
    {
        Console.WriteLine($"  {what}: {ours:F2} ms, by hand {bare:F2} ms: {ours / bare:F2} times");
        // The goal itself still passes: 3 ms beside 1 ms is 3 times, just enough for a copy.
        return ours / bare <= goal;
    }
}
