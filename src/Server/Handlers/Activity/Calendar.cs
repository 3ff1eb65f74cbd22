namespace Banners.Server;

/// <summary>One run of an activity, from midnight to midnight.</summary>
readonly record struct ActivityPeriod(uint Begins, uint Ends)
{
    public bool Contains(uint ts) => Begins <= ts && ts < Ends;
}

/// <summary>
/// The weekly activity schedule, from the table g_activity_calendar. A period follows from the clock alone, so no opening or closing is missed while the server
/// is off. Each activity timestamps its records and resets when it finds a stamp from outside the current period.
/// </summary>
static class Calendar
{
    const int DaysPerWeek = 7;

    /// <summary>Null while the activity does not run.</summary>
    public static ActivityPeriod? Running(GameServer server, E_g_activity_type type)
    {
        if (!server.Tables.ActivityCalendar.TryGetValue(type, out var row)) return null;
        int daysSinceOpening = ((int)server.Today.DayOfWeek - row.first_day + DaysPerWeek) % DaysPerWeek;
        if (daysSinceOpening >= row.days) return null;
        var firstDay = server.Today.AddDays(-daysSinceOpening);
        return new(TimeStamp(server, firstDay), TimeStamp(server, firstDay.AddDays(row.days)));
    }

    /// <summary>Refuses the request while the activity does not run. Afterwards the player's model knows of this period too.</summary>
    public static ActivityPeriod RequirePeriod(Player player, E_g_activity_type type)
    {
        Publish(player);
        return Running(player.Server, type) ?? throw new Refusal(cs_error.activity_already_end);
    }

    /// <summary>The timestamp of a time on the server's wall clock. What began before 1970, where an empty battery sets the clock, has the first one.</summary>
    public static uint TimeStamp(GameServer server, DateTime time) =>
        (uint)Math.Max(new DateTimeOffset(time, server.Client.Clock.Provider.LocalTimeZone.GetUtcOffset(time)).ToUnixTimeSeconds(), 1);

    /// <summary>The server's midnights since then.</summary>
    public static int DaysSince(GameServer server, uint ts) =>
        (server.Today - TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(ts), server.Client.Clock.Provider.LocalTimeZone).Date).Days;

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Publish(Player player)
    {
        var server = player.Server;
        player.State.activities.Clear();
        foreach (var type in server.Tables.ActivityCalendar.Keys)
            if (server.Tables.g_activity_type_k[(byte)type].need_gm != 0 && Running(server, type) is { } period)
                player.State.activities.Add(new() { type = (ushort)type, start_timer = OpeningTimer(period), end_timer = ClosingTimer(period) });

        cs_hero_activity_multiple training = new() { type = (byte)E_g_hero_activity.skill, multiple = 1 };
        if (Running(server, E_g_activity_type.hero_cultivate) is { } lessons)
        {
            training.start_timer = OpeningTimer(lessons);
            training.end_timer = ClosingTimer(lessons);
            training.multiple = server.Tables.ActivityCalendar[E_g_activity_type.hero_cultivate].multiple;
        }
        player.State.hero_activities = [training];
    }

    /// <summary>A second early, because clients count only stamps that are strictly later than the opening.</summary>
    static cs_timer OpeningTimer(ActivityPeriod period) => new() { ts = period.Begins - 1 };

    static cs_timer ClosingTimer(ActivityPeriod period) => new() { ts = period.Begins, dur = period.Ends - period.Begins };
}
