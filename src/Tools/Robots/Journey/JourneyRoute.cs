namespace Banners.Tools;

/// <summary>
/// The whole game on a new account: every guide, every story battle and every feature, within ten days. The player is granted
/// nothing, and pays only at the end; the clock is moved between his three visits a day.
/// </summary>
sealed class JourneyRoute : IRoute
{
    const int MaxDays = 10, FirstWeek = 7;

    /// <summary>The last unlock is the ninth line-up slot.</summary>
    const int LastPlaceLevel = 34;

    /// <summary>Hours at which meals are served; the world boss comes at noon.</summary>
    const double Morning = 8, Noon = 12.05, Evening = 20;

    public string Name => "journey";
    public bool IsFreshAccount => true;
    public bool IsLong => true;

    /// <summary>Every method that returns the steps of a forced guide or a tutorial, and the three tutorials that a battle's script starts.</summary>
    /// <remarks>A player gets only one of the two pieces of advice after battle 3-4; the bot is strong enough for the one with a tutorial.</remarks>
    static IEnumerable<string> AllGuides =>
    [
        .. MethodsReturning<List<UIForceGuide.StepInfo>>(typeof(UIForceGuide)).Except([nameof(UIForceGuide.Guide_3_8_error)]),
        .. MethodsReturning<List<BattleGuideMgr.StepInfo>>(typeof(BattleGuideInfo)),
        "Battle_Guide_1", "Battle_Guide_2", "Battle_Guide_3",
    ];

    static IEnumerable<string> MethodsReturning<T>(Type owner) =>
        owner.GetMethods().Where(method => method.ReturnType == typeof(T) && method.GetParameters() is []).Select(method => method.Name);

    public void Play(Playtest game)
    {
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game) { QuitsFirstBattle = true };
        bot.Require(!bot.UnknownFeatures.Any(), "The bot has no steps for: " + string.Join(' ', bot.UnknownFeatures));
        HashSet<E_g_function> opened = [.. OpenFeatures(game)];
        for (int day = 1; day <= MaxDays; day++)
        {
            PlayDay(bot, isFirst: day == 1);
            Console.WriteLine($"day {day}: level {bot.Level}, power {game.Model.playerInfo.power}, step {bot.Step}, {bot.Battles} battles; "
                + $"opened: {string.Join(' ', OpenFeatures(game).Where(opened.Add))}");
            game.Checkpoint($"evening of day {day}");
            if (day == FirstWeek) CheckFirstWeek(game, bot);
            if (bot is { Step: "end", UnwonBattles: [], UnusedFreeFeatures: [], Level: >= LastPlaceLevel }) break;
            bot.SleepUntil(hour: 0);
            bot.SleepUntil(Morning);
        }
        CheckFirstWeek(game, bot);
        bot.Require(bot.Step == "end", $"The story stands at {bot.Step}.");
        bot.Require(bot.UnwonBattles is [], "Never won: " + string.Join(' ', bot.UnwonBattles));
        bot.Require(bot.UnusedFreeFeatures is [], "Never used: " + string.Join(' ', bot.UnusedFreeFeatures));
        bot.Require(bot.UnseenSights is [], "Never seen: " + string.Join(", ", bot.UnseenSights));
        bot.UsePaidFeatures();
        bot.Require(bot.UnusedPaidFeatures is [], "Not used after paying: " + string.Join(' ', bot.UnusedPaidFeatures));
        bot.Finish(AllGuides);
    }

    static void CheckFirstWeek(Playtest game, JourneyBot bot)
    {
        var locked = JourneyBot.OfferedFeatures.Except(OpenFeatures(game)).ToList();
        bot.Require(locked is [], "Still locked after a week: " + string.Join(' ', locked));
        bot.Require(bot.Level >= LastPlaceLevel, $"Only level {bot.Level} after a week.");
    }

    static void PlayDay(JourneyBot bot, bool isFirst)
    {
        if (isFirst) bot.FollowStory();
        bot.SpendStamina();
        bot.SleepUntil(Noon);
        bot.UseFreeFeatures();
        bot.DoDailyTasks();
        bot.TakeLessons();
        bot.CollectRewards();
        bot.SpendStamina();
        bot.SleepUntil(Evening);
        bot.SpendStamina();
        bot.UseFreeFeatures();
        bot.CollectRewards();
    }

    static IEnumerable<E_g_function> OpenFeatures(Playtest game) => JourneyBot.OfferedFeatures.Where(game.Model.FuncIsOpen);
}
