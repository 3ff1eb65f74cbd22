namespace Banners.Server;

/// <summary>
/// Marks a static method as something that bots do. It takes the bot, or the bot and a person: then it runs for each person
/// who is online, with a bot of about his level. Like a request it is done whole or not at all, and a
/// <see cref="Refusal"/> drops it silently.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public abstract class BotTaskAttribute : Attribute
{
    /// <summary>Only players whose level has unlocked this feature take part.</summary>
    public E_g_function Needs { get; init; }
}

/// <summary>Every bot does it once in a save, in the order of their levels, before the first person can log in.</summary>
public sealed class BotsOnceAttribute : BotTaskAttribute;

/// <summary>Done once a day for every bot (or person), from this hour on. Any number of missed days are made up for by one run.</summary>
public sealed class BotsDailyAttribute(int hour = 0) : BotTaskAttribute
{
    public int Hour => hour;
}

/// <summary>One random bot does it about every so many minutes while the server runs.</summary>
public sealed class BotsEveryAttribute(double minutes) : BotTaskAttribute
{
    public double Minutes => minutes;
}
