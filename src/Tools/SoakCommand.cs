/*
 * Finds the soaks by reflection, picks the one named by the first argument and runs it with a
 * seed. The exit code is 0 when it passes, 1 when it fails and 2 when no known name is given.
 */
namespace Banners.Tools;

/// <summary>A long random run. The same seed plays the same run again.</summary>
public interface ISoak
{
    string Name { get; }
    string About { get; }

    /// <summary>Prints what it finds; false when something is wrong.</summary>
    bool Run(int seed);
}

sealed class SoakCommand : ICommand
{
    public string Name => "soak";
    public string Help => "WHAT [--seed N]  long random runs; a failing seed plays again";

    public int Run(string[] args)
    {
        // A new soak needs no registration, only a public constructor without parameters.
        var all = typeof(SoakCommand).Assembly.GetTypes()
            .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(ISoak).IsAssignableFrom(t))
            .Select(t => (ISoak)Activator.CreateInstance(t)!)
            .OrderBy(s => s.Name, StringComparer.Ordinal)
            .ToList();
        if (args.Length == 0 || all.Find(s => s.Name == args[0]) is not { } soak)
        {
            Console.WriteLine("What can soak:");
            foreach (var s in all) Console.WriteLine($"  {s.Name,-9} {s.About}");
            return 2;
        }
        // Only exactly three arguments set the seed; anything else, or text that is no integer,
        // gives 1.
        int seed = args is [_, "--seed", var text] && int.TryParse(text, out int given) ? given : 1;
        return soak.Run(seed) ? 0 : 1;
    }
}
