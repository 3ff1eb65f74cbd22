using System.Diagnostics;

namespace Banners.Tools;

/// <summary>A long randomized run. The same seed must play the same run.</summary>
public interface ISoak
{
    string Name { get; }

    string Description { get; }

    /// <summary>How many runs make a soak.</summary>
    int Runs => 20;

    /// <summary>Takes the options that only this soak has.</summary>
    void Configure(string[] args) { }

    /// <summary>Null when all was well, otherwise what went wrong.</summary>
    string? Run(int seed);
}

sealed class SoakCommand : ICommand
{
    public string Name => "soak";
    public string Help => "WHAT [--seed N] [--times M]  runs long random tests; a seed reproduces its run";

    public int Run(string[] args)
    {
        var all = Discovery.All<ISoak>().OrderBy(s => s.Name, StringComparer.Ordinal).ToList();
        if (all.Find(s => s.Name == args.FirstOrDefault()) is not { } soak)
        {
            foreach (var s in all) Console.WriteLine($"  {s.Name,-9} {s.Description}");
            return 2;
        }
        soak.Configure(args);
        int? seed = args.Number("--seed");
        int first = seed ?? Environment.TickCount & 0xFFFF, times = args.Number("--times") ?? (seed is null ? soak.Runs : 1), failed = 0;
        string repetition = "./dev soak " + string.Join(' ', args.Without("--seed").Without("--times"));
        var watch = Stopwatch.StartNew();
        for (int i = first; i < first + times; i++)
            if (soak.Run(i) is { } failure)
            {
                failed++;
                Console.WriteLine($"Seed {i} failed: {failure}\n  {repetition} --seed {i}  reproduces it.");
            }
        Console.WriteLine($"{soak.Name}: {times} runs from seed {first}, {failed} failed, {watch.Elapsed.TotalSeconds:0} s");
        return failed == 0 ? 0 : 1;
    }
}
