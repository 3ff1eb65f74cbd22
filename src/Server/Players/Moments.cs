using System.Reflection;

namespace Banners.Server;

/// <summary>Player lifecycle events that features can hook into.</summary>
public enum Moment
{
    /// <summary>The account was created: set up its initial state.</summary>
    Created,

    /// <summary>Before the login reply: catch the state up to the current time.</summary>
    Login,

    /// <summary>After the answer: push what the login record does not carry.</summary>
    LoggedIn,

    /// <summary>Every minute while he is online.</summary>
    Minute,

    Logout,
}

/// <summary>Marks a static method that takes the player and runs on that lifecycle event.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class AtAttribute(Moment moment) : Attribute
{
    public Moment Moment => moment;
}

static class Moments
{
    static readonly ILookup<Moment, Action<Player>> steps_ = Handlers.Marked<AtAttribute>()
        .ToLookup(m => m.Mark.Moment, m => m.Method.CreateDelegate<Action<Player>>());

    public static IEnumerable<Action<Player>> Steps(Moment moment) => steps_[moment];

    public static void Run(Moment moment, Player player)
    {
        foreach (var step in steps_[moment]) step(player);
    }
}
