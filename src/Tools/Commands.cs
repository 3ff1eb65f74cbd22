namespace Banners.Tools;

/// <summary>A ./dev command.</summary>
public interface ICommand
{
    string Name { get; }

    /// <summary>The arguments and what they do, in one line.</summary>
    string Help { get; }

    /// <summary>The exit code: 0 when all went well.</summary>
    int Run(string[] args);
}

/// <summary>Finds the requested command by reflection.</summary>
static class Commands
{
    public static int Run(string[] args)
    {
        var all = Discovery.All<ICommand>().OrderBy(c => c.Name, StringComparer.Ordinal).ToList();
        if (args.Length > 0 && all.Find(c => c.Name == args[0]) is { } command)
        {
            // Otherwise "./dev shots --help" would make all pictures, in a folder of that name.
            if (!args.Contains("--help")) return Run(command, args[1..]);
            Console.WriteLine($"{command.Name} {command.Help}");
            return 0;
        }
        Console.WriteLine(args.Length == 0 ? "Commands of ./dev:" : $"./dev has no command '{args[0]}'. Commands:");
        foreach (var c in all) Console.WriteLine($"  {c.Name,-9} {c.Help}");
        return args.Length == 0 ? 0 : 2;
    }

    static int Run(ICommand command, string[] args)
    {
        try
        {
            return command.Run(args);
        }
        catch (OptionException e)
        {
            Console.Error.WriteLine(e.Message);
            return 2;
        }
        catch (Exception e) when (Causes(e).OfType<ContentException>().FirstOrDefault() is { } content)
        {
            Console.Error.WriteLine(content.Message);
            return 1;
        }
    }

    /// <summary>Parallel work can fail in several places at once.</summary>
    static IReadOnlyList<Exception> Causes(Exception e) => e is AggregateException all ? all.Flatten().InnerExceptions : [e.GetBaseException()];
}
