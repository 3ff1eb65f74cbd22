using System.Text;

namespace Banners.Server;

/// <summary>A player logs in while the computer's clock is wrong; then the clock is corrected.</summary>
public sealed class WrongClockTests : IDisposable
{
    const int Day = 24 * 3600, Year = 365 * Day;

    readonly Simulation simulation_ = new(1, SampleTables.Folder);

    public void Dispose() => simulation_.Dispose();

    T OnServer<T>(Func<Player, T> ask)
    {
        using var _ = simulation_.Server.Client.Enter();
        T answer = default!;
        Assert.Equal(cs_error.ok, simulation_.Server.Do(() => answer = ask(simulation_.Server.PlayerOf("lin")!)));
        return answer;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_day_ends_energy_comes_back_and_periods_keep_their_length(bool isServerRestarted)
    {
        simulation_.Skip(Year);
        var lin = simulation_.Join("lin");
        lin.LogIn();
        Assert.True(simulation_.Run(() => lin.Location != ""));
        int answers = 0;
        OnServer(player =>
        {
            player.TakenToday.login_bonus_rwd = 1;
            player.State.pve_energy = new() { audit_ts = player.Server.Now, max_val = 10, inc_speed = 1 };
            player.State.month_timer = player.TimerFor(30 * Day);
            player.State.rob.ts_antiEnd = player.Server.Now + 3600;
            player.Server.After(10, () => answers++);
            return true;
        });

        if (isServerRestarted)
        {
            simulation_.Disk.FlushAll();
            simulation_.KillServer();
        }
        simulation_.Time.SetDate(-Year);
        if (isServerRestarted) simulation_.StartServer();
        simulation_.Run(20);

        Assert.InRange(lin.Game.playerState.curServerTS, simulation_.Server.Now - 1, simulation_.Server.Now + 1);
        Assert.Equal(10u, OnServer(player => player.Energy(E_g_energy_type.pve)));
        Assert.Equal(isServerRestarted ? 0 : 1, answers);
        Assert.InRange(OnServer(player => player.State.rob.ts_antiEnd), 0u, simulation_.Server.Now + Day);
        simulation_.Skip(Day);
        Assert.Equal(0, OnServer(player => player.TakenToday.login_bonus_rwd));
        simulation_.Skip(28 * Day);
        Assert.False(OnServer(player => player.IsOver(player.State.month_timer)));
        simulation_.Skip(Day);
        // What began in the wrong year doesn't begin again when that year comes.
        for (int part = 0; part < 3; part++)
        {
            Assert.True(OnServer(player => player.IsOver(player.State.month_timer)));
            simulation_.KillServer();
            simulation_.Skip(170 * Day);
            simulation_.StartServer();
            simulation_.Run(20);
        }
        Assert.Empty(simulation_.Errors);
    }

    [Theory]
    [InlineData(true, new double[] { -60, 60 })]
    [InlineData(true, new double[] { -60, 1, 60 })]
    [InlineData(true, new double[] { -60, -60, 120 })]
    [InlineData(true, new double[] { -60, 59.8 })]
    [InlineData(false, new double[] { -20000, 20000, -20000, 20000 })]
    public void Mails_and_periods_outlast_a_clock_that_was_behind(bool isServerRestarted, double[] days)
    {
        var lin = simulation_.Join("lin");
        lin.LogIn();
        Assert.True(simulation_.Run(() => lin.Location != ""));
        OnServer(player => player.State.month_timer = player.TimerFor(30 * Day));
        uint begun = OnServer(player => (player.State.sevenDay_activities.start_timer = player.TimerFor(0)).ts);
        int mails = OnServer(player => player.State.mails.mails.Count);
        foreach (double change in days)
        {
            if (isServerRestarted) simulation_.KillServer();
            simulation_.Time.SetDate(change * Day);
            if (isServerRestarted) simulation_.StartServer();
            simulation_.Run(90);
        }

        Assert.InRange(mails, 1, OnServer(player => player.State.mails.mails.Count));
        Assert.False(OnServer(player => player.IsOver(player.State.month_timer)));
        Assert.InRange(OnServer(player => player.State.sevenDay_activities.start_timer.ts), begun - Day, begun);
        Assert.DoesNotContain(simulation_.Disk.List(), file => Encoding.UTF8.GetString(simulation_.Disk.Read(file)!).Contains("_corrected"));
        Assert.Empty(simulation_.Errors);
    }

    [Fact]
    public void A_day_that_was_played_ahead_is_new_when_it_comes()
    {
        simulation_.Time.SetDate(3 * Day);
        var lin = simulation_.Join("lin");
        lin.LogIn();
        Assert.True(simulation_.Run(() => lin.Location != ""));
        OnServer(player => player.TakenToday.login_bonus_rwd = 1);
        simulation_.Time.SetDate(-3 * Day);
        simulation_.Run(5);
        Assert.Equal(1, OnServer(player => player.TakenToday.login_bonus_rwd));
        simulation_.KillServer();
        simulation_.Skip(3 * Day);
        simulation_.StartServer();
        Assert.Equal(0, OnServer(player => player.TakenToday.login_bonus_rwd));
    }

    /// <summary>The last transaction before has changed the second player.</summary>
    [Theory]
    [InlineData(3600)]
    [InlineData(-3600)]
    public void Nobody_is_lost_when_the_date_jumps(int seconds)
    {
        string[] users = ["mei", "lin"];
        foreach (var player in users.Select(simulation_.Join).ToList())
        {
            player.LogIn();
            Assert.True(simulation_.Run(() => player.Location != ""));
        }
        OnServer(player => player.State.player_info.level = 9);
        simulation_.Time.SetDate(seconds);
        simulation_.Run(5);
        simulation_.KillServer();
        simulation_.StartServer();
        Assert.Equal(9, OnServer(player => player.State.player_info.level));
        Assert.Empty(simulation_.Server.Store.Damaged);
        Assert.Empty(simulation_.Errors);
    }

    [Fact]
    public void The_clients_clock_is_right_after_a_slow_login()
    {
        var lin = simulation_.Join("lin");
        simulation_.Disk.Working = () =>
        {
            // Once he is online the reply is on its way, but here he can't read it before the server's step ends.
            if (!simulation_.Server.Online.Any()) simulation_.Time.Advance(1);
        };
        lin.LogIn();
        Assert.True(simulation_.Run(() => lin.Location != ""));
        Assert.InRange(lin.Game.playerState.curServerTS, simulation_.Server.Now - 1, simulation_.Server.Now);
    }
}
