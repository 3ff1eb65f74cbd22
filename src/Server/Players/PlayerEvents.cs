namespace Banners.Server;

/// <summary>Player lifecycle events that features can hook into.</summary>
public enum PlayerEvent
{
    /// <summary>The account was created: set up its initial state.</summary>
    Created,

    /// <summary>Before the login reply: catch the state up to the current time.</summary>
    Login,

    /// <summary>After the answer: push what the login record does not carry.</summary>
    LoggedIn,

    /// <summary>His level has risen, by one or more.</summary>
    LevelUp,

    /// <summary>Every minute while he is online.</summary>
    Minute,

    Logout,
}

/// <summary>Marks a static method that takes the player and runs on that lifecycle event.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class OnAttribute(PlayerEvent playerEvent) : Attribute
{
    public PlayerEvent Event => playerEvent;
}

static class PlayerEvents
{
    static readonly ILookup<PlayerEvent, Action<Player>> steps_ = Handlers.Marked<OnAttribute>()
        .ToLookup(m => m.Mark.Event, m => m.Method.CreateDelegate<Action<Player>>());

    public static void Run(PlayerEvent playerEvent, Player player)
    {
        foreach (var step in steps_[playerEvent]) step(player);
    }

    /// <summary>All in one transaction, or if that fails, one by one.</summary>
    public static void Commit(PlayerEvent playerEvent, Player player)
    {
        if (player.Server.Do(() => Run(playerEvent, player)) is not cs_error.ok) CommitEach(playerEvent, player);
    }

    /// <summary>A failing feature, for example because of a lost file, must not hold up the others.</summary>
    public static void CommitEach(PlayerEvent playerEvent, Player player)
    {
        foreach (var step in steps_[playerEvent]) player.Server.DoStep(step.Method, () => step(player));
    }
}
