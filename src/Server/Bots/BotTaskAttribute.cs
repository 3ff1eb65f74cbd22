namespace Banners.Server;

/// <summary>
/// Marks a static method as a bot task. It takes the bot, or the bot and a human player: then it runs for each human who is online, with a bot of about his
/// level. Like a request it is a transaction, and a <see cref="Refusal"/> drops it silently.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public abstract class BotTaskAttribute : Attribute
{
    /// <summary>Only players whose level has unlocked this feature take part.</summary>
    public E_g_function Needs { get; init; }
}

/// <summary>Every bot does it once in a save, in the order of their levels, before the first human player can log in.</summary>
public sealed class BotsOnceAttribute : BotTaskAttribute;

/// <summary>Done once a day for every bot (or person), from this hour on. Any number of missed days are made up for by one run.</summary>
public sealed class BotsDailyAttribute(int hour = 0) : BotTaskAttribute
{
    public int Hour => hour;
}

/// <summary>One random bot runs it at roughly this interval, in minutes, while the server runs.</summary>
public sealed class BotsEveryAttribute(double minutes) : BotTaskAttribute
{
    public double Minutes => minutes;
}
