/*
 * Runs the playtest routes from the command line, one by name or all in parallel. Run reads the
 * options and chooses; Play runs a single route and turns whatever happens into an Outcome, which
 * PlayAll gathers and merges into one coverage report. The exit code is 0 for success, 1 for a
 * failure and 2 if no route was recognised.
 */
using System.Diagnostics;

namespace Banners.Tools;

sealed class RobotCommand : ICommand
{
    public string Name => "robot";
    public string Help =>
        "ROUTE|all [--headless|--live] [--shots OUT] [--english] [--seed N] [--compare]  plays end-to-end routes by pointer, each against its own server";

    /// <summary>
    /// The summary is ready to print; the coverage holds what this route opened and requested, for
    /// merging with that of the others.
    /// </summary>
    sealed record Outcome(string Summary, bool HasPassed, Coverage Coverage);

    public int Run(string[] args)
    {
        var routes = Discovery.All<IRoute>().OrderBy(r => r.Name, StringComparer.Ordinal).ToList();
        var options = new PlaytestOptions
        {
            IsEnglish = args.Contains("--english"), Seed = args.Number("--seed") ?? 1, Timeout = 120,
            CountsPanels = true, Compares = args.Contains("--compare"),
        };
        // The sort is stable, so the long routes come first and names stay in order within each
        // group. Mode, pictures and trace are set further down, for a single route only.
        if (args is ["all", ..]) return PlayAll([.. routes.OrderByDescending(r => r.IsLong)], options);
        // Without arguments the name is null, which matches no route, so the list is printed.
        if (routes.Find(r => r.Name == args.FirstOrDefault()) is not { } route)
        {
            Console.WriteLine("Routes: all, " + string.Join(", ", routes.Select(r => r.Name)));
            return 2;
        }
        string? shots = args.Option("--shots") is { } folder ? Arguments.MakeFolder(folder) : null;
        // Live wins over the rest, and a folder for pictures rules out headless: "social
        // --headless --shots out" plays in a window.
        var mode = args.Contains("--live") ? PlaytestMode.Live : args.Contains("--headless") && shots is null ? PlaytestMode.Headless : PlaytestMode.Window;
        var outcome = Play(route, options with { Mode = mode, Shots = shots, Trace = Console.WriteLine });
        Console.WriteLine(outcome.Summary);
        return outcome.HasPassed ? 0 : 1;
    }

    /// <summary>Plays them headless and in parallel; fails also when a window or a request is left that no route has reached.</summary>
    static int PlayAll(List<IRoute> routes, PlaytestOptions options)
    {
        var outcomes = routes.InParallel(route =>
        {
            var outcome = Play(route, options);
            Console.WriteLine(outcome.Summary);
            return outcome;
        });
        // Evaluated before the results are combined, so the report is printed even when a route
        // has failed.
        bool isCovered = Coverage.Of(outcomes.ConvertAll(o => o.Coverage)).Report(Console.Out);
        Console.WriteLine($"{routes.Count} routes, {outcomes.Count(o => !o.HasPassed)} failed");
        return isCovered && outcomes.TrueForAll(o => o.HasPassed) ? 0 : 1;
    }

    /// <summary>
    /// Exceptions from entering the game or from the route become the failure text, so one lost
    /// route does not stop the others.
    /// </summary>
    static Outcome Play(IRoute route, PlaytestOptions options)
    {
        var watch = Stopwatch.StartNew();
        using var game = Playtest.Begin(options, static _ => { });
        string? failure = null;
        SortedSet<string> differences = new(StringComparer.Ordinal);
        ValueProbe? values = null;
        ReopeningProbe? windows = null;
        try
        {
            if (route.IsFreshAccount) game.Start();
            else game.EnterAsSample(null);
            if (options.Compares)
            {
                // Created after the entry and before the route; both report into one sorted set,
                // which keeps a repeated difference once.
                values = new(game, fault => differences.Add(fault));
                windows = new(game, fault => differences.Add(fault));
            }
            route.Play(game);
        }
        catch (Exception e)
        {
            failure = Failures.Describe(e);
            if (options.Shots is { } folder) Failures.Of(() => game.Screenshot(Path.Combine(folder, "lost.png")));
        }
        // Any difference fails the route even if it arrived. If it did, failure is null and joins
        // as an empty text: "a" and "b" give "a", "b" and a trailing line break, which TrimEnd
        // removes from the summary.
        if (differences.Count > 0) failure = string.Join('\n', differences.Append(failure));
        if (options.Compares) Console.WriteLine($"{route.Name}: compared {windows?.Comparisons} windows and {values?.Comparisons} values");
        string summary = $"{route.Name}: {(failure is null ? "arrived" : "FAILED")} after {watch.Elapsed.TotalSeconds:0} s\n{failure}".TrimEnd();
        // Live play contributes its windows but no requests to the coverage.
        return new(summary, failure is null, new(game.OpenedWindows, options.Mode is PlaytestMode.Live ? [] : game.GrantedRequests));
    }
}
