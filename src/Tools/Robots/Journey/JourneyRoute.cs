using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The whole game on a new account: every guide, all chapters and every feature, within ten days. The player is granted
/// nothing; only the clock is moved from evening to morning.
/// </summary>
sealed class JourneyRoute : IRoute
{
    const int MostDays = 10;

    public string Name => "journey";
    public bool IsFreshAccount => true;

    public void Play(Playtest game)
    {
        Newcomer.EnterTown(game);
        var traveller = new Traveller(game);
        HashSet<byte> opened = [.. OpenFeatures(game)];
        for (int day = 1; day <= MostDays; day++)
        {
            PlayDay(traveller);
            var today = OpenFeatures(game).Where(opened.Add).Select(id => (E_g_function)id).ToList();
            Console.WriteLine($"day {day}: level {traveller.Level}, power {game.Model.playerInfo.power}, step {traveller.Step}, "
                + $"{traveller.Battles} battles; opened: {string.Join(' ', today)}");
            game.Note($"evening of day {day}");
            if (traveller.Step == "end") return;
            game.SkipTo(hour: 12.05);
        }
        throw new RobotException($"After {MostDays} days the story stands at {traveller.Step}.");
    }

    static void PlayDay(Traveller traveller)
    {
        traveller.FollowStory(() => false);
        traveller.DoDailyTasks();
        traveller.CollectRewards();
        traveller.Train();
        traveller.FightElites();
        traveller.FollowStory(() => false);
        traveller.Sweep();
        traveller.CollectRewards();
        traveller.FollowStory(() => false);
    }

    static IEnumerable<byte> OpenFeatures(Playtest game) => GameMgr.inst.g_function_k.Keys.Where(game.Model.FuncIsOpen);
}
