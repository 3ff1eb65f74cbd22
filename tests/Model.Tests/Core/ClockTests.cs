/*
 * Checks how server seconds become local dates, days of the week, opening hours and timers. Most
 * tests log in on a TestGame, move its time with Pass and read the outcome from the PlayerState;
 * the device clock is compared with the running system instead. Tests that depend on daylight
 * saving hand SummerTime to TestGame, and the others run in its default zone, where the login
 * falls at 02:40.
 */
using System.Globalization;

namespace Banners;

public sealed class ClockTests
{
    /// <summary>UTC+8, with daylight saving time from April to October.</summary>
    static TimeZoneInfo SummerTime { get; } = TimeZoneInfo.CreateCustomTimeZone("Summery", TimeSpan.FromHours(8), "Summery", "Summery", "Summer",
        [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(new(2000, 1, 1), DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 4, 1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 10, 1))]);

    /// <summary>
    /// Fractions are cut off, not rounded: 1.999 seconds count as 1.
    /// </summary>
    [Fact]
    public void Server_time_advances_by_whole_seconds()
    {
        using var game = new TestGame();
        var ps = game.Login();
        game.Pass(1.999);
        Assert.Equal(TestGame.Now + 1, ps.curServerTS);
    }

    /// <summary>/proc/uptime counts sleep. In a time namespace it differs from the other clocks even on a machine that has never slept.</summary>
    [Fact]
    public void The_device_clock_counts_sleep()
    {
        if (!OperatingSystem.IsLinux()) return;
        var time = new DeviceTime();
        double seconds = (double)time.GetTimestamp() / time.TimestampFrequency;
        // The first field of /proc/uptime is the time since boot in seconds, written with a
        // decimal point whatever the culture. The tolerance allows for the time between the two
        // readings.
        Assert.Equal(double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture), seconds, tolerance: 30);
    }

    /// <summary>
    /// Zero lies before the rule of 2000 and gets plain UTC+8. July gets UTC+9, so 02:40 UTC reads
    /// 11:40, and November is back at UTC+8, so 20:26:40 UTC reads 04:26:40 on the next day.
    /// </summary>
    [Theory]
    [InlineData(0u, "1970-01-01 08:00:00")]
    [InlineData(1_500_000_000u, "2017-07-14 11:40:00")]
    [InlineData(1_510_000_000u, "2017-11-07 04:26:40")]
    public void Each_timestamp_uses_the_time_zone_rules_of_its_own_date(uint ts, string local)
    {
        using var game = new TestGame(SummerTime);
        Assert.Equal(local, game.Login().tsToDateTime(ts).ToString("yyyy-MM-dd HH:mm:ss"));
    }

    [Fact]
    public void The_day_begins_at_local_midnight_and_the_towns_day_with_it()
    {
        using var game = new TestGame(SummerTime);
        game.Set(E_g_global_var.change_city_map_daily_times, 2);
        var ps = game.Login();
        Assert.Equal("2017-07-14 00:00:00", ps.tsToDateTime(ps.zeroTS).ToString("yyyy-MM-dd HH:mm:ss"));
        Assert.Equal((5, 11, 40, 0), (ps.curDayOfWeek, ps.curHour, ps.curMinute, ps.curSecond));
        Assert.True(ps.isDaytime);
        // With two changes a day the switch comes at noon: 11:40 is daytime, 12:00 no longer is.
        game.Pass(20 * 60);
        Assert.False(ps.isDaytime);
        // From Friday to Sunday, which counts as 7 and not as 0 as in DayOfWeek.
        game.Pass(2 * 24 * 3600);
        Assert.Equal(7, ps.curDayOfWeek);
    }

    [Fact]
    public void A_meal_opens_at_the_same_time_of_day_after_the_end_of_summer_time()
    {
        using var game = new TestGame(SummerTime);
        // July is in summer time, hence an offset of 9 hours.
        var midnight = new DateTimeOffset(2017, 7, 14, 0, 0, 0, TimeSpan.FromHours(9)).ToUnixTimeSeconds();
        var ps = game.Login(s => s.energy_activites =
        [
            new() { id = 1, start_timer = new() { ts = (uint)midnight, dur = 18 * 3600 }, end_timer = new() { ts = (uint)midnight, dur = 24 * 3600 } },
        ]);
        var dinner = ps.EnergyActivite.Activites[0];
        // The timers are sent once, in July. The loop crosses 1 October after 79 days, so adding
        // 24 hours a day to the old timestamps would put dinner at 17:00 from then on.
        for (int day = 0; day < 100; day++, game.Pass(24 * 3600))
            Assert.Equal((ps.curDateTime.Date.AddHours(18), ps.curDateTime.Date.AddDays(1)), (dinner.StartTimer.locTime, dinner.EndTimer.locTime));
    }

    /// <summary>
    /// It is 02:40 here, so the first two cases sit exactly on an end. A range that runs past
    /// midnight does not wrap, several ranges are joined by a bar, and unreadable text counts as
    /// closed.
    /// </summary>
    [Theory]
    [InlineData("02:40-03:00", true)]
    [InlineData("02:00-02:40", true)]
    [InlineData("02:40:01-03", false)]
    [InlineData("22:30-04:00", false)]
    [InlineData("08:00-09:00|2-2:45", true)]
    [InlineData("nonsense", false)]
    public void Opening_hours_include_their_ends(string hours, bool isOpen)
    {
        using var game = new TestGame();
        Assert.Equal(isOpen, game.Login().IsOpenTime(hours));
    }

    [Fact]
    public void A_timer_runs_on_the_servers_clock()
    {
        using var game = new TestGame();
        var ps = game.Login();
        var running = new ServerTimer(ps, TestGame.Now - 20, 60);
        Assert.Equal((20, 40, false), (running.passed, running.remain, running.isTimeout));
        // A timer that starts in the future has passed 0 seconds, not a negative number, and has
        // its full length left.
        Assert.Equal((0, 60), (new ServerTimer(ps, TestGame.Now + 100, 60).passed, new ServerTimer(ps, TestGame.Now + 100, 60).remain));
        Assert.True(new ServerTimer(ps, 0, 0).isTimeout);
        // The end wraps around at 32 bits: 4294967290 + 10 gives 4.
        Assert.Equal(4u, new ServerTimer(ps, uint.MaxValue - 5, 10).endTS);
        game.Pass(100);
        Assert.Equal((60, 0, true), (running.passed, running.remain, running.isTimeout));

        var stamp = new ServerTimeStamp(ps, 1_457_161_689);
        Assert.Equal(("2016-3-5", "07:08:09", "2016-03-05  07:08:09"), (stamp.tsStr, stamp.tsTimeStr, stamp.tsTimeStr2));
    }
}
