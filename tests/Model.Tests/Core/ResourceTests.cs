/*
 * Checks how a logged-in player state answers questions about resources and daily counters. Tests
 * seed the server data in the Login callback, then read the state back, push an update into it or
 * move the test clock.
 */
namespace Banners;

public sealed class ResourceTests
{
    /// <summary>
    /// The two balances are never pooled: 120 diamonds and 80 paid make 200, yet neither check
    /// passes for a price of 150. In the second row the 150 plain diamonds cover 100, so they are
    /// spent before paid ones.
    /// </summary>
    [Theory]
    [InlineData(50, 200, 100, E_g_res_type.diamond_real, false, true)]
    [InlineData(150, 10, 100, E_g_res_type.diamond, true, true)]
    [InlineData(120, 80, 150, E_g_res_type.diamond_real, false, false)]
    public void Paid_diamonds_substitute_for_diamonds_but_are_never_added_to_them(
        uint diamonds, uint paid, uint price, E_g_res_type pays, bool plain, bool withPaid)
    {
        using var game = new TestGame();
        var ps = game.Login(s => (s.diamond, s.diamond_real) = (diamonds, paid));
        Assert.Equal(pays, ps.getResTypeByStead(E_g_res_type.diamond, price));
        Assert.Equal(plain, ps.isEnoughResource(E_g_res_type.diamond, price));
        Assert.Equal(withPaid, ps.isEnoughResource(E_g_res_type.diamond, price, true));
    }

    [Fact]
    public void Each_change_raises_its_event_in_order_and_then_one_summary_event()
    {
        using var game = new TestGame();
        var ps = game.Login();
        List<string> told = [];
        ps.eventMoneyUpdate += v => told.Add($"money {v}");
        ps.eventClimbCoinUpdate += v => told.Add($"climb {v}");
        ps.eventPlayerCoinUpdate += () => told.Add("all");
        ps.updateResources(new()
        {
            l = [new() { type = (byte)E_g_res_type.climb_coin, value = 3 }, new() { type = (byte)E_g_res_type.alliance_funds, value = 9 },
                new() { type = (byte)E_g_res_type.money, value = 5 }],
        });
        // An update without entries still raises the summary event, hence the second "all".
        ps.updateResources(new());
        Assert.Equal(["climb 3", "money 5", "all", "all"], told);
        // The pushed alliance_funds entry raised no event of its own and left no stored value.
        Assert.Equal(0u, ps.getResourceValue(E_g_res_type.alliance_funds));
    }

    [Fact]
    public void Daily_counts_read_as_unused_once_their_day_is_over()
    {
        using var game = new TestGame();
        var ps = game.Login(s =>
        {
            s.daily_appointed.climb_sweep_times = 3;
            s.daily_calendar.month_card_refresh = 1;
        });
        Assert.Equal((3, false, true), (ps.climbSweepTimes, ps.month_card_refresh, ps.perpetual_card_refresh));
        // The hour carries the clock past the end of the counters' day.
        game.Pass(3600);
        Assert.Equal((0, true, true), (ps.climbSweepTimes, ps.month_card_refresh, ps.perpetual_card_refresh));
    }
}
