/*
 * Checks period arithmetic and text output of the server timers against the fixed clock of
 * TestGame.
 */
namespace Banners;

public sealed class TimerTests
{
    /// <summary>Given a start and a duration relative to now: elapsed time, remaining time, progress and whether it is over.</summary>
    [Theory]
    [InlineData(-100, 60, 60, 0, 1f, true)]
    [InlineData(100, 60, 0, 60, 0f, false)]
    [InlineData(-20, 80, 20, 60, 0.25f, false)]
    [InlineData(-20, 0, 0, 0, 1f, true)]
    public void A_period_is_measured_on_the_servers_clock(int start, uint duration, int passed, int remain, float scale, bool isOver)
    {
        using var game = new TestGame();
        // Elapsed time is held between 0 and the duration: a start 100 seconds ago with duration
        // 60 gives 60, a start in the future gives 0. A zero duration counts as finished, with
        // progress 1.
        var timer = new ServerTimer(game.Login(), new cs_timer { ts = (uint)(TestGame.Now + start), dur = duration });
        Assert.Equal((passed, remain, scale, isOver), (timer.passed, timer.remain, timer.scale, timer.isTimeout));
    }

    [Fact]
    public void Times_are_formatted_correctly()
    {
        using var game = new TestGame();
        var player = game.Login();
        // The end is a uint sum that wraps: 4294967290 + 10 - 4294967296 = 4.
        Assert.Equal(4u, new ServerTimer(player, 4294967290, 10).endTS);
        // 93784 = 86400 + 7200 + 180 + 4.
        Assert.Equal("1.02:03:04", new ServerTimer(player, 0, 93784).durationStr);
        var stamp = new ServerTimeStamp(player, 1457161689);
        Assert.Equal(("2016-3-5", "07:08:09", "2016-03-05  07:08:09"), (stamp.tsStr, stamp.tsTimeStr, stamp.tsTimeStr2));
        // A zero stamp yields 0, not the seconds since 1970.
        Assert.Equal(0, new ServerTimeStamp(player, 0).passed);
    }
}
