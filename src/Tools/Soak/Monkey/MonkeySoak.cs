namespace Banners.Tools;

sealed class MonkeySoak : ISoak
{
    const int Rounds = 8, ActionsPerRound = 80;

    E_g_function? feature_;

    public string Name => "monkey";
    public string Description => "taps and types at random, between duels, sleep and a bad link; --feature NAME starts each round in that feature";
    public int Runs => 4;

    public void Configure(string[] args) => feature_ = args.Option("--feature") is { } name ? Enum.Parse<E_g_function>(name, ignoreCase: true) : null;

    public string? Run(int seed)
    {
        using var game = Playtest.InTown(options: new() { Seed = seed, IsEnglish = seed % 2 == 1, Timeout = 60 });
        var monkey = new Monkey(game, new(seed));
        string? failure = monkey.CollectFaults(() =>
        {
            for (int round = 0; round < Rounds; round++)
            {
                if (feature_ is { } feature) game.Open(feature);
                else monkey.StartAt(seed + round);
                monkey.Play(ActionsPerRound);
                monkey.GoHome();
            }
        });
        Console.WriteLine($"Seed {seed}: {game.OpenedWindows.Count} windows opened, {game.GrantedRequests.Distinct().Count()} kinds of request granted");
        return failure;
    }
}
