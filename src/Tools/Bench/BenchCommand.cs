namespace Banners.Tools;

/// <summary>A benchmark, compared with a baseline measured in the same run.</summary>
public interface IBenchmark
{
    string Name { get; }

    /// <summary>What is measured, against what, and the goal for the ratio.</summary>
    string Description { get; }

    /// <summary>Prints its numbers; false if the goal is missed.</summary>
    bool Run();
}

sealed class BenchCommand : ICommand
{
    public string Name => "bench";
    public string Help => "[NAME…]  runs benchmarks against baselines; exits with 1 if a goal is missed";

    public int Run(string[] args)
    {
        var all = Discovery.All<IBenchmark>().OrderBy(b => b.Name, StringComparer.Ordinal).ToList();
        if (args.Except(all.Select(b => b.Name)).Any())
        {
            foreach (var b in all) Console.WriteLine($"  {b.Name,-9} {b.Description}");
            return 2;
        }
        bool isMet = true;
        foreach (var bench in all.Where(b => args.Length == 0 || args.Contains(b.Name)))
        {
            Console.WriteLine($"{bench.Name}: {bench.Description}");
            isMet &= bench.Run();
        }
        return isMet ? 0 : 1;
    }
}
