using Banners.Engine;

namespace Banners.Tools;

/// <summary>Plays each window's screenshot again and again in one game. Once pools are filled, closing must leave nothing behind.</summary>
sealed class LeakSoak : ISoak
{
    const int Repeats = 4;

    string[] names_ = [];

    public string Name => "leaks";
    public string Description => "repeats each screenshot's steps and checks that no objects leak; --shots NAME selects screenshots";
    public int Runs => 1;

    public void Configure(string[] args) => names_ = args.Option("--shots") is { } name ? [name] : [];

    public string? Run(int seed)
    {
        var shots = Repeatable(names_);
        if (shots.Count == 0) throw new OptionException($"--shots needs one of: {string.Join(' ', Repeatable().Select(shot => shot.Name))}");
        var counts = shots.InParallel(shot => ObjectsAfterEachPlay(shot, seed));
        Console.WriteLine($"{counts.Count(c => c.Count == Repeats)} of {shots.Count} screenshots could be played {Repeats} times in one game");
        var leaks = shots.Zip(counts).Where(s => s.Second.Count == Repeats && s.Second.Zip(s.Second.Skip(1)).All(c => c.Second > c.First))
            .Select(s => $"{s.First.Name} leaves more components each time: {string.Join(", ", s.Second)}").ToList();
        return leaks.Count > 0 ? string.Join('\n', leaks) : null;
    }

    static List<PlayedShot> Repeatable(params string[] names) => [.. Shot.Named(names).OfType<PlayedShot>().Where(shot => shot.BeginsInTown)];

    /// <summary>Ends early for a screenshot that can't be repeated, such as one that takes a reward or leaves the town.</summary>
    static List<int> ObjectsAfterEachPlay(PlayedShot shot, int seed)
    {
        using var game = Playtest.InTown(options: new() { Seed = seed, Timeout = 5 });
        List<int> counts = [];
        while (counts.Count < Repeats && Failures.Of(Play) is null) counts.Add(game.World.Scenes.FindAll<Component>(hidden: true).Count(IsInterface));
        return counts;

        void Play()
        {
            shot.Show(game);
            UIWindowMgr.closeAll();
            UIDlgMgr.HideAll();
            game.DismissPopups();
            game.Wait(4);
        }
    }

    /// <summary>Town characters come and go by themselves, so only UI components are counted.</summary>
    static bool IsInterface(Component component) => component is UiComponent && component.Object.GetInParents<Room>() == null;
}
