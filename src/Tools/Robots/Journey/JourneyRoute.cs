namespace Banners.Tools;

/// <summary>
/// The whole game on a new account: every guide, all chapters and every feature, within ten days. The player is granted
/// nothing; only the clock is moved from evening to morning.
/// </summary>
sealed class JourneyRoute : IRoute
{
    const int MaxDays = 10;

    /// <summary>The last unlock is the ninth line-up slot.</summary>
    const int LastPlaceLevel = 34;

    public string Name => "journey";
    public bool IsFreshAccount => true;
    public bool IsLong => true;

    /// <summary>CompoundHero has no steps. The advice guide after battle 3-4 depends on its stars.</summary>
    static IEnumerable<string> Guides =>
    [
        .. Enum.GetNames<E_g_guide_step>().Except([nameof(E_g_guide_step.CompoundHero)]), "FirstMount", "SkillUpgradeTwo",
        "Battle_Guide_1", "Battle_Guide_2", "Battle_Guide_3", "Battle_Guide_1_1", "Battle_Guide_1_4", "Battle_Guide_1_5", "Battle_Guide_2_3",
        "Battle_Guide_5_4", "Battle_Guide_6_4", "Battle_Study_1", "Battle_Study_2", "Battle_Study_3", "Battle_Study_4", "Battle_Study_5",
    ];

    public void Play(Playtest game)
    {
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game);
        HashSet<byte> opened = [.. OpenFeatures(game)];
        for (int day = 1; day <= MaxDays; day++)
        {
            PlayDay(bot);
            var today = OpenFeatures(game).Where(opened.Add).Select(id => (E_g_function)id).ToList();
            Console.WriteLine($"day {day}: level {bot.Level}, power {game.Model.playerInfo.power}, step {bot.Step}, "
                + $"{bot.Battles} battles; opened: {string.Join(' ', today)}");
            game.Checkpoint($"evening of day {day}");
            if (bot is { Step: "end", UnusedFeatures: [], Level: >= LastPlaceLevel }) break;
            bot.FromTown(() => game.SkipTo(hour: 0));
            game.SkipTo(hour: 12.05);
        }
        if (bot.Step != "end") bot.Errors.Add($"After {MaxDays} days the story stands at {bot.Step}.");
        if (bot.UnusedFeatures is [_, ..] unused) bot.Errors.Add("Never used: " + string.Join(' ', unused));
        if (bot.Level < LastPlaceLevel) bot.Errors.Add($"Only level {bot.Level} is reached.");
        bot.Finish(Guides);
    }

    static void PlayDay(JourneyBot bot)
    {
        bot.FollowStory(() => false);
        bot.DoDailyTasks();
        bot.TakeLessons();
        bot.UseNewFeatures();
        bot.CollectRewards();
        bot.Train();
        bot.FightElites();
        bot.FollowStory(() => false);
        bot.Sweep();
        bot.UseNewFeatures();
        bot.CollectRewards();
        bot.FollowStory(() => false);
    }

    static IEnumerable<byte> OpenFeatures(Playtest game) => GameMgr.inst.g_function_k.Keys.Where(game.Model.FuncIsOpen);
}
