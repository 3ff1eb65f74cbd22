/*
 * Keeps daily counters and claims that reset themselves: reading Today or TakenToday replaces a
 * record whose timer is over with a new one that lasts until the next midnight. BeginDay reads
 * both at login and every minute, so the reset doesn't wait for a handler to ask.
 */
namespace Banners.Server;

/// <summary>Days end at the server's midnight.</summary>
public sealed partial class Player
{
    /// <summary>Today's usage counters; reset each day.</summary>
    public cs_daily_appointed Today
    {
        get
        {
            if (IsOver(State.daily_appointed.timer)) State.daily_appointed = new() { timer = RestOfDay() };
            return State.daily_appointed;
        }
    }

    /// <summary>Today's claimed rewards.</summary>
    public cs_daily_calendar TakenToday
    {
        get
        {
            if (IsOver(State.daily_calendar.timer)) State.daily_calendar = new() { timer = RestOfDay() };
            return State.daily_calendar;
        }
    }

    /// <summary>
    /// Over from the last second on: with ts 100 and dur 50 it is over at 150. The sum is a long,
    /// so it can't wrap round.
    /// </summary>
    public bool IsOver(cs_timer timer) => (long)timer.ts + timer.dur <= server.Now;

    /// <summary>
    /// A negative length becomes 0, so a timer until a day that has already begun is over at once.
    /// </summary>
    public cs_timer TimerFor(long seconds) => new() { ts = server.Now, dur = (uint)Math.Clamp(seconds, 0, uint.MaxValue) };

    public cs_timer RestOfDay() => TimerUntil(server.Today.AddDays(1));

    /// <summary>A period that ends when this day begins.</summary>
    public cs_timer TimerUntil(DateTime day) =>
        TimerFor(new DateTimeOffset(day, server.Client.Clock.Provider.LocalTimeZone.GetUtcOffset(day)).ToUnixTimeSeconds() - server.Now);

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void BeginDay(Player player) => _ = (player.Today, player.TakenToday);
}
