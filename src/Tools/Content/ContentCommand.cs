/*
 * Runs the discovered build steps by Order, then by name, and prints each one's summary and time.
 * The first InvalidDataException ends the run with exit code 1, since later steps may need what
 * the failed one makes; other exceptions pass through to the caller.
 */
using System.Diagnostics;

namespace Banners.Tools;

sealed class ContentCommand : ICommand
{
    public string Name => "content";
    public string Help => "compiles content/ into artifacts/content";

    public int Run(string[] args)
    {
        var folders = new ContentFolders();
        var steps = Discovery.All<IContentStep>().OrderBy(s => s.Order).ThenBy(s => s.Name, StringComparer.Ordinal);
        foreach (var step in steps)
        {
            Console.Write($"{step.Name}: ");
            var watch = Stopwatch.StartNew();
            try
            {
                Console.WriteLine($"{step.Run(folders)}, {watch.Elapsed.TotalSeconds:0.0} s");
            }
            catch (InvalidDataException e)
            {
                Console.WriteLine($"faults\n{e.Message}");
                return 1;
            }
        }
        return 0;
    }
}
