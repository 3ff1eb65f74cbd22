using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The first hour, with the program restarted at every step of every guide. An interrupted forced guide doesn't come again, so it takes an account for each
/// step number. It may also cancel later guides, whose steps get further accounts.
/// </summary>
sealed class RestartsRoute : IRoute
{
    /// <summary>A player's progress after an hour: past the legend draw and the hero exchange.</summary>
    const string Goal = "3-7";

    const int MaxBreaks = 5;

    public string Name => "restarts";
    public bool IsFreshAccount => true;
    public bool IsLong => true;

    public void Play(Playtest game)
    {
        var left = PlayFirstHour(game, []).GuideSteps;
        Console.WriteLine($"{left.Count} steps in {left.DistinctBy(step => step.Guide).Count()} guides");
        while (left.Count > 0)
        {
            var restarted = left.GroupBy(step => step.Number).ToList().InParallel(steps => PlayNewAccount(game, [.. steps])).SelectMany(steps => steps);
            if (left.RemoveWhere(restarted.Contains) == 0) throw new RobotException("Never restarted at: " + string.Join(", ", left));
        }
    }

    static List<GuideStep> PlayNewAccount(Playtest first, HashSet<GuideStep> restartAt)
    {
        using var game = Playtest.AtTitle(new() { Seed = first.Seed, IsEnglish = first.IsEnglish });
        var restarts = PlayFirstHour(game, restartAt).Restarts;
        Console.WriteLine("arrived after restarts at " + string.Join(", ", restarts));
        return restarts;
    }

    static JourneyBot PlayFirstHour(Playtest game, HashSet<GuideStep> restartAt)
    {
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game) { RestartsAt = restartAt.Contains };
        bot.FollowStory(() => bot.Step == Goal);

        // An account that has missed the guides' chest and recruit is weaker, and may have to take a break after some defeats.
        for (int breaks = 0; breaks < MaxBreaks && bot.Step != Goal; breaks++)
        {
            bot.CollectRewards();
            bot.FromTown(() => game.Skip(TimeSpan.FromHours(1)));
            bot.FollowStory(() => bot.Step == Goal);
        }
        bot.Require(bot.Step == Goal, $"The story stands at {bot.Step}, after restarts at {string.Join(", ", bot.Restarts)}.");
        bot.Finish();
        return bot;
    }
}
