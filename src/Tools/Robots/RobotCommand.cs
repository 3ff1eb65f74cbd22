using System.Diagnostics;
using Banners.Engine;

namespace Banners.Tools;

sealed class RobotCommand : ICommand
{
    public string Name => "robot";
    public string Help => "ROUTE [--shots OUT]  plays a route by pointer alone, from a fresh account against a server of its own";

    public int Run(string[] args)
    {
        var routes = Kinds.All<IRoute>().OrderBy(r => r.Name, StringComparer.Ordinal).ToList();
        if (routes.Find(r => r.Name == args.FirstOrDefault()) is not { } route)
        {
            Console.WriteLine("Routes: " + string.Join(", ", routes.Select(r => r.Name)));
            return 2;
        }
        string? shots = Array.IndexOf(args, "--shots") is >= 0 and var at && at + 1 < args.Length ? Directory.CreateDirectory(args[at + 1]).FullName : null;
        return Play(route, shots);
    }

    /// <summary>Fails when the robot gets lost, or when anything has thrown on the way. Other errors in the log are shown.</summary>
    static int Play(IRoute route, string? shots)
    {
        string folder = Directory.CreateTempSubdirectory("robot-").FullName;
        int failures = 0;
        var watch = Stopwatch.StartNew();
        try
        {
            using var player = new RobotPlayer(folder, shots, Hear);
            player.Start();
            try
            {
                route.Play(player);
            }
            catch (RobotException e)
            {
                Hear("robot", e.Message, "", LogKind.Exception);
                player.Note("lost", 0);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
        Console.WriteLine($"{route.Name}: {(failures == 0 ? "arrived" : $"{failures} failures")} after {watch.Elapsed.TotalSeconds:0} s");
        return failures == 0 ? 0 : 1;

        void Hear(string who, string text, string stack, LogKind kind)
        {
            if (kind is not (LogKind.Error or LogKind.Exception)) return;
            if (kind is LogKind.Exception) Interlocked.Increment(ref failures);
            Console.WriteLine($"  {who}: {text}{(kind is LogKind.Exception ? "\n" + stack : "")}".TrimEnd());
        }
    }
}
