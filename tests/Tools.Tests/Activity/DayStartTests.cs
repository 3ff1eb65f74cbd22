namespace Banners.Tools;

public sealed class DayStartTests
{
    [Fact]
    public void A_day_starts_at_local_midnight_and_ends_a_second_before_the_next()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        uint today = ActivityLogin.todayZeroTimestamp();
        Assert.Equal(game.Model.curDateTime.Date, game.Model.tsToDateTime(today));
        Assert.Equal(today, ActivityLogin.timeZeroTimeStamp(CardSet.GetTimeStamp()));
        Assert.Equal(game.Model.curDateTime.Date.AddDays(-1), game.Model.tsToDateTime(ActivityLogin.timeZeroTimeStamp(today - 1)));
    }
}
