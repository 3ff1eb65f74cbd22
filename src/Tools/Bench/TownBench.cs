/*
 * Measures the town twice in a real window, first with people being sent about and then with all
 * at rest. The outer Run owns the server and its temporary save; the inner one builds the client,
 * whose requests OfflineGame answers, so the server is there only as a load beside it. The time
 * with walkers and the garbage at rest decide the result; the other figures are only printed.
 */
using System.Diagnostics;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>A crowded town, with the player in the middle of it.</summary>
sealed class TownBench : IBenchmark
{
    const int People = 100, Frames = 300, WarmUp = 60;
    const double Goal = 1000 / 30.0;

    /// <summary>An allocation budget in bytes a frame that triggers no garbage collection within a minute.</summary>
    const long MaxGarbage = 100;

    public string Name => "town";
    public string Description => $"the town with {People} people, a third of them walking, goal 30 frames a second and almost no garbage when all stand still";

    /// <summary>As in the game, a server runs beside the town, on a new save whose bots have a whole day's work to do.</summary>
    public bool Run()
    {
        string folder = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            // Disposed at the end of the try block, thus before the finally block deletes the
            // folder that it was given.
            using var server = new LocalServer(CompiledContent.Resources(), folder);
            return Run(server);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static bool Run(LocalServer server)
    {
        var client = new Client(seed: 1);
        client.Log.IsDebug = false;
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        using var window = new Window(world, "Benchmark") { TargetFrameRate = 0 };
        // The people are passed as a function because Person looks up roles in the tables, which
        // Begin reads before it calls the function.
        OfflineGame.Begin(world, playerId: 7, () => new() { players = [.. Enumerable.Range(0, People).Select(Person)] });
        world.Scenes.Load("xinye", isAdded: true);
        world.Scenes.Load("room", isAdded: true);

        server.Start();
        ITownRoom room = Room.inst!;
        var (busy, work, _) = Measure(i =>
        {
            // The ids start at 8, so the player, who has id 7, is never sent anywhere.
            if (i % 3 == 0) room.syncPos(new() { du_id = (uint)(i % People + 8), pos_x = client.Random.Next(-9, 10), pos_z = client.Random.Next(-10, 12) });
        });
        // Gives the walkers 400 steps of 33.3 ms, about 13 simulated seconds, to come to rest
        // before the quiet measurement.
        for (int i = 0; i < 400; i++) world.Step(Goal / 1000);
        var (quiet, _, garbage) = Measure(static _ => { });
        Console.WriteLine($"  {busy:F1} ms a frame with walkers, {quiet:F1} ms with all standing; {garbage} bytes of garbage a frame");
        Console.WriteLine($"  the main thread works {work:F1} ms of them; the rest is drawing on other threads, or waiting for a busy machine");
        return busy <= Goal && garbage <= MaxGarbage;

        (double Milliseconds, double Work, long Garbage) Measure(Action<int> before)
        {
            var times = new List<double>(Frames);
            long garbage = 0;
            double worked = MainThread();
            for (int i = 0; i < Frames + WarmUp; i++)
            {
                before(i);
                // Read after before(i), so sending people about counts neither as frame time nor
                // as garbage.
                long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                window.Step();
                if (i < WarmUp) continue;
                garbage += GC.GetAllocatedBytesForCurrentThread() - bytes;
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            // The processor time was taken from the first warm-up frame on, so it is divided by
            // all 360 frames; the garbage comes from the 300 counted ones and is rounded down.
            return (FrameComparison.Median(times), (MainThread() - worked) / (Frames + WarmUp), garbage / Frames);
        }
    }

    /// <summary>
    /// A running total of processor time for the thread with the lowest id, so only the difference
    /// between two readings means anything. Time spent waiting is not in it.
    /// </summary>
    static double MainThread() =>
        Process.GetCurrentProcess().Threads.Cast<ProcessThread>().MinBy(t => t.Id)!.TotalProcessorTime.TotalMilliseconds;

    /// <summary>
    /// Person 0 is the player, at a fixed place. The others are scattered by remainders, the same
    /// way in every run: person 1 stands at x = 37 % 19 - 9 = 9 and z = 53 % 23 - 11 = -4.
    /// </summary>
    static cs_room_du_info Person(int i)
    {
        var role = GameMgr.inst.g_role_info_k[(byte)(i % 4 + 1)];
        return new()
        {
            du_id = (uint)(i + 7), role_id = role.id, name = $"P{i}", model = role.model, sections = [role.default_head_section, role.default_body_section],
            attachments = i % 3 == 0 ? [1] : [], titles = [], mount_id = i % 7 == 3 ? (ushort)(i % 5 + 1) : (ushort)0, guide_stage_id = 2,
            pos_x = i == 0 ? 0 : i * 37 % 19 - 9, pos_z = i == 0 ? -12 : i * 53 % 23 - 11,
        };
    }
}
