namespace Banners.Tools;

sealed class MonkeySoak : ISoak
{
    const int QuickStarts = 12, Rounds = 8, ActionsPerRound = 80;

    /// <summary>After it a duel that was requested has begun, or never will.</summary>
    const double DuelAnswerTime = 2;

    E_g_function? feature_;

    /// <summary>Logs in and enters the town.</summary>
    Action<Playtest> enter_ = game => game.EnterAsSample(null);

    /// <summary>Most features are still locked.</summary>
    bool isYoung_;

    public string Name => "monkey";
    public string Description => "taps and types at random, between duels, sleep and a bad link; --feature NAME starts each round there; --level N|max";
    public int Runs => 4;

    public void Configure(string[] args)
    {
        feature_ = args.Option("--feature") is not { } name ? null
            : Enum.TryParse<E_g_function>(name, ignoreCase: true, out var feature) ? feature
            : throw new OptionException($"--feature needs one of: {string.Join(", ", Enum.GetNames<E_g_function>())}");
        if (args.Option("--level") is "max") enter_ = game => game.EnterAsSample(PlayerStages.Complete);
        else if (args.Number("--level") is { } level)
        {
            isYoung_ = true;
            enter_ = game => game.Enter((server, account) => PlayerStages.Young(server, account, SamplePlayer.Name(game.IsEnglish), (byte)level));
        }
    }

    public string? Run(int seed)
    {
        using var game = Playtest.Begin(new() { Seed = seed, IsEnglish = seed % 2 == 1, Timeout = 60 }, enter_);
        var monkey = new Monkey(game, new(seed));
        string? failure = monkey.CollectFaults(() =>
        {
            // Goes home before it plays on, since a cut link could free a player who is stuck.
            for (int start = 0; feature_ is null && !isYoung_ && start < QuickStarts; start++)
            {
                monkey.StartAt(seed + start);
                game.Wait(DuelAnswerTime);
                monkey.GoHome();
            }
            for (int round = 0; round < Rounds; round++)
            {
                if (feature_ is { } feature) game.Open(feature);
                else if (!isYoung_) monkey.StartAt(seed + round);
                monkey.Play(ActionsPerRound);
                monkey.GoHome();
            }
        });
        Console.WriteLine($"Seed {seed}: {game.OpenedWindows.Count} windows opened, {monkey.Comparisons} times one compared with a new one, "
            + $"{game.GrantedRequests.Distinct().Count()} kinds of request granted");
        return failure;
    }
}
