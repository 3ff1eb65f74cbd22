using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The first hour, with the program ended and started again at every step of every guide. An interrupted forced guide doesn't come again, so each step takes an
/// account of its own: the n-th is restarted at the n-th step of each guide.
/// </summary>
sealed class RestartsRoute : IRoute
{
    /// <summary>The steps of its longest guide.</summary>
    const int Steps = 12;

    /// <summary>A player's progress after an hour: past the legend draw and the hero exchange.</summary>
    const string Goal = "3-7";

    public string Name => "restarts";
    public bool IsFreshAccount => true;
    public bool IsLong => true;

    public void Play(Playtest game)
    {
        var failures = Enumerable.Range(1, Steps).ToList().InParallel(step => Failures.Of(() => PlayFirstHour(step))).OfType<string>().ToList();
        if (failures.Count > 0) throw new RobotException(string.Join('\n', failures));
    }

    static void PlayFirstHour(int step)
    {
        using var game = Playtest.AtTitle(new() { Seed = step });
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game) { RestartStep = step };
        bot.FollowStory(() => bot.Step == Goal);
        if (bot.Step != Goal) bot.Errors.Add($"The story stands at {bot.Step}.");
        Console.WriteLine($"step {step}: {bot.Restarts} restarts, level {bot.Level}, {bot.Errors.Count} faults");
        if (bot.Errors.Count > 0) throw new RobotException($"With restarts at step {step}:\n" + string.Join('\n', bot.Errors));
    }
}
