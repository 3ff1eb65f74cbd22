using System.Diagnostics;

namespace Banners.Tools;

/// <summary>A benchmark, compared with a baseline measured in the same run.</summary>
public interface IBenchmark
{
    string Name { get; }

    /// <summary>Another name, which runs all benchmarks that share it.</summary>
    string? Group => null;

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
        if (args.Except(all.Select(b => b.Name)).Except(all.Select(b => b.Group)).Any())
        {
            foreach (var b in all) Console.WriteLine($"  {b.Name,-14} {b.Description}{(b.Group is null ? "" : $"; part of '{b.Group}'")}");
            return 2;
        }
        var chosen = all.FindAll(b => args.Length == 0 || args.Contains(b.Name) || args.Contains(b.Group));
        if (chosen is not [var only]) return chosen.ConvertAll(RunInOwnProcess).Max();
        Console.WriteLine($"{only.Name}: {only.Description}");
        return only.Run() ? 0 : 1;
    }

    /// <summary>A separate process, so that no benchmark profits from code that another has compiled, or is charged for its memory.</summary>
    static int RunInOwnProcess(IBenchmark bench)
    {
        using var process = Process.Start(Path.Combine(AppContext.BaseDirectory, "dev"), ["bench", bench.Name]);
        process.WaitForExit();
        return process.ExitCode == 0 ? 0 : 1;
    }
}
